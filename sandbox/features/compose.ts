import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { type Recipe, recipes } from '#game/items/recipes';
import { homeOf, storeOf } from '#game/items/stores';
import { type Cost, WORN } from '#game/shop/costs';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { ComposeStringTable as T } from '#modules/compose/ComposeStringTable';
import { DISPLACE, type Exchange, exchanges, kindOf } from '#modules/compose/exchanges';
import { G } from '#modules/compose/rules';
import { hasAllOf } from '#modules/forge/gems';
import type { Feature } from '../server/Feature';
import { chance, oneOf } from '../server/chance';
import { gemsOf } from '../server/gems';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import type { World } from '../server/World';
import { blessingStone } from '../tables/itemtype.forge';
import { gearType, places } from '../tables/itemtype.gear';
import { spearPlaces, treasureIcons, treasurePlaces, treasureType } from '../tables/itemtype.treasures';

const { EquipForgeAction_OneClickSynthesis: synthesis } = EquipForgeAction;
const tones = ['gold', 'red', 'blue', 'jade', 'gold', 'blue'] as const;

/** Things are made of others, by the recipes of every line. */
export const feature: Feature = {
  icons: Object.fromEntries(
    (['cauldron', 'ringing-bell', 'crystal-ball', 'handheld-fan', 'sun-spear', 'dragon-shield'] as const).map((emblem, i) => [
      `item/${treasureIcons + i}`,
      [emblem, tones[i]],
    ]),
  ),

  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [id, , count, ...pieces] }) => {
      const row = player.world.rows<Recipe>(recipes.name)[id];
      if (act === synthesis && row) make(player, row, count, pieces.filter(Boolean));
    }),
  },

  actions: {
    [DISPLACE]: (player, [id]) => {
      if (id) displace(player, id);
      else for (const kind of new Set(Object.values(player.world.rows<Exchange>(exchanges.name)).map(kindOf))) tellDisplaced(player, kind);
    },
  },

  /** Each secret treasure begins with one that a boss has kept. */
  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.2)) lay(treasureType(oneOf([...treasurePlaces, ...spearPlaces]).position, 1));
  },

  cheats: {
    craft: {
      about: 'ba món bậc r của mỗi vị trí thường, và nguyên liệu',
      run: ({ bag }, [rank = 26]) => {
        for (let i = 0; i < places.length; i++) bag.give(gearType(P.ITEMPOSITION_WRISTBANDS + i, rank));
        bag.give(blessingStone, 100);
        bag.give(ItemResource.SPECIAL_EMONEY2, 100_000);
      },
    },
  },
};

/** Lines of gear and their like stand behind the ordinary recipes, which end at the first thing that is not named. */
const ofLines = 100;
/** Pieces of the six common places, each of which stands for all of its rank, and of the six rarer ones. */
const [common, rarer] = [1, 2];
/** So many pieces of these must be worn at the step that the next one asks for. */
export const wornFirst: Readonly<Record<number, { of: readonly { position: number }[]; pieces: number }>> = {
  [G.treasures]: { of: treasurePlaces, pieces: 4 },
  [G.spear]: { of: spearPlaces, pieces: 2 },
};

/** What a recipe takes. Gear on the body is made of what is put away, all else also of what is worn. */
export function priceFor(row: Recipe): readonly Cost[] {
  const { group, needitem2, needitem3, needitem4 } = row;
  const gap = [needitem2, needitem3, needitem4, 0].findIndex((item) => !item);
  const named = group < ofLines ? askedBy(row).slice(0, 1 + gap) : askedBy(row);
  if (group !== common && group !== rarer) return named.map((cost) => ({ ...cost, stores: [homeOf(cost.item), WORN] }));
  return named.map((cost) => ({
    ...cost,
    stores: [P.ITEMPOSITION_NORMALPACK, P.ITEMPOSITION_STORAGE],
    ...(group === common && { anyOf: places.slice(0, 6).map((_, i) => gearType(P.ITEMPOSITION_WRISTBANDS + i, cost.item % 100_000)) }),
  }));
}

/** The types of which any pays for gear on the body. */
export function payersOf(row: Recipe): readonly number[] {
  const [gear] = row.group === common || row.group === rarer ? priceFor(row) : [];
  return gear?.anyOf ?? (gear ? [gear.item] : []);
}

