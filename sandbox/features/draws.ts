/*
 * Runs all draws by chance: a standing treasure hunt, the hunts of events and three kinds of
 * wheels. They share the weighted pick and, where keys are the price, the check for room and the
 * payment. Hunts hand over what was won at once, into the pack or a store of their own, and count
 * draws towards a sure prize. Wheels put it in a waiting row first, and the player's next request
 * takes it from there. Rare winnings go into lists of winners that belong to the world and are
 * sent to everybody in it.
 */
import { HuntContent } from '#game/activity/hunts';
import { NOT_RAISED } from '#game/activity/overlordPool';
import { activityOf, indexOf } from '#game/activity/activityTables';
import { isFreeSpin, KEY_RECORD, WheelContent } from '#game/activity/wheels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { HUNT_SPACE } from '#game/items/stores';
import { huntStores } from '#game/net/commands/huntNotices';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { ItemAct, itemInfo, itemPackAction, resolveRequest, StorageAct, storageRequest } from '#game/net/ItemRecords';
import { StringId } from '#game/net/StringId';
import type { ValueOf } from '#game/net/record';
import { luckyList } from '#game/net/UtilRecords';
import { agreedPrice } from '../priceList';
import { activities, type ActivityRow, type Deeds, type Served } from '../server/activities';
import { type Entry, isPill } from '../server/Bag';
import { anyBelow, oneOf } from '../server/chance';
import { isMet } from '../server/conditions';
import { inTurn, pullsPoolUp, stepOfWheel } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import { wornBy } from '../server/growth';
import { meltedOf } from '../server/melting';
import type { Player } from '../server/Player';
import { perUnit, type Product } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { inPackets } from '../server/requests';
import { isRival } from '../server/rivals';
import type { World } from '../server/World';
import { rows as divineLooks } from '../tables/skinunreal.divine';

interface Prize {
  item: number;
  num: number;
  /**
   * A weight against the other prizes of the pot; the weights need not add up to 1.
   */
  rate: number;
}

/** A draw as the server knows it. */
interface Pot {
  key: number;
  /** How many a draw takes. */
  keys?: number;
  /** KNB and EXP of a missing key; without a price they are not for sale. */
  knb?: number;
  exp?: number;
  prizes: readonly Prize[];
  /**
   * The hunt store that receives the winnings; without one they go into the pack.
   */
  store?: number;
  /** After so many draws the rarest prize is sure; by a shorter counter the next one. */
  period?: number | readonly number[];
  /**
   * Lists of winners to write to; a pot without them announces nothing.
   */
  lists?: readonly [own: number, all: number];
}

interface Kept {
  id: number;
  type: number;
  amount: number;
}

/**
 * Also the length at which a list of winners is cut, so that it fits into one packet.
 */
const perPacket = 9;
/** So many others have won something before anybody looks. */
const lookedLucky = 5;
/**
 * From this colour on a prize is announced even if it is not the rarest of its pot.
 */
const rareColor = 7;
/** From so many times over on, others read of a wheel's prize. */
const worthTelling = 3;
/** So many spins of a wheel for keys are remembered. */
const recorded = 50;
const raiseAct = 9;
/** By its day the looks of the carnival go. */
const carnivalDay = 290;
/** The look that can be won in the days of divinity. */
const divineLook = Number(Object.keys(divineLooks)[0]);
const divineStone = (world: World): number => world.rows<{ item1: number }>('skinunrealstar')[100 * divineLook].item1;
const knbItem = ItemResource.SPECIAL_EMONEY;
const standing = { store: 11, key: 97000001, lists: [0, 104] } as const;

/** What points of the standing hunt buy: item, amount, points. */
const mall: readonly (readonly [item: number, amount: number, points: number])[] = [
  [980000715, 5, 5],
  [960000601, 5, 5],
  [980000761, 1, 10],
  [960000052, 2, 15],
  [950001007, 1, 20],
  [950001027, 1, 20],
  [950001047, 1, 20],
  [95001005, 1, 30],
  [95001006, 1, 60],
  [97000003, 1, 40], [95004001, 1, 50], [95002004, 1, 80], [970020161, 1, 500],
];

/** What a request of an event's hunt is for: so many draws, or a list of winners (0 the own one, 1 everybody's). */
type Wish = { draws: number } | { list: number };
/** The requests of a hunt, by their act. */
type Wishes = Readonly<Record<number, (sub: number, value: number) => Wish>>;

/**
 * Sub 2 with value 10 is ten draws. With another sub the value names a list: 1 becomes 0, the own
 * one, and 2 becomes 1.
 */
