import { URLS } from '@app/core/environment/urls';
import type { TutorialData as SlideSets, TutorialSlide } from '@app/shared/tutorial/tutorial.model';

/** What a slide has besides its title and description. */
type Extras = Partial<TutorialSlide>;

/**
 * The slides of one tutorial, in the order of `steps`.
 *
 * @param pictures The beginning of their paths; scripts/lib/tutorial-assets.ts draws them.
 * @param texts The beginning of their text keys, which each step's word continues.
 */
function slides(pictures: string, texts: string, steps: Record<string, Extras & { number?: number }>): TutorialSlide[] {
  return Object.entries(steps).map(([step, { number, ...extras }], index) => ({
    title: `${texts}${step}.title`,
    description: `${texts}${step}.description`,
    imageUrl: `/assets/tutorials/${pictures}_${number ?? index + 1}.svg`,
    ...extras,
  }));
}

const { de, fr, it, en } = URLS.DELIVERY_TERMS;
const deliveryTerms = { de: URLS.HOST + de, fr: URLS.HOST + fr, it: URLS.HOST + it, en: URLS.HOST + en };

export const TutorialData: Required<SlideSets> = {
  freshFood: slides('frischetheke/frischetheke', 'app.tutorial.theken.', {
    whatIs: {},
    customize: {},
    preparation: {},
    delivery: {},
  }),
  lists: slides('listen/listen', 'app.tutorial.lists.', {
    whatIs: {},
    shoppingList: {},
    lists: {},
    saveProduct: {},
    edit: {},
    amount: {},
    sync: {},
  }),
  quickLinks: slides('schnelleinstiege/schnelleinstiege', 'app.tutorial.quickLinks.', {
    whatIs: {},
    all: {},
    edit: {},
  }),
  digitalCoupons: slides('bons/Bons', 'app.tutorial.dc.', {
    what: {},
    active: {},
    redeem: {},
    deactive: {},
    toggle: {},
    filtersort: {},
    rubrics: {
      footerLabel: 'app.tutorial.dc.rubrics.footerLabel',
      linkLabel: 'app.tutorial.dc.rubrics.linkLabel',
      linkPath: URLS.COUPON_HELP,
    },
  }),
  dsp: slides('sammelpasse/Sammelpasse', 'app.tutorial.dsp.', {
    whatsIs: {},
    participate: {},
    collect: {},
    levels: { footerLabel: 'app.tutorial.dsp.levels.footerLabel' },
    reward: {},
    hide: {},
    categories: {
      footerLabel: 'app.tutorial.dsp.categories.footerLabel',
      linkLabel: 'app.tutorial.dsp.categories.linkLabel',
      linkPath: URLS.STAMP_PASS_HELP,
    },
  }),
  deliveryConditions: slides('deliveryconditions/lieferbedingungen', 'app.tutorial.delivery.step.', {
    one: { number: 1 },
    three: { number: 3 },
    four: { number: 4 },
    five: { number: 5 },
    six: { number: 6, linkLabel: 'app.tutorial.delivery.step.six.link', linkPath: deliveryTerms },
  }),
  paymentCard: slides('paymentcard/Zahlkarte', 'app.tutorial.paymentcard.step.', {
    one: {},
    two: {},
    three: {},
    four: {},
    five: { linkLabel: 'app.tutorial.paymentcard.step.five.link', linkPath: URLS.PAYMENT_CARD_HELP },
  }),
  giftCard: slides('giftcard/Geschenkkarte', 'app.tutorial.giftcard.step.', {
    one: {},
    two: {},
    three: {},
    four: {},
    five: {},
    six: { linkLabel: 'app.tutorial.giftcard.step.six.link', linkPath: URLS.GIFT_CARD_HELP },
  }),
  offlinePurchases: slides('offlinepurchases/einkaeufe', 'app.tutorial.offlinePurchases.step.', {
    one: {},
    two: {},
    three: {},
    four: {},
    five: {},
  }),
};
