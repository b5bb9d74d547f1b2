import { ignore } from '@common/utils/ignore';
import { box, element } from '../screen/dom';
import { allStyles } from '../screen/screen';
import { controlPanel } from './control-panel';
import { logPanel } from './log-panel';

const IN_THE_FLOW = ':host { position: static; pointer-events: auto } .drawer-body { padding: 0 }';

/** When the app stands in the frame of the desk page, the drawer's content is always in sight beside it. */
export function showDrawerOnDesk(): void {
  const frame = window.frameElement;
  const place = frame?.ownerDocument.getElementById(frame.getAttribute('data-drawer') ?? '');
  if (!place) return;

  const leaving = new AbortController();
  const root = place.shadowRoot ?? place.attachShadow({ mode: 'open' });
  root.replaceChildren(
    element('style', {}, allStyles() + IN_THE_FLOW),
    box('drawer-body', controlPanel(ignore), logPanel(leaving.signal)),
  );
  // The controls belong to this run of the app; the next one brings its own.
  addEventListener('pagehide', () => {
    leaving.abort();
    root.replaceChildren();
  });
}
