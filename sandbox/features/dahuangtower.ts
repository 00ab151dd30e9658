/*
 * Lets a player climb a tower whose reached floor yields experience and diamonds by the hour, and
 * keeps that account in his memory. Nothing ticks: the yield is worked out from the time since the
 * last settling, so whatever changes the floor or the pass has to settle first, or past hours
 * would be paid at the new rate. Claims share one path that checks for room, books, then awards. A
 * request runs through the table of acts, which returns a refusal or nothing, and is answered with
 * the whole state either way.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import type { Reward } from '#game/items/rewards';
import {
  asideBonus,
  bigPrizes,
  DHTowerConst as C,
  hourBonus,
  isTaken,
  MOST_HOURS,
  placesOnPage,
  ROAD,
  ROAD_RANKING,
  RoadAct,
  roadHours,
  TENTHS,
} from '#modules/dahuangtower/road';
import { climb, floorOf, moveToFloor } from '../server/climbs';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { purchases } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { longDate } from '../server/roleOf';
import { shard, shardWorth } from '../tables/itemtype.towers';

const HOUR_MS = 3_600_000;
/** What a won floor lays aside for whoever has the pass; while he has it, more. */
const knbPerFloor = 10;
const shardsPerFloor = 2;

interface Road {
  /** What was held at a moment, since when it has grown by the present floor. */
  exp: number;
  diamonds: number;
  /**
   * Hours counted since the last claim, before any bonus; at MOST_HOURS the growth stops until the
   * yield is claimed.
   */
  hours: number;
  /**
   * When it was last settled; 0 means never, and then the first settling pays nothing for the time
   * before.
   */
  sinceMs: number;
  /**
   * Bit `place - 1` is set for each big prize taken on the present page.
   */
  mask: number;
  page: number;
  pass: number;
  /**
   * May hold fractions, since a won floor adds a percentage; it is paid out only to a holder of
   * the pass.
   */
  knb: number;
  shards: number;
}
const road = (player: Player): Road =>
  player.memory('dahuangtower', () => ({ exp: 0, diamonds: 0, hours: 0, sinceMs: 0, mask: 0, page: 1, pass: 0, knb: 0, shards: 0 }));

/** Adds what has grown until now. */
function settle(player: Player): Road {
  const mine = road(player);
  const { nowMs } = player.world;
  const { exp, diamonds } = roadHours.row(floorOf(player.saved, ROAD)) ?? { exp: 0, diamonds: 0 };
  // Hours in which nothing has grown take no room.
  if (!mine.exp && !mine.diamonds) mine.hours = 0;
  // With 1 hour left to the limit and 90 minutes gone by, only 1 hour counts.
  const hours = mine.sinceMs ? Math.min(MOST_HOURS - mine.hours, (nowMs - mine.sinceMs) / HOUR_MS) : 0;
  // The bonus is in percent, so 20 makes 2 hours yield as much as 2.4, while only 2 go towards the
  // limit.
  const times = hours * (1 + hourBonus(mine.pass) / 100);
  mine.exp += exp * times;
  mine.diamonds += diamonds * times;
  mine.hours += hours;
  // Moves on even when the limit let nothing grow, so hours beyond it are lost and not paid after
  // the next claim.
  mine.sinceMs = nowMs;
  player.changed();
  return mine;
}

function tell(player: Player): void {
  const { exp, diamonds, hours, mask, page, pass, knb, shards } = settle(player);
  // The client reads these by position. Amounts are rounded down only for telling; the account
  // keeps its fractions.
  const values = [
    0,
    longDate(player.world.nowMs),
    Math.floor(exp),
    Math.floor(diamonds),
    Math.floor(hours),
    mask,
    page,
    purchases(player, C.ZLGiftId).ever,
    pass,
    TENTHS * knb,
    TENTHS * shards,
  ];
  player.answerText(StringId.fengshenRoad, values.join('|'));
}

/** Gives what was asked for, if there is room; `taken` notes it. */
function give(player: Player, rewards: readonly Reward[], taken: () => void): string | undefined {
  const won = rewards.filter(({ num }) => num > 0);
  if (!won.length) return 'Chưa có gì để nhận';
  // Room is checked before `taken` runs, so a full pack leaves the account as it was.
  if (!player.bag.fits(...won.map(({ item, num }): [number, number] => [item, num]))) return packIsFull;
  taken();
  player.changed();
  award(player, won);
  return undefined;
}

