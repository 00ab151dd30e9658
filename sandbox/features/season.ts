/*
 * Runs a monthly contest in which tasks give points, points are spent on stars, and stars open
 * pass gifts, add strength and decide a ranking. Most paths enter through seasonOf, which first
 * settles the month that ended for the whole world and then renews the player's own record, so
 * prizes are reckoned from the old stars before these are wiped. Command handlers change that
 * record and answer with its new state. Code that looks at saved players who may be away reads the
 * record directly and must compare its month itself.
 */
import { assign } from '#engine/assign';
import { BOUGHT, bitFor, Fights, groupOf, type Month, monthAt, noMasks, placeIn, stars, tasks, titleOf } from '#game/activity/mountainSeaSeason';
import type { PassState, Track } from '#game/activity/passLevels';
import { ItemResource } from '#game/items/ItemResource';
import type { Reward } from '#game/items/rewards';
import { isKind } from '#game/map/mapKindTable';
import { BossAct, BossRequest } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, times } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { gainsOf } from '#game/data/gains';
import { ProcessAct, processAsked, processAwarded, processRaised, processState } from '#game/net/ShanHaiProcessRecords';
import { PLACES, prizesFor, SEASON_RANKING } from '#modules/shanhairank/prizes';
import { levelsOf, passTypes, TYPES } from '#modules/shanhaizhanling/passes';
import { allTaken, giftAsked, giftTaken, PassAct, passStates } from '#modules/shanhaizhanling/ShanhaizhanlingRecords';
import { godFloors, seaRegions } from '../continents';
import type { SavedPlayer } from '../players/PlayerFile';
import { knbPrices } from '../priceList';
import { bossesOf, winnerOf } from '../server/bosses';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { goesOn, takeAllGifts, takeGift, untakenGifts } from '../server/passes';
import { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import { asks, byAct } from '../server/requests';
import { isOfHere, isRival } from '../server/rivals';
import { serverZoneMinutes } from '../server/roleOf';
import { powerInMountainSea } from '../server/strengthOf';
import type { World } from '../server/World';
import { inSeasonBox, seasonBox } from '../tables/itemtype.season';

const { MSG_FIGHTBOSS, MSG_SHANHAIPROCESS, MSG_SHANHAIZHANLING } = Commands;
const MONTH_DAYS = 31;
/** Whoever is made up comes so far in a month, the strongest of them. */
const RIVAL_STARS = 24;
/**
 * The level at which a rival gets the full RIVAL_STARS; below it his stars shrink in proportion.
 */
const STRONG = 400;

interface Season {
  month: number;
  star: number;
  points: number;
  /** Tasks by their number. */
  taken: number[];
  /**
   * Fights counted by sort, the values of Fights; a sort without an entry counts as 0.
   */
  fights: Record<number, number>;
  /** The power that he had there as it began. */
  basePower: number;
  /**
   * PassState without its value, because that is the player's star and is filled in whenever a
   * pass is read. The two numbers in taken are bit masks, the free track first and the paid one
   * second.
   */
  passes: Record<number, Omit<PassState, 'value'> & { boughtMs?: number }>;
}

const monthOf = ({ nowMs }: World): Month => monthAt(nowMs, serverZoneMinutes);
const fresh = (): Season => ({ month: 0, star: 0, points: 0, taken: [], fights: {}, basePower: 0, passes: {} });

/** Gifts of the passes that his stars have opened, and that he did not take. */
const untaken = ({ star, passes }: Season): Reward[] => TYPES.flatMap((type) => (
  untakenGifts({ ...(passes[type] ?? { isBought: false, taken: [0, 0] }), value: star }, levelsOf(type))
));

/** His season; another month begins a new one. */
function seasonOf(player: Player): Season {
  // Must come before the reset below: settle ranks by the stars still in the saved records, and a
  // player renewed first would count with 0 and lose his prize.
  settle(player.world);
  const mine = player.memory('season', fresh);
  const { number: month, startTime } = monthOf(player.world);
  // A fresh record has month 0, so a newcomer passes through here as well and gets his month and
  // basePower.
  if (mine.month !== month) {
    // Mailed before the assign, which wipes the stars and masks that tell which gifts were still
    // open.
    player.world.mail(player.saved, untaken(mine), 'Quà Chiến Lệnh Sơn Hải chưa nhận');
    // A pass that still runs is carried over as bought but with empty masks, so its gifts can be
    // taken anew and its power rests until the first of them is. The time of purchase is not
    // carried along, so at the next turn of the month it counts as 0.
    const passes = Object.entries(mine.passes)
      .filter(([, { boughtMs = 0 }]) => goesOn(boughtMs, startTime))
      .map(([type]) => [type, { isBought: true, taken: [0, 0] }]);
    assign(mine, fresh(), { month, passes: Object.fromEntries(passes) });
    player.changed();
    // Has to follow the assign, because fresh() sets basePower back to 0.
    mine.basePower = powerInMountainSea(player.saved, player.world);
  }
  return mine;
}

/** The stars of a month, of whoever is away too. */
function starsIn(who: SavedPlayer, month: number, day: number): number {
  if (!isOfHere(who)) return 0;
  // Rivals keep no record; their stars grow with the day and the level. At level 200 on day 10
  // that is 24 * 10 * 0.5 / 31 = 3.87, rounded down to 3, and on day 31 it is 12.
  if (isRival(who)) return Math.floor((RIVAL_STARS * day * Math.min(1, who.attributes[PlayerAttrib.ATTRIB_LEV] / STRONG)) / MONTH_DAYS);
  const { features } = who;
  const mine = features.season as Season | undefined;
  // The record may be from an earlier month if its owner has not been back since; then it counts
  // as 0 and is left untouched.
  return mine?.month === month ? mine.star : 0;
}

/** What the passes grant, by their types, as the table `shanhaipower` promises it. */
export const SeaPower = { guards: 1, greatSpoils: 2, gift: 3, challenges: 4, strikes: 5 } as const;
const SHARE = 5;

/** Whether somebody has the power of a pass: he has taken the first of its own gifts this month. */
export function hasPower({ saved: { features }, world }: Player, type: number): boolean {
  const mine = features.season as Season | undefined;
  // Bit 1 of the paid mask stands for the first gift: a mask of 5 has it, a mask of 4 does not.
  // The month is compared because this reads the save without seasonOf, and last month's mask
  // would otherwise still grant the power.
  return ((mine?.passes[type]?.taken[1] ?? 0) & 1) === 1 && mine!.month === monthOf(world).number;
}

/** The first who asks in a new month finds the last one's prizes paid: by mail, once, also when the server was off at midnight. */
function settle(world: World): void {
  const { number: month } = monthOf(world);
  // On a world without this memory the current month is stored, so the first call pays nothing.
  const kept = world.memory('season', () => ({ month }));
  const last = kept.month;
  if (last === month) return;
  // Noted before anything is paid, so later calls in this month return early and no prize goes out
  // twice.
  kept.month = month;
  world.changed();
  // Equal stars are ordered by the lower id, which keeps the ranking the same however the file
  // lists its players. Rivals are counted with a whole month of 31 days.
  const ranked = world.file
    .all()
    .map((who) => ({ who, star: starsIn(who, last, MONTH_DAYS) }))
    .filter(({ star }) => star > 0)
    .sort((a, b) => b.star - a.star || a.who.id - b.who.id);
  ranked.slice(0, PLACES).forEach(({ who }, i) => {
    // Rivals hold their places but get no mail, and nobody moves up for them: a player behind two
    // rivals gets the prize of rank 3.
    if (!isRival(who)) world.mail(who, prizesFor(i + 1, last), `Mùa Sơn Hải: hạng ${i + 1}`);
  });
}

// ---- what clients are told

function tellSeason(player: Player): void {
  const { star, points, taken, basePower } = seasonOf(player);
  // Clients get bits instead of task numbers. Each id taken is split into group and place, and
  // bitFor names the mask and the bit within it; ids without a bit are passed over.
  const masks = noMasks();
  for (const id of taken) {
    const found = bitFor(groupOf(id), placeIn(id));
    if (found) masks[found.mask] |= found.bit;
  }
  player.send(MSG_SHANHAIPROCESS, processState, { star, points, ...masks, basePower }, ProcessAct.query);
}

function tellPasses(player: Player): void {
  const { passes } = seasonOf(player);
  // Passes he never touched have no entry and are sent as closed with both masks 0, so the client
  // hears of all TYPES.
  player.send(MSG_SHANHAIZHANLING, passStates, TYPES.map((type) => {
    const { isBought = false, taken: [free, paid] = [0, 0] } = passes[type] ?? {};
    return { type, isOpen: isBought, free, paid };
  }), PassAct.query);
}

/** Everybody who sees him there reads his title. */
function showTitle(player: Player): void {
  const shanhaiTitle = titleOf(seasonOf(player).star);
  // A missing title equals 0, and an unchanged one ends here, so the others are not shown the same
  // looks again.
  if ((player.looks.shanhaiTitle ?? 0) === shanhaiTitle) return;
  player.looks.shanhaiTitle = shanhaiTitle;
  player.showLooks();
}

// ---- tasks, stars

function award(player: Player, group: number, index: number): string | undefined {
  const mine = seasonOf(player);
  // Task numbers are 1000 * group + index: group 2, index 3 is row 2003. Each refusal returns
  // before anything is written.
  const task = tasks.row(1000 * group + index);
  const found = bitFor(group, index);
  if (!task || !found) return 'Không có nhiệm vụ này';
  if (mine.taken.includes(task.id)) return 'Nhiệm vụ này đã nhận';
  if ((task.needday ?? 0) > monthOf(player.world).day) return `Ngày thứ ${task.needday} mới nhận được`;
  if (!isMet(player, task.condition)) return 'Chưa đạt điều kiện';
  mine.taken.push(task.id);
  mine.points += task.addpoint;
  player.changed();
  // The client is sent the whole mask that this task belongs to, not just the new bit. It is built
  // from all tasks taken, the new one included since it was pushed above, and ids of other masks
  // are skipped.
  const mask = mine.taken.map((id) => bitFor(groupOf(id), placeIn(id))).reduce((sum, one) => (one?.mask === found.mask ? sum | one.bit : sum), 0);
  player.send(MSG_SHANHAIPROCESS, processAwarded, { group, index, mask, points: mine.points }, ProcessAct.award);
  return undefined;
}

function setStar(player: Player, star: number): void {
  const mine = seasonOf(player);
  // Read before the star changes, so that the difference afterwards is what the star added to his
  // full life.
  const before = player.strength.life;
  mine.star = star;
  player.changed();
  player.send(MSG_SHANHAIPROCESS, processRaised, { star, points: mine.points }, ProcessAct.upLevel);
  const gain = player.strength.life - before;
  // Current life moves by the same amount as the maximum: 700 of 1000 becomes 900 of 1200. If the
  // maximum falls, as a cheat can cause, he keeps at least 1; the dead are left alone.
  if (player.isAlive && gain) player.setLife(Math.max(1, player.life + gain));
  showTitle(player);
}

function raise(player: Player): string | undefined {
  const mine = seasonOf(player);
  // One star at a time, and there is no next row after the highest. Points beyond the price stay:
  // with 130 points and a price of 100, 30 remain.
  const next = stars.row(mine.star + 1);
  if (!next || mine.points < next.needpoint) return 'Tiến độ chưa đạt';
  mine.points -= next.needpoint;
  setStar(player, next.id);
  return undefined;
}

function tellFights(player: Player, sort: number): void {
  player.send(MSG_FIGHTBOSS, times(2, int64), [sort, seasonOf(player).fights[sort] ?? 0], BossAct.killTotal);
}

/**
 * Only counts; the client gets the total when it asks with killTotal.
 */
function fought(player: Player, sort: number): void {
  const { fights } = seasonOf(player);
  fights[sort] = (fights[sort] ?? 0) + 1;
  player.changed();
}

// ---- passes

/** His pass with what its levels ask for; what is taken of it is kept. */
function passOf(player: Player, type: number): PassState {
  const { passes, star } = seasonOf(player);
  // The entry is created in the save if missing. The copy returned below still shares its taken
  // array, so a change inside that array reaches the save, while a change to isBought or value on
  // the copy would not.
  const kept = (passes[type] ??= { isBought: false, taken: [0, 0] });
  return { ...kept, value: star };
}

function buyProgress(player: Player): void {
  const mine = seasonOf(player);
  // Checked before paying, since points are of no use once there is no further star.
  if (!stars.row(mine.star + 1)) return player.tip('Mùa giải đã đạt cấp cao nhất');
  if (!player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num: knbPrices.seasonPoints }])) return;
  mine.points += BOUGHT.points;
  player.changed();
}

