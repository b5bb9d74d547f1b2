import { domainOf } from './domains';
import { type Settings, SETTINGS_ELEMENT_ID } from './settings.model';

function readSettings(): Settings {
  const given = JSON.parse(document.getElementById(SETTINGS_ELEMENT_ID)?.textContent ?? '{}') as Partial<Settings>;
  const host = given.host ?? location.origin;
  return {
    host,
    cdnHost: host,
    videoPlayer: `${host}/videos`,
    preProductionHosts: [],
    loyaltyHost: host,
    dynamicLinkHost: 'https://link.vemo.example',
    reputationHost: host,
    webDomain: domainOf(host),
    partnerDomains: [],
    conversionHost: '',
    advertiserId: '',
    cardAuthSecret: '',
    gameAuthSecret: '',
    cardStoreNumber: '2000000099996',
    staffDiscountUrl: `${host}/personalrabatt`,
    staffDiscountEmail: 'personalrabatt@vemo.example',
    recipeHost: 'https://www.mealbo.example',
    statusServiceUrl: `${host}/status`,
    partnerAppUrl: `${host}/partner/mealbo.html`,
    mapsApiKey: '',
    sentryDsn: '',
    debugConsole: false,
    ...given,
  };
}

/** Hosts default to the address that served the app, so one build runs everywhere. */
export const SETTINGS = readSettings();
