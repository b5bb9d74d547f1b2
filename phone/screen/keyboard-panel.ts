import { box, element, keepFocus, lettering } from './dom';
import styles from './keyboard-panel.css';
import { addStyles } from './screen';

export const KEYBOARD_HEIGHT = 300;

addStyles(styles);

const row = (keys: string[]) => box('keys', ...keys.map((key) => lettering('key', key)));

/** Only takes up the room: typing is done on the real keyboard. */
export function keyboardPanel() {
  const rows = [[...'qwertzuiop'], [...'asdfghjkl'], [...'yxcvbnm'], ['123', 'space', 'return']].map(row);
  const panel = element('div', { className: 'keyboard', onmousedown: keepFocus }, ...rows);
  panel.style.height = `${KEYBOARD_HEIGHT}px`;
  return panel;
}
