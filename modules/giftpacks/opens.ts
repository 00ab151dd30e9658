import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { packWindows } from './packWindows';

export const opens: FeatureOpens = { activities: (Object.keys(packWindows) as (keyof typeof packWindows)[]).map((name) => GameFunNumber[name]) };
