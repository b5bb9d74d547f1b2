import { LoginTriggerType } from '../auth.model';
import {
  LoginComparisonComponent,
  LoginZelvoIdBenefitsComponent,
  UvaliaBenefitsComponent,
} from './benefits/benefits.pages';
import { LoginSwitchComponent } from './login-switch.component';
import { type LoginPageProperties, LoginPageType } from './login.model';

type Changes = Partial<LoginPageProperties>;

const DEFAULTS: LoginPageProperties = {
  entryPage: LoginSwitchComponent,
  type: LoginPageType.SHOP,
  icon: 'member',
  title: null,
  subtitle: 'app.login.trigger.default.subtitle',
  description: 'app.login.trigger.default.description',
  descriptionInterpolators: [],
  advantagesLabel: null,
  advantagesPage: null,
  comparisonLabel: 'app.login.trigger.button.comparison',
  comparisonPage: LoginComparisonComponent,
  showZelvoIdLoginButton: true,
  showShopLoginButton: true,
  footerButtonLabel: 'app.login.trigger.button.register',
};

const WINE_CLUB: Changes = {
  type: LoginPageType.UVALIA,
  icon: 'wine',
  title: 'app.login.trigger.uvalia.title',
  subtitle: 'app.login.trigger.uvalia.subtitle',
  description: 'app.login.trigger.uvalia.description',
  advantagesLabel: 'app.login.trigger.uvalia.button.advantages',
  advantagesPage: UvaliaBenefitsComponent,
  comparisonLabel: null,
  comparisonPage: null,
};

const LOYALTY_ID_ONLY: Changes = {
  type: LoginPageType.ZVID,
  advantagesLabel: 'app.login.benefits.link.page',
  advantagesPage: LoginZelvoIdBenefitsComponent,
  comparisonPage: null,
  showShopLoginButton: false,
  footerButtonLabel: 'login.choose.zvid.have.no.zelvo.question.link',
};

const CHANGES: Partial<Record<LoginTriggerType, Changes>> = {
  [LoginTriggerType.CARDS]: {
    icon: 'cards',
    subtitle: 'app.login.trigger.cards.subtitle',
    description: 'app.login.trigger.cards.description',
  },
  [LoginTriggerType.FAVORITE_LOCATIONS]: {
    icon: 'location',
    subtitle: 'app.login.trigger.favoriteLocation.subtitle',
    description: 'app.login.trigger.favoriteLocation.description',
  },
  [LoginTriggerType.SHOPPING_CART]: {
    icon: 'cart',
    subtitle: 'app.login.trigger.cart.subtitle',
    description: 'app.login.trigger.cart.description',
  },
  [LoginTriggerType.REVIEWS]: {
    icon: 'reviews',
    subtitle: 'app.login.trigger.reviews.subtitle',
    description: 'app.login.trigger.reviews.description',
  },
  [LoginTriggerType.LISTS]: {
    icon: 'list',
    subtitle: 'app.login.trigger.lists.subtitle',
    description: 'app.login.trigger.lists.description',
  },
  [LoginTriggerType.UVALIA]: WINE_CLUB,
  [LoginTriggerType.UVALIA_CREATE_ACCOUNT]: { ...WINE_CLUB, showZelvoIdLoginButton: false, showShopLoginButton: false },
  [LoginTriggerType.UVALIA_ZVID_MIGRATION]: { ...WINE_CLUB, showShopLoginButton: false },
  [LoginTriggerType.UVALIA_ONLY_PRODUCT]: {
    ...WINE_CLUB,
    type: LoginPageType.UVALIA_ONLY_PRODUCT,
    showShopLoginButton: false,
  },
  [LoginTriggerType.DC]: {
    ...LOYALTY_ID_ONLY,
    icon: 'coupons',
    subtitle: 'app.login.benefits.zelvoId.dc.title',
    description: 'app.login.dc.description',
  },
  [LoginTriggerType.DSP]: {
    ...LOYALTY_ID_ONLY,
    icon: 'stamps',
    subtitle: 'app.login.benefits.zelvoId.dsp.title',
    description: 'app.login.dsp.description',
  },
  [LoginTriggerType.GAME]: {
    ...LOYALTY_ID_ONLY,
    type: LoginPageType.GAME,
    icon: 'game',
    subtitle: 'app.login.game.title',
    description: 'app.login.game.description',
  },
};

export const loginPagePropertiesOf = (type: LoginTriggerType): LoginPageProperties => ({
  ...DEFAULTS,
  ...CHANGES[type],
});
