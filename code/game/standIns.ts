import type { TemporalMineLogic } from '#modules/temporalmine/TemporalMineLogic';
import { seam } from './seam';
import type * as Seams from './seams';

// Stands where a later part of the game will. Building one needs no change here: its line in `logicList` takes over.
export const standIns = {
  bossRewardLogic: seam<Seams.BossRewardLogic>('bossRewardLogic'),
  // Comes with its feature's script: nobody asks it before.
  temporalmineLogic: seam<TemporalMineLogic>('temporalmineLogic'),
  zhuanshengbossLogic: seam<Seams.ZhuanshengbossLogic>('zhuanshengbossLogic'),
  worldbossLogic: seam<Seams.WorldbossLogic>('worldbossLogic'),
  petBattleLogic: seam<Seams.PetBattleLogic>('petBattleLogic'),
  trovePaperLogic: seam<Seams.TrovePaperLogic>('trovePaperLogic', { isBox: false }),
};
