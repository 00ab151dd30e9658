/*
 * Names the functions of the passes and their shop; no pages are added.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { functions: [F.SHANHAIZHANLING, F.SHANHAISHOP] };
