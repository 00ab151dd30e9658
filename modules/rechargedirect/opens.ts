/*
 * Declares the four functions of the recharge window; it adds no pages elsewhere.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [GameFunNumber.RECHARGEENTRANCE, GameFunNumber.RECHARGEDIRECT, GameFunNumber.DAYDAYBUY, GameFunNumber.PRERECHARGE],
};