const byTree: Wishes = { 5: (sub, value) => (sub === 2 ? { draws: value } : { list: Math.max(0, value - 1) }) };
/**
 * Here the act tells both wishes apart; lists are again counted from 1 by the client.
 */
const byMerged: Wishes = { 6: (_, list) => ({ list: list - 1 }), 7: (_, draws) => ({ draws }) };

/** The prizes of a draw that has a table of its own. */
export const prizesIn = (world: World, table: string): Prize[] =>
  Object.values(world.rows<{ item: number; num?: number; rate?: string }>(table)).map(({ item, num = 1, rate }) => ({ item, num, rate: Number(rate) }));
const standingPrizes = (world: World): Prize[] => prizesIn(world, 'xunbaopool');

/** Treasure hunts: the one that is always there, and those of events. */
export const feature: Feature = {
  functions: { XUNBAO: { name: 'Tầm Bảo', place: 'activities', level: 12, icon: ['locked-chest', 'gold'] } },

  actions: {
    [ActionId.toDivination]: (player, [act, count]) => {
      if (act !== 1) return;
      const prizes = standingPrizes(player.world);
      // This pot has no period, so no prize is ever sure and the count of earlier draws can stay
      // 0.
      const won = drawFrom(player, { ...standing, knb: 20, exp: 999, prizes }, count, 0);
      if (!won) return;
      // One point for each draw, and only once the draw has been paid for.
      points(player).score += count;
      player.world.happens('drew', player, count, GameFunNumber.XUNBAO);
      // Places are found by identity, which works because the draw returns the very objects of
      // `prizes`.
      player.answerText(StringId.divination, ['0', '0', ...won.flatMap((prize) => [prize.item, prizes.indexOf(prize) + 1]), '0'].join(' '));
    },
    [ActionId.queryDivinationShop]: (player, [kind, goods, count]) => {
      // Buying comes before the answer, so the score told is what is left.
      if (kind === 2) exchange(player, goods, count);
      player.answerText(
        StringId.divinationShop,
        [points(player).score, ...mall.map(([item, amount, need], i) => `${i + 1},${item}*${amount},${need},`)].join('|'),
      );
    },
    [ActionId.loginOK](player) {
      // Filled before it is told, so that a new world does not show an empty list as long as there
      // are rivals to name.
      othersDrew(player.world, standing.lists[1], standingPrizes(player.world));
      tellWinners(player, standing.lists[1]);
    },
  },

  products: (world) => Object.fromEntries(spinRows(world).map(({ activity, index, price: { amount, gift } }): [number, Product] => [gift, {
    price: amount, runs: () => activities.runs(world, activity),
    refuses(player) {
      const { spins } = wheelOf(player, activity);
      // Only the next spin is for sale: after 2 spins the third can be bought, the second counts
      // as spun and the fourth has to wait.
      return spins + 1 === index && !isFreeSpin(activity, spins) ? undefined : spins + 1 > index ? 'Lượt này đã quay rồi' : 'Hãy quay lượt trước đã';
    },
  }])),
  bought(player, product) {
    // Products that belong to no wheel are passed over.
    const row = spinRows(player.world).find(({ price }) => price.gift === product);
    if (row) spinOver(player, row.activity);
  },

  activities: {
    [WheelContent.steps]: turning(
      {
        2: spin,
      },
      (player, { myvalue }, activity) => ({
        awardIndex: takenSpins(player, activity) + 1,
        sumMoney: activity === 475 ? myvalue : Math.floor(myvalue / perUnit),
      }),
    ),
    [WheelContent.paid]: turning({
      2(player, activity) {
        // The only spin that a request can start here; the others start from the purchase.
        if (isFreeSpin(activity, wheelOf(player, activity).spins)) spinOver(player, activity);
        else player.tip('Lượt này phải mua mới quay được');
      },
    }, (player, _deeds, activity) => ({ awardIndex: takenSpins(player, activity) })),
    [WheelContent.keys]: {
      ...turning({ 5: tellRecord }, (player, { myvalue }, activity) => ({
        wheelStep: stepOf(player, activity).step,
        currRotateTime: takenSpins(player, activity),
        totalRechargeNum: myvalue / perUnit,
      })),
      acts: { 5: (player, activity, [, , count]) => spinForKeys(player, activity, count) },
    },
    [HuntContent.tree]: served({ lists: [124, 125], exp: 999 }, byTree),
    [HuntContent.treasury]: served({ lists: [126, 127], exp: 999 }, byTree),
    [HuntContent.mountainSea]: served({ lists: [130, 131], period: 100, exp: 999 }, byTree),
    [HuntContent.sea]: served({ lists: [132, 133], period: [20, 100], exp: 999 }, byTree),
    [HuntContent.divinity]: served(
      { lists: [122, 123], store: 16, period: [100, 200], exp: 999, more: ({ world }) => [{ item: divineStone(world), num: 1, rate: 0.05 }] },
      byTree,
      { 1: 2, 10: 2 },
      (drawn) => [drawn, drawn, divineLook, 1],
    ),
    [HuntContent.beasts]: served(
      { lists: [113, 112], store: 14, period: 100, exp: 999 },
      { 5: (sub, list) => (sub === 5 ? { list } : { draws: sub === 4 ? 10 : 1 }) },
      { 1: 3, 10: 4 },
      (drawn) => [1, drawn],
    ),
    [HuntContent.merged]: served({ lists: [115, 116], store: 15, period: 200, exp: 2999 }, byMerged),
    [HuntContent.overlord]: served({
      lists: [108, 109], store: 12, period: 100, exp: 999, mustRaise: true,
      // No reason means that the pool may be raised.
      raises: ({ saved, world }, level) => (pullsPoolUp(wornBy(saved, world), level) ? undefined : NOT_RAISED),
    }, byMerged),
    [HuntContent.pool]: served({
      lists: [134, 135], store: 18, period: 100, exp: 999,
      // A row without a condition refuses too, so such a level cannot be raised.
      raises: (player, _level, { condition1 }) => (Number(condition1) && isMet(player, Number(condition1)) ? undefined : 'Chưa đủ điều kiện nâng kho báu'),
    }, byMerged),
  },

  commands: {
    [Commands.MSG_PACKAGE]: (player, body) => {
      const { act, npc, kind, itemId } = storageRequest.read(body);
      if (!huntStores.has(kind)) return;
      const held = storeOf(player, kind);
      if (act === StorageAct.query) return tellStore(player, kind, held.items, npc);
      const item = held.items.find(({ id }) => id === itemId);
      if (act !== StorageAct.checkOut || !item) return;
      // The item leaves the store only after the pack has accepted it.
      if (!player.bag.give(item.type, item.amount)) return player.tip(packIsFull);
      drop(player, kind, item, npc);
    },
    [Commands.MSG_ITEM]: (player, body) => {
      if (body.readByte() !== ItemAct.resolve) return;
      // The first byte was read just to learn the act; the record starts with it, so reading
      // begins again from the front.
      body.pos = 0;
      const { kind, ids } = resolveRequest.read(body);
      if (!huntStores.has(kind)) return;
      // The filter makes a list of its own, so dropping items from the store does not disturb the
      // loop.
      for (const item of storeOf(player, kind).items.filter(({ id }) => ids.includes(id))) {
        const gained = meltedOf(player, item.type, item.amount);
        // What melts into nothing stays in the store.
        if (!gained.length) continue;
        drop(player, kind, item);
        player.bag.award(...gained);
      }
    },
  },

  /** A wheel begins anew: what had been spun and not taken comes by mail. */
  ended(player, activity, deeds) {
    const { saved, world } = player;
    const { wheel, drawn } = deeds;
    // Called for its effect: it carries the event's old counts over into the lasting record,
    // unless one exists already.
    if (drawn) hunted(player, activity, deeds);
    const left = ((wheel as Partial<Wheel> | undefined)?.waiting ?? []).flatMap(({ prizes }) => prizes);
    world.mail(saved, left, activities.main(world, activity)?.name ?? '');
  },

  cheats: {
    hunt: { about: 'số chìa khóa tầm bảo', run: (player, [count = 10]) => { for (const key of [standing.key, 97000003]) player.bag.give(key, count); } },
  },
};

