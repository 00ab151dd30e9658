import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

/** The hall, and what has a tab there. */
export const opens: FeatureOpens = { functions: [F.FIGHTBOSS, F.WILDBOSS, F.SWORDARMORBOSS, F.REALMBOSS, F.ARTIFACTBOSS, F.VALDBOSS, F.UPLEVBOSS, F.KERUNBOSS] };
