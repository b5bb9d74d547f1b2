import { translated } from '../catalogue/rows';
import { DAY } from '../core/time';
import { SEASONED_CUSTOMER } from '../coupons/sample-wallets';
import { PRIZES } from '../stamp-passes/prizes.data';
import type { Contest, Play } from './games.model';

export const CONTESTS: Contest[] = [
  {
    code: 'FRUIT',
    title: translated('Früchteglück | Fruits de la chance | Frutti della fortuna | Lucky fruit'),
    colour: '#0a5ca8',
    art: ['🍓', '🍋', '🍐'],
    waitMs: DAY,
    draws: [PRIZES.fiveFrancs, null, PRIZES.coffee],
  },
  {
    code: 'HARVEST',
    title: translated('Erntespiel | Jeu de la récolte | Gioco del raccolto | Harvest game'),
    colour: '#21702a',
    art: ['🧺', '🍎', '🍇'],
    waitMs: 3 * DAY,
    draws: [null, PRIZES.picnic, PRIZES.points],
  },
  {
    code: 'EASTER',
    title: translated('Osterspiel | Jeu de Pâques | Gioco di Pasqua | Easter game'),
    colour: '#6f2c5c',
    art: ['🐰', '🌷', '🥚'],
    waitMs: DAY,
    draws: [PRIZES.cake],
    hasEnded: true,
  },
];

export const samplePlays = (now: number): Play[] => [
  { customerId: SEASONED_CUSTOMER, gameCode: 'HARVEST', at: now - 9 * DAY, hasDrawn: true },
  { customerId: SEASONED_CUSTOMER, gameCode: 'HARVEST', at: now - 2 * DAY, hasDrawn: true, prize: PRIZES.picnic },
];