// ---- Wheels: a prize waits until the player takes it, also when his line was lost meanwhile.

interface Spun {
  place: number;
  /**
   * How many times over the prize came; 1 on wheels that do not multiply.
   */
  bonus: number;
  prizes: readonly { item: number; num: number }[];
  /** Told with the answer, where the places do not say what was won. */
  isTold?: boolean;
}

/** Everybody who was lucky at a wheel. */
const wheelList = ({ world }: Player, activity: number): number => Number(activities.main(world, activity)?.condition1);

/** Spins made, and those whose prizes wait. */
interface Wheel {
  /**
   * Counts spins whose prizes still wait as well.
   */
  spins: number;
  waiting: Spun[];
  /**
   * The spin told last; the answer to the client takes place, bonus and prizes from it.
   */
  told?: Spun;
}
function wheelOf(player: Player, activity: number): Wheel {
  const deeds = activities.counted(player, activity);
  const wheel = (deeds.wheel ??= { spins: 0 }) as Wheel;
  wheel.waiting ??= [];
  return wheel;
}

const takenSpins = (player: Player, activity: number): number => {
  const { spins, waiting } = wheelOf(player, activity);
  // Ten spins for keys wait as one entry, so that entry counts by its prizes: of 12 spins with
  // such a ten waiting, 2 are taken.
  return spins - waiting.reduce((sum, { isTold, prizes }) => sum + (isTold ? prizes.length : 1), 0);
};