/** The mountain-sea season: a month of tasks and stars, five passes, a shop and a ranking. */
export const feature: Feature = {
  functions: {
    SHANHAIPROCESS: { name: 'Mùa Giải Sơn Hải', level: 200 },
    SHANHAIRANK: { name: 'Hạng Mùa Sơn Hải', level: 200 },
    SHANHAIZHANLING: { name: 'Chiến Lệnh Sơn Hải', place: 'offers', level: 200, icon: ['island', 'gold'] },
    SHANHAISHOP: { name: 'Cửa Hàng Mùa', level: 200 },
  },
  pictures: Object.fromEntries(
    ['Sơn Khách', 'Hải Khách', 'Sơn Hải Vương', 'Sơn Hải Thần'].map((text, i) => [`common/img_shjd_text_${i + 1}.png`, { w: 184, h: 56, text }]),
  ),

  publishes: { bossFightNum: (player) => seasonOf(player).fights, shanhaiProLevel: (player) => seasonOf(player).star },
  ranks: { [SEASON_RANKING]: (who, world) => starsIn(who, monthOf(world).number, monthOf(world).day) },
  // Uses starsIn and not seasonOf, so reckoning strength neither settles a month nor resets a
  // record. Without a row for his stars the raise is 0.
  strengthensInMountainSea(player, world) {
    const { number, day } = monthOf(world);
    const row = stars.row(starsIn(player, number, day));
    return { gains: gainsOf(row), raises: { there: row?.fppercent ?? 0 } };
  },

  // Both powers work only on maps of the mountain-sea kind, at SHARE when the pass's power is held
  // and at 0 otherwise.
  passive: (player) => (isKind('isInshanhai', player.saved.map) ? {
    guards: hasPower(player, SeaPower.guards) ? SHARE : 0, strikes: hasPower(player, SeaPower.strikes) ? SHARE : 0,
  } : {}),

  tick: settle,
  newDay: showTitle,

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    // A god is woken by all who are there.
    if (godFloors.some(({ id }) => id === victim.table.id)) for (const player of victim.home.players) fought(player, Fights.gods);
    const winner = winnerOf(victim, killer);
    // From here on only the winner counts, and only for monsters that have a row among the bosses.
    if (!(winner instanceof Player) || !bossesOf(winner.world).rowOf(victim)) return;
    fought(winner, Fights.bosses);
    if (seaRegions.some(({ map }) => map === victim.home.id)) fought(winner, Fights.regions);
  },

  commands: {
    [MSG_FIGHTBOSS]: byAct({ [BossRequest.killTotal]: asks(int64, tellFights) }),
    [MSG_SHANHAIPROCESS]: byAct({
      [ProcessAct.query]: tellSeason,
      [ProcessAct.upLevel](player) {
        const refusal = raise(player);
        if (refusal) player.tip(refusal);
      },
      [ProcessAct.award]: asks(processAsked, (player, { group, index }) => {
        const refusal = award(player, group, index);
        if (refusal) player.tip(refusal);
      }),
    }),
    [MSG_SHANHAIZHANLING]: byAct({
      [PassAct.query]: tellPasses,
      [PassAct.take]: asks(giftAsked, (player, { type, side, level }) => {
        // The type comes from the client, so it is checked against TYPES before its levels are
        // looked up.
        const found = TYPES.includes(type) ? levelsOf(type).find((one) => one.level === level) : undefined;
        const refusal = found ? takeGift(player, passOf(player, type), found, side as Track) : 'Chiến Lệnh không có bậc này';
        if (refusal) player.tip(refusal);
        else player.send(MSG_SHANHAIZHANLING, giftTaken, { type, side, mask: passOf(player, type).taken[side as Track], level }, PassAct.take);
      }),
      [PassAct.takeAll]: asks(int64, (player, type) => {
        if (!TYPES.includes(type)) return;
        takeAllGifts(player, passOf(player, type), levelsOf(type));
        const [free, paid] = passOf(player, type).taken;
        player.send(MSG_SHANHAIZHANLING, allTaken, { type, free, paid }, PassAct.takeAll);
      }),
      [PassAct.buyProgress]: buyProgress,
    }),
  },

  // Products are keyed by giftid, which bought uses to find the pass again. The price is openyb /
  // 100, so 500 becomes 5.
  products: () => Object.fromEntries(passTypes.rows().map(({ id, openyb, giftid }): [number, Product] => [giftid, {
    price: openyb / 100, refuses: (player) => (passOf(player, id).isBought ? 'Đã mua Chiến Lệnh này' : undefined),
  }])),
  bought(player, product) {
    const type = passTypes.rows().find(({ giftid }) => giftid === product)?.id;
    if (!type) return;
    // Called only to create the entry if he has none yet; the assign below needs an object to
    // write into. Masks of free gifts already taken stay as they are.
    passOf(player, type);
    assign(seasonOf(player).passes[type], { isBought: true, boughtMs: player.world.nowMs });
    player.changed();
    player.send(MSG_SHANHAIZHANLING, int64, type, PassAct.open);
  },

  uses: { [seasonBox]: (player, amount) => player.bag.award(...inSeasonBox.map(([item, num]) => [item, num * amount] as const)) },

  cheats: {
    season: {
      about: 'điểm mùa Sơn Hải, số sao, số trận mỗi loại',
      run(player, [points = 100, star, fights]) {
        const mine = seasonOf(player);
        mine.points += points;
        if (fights) for (const sort of Object.values(Fights)) mine.fights[sort] = fights;
        // A star without a row is ignored, so the cheat cannot set one that the table lacks.
        if (star !== undefined && stars.row(star)) setStar(player, star);
        player.changed();
        for (const sort of Object.values(Fights)) tellFights(player, sort);
        tellSeason(player);
      },
    },
    nextmonth: {
      about: 'sang tháng sau',
      // Lands one second after the month's end, clear of the boundary itself.
      run: ({ world }) => world.skip(monthOf(world).endTime - world.nowMs + 1000),
    },
  },
};
