import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';

/** The item types, by type id. */
export const itemTypes = table('itemtype', {
  id: num,
  name: text,
  color: maybeNum,
  rank: maybeNum,
  equipposition: maybeNum,
  equippositionname: maybeText,
  equipsetid1: maybeNum,
  equipsetid2: maybeNum,
  /** Bit 2: can be used. */
  sort: maybeNum,
  /** The part of the pack that it lies in. */
  sort1: maybeNum,
  /** Bit 2 stackable, 32 not for the storage, 128 kept when expired. */
  flag: maybeNum,
  /** So many make a full stack; 999 where it is not told. */
  overlapamount: maybeNum,
  /** Seconds that it lasts once somebody has it; not given: for good. */
  duration: maybeNum,
  desc: maybeText,
  skill: maybeText,
  rid: maybeText,
  rid3d: maybeNum,
  scale: maybeNum,
  reqlevel: maybeNum,
  realm: maybeNum,
  zsrank: maybeNum,
  topequip: maybeNum,
  qualityorder: maybeNum,
  combateff: maybeNum,
  resolveid: maybeNum,
  resolvetype: maybeNum,
  linktype: maybeText,
  /** The function that it serves, and its place among the items of that function: "id|order". */
  system: maybeText,
  /** How it is offered when it comes: kind|least amount|lowest level|highest level|seconds. */
  batch: maybeText,
  giftname: maybeText,
  showitem: maybeText,
  groundicon: maybeText,
  param1: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  attrtype: maybeNum,
  attrnum: maybeNum,
  attrtype2: maybeNum,
  attrnum2: maybeNum,
  attrtype3: maybeNum,
  attrnum3: maybeNum,
});
export type ItemTypeRow = Partial<RowOf<typeof itemTypes>>;

/** The special attributes of a type. */
export function pairsOf(row: ItemTypeRow): [type: number, value: number][] {
  const pairs: [number | undefined, number | undefined][] = [[row.attrtype, row.attrnum], [row.attrtype2, row.attrnum2], [row.attrtype3, row.attrnum3]];
  return pairs.flatMap(([type, value]) => (type ? [[type, value ?? 0] as [number, number]] : []));
}

/** Currencies and counters that are shown like items. */
export const virtualItems = table('virtualitem', {
  id: num,
  name: text,
  color: maybeNum,
  desc: maybeText,
  rid: maybeText,
  /** The item whose tip tells of it; with a `rid` only. */
  itemid: maybeNum,
  icon: maybeText,
  rid3d: maybeNum,
  /** Looks, by the `rid3d` of the items that carry them: the kind of figure, the picture for other professions, and its place. */
  ridtype: maybeNum,
  rid2: maybeText,
  vertical: maybeNum,
  horizontal: maybeNum,
  scale: maybeNum,
});

/** The row that a type id is shown by, whether it names an item or a currency. */
export function itemTypeRow(typeId: number): ItemTypeRow | undefined {
  return itemTypes.row(typeId) ?? (virtualItems.row(typeId) as ItemTypeRow | undefined);
}

/** The enchanting of revelation gear: 100 x position + slot. */
export const enchants = table('revelationenchant', {
  id: num,
  attrtype: num,
  attrvalue: num,
  /** Progress at which a slot is perfect, and what it adds then. */
  maxprogess: maybeNum,
  maxaddattrtype: maybeNum,
  maxaddattrvalue: maybeNum,
  /** The rank of the worn piece that opens it, what one try costs, and what makes a full one perfect. */
  needrank: maybeNum, needitem: maybeNum, needitemnum: maybeNum, perfectneeditem: maybeNum, perfectneednum: maybeNum,
});

/** What pieces of gear become, by type, and the materials; of what kind these are (`anyPieces`). */
export const upLevels = table('publicequipuplevel', {
  id: num,
  materialtype: maybeNum,
  targetequip: maybeNum,
  item1: maybeNum,
  num1: maybeNum,
  item2: maybeNum,
  num2: maybeNum,
  item3: maybeNum,
  num3: maybeNum,
});

/** What the turns of a place take: a piece of that rank. They add their attributes. */
export const rotations = table('equiprotate', { id: num, needequip: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

/** The number of an item's or a currency's icon. */
export const iconOf = (type: number): number => Number(virtualItems.row(type)?.icon ?? itemTypes.row(type)?.rid ?? type);

/** Gifts of which the player chooses one reward, by item type id. */
export const optionalGifts = table('optionalgifttable', { rewards: text });
