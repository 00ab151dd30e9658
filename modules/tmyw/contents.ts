import { content, ONCE } from '#game/activity/contentTypes';
import { takenLast } from '#game/activity/Occasion';
import { numbers } from '#game/data/numbers';
import { StringUtils } from '#game/utils/StringUtils';

/** Goals of the days of destiny. */
export const DestinyContent = { goals: numbers.festivals.content + 7 } as const;

/** What a goal counts, by its `conditiontype`: spins, KNB spent, things received. */
export const DestinyGoal = { spins: 1, spent: 2, received: 3 } as const;
const missing = ['', 'Cần quay thêm: %1 lần', 'Cần tiêu phí thêm: %1', 'Cần nhận thêm: %1'];
const values = ['', 'myvalue', 'myvalue2', 'myvalue3'] as const;

content(DestinyContent.goals, {
  order: takenLast,
  banner: { values: () => '' },
  row: {
    limit: ONCE,
    value: ({ conditiontype, maindata }) => maindata[values[conditiontype] || 'myvalue'],
    words: (row) => (row.getLeft() > 0 ? StringUtils.format(missing[row.conditiontype] ?? '', row.getLeft()) : row.desc),
  },
});
