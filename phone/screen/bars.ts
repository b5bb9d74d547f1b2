/*
 * Draws the status bar and the home bar, and tells the app through CSS variables how much room to
 * leave for them. The sizes depend on the platform and, except on Android, on whether the tablet
 * query matches.
 */
import { platform, tablet } from '../platform';
import back from './back.svg';
import styles from './bars.css';
import { box, element, keepFocus, lettering, picture } from './dom';
import { addStyles, screen } from './screen';
import statusIcons from './status-icons.svg';

const CLOCK_TICK = 10_000;

function safeArea() {
  if (platform === 'android') return { top: 24, bottom: 40 };
  return tablet.matches ? { top: 24, bottom: 20 } : { top: 47, bottom: 34 };
}

function applySafeArea() {
  for (const [edge, pixels] of Object.entries(safeArea())) {
    document.documentElement.style.setProperty(`--ion-safe-area-${edge}`, `${pixels}px`);
  }
}

function clock() {
  // Only the minutes are padded: five past nine reads `9:05`.
  const time = (now = new Date()) => `${now.getHours()}:${String(now.getMinutes()).padStart(2, '0')}`;
  const face = lettering('clock', time());
  // The text is painted from the `data-text` attribute, so that is what changes. With a tick of
  // ten seconds, a new minute shows up to about ten seconds late.
  setInterval(() => (face.dataset['text'] = time()), CLOCK_TICK);
  return face;
}

const backButton = (onclick: () => void) =>
  element(
    'button',
    { className: 'back', ariaLabel: 'System back', onclick, onmousedown: keepFocus },
    picture('', back),
  );

export function installBars(pressBack: () => void) {
  addStyles(styles);
  applySafeArea();
  // The query can change while the page is open, and the room must follow it.
  tablet.addEventListener('change', applySafeArea);

  const homeBar = box('home-bar');
  if (platform === 'android') homeBar.append(backButton(pressBack));
  screen.append(box('status-bar', clock(), picture('status-icons', statusIcons)), homeBar);
}
