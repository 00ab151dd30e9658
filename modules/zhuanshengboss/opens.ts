/*
 * Registers the rebirth bosses as a function and as a page of the FIGHTBOSS screen.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ZHUANSHENGBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.ZHUANSHENGBOSS, name: 'BOSS Chuyển Sinh', page: 'zhuanshengboss.ZhuanshengBossView', place: 8 }] },
};
