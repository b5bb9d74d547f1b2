import type { ZvidLoginType } from '@app/auth/auth.model';
import { type Call, queryOf } from '../forms/form-pages';

/** What the app has opened the loyalty programme's pages for. */
export interface Errand {
  start: 'signIn' | 'createId' | 'link';
  /** In all three cases, whoever turns out not to be a member is offered the membership. */
  wineClub?: 'check' | 'join' | 'move';
}

export const ERRANDS: Record<ZvidLoginType, Errand> = {
  LOGINWITHZVID: { start: 'signIn' },
  LOGINWITHZVIDANDCHECKUVALIAMEMBERSHIP: { start: 'signIn', wineClub: 'check' },
  CREATEUVALIAMEMBERSHIP: { start: 'signIn', wineClub: 'join' },
  REGISTERZVID: { start: 'createId' },
  LINKSHOPACCOUNTWITHZVID: { start: 'link' },
  SHOPLOGINHASUVALIAMEMBERSHIP: { start: 'link', wineClub: 'move' },
  SHOPLOGINHASUVALIAMEMBERSHIPAFTERLOGIN: { start: 'link', wineClub: 'move' },
};

export const KEPT_QUERY = ['zvidLoginType', 'page', 'deeplink'];

export const brandOf = ({ wineClub }: Errand) => (wineClub ? 'uvalia' : 'zelvo');

/** Another page for the same errand. */
export const addressOf = ({ request }: Call, page: 'signIn' | 'createId') =>
  `?${queryOf(request, KEPT_QUERY, { page })}`;
