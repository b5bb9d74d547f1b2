import type { BrowserProEvents } from '@common/plugins/plugins.model';
import { isWebAddress } from '@common/utils/is-web-address';
import { box, element } from '../screen/dom';
import { APP_REACHED, PAGE_CLASS } from './hand-over';
import { watchPage } from './watch-page';

type Report = <Name extends keyof BrowserProEvents>(name: Name, event: BrowserProEvents[Name]) => void;

/** Marks a page's window itself: `contentWindow` stays the same object from page to page. */
const WATCHED = Symbol('watched');

/**
 * Loads web pages the way a phone's web view does. Every page gets a new frame, which replaces the shown one only when
 * it has arrived. So an intercepted redirect leaves the old page standing, each page is watched before its first script
 * runs, and no page adds a step to the history that the app goes back through.
 */
export class WebView {
  readonly element = box('web-view');
  interceptorList: string[] = [];

  private shown?: HTMLIFrameElement;
  private coming?: HTMLIFrameElement;

  constructor(private readonly report: Report) {}

  load(url: string, posted?: FormData) {
    if (this.intercepts(url)) return this.report('inAppBrowserInterceptor', { url });
    if (!isWebAddress(url)) return this.report('loaderror', { url, message: 'Unsupported address' });

    this.stop();
    // The first page of a frame takes over the empty frame's window, listeners included, but only if the frame was
    // born with an address. A post therefore starts with one that asks no server.
    const src = posted ? 'data:,' : url;
    const frame = element('iframe', { src, className: `${PAGE_CLASS} coming`, title: 'Loading' });
    this.coming = this.element.appendChild(frame);
    frame.addEventListener('load', () => this.arrive(frame, url));
    frame.addEventListener(APP_REACHED, (event) => this.refuse(frame, (event as CustomEvent<string>).detail));
    this.watch(frame);
    this.report('loadstart', { url });
    if (posted) post(frame, url, posted);
  }

  /** Gives up the page that is on its way. */
  stop() {
    this.coming?.remove();
    this.coming = undefined;
  }

  /** Drops the page that has arrived. */
  clear() {
    this.shown?.remove();
    this.shown = undefined;
  }

  private intercepts(url: string) {
    return this.interceptorList.some((start) => url.startsWith(start));
  }

  private watch({ contentWindow, contentDocument }: HTMLIFrameElement) {
    if (!contentWindow || !contentDocument || WATCHED in contentWindow) return;
    watchPage(Object.assign(contentWindow, { [WATCHED]: true }), {
      leave: (url, posted) => this.load(url, posted),
      intercepts: (url) => this.intercepts(url),
    });
  }

  private arrive(frame: HTMLIFrameElement, requested: string) {
    // Where a page of another origin has ended up is not ours to see.
    const url = frame.contentDocument?.URL ?? requested;
    if (this.intercepts(url)) return this.refuse(frame, url);

    if (frame === this.coming) this.reveal(frame);
    this.watch(frame);
    // All of the shop lives on one origin: a page of it that cannot be read is the browser's error page.
    const failed = !frame.contentDocument && new URL(url).origin === location.origin;
    if (failed) this.report('loaderror', { url, message: 'The page could not be loaded' });
    else this.report('loadstop', { url });
  }

  private reveal(frame: HTMLIFrameElement) {
    const hadFocus = this.shown?.matches(':focus-within') || this.shown?.contentDocument?.hasFocus();
    this.clear();
    this.coming = undefined;
    this.shown = Object.assign(frame, { className: PAGE_CLASS, title: 'Web page' });
    if (hadFocus) frame.focus();
  }

  /** A redirect has led to an address that is not to be shown. */
  private refuse(frame: HTMLIFrameElement, url: string) {
    if (frame === this.coming) this.stop();
    else this.clear();
    if (this.intercepts(url)) this.report('inAppBrowserInterceptor', { url });
    else this.report('loaderror', { url, message: 'The shop has no such page' });
  }
}

/** Only a form can make a frame post. */
function post({ contentWindow, contentDocument }: HTMLIFrameElement, action: string, fields: FormData) {
  const hasFiles = [...fields.values()].some((value) => typeof value !== 'string');
  const form = element('form', { action, method: 'post', enctype: hasFiles ? 'multipart/form-data' : '' });
  form.addEventListener('formdata', ({ formData }) => fields.forEach((value, name) => formData.append(name, value)));
  contentWindow?.stop();
  contentDocument?.body.appendChild(form).submit();
}
