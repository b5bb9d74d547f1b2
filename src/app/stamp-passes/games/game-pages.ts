import { injectOpenCouponDetails } from '@app/coupons/coupon-pages';
import { injectOpenPage } from '@app/shared/open-page';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { type Game, type GameRewardClickEvent, GameRewardTarget, GameRewardType } from './games.model';

/** What the list of prizes is handed. Never the prizes: the browser's history would show them to the next customer. */
export interface GamePageData {
  gameDetailPayload?: { game: Pick<Game, 'code'> };
}

/** The ways to the pages of the games, which exist under the more tab only. */
export function injectGamePages() {
  const openPage = injectOpenPage();
  const openCoupon = injectOpenCouponDetails();
  const open = (path: string, routeType: RouteType, data?: GamePageData) =>
    openPage.open({ url: `/tabs/${Tab.More}/games/${path}`, routeType }, data);

  return {
    openGame: (code: string) => open(`game-detail/${encodeURIComponent(code)}`, RouteType.DetailPage),

    openRewards({ target, data }: GameRewardClickEvent): void {
      if (target === GameRewardTarget.RewardList) {
        open('game-reward-list', RouteType.ListPage, { gameDetailPayload: { game: { code: data.code } } });
      } else if (data.type === GameRewardType.Dc) {
        openCoupon(data.referenceCode ?? '');
      } else {
        open(`game-text-reward/${encodeURIComponent(data.code)}`, RouteType.DetailPage);
      }
    },
  };
}