/**
 * The frame that all wheels share: state, taking, list of winners. Asks passed in come last in the
 * object and so could replace a shared one.
 */
function turning(asks: NonNullable<Served['asks']>, tells: NonNullable<Served['tells']>): Served {
  return {
    stays: true,
    asks: {
      1(player, activity) {
        activities.tell(player, activity);
        // Repeats waiting spins that this player object has not been told of. A login brings a new
        // object, so they are told again after it.
        for (const spun of wheelOf(player, activity).waiting) if (toldTo.get(spun) !== player) tellSpun(player, activity, spun);
      },
      3: takeSpun,
      4(player, activity) {
        othersDrew(player.world, wheelList(player, activity), toldOf(player.world, activity));
        tellWinners(player, wheelList(player, activity));
      },
      ...asks,
    },
    tells(player, deeds, activity) {
      const { told } = wheelOf(player, activity);
      return {
        ...tells(player, deeds, activity),
        oneRotateItemIndex: told?.place,
        bonus: told?.bonus,
        wonItems: told?.isTold ? told.prizes.map(({ item, num }) => `${item}-${num}`) : [],
      };
    },
  };
}

/** What others read of a wheel: its prizes, or how many times over one came. */
function toldOf(world: World, activity: number): Prize[] {
  const { contenttype, items1 = '' } = activities.main(world, activity)!;
  // Only what the prizes are matters here, so they all get the same weight.
  if (contenttype !== WheelContent.paid) return rewardsOf(items1 || activities.row(world, activity, 1)?.items || '').map((prize) => ({ ...prize, rate: 1 }));
  // Multiples stand in for items. Of "1,2,5" only 5 is left, with weight 0.2, so that greater ones
  // count as rarer.
  return items1.split(',').map(Number).filter((times) => times >= worthTelling).map((item) => ({ item, num: 1, rate: 1 / item }));
}

/** Whose page knows of it: it is told once more only after a new login. */
const toldTo = new WeakMap<Spun, Player>();

function tellSpun(player: Player, activity: number, spun: Spun): void {
  // Both notes are made before telling, as the answer reads `told` from the wheel.
  toldTo.set(spun, player);
  wheelOf(player, activity).told = spun;
  activities.tell(player, activity, 2);
}

/** It has turned: the prize waits. */
function spun(player: Player, activity: number, won: Spun, count = 1): void {
  const { world } = player;
  const wheel = wheelOf(player, activity);
  // Counted on spinning, not on taking, so that a waiting prize cannot be spun for twice.
  wheel.spins += count;
  wheel.waiting.push(won);
  player.changed();
  world.happens('drew', player, count, activities.main(world, activity)!.fun);
  tellSpun(player, activity, won);
}

function takeSpun(player: Player, activity: number): void {
  // The oldest prize goes first, and it leaves the row before it is awarded, so a repeated request
  // cannot get it again.
  const won = wheelOf(player, activity).waiting.shift();
  if (won) {
    player.changed();
    player.bag.award(...won.prizes.map(({ item, num }): Entry => [item, num]));
    const list = wheelList(player, activity);
    const isPaid = activities.main(player.world, activity)?.contenttype === WheelContent.paid;
    // Wheels for money tell how many times over it came.
    if (!isPaid) celebrate(player, won.prizes, [0, list]);
    else if (won.bonus >= worthTelling) celebrate(player, [{ item: won.bonus, num: 1 }], [0, list]);
  }
  // Also answers when nothing was waiting, which brings the client's page up to date.
  activities.tell(player, activity);
}

