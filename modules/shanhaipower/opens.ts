/*
 * Opens SHANHAIPROWER and adds its page to SHANHAIISLAND at place 3.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAIPROWER],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAIPROWER, name: 'Năng Lực', page: 'shanhaipower.ShanHaiPowerView', place: 3 }] },
};
