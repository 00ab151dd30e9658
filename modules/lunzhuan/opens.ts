/*
 * Places the page of LUNZHUAN under FORGE_BASE, with its name and view.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.LUNZHUAN],
  pages: { [F.FORGE_BASE]: [{ fun: F.LUNZHUAN, name: 'Luân Chuyển', page: 'lunzhuan.TurnView' }] },
};
