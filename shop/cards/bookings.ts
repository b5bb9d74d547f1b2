import { type Localized, say } from '../core/language';
import { sum } from '../core/sum';
import type { Booking } from './cards.model';

export const LABELS = {
  purchase: say('Einkauf', 'Achat', 'Acquisto', 'Purchase'),
  bonus: say(
    '20-fache Punkte auf Schokolade',
    'Points ×20 sur le chocolat',
    'Punti ×20 sul cioccolato',
    '20× points on chocolate',
  ),
  carriedOver: say('Übertrag', 'Report', 'Riporto', 'Carried over'),
  welcome: say('Willkommensbonus', 'Bonus de bienvenue', 'Bonus di benvenuto', 'Welcome bonus'),
  topUp: say('Aufladung', 'Recharge', 'Ricarica', 'Top-up'),
  pointsOut: say('Umwandlung auf Zahlkarte', 'Conversion en crédit', 'Conversione in credito', 'Converted to credit'),
  pointsIn: say('Zelvo-Punkte', 'Points Zelvo', 'Punti Zelvo', 'Zelvo points'),
  transfer: say(
    'Umbuchung Geschenkkarte',
    'Transfert carte cadeau',
    'Trasferimento carta regalo',
    'Gift card transfer',
  ),
};

export const sumOf = (lines: { amount: number }[]) => sum(lines, ({ amount }) => amount);

export const booking = (time: number, label: Localized, amount: number, storeName = 'Vemo App'): Booking => ({
  time,
  label,
  storeName,
  amount,
});
