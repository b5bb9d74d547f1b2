import { controls } from '../controls';
import type { Biometrics, LinkVia } from '../phone.model';
import { platform } from '../platform';
import { enrolled } from '../plugins/biometric-prompt';
import { keyboardSwitch } from '../plugins/keyboard';
import { networkSwitch } from '../plugins/network';
import { box, button, element } from '../screen/dom';
import { choice, toggleSwitch } from './fields';
import { locationPanel } from './location-panel';
import { permissionsPanel } from './permissions-panel';
import { tillPanel } from './till-panel';

const PLATFORMS = { ios: 'iPhone', android: 'Android', web: 'Browser' };
const BIOMETRICS: Record<Biometrics, string> = { face: 'Face', finger: 'Finger', none: 'No biometrics' };
const LINK_KINDS: Record<LinkVia, string> = { plain: 'Plain link', dynamic: 'Dynamic link', deferred: 'Deferred link' };
const EXAMPLE_LINKS = {
  Offers: '/apps/vemo-app/promotions/offers',
  'Shopping list': '/apps/vemo-app/lists/shopping-list',
  Product: '/de/p/123',
};

/** @param closeDrawer Called before anything whose effect is to be seen in the app. */
export function controlPanel(closeDrawer: () => void) {
  const sendToBackground = () => {
    closeDrawer();
    controls.pause();
  };
  return box(
    'controls',
    box(
      'card',
      choice('Platform', PLATFORMS, platform, switchPlatform),
      choice('Biometrics', BIOMETRICS, enrolled.value, controls.setBiometrics),
      toggleSwitch('Network', networkSwitch.value, controls.setConnected),
      toggleSwitch('On-screen keyboard', keyboardSwitch.value, controls.setKeyboard),
      button('Send Vemo to the background', sendToBackground),
    ),
    locationPanel(),
    permissionsPanel(),
    tillPanel(),
    element('details', { className: 'card' }, element('summary', {}, 'Open a link'), linkForm(closeDrawer)),
  );
}

function switchPlatform(name: string) {
  const address = new URL(location.href);
  address.searchParams.set('platform', name);
  location.assign(address);
}

function linkForm(closeDrawer: () => void) {
  let via: LinkVia = 'plain';
  const address = element('input', { type: 'url', required: true, ariaLabel: 'Link', placeholder: location.origin });
  const examples = Object.entries(EXAMPLE_LINKS).map(([title, path]) =>
    button(title, () => (address.value = location.origin + path), 'example'),
  );
  const onsubmit = (event: Event) => {
    event.preventDefault();
    closeDrawer();
    controls.openLink(address.value, via);
  };
  return element(
    'form',
    { onsubmit },
    choice<LinkVia>('Kind of link', LINK_KINDS, via, (chosen) => (via = chosen)),
    box('address', address, element('button', { className: 'pill' }, 'Open')),
    box('row examples', 'Examples:', ...examples),
  );
}
