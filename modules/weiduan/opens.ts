/*
 * Ties two functions to one condition, which servesRowsOf builds from the name mixweiduan.
 */
import { servesRowsOf } from '#game/channel/channels';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { functions: [F.WEIDUAN, F.ICONLINK], isHere: servesRowsOf('mixweiduan') };
