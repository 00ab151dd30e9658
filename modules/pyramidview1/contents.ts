import { listOf, numbersFrom } from '#engine/counts';
import { ACTIVITYID } from '#game/activity/activityKinds';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { cellsFor, type CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { content } from '#game/activity/contentTypes';
import { bitOf, num, skip } from '#game/activity/words';
import { CoreEName } from '#core/EName';
import { numbers } from '#game/data/numbers';
import type { Hunt } from '#game/draws/Hunt';
import { Game } from '#game/Game';
import { type Grown, growing } from '#game/items/growing';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';

/** A pyramid of covered prizes, opened layer by layer. */
export const PyramidContent = { board: numbers.wheels.content + 5 } as const;
export const PyramidEName = { refreshView: CoreEName.getNext() };

export const PyramidAct = { turn: 2, params: 4 } as const;
export const LAYERS = 7;
/** Prizes that the server names for each player. */
export const NAMED = { lower: 26, top: 28 } as const;

/** Cells of a layer: seven at the foot, one at the top. */
export const sizeOf = (layer: number): number => LAYERS + 1 - layer;
/** The first cell of a layer, from 0. */
export const firstOf = (layer: number): number => listOf(layer - 1, (i) => sizeOf(i + 1)).reduce((sum, size) => sum + size, 0);
export const layerOf = (cell: number): number => numbersFrom(1, LAYERS).findLast((layer) => cell > firstOf(layer)) ?? 1;

/** How many keys a turn of each layer takes: "key*1|key*2|…"; 0 where nothing is told. */
export const costOf = (costs: string, layer: number): number => Number(costs.split('|')[layer - 1]?.split('*')[1]) || 0;

interface Pyramid extends Grown {
  /** The types that stand at cell 26 and at the top. */
  vltype: number;
  bawangType: number;
}
/** What stands in the named cells, and the level and rebirth by which prizes grow that day; the server tells it at the login and at midnight. */
export const named: Pyramid = { vltype: 0, bawangType: 0, level: 0, rebirth: 0 };

/** What a cell holds, from 1. */
export function prizeAt(row: CommonActivityRewardData | undefined, cell: number): Reward {
  const { vltype, bawangType } = named;
  if (cell === NAMED.top && bawangType) return { item: bawangType, num: Logics.itemLogic.isEquipById(bawangType) ? 1 : 2 };
  if (cell === NAMED.lower && vltype) return { item: vltype, num: 1 };
  const { item = 0, amount = 0 } = row?.items[cell - 1] ?? {};
  return growing([{ item, num: amount }], named.level ? named : undefined)[0];
}

/** So many free cells a turn always asks for. */
const ROOM = 5;

type PyramidRecord = CommonActivityMainData;

/** What is still covered in the layer where the player stands. */
export const coveredIn = ({ myvalue, myvalue2 }: PyramidRecord): number[] =>
  listOf(sizeOf(myvalue || 1), (i) => i)
    .filter((i) => !bitOf(myvalue2, i))
    .map((i) => firstOf(myvalue || 1) + i + 1);

content(PyramidContent.board, {
  activities: [ACTIVITYID.PYRAMID1],
  read: [num('myvalue'), num('myvalue2'), skip],
  lines: () => [],
  panel: 'pyramidview1.PyramidView1',
  more(record) {
    const cost = costOf(record.rewards()[0]?.items1 ?? '', record.myvalue || 1);
    return Number(cost > 0 && coveredIn(record).length > 0 && Logics.itemLogic.itemPack.countOf(Number(record.item)) >= cost);
  },
  hunt(record): Hunt {
    const [row] = record.rewards();
    const covered = coveredIn(record);
    return {
      key: Number(record.item), get keys() { return costOf(row?.items1 ?? '', record.myvalue || 1); }, knb: 500, ask: record.fun + 1,
      // The first cell brings all that is left.
      room: () => Math.max(ROOM, cellsFor(covered.map((cell) => prizeAt(row, cell)))),
      prizes: () => covered.map((cell) => prizeAt(row, cell)),
      // The answer tells where it has stopped, not what is open now.
      send() {
        Game.commander.msgAction.toSendPyramid(PyramidAct.turn);
        record.queryInfo();
      },
    };
  },
});
