import { listOf } from '#engine/counts';
import { realmName } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { type RecipeForm, recipesOf } from '#game/items/RecipeBook';
import { ItemUtils } from '#game/items/ItemUtils';
import { ORDINARY, piecesFor, priceOf, RARER, type Recipe, recipes } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { once } from '#game/net/once';
import { heldAmount, heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ComposeStringTable as T } from './ComposeStringTable';
import { G, lesserOf, wornFirst } from './rules';

const PLACES = 6;
export const STORES = [P.ITEMPOSITION_NORMALPACK, P.ITEMPOSITION_STORAGE];
const [BEAD, BEST_BEAD] = [960_000_963, 960_000_964];
const MAKE_BEAD = 1;

export const isBodyGear = ({ group }: Recipe): boolean => group === ORDINARY || group === RARER;
export const rankOf = ({ itemtype = 0 }: Recipe): number => itemTypes.row(itemtype)?.rank ?? 0;
const worn = (position: number): number | undefined => Logics.itemLogic.itemEquip.get(position)?.itemTypeId;
const stepOf = (row: Recipe): ReturnType<typeof wornFirst> => wornFirst(row, itemTypes.row(row.itemtype ?? 0), worn);

/** What lies there of the pieces that body gear is made of, the least first; nothing that is locked. */
export function piecesHeld(row: Recipe): Item[] {
  const { itemPack, itemStorage } = Logics.itemLogic;
  const held = [itemPack, itemStorage].flatMap((store) => piecesFor(row).flatMap((type) => (store.countOf(type) ? store.ofType(type) : [])));
  return held.filter(({ isEquipLock }) => !isEquipLock).sort((a, b) => a.itemTypeId - b.itemTypeId);
}

/** The ranks that are worn in the six places of a kind; 0 for an empty one. */
export function wornRanks(group: number): number[] {
  const first = group === ORDINARY ? P.ITEMPOSITION_WRISTBANDS : P.ITEMPOSITION_GLOVES;
  return listOf(PLACES, (i) => Logics.itemLogic.itemEquip.get(first + i)?.rank ?? 0);
}

/** Body gear is listed once something of its rank is worn, or what it can be made of is worn or held. */
function isKnown(row: Recipe): boolean {
  const rank = rankOf(row);
  if (wornRanks(row.group).some((one) => one >= rank)) return true;
  return (row.param2 ?? '').split('-').map(Number).some((type) => {
    const { equipposition = 0, rank: needed = 0 } = itemTypes.row(type) ?? {};
    return needed > 0 && ((Logics.itemLogic.itemEquip.get(equipposition)?.rank ?? 0) >= needed || heldAmount(type, STORES) > 0);
  });
}

/** With one piece of a rank all six are listed. */
function isListed(row: Recipe): boolean {
  return isKnown(row) || recipesOf(row.group, row.group).some((one) => row.subgroupid && one.subgroupid === row.subgroupid && isKnown(one));
}

/** Kinds of things with rules of their own, by group. */
const groups: RecipeForm['groups'] = {
  [ORDINARY]: { shows: isListed },
  [RARER]: { shows: isListed },
  [G.treasures]: { gate: wornGate, about: wornText },
  [G.spear]: { gate: wornGate, about: wornText },
  [G.pills]: { gate: pillGate, times: pillTimes, about: (row) => (pillTimes(row) > 0 && heldAmount(row.needitem1!) < (row.needcount1 ?? 1) ? T.lesser : '') },
  [G.beads]: {
    shows: ({ itemtype }) => (itemtype === BEAD && !Logics.commonLogic.expjwery) || (itemtype === BEST_BEAD && !Logics.commonLogic.bestexpjwery),
    gate: ({ needitem1, needrealm = 0 }) =>
      (needitem1 === BEAD && !Logics.commonLogic.expjwery) || Logics.commonLogic.realmlevel < needrealm ? T.bead : undefined,
    most: 1,
    // The bead itself is no item: the gate asks for it.
    price: (row) => priceOf(row).filter(({ item }) => item !== BEAD),
    about: ({ needrealm = 0 }) => StringUtils.format(T.realm, heldColor(Logics.commonLogic.realmlevel, needrealm), realmName(needrealm)),
    make: () => once(() => Game.commander.item.upBead(MAKE_BEAD)),
  },
  [G.pageGems]: {
    shows: ({ itemtype = 0 }) => openGems().includes(itemtype),
    gate: ({ itemtype = 0 }) => (Logics.forgeLogic.gems?.checkZhuGem(itemtype) ? undefined : T.enoughGems),
    waits: ({ itemtype }) => openGems().at(-1) === itemtype,
    most: 1,
  },
};

const openGems = (): readonly number[] => Logics.forgeLogic.gems?.openItems ?? [];

function wornGate(row: Recipe): string | undefined {
  const step = stepOf(row);
  return step && step.have < step.pieces ? T.wornFirst : undefined;
}

function wornText(row: Recipe): string {
  const step = stepOf(row);
  return step ? StringUtils.format(T.worn, heldColor(step.have, step.pieces), row.param1 ?? '', Math.min(step.have, step.pieces), step.pieces) : '';
}

/** Lesser pills count for those that are missing. */
function pillTimes(row: Recipe): number {
  const { needitem1 = 0, needcount1 = 1 } = row;
  const lesser = lesserOf(recipes.rows(), row);
  const more = lesser ? Math.floor(heldAmount(lesser.needitem1!) / (lesser.needcount1 ?? 1)) : 0;
  return Math.floor((heldAmount(needitem1) + more) / needcount1);
}

/** Pills are made only where those of the two kinds below would give one for the player's level. */
function pillGate(): string | undefined {
  const [, before, second] = pillsBelow();
  return second.exists && Math.floor((before.held + Math.floor(second.held / 10)) / 10) < 1 ? T.short : undefined;
}

/** The EXP pill for the player's level and the two kinds below it, with how many lie in the pack. */
export function pillsBelow(): { exists: boolean; held: number; exp: number }[] {
  const own = ItemUtils.expItemType(Game.player.level);
  return [0, 1, 2].map((below) => {
    const row = itemTypes.row(own - below);
    return { exists: row !== undefined, held: row ? heldAmount(own - below) : 0, exp: row?.param1 ?? 0 };
  });
}

/** What the tabs of the window list: groups below 100. */
export const composing = (sort: number): RecipeForm => ({ rows: () => recipesOf(1, 99).filter((row) => row.sort === sort), groups });
