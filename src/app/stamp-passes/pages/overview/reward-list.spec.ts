import { coupon } from '@app/coupons/coupons.testing';
import { reward } from '../../stamp-passes.testing';
import { buildList, rowsOf } from './reward-list';

it('lists valid rewards first, then by kind, then the newest first', () => {
  const rewards = [
    reward('expired', { validityStatus: 'Expired' }),
    reward('older text', { type: 'Text', receivedDate: '2030-03-01' }),
    reward('newer text', { type: 'Text', receivedDate: '2030-03-03' }),
    reward('undated text', { type: 'Text' }),
    reward('coupon', { type: 'Dc' }),
  ];
  const valid = ['coupon', 'undated text', 'newer text', 'older text'];
  expect(buildList(rewards, true).map(({ code }) => code)).toEqual(valid);
  expect(buildList(rewards, false).map(({ code }) => code)).toEqual([...valid, 'expired']);
});

it('shows a coupon reward as its coupon or its redemption, and not at all without', () => {
  const valid = reward('valid', { type: 'Dc', referenceCode: 'a' });
  const used = reward('used', { type: 'Dc', referenceCode: 'a', validityStatus: 'Redeemed' });
  const unknown = reward('unknown', { type: 'Dc', referenceCode: 'b' });
  expect(rowsOf([valid, used, unknown], [coupon('a')], [{ code: 'a' }, { code: 'b' }])).toEqual([
    { reward: valid, coupon: coupon('a') },
    { reward: used, redemption: { code: 'a' } },
  ]);
});
