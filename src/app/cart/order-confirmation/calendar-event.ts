import { appDate } from '@common/utils/app-date';
import type { OrderConfirmation } from './order-confirmation.model';

/** How long an event lasts whose slot names only its start. */
const USUAL_MINUTES = 15;

/** The delivery slot as an event in the phone's own time zone. Nothing for an order without a slot or an address. */
export function calendarEventOf(order: OrderConfirmation, usualTitle: string) {
  const { deliveryDate, deliveryTime, deliveryAddress, deliveryMode } = order;
  if (!deliveryDate || !deliveryTime || !deliveryAddress) return undefined;

  const [from = '', to] = deliveryTime.split('-');
  const at = (time: string) => appDate(`${deliveryDate}T${time.trim()}`);
  const { line1 = '', line2 = '', postalCode = '', town = '' } = deliveryAddress;
  return {
    title: deliveryMode?.description || usualTitle,
    location: `${line1} ${line2}, ${postalCode} ${town}`,
    description: '',
    startDate: at(from).valueOf(),
    endDate: (to ? at(to) : at(from).add(USUAL_MINUTES, 'minute')).valueOf(),
  };
}
