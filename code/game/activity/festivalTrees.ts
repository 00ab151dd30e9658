/*
 * Two festival contents are registered here, both claiming through askFestival. For planting, one
 * reward row holds the prices of both ways to plant and the two lists of targets, which are spread
 * out into steps and lines. For the growing tree each row is a task or a stage, told apart by its
 * index against TASKS; its state comes in two answers, and used fertilizer makes the record ask
 * again.
 */
import { Common } from '#game/Common';
import { ItemEvents } from '#game/items/ItemEvents';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { EMPTY } from './CommonActivityRewardData';
import { content, type Line } from './contentTypes';
import { askFestival, FestivalContent } from './festivals';
import { bitOf, num, numbers, skip } from './words';

// ---- Planting trees: each one counts for the player and for the whole server.

interface Planting {
  serverPlantingCount: number;
  myPlantingCount: number;
  myPlantingFlag: number;
  serverAwardFlag: number;
  plant(way: number): void;
  award(type: number, index: number): void;
}
export const Plant = { plant: 2, award: 3 } as const;
const WAYS = ['Trồng cây', 'Trồng cây quý'];

content<Planting>(FestivalContent.planting, {
  state: (record) => ({
    serverPlantingCount: 0, myPlantingCount: 0, myPlantingFlag: 0, serverAwardFlag: 0,
    // The server gets the way to plant, or the type of award, where other contents send a row's
    // index. An award's tier goes into the last place, the count, which is 1 when planting.
    plant: (way) => askFestival(record, way, Plant.plant),
    award: (type, index) => askFestival(record, type, Plant.award, index),
  }),
  least: 6, read: [skip, ...['serverPlantingCount', 'myPlantingCount', 'myPlantingFlag', 'serverAwardFlag'].map(num), skip],
  banner: { values: ({ serverPlantingCount, myPlantingCount }) => [myPlantingCount, serverPlantingCount] },
  steps(record) {
    const recipes = (record.rewards()[0]?.itemsStr ?? '').split('|');
    // A way without a recipe is left out, but the other keeps its number: with the second recipe
    // alone, the request still says 2. Without a row there are no steps.
    return WAYS.flatMap((label, i) => (recipes[i] && recipes[i] !== EMPTY ? [{ label, price: rewardsOf(recipes[i]), send: () => record.plant(i + 1) }] : []));
  },
  lines(record) {
    const [row] = record.rewards();
    const [mine = '', all = ''] = row?.condition.split('|') ?? [];
    // Targets are parted by commas, their gifts by "|", and both are matched by place. With
    // targets "10,50" and 20 trees planted, the first tier is reached and the second is not. Bits
    // of `taken` count from 0 while the request counts tiers from 1, so the second tier looks at
    // bit 1 and sends 2.
    const tiers = (type: number, targets: string, gifts: string, count: number, taken: number): Line[] =>
      targets
        .split(',')
        .filter(Boolean)
        .map((target, i) => ({
          words: `${type === 1 ? 'Bạn' : 'Cả máy chủ'} trồng ${target} cây`,
          target: Number(target),
          value: count,
          parts: [
            row.part({
              items: gifts.split('|')[i] ?? '',
              cells: 2,
              isReached: count >= Number(target),
              isGone: bitOf(taken, i) === 1,
              send: () => record.award(type, i + 1),
            }),
          ],
        }));
    // The tiers read `row` without a check of their own, so they may be built only once there is
    // one.
    return row
      ? [
          ...tiers(1, mine, row.items1, record.myPlantingCount, record.myPlantingFlag),
          ...tiers(2, all, row.items2, record.serverPlantingCount, record.serverAwardFlag),
        ]
      : [];
  },
});

// ---- A tree that grows with tasks and with an item

export interface Tree {
  process: number;
  taskMask: number;
  processMask: number;
  /**
   * One number for each task, the first task at place 0.
   */
  taskData: readonly number[];
}
export const FERTILIZER = 990000090;
/** Rows behind the tasks are what the tree brings as it grows. */
export const TASKS = 8;
const SIZES = ['Cây Con', 'Cây Nhỏ', 'Cây Lớn'];
const GROWN = 'Trưởng thành %1 được nhận';
const Grow = { task: 3, stage: 5 } as const;
/** These tasks count money. */
const IN_MONEY = 4;

content<Tree>(FestivalContent.tree, {
  state: () => ({ process: 0, taskMask: 0, processMask: 0, taskData: [] }),
  ask: [1, 2],
  read: { 1: [num('process'), num('taskMask'), num('processMask')], 2: [numbers('taskData'), skip, skip] },
  row: {
    // Until the second answer has come a task counts as 0. Money is divided by 100, so 5000 is
    // shown as 50; stages all share the one growth value.
    value: ({ index, conditiontype, maindata }) =>
      index > TASKS ? maindata.process : (maindata.taskData[index - 1] ?? 0) / (conditiontype === IN_MONEY ? 100 : 1),
    words: (row) => (row.index > TASKS ? `${SIZES[row.index - TASKS - 1] ?? ''} · ${row.condition}` : row.told()),
    bars: (row) => (row.index > TASKS && row.getLeft() > 0 ? StringUtils.format(GROWN, SIZES[row.index - TASKS - 1] ?? '') : undefined),
    done: ({ index, maindata }) => (index > TASKS ? bitOf(maindata.processMask, index - TASKS - 1) : bitOf(maindata.taskMask, index - 1)) === 1,
    offer: ({ index, maindata }) => ({
      // Stages are numbered anew from 1 in the request: row 9 asks for stage 1 with kind 5, row 8
      // for task 8 with kind 3.
      send: () => (index > TASKS ? askFestival(maindata, index - TASKS, Grow.stage) : askFestival(maindata, index, Grow.task)),
    }),
  },
  panel: 'treeplantday.TreePlantDayHyView',
  // How far it has grown is told only when asked, wherever the fertilizer was used.
  hears: (_take, record) => void Common.evtMgr.listen(ItemEvents.ITEM_USED, record, (type) => { if (type === FERTILIZER) record.queryInfo(); }),
  steps: () => [{
    label: 'Bón phân', price: [{ item: FERTILIZER, num: 1 }],
    send() {
      // Without fertilizer in the pack nothing is sent.
      const item = Logics.itemLogic.getItemByType(FERTILIZER);
      if (item) Logics.itemLogic.useItem(item);
    },
  }],
});