/** The bowl and its like: each spin costs more. */
function spin(player: Player, activity: number): void {
  const { world, bag } = player;
  const { spins } = wheelOf(player, activity);
  const row = activities.row(world, activity, spins + 1);
  const prizes = rewardsOf(activities.main(world, activity)?.items1 ?? '');
  if (!activities.runs(world, activity)) return player.tip('Hoạt động đã kết thúc');
  if (!row) return player.tip('Đã hết lượt quay');
  // The row's threshold is in larger units than the counted value, hence the factor.
  if (activities.counted(player, activity).myvalue < perUnit * (row.conditiontype ?? 0)) return player.tip('Chưa đạt mốc nạp của lượt này');
  // Payment is the last check, so a refused spin costs nothing.
  if (!bag.pay(rewardsOf(row.items ?? ''))) return;
  // With a common list of prizes each place is equally likely. Without one the spin's own row
  // holds the prize, and the fifth spin lands on place 5.
  const place = prizes.length ? 1 + anyBelow(prizes.length) : spins + 1;
  spun(player, activity, { place, bonus: 1, prizes: prizes.length ? [prizes[place - 1]] : rewardsOf(row.items1 ?? '') });
}

/** Wheels for money: what was paid for comes so many times over. */
function spinOver(player: Player, activity: number): void {
  const { world } = player;
  const row = activities.row(world, activity, wheelOf(player, activity).spins + 1);
  // Multiples serve as places and, inverted, as weights: for "1,2,5" they are 1, 0.5 and 0.2, so 5
  // comes in about 12 of 100 spins.
  const times = (activities.main(world, activity)?.items1 ?? '1').split(',').map(Number);
  if (!row) return;
  // Twice as much comes half as often.
  const place = 1 + times.indexOf(pick(times.map((num) => ({ item: 0, num, rate: 1 / num }))).num);
  const bonus = times[place - 1];
  // The amounts are multiplied already here, so taking the prize needs no further reckoning.
  spun(player, activity, { place, bonus, prizes: rewardsOf(row.items ?? '').map(({ item, num }) => ({ item, num: num * bonus })) });
}

/** What the spins of all wheels are paid with. */
const spinRows = (world: World) => activities.all(world).filter(({ contenttype }) => contenttype === WheelContent.paid).flatMap(({ id }) => (
  activities.rewards(world, activityOf(id)).map((row) => {
    // One of both columns names the product.
    const gift = [row.condition1, row.condition2].map(Number).find((product) => agreedPrice(product)) ?? 0;
    return { activity: activityOf(id), index: indexOf(row.id), price: { amount: agreedPrice(gift) ?? 0, gift } };
  })
));

/**
 * Goes by spins taken, so the step does not move on while a prize still waits.
 */
const stepOf = (player: Player, activity: number) => stepOfWheel(activities.row(player.world, activity, 1) ?? {}, takenSpins(player, activity));

function spinForKeys(player: Player, activity: number, count: number): void {
  const { world } = player;
  const main = activities.main(world, activity)!;
  const row = activities.row(world, activity, 1)!;
  const { amount, last } = stepOf(player, activity);
  // Goes by spins made, including waiting ones, so that the limit holds even before they are
  // taken.
  const left = last - wheelOf(player, activity).spins;
  if (!activities.runs(world, activity)) return player.tip('Hoạt động đã kết thúc');
  if (activities.counted(player, activity).myvalue < perUnit * Number(row.condition)) return player.tip(`Cần trợ lực ${row.condition}K Xu để mở vòng quay`);
  // Too few spins left refuse the whole request: with 4 left, ten are not cut down to four.
  if (left < count) return player.tip(left ? `Chỉ còn ${left} lượt` : 'Đã quay hết mọi lượt');
  const rates = (row.condition2 ?? '').split(',').map(Number);
  const day = activities.day(world, carnivalDay);
  // The first prize gets its amount from the wheel's step, the others from the table. Weights
  // belong to prizes by position, so both lists must keep the same order.
  const prizes = rewardsOf(row.items ?? '').map(({ item, num }, i) => ({
    item: inTurn(world, item, day),
    num: i ? num : amount,
    rate: rates[i],
  }));
  // Each missing key costs 200 KNB and brings 999 EXP. There is no sure prize, so the counter is
  // 0.
  const won = pull(player, { key: Number(main.items), knb: 200, exp: 999, prizes }, count, 0);
  if (!won) return;
  const record = recordOf(player, activity);
  record.push(...won.map(({ item, num }) => ({ item, num, ms: world.nowMs })));
  // Drops the oldest entries beyond 50. With fewer, the number is negative and nothing is removed.
  record.splice(0, record.length - recorded);
  // Ten spins become one waiting entry that stops at the last prize, and the prizes are told by
  // name.
  spun(player, activity, { place: prizes.indexOf(won.at(-1)!), bonus: 1, prizes: won, isTold: true }, count);
}

