import { button } from '../support/controls';
import { openResults } from '../support/stores';
import { test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

/** A marker, on a map none of whose tiles is still on its way. */
const DRAWN_MAP =
  '.ground:has(.leaflet-tile-loaded):not(:has(.leaflet-tile:not(.leaflet-tile-loaded))) .leaflet-marker-icon';

test('the map of the stores', async ({ app, page }) => {
  await openResults(app);
  await app.signIn();
  await slowDown(page);
  report('from "map" to markers on drawn ground', await timeFromTap(button(page, 'Karte anzeigen'), DRAWN_MAP), 1500);
});
