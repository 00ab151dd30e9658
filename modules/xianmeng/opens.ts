/*
 * Lists the function numbers that belong to the guild feature, from the guild itself to its red
 * packets.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [
    F.XIANMENG,
    F.XIANMENG_SIGN,
    F.XIANMENG_BOX,
    F.XIANMENGBOSS,
    F.XIANMENG_WAREHOUSE,
    F.XIANMENGMARKET,
    F.XIANMENG_MERGE,
    F.XIANMENG_REDPACK,
    F.TIPS_BANGREDPACK,
  ],
};
