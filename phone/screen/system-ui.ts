import mark from '@assets/icons/vemo.svg';
import { box, button, element, picture } from './dom';
import { Layer } from './layers';
import { addStyles, screen } from './screen';
import styles from './system-ui.css';

const NOTE_DURATION = 3000;

addStyles(styles);

const notes = screen.appendChild(element('div', { className: 'notes', ariaLive: 'polite' }));

export const appIcon = () => picture('app-icon', mark);

/** Stands in for whatever would happen outside the app. */
export function showNote(text: string) {
  const note = box('note', text);
  notes.replaceChildren(note);
  setTimeout(() => note.remove(), NOTE_DURATION);
}

interface Question {
  title?: string;
  message: string;
  answers: string[];
}

/** @returns The chosen answer; nothing when the dialog was left with Escape or the back button. */
export function ask({ title = '', message, answers }: Question): Promise<string | undefined> {
  return new Promise((resolve) => {
    const close = (answer?: string) => {
      layer.remove();
      resolve(answer);
    };
    const dialog = box(
      'system-dialog',
      element('h2', { hidden: !title }, title),
      element('p', {}, message),
      box('answers', ...answers.map((answer) => button(answer, () => close(answer), 'plain'))),
    );
    const layer = new Layer({ role: 'alertdialog', ariaLabel: title || message }, [dialog], close);
    layer.show();
  });
}

/** The phone's own screen while the app is not on it, with the one way back. */
export const cover = (title: string, way: HTMLButtonElement) =>
  new Layer({ className: 'cover', ariaLabel: title }, [box('', appIcon(), element('h2', {}, title), way)]);
