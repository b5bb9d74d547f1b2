import { AVAILABLE_ONLINE, FacetType } from '@app/catalogue/filter/facet.model';
import { SORT_BY_DATE } from '@app/orders/orders.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { choiceFacet, type FacetRule, rangeFacet } from '../core/facets';
import type { SortRules } from '../core/filtering';
import { type Localized, say } from '../core/language';
import { swissTime } from '../core/time';
import type { Purchase } from './orders.model';
import { progressOf } from './progress';
import { CANCELED, wayOf } from './wording';

const WAY = say('Art des Einkaufs', 'Type d’achat', 'Tipo di acquisto', 'Type of purchase');
const WAYS = {
  home: say('Hauslieferung', 'Livraison à domicile', 'Consegna a domicilio', 'Home delivery'),
  pickup: say('Abholung', 'Retrait', 'Ritiro', 'Pick-up'),
  store: say('In der Filiale', 'En magasin', 'In negozio', 'In store'),
};
const STATUS = say('Status', 'Statut', 'Stato', 'Status');
const STATUSES = {
  open: say('Offen', 'En cours', 'In corso', 'Open'),
  completed: say('Abgeschlossen', 'Terminée', 'Concluso', 'Completed'),
  canceled: CANCELED,
};
const YEAR = say('Jahr', 'Année', 'Anno', 'Year');
const AMOUNT = say('Betrag', 'Montant', 'Importo', 'Amount');

const NEWEST = say('Neueste zuerst', 'Les plus récents d’abord', 'Prima i più recenti', 'Newest first');
const OLDEST = say('Älteste zuerst', 'Les plus anciens d’abord', 'Prima i meno recenti', 'Oldest first');
const DEAREST = say('Höchster Betrag zuerst', 'Montant décroissant', 'Importo decrescente', 'Highest amount first');

/** The app ends every query in this term, which means something only for products. */
const IGNORED: FacetRule<Purchase> = { code: AVAILABLE_ONLINE, matches: () => true, describe: () => undefined };

export function historyFacets(now: number, language: Language): FacetRule<Purchase>[] {
  const named = (code: string, name: Localized) => ({ code, name: name[language] });

  function statusOf(purchase: Purchase) {
    const progress = progressOf(purchase, now);
    const status = progress === 'received' || progress === 'packed' ? 'open' : progress;
    return [named(status, STATUSES[status])];
  }

  function yearOf({ createdAt }: Purchase) {
    const year = swissTime(createdAt).date.slice(0, 4);
    return [{ code: year, name: year }];
  }

  const kindOf = (purchase: Purchase) => [named(wayOf(purchase), WAYS[wayOf(purchase)])];

  return [
    choiceFacet(named('way', WAY), FacetType.MULTISELECTOR, kindOf),
    choiceFacet(named('status', STATUS), FacetType.MULTISELECTOR, statusOf),
    choiceFacet(named('year', YEAR), FacetType.VEMORADIOBOX, yearOf),
    rangeFacet(named('amount', AMOUNT), 'CHF', ({ bill }) => bill.total / 100),
    IGNORED,
  ];
}

export const historySorts = (language: Language): SortRules<Purchase> => [
  { code: SORT_BY_DATE, name: NEWEST[language] },
  { code: 'date-asc', name: OLDEST[language], compare: (a, b) => a.createdAt - b.createdAt },
  { code: 'amount-desc', name: DEAREST[language], compare: (a, b) => b.bill.total - a.bill.total },
];
