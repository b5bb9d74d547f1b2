import { OrderPdfType } from '@app/orders/orders.model';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance } from 'fastify';
import { visitOf } from '../auth/visits';
import { notFound } from '../core/errors';
import { sendPdf } from '../documents/pdf';
import { makeOrderDocument } from './order-document';
import { purchasesOf } from './orders';
import { isOnline, type Purchase } from './orders.model';
import { linesUnderWarranty } from './progress';

export function orderDocumentRoutes(web: FastifyInstance): void {
  const { store } = web;

  function documentsOf(purchase: Purchase): OrderPdfType[] {
    const proof = isOnline(purchase) ? OrderPdfType.INVOICE : OrderPdfType.RECEIPT;
    return linesUnderWarranty(purchase, store.now()).length ? [proof, OrderPdfType.WARRANTY] : [proof];
  }

  for (const language of LANGUAGE_CODES) {
    const path = `/${language}/mobile-app-pdf/order/:id/:type`;
    web.get<{ Params: { id: string; type: string } }>(path, async (request, reply) => {
      const customerId = visitOf(request)?.customer.account.customerId ?? '';
      const purchase = purchasesOf(store, customerId).find(({ orderId }) => orderId === request.params.id);
      const type = purchase && documentsOf(purchase).find((known) => known.toLowerCase() === request.params.type);
      if (!purchase || !type) throw notFound('There is no such document.');
      reply.header('Cache-Control', 'no-store');
      return sendPdf(reply, await makeOrderDocument(store, purchase, type, language));
    });
  }
}
