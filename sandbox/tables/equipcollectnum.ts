/*
 * Joins two sets of gear, single rows for treasures and spears, and a closing row that carries
 * only a `magicid`. Treasures and spears count up from 30101 in one run, which must end before
 * 30107, or the closing row would replace one of them.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import type { pieces } from '#game/items/firstDrops';
import { blessingStone, forgeStone, pageGemItem } from './itemtype.forge';
import { gearType, places } from './itemtype.gear';
import { spearPlaces, treasurePlaces, treasureType } from './itemtype.treasures';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof pieces>;

/**
 * A row for each place, then one without `showitem` that holds the prize for the whole set. Group
 * 201 starts at 20101. Positions are counted up from the wristbands, so `places` has to follow
 * their order.
 */
const set = (group: number, rank: number, itemtype: number, itemnum: number, whole: readonly [type: number, amount: number]): Row[] => [
  ...places.map((_, i): Row => ({ id: 100 * group + i + 1, showitem: gearType(P.ITEMPOSITION_WRISTBANDS + i, rank), itemtype, itemnum })),
  { id: 100 * group + places.length + 1, itemtype: whole[0], itemnum: whole[1] },
];

/** Gear that is worth having had in one's hands. */
export const rows: Rows<Row> = Object.fromEntries([
  ...set(201, 5, forgeStone, 10, [ItemResource.SPECIAL_EMONEY, 200]),
  ...set(202, 10, blessingStone, 10, [pageGemItem(1), 1]),
  ...[...treasurePlaces, ...spearPlaces].map(({ position }, i): Row => ({ id: 30_101 + i, showitem: treasureType(position, 1), itemtype: blessingStone, itemnum: 20 })),
  { id: 30_107, magicid: 5_854_001 },
].map((row) => [row.id, row]));
