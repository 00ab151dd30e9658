/*
 * Runs timed sales of experience packs, pearls, gear offers and spirit beast pieces, along with
 * skill book steps and the golden body times. Requests paid from the bag go through one trade
 * helper, which checks, records and then hands over. Goods bought as products are described in the
 * products table and recorded afterwards by the bought hook. Purchases are kept as bit masks in
 * the player's memory, and for the window-bound sales the mask belongs to one window. After a
 * change the handlers send the new state to the client.
 */
import { assign } from '#engine/assign';
import type { Emblem } from '../art/look/emblems';
import type { Tone } from '../art/look/pieces';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { recipes } from '#game/items/recipes';
import { ItemResource } from '#game/items/ItemResource';
import { ItemPosition } from '#game/items/ItemPosition';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { PearlAction } from '#modules/flashsales/actions';
import {
  BOOK,
  bookOffer,
  bookSteps,
  BookTask,
  type Bought,
  capOf,
  CHANCE,
  type Chance,
  chanceThings,
  countOf,
  entryOf,
  expPacks,
  expThings,
  FREE,
  isSold,
  pearls,
  productOf,
  QUALITIES,
  type Slot,
  slots,
  stepOf,
  usualBook,
} from '#modules/flashsales/packs';
import { beasts } from '../lines/isLingShouEquip';
import { activities, type Window } from '../server/activities';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { flashSales } from '../server/flashSales';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import type { Products } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { longDate } from '../server/roleOf';
import { saleRefusal } from '../server/usedOnce';
import type { World } from '../server/World';
import { greatBook } from '../tables/itemtype.giftpacks';
import { skillBook } from '../tables/magiceffecttype';
import { goldenStages } from '../tables/sevendaylateron.flashsales';
import { today } from './account';

const KNB = ItemResource.SPECIAL_EMONEY;
/** The sign of the spirit beast whose gear each slot sells. */
const beastSigns: readonly [Emblem, Tone][] = [
  ['fox-head', 'gold'],
  ['griffin-symbol', 'steel'],
  ['buffalo-head', 'violet'],
  ['eagle-emblem', 'jade'],
  ['sea-turtle', 'leaf'],
  ['tiger-head', 'gold'],
  ['unicorn', 'red'],
  ['wolf-head', 'blue'],
];
/**
 * Slots count from 1, so slot n finds its sign and beast at index n - 1.
 */
const everySlot = beastSigns.map((_, i) => i + 1);
/**
 * The order matters: offer n is entry n - 1 here, and the same index is its bit in the mask that
 * clients get.
 */
const pearlFunctions = [F.BAOZHUXIANSHI1, F.BAOZHUXIANSHI2];
const goldenBodies = [F.FIRSTJINSHENACT1, F.FIRSTJINSHENACT2, F.FIRSTJINSHENACT3, F.FIRSTJINSHENACT4] as readonly number[];

/** On which days of the server each runs by itself. */
const days: Readonly<Record<number, readonly [number, number]>> = {
  [F.EXPFLASHBUY]: [3, 3],
  [F.BAOZHUXIANSHI1]: [2, 3],
  [F.BAOZHUXIANSHI2]: [5, 6],
  [F.CHANCEBUY]: [4, 4],
  [F.CUTEANICOME1]: [1, 3],
};
const windowOf = (world: World, fun: number): Window => flashSales.window(world, fun, days[fun]);
const runs = (world: World, fun: number): boolean => flashSales.isOn(world, windowOf(world, fun));

/** What somebody has had of a sale, a bit each; it begins anew with the sale. */
function takenOf(player: Player, fun: number): { from: number; mask: number } {
  const all = player.memory<Record<number, { from: number; mask: number }>>('flash sales', () => ({}));
  const { from } = windowOf(player.world, fun);
  // The start of the window names the sale. When a later run has another start, the old mask is
  // replaced by an empty one, so there is no separate reset when a sale ends.
  if (all[fun]?.from !== from) all[fun] = { from, mask: 0 };
  return all[fun];
}
/**
 * Places count from 0: place 2 is bit 4, and a mask of 5 means places 0 and 2 are taken.
 */
