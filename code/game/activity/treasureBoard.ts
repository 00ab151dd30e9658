import type { Hunt } from '#game/draws/Hunt';
import type { Reward } from '#game/items/rewards';
import { openShared } from '#game/module/screens';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { EMPTY } from './CommonActivityRewardData';
import { content } from './contentTypes';
import { askFestival, FestivalContent } from './festivals';
import { num, type Word } from './words';

/** Nine covered cells. The player digs for what lies there, and what he has recharged opens the next board. */
export interface Board {
  needItem: number;
  needItemNum: readonly number[];
  /** What the cells held; item 0 is still covered. */
  awardItems: readonly { item: number; amount: number }[];
  /** So many were dug. */
  currWbNum: number;
  toGain(cell: number): void;
}
export const CELLS = 9;
const MAP = 990000300;
/** A dig costs more with each cell that is open. */
const MAPS = [1, 2, 5, 8, 12, 16, 20, 25, 30];
export const digPrice = (open: number): Reward[] => [{ item: MAP, num: MAPS[open] ?? 0 }];

const cells: Word = {
  read(record, fields, at) {
    const text = fields[at];
    if (!text || text === EMPTY) return true;
    const told = text.split('-').map((cell) => cell.split('*').map(Number));
    // A dig is told with its amount; what else is open does not make the next one dearer.
    Object.assign(record, {
      awardItems: told.map(([item, amount = 1]) => ({ item, amount })),
      currWbNum: told.filter(([item, amount]) => item > 0 && amount !== undefined).length,
    });
    return true;
  },
  write: (record) => [((record as unknown as Board).awardItems ?? []).map(({ item, amount }) => (item ? `${item}*${amount}` : '0')).join('-')],
};

const MORE_FOR_EACH = 200;

/** What a board asks to have been recharged, in K Xu: the first ones as the table's `condition` says, each further one more. Where that says nothing, none asks. */
export function rechargeFor(board: number, { condition }: { condition?: string } = {}): number {
  if (!condition) return 0;
  const needs = condition.split(',').map(Number);
  return (needs[board - 1] ?? needs.at(-1)!) + MORE_FOR_EACH * Math.max(0, board - needs.length);
}

content<Board>(FestivalContent.board, {
  state: (record) => ({
    needItem: MAP, needItemNum: MAPS, awardItems: [], currWbNum: 0,
    toGain: (cell) => askFestival(record, cell, 0, 0),
  }),
  read: { 1: [num('myvalue'), num('myvalue2'), cells], else: [] },
  told(record, [kind, isFound, won = '']) {
    if (Number(kind) === 1 || Number(isFound) !== 1) return;
    const found = record.awardItems.filter(({ item }) => item > 0).map(({ item, amount }) => `${item}-${amount}`);
    openShared('CommonAwardDialog1', {
      item: [
        ...found,
        ...won
          .split('-')
          .filter(Boolean)
          .map((entry) => entry.replace('*', '-')),
      ],
      desc: ActivitiesStringTable.WBACTIVITY_STRING,
    });
  },
  banner: { values: ({ myvalue }) => Math.max(0, myvalue - 1) },
  panel: 'maydayact.WyHappyWbView',
  // Its one row tells what lies there.
  row: { reached: () => false },
  steps: (record) => [
    {
      label: 'Đào',
      price: digPrice(record.currWbNum),
      send() {},
      refusal:
        record.awardItems.length < CELLS
          ? 'Bảng kho báu chưa sẵn sàng'
          : isDugOut(record)
            ? 'Bảng này đã đào hết'
            : record.myvalue2 / 100 < needOf(record)
              ? `Cần nạp đủ ${needOf(record)}K Xu để đào bảng này`
              : undefined,
    },
  ],
});

/** The last board stays as it is. */
const isDugOut = ({ awardItems }: Board): boolean => awardItems.length >= CELLS && awardItems.every(({ item }) => item > 0);
const needOf = (record: CommonActivityMainData): number => rechargeFor(record.myvalue, record.rewards()[0]);

/** KNB in place of a missing map, and the EXP that come with them. */
export const MISSING_MAP = { knb: 500, exp: 999 } as const;

/** The next dig as a draw: it asks for maps, and for KNB in place of missing ones. */
export const boardHunt = (record: CommonActivityMainData & Board): Hunt => ({
  key: MAP, get keys() { return digPrice(record.currWbNum)[0].num; }, ...MISSING_MAP, ask: record.fun + record.id, prizes: () => [], send() {},
  room: () => record.awardItems.filter(({ item }) => !item).length,
});
