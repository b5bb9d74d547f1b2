/*
 * Answers the app's REST requests about the signed-in customer: the account, the delivery
 * addresses and the acceptance of terms. Each handler gets its customer from requireCustomer. The
 * POST routes change that customer's stored account in place, so the next GET /account already
 * shows the cleared flag.
 */
import { type Account, AddressType, type DeliveryAddress } from '@app/auth/user/user.model';
import type { FastifyInstance } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { say } from '../core/language';
import { languageOf } from '../core/request';

const SWITZERLAND = say('Schweiz', 'Suisse', 'Svizzera', 'Switzerland');

const FLAG_CLEARED_BY = {
  'accept-agb': 'userHasNotAcceptedMostRecentAGBError',
  'accept-shop-agb': 'shopUserHasNotAcceptedSpecifiedShopAGBVersionError',
  'accept-dsv': 'userHasNotAcceptedMostRecentDSVError',
} as const;

export function accountRoutes(rest: FastifyInstance): void {
  rest.get('/account', (request): Account => {
    const { account, addresses } = requireCustomer(request);
    const home = addresses.find(({ addressType }) => addressType === AddressType.NORMAL);
    // The first address of type NORMAL counts as home. Without one, defaultAddress is undefined
    // and drops out of the JSON.
    return { ...account, defaultAddress: home && { postalCode: home.postalCode } };
  });

  rest.get('/account/addresses/shipping', (request): { addresses: DeliveryAddress[] } => {
    const country = { name: SWITZERLAND[languageOf(request)] };
    // The country is put on copies, because its name depends on the language of the request; the
    // stored addresses stay without it.
    return { addresses: requireCustomer(request).addresses.map((address) => ({ ...address, country })) };
  });

  // Registers one POST route per entry; /account/accept-dsv, for example, sets
  // userHasNotAcceptedMostRecentDSVError to false.
  for (const [path, flag] of Object.entries(FLAG_CLEARED_BY)) {
    rest.post(`/account/${path}`, (request) => {
      requireCustomer(request).account[flag] = false;
      return { success: true };
    });
  }
}
