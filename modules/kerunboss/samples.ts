import { Common } from '#game/Common';
import { sample } from '#game/ui/screenSamples';
import { krBossModule } from './KRBossModule';

export const samples = {
  KRBossBuyItemDialog: sample(() => ({ id: 1, itemTypeId: 960000402 })),
  KRBossExitDialog: sample(() => void (krBossModule.leavesAtMs = Common.timMgr.serverTime + 30_000)),
};
