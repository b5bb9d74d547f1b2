import type { LocationPermission } from '@common/plugins/plugins.model';
import { controls } from '../controls';
import type { Place } from '../phone.model';
import { platform } from '../platform';
import { locationSettings } from '../plugins/geolocation';
import { googleMapsSwitch } from '../plugins/map-apps';
import { element } from '../screen/dom';
import { choice, toggleSwitch } from './fields';

const PLACES: Record<Place, string> = { zurich: 'Zürich', bern: 'Bern', geneva: 'Genève', lugano: 'Lugano' };
const PERMISSIONS: Record<LocationPermission, string> = {
  not_determined: 'Vemo must ask',
  granted: 'Allowed',
  denied: 'Off for Vemo',
};

export function locationPanel() {
  const now = locationSettings.value;
  const mapApp = toggleSwitch('Google Maps is installed', googleMapsSwitch.value, controls.installGoogleMaps);
  return element(
    'details',
    { className: 'card' },
    element('summary', {}, 'Location'),
    choice('Place', PLACES, now.place, (place) => controls.setLocation({ place })),
    toggleSwitch('Location services', now.enabled, (enabled) => controls.setLocation({ enabled })),
    choice('Location permission', PERMISSIONS, now.permission, (permission) => controls.setLocation({ permission })),
    ...(platform === 'ios' ? [mapApp] : []),
  );
}