const has = (player: Player, fun: number, place: number): boolean => (takenOf(player, fun).mask & (1 << place)) !== 0;
function mark(player: Player, fun: number, place: number): void {
  takenOf(player, fun).mask |= 1 << place;
  player.changed();
}

/** Gives something for its price, or tells why not. */
function trade(player: Player, things: readonly Reward[], price: number, refusal: string | undefined, done: () => void): void {
  const entries = things.map(({ item, num }) => [item, num] as const);
  // The first reason found is the one shown: the sale's own refusal, then the limits on the goods,
  // then room in the pack, then money. A price of 0 can't fail the last check.
  const why =
    refusal ?? saleRefusal(player, ...entries) ?? (!player.bag.fits(...entries) ? packIsFull : player.bag.count(KNB) < price ? 'Không đủ KNB' : undefined);
  if (why) return player.tip(why);
  // By now nothing can refuse any more, so the purchase is recorded first, then paid and handed
  // over. A refused trade leaves no mark.
  done();
  if (price) player.bag.take(KNB, price);
  player.bag.award(...entries);
}

const gone = 'Phần này đã hết';
const over = 'HĐ đã kết thúc';
const who = (player: Player) => ({ level: player.level, rebirth: levelsOf(player.saved).rebirth });
/**
 * Writes things in the item*num form joined by commas, such as 101*2,102*1. Nothing to give
 * becomes an empty text.
 */
const asText = (things: readonly Reward[] | undefined): string => (things ?? []).map(({ item, num }) => `${item}*${num}`).join(',');

// ---- experience

function tellExp(player: Player, opens = false): void {
  // An end date of 0 tells the client that the sale is closed. The last number is 1 only when the
  // sale has just begun, and 0 for ordinary answers.
  const { to } = windowOf(player.world, F.EXPFLASHBUY);
  player.answer(ActionId.toQueryExpFlashBuy, [1, runs(player.world, F.EXPFLASHBUY) ? longDate(to) : 0, takenOf(player, F.EXPFLASHBUY).mask, Number(opens)]);
}
/**
 * Gift ids count from 1 and bits from 0, so gift 3 is looked up at place 2.
 */
const expRefusal = (player: Player, gift: number): string | undefined =>
  !runs(player.world, F.EXPFLASHBUY) ? over : has(player, F.EXPFLASHBUY, gift - 1) ? gone : undefined;

// ---- pearls

function tellPearls(player: Player): void {
  const { world } = player;
  // Each pearl sale has a mask of its own using only place 0; here they are joined into one. Only
  // the second bought gives 2, both give 3.
  const mask = pearlFunctions.reduce((bits, fun, i) => bits + (has(player, fun, 0) ? 1 << i : 0), 0);
  player.answer(PearlAction, [mask, ...pearlFunctions.map((fun) => (runs(world, fun) ? longDate(windowOf(world, fun).to) : 0))]);
}

// ---- the offer of twelve hours

/** What somebody wears and could make more of; else a weapon for everybody. */
function chanceOf({ bag }: Player): Chance {
  // A needed item above 100,000,000 carries its worn position in the hundred thousands:
  // 100,300,045 gives position 3. The piece worn there must be exactly that type, and the first
  // matching recipe in table order wins. Without a match, piece and recipe are 0.
  const recipe = recipes
    .rows()
    .find(
      ({ needitem1 = 0, itemtype }) => itemtype && needitem1 > 100_000_000 && bag.worn(Math.floor((needitem1 - 100_000_000) / 100_000))?.type === needitem1,
    );
  return { piece: recipe?.needitem1 ?? 0, position: ItemPosition.ITEMPOSITION_WEAPON, recipe: recipe?.id ?? 0 };
}

/** What it was about when it began stays so: who changes his gear buys what he has seen. */
function chanceFor(player: Player): Chance {
  // Outside the sale the offer follows the gear of the moment and nothing is remembered.
  if (!runs(player.world, F.CHANCEBUY)) return chanceOf(player);
  const known = player.memory<{ from: number; chance: Chance }>('chance', () => ({ from: 0, chance: chanceOf(player) }));
  const { from } = windowOf(player.world, F.CHANCEBUY);
  // The remembered offer is tied to the start of its window. A new window replaces it once; later
  // calls within the same window return what was stored, so the shown offer, the refusal and the
  // delivered goods agree.
  if (known.from !== from) assign(known, { from, chance: chanceOf(player) });
  return known.chance;
}

