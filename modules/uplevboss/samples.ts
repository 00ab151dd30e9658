import { Common } from '#game/Common';
import { sample } from '#game/ui/screenSamples';
import { TICKET, uplevBossModule } from './UplevBossModule';

export const samples = {
  UplevBossBuyItemDialog: sample(() => ({ id: 1, itemTypeId: TICKET })),
  UplevbossExitDialog: sample(() => void (uplevBossModule.leavesAtMs = Common.timMgr.serverTime + 30_000)),
  JuanOpenDialog: sample(() => 950000001),
  BoxAwardDialog: sample(() => [950000100, 30]),
};
