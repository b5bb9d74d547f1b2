import type { Platform } from './phone.model';

export const platform: Platform = document.querySelector('script[data-platform="android"]') ? 'android' : 'ios';

export const tablet = matchMedia('(min-width: 768px)');
