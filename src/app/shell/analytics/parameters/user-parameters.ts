import type { Account } from '@app/auth/user/user.model';
import { stringFromBoolean } from './parameters';

const GENDERS: Record<string, string> = { '0001': 'f', '0002': 'm', '0003': 'company' };
const CUSTOMER_TYPES: Record<string, string> = { '0001': 'b2c', '0002': 'b2c', '0003': 'b2b' };

const genderFromTitleCode = (titleCode = '') => GENDERS[titleCode] ?? '';
const customerTypeFromTitleCode = (titleCode = '') => CUSTOMER_TYPES[titleCode] ?? '';

export const accountProperties = (account: Account) => ({
  user_ccrgp_id: account.customerId,
  user_gender: genderFromTitleCode(account.titleCode),
  user_zip: account.defaultAddress?.postalCode,
  user_email_subscriber: stringFromBoolean(account.newsletters?.some(({ isSubscribed }) => isSubscribed)),
  user_language: account.language?.isocode,
  customer_type: customerTypeFromTitleCode(account.titleCode),
  user_member_kinfolio: stringFromBoolean(account.kinfolio),
  user_member_uvalia: stringFromBoolean(account.uvalia),
});

export const CUSTOMER_PROPERTIES = [
  ...Object.keys(accountProperties({} as Account)),
  'user_login_method',
  'user_employeecard_added',
];

export const loginTypeParameters = (loginType: unknown) => ({ method: loginType });
