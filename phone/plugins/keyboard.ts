import type { KeyboardInfo, KeyboardPlugin, KeyboardResize } from '@capacitor/keyboard';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import { focusedElement } from '../screen/dom';
import { KEYBOARD_HEIGHT, keyboardPanel } from '../screen/keyboard-panel';
import { host, screen } from '../screen/screen';

type KeyboardEvents = Record<`keyboard${'Will' | 'Did'}${'Show' | 'Hide'}`, Partial<KeyboardInfo>>;

const TEXT_FIELD = ':read-write:not([inputmode="none"], [type^="date"], [type="time"], [type="month"], [type="week"])';

export const keyboardSwitch = remembered('keyboard', false, sessionStorage);

let mode = 'ionic' as KeyboardResize;
let panel: HTMLElement | undefined;
let pressing = false;

export const keyboard = new NativePlugin<KeyboardPlugin, KeyboardEvents>('Keyboard', {
  hide: () => void dismissKeyboard(),
  setAccessoryBarVisible: ignore,
  // Ionic asks whenever the keyboard comes or goes.
  getResizeMode: () => ({ mode }),
  setResizeMode(options) {
    mode = options.mode;
    resizeApp();
  },
});

export function setKeyboard(enabled: boolean) {
  keyboardSwitch.value = enabled;
  followFocus();
}

/** @returns Whether the keyboard was up. */
export function dismissKeyboard(): boolean {
  const field = focusedElement();
  if (!panel || !(field instanceof HTMLElement)) return false;
  field.blur();
  return true;
}

function followFocus() {
  const wanted = keyboardSwitch.value && document.activeElement !== host && focusedElement()?.matches(TEXT_FIELD);
  if (wanted && !panel) rise();
  else if (!wanted && panel) sink();
}

function rise() {
  announce('keyboardWillShow', { keyboardHeight: KEYBOARD_HEIGHT });
  panel = screen.appendChild(keyboardPanel());
  resizeApp();
  announce('keyboardDidShow', { keyboardHeight: KEYBOARD_HEIGHT });
}

function sink() {
  announce('keyboardWillHide', {});
  panel?.remove();
  panel = undefined;
  resizeApp();
  announce('keyboardDidHide', {});
}

/** Capacitor tells the window too, which is where Ionic listens. */
function announce(name: keyof KeyboardEvents, info: Partial<KeyboardInfo>) {
  keyboard.emit(name, info);
  dispatchEvent(Object.assign(new Event(name), info));
}

function resizeApp() {
  const height = panel && String(mode) !== 'none' ? `calc(100% - ${KEYBOARD_HEIGHT}px)` : '';
  document.querySelector<HTMLElement>('ion-app')?.style.setProperty('height', height);
}

/**
 * Waits until the focus has settled, so that the keyboard stays up between two fields, and until a press has ended, so
 * that the button under the pointer does not move away before its click.
 */
function followFocusSoon({ type }: Event) {
  if (type.startsWith('pointer')) pressing = type === 'pointerdown';
  if (keyboardSwitch.value) setTimeout(() => pressing || followFocus());
}

for (const type of ['focusin', 'focusout', 'pointerdown', 'pointerup', 'pointercancel']) {
  addEventListener(type, followFocusSoon, true);
}
