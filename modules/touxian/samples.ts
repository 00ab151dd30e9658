import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { titleTasks } from './chapters';
import { topStar } from './titles';
import { module } from './TouXianModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TouXianFallStarView: sample(() => ({ data: { endsAtMs: Common.timMgr.serverTime + 3_600_000 } })),
  TouXianTypeRender: sample(() => ({ chapter: 1, isSelected: true })),
  TouXianContentRender: sample(() => ({ row: { id: 101, conditiontype: 1, item: '960000010*5' } })),
};

/** The player works on a chapter; of those in `masks` he has claimed something: a bit for each task, then the prize. */
const works = (on: number, masks: Readonly<Record<number, number>>) => (): void => void assign(module, { curlayer: on, openchapter: on, masks } as object);

/** How else they may stand. */
export const states: ScreenStates = {
  TouXianFallStarView: { 'three seconds are left': () => ({ data: { endsAtMs: Common.timMgr.serverTime + 3000 } }) },
  TouXianContentRender: { 'he has reached its level': () => ({ row: titleTasks.row(101) }) },
  TouXianTaskView: {
    'a chapter waits for its prize': works(2, { 2: 0b01111 }),
    'its prize is taken': works(2, { 1: 0b00111, 2: 0b11111 }),
    'late, with something left on the first page': works(8, { 1: 0b11011, 8: 0b00010 }),
    'early, with something on the next page': works(7, { 7: 0b00001 }),
    'the last chapter in which an arrow helps': works(5, { 5: 0b00001 }),
    'the first without it': works(6, { 6: 0b00001 }),
  },
  TouXianView: {
    'in the seventh degree': () => void assign(module.title, { owned: { 1: { star: 77 } } }),
    'a degree is full': () => void assign(module.title, { owned: { 1: { star: 40 } } }),
    'the first one is': () => void assign(module.title, { owned: { 1: { star: 10 } } }),
    'all are': () => void assign(module.title, { owned: { 1: { star: topStar() } } }),
  },
};
