import { assign } from '#engine/assign';
import { stars, tasks } from '#game/data/mountainSeaSeason';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { module } from './ShanHaiProcessModule';

/** Of the days of the month: it asks for what he has done. */
const [MET, NEXT] = [4001, 4002];

export const samples = { ShanHaiProcessRender: sample(() => tasks.row(MET)) };

/** How else they may stand. */
export const states: ScreenStates = {
  ShanHaiProcessView: {
    'a star waits': () => {
      assign(module, { processValue: 45 });
      module.dots.count();
    },
    'the last star is his': () => void assign(module.shanhaiProAttr, { star: stars.rows().at(-1)!.id }),
    'some is taken': () => void assign(module, { masks: { ...module.masks, godMask: 1, bossMask: 2, luandouMask: 4, fightMask1: 8 } }),
  },
  ShanHaiProcessRender: {
    'taken': () => {
      assign(module, { masks: { ...module.masks, fightMask1: 2 } });
      return tasks.row(NEXT);
    },
    'on a later day': () => ({ ...tasks.row(MET), needday: 31 }),
  },
};
