/*
 * Example data for showing the season's row and view without a server: a task, and two states that
 * are written into the shared module.
 */
import { assign } from '#engine/assign';
import { stars, tasks } from '#game/activity/mountainSeaSeason';
import { samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { module } from './ShanHaiProcessModule';

/** Its condition is met, but its day has not come. */
export const samples = { ShanHaiProcessRender: sample(() => ({ ...tasks.row(4001), needday: 31 })) };

/** How else they may stand. */
export const states: ScreenStates = {
  ShanHaiProcessView: {
    'some is taken, and a star waits': () => {
      // The count comes last, as the view takes its star mark from `dots`, which must know these
      // points and masks. A mask of -1 has all 32 bits set; 2, 4 and 8 have one bit each.
      samplePublished({ shanhaiprovalue: 45 });
      assign(module, { masks: { ...module.masks, godMask: -1, bossMask: 2, luandouMask: 4, fightMask1: 8 } });
      module.dots.count();
    },
    'the last star is his': () => void assign(module.shanhaiProAttr, { star: stars.rows().at(-1)!.id }),
  },
};
