import { openOrder, SAMPLE_ORDERS } from '../support/orders';
import { test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

test('invoice', async ({ app, page }) => {
  await openOrder(app, SAMPLE_ORDERS.large);
  const invoice = app.screen.getByRole('button', { name: 'Rechnung als PDF' });
  await invoice.waitFor();
  await slowDown(page);
  report('Orders: the first page of an invoice shows', await timeFromTap(invoice, '.pdf-page'), 2500);
});
