/* Texts are translation keys. */

/** A login or a membership: one column of marks. */
interface Offer {
  label: string;
  /** Of its check marks. */
  colour: 'blue' | 'orange' | 'purple';
}

interface Benefit {
  title: string;
  text: string;
  /** The offers that do not bring it. */
  without?: Offer[];
}

export interface BenefitsTable {
  label: string;
  offers: Offer[];
  benefits: Benefit[];
}

const SHOP_LOGIN: Offer = { label: 'app.login.comparison.vemoChLogin', colour: 'orange' };

export const COMPARISON: BenefitsTable = {
  label: 'app.login.comparison.yourBenefits',
  offers: [{ label: 'app.login.comparison.zelvoId', colour: 'blue' }, SHOP_LOGIN],
  benefits: [
    { title: 'app.login.comparison.shopOnline.title', text: 'app.login.comparison.shopOnline.text' },
    { title: 'app.login.comparison.syncCards.title', text: 'app.login.comparison.syncCards.text' },
    { title: 'app.login.comparison.payDeliveryCosts.title', text: 'app.login.comparison.payDeliveryCosts.text' },
    { title: 'app.login.comparison.collectPoints.title', text: 'app.login.comparison.collectPoints.text' },
    {
      title: 'app.login.comparison.zelvoBarcode.title',
      text: 'app.login.comparison.zelvoBarcode.text',
      without: [SHOP_LOGIN],
    },
    {
      title: 'app.login.comparison.zelvopoints.title',
      text: 'app.login.comparison.zelvopoints.text',
      without: [SHOP_LOGIN],
    },
    {
      title: 'app.login.comparison.digitalPayment.title',
      text: 'app.login.comparison.digitalPayment.text',
      without: [SHOP_LOGIN],
    },
  ],
};

export const ZELVO_ID_BENEFITS: BenefitsTable = {
  label: 'app.login.benefits.zelvoId.yourBenefits',
  offers: [{ label: 'app.login.benefits.zelvoId.zelvoId', colour: 'blue' }],
  benefits: [
    { title: 'app.login.benefits.zelvoId.collectPoints.title', text: 'app.login.benefits.zelvoId.collectPoints.text' },
    {
      title: 'app.login.benefits.zelvoId.payDeliveryCosts.title',
      text: 'app.login.benefits.zelvoId.payDeliveryCosts.text',
    },
    {
      title: 'app.login.benefits.zelvoId.zelvocashPromotion.title',
      text: 'app.login.benefits.zelvoId.zelvocashPromotion.text',
    },
    { title: 'app.login.benefits.zelvoId.dc.title', text: 'app.login.benefits.zelvoId.dc.text' },
    { title: 'app.login.benefits.zelvoId.dsp.title', text: 'app.login.benefits.zelvoId.dsp.text' },
    {
      title: 'app.login.benefits.zelvoId.digitalPayment.title',
      text: 'app.login.benefits.zelvoId.digitalPayment.text',
    },
  ],
};

export const UVALIA_BENEFITS: BenefitsTable = {
  label: 'app.login.benefits.uvalia.yourBenefits',
  offers: [{ label: 'app.login.benefits.uvalia.uvaliaMember', colour: 'purple' }],
  benefits: [
    { title: 'app.login.benefits.uvalia.discounts.title', text: 'app.login.benefits.uvalia.discounts.text' },
    { title: 'app.login.benefits.uvalia.expertKnowhow.title', text: 'app.login.benefits.uvalia.expertKnowhow.text' },
    { title: 'app.login.benefits.uvalia.zelvopoints.title', text: 'app.login.benefits.uvalia.zelvopoints.text' },
  ],
};
