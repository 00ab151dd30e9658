/*
 * Names the functions of this feature: the hall's own and those of its four own tabs.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [GameFunNumber.FULIHALL, GameFunNumber.DAILYSIGN, GameFunNumber.JUBAODING, GameFunNumber.ACTIVECODE, GameFunNumber.VOTEAPP],
};
