import { Derived } from '#game/data/Derived';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { isChosenComing } from '#game/net/once';
import { costs, WORN } from '#game/shop/costs';
import { anyPieces, typesOf } from './anyPieces';
import { ownGear } from './gearOf';
import { growthSteps, nextRow, takenBy } from './growthSteps';
import type { Item } from './Item';
import { itemTypes } from './itemTables';
import { JinShenEquipUtils } from './JinShenEquipUtils';
import { priceOf, recipes } from './recipes';
import { isBetter } from './wearing';

/** What a player may still want a thing for. */
const wishes = {
  /** The player has bought it, taken it back or out of a letter or a store: it is no loot. */
  chosen: isChosen,
  /** The player has locked it. */
  locked: (item: Item) => item.isEquipLock,
  worn: (item: Item) => Logics.itemLogic.itemEquip.get(item.position) === item,
  /** It beats what is worn, or activates something: maybe the player only has to reach its level. */
  better: isBetter,
  /** A turn of its place on the body waits for it. */
  turn: (item: Item) => Logics.itemLogic.isCanLunzhuan(item),
  /** One of the player's golden bodies could wear it. */
  body: (item: Item) => JinShenEquipUtils.checkJinShenEquip(item),
  /** A worn piece takes it to become the next one. */
  raises: (item: Item) => payers.value.has(item.itemTypeId),
  /** A feature waits for it: see `keepFor`. */
  promised: (item: Item, asker?: object) => [...keepers].some(([feature, keeps]) => feature !== asker && keeps(item)),
} satisfies Record<string, (item: Item, asker?: object) => boolean>;
export type Wish = keyof typeof wishes;

/** So many of the last ones are known: more than a pack holds. */
const MOST_CHOSEN = 300;
/** Ids of what the player has chosen himself, wherever it lies or is worn. The server keeps them: after a login they are no loot either. */
let chosen = new Set<number>();

/** Something new lies there: loot, or what the player has asked for himself. */
export function noteArrival({ id, itemTypeId }: Item): void {
  if (!isChosenComing(itemTypeId) || chosen.has(id)) return;
  chosen = new Set([...chosen, id].slice(-MOST_CHOSEN));
  Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_CHOSENITEMS, [...chosen].join());
}

export function loadChosen(text: string): void {
  chosen = new Set(text.split(',').map(Number).filter(Boolean));
}

export function isChosen({ id }: Item): boolean {
  return chosen.has(id);
}

const keepers = new Map<object, (item: Item) => boolean>();

/** A feature says which things it waits for. */
export function keepFor(feature: object, keeps: (item: Item) => boolean): void {
  keepers.set(feature, keeps);
}

/**
 * What the player may still want a thing for, nothing when he has no use for it. All that takes things by itself asks it: melting,
 * making, what is ticked before he has looked. A feature that asks names itself: what it waits for is its own.
 */
export function stillWanted(item: Item, asker?: object): Wish | undefined {
  return (Object.keys(wishes) as Wish[]).find((wish) => wishes[wish](item, asker));
}

/** Those for which the player has no other use come first. */
export function spareFirst(items: readonly Item[], asker?: object): Item[] {
  const wanted = new Set(items.filter((item) => stillWanted(item, asker)));
  return [...items.filter((item) => !wanted.has(item)), ...wanted];
}

/** Gear that pays for the next step of what is worn: by its line, or by a recipe that takes the worn piece too. */
const payers = new Derived(() => {
  const { all } = Logics.itemLogic.itemEquip;
  const raising = all.flatMap(({ position }) => {
    const next = nextRow(growthSteps.up, position, ownGear);
    const any = next && anyPieces(next);
    return any ? typesOf(any) : takenBy(growthSteps.up, position, costs(next)).map(({ item }) => item);
  });
  const worn = new Set(all.map(({ itemTypeId }) => itemTypeId));
  const making = recipes.rows().flatMap((row) => {
    const price = priceOf(row);
    const becomes = price.find(({ item, stores }) => stores?.includes(WORN) && worn.has(item));
    // The worn piece itself is one of those that it takes.
    return becomes ? price.flatMap((cost) => (cost === becomes && cost.num < 2 ? [] : [cost.item])) : [];
  });
  return new Set([...raising, ...making].filter((type) => itemTypes.row(type)?.equipposition));
});
