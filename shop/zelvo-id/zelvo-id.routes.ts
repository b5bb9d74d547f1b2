import { ZvidLoginType } from '@app/auth/auth.model';
import type { FastifyInstance } from 'fastify';
import { claimsVisit } from '../auth/visits';
import { field, queryChoice } from '../core/request';
import { type Answer, type Call, serveFormPages } from '../forms/form-pages';
import { createIdPage } from './create-id-page';
import { type Errand, ERRANDS, KEPT_QUERY } from './errands';
import { linkPage } from './link-page';
import { signInPage } from './sign-in-page';
import { checkWayBack, refuse } from './ways-back';
import { wineClubPage } from './wine-club-page';

export const zelvoIdRoutes = (web: FastifyInstance) =>
  serveFormPages(web, '/mobile-app-login/zvid-login', KEPT_QUERY, (call) => {
    checkWayBack(call);
    return answer(call, ERRANDS[queryChoice(call.request, 'zvidLoginType', ZvidLoginType)]);
  });

function answer(call: Call, errand: Errand): Answer {
  const { request, visit } = call;
  if (!visit && claimsVisit(request)) return refuse(call, 'invalidToken');
  if (!visit && errand.start === 'link') return refuse(call, 'signedOut');
  if (visit && !visit.session) return wineClubPage(call, visit);

  // A second, empty account would not help a shop customer who wants to join the wine club.
  const wantsLink = errand.start === 'link' || errand.wineClub === 'join';
  if (visit && wantsLink && !visit.customer.logins.ZelvoId) return linkPage(call, errand, visit);
  const page = field(request.query, 'page') ?? errand.start;
  return page === 'createId' ? createIdPage(call, errand) : signInPage(call, errand);
}
