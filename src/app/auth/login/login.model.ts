import type { SceneName } from '@app/shared/illustration/illustration.model';

export const LOGIN_MODAL_ID = 'loginModal';

export const LoginPageType = {
  SHOP: 'shop',
  UVALIA: 'uvalia',
  ZVID: 'zvid',
  GAME: 'game',
  UVALIA_ONLY_PRODUCT: 'uvalia_only_product',
} as const;
export type LoginPageType = (typeof LoginPageType)[keyof typeof LoginPageType];

/** A component with the input `loginPageProperties`. */
export type LoginPage = new () => { loginPageProperties: () => LoginPageProperties };

/** All that the login's pages show. Texts are translation keys; a link needs both its label and its page. */
export interface LoginPageProperties {
  entryPage: LoginPage;
  type: LoginPageType;
  icon: SceneName;
  title: string | null;
  subtitle: string | null;
  /** Its text may hold markup. */
  description: string | null;
  /** For "{{0}}", "{{1}}" and so on in the description. */
  descriptionInterpolators: string[];
  advantagesLabel: string | null;
  advantagesPage: LoginPage | null;
  comparisonLabel: string | null;
  comparisonPage: LoginPage | null;
  showZelvoIdLoginButton: boolean;
  showShopLoginButton: boolean;
  footerButtonLabel: string | null;
}
