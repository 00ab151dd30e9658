/*
 * Supplies the data and the module state with which the region windows and the exit dialog can be
 * drawn without real play.
 */
import { regionBosses } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { shanHaiLingJieModule } from './ShanHaiLingJieModule';

export const samples = {
  ShanHaiLingJieDialog1: sample(() => regionBosses.rows()[0]),
  ShanHaiLingJieExitDialog: sample(() => void (shanHaiLingJieModule.leavesAtMs = Common.timMgr.serverTime + 15_000)),
};

/**
 * Writes over members of the shared module itself, so the changed state outlasts the call.
 */
const fallen = () =>
  void Object.assign(shanHaiLingJieModule, {
    returnOf: () => Common.timMgr.serverTime + 754_000,
    used: 99,
    isInKuaFuTime: () => true,
    waitingLayers: () => [],
  });

/** How else they may stand. */
export const states: ScreenStates = {
  ShanHaiLingJieDialog: { 'all bosses have fallen': fallen },
  ShanHaiLingJieDialog1: {
    'all bosses have fallen': () => {
      // The state is set first; the window also needs its boss row, which fallen does not return.
      fallen();
      return regionBosses.rows()[0];
    },
  },
};
