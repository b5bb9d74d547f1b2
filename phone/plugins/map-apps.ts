import { remembered } from '../memory';
import { platform } from '../platform';

export const googleMapsSwitch = remembered('googleMaps', true);

export function installGoogleMaps(installed: boolean) {
  googleMapsSwitch.value = installed;
}

/** The map app of this phone that takes such an address, if any does. */
export function mapAppFor(url: string): string | undefined {
  if (platform === 'android') return url.startsWith('google.navigation:') ? 'Google Maps' : undefined;
  if (url.startsWith('https://maps.apple.com/')) return 'Apple Maps';
  return url.startsWith('comgooglemaps:') && googleMapsSwitch.value ? 'Google Maps' : undefined;
}
