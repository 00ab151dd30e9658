import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { saleWindows } from './saleWindows';

export const opens: FeatureOpens = { functions: (Object.keys(saleWindows) as (keyof typeof saleWindows)[]).map((name) => GameFunNumber[name]) };
