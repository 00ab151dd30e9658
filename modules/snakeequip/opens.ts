/*
 * Names the function this feature opens and the view that stands for it under `PROFILE_BASE`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SNAKEEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.SNAKEEQUIP, name: 'Linh Xà', page: 'snakeequip.SnakeEquipView' }] },
};