function tellChance(player: Player): void {
  const { piece, position, recipe } = chanceFor(player);
  player.answer(ActionId.toChanceBuy, [
    1,
    runs(player.world, F.CHANCEBUY) ? longDate(windowOf(player.world, F.CHANCEBUY).to) : 0,
    piece,
    position,
    recipe,
    takenOf(player, F.CHANCEBUY).mask,
  ]);
}

// ---- spirit beasts

const boughtOf = (player: Player): Record<number, Bought | undefined> => player.memory('spirit slots', () => ({}));
/**
 * The zero record for an untouched slot is not stored; fill writes the first real one.
 */
const slotOf = (player: Player, slot: number): Bought => boughtOf(player)[slot] ?? { knb: 0, money: 0 };

/**
 * All slots share the window of the first beast function, so its end date is sent whichever slot
 * is asked about.
 */
function tellSlot(player: Player, slot: number): void {
  const { knb, money } = slotOf(player, slot);
  const { to } = windowOf(player.world, F.CUTEANICOME1);
  player.answer(ActionId.toQueryCuteAnimalInfo, [0, slot, knb, money, runs(player.world, F.CUTEANICOME1) ? longDate(to) : 0, 0]);
}

/**
 * Each slot sells its qualities in order, separately for the two kinds of payment. If countOf
 * gives 2, quality 2 is next, quality 1 is gone and quality 3 must wait. Past the first slot, the
 * purchases in the slot before also limit how high the quality may go. No window is checked here,
 * so these sales go on outside it.
 */
function slotRefusal(player: Player, slot: Slot, quality: number, kind: keyof Bought): string | undefined {
  const { id, openrealm } = slot;
  if (levelsOf(player.saved).realm < openrealm) return 'Chưa đủ cảnh giới';
  const count = countOf(slotOf(player, id)[kind]);
  if (quality !== count) return quality < count ? gone : 'Vui lòng mua theo thứ tự';
  return quality >= capOf(id > 1 ? slotOf(player, id - 1) : undefined) ? 'Ô trước chưa bán đến phẩm chất này' : undefined;
}

/**
 * Sets the bit of one quality for one kind of payment and keeps the other kind: quality 2 adds 4.
 * The result is written back as a new record because slotOf may have returned its unstored
 * default.
 */
function fill(player: Player, slot: number, quality: number, kind: keyof Bought): void {
  const own = slotOf(player, slot);
  boughtOf(player)[slot] = { ...own, [kind]: own[kind] | (1 << quality) };
  player.changed();
  tellSlot(player, slot);
}

// ---- skill books

const steps = (player: Player): { mask: number } => player.memory('book steps', () => ({ mask: 0 }));
const tellSteps = (player: Player): void => player.answer(ActionId.GiveskillbookGetaward, [steps(player).mask]);
/**
 * Either the task or the requirement is enough. Recharges are divided by 100 before comparing, so
 * 5000 recharged today meets a value of 50; other task types compare the player's level. A step
 * with neither type nor req is never done.
 */
function isStepDone(player: Player, { type, vlaue = 0, req }: ReturnType<typeof bookSteps.rows>[number]): boolean {
  const isTaskDone = type !== undefined && (type === BookTask.recharged ? today(player).recharged / 100 : player.level) >= vlaue;
  return isTaskDone || (req !== undefined && isMet(player, req));
}

