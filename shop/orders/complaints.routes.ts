import { ComplaintReason, type OrderComplaint, type ReturnProduct } from '@app/orders/complaints/order-complaint.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { requireArticle } from '../catalogue/catalogue';
import { toProduct } from '../catalogue/product-record';
import { badRequest, notFound, ShopError } from '../core/errors';
import { say } from '../core/language';
import { field, languageOf, wholeNumber } from '../core/request';
import { toOrder } from './order-record';
import { purchasesOf, requirePurchase } from './orders';
import type { Purchase, StoredComplaint } from './orders.model';
import { takesComplaint } from './progress';
import { dateAndTime } from './wording';

const ALREADY_FILED = say(
  'Zu diesem Einkauf gibt es schon eine Reklamation.',
  'Une réclamation existe déjà pour cet achat.',
  'Per questo acquisto esiste già un reclamo.',
  'There’s already a complaint about this purchase.',
);
const OUT_OF_TIME = say(
  'Du kannst bis 30 Tage nach Erhalt des Einkaufs reklamieren.',
  'Vous pouvez faire une réclamation pendant 30 jours après la réception de vos achats.',
  'Puoi fare un reclamo entro 30 giorni dal ricevimento della spesa.',
  'You can make a complaint up to 30 days after receiving your shopping.',
);

const numberOf = ({ orderId }: Purchase) => `R${orderId}-1`;

export function complaintRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<{ Params: { code: string } }>('/complaintrequest/detail/:code', (request) => {
    const purchases = purchasesOf(store, requireCustomer(request).account.customerId);
    const purchase = purchases.find((own) => numberOf(own) === request.params.code);
    if (!purchase?.complaint) throw notFound('There is no such complaint.');
    return toComplaint(purchase, purchase.complaint, request);
  });

  rest.post('/complaintrequest/submit', (request) => {
    const { customerId } = requireCustomer(request).account;
    const purchase = requirePurchase(store, customerId, field(request.query, 'orderID') ?? '');
    if (!takesComplaint(purchase, store.now())) {
      const reason = purchase.complaint ? ALREADY_FILED : OUT_OF_TIME;
      throw new ShopError(409, 'ComplaintNotPossibleError', reason[languageOf(request)]);
    }
    purchase.complaint = { filedAt: store.now(), entries: entriesIn(request.body, purchase) };
    return toComplaint(purchase, purchase.complaint, request);
  });
}

function entriesIn(body: unknown, { lines }: Purchase): StoredComplaint['entries'] {
  const { returnProducts } = (body ?? {}) as { returnProducts?: ReturnProduct[] };
  if (!Array.isArray(returnProducts) || !returnProducts.length) throw badRequest('"returnProducts" names no product.');

  const entries = returnProducts.map((returned) => {
    const line = lines.find(({ code }) => code === field(returned, 'productId'));
    const reason = Object.values(ComplaintReason).find((known) => known === field(returned, 'returnReason'));
    const quantity = wholeNumber(field(returned, 'quantity') ?? '', 'quantity');
    if (!line) throw badRequest('The product is not part of the order.');
    if (!reason) throw badRequest('"returnReason" is none of the reasons offered.');
    if (!quantity || quantity > line.quantity) throw badRequest(`"quantity" must be from 1 to ${line.quantity}.`);
    return { code: line.code, quantity, reason };
  });
  if (new Set(entries.map(({ code }) => code)).size < entries.length) throw badRequest('A product is named twice.');
  return entries;
}

function toComplaint(
  purchase: Purchase,
  { filedAt, entries }: StoredComplaint,
  request: FastifyRequest,
): OrderComplaint {
  return {
    code: numberOf(purchase),
    creationDateTimeText: dateAndTime(filedAt),
    order: toOrder(purchase, request),
    complaintRequestEntryList: entries.map(({ code, quantity, reason }) => {
      const { title, images } = toProduct(requireArticle(request.server.store, code), request);
      const orderedQuantity = purchase.lines.find((line) => line.code === code)?.quantity ?? 0;
      return { productData: { code, name: title, images }, orderedQuantity, quantity, complaintReason: reason };
    }),
  };
}