/** Makes so many, or tells why not: nothing is taken then. */
function make(player: Player, row: Recipe, count: number, pieces: readonly number[]): void {
  const { bag, saved } = player;
  const product = bag.row(row.itemtype ?? 0);
  if (!product || !Number.isInteger(count) || count < 1 || (pieces.length && count > 1)) return;
  const { of = [], pieces: least = 0 } = wornFirst[row.group] ?? {};
  const { param1: step } = product;
  if (step && of.filter(({ position }) => (bag.worn(position)?.type ?? 0) % 100_000 >= step).length < least) return player.tip(T.wornFirst);
  if (row.group === G.pageGems && (count > 1 || hasAllOf(gemsOf(saved), product.id))) return player.tip(T.enoughGems);
  const { open, used } = bag.cells();
  // The worn piece is one of those that it takes, and becomes it where it is.
  const worn = product.equipposition ? bag.worn(product.equipposition) : undefined;
  const price = priceFor(row);
  const becomes = worn && !worn.lock && price.some(({ item, stores }) => item === worn.type && stores?.includes(WORN)) ? worn : undefined;
  if (used >= open && !becomes && !storeOf(product.id) && !leavesRoom(player, row)) return player.tip(packIsFull);
  const rest = price.map((cost) => {
    const num = cost.num * count;
    return becomes ? { ...cost, num: num - Number(cost.item === becomes.type), stores: cost.stores?.filter((store) => store !== WORN) } : { ...cost, num };
  }).filter(({ num }) => num > 0);
  if (
    !(pieces.length ? payWith(player, row, pieces) : bag.pay(row.group === G.pills ? pillsFor(player.world, row, bag.count(row.needitem1 ?? 0), count) : rest))
  )
    return;
  if (becomes) bag.turn(becomes, product.id);
  const more = count - Number(becomes !== undefined);
  if (more) bag.award([product.id, more]);
  player.world.happens('made', player, product.id, count);
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act: synthesis, data0: row.id, data1: product.id, data2: count, data3: 0, data4: 0, data5: 0 });
}

/** Body gear takes a cell each: a piece that pays leaves its own to the new one. */
function leavesRoom({ bag }: Player, row: Recipe): boolean {
  const payers = payersOf(row);
  return bag.items.some(({ type, position, lock }) => position === P.ITEMPOSITION_NORMALPACK && !lock && payers.includes(type));
}

/** How many steps of each kind somebody has traded. */
const displaced = (player: Player) => player.memory('displaced', () => ({}) as Record<number, number>);
const tellDisplaced = (player: Player, kind: number): void => player.answer(DISPLACE, [kind, displaced(player)[kind] ?? 0]);

/** Trades one thing for another, in the order of the steps. */
function displace(player: Player, id: number): void {
  const { bag } = player;
  const step = player.world.rows<Exchange>(exchanges.name)[id];
  if (!step || id % 100 !== (displaced(player)[kindOf(step)] ?? 0) + 1) return;
  const { itemtype, itemnum = 1 } = step;
  const full = bag.full(itemtype, itemnum);
  if (full) return player.tip(full);
  if (!bag.pay(askedBy(step))) return;
  displaced(player)[kindOf(step)] = id % 100;
  player.changed();
  bag.give(itemtype, itemnum);
  tellDisplaced(player, kindOf(step));
}

/** Pills that are missing are made on the way, of the next lesser ones. */
export function pillsFor(world: World, row: Recipe, held: number, count: number): Cost[] {
  const [{ item, num }] = askedBy(row);
  const [lesser] = askedBy(Object.values(world.rows<Recipe>(recipes.name)).find(({ group, itemtype }) => group === G.pills && itemtype === item));
  const taken = lesser ? Math.min(num * count, held) : num * count;
  return [{ item, num: taken }, ...(lesser ? [{ item: lesser.item, num: (num * count - taken) * lesser.num }] : [])].filter((cost) => cost.num);
}

/** Takes the very pieces that the player has chosen. */
function payWith({ bag }: Player, row: Recipe, ids: readonly number[]): boolean {
  const [{ num, stores = [] }] = priceFor(row);
  const chosen = bag.items.filter(({ id, type, position, lock }) => ids.includes(id) && !lock && payersOf(row).includes(type) && stores.includes(position));
  if (chosen.length !== num) return false;
  for (const item of chosen) bag.drop(item);
  return true;
}
