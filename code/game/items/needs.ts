import { Logics } from '#game/Logics';
import { lookNeed, treasureNeed } from '#game/looks/fragments';
import { StringUtils } from '#game/utils/StringUtils';
import { Item } from './Item';
import type { Reward } from './rewards';
import { isActivating, stillActivates } from './wearing';

type Need = (type: number) => number | undefined;

const needs = new Map<object, Need>();

/** A feature says how many more of its things the player can use; nothing of all others. */
export function tellNeed(feature: object, need: Need): void {
  needs.set(feature, need);
}

/** How many more of a thing the player can use: what he has for good, or enough of, also in letters, he needs no more. Nothing where any number is of use. */
export function neededOf(type: number): number | undefined {
  const needed = needFor(type);
  return needed && Math.max(0, needed - (Logics.commonLogic.inLetters[type] ?? 0));
}

function needFor(type: number): number | undefined {
  for (const need of needs.values()) {
    const needed = need(type);
    if (needed !== undefined) return needed;
  }
  // Of beasts that nobody has told of yet the player needs what a pack brings.
  const { kerunInfo } = Logics.commonLogic;
  for (const key in kerunInfo) if (kerunInfo[key].oConfig.debris === type) return Math.max(0, Logics.commonLogic.getRestSuipian(kerunInfo[key].id));
  const item = Item.fromTypeId(type);
  return isActivating(item) && !stillActivates(item) ? 0 : lookNeed(type) ?? treasureNeed(type);
}

/** What of it gives the player nothing more. */
export const needless = (things: readonly Reward[]): Reward[] => things.filter(({ item }) => neededOf(item) === 0);

/** EXP medicines beyond those that the player can still take today: how many he buys, and how many he can take. */
export function beyondToday(things: readonly Reward[], count: number): { buys: number; takes: number } | undefined {
  const { itemLogic } = Logics;
  const buys = things.reduce((sum, { item, num }) => sum + (Item.fromTypeId(item).isExpMedecine() ? num * count : 0), 0);
  if (!buys) return undefined;
  const held = Object.values(itemLogic.itemPack.container).reduce((sum, item) => sum + (item.isExpMedecine() ? item.amount : 0), 0);
  const takes = Math.max(0, itemLogic.getMaxExpUseNum() - itemLogic.expUseNum - held);
  return buys > takes ? { buys, takes } : undefined;
}

/** Why none of it is worth its price. */
export function nothingNew(things: readonly Reward[]): string | undefined {
  return things.length && needless(things).length === things.length ? StringUtils.format('Bạn đã có %1', Item.fromTypeId(things[0].item).name) : undefined;
}
