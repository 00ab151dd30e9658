/*
 * Readies the exit dialog's sample by putting the leave time 30 seconds after server time.
 */
import { Common } from '#game/Common';
import { sample } from '#game/ui/screenSamples';
import { shenjieTowerModule } from './ShenjieTowerModule';

export const samples = { ShenjTowerExitDialog: sample(() => void (shenjieTowerModule.leavesAtMs = Common.timMgr.serverTime + 30_000)) };