interface Recorded {
  item: number;
  num: number;
  ms: number;
}

/**
 * Creates the record within the activity's counts when it is first asked for.
 */
const recordOf = (player: Player, activity: number): Recorded[] => (activities.counted(player, activity).record ??= []) as Recorded[];

/** What somebody has won at a wheel for keys. */
function tellRecord(player: Player, activity: number): void {
  const { id, name } = player;
  const infos = recordOf(player, activity).map(({ item, num, ms }) => ({ id, name, data1: item, data2: num, data3: ms }));
  for (const { more, part } of inPackets(infos, perPacket))
    player.send(Commands.MSG_LUCKYLIST, luckyList, { type: KEY_RECORD, infos: part, isFinish: Number(!more) });
}

// ---- Hunts

interface Hunted extends Omit<Pot, 'key' | 'knb' | 'prizes'> {
  lists: readonly [own: number, all: number];
  /** What can be won besides. */
  more?(player: Player): readonly Prize[];
  /** Its prizes stand in a row for each level, which the player raises: why he cannot yet. */
  raises?(player: Player, level: number, row: ActivityRow): string | undefined;
  /** And must, before he draws on. */
  mustRaise?: boolean;
}

/** Draws towards the next sure prize, and how far the pool is raised: a hunt that begins anew each week goes on there. */
function hunted(player: Player, activity: number, { drawn, pool }: Deeds = activities.counted(player, activity)): { drawn: number; pool: number } {
  // Counts passed in matter only for the first entry of an activity; afterwards the stored one
  // wins. Draws begin at 0 and the pool at level 1.
  const all = player.memory<Record<number, { drawn: number; pool: number } | undefined>>('hunted', () => ({}));
  // Older saves have both with the event's other counts.
  return all[activity] ??= { drawn: Number(drawn) || 0, pool: Number(pool) || 1 };
}

/** A hunt of an event. `kinds`: how it answers to one draw and to ten, where that is not told with its counter. */
function served(
  { more, raises, mustRaise, ...pot }: Hunted,
  wishes: Wishes,
  kinds?: Readonly<Record<number, number>>,
  params: (drawn: number) => number[] = (drawn) => [drawn],
): Served {
  const { lists } = pot;
  // Each act of the wishes becomes a handler that reads the wish first and then either draws or
  // tells a list.
  const acts = Object.entries(wishes).map(([act, wishOf]) => [act, (player: Player, activity: number, [, sub, value]: readonly number[]) => {
    const wish = wishOf(sub, value);
    const { world } = player;
    const mine = hunted(player, activity);
    const { drawn, pool: level } = mine;
    const row = activities.row(world, activity, level)!;
    const rates = (row.condition2 ?? '').split(',').map(Number);
    // Extra prizes stand in front with their own weights; those of the row take theirs by
    // position, before both are joined.
    const prizes = [...(more?.(player) ?? []), ...rewardsOf(row.items ?? '').map((prize, i) => ({ ...prize, rate: rates[i] }))];
    if ('list' in wish) {
      othersDrew(world, lists[1], prizes);
      // Own winnings lie under the list's number together with the player's id, everybody's under
      // the number alone.
      return wish.list ? tellWinners(player, lists[1]) : tellWinners(player, lists[0], `${lists[0]} ${player.id}`);
    }
    // Stops the draws only while raising is possible: no reason stands against it and there is a
    // next level.
    if (mustRaise && !raises!(player, level, row) && activities.row(world, activity, level + 1)) return player.tip('Hãy nâng cấp kho báu rồi mới tìm tiếp');
    // The counter is passed as it was before these draws and grows only when they succeeded.
    const won = drawFrom(player, { ...pot, key: Number(activities.main(world, activity)?.items), knb: 500, prizes }, wish.draws, drawn);
    if (!won) return;
    mine.drawn += wish.draws;
    activities.counted(player, activity).prizes = won.map(({ item, num }) => `${item}-${num}`);
    world.happens('drew', player, wish.draws, activities.main(world, activity)!.fun);
    activities.tell(player, activity, kinds?.[wish.draws] ?? 2);
  }]);
  return {
    refuses: () => 'Phải rút mới có',
    acts: {
      ...Object.fromEntries(acts),
      ...(raises && {
        [raiseAct]: (player: Player, activity: number) => {
          const { pool: level } = hunted(player, activity);
          // The row of the next level decides whether there is one; the condition for raising
          // stands in the row of the present level.
          const refusal = activities.row(player.world, activity, level + 1)
            ? raises(player, level, activities.row(player.world, activity, level)!)
            : 'Kho báu đã ở cấp cao nhất';
          if (refusal) return player.tip(refusal);
          hunted(player, activity).pool = level + 1;
          player.changed();
          activities.tell(player, activity);
        },
      }),
    },
    tells(player, _deeds, activity) {
      const { drawn, pool } = hunted(player, activity);
      // The same counter goes out under several names.
      return { paramsInfo: params(drawn), num: drawn, count: drawn, turnTimes: drawn, poollev: pool };
    },
  };
}

