/*
 * Describes charging and adding cards as analytics events. Each rule turns a status into the
 * event's name and puts the method or outcome into the free attributes, after the action's own
 * extra parameters.
 */
import { AnalyticsEvent } from '../analytics.actions';
import { type CardAddStatus, type CardAddSubStatus, type CardChargeMethod, CardChargeStatus } from '../analytics.model';
import { attributes, on } from './event-rule';

const CHARGE_METHODS: Record<CardChargeMethod, string> = {
  choose: 'choose_charge_method',
  zelvopunkte: 'zelvopunkte_convert',
  atRegister: 'charge_at_register',
  giftcard: 'giftcard_convert',
};

/**
 * Written out because the names do not all follow the status: manual becomes card_add_manual_code.
 */
const ADD_EVENTS: Record<CardAddStatus, string> = {
  start: 'card_add_start',
  scan: 'card_add_scan',
  manual: 'card_add_manual_code',
  error: 'card_add_error',
  success: 'card_add_success',
  otherFormat: 'card_add_other_format',
};

const ADD_OUTCOMES: Record<CardAddSubStatus, string> = {
  noCardFound: 'no_card_found',
  discountCardAddFail: 'employeecard_add_fail',
  discountCardAddSuccess: 'employeecard_add_success',
  giftcardAddSuccess: 'giftcard_add_success',
  giftcardAddFailGeneric: 'giftcard_add_fail_generic',
  InvalidCardFormat: 'user_added_invalid_format_card',
};

/**
 * A giftcard charge has giftcard_convert as first attribute and its status as second, which is
 * left undefined while the person is still choosing. A card_add_error with noCardFound carries
 * no_card_found.
 */
export const CARD_EVENTS = [
  on(AnalyticsEvent.CardCharge, ({ status, method, additionalParams }) => [
    `card_charge_${status}`,
    'other',
    additionalParams,
    attributes(CHARGE_METHODS[method], status === CardChargeStatus.Choose ? undefined : status),
  ]),

  on(AnalyticsEvent.CardAdd, ({ status, subStatus, additionalParams }) => [
    ADD_EVENTS[status],
    'other',
    additionalParams,
    attributes(subStatus && ADD_OUTCOMES[subStatus]),
  ]),
];
