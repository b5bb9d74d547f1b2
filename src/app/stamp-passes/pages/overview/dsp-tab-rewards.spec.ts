import { ANNA, fail, startSignIn } from '@app/auth/auth.testing';
import { elapse } from '@testing/app';
import { render } from '@testing/render';
import { DspRewardsMarkAsRead } from '../../stamp-passes.actions';
import { DSP } from '../../stamp-passes.selectors';
import { reward } from '../../stamp-passes.testing';
import { DspTabRewardsComponent } from './dsp-tab-rewards.component';

it('says that a coupon could not be loaded, and keeps it new', async () => {
  const app = await startSignIn();
  await app.signIn(ANNA, 'ZelvoId');
  app.passSessionCheck();
  const rewards = [
    reward('coupon', { type: 'Dc', referenceCode: 'a', isUnread: true }),
    reward('knife', { isUnread: true }),
  ];
  app.patchState(DSP, { rewards, rewardsLoad: 'loaded' });
  const tab = render(DspTabRewardsComponent, { tabSegment: { id: 'dsp-rewards', name: '' } });
  expect(tab.all('app-dc-skeleton')).toHaveLength(1);

  fail(app.request('/dc'), 500);
  await elapse();
  tab.set();
  expect(tab.all('app-load-failed')).toHaveLength(1);
  expect(tab.all('app-dsp-reward-tile')).toHaveLength(1);

  const marks = app.watch(DspRewardsMarkAsRead);
  tab.fixture.destroy();
  expect(marks).toEqual([new DspRewardsMarkAsRead(['knife'])]);
});