const acts: Readonly<Record<number, (player: Player, key: number) => string | undefined>> = {
  [RoadAct.query]: () => undefined,
  [RoadAct.time](player) {
    const mine = settle(player);
    // Only whole units are paid: of 12.7 the player gets 12, and 0.7 stays for the next claim.
    const [exp, diamonds] = [Math.floor(mine.exp), Math.floor(mine.diamonds)];
    return give(
      player,
      [
        { item: ItemResource.SPECIAL_EXP, num: exp },
        { item: ItemResource.SPECIAL_EMONEY2, num: diamonds },
      ],
      () => assign(mine, { exp: mine.exp - exp, diamonds: mine.diamonds - diamonds, hours: 0 }),
    );
  },
  [RoadAct.bigPrize](player, key) {
    const mine = road(player);
    const row = bigPrizes.row(key);
    // Key 23 means place 3 on page 2; only keys of the present page are accepted.
    const place = key % 10;
    if (!row || Math.floor(key / 10) !== mine.page || isTaken(mine.mask, place)) return 'Phần quà này đã nhận rồi';
    if (row.needfloor > floorOf(player.saved, ROAD)) return 'Chưa tới tầng có quà';
    return give(player, [{ item: row.itemtype, num: row.itemnum }], () => {
      mine.mask |= 1 << (place - 1);
      // The last prize of a page opens the next one at once, with an empty mask.
      if (placesOnPage.every((one) => isTaken(mine.mask, one))) assign(mine, { mask: 0, page: mine.page + 1 });
    });
  },
  [RoadAct.saved](player) {
    const mine = road(player);
    const [, knb] = C.lossItem;
    return mine.pass
      ? give(
          player,
          [
            { item: shard, num: mine.shards },
            { item: knb, num: mine.knb },
          ],
          () => assign(mine, { shards: 0, knb: 0 }),
        )
      : 'Cần có Chiến Lệnh';
  },
  [RoadAct.raise](player) {
    // Settled before the pass rises, so that the hours gone by still count with the old bonus.
    const mine = settle(player);
    if (mine.pass >= C.ZLMaxLev) return 'Chiến Lệnh đã đạt cấp cao nhất';
    // The present level is the index of the price for the next one: from level 0 the first entry
    // is paid.
    if (player.bag.pay([{ item: C.ZLId, num: C.ZLNeedNum[mine.pass] }])) mine.pass += 1;
    player.changed();
    return undefined;
  },
};

/** The road to the gods. */
export const feature: Feature = {
  functions: { DAHUANGTOWER: { name: 'Phong Thần Lộ', level: 22 } },
  uses: { [shard]: (player, amount) => player.bag.award([ItemResource.XIUWEI, shardWorth * amount]) },
  pictures: {
    'fengshenroad/icon_wg_exp_x.png': { w: 40, h: 40, emblem: 'star-swirl', tone: 'violet' },
    'fengshenroad/img_djtb_sc2.png': { w: 40, h: 40, piece: 'money-bound' },
  },

  dungeons: {
    [ROAD]: climb({
      won(player) {
        const mine = settle(player);
        const [knb, shards] = asideBonus(mine.pass);
        // A bonus of 50 lays aside 15 instead of 10.
        mine.knb += knbPerFloor * (1 + knb / 100);
        mine.shards += shardsPerFloor * (1 + shards / 100);
        return [];
      },
      progress: (player) => ({ values: [floorOf(player.saved, ROAD) ? 100_000 * ROAD + 100 * floorOf(player.saved, ROAD) + 1 : 0] }),
    }),
  },
  ranks: { [ROAD_RANKING]: (player) => floorOf(player, ROAD) },

  actions: {
    [ActionId.fengshenRoad_Send]: (player, [act, key]) => {
      // An unknown act gives no refusal and is merely answered with the present state.
      const refusal = acts[act]?.(player, key);
      if (refusal) player.tip(refusal);
      tell(player);
    },
  },
  products: {
    [C.ZLGiftId]: { price: C.ZLBuyPrice, ever: C.ZLMaxBuyNum, gives: () => C.ZLBuyAward.join(',') },
  },

  cheats: {
    roadfloor: { about: 'số tầng Phong Thần Lộ đã vượt qua', run(player, [floor = 3]) { settle(player); moveToFloor(player, ROAD, floor); tell(player); } },
  },
};
