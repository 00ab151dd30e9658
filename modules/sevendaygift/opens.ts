/*
 * Lists the three function numbers for which SevenDayGiftModule registers handlers.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { functions: [F.SEVENDAYGIFT, F.SEVENDAYGIFT1, F.SEVENDAYGIFT2] };
