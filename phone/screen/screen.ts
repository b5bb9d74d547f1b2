import { platform } from '../platform';
import { element } from './dom';
import styles from './screen.css';

export const host = document.createElement('vemo-phone');
const root = host.attachShadow({ mode: 'open' });

/** Holds everything that the phone draws over the app. */
export const screen = root.appendChild(element('div', { className: `screen ${platform}`, lang: 'en' }));

const added: string[] = [];

/** As text, because another document cannot adopt this one's sheets. */
export const allStyles = () => added.join('');

export function addStyles(css: string) {
  added.push(css);
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(css);
  root.adoptedStyleSheets.push(sheet);
}

addStyles(styles);

/** Joins the page once its markup is read: before the app's scripts run, and after the app in the tab order. */
export function installScreen() {
  document.addEventListener('readystatechange', () => document.body.append(host), { once: true });
}
