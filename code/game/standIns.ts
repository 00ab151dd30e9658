import type { RewardBossModule } from '#modules/rewardboss/RewardBossModule';
import type { TemporalMineLogic } from '#modules/temporalmine/TemporalMineLogic';
import type { WorldBossModule } from '#modules/worldboss/WorldBossModule';
import type { ZhuanshengBossModule } from '#modules/zhuanshengboss/ZhuanshengBossModule';
import { seam } from './seam';
import type * as Seams from './seams';

// Stands where a later part of the game will. Building one needs no change here: its line in `logicList` takes over.
export const standIns = {
  // These come with their features' scripts: nobody asks them before.
  bossRewardLogic: seam<RewardBossModule>('bossRewardLogic'),
  temporalmineLogic: seam<TemporalMineLogic>('temporalmineLogic'),
  zhuanshengbossLogic: seam<ZhuanshengBossModule>('zhuanshengbossLogic'),
  worldbossLogic: seam<WorldBossModule>('worldbossLogic', {}, { bossState: '' }),
  petBattleLogic: seam<Seams.PetBattleLogic>('petBattleLogic'),
  trovePaperLogic: seam<Seams.TrovePaperLogic>('trovePaperLogic', { isBox: false }),
};
