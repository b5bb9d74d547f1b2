import { box, button, element } from '../screen/dom';
import { Layer } from '../screen/layers';
import { addStyles, screen } from '../screen/screen';
import { controlPanel } from './control-panel';
import styles from './drawer.css';
import { logPanel } from './log-panel';

let opened: { layer: Layer; closing: AbortController } | undefined;

/** Built anew each time, so it shows the phone as it is now and costs nothing while closed. */
function open() {
  const closing = new AbortController();
  const panel = box(
    'drawer-panel',
    box('drawer-head', element('h2', {}, 'Simulated phone'), button('Close', close, 'plain')),
    box('drawer-body', controlPanel(close), logPanel(closing.signal)),
  );
  const layer = new Layer({ className: 'drawer', ariaLabel: 'Simulated phone' }, [panel], close);
  layer.element.addEventListener('click', ({ target }) => target === layer.element && close());
  layer.show();
  opened = { layer, closing };
}

function close() {
  opened?.closing.abort();
  opened?.layer.remove();
  opened = undefined;
}

const toggle = () => (opened ? close() : open());

export function installDrawer() {
  addStyles(styles);
  screen.append(
    element('button', {
      className: 'handle',
      ariaLabel: 'Phone controls',
      ariaHasPopup: 'dialog',
      ariaKeyShortcuts: 'Alt+P',
      title: 'Phone controls (Alt+P)',
      onclick: toggle,
    }),
  );
  addEventListener('keydown', (event) => {
    // By position: on a Mac, Alt turns the letter into another one.
    if (!event.altKey || event.code !== 'KeyP') return;
    event.preventDefault();
    toggle();
  });
}
