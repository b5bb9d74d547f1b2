import type { FastifyInstance } from 'fastify';
import { giftcardRoutes } from './giftcards.routes';
import { loyaltyRoutes } from './loyalty.routes';
import { staffCardRoutes } from './staff-cards.routes';
import { topUpRoutes } from './top-up.routes';

export function cardRoutes(rest: FastifyInstance): void {
  loyaltyRoutes(rest);
  giftcardRoutes(rest);
  topUpRoutes(rest);
  staffCardRoutes(rest);
}
