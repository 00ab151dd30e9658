/*
 * Names the function this feature opens and places its view as a page under `DAHUANGWORLD`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.LEGENDARYLORD],
  pages: { [F.DAHUANGWORLD]: [{ fun: F.LEGENDARYLORD, name: 'Lãnh Chúa Truyền Kỳ', page: 'legendarylord.LegendaryLordView', place: 4 }] },
};
