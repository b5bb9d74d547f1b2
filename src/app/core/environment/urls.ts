import { SETTINGS } from './settings';

export const APP_PACKAGE_ID = 'example.vemo.app';

const { host, loyaltyHost } = SETTINGS;
const loyaltyTerms = `${loyaltyHost}/de/ueber-zelvo/agb.mobile.html`;
const stampPassHelp = `${loyaltyHost}/de/hilfe/sammelpaesse.html`;
const couponHelp = `${loyaltyHost}/de/hilfe/digitale-bons.html`;
const paymentCardHelp = `${host}/de/services/digitale-zahlkarte.html`;
const giftCardHelp = `${host}/de/services/geschenkkarte.html`;
const storesAndHours = `${host}/de/unternehmen/standorte-und-oeffnungszeiten.html`;
const vintages = '/de/weine/wein-expertise/weinwissen/trinkreife.html';
const vouchers = 'https://vouchers.example/directlink/3f0c6a52-91d7-4b1e-8a64-5c27e0d9b713';
const frenchVouchers = 'https://vouchers.example/directlink/b85e14c9-2a6f-47d3-9c08-71f4a3e6d520';

export const URLS = {
  HOST: host,
  CDN_HOST: SETTINGS.cdnHost,
  SHARE: { PRODUCT: '/p/', LIST: '@vemoch/app-vemo/shared/list', RECIPE: '/rezepte/r/' },
  ASSETS: {
    LABELS: '/_ui/desktop/common/img/component/014-productLabel/img',
    DEFAULT_IMAGE: '/assets/illustrations/illustrations_noimage_grey.svg',
    DEFAULT_IMAGE_ERROR: '/assets/illustrations/illustrations_noimage_red.svg',
    DEFAULT_IMAGE_VIDEO: '/assets/images/video-placeholder-fallback.jpg',
    SAFETY_NOTES: '/_ui/desktop/common/img/safety-notes/images/',
  },
  LEGAL: {
    DATA_PRIVACY_DE: `${host}/de/unternehmen/datenschutz.mobile.html?source=app`,
    DATA_PRIVACY_IT: `${host}/it/azienda/protezione-dei-dati.mobile.html?source=app`,
    DATA_PRIVACY_FR: `${host}/fr/entreprise/protection-des-donnees.mobile.html?source=app`,
    DATA_PRIVACY_EN: `${host}/en/company/privacy-policy.mobile.html?source=app`,
    VEMO_AGB_DE: '/de/agb.mobile.html',
    VEMO_AGB_IT: '/it/condizioni-termini-generali.mobile.html',
    VEMO_AGB_FR: '/fr/cgv.mobile.html',
    VEMO_AGB_EN: '/en/terms-condition.mobile.html',
    ZELVO_AGB_DE: loyaltyTerms,
    ZELVO_AGB_IT: loyaltyTerms,
    ZELVO_AGB_FR: loyaltyTerms,
    ZELVO_AGB_EN: loyaltyTerms,
    IMPRESSUM_EMAIL_ADDRESS: 'app@vemo.example',
    IMPRESSUM_EMAIL_BODY: 'Version: Vemo {appVersion} von {osPlatform} {osVersion}',
  },
  APP_STORE: { ANDROID: `market://details?id=${APP_PACKAGE_ID}`, ANDROID_WEB: 'play.google.com/store' },
  SOVENDUS: { DE: vouchers, FR: frenchVouchers, IT: vouchers, EN: vouchers },
  UVALIA: {
    VINTAGE_YEAR_REVIEW_DE: vintages,
    VINTAGE_YEAR_REVIEW_EN: vintages,
    VINTAGE_YEAR_REVIEW_FR: '/fr/vins/expertise-du-vin/le-vin-dans-tous-ses-etats/maturite.html',
    VINTAGE_YEAR_REVIEW_IT: '/it/vini/competenza-enologica/obiettivo-vino/maturita.html',
    EVENTS_DE: '/de/weine/events.html',
    EVENTS_EN: '/de/weine/events.html',
    EVENTS_FR: '/fr/vins/manifestations.html',
    EVENTS_IT: '/it/vini/eventi.html',
    MYUVALIA_DE: '/de/weine/vorteile-uvalia.html',
    MYUVALIA_EN: '/en/wine/benefits-uvalia.html',
    MYUVALIA_FR: '/fr/vins/avantages-uvalia.html',
    MYUVALIA_IT: '/it/vini/vantaggi-uvalia.html',
  },
  CUSTOMER_SERVICE: {
    FAQ_DE: `${host}/de/unternehmen/kontakt/kategorienuebersicht/online-supermarkt.html`,
    FAQ_EN: `${host}/en/company/contact/topics/online-supermarket.html`,
    FAQ_FR: `${host}/fr/entreprise/contact/themes/supermarche-en-ligne.html`,
    FAQ_IT: `${host}/it/azienda/contatto/temi/supermercato-online.html`,
  },
  VEMOSERVICES: {
    WEBLINK_DE: storesAndHours,
    WEBLINK_EN: storesAndHours,
    WEBLINK_FR: `${host}/content/unternehmen/fr/entreprise/adresses-et-horaires.html`,
    WEBLINK_IT: `${host}/content/unternehmen/it/azienda/ubicazioni-e-orari-d-apertura.html`,
  },
  ZELVO_APP_DEEPLINKS: ['de', 'fr', 'it', 'en'].map(
    (language) => `${loyaltyHost}/${language}/app-digitale-services/digitale-sammelpaesse.html`,
  ),
  STAMP_PASS_HELP: {
    de: stampPassHelp,
    fr: `${loyaltyHost}/fr/aide/cartes-de-collecte.html`,
    it: `${loyaltyHost}/it/aiuto/tessere-bollini.html`,
    en: stampPassHelp,
  },
  COUPON_HELP: {
    de: couponHelp,
    fr: `${loyaltyHost}/fr/aide/bons-numeriques.html`,
    it: `${loyaltyHost}/it/aiuto/buoni-digitali.html`,
    en: couponHelp,
  },
  PAYMENT_CARD_HELP: {
    de: paymentCardHelp,
    fr: `${host}/fr/services/carte-de-paiement.html`,
    it: `${host}/it/servizi/carta-di-pagamento.html`,
    en: paymentCardHelp,
  },
  GIFT_CARD_HELP: {
    de: giftCardHelp,
    fr: `${host}/fr/services/carte-cadeau.html`,
    it: `${host}/it/servizi/carta-regalo.html`,
    en: giftCardHelp,
  },
  DELIVERY_TERMS: {
    de: '/de/wie-wir-liefern.html',
    fr: '/fr/conditions-livraison.html',
    it: '/it/condizioni-di-consegna.html',
    en: '/en/delivery-terms.html',
  },
  TWINT_URL_SCHEME_IOS: 'twint-',
  TWINT_URL_SCHEME_ANDROID: 'intent://payment',
  FIREBASE_DYNAMIC_LINK_PREFIX: SETTINGS.dynamicLinkHost,
  GAMES_URL_SCHEME_RETRIEVE_PRIZE: 'app://app/game-retrieve-prize',
  GAMES_URL_SCHEME_NO_PRIZE: 'app://app/game-no-prize',
  GAMES_URL_SCHEME_CLOSE: 'app://app/game-close',
  GAMES_URL_SCHEME_CANCEL: 'app://app/game-cancel',
  RATING_ORDER_URL_FORM_COMPLETED: 'app://app/survey-completed',
  RATING_ORDER_URL_FORM_DONE: 'app://app/survey-done',
  ACTIONS_MAGAZIN: {
    DE: '/de/aktionen/zadevidozereda.html',
    FR: '/fr/actions/magazine-de-campagne.html',
    IT: '/it/azioni/rivista-della-campagna.html',
    EN: '/en/promotions/campaign-magazine.html',
  },
} as const;
