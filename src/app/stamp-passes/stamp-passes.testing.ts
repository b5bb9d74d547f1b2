import type { Game } from './games/games.model';
import type { Dsp, DspReward } from './stamp-passes.model';

/** An open, visible and valid pass of the app, unless the fields say otherwise. */
export const pass = (code: string, fields: Partial<Dsp> = {}): Dsp => ({
  code,
  title: code,
  status: 'Open',
  displayStatus: 'Visible',
  validityStatus: 'Valid',
  endDate: '2099-03-31T23:59:59.000+0200',
  channels: ['VEMO'],
  objective: 'ZZL',
  priority: 1,
  progressScore: 0,
  ...fields,
});

export const reward = (code: string, fields: Partial<DspReward> = {}): DspReward => ({
  code,
  title: code,
  type: 'ShopCode',
  validityStatus: 'Valid',
  ...fields,
});

export const game = (code: string, fields: Partial<Game> = {}): Game => ({
  code,
  status: 'play',
  webGameUrl: `https://games.example/${code}`,
  ...fields,
});