/** Draws so many times. Who lacks room, keys or KNB reads why not, and pays nothing. */
export function drawFrom(player: Player, pot: Pot, count: number, drawn: number): Prize[] | undefined {
  const { store, prizes, lists } = pot;
  const won = pull(player, pot, count, drawn);
  if (!won) return undefined;
  for (const { item, num } of won) {
    // Only items with a row of their own go into the store; anything else is awarded directly,
    // even in a hunt that has one.
    if (store && player.bag.row(item)) keep(player, store, item, num);
    else player.bag.award([item, num]);
  }
  // Prizes are compared by identity, so of several with the same lowest weight only the first in
  // the table counts as rarest.
  const [rarest] = byRarity(prizes);
  celebrate(player, won.filter((prize) => prize === rarest || (player.bag.row(prize.item)?.color ?? 0) >= rareColor), lists);
  return won;
}

/**
 * Sorts a copy, since the order of the table also gives the places and must not change.
 */
const byRarity = (prizes: readonly Prize[]): Prize[] => [...prizes].sort((a, b) => a.rate - b.rate);

/** The same, but what was won is still to be given. */
function pull(player: Player, { key, keys = 1, knb, exp = 0, prizes, store, period = [] }: Pot, count: number, drawn: number): Prize[] | undefined {
  const { bag } = player;
  if (count !== 1 && count !== 10) return undefined;
  const { open, used } = bag.cells();
  // Reckons one free cell for each draw, even if the prizes might stack. Pills do not count
  // against the space of a store.
  const room = store ? HUNT_SPACE - storeOf(player, store).items.filter(({ type }) => !isPill(type)).length : open - used;
  if (room < count) return void player.tip(store ? 'Kho Tầm Bảo không đủ chỗ' : packIsFull);
  // Paid after all other checks and before the dice fall, so nothing that follows may refuse.
  if (!payKeys(player, key, count * keys, knb, exp)) return undefined;
  const rare = byRarity(prizes);
  // Longest counter first, so that its index equals the rank of its prize by rarity.
  const sure = [period].flat().sort((a, b) => b - a);
  return Array.from({ length: count }, (_, i) => {
    // With periods 100 and 200, ten draws after 195 reach 200 on the fifth, which brings the
    // rarest prize. At 100 only the shorter counter fits, which brings the second rarest.
    const counter = sure.findIndex((every) => (drawn + i + 1) % every === 0);
    return counter < 0 ? pick(prizes) : rare[counter];
  });
}

/** Takes so many keys, and KNB for those that are missing. */
export function payKeys(player: Player, key: number, need: number, knb?: number, exp = 0): boolean {
  const { bag } = player;
  // Keys in the pack are used up first. If 10 are needed and 7 are there, at 500 KNB each, the
  // price is 7 keys and 1500 KNB.
  const keys = Math.min(need, bag.count(key));
  const missing = need - keys;
  if (missing && !knb) {
    player.tip(`Không đủ ${bag.row(key)?.name ?? 'vật phẩm'}`);
    return false;
  }
  // Keys and KNB go into one payment, so that a lack of KNB does not cost the keys.
  if (!bag.pay([...(keys ? [{ item: key, num: keys }] : []), ...(missing ? [{ item: knbItem, num: missing * knb! }] : [])])) return false;
  // EXP comes only for bought keys: 3 missing ones at 999 bring 2997.
  if (missing && exp) player.gainExp(missing * exp);
  return true;
}

export function pick<P extends { rate: number }>(prizes: readonly P[]): P {
  // Walks down the weights until the roll is used up: with 1, 0.5 and 0.2, a roll of 1.2 passes
  // the first and ends in the second. The fallback covers rounding at the very end.
  let at = Math.random() * prizes.reduce((sum, { rate }) => sum + rate, 0);
  return prizes.find(({ rate }) => (at -= rate) < 0) ?? prizes[0];
}

// ---- stores

