import type { BrowserProOpenOptions } from '@common/plugins/plugins.model';
import { box, button } from '../screen/dom';
import { Layer } from '../screen/layers';
import { addStyles, screen } from '../screen/screen';
import styles from './browser-sheet.css';

addStyles(styles);

/** The window around the web view. It is always in the page, so that pages can load unseen. */
export class BrowserSheet {
  private readonly closeButton: HTMLElement;
  private readonly host = box('host');
  private readonly bar: HTMLElement;
  private readonly layer: Layer;

  constructor(webView: HTMLElement, close: () => void) {
    this.closeButton = button('', close, 'plain');
    this.bar = box('browser-bar', this.closeButton, this.host);
    this.layer = new Layer({ className: 'browser', ariaLabel: 'Browser' }, [box('sheet', this.bar, webView)], close);
    screen.append(this.layer.element);
  }

  get shown() {
    return this.layer.shown;
  }

  /** `tintColor` is left aside: the brand's orange cannot be read as text. */
  show({ closeButtonTitle, headerLineColor = '' }: BrowserProOpenOptions) {
    this.closeButton.textContent = closeButtonTitle || 'Close';
    this.bar.style.borderColor = headerLineColor;
    this.layer.show();
  }

  hide() {
    this.layer.hide();
    this.closeButton.textContent = '';
  }

  showAddress(url: string) {
    this.host.textContent = new URL(url).host;
  }
}
