/*
 * Puts the panel and the clock into chosen states without a server. `fight` writes straight into
 * the module's event, which the views then read. The seconds are picked to reach the branches of
 * `announcement`: 184 is four past a full minute and counts down, 178 is 58 past and names the
 * best.
 */
import { Common } from '#game/Common';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { campWarfareModule as module } from './CampWarfareModule';
import { CampState } from './rules';

/** The camps fight, and these lead. */
function fight(state: number, secondsLeft: number): void {
  const { event } = module;
  // The extra 500 ms keep the clock, which rounds down, from showing one second too few at the
  // first draw.
  Reflect.set(event, 'told', { state, endsAtMs: Common.timMgr.serverTime + 1000 * secondsLeft + 500, points: 0, taken: 0 });
  const best = ['Mộc Thanh Y', 'Diệp Cô Tinh', 'Lạc Vân Hàn'].map((name, i) => ({ id: 1 + i, name, score: 900 - 100 * i, rank: 1 + i }));
  Reflect.set(event, 'tables', new Map([['best', best]]));
}

/** How else they may stand. */
export const states: ScreenStates = {
  CampWarfareView: {
    'they fight, and he is elsewhere': () => {
      fight(CampState.first, 500);
      samplePublished({ isNeedShanhaiDupJump: true });
    },
    'they fight, and he has swept the field': () => {
      fight(CampState.first, 500);
      samplePublished({ abattoirSweepTimes: 1 });
    },
  },
  CampWarfareTopTimeView: {
    'the first part': () => fight(CampState.first, 754),
    'the pause': () => fight(CampState.pause, 9),
    'soon the best are told': () => fight(CampState.last, 184),
    'the best are told': () => fight(CampState.last, 178),
  },
};

