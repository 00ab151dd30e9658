/*
 * Sets up example data for the attack city's screens. `conquer` writes into the shared
 * `attackCityModule` itself, so what it sets stays there for the screens shown afterwards.
 */
import { assign } from '#engine/assign';
import { sampleRun } from '#game/dungeon/sampleRun';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { attackCityModule } from './AttackCityModule';

export const samples = { AttackCityInfoDialog: sample(() => 1), AttackCityInfoRender: sample(() => 1) };

/** The player has won two chapters, and something has grown in both. */
function conquer(): void {
  assign(attackCityModule, { minutes: 45, most: 9 });
  // Stage 2 belongs to chapter 1 and stage 7 to chapter 2, so both chapters have something to
  // claim.
  Reflect.set(attackCityModule, 'grown', new Map([[2, 4], [7, 3]]));
  Object.assign(attackCityModule.stages, { cleared: 11 });
  attackCityModule.dots.count();
}

/** How else they may stand. */
export const states: ScreenStates = {
  AttackCityInfoDialog: {
    'he has not won it yet': () => {
      conquer();
      // 13 lies beyond the 11 cleared stages, so the dialog offers the challenge.
      return 13;
    },
  },
  AttackCityTraceView: { 'he fights': () => sampleRun(attackCityModule.stages.type, 3) },
  AttackCityView: { 'something has grown': conquer },
};
