import { content, ONCE } from '#game/activity/contentTypes';
import { takenLast } from '#game/activity/Occasion';
import { mask, num } from '#game/activity/words';

/** Content types of the tree-planting days. Windows of draws have a place for this one. */
export const TreeContent = { draws: 78 } as const;

/** The first rows count the draws of the day, the others those of the whole event. */
export const DAY_ROWS = 3;
/** The prize that all play for. */
const BEST = 950_000_525;

/** Those of the day, and those of the whole event. */
export interface DayDraws {
  todayTimes: number;
  actTimes: number;
}

content<DayDraws>(TreeContent.draws, {
  state: () => ({ todayTimes: 0, actTimes: 0 }),
  read: [num('todayTimes'), num('actTimes'), mask()],
  row: {
    limit: ONCE, value: ({ index, maindata }) => (index > DAY_ROWS ? maindata.actTimes : maindata.todayTimes),
    skins: (row) => (row.getItems().some(({ item }) => item === BEST) ? { tag: 'common/img_ggjb_tj.png' } : {}),
  },
  order: takenLast,
  panel: 'treeplantday.TreePlantDayAwardView',
});
