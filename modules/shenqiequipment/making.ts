import { maybeNum, num, type RowOf, table } from '#game/data/table';
import type { Cost } from '#game/shop/costs';
import { WORN } from '#game/shop/costs';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { ShenQiEquipmentStringTable as T } from './ShenQiEquipmentStringTable';

/** What becomes of revelation pieces: 10000 more stars, 20000 the next rank. */
export const revelations = table('revelationuplev', {
  id: num, ranksheet: num, starsheet: num, equippositionsheet: num,
  needequip1: maybeNum, needequipnum1: maybeNum, needequip2: maybeNum, needequipnum2: maybeNum, needotheritem: maybeNum, needotheritemnum: maybeNum,
  targetequip: num,
  /** In 1/10000. */
  probability: num,
  protectionstoneitem: maybeNum, protectionstonenum: maybeNum,
});
type Row = RowOf<typeof revelations>;

export const [STARS, RANKS] = [1, 2];
const kindOf = ({ id }: { id: number }): number => Math.floor(id / 10_000);

/** So many ranks cost no money for who holds the privilege; another one raises the chance. */
const FREE_RANKS = 3;
export const [FREE, LUCKY] = [1014, 1016];
const LUCK = 1500;
const stores = [ItemPosition.ITEMPOSITION_SHENQIPACK, WORN];

export const isFree = ({ ranksheet }: Row, privileges: readonly number[]): boolean => ranksheet <= FREE_RANKS && privileges.includes(FREE);

/** What one try takes: pieces of the store and of the body, those of one kind together, and silver. */
export function priceOf(row: Row, privileges: readonly number[]): Cost[] {
  const { needequip1 = 0, needequipnum1 = 0, needequip2 = 0, needequipnum2 = 0, needotheritem = 0, needotheritemnum = 0 } = row;
  const pieces = needequip1 === needequip2 ? [[needequip1, needequipnum1 + needequipnum2]] : [[needequip1, needequipnum1], [needequip2, needequipnum2]];
  return [
    ...pieces.flatMap(([item, amount]) => (item && amount ? [{ item, num: amount, stores }] : [])),
    ...(needotheritemnum && !isFree(row, privileges) ? [{ item: needotheritem, num: needotheritemnum, purse: ItemResource.SPECIAL_EMONEY2 }] : []),
  ];
}

/** What comes on top of the row's own chance: for earlier failures, and by the privilege. */
export const luckOf = (bonus: number, privileges: readonly number[]): number => bonus + (privileges.includes(LUCKY) ? LUCK : 0);

const shown = new WeakMap<Row, Recipe>();

/** A row as the page of recipes lists it: ranks are groups, stars their entries, places the kinds. */
export interface Recipe extends Row {
  group: number;
  name: string;
  subgroupid: number;
  subgroupname: string;
  itemtype: number;
}

export const recipesOf = (kind: number): Recipe[] => revelations.rows().filter((row) => kindOf(row) === kind).map((row) => {
  let made = shown.get(row);
  if (!made) {
    const { ranksheet, starsheet, targetequip } = row;
    const subgroupname = (kind === STARS ? T.TABSTRINGS1 : T.TABSTRINGS2)[starsheet - 1] ?? '';
    shown.set(row, (made = { ...row, group: ranksheet, name: `Thần ${ranksheet}`, subgroupid: starsheet, subgroupname, itemtype: targetequip }));
  }
  return made;
});