/** Sales that keep their own times, and books for skills. */
export const feature: Feature = {
  functions: {
    EXPFLASHBUY: { name: 'Chớp Nhoáng EXP', place: 'activities', level: 15, icon: ['sonic-boom', 'gold'] },
    BAOZHUXIANSHI1: { name: 'Châu EXP', place: 'offers', level: 20, icon: ['crystal-ball', 'jade'], activitytime: 1 },
    BAOZHUXIANSHI2: { name: 'Châu EXP Lớn', place: 'offers', level: 20, icon: ['crystal-ball', 'violet'], activitytime: 1 },
    CHANCEBUY: { name: 'Cơ Duyên', place: 'offers', level: 30, icon: ['hourglass', 'red'] },
    HEAVENPOWERGIFT: { name: 'Kỳ Thư', level: 10 },
    GIVESKILLBOOK: { name: 'Tặng Sách', level: 12, field: 7, icon: ['spell-book', 'jade'] },
    ...Object.fromEntries(
      everySlot.map((slot) => [`CUTEANICOME${slot}`, { name: beasts[slot - 1][0], place: 'offers', level: 40, icon: beastSigns[slot - 1] }]),
    ),
    ...Object.fromEntries(goldenStages.map(([fun, name]) => [fun, { name, place: 'festivals', level: 50, icon: ['imperial-crown', 'gold'], activitytime: 1 }])),
  },

  uses: { [greatBook.id]: (player, amount) => player.bag.award([skillBook, greatBook.holds * amount]) },

  actions: {
    [ActionId.toQueryExpFlashBuy]: (player) => tellExp(player),
    [ActionId.expFlashBuy_awardFree](player) {
      const row = expPacks.row(FREE);
      if (row) trade(player, expThings(row, who(player)), 0, expRefusal(player, FREE), () => mark(player, F.EXPFLASHBUY, 0));
      tellExp(player);
    },
    // Nothing is sold here. An allowed gift is only confirmed with a 3 and its id; delivery goes
    // through products and the mark through bought.
    [ActionId.expFlashBuy_toBuy](player, [gift]) {
      const row = expPacks.row(gift);
      const refusal = !row || !isSold(row) ? gone : expRefusal(player, gift);
      if (refusal) player.tip(refusal);
      else player.answer(ActionId.toQueryExpFlashBuy, [3, gift]);
    },

    [PearlAction]: tellPearls,
    [ActionId.toBuyBaoZhuXianShi](player, [offer]) {
      const row = pearls.row(offer);
      const fun = pearlFunctions[offer - 1];
      // Written as a negation so that a row without a price is turned away too, not given for
      // free.
      if (!row || !fun || !(row.price > 0)) return;
      trade(player, rewardsOf(row.items), row.price, !runs(player.world, fun) ? over : has(player, fun, 0) ? gone : undefined, () => mark(player, fun, 0));
      tellPearls(player);
    },

    // Further acts only tell that a payment has begun.
    [ActionId.toChanceBuy]: (player, [act]) => void (act === 1 && tellChance(player)),

    [ActionId.toQueryCuteAnimalInfo]: (player, [slot]) => void (slots.row(slot) && tellSlot(player, slot)),
    [ActionId.toGetAwardCuteAnimal](player, [slot, tier]) {
      const row = slots.row(slot);
      // Clients count tiers from 1, qualities count from 0. A tier outside the list finds no
      // quality and is dropped without an answer.
      const quality = tier - 1;
      if (!row || !QUALITIES[quality]) return;
      // Prices stand in one text split by dashes, one for each quality: 10-20-30 gives 20 for
      // quality 1. Outside the window the full price applies, or the sale price where the row has
      // no full one.
      const { leftprice, fullprice = leftprice } = row;
      const price = Number((runs(player.world, F.CUTEANICOME1) ? leftprice : fullprice).split('-')[quality]);
      // The table that clients get need not name the piece.
      const { leftitem } = player.world.rows<Slot>('spiritbeastactivities')[slot];
      trade(player, [{ item: entryOf(leftitem, quality), num: 1 }], price, slotRefusal(player, row, quality, 'knb'), () =>
        fill(player, slot, quality, 'knb'),
      );
    },

    [ActionId.GiveskillbookGetaward](player, [act, step]) {
      const row = bookSteps.rows().find((one) => stepOf(one) === step);
      // Only act 2 claims; any other act just gets the current mask.
      if (act === 2 && row) {
        const own = steps(player);
        // Step 3 uses bit 4. An already claimed step is refused before its condition is looked at,
        // and the bit is set only after the trade's checks pass.
        const bit = 1 << (step - 1);
        trade(player, rewardsOf(row.rewards), 0, own.mask & bit ? gone : isStepDone(player, row) ? undefined : 'Chưa đạt điều kiện', () => {
          own.mask |= bit;
          player.changed();
        });
      }
      tellSteps(player);
    },

    [ActionId.toQueryFirstJinShenActOpen](player) {
      // Activity ids are divided by 100 for the client, so 1200 is looked up and sent as 12.
      // Bodies without a window are left out, and with none at all the text is just 0.
      const bodies = activities.all(player.world).filter(({ fun }) => goldenBodies.includes(fun)).map(({ id }) => id / 100);
      const times = bodies.flatMap((id) => {
        const window = activities.window(player.world, id);
        return window ? [`${id}-${window.from}-${window.to}`] : [];
      });
      player.answerText(StringId.firstJinShen, ['0', ...times].join('|'));
    },
    [ActionId.toQueryFirstJinShenAct]: (player, [activity]) => activities.tell(player, activity),
  },

  // Joins the sales into one table keyed by product number. Refusals and contents are functions,
  // so they are worked out for the player when asked and not when the table is built. The slot
  // products have no runs check, which matches slotRefusal.
  products: (): Products => ({
    ...Object.fromEntries(
      expPacks
        .rows()
        .filter((row) => row.id !== FREE && isSold(row))
        .map((row) => [
          row.giftid,
          {
            price: row.price,
            runs: (world: World) => runs(world, F.EXPFLASHBUY),
            refuses: (player: Player) => expRefusal(player, row.id),
            gives: (_before: unknown, player: Player) => asText(expThings(row, who(player))),
          },
        ]),
    ),
    ...Object.fromEntries(CHANCE.products.map((product, i) => [product, {
      price: CHANCE.prices[i], runs: (world: World) => runs(world, F.CHANCEBUY),
      // A product is also refused when the remembered offer holds nothing for it, so gives has
      // something to name.
      refuses: (player: Player) => (has(player, F.CHANCEBUY, i) || !chanceThings(chanceFor(player), who(player))[product] ? gone : undefined),
      gives: (_before: unknown, player: Player) => asText(chanceThings(chanceFor(player), who(player))[product]),
    }])),
    ...Object.fromEntries(
      slots.rows().flatMap((row) =>
        QUALITIES.map((_, quality) => [
          productOf(row.id, quality),
          {
            price: entryOf(row.rightprice, quality),
            refuses: (player: Player) => slotRefusal(player, row, quality, 'money'),
            gives: () => `${entryOf(row.rightitem, quality)}*1`,
          },
        ]),
      ),
    ),
    ...Object.fromEntries([usualBook(bookOffer())].flatMap((sold) => (sold ? [[sold.gift, { price: sold.amount, gives: () => `${BOOK}*1` }]] : []))),
  }),

  // Finds the sale by product number and records it in the same mask that its refusal reads;
  // without that the product could be bought again. A book matches none of the tables and leaves
  // no record.
  bought(player, product) {
    const exp = expPacks.rows().find(({ giftid }) => giftid === product);
    const chance = (CHANCE.products as readonly number[]).indexOf(product);
    if (exp) {
      mark(player, F.EXPFLASHBUY, exp.id - 1);
      tellExp(player);
    } else if (chance >= 0) {
      mark(player, F.CHANCEBUY, chance);
      tellChance(player);
    } else {
      // This relies on productOf numbering the qualities of a slot in one unbroken run. If a slot
      // starts at 500, product 502 is quality 2.
      const slot = slots.rows().find(({ id }) => product >= productOf(id, 0) && product <= productOf(id, QUALITIES.length - 1));
      if (slot) fill(player, slot.id, product - productOf(slot.id, 0), 'money');
    }
  },

  // Sends the state of the sale to the players now in the world, so their clients need not ask.
  // Experience is the one that also carries the opening signal.
  begun(world, fun) {
    for (const player of world.players.values()) {
      if (fun === F.EXPFLASHBUY) tellExp(player, runs(world, fun));
      else if (pearlFunctions.includes(fun as never)) tellPearls(player);
      else if (fun === F.CHANCEBUY) tellChance(player);
      else if (fun === F.CUTEANICOME1) for (const slot of everySlot) tellSlot(player, slot);
    }
  },
};