const storeOf = (player: Player, kind: number): { items: Kept[]; nextId: number } =>
  (player.memory<Record<number, { items: Kept[]; nextId: number }>>('hunts', () => ({}))[kind] ??= { items: [], nextId: 1 });

function keep(player: Player, kind: number, type: number, amount: number): void {
  const held = storeOf(player, kind);
  // Apart from the ids of the pack.
  const item = { id: player.id * 1_000_000 + kind * 50_000 + (held.nextId++ % 50_000), type, amount };
  held.items.push(item);
  player.changed();
}

function drop(player: Player, kind: number, item: Kept, npc = 0): void {
  const held = storeOf(player, kind);
  // Needs the very object held in this store, because the place is found by identity.
  held.items.splice(held.items.indexOf(item), 1);
  player.changed();
  player.send(Commands.MSG_PACKAGE, itemPackAction, { id: 2, npc, kind, itemId: item.id, items: [] });
}

function tellStore(player: Player, kind: number, items: readonly Kept[], npc = 0): void {
  // Sent in parts of nine; an empty store sends no packet.
  for (let i = 0; i < items.length; i += perPacket) {
    const part = items
      .slice(i, i + perPacket)
      .map(({ id, type, amount }) => itemInfo.make({ id: 1, ownerId: player.id, itemId: id, type, amount, position: kind }));
    player.send(Commands.MSG_PACKAGE, itemPackAction, { id: 1, npc, kind, itemId: 0, items: part });
  }
}

// ---- who was lucky

type Winner = ValueOf<typeof luckyList>['infos'][number];

/** The last winners of each list; the own ones by player. */
const winnersOf = (world: World, list: string): Winner[] => (world.memory('winners', (): Record<string, Winner[] | undefined> => ({}))[list] ??= []);

export function celebrate(player: Player, won: readonly { item: number; num: number }[], lists: Pot['lists']): void {
  if (!won.length || !lists) return;
  const { world, id, name } = player;
  const [own, all] = lists;
  const entries = won.map(({ item, num }) => ({ id, name, data1: item, data2: num, data3: 0 }));
  // Each winning is noted twice, in the player's own list and in everybody's.
  for (const list of [`${own} ${id}`, `${all}`]) {
    const winners = winnersOf(world, list);
    winners.push(...entries);
    // Keeps the nine latest; with fewer the number is negative and nothing goes.
    winners.splice(0, winners.length - perPacket);
  }
  world.changed();
  tellWinners(player, own, `${own} ${id}`);
  // The common list goes to all players in the world, the winner included, and the own list only
  // to him.
  for (const other of world.players.values()) tellWinners(other, all);
}

/** Others draw as well: who looks first finds some of them among the lucky ones. */
export function othersDrew(world: World, list: number, prizes: readonly Prize[]): void {
  const winners = winnersOf(world, `${list}`);
  const others = world.file.all().filter(isRival);
  // Real winners are never mixed with made-up ones: a list that has entries stays as it is.
  if (winners.length || !others.length) return;
  // The five rarest prizes each go to a rival drawn by chance, so one rival may appear several
  // times.
  winners.push(...byRarity(prizes).slice(0, lookedLucky).map(({ item, num }): Winner => {
    const { id, name } = oneOf(others);
    return { id, name, data1: item, data2: num, data3: 0 };
  }));
}

/**
 * `type` tells the client which list it is, while `list` is the key in memory; they differ for own
 * lists, whose key also holds the player's id.
 */
export function tellWinners(player: Player, type: number, list = `${type}`): void {
  player.send(Commands.MSG_LUCKYLIST, luckyList, { type, isFinish: 1, infos: winnersOf(player.world, list) });
}

// ---- points

const points = (player: Player) => player.memory('huntPoints', () => ({ score: 0 }));

function exchange(player: Player, goods: number, count: number): void {
  // Goods count from 1; an unknown number leaves `item` undefined and is dropped below without a
  // word.
  const [item, amount, need] = mall[goods - 1] ?? [];
  const mine = points(player);
  // A whole count from 1 to 999 is required, as a negative or broken one would turn the reckoning
  // of points around.
  if (!item || !Number.isInteger(count) || count < 1 || count > 999) return;
  if (mine.score < need * count) return player.tip('Không đủ điểm Tầm Bảo');
  // Points are taken only once the goods are in the pack. Three times the first goods is 15 pieces
  // for 15 points.
  if (!player.bag.give(item, amount * count)) return player.tip(packIsFull);
  mine.score -= need * count;
  player.changed();
}
