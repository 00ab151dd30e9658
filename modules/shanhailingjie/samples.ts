import { regionBosses } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { sample } from '#game/ui/screenSamples';
import { shanHaiLingJieModule } from './ShanHaiLingJieModule';

export const samples = {
  ShanHaiLingJieDialog1: sample(() => regionBosses.rows()[0]),
  ShanHaiLingJieExitDialog: sample(() => void (shanHaiLingJieModule.leavesAtMs = Common.timMgr.serverTime + 15_000)),
};
