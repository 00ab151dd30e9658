/*
 * Names the three functions whose opening concerns this feature.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { functions: [F.FABAO_VALDOR, F.FABAO_FENGSHEN, F.FABAO_CHUANSHI] };
