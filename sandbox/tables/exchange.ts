/*
 * Builds the exchange table from four kinds of surplus goods, each with a name, a description and
 * a ladder of steps. A step says what is handed out and what must be given for it. The ladders are
 * flattened into one record keyed by row id, so the order of kinds and steps decides the ids.
 */
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { lockItem } from '#modules/forge/gems';
import type { exchanges } from '#modules/compose/exchanges';
import { blessingStone, forgeStone, pageGemItem, smallGemItem } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

const potion = 960_000_601;
type Traded = readonly [item: number, num: number];
/**
 * What is received comes first, what is given after it. At least one need must be there, since the
 * first is unpacked without a default; a third would be dropped.
 */
type Step = readonly [itemtype: number, itemnum: number, ...needs: Traded[]];

/** What lies about in every pack, and what somebody takes it for: the further, the more. */
const kinds: readonly (readonly [name: string, desc: string, ...steps: Step[]])[] = [
  ['Đá Cường Hóa Dư', 'Thợ rèn dưới núi nhận đá thừa, và trả bằng thứ khó kiếm hơn.',
    [blessingStone, 10, [forgeStone, 30]], [blessingStone, 25, [forgeStone, 60]], [lockItem, 5, [forgeStone, 120]],
    [blessingStone, 60, [forgeStone, 200]], [lockItem, 12, [forgeStone, 300]], [pageGemItem(1), 1, [forgeStone, 500]]],
  ['Hồi Huyết Đan Thừa', 'Người bán đá quý dưới núi hay té ngã, lúc nào cũng cần thuốc.',
    ...[30, 60, 120, 200, 300, 500].map((num, i): Step => [smallGemItem(i % 3, i + 2), 1, [potion, num]])],
  ['Linh Đan Cũ', 'Đan cấp thấp không còn giúp gì cho bạn, nhưng đệ tử mới nhập môn đang cần.',
    ...([[10, ItemConst.REALMMEDECINE, 1], [15, blessingStone, 20], [20, ItemConst.REALMMEDECINE, 1], [30, ItemConst.FABAOPELLET, 1], [40, ItemConst.REALMMEDECINE, 2], [60, ItemConst.FABAOPELLET, 2]] as const)
      .map(([num, item, amount], i): Step => [item, amount, [960_000_010 + Math.floor(i / 2), num]])],
  ['Thỏi Bạc Thừa', 'Có người đem bạc đi cất, có người đem bạc đi đổi.',
    ...([[50_000, forgeStone, 20], [100_000, blessingStone, 20], [200_000, 960_000_014, 3], [400_000, lockItem, 10], [800_000, ItemConst.REALMMEDECINE, 2], [1_500_000, ItemConst.KERUNPELLET, 1]] as const)
      .map(([num, item, amount]): Step => [item, amount, [ItemResource.SPECIAL_EMONEY2, num]])],
];

export const rows: Rows<RowFor<typeof exchanges>> = Object.fromEntries(kinds.flatMap(([name, desc, ...steps], kind) => steps.map(([itemtype, itemnum, [needitem1, neednum1], [needitem2, neednum2] = [0, 0]], i) => {
  // Kinds count in hundreds, steps in ones: the second step of the first kind is 102, 25 blessing
  // stones for 60 forge stones. Beyond 99 steps a kind would run into the next.
  const id = 100 * (kind + 1) + i + 1;
  // Without a second need its item is 0, and spreading 0 adds no fields.
  return [id, { id, name, desc, itemtype, itemnum, needitem1, neednum1, ...(needitem2 && { needitem2, neednum2 }) }];
})));
