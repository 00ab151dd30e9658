import { GainKind } from '#game/activity/activityKinds';
import { content, ONCE } from '#game/activity/contentTypes';
import { isMet } from '#game/activity/gates';
import { sells } from '#game/activity/sales';
import { WeekContent } from '#game/activity/sponsors';
import { counts, mask, money, num, skip, text } from '#game/activity/words';
import { decimal } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';

/** Lights the pieces of the picture. */
export const PICTURE_KEY = 990_000_100;
/** The last piece brings more than the others. */
const CELLS = { last: 4, others: 1 };

sells(WeekContent.picture, {
  asks: ({ condition }) => ({ price: [{ item: PICTURE_KEY, num: Number(condition) || 0 }], gate: {} }),
  read: [skip, mask()],
  cells: (row) => (row === row.maindata.rewards().at(-1) ? CELLS.last : CELLS.others),
  refusal: (row) => (row === row.maindata.rewards().find((one) => !one.checkHasGain()) ? undefined : 'Hãy thắp sáng mảnh trước'),
  panel: 'weekcelebrate.WeekPintuView',
  row: { limit: ONCE },
});

interface Tasks {
  /** The types of the first and of the second task: 100 x the one + the other. */
  curTask: number;
  /** How far the player is in the first, in the second, and in any other. */
  times1: number;
  times2: number;
  times3: number;
}

/** How much of a task of this type is done. */
export function timesOf({ curTask, times1, times2, times3 }: Tasks, type: number): number {
  if (type === Math.floor(curTask / 100)) return times1;
  return type === curTask % 100 ? times2 : times3;
}

content<Tasks>(WeekContent.tasks, {
  state: () => ({ curTask: 0, times1: 0, times2: 0, times3: 0 }),
  read: [...['curTask', 'times1', 'times2', 'times3'].map(num), mask()],
  row: {
    limit: ONCE,
    value: ({ condition1, maindata }) => timesOf(maindata, Number(condition1)),
    offer: (row) => ({ send: () => row.ask(GainKind.gain, 0) }),
    words: (row) => StringUtils.format(row.desc, row.checkAcheive() ? '#6bff1b' : '#ff4a4a', row.condition),
  },
});

const PACKETS = {
  labels: ['Nhận quà', 'Nhận thêm 1 lần', 'Nhận thêm 2 lượt'],
  all: "Hôm nay Trợ Lực <font color = '%1'>%2/%3</font> Xu có thể nhận",
  once: "Hôm nay Trợ Lực <font color = '%1'>%2/%3</font> Xu có thể nhận thêm 1 lần",
  notYet: 'Điều kiện chưa đạt',
  realm: 'Người chơi đạt Cảnh Giới Đại Đấu Sư trở lên có thể nhận',
};

interface Sponsors {
  /** What the greatest sponsor and the player himself have recharged today, in K Xu. */
  sponsored: number;
  own: number;
  /** Who that sponsor is. */
  sponsor: string;
}

const givenFor = ({ index, maindata: { sponsored, own } }: { index: number; maindata: Sponsors }): number => (index === 1 ? sponsored : own);

/** Red packets of the day: the first row is for all, once a sponsor has recharged so much; the second for a recharge of one's own. */
content<Sponsors>(WeekContent.sponsors, {
  state: () => ({ sponsored: 0, own: 0, sponsor: '' }),
  read: [money('sponsored'), money('own'), counts(), text('sponsor')],
  row: {
    reached: (row) => givenFor(row) >= Number(row.condition),
    words(row) {
      const { condition, index, maindata: { sponsor } } = row;
      const told = StringUtils.format(
        index === 1 || row.num - row.hasNum > 1 ? PACKETS.all : PACKETS.once,
        row.checkAcheive() ? '#6bff1b' : '#ff3d3d',
        `${decimal(givenFor(row))}K`,
        `${condition}K`,
      );
      return index === 1 && sponsor ? `${told}<br/>Kim Chủ: ${sponsor}` : told;
    },
    bars({ index, condition1, maindata }) {
      if (!isMet(condition1)) return PACKETS.realm;
      return index === 1 || maindata.rowAt(1)?.checkHasGain() ? undefined : PACKETS.notYet;
    },
    offer: (row) => ({ label: row.index === 1 ? PACKETS.labels[0] : PACKETS.labels[Math.min(2, row.num - row.hasNum)] }),
  },
});
