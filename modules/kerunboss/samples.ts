/*
 * Sample data for the two Kerun boss dialogs. The exit dialog reads the shared module, so its
 * samples set a leaving time 30 seconds ahead there and return no data.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { krBossModule } from './KRBossModule';

export const samples = {
  KRBossBuyItemDialog: sample(() => ({ id: 1, itemTypeId: 960000402 })),
  KRBossExitDialog: sample(() => void (krBossModule.leavesAtMs = Common.timMgr.serverTime + 30_000)),
};

/** How else they may stand. */
export const states: ScreenStates = {
  KRBossExitDialog: { 'he stands there': () => void assign(krBossModule, { isInside: true, leavesAtMs: Common.timMgr.serverTime + 30_000 } as object) },
};
