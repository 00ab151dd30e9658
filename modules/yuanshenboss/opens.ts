/*
 * Declares where the temples appear: one entry on the DAHUANGWORLD page, with the temples and the
 * dragons as its two sub-pages, each tied to its own function.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.YUANSHENBOSS],
  pages: {
    [F.DAHUANGWORLD]: [{
      name: 'Điện Nguyên Thần', place: 5, pages: [
        { fun: F.YUANSHENBOSS, name: 'Thần Điện', page: 'yuanshenboss.YuanShenBossView' },
        { fun: F.YUANSHENDRAGON, name: 'Rồng', page: 'yuanshendragon.YuanShenDragonView' },
      ],
    }],
  },
};
