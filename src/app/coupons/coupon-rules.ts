import { ChannelCode, type Dc, DcDisplayStatus, type DcObjective, DcStatus, ObjectiveCode } from './coupons.model';

const APP_CHANNELS: string[] = [ChannelCode.Supermarket, ChannelCode.Online];
const APP_OBJECTIVES: (string | undefined)[] = [ObjectiveCode.ZKFL, ObjectiveCode.ZUA, ObjectiveCode.ZZL];

export const hasAppChannels = ({ channels }: Pick<Dc, 'channels'>) =>
  !!channels?.some((code) => APP_CHANNELS.includes(code));
export const hasAppObjectives = ({ objective }: Pick<Dc, 'objective'>) => APP_OBJECTIVES.includes(objective);
export const dcsForApp = (dcs: Dc[]) => dcs.filter((dc) => hasAppChannels(dc) && hasAppObjectives(dc));

/** The programme itself is no club, and shows no logo. */
export const clubOf = (objective?: DcObjective) => (objective?.code === ObjectiveCode.ZZL ? undefined : objective);

export const isOpen = ({ status }: Dc) => status === DcStatus.OPEN;
export const isActive = ({ status }: Dc) => status === DcStatus.ACTIVE;
export const isFavorite = ({ status }: Dc) => status === DcStatus.NOTICE;
export const isUsedUp = ({ status }: Dc) => status === DcStatus.COMPLETE;

/** The customer has picked it, by activating it or by marking it as a favourite. */
export const isMine = (dc: Dc) => isActive(dc) || isFavorite(dc);

/** A coupon without a display status is neither visible nor hidden. */
export const isVisible = ({ displayStatus }: Dc) => displayStatus === DcDisplayStatus.VISIBLE;
export const isHidden = ({ displayStatus }: Dc) => displayStatus === DcDisplayStatus.INVISIBLE;

export const childrenOf = ({ group }: Dc) => group?.children ?? [];
export const isGroup = (dc: Dc) => childrenOf(dc).length > 0;
export const unusedChildrenOf = (dc: Dc) => childrenOf(dc).filter((child) => !isUsedUp(child));
export const codesOf = (rows: { code: string }[]) => rows.map(({ code }) => code);

const sum = (counts: number[]) => counts.reduce((total, count) => total + count, 0);

/** As the customer counts: a group is as many coupons as it has left. */
export const dcCount = (dcs: Dc[]) => sum(dcs.map((dc) => (dc.group ? unusedChildrenOf(dc).length : 1)));

/** The activation places that are taken. An active group takes one for each active child, and at least one. */
export const activeCount = (dcs: Dc[]) =>
  sum(dcs.filter(isActive).map((dc) => childrenOf(dc).filter(isActive).length || 1));

/** Of the shipped lists, those that nothing has filled yet. */
export const missingLists = <Lists extends object>(known: Lists, shipped: Partial<Lists>) =>
  Object.fromEntries(
    Object.entries(shipped).filter(([name]) => !(known[name as keyof Lists] as unknown[] | undefined)?.length),
  ) as Partial<Lists>;
