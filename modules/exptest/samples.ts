/*
 * Supplies the trial's screens with data to be shown by, and with further states to stand in.
 * `won` writes straight into the shared module and its floors without telling anybody, so what one
 * state sets stays until something else sets it.
 */
import { assign } from '#engine/assign';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { expTestModule as module } from './ExpTestModule';
import { trialFloors } from './trial';

export const samples = {
  ExpTestRender: sample(() => 1),
  ExpSweepHintDialog: sample(() => 1),
  ExpTestFailView: sample((): DungeonResult => ({ id: 700_101, rewards: [], usedSeconds: 50, times: 1, seconds: 30, then: 'leave', go() {} })),
};

/** He has won so many floors, and has a bead of this kind and level. */
function won(cleared: number, beadtype: number, beadnum: number): void {
  assign(module, { beadtype, beadnum });
  assign(module.floors, { cleared });
}

/** How else they may stand. */
export const states: ScreenStates = {
  ExpTestView: {
    'he has the best bead': () => won(14, 2, 7),
    'he has no bead': () => won(3, 0, 0),
    'all floors are won': () => won(trialFloors.rows().length, 1, 1),
  },
  ExpSweepHintDialog: {
    'it counts twice, with a bead': () => {
      won(14, 2, 7);
      return 2;
    },
    'all floors are won': () => {
      // With as many floors won as there are rows, `next` has no row, which is the case where the
      // dialog shows one amount instead of two.
      won(trialFloors.rows().length, 1, 1);
      return 1;
    },
  },
  ExpForgeDIalog: { 'the best bead': () => won(14, 2, 7) },
};
