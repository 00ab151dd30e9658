import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypeRow } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { homeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { digits } from '#game/utils/StringsCommonUtils';

/** Spirit jade: each is worth one K Xu of real money. */
export const JADE = 960000403;
const ROSE = 960000001;
const SEASON_TOKEN = 980007013;
/** What shells are called where players learn how to get more. */
const SHELL = 980000215;

/** What goods of the mall cost, by cost type: a currency or an item. */
export const costItems: Readonly<Record<number, number | undefined>> = {
  1: ItemResource.SPECIAL_EMONEY,
  2: ItemResource.SPECIAL_EMONEY2,
  3: ItemResource.SPECIAL_JUNGONG,
  4: ROSE,
  6: SHELL,
  7: SEASON_TOKEN,
};

/** Where the role's record holds each currency. */
const purses: Readonly<Record<number, 'baseemoney' | 'emoney2' | 'gangCon' | 'tongbao' | 'blackDiamond' | undefined>> = {
  [ItemResource.SPECIAL_EMONEY]: 'baseemoney',
  [ItemResource.SPECIAL_EMONEY2]: 'emoney2',
  [ItemResource.SPECIAL_JUNGONG]: 'gangCon',
  [ItemResource.SPECIAL_TONGBAO]: 'tongbao',
  [SHELL]: 'tongbao',
  [ItemResource.SPECIAL_BLACKDIAMOND]: 'blackDiamond',
};

/** Points that features publish. */
const scores: Readonly<Record<number, 'xunBaoScore' | 'vlXunBaoScore' | 'realmXiuWie' | 'fightScore' | 'eventScore' | undefined>> = {
  [ItemResource.SPECIAL_XUNBAOSCORE]: 'xunBaoScore',
  [ItemResource.SPECIAL_VLXUNBAOSCORE]: 'vlXunBaoScore',
  [ItemResource.SPECIAL_XIANZHANSCORE]: 'fightScore',
  [ItemResource.SPECIAL_EVENTSCORE]: 'eventScore',
  [ItemResource.XIUWEI]: 'realmXiuWie',
};

/** Among the stores of a cost: what the player wears. */
export const WORN = 0;

/** One thing that something costs: an item or a currency, and how much of it. */
export interface Cost {
  item: number;
  num: number;
  /** Where it lies, by `ItemPosition`, or `WORN`; else where such things lie (`homeOf`). */
  stores?: readonly number[];
  /** Items any of which pay, the named one among them. */
  anyOf?: readonly number[];
  /** The currency that really pays: the item only names it where players learn how to get more. */
  purse?: number;
}

/** How tables call the columns of items and amounts; the first that a row has tells all its costs. */
const columns: readonly (readonly [item: string, ...amounts: string[]])[] = [
  ['needitem', 'neednum', 'needcount', 'needitemnum', 'needitemcount', 'needmnum'],
  ['needitemtype', 'needitemnum', 'needitemcount'],
  ['debris', 'debrisnum'],
  ['upitem', 'upnum'],
  ['breakitem', 'breaknum'],
  ['item', 'num'],
  ['itemtype', 'itemnum'],
];
const MOST_PAIRS = 9;
const known = new WeakMap<object, readonly Cost[]>();

/**
 * What a table row says that something costs: pairs of columns such as `needitem1`, `neednum1`, of which any may be empty, or a text "id*count,id*count". Where a row names its costs in another way, the column of the items is given and that of the amounts.
 */
export function costs(row: object | undefined, ...pair: [] | [item: string, amount: string]): readonly Cost[] {
  if (!row) return [];
  if (pair.length) return read(row, pair);
  let made = known.get(row);
  if (!made)
    known.set(
      row,
      (made = read(
        row,
        columns.find(([item]) => has(row, item) || has(row, `${item}1`)) ?? columns.find(([item]) => has(row, `${item}2`) || has(row, `${item}3`)) ?? ['item'],
      )),
    );
  return made;
}

function read(row: object, [item, ...amounts]: readonly [item: string, ...amounts: string[]]): Cost[] {
  const cells = row as Readonly<Record<string, unknown>>;
  const made: Cost[] = [];
  for (let n = 1; n <= MOST_PAIRS; n++) {
    // The first pair may stand without its number.
    const end = n === 1 && has(row, item) ? '' : n;
    if (!has(row, `${item}${end}`)) continue;
    const what = cells[`${item}${end}`];
    if (typeof what === 'string' && what.includes('*')) {
      made.push(...rewardsOf(what));
      continue;
    }
    const amount = amounts.find((name) => `${name}${end}` in row);
    const num = amount === undefined ? 1 : Number(cells[`${amount}${end}`]);
    if (num > 0) made.push({ item: Number(what), num });
  }
  return made;
}

/** Tables leave a cell out, or write 0 or "" into it. */
function has(row: object, column: string): boolean {
  const cell = (row as Readonly<Record<string, unknown>>)[column];
  return Boolean(cell) && cell !== '0';
}

/** What money is called its table alone decides, wherever it is named. Most that is won is silver. */
export const moneyName = (typeId: number = ItemResource.SPECIAL_EMONEY2): string => itemTypeRow(typeId)?.name ?? '';
/** "1.000 Thỏi Bạc". */
export const moneyText = (amount: number, typeId?: number): string => `${digits(amount)} ${moneyName(typeId)}`;

/** Money is written short, items are counted out. */
export const isMoney = (typeId: number): boolean => purses[typeId] !== undefined;

/** How much the player has of a currency, or of an item: where such things lie, or in the stores given. */
export function heldAmount(typeId: number, stores: readonly number[] | null = null): number {
  const purse = purses[typeId];
  const { itemLogic } = Logics;
  const score = scores[typeId];
  if (score) return Logics.commonLogic[score];
  if (purse) return Game.player?.[purse] ?? 0;
  if (!stores) return itemLogic.countIn(homeOf(typeId), typeId);
  let held = 0;
  for (const store of stores) held += store === WORN ? itemLogic.itemEquip.freeOf(typeId) : itemLogic.countIn(store, typeId);
  return held;
}

export function heldFor({ item, purse = item, stores, anyOf }: Cost): number {
  return anyOf ? anyOf.reduce((held, type) => held + heldAmount(type, stores), 0) : heldAmount(purse, stores);
}

/** The first cost that the player cannot pay so many times, with all that he needs of it; nothing when he can. What is named twice is paid twice. */
export function shortOf(all: readonly Cost[], times = 1): Cost | undefined {
  for (const [i, cost] of all.entries()) {
    const num = times * sumUpTo(all, i);
    if (heldFor(cost) < num) return num === cost.num ? cost : { ...cost, num };
  }
  return undefined;
}

/** How many times the player can pay it all, at most `most`. */
export function timesPayable(all: readonly Cost[], most = 9999): number {
  return all.reduce((times, cost, i) => Math.min(times, Math.floor(heldFor(cost) / sumUpTo(all, i))), most);
}

function sumUpTo(all: readonly Cost[], last: number): number {
  if (!last) return all[0].num;
  const paid = all[last].purse ?? all[last].item;
  let sum = 0;
  for (let i = 0; i <= last; i++) if ((all[i].purse ?? all[i].item) === paid) sum += all[i].num;
  return sum;
}

/** Why something cannot be done now: a line for the player, or the cost that he lacks. */
export type Refusal = string | Cost;

/** Whether the player is told when it is not so. */
export type Tell = boolean | 'tell';

/**
 * Whether nothing speaks against it. Red dots ask silently; a press asks with `tell`, and the player reads why not, or sees
 * where to get what is missing.
 *
 *     starRefusal(): Refusal | undefined {
 *       const next = stars.row(this.star + 1);
 *       return next ? shortOf(costs(next)) : 'Max Sao';
 *     }
 *     if (can(this.starRefusal(), 'tell')) this.proxy.upStar();
 */
export function can(refusal: Refusal | null | undefined, tell: Tell = false): boolean {
  if (refusal === null || refusal === undefined) return true;
  if (!tell) return false;
  if (typeof refusal === 'string') Logics.messageLogic.showSystemTips(refusal);
  else if (refusal.item === ItemResource.SPECIAL_EMONEY) Logics.daBaoBiLogic.toYuanbaoBuzu(refusal.num);
  else if (refusal.item === JADE) Logics.daBaoBiLogic.toLingYuBuzu();
  else Logics.consumerGuideLogic.openItemResourceGuide(refusal.item);
  return false;
}

/** An amount is written green when it is enough, and red else. */
export const heldColor = (held: number, needed: number): string => (held >= needed ? '#6bff1b' : '#ff3d3d');
/** Words in the same colours, for what is so or not. */
export const heldText = (isSo: boolean, words: number | string): string => `<font color='${heldColor(Number(isSo), 1)}'>${words}</font>`;

/** The small picture of a currency or an item that things are paid with. */
export function coinPicture(typeId: number | undefined): string {
  return typeId ? `res/gui/miniitem/miniitem-${typeId}.png` : '';
}
