import type { StatusBarPlugin, Style } from '@capacitor/status-bar';
import { NativePlugin } from '../bridge/native-plugin';
import { host, screen } from '../screen/screen';

let style = 'DEFAULT' as Style;

export const statusBar = new NativePlugin<StatusBarPlugin>('StatusBar', {
  setStyle(options) {
    style = options.style;
    // The style names the ground, not the text.
    screen.classList.toggle('light-status', String(style) === 'DARK');
  },
  // Ionic asks before it shows a card modal, to put the style back afterwards.
  getInfo() {
    const height = parseFloat(getComputedStyle(host).getPropertyValue('--top'));
    return { style, height, visible: true, overlays: true, color: '#00000000' };
  },
});
