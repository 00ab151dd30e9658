/*
 * Keeps a guild's nine-pen corral, where each pen earns points for its owner by the minute. No
 * timer pays them out: count works out what is due since countedMs whenever somebody asks, so
 * whatever changes or shows the pens has to go through count first. Requests from players and the
 * periodic round for members nobody plays both end in place, which decides who gets a pen. Points
 * belong to the guild's record of the day, while chests taken are noted with the player, and
 * guildDayOver joins the two to mail what is left.
 */
import { assign } from '#engine/assign';
import type { corralPoints } from '#game/items/itemLookups';
import { ItemPosition } from '#game/items/ItemPosition';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import type { corralChests } from '#modules/xianmengcorral/corralTables';
import { CorralAct, type CorralPen, corralPrizes, corralState, HOURS, PENS, replaceRequest, WORSHIP_ITEM } from '#modules/xianmengcorral/XmCorralRecords';
import { XmCorralStringTable as T } from '#modules/xianmengcorral/XmCorralStringTable';
import { lineType } from '../pieces';
import { dayOf } from '../players/PlayerFile';
import { isWorn } from '../server/Bag';
import { anyBelow, chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { heldBy } from '../server/growth';
import { type Guild, guildOf, liveGuilds, othersOf, presentOf, today } from '../server/guilds';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { isRival } from '../server/rivals';
import type { World } from '../server/World';

const minuteMs = 60_000;
const dayMs = 86_400_000;
const othersEveryMs = 20_000;
const topRank = 4;
/**
 * Rank comes first and place second; place is an offset from the first little-beast position, 0 to
 * 5 in the calls here.
 */
const beast = (rank: number, place = 0): number => lineType(ItemPosition.ITEMPOSITION_MINIKERUN2_SPE1 + place, 6, rank);

/**
 * Points are keyed by player id and outlast the pen, so somebody driven out keeps what he has
 * earned. countedMs is the moment up to which minutes have been paid; it starts at the record's
 * creation, so time before that earns nothing.
 */
interface Corral { pens: CorralPen[]; points: Record<number, number>; countedMs: number }
const corral = (world: World, guild: Guild) => today(world, guild, 'corral', (): Corral => ({ pens: [], points: {}, countedMs: world.nowMs }));
/**
 * Bit n of mask stands for the chest with id n: a mask of 5 means that chests 0 and 2 are taken.
 */
interface Had { mask: number; hasWorshipped: boolean }
const had = (player: Player) => player.daily('corral', (): Had => ({ mask: 0, hasWorshipped: false }));

/** Little beasts of members earn points in the guild's pens, from the morning till late. */
export const feature: Feature = {
  functions: { XIANMENG_CORRAL: { name: 'Chuồng Thú', level: 50, icon: ['fox-head', 'pink'] } },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [CorralAct.query]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (guild) show(world, guild, player);
      },
      [CorralAct.replace]: asks(replaceRequest, (player, { position, itemTypeId }, world) => {
        const guild = guildOf(world, player.id);
        // The owner's id comes from the player who asks, not from the request, so nobody can bring
        // a beast in another's name.
        const refusal = guild ? place(world, guild, { playerId: player.id, itemTypeId, position }) : T.joinGuildFirst;
        if (refusal) player.tip(refusal);
      }),
      [CorralAct.remove]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (guild) takeOut(world, guild, player.id);
      },
      [CorralAct.prizes]: tellPrizes,
      [CorralAct.worship]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || !corral(world, guild).pens.length) return player.tip(T.noKing);
        // The flag is set only once pays has handed the item over, so a full pack leaves the day's
        // worship open.
        if (!had(player).hasWorshipped && pays(player, WORSHIP_ITEM, 1)) had(player).hasWorshipped = true;
        player.changed();
      },
      [CorralAct.award]: asks(int64, (player, id, world) => {
        const guild = guildOf(world, player.id);
        const row = world.rows<ReturnType<typeof corralChests.rows>[number]>('gangcorralreward')[id];
        // The id comes from the client, so an id without a row is refused. For chest 3 the test is
        // mask & 8. Bit operators work on 32 bits, so chest ids have to stay below 32. pointsBy
        // settles the minutes up to now before comparing.
        if (!guild || !row || had(player).mask & (2 ** id) || pointsBy(world, guild, player.id) < row.points) return player.tip(T.notReached);
        // Adding equals setting the bit only because the check above has found it unset; adding it
        // twice would spill into the next chest's bit.
        if (pays(player, row.item, row.num)) had(player).mask += 2 ** id;
        player.changed();
      }),
    }),
  },

  /** Chests that a member's beast has earned, and he has not taken, come by mail. */
  guildDayOver(world, guild, day, { corral: kept }) {
    if (!kept) return;
    // Settles that day up to its own end and no further: for yesterday, one day is taken off the
    // coming midnight, which gives the midnight that began today.
    const { points } = count(world, kept as Corral, world.midnightMs - (world.today - day) * dayMs);
    // Works on saved files rather than on players, so members who are away get their chests too.
    // Members without points are passed over.
    for (const saved of guild.members.flatMap(({ id }) => (points[id] ? (world.file.withId(id) ?? []) : []))) {
      // No record for that day means that he took nothing, hence mask 0.
      const mask = dayOf<Had>(saved, day, 'corral')?.mask ?? 0;
      const left = Object.values(world.rows<ReturnType<typeof corralChests.rows>[number]>('gangcorralreward'))
        .filter((row) => points[saved.id] >= row.points && !(mask & (2 ** row.id)));
      if (!isRival(saved)) world.mail(saved, left, 'Chuồng Thú');
    }
  },

  leftGuild(world, guild, id) {
    if (corral(world, guild).pens.some(({ playerId }) => playerId === id)) takeOut(world, guild, id);
  },

  /** What members' beasts have earned today counts on, and they look for free pens. */
  merged(world, from, into) {
    // Each guild is settled with its own pens and neighbours first. Were the pens moved before
    // that, the old guild's unpaid minutes would be reckoned by the other's clock and neighbours.
    for (const guild of [from, into]) count(world, corral(world, guild));
    const [old, kept] = [from, into].map((guild) => corral(world, guild));
    assign(kept.points, old.points);
    for (const pen of old.pens) {
      // Takes the lowest free number. Pens count from 1, so a found position is never falsy; when
      // there is none, the beast loses its place but its points have already gone over.
      const free = Array.from({ length: PENS }, (_, i) => i + 1).find((position) => !kept.pens.some((one) => one.position === position));
      if (free) kept.pens.push({ ...pen, position: free });
    }
  },

  start: (world) =>
    liveGuilds(world, othersEveryMs, (guild) => {
      // The pens are read from what count returns, since it swaps in a new list without the beasts
      // that are gone.
      const { pens } = count(world, corral(world, guild));
      const idle = othersOf(world, guild).filter(({ id }) => !pens.some(({ playerId }) => playerId === id));
      // They leave some pens free, and seldom drive somebody out.
      if (!idle.length || (pens.length > PENS / 2 && !chance(0.05))) return;
      // The pen is picked blindly, filled or not. A refusal from place is dropped here, and the
      // next round tries again.
      place(world, guild, { playerId: oneOf(idle).id, itemTypeId: beast(1 + anyBelow(topRank), anyBelow(6)), position: 1 + anyBelow(PENS) });
    }),

  cheats: {
    beast: { about: 'đeo một Dị Thú nhỏ: bậc (1-4) và chỗ (0-5)', run(player, [rank = 1, at = 0]) {
      const type = beast(rank, at);
      player.bag.give(type);
      player.bag.wear(player.bag.items.find((item) => item.type === type)!, ItemPosition.ITEMPOSITION_MINIKERUN2_SPE1 + at);
    } },
    corral: { about: 'thêm Điểm Chuồng Thú', run({ world, id }, [points = 300]) {
      const guild = guildOf(world, id);
      if (!guild) return;
      // count replaces the list of pens but changes points in place, so the object picked on the
      // left is still the right one after pointsBy has run on the right.
      corral(world, guild).points[id] = pointsBy(world, guild, id) + points;
      world.changed();
      for (const player of presentOf(world, guild)) show(world, guild, player);
    } },
  },
};

/**
 * Tells whether the item was handed over. Callers mark the reward as taken only on true, so a full
 * pack costs the player nothing but a message.
 */
const pays = (player: Player, item: number, num: number): boolean => {
  if (!player.bag.fits([item, num])) {
    player.tip(packIsFull);
    return false;
  }
  player.bag.award([item, num]);
  return true;
};

/** What a beast earns in a minute, and what it gives to its neighbours. */
function worth(world: World, itemTypeId: number) {
  // An unknown item type has no position, matches no row and is worth 0, which place then refuses.
  const { equipposition } = world.rows<{ equipposition?: number }>('itemtype')[itemTypeId] ?? {};
  const row = Object.values(world.rows<ReturnType<typeof corralPoints.rows>[number]>('gangcorralpoints')).find(({ pos }) =>
    pos.split('|').includes(String(equipposition)),
  );
  // The last three digits of the type multiply rankpoint: with foundation 10 and rankpoint 5, a
  // type ending in 003 earns 10 + 5 * 3 = 25 a minute.
  return { own: row ? (row.foundation ?? 0) + (row.rankpoint ?? 0) * (itemTypeId % 1000) : 0, forOthers: row?.specialpoint ?? 0 };
}

/** Pens stand in three rows of three. */
function areNeighbours(a: number, b: number): boolean {
  // Pens 2 and 5 differ by one row and no column, so they touch. Pens 3 and 4 follow each other in
  // number but lie two columns and one row apart, which makes 3, so they don't. A pen is not its
  // own neighbour, as the sum is 0.
  const [across, down] = [(a - 1) % 3 - (b - 1) % 3, Math.floor((a - 1) / 3) - Math.floor((b - 1) / 3)];
  return Math.abs(across) + Math.abs(down) === 1;
}

/** Whether somebody still has the beast that he has brought: one that he has thrown away or melted earns nothing. */
function isThere(world: World, { playerId, itemTypeId }: CorralPen): boolean {
  // An owner without an account, or without a file, passes unchecked; the look at what is held
  // applies to those with an account.
  const owner = world.file.withId(playerId);
  return !owner?.account || heldBy(owner).some(({ type }) => type === itemTypeId);
}

/** Gives out the points of the whole minutes that have gone by, up to the end of that day. */
function count(world: World, kept: Corral, endsMs = world.midnightMs): Corral {
  const { pens, points } = kept;
  const nowMs = Math.min(world.nowMs, endsMs);
  const minutes = Math.floor((nowMs - kept.countedMs) / minuteMs);
  if (minutes <= 0) return kept;
  // Done before paying, so a beast that is gone earns nothing for the whole unpaid stretch and
  // cheers no neighbour either.
  kept.pens = pens.filter((pen) => isThere(world, pen));
  const midnight = endsMs - dayMs;
  // The part of the stretch that falls within opening hours. It turns negative when the stretch
  // lies wholly outside them, and the payment below raises that to 0. If pens opened at 10:00, a
  // stretch from 9:30 to 10:20 would hold 50 minutes, of which 20 are paid.
  const open = Math.min(nowMs, midnight + HOURS.closes * 60 * minuteMs) - Math.max(kept.countedMs, midnight + HOURS.opens * 60 * minuteMs);
  // Moves on by whole minutes, not to nowMs: after 2 minutes 30 seconds two are paid, and the 30
  // seconds wait for the next count. Closed minutes are used up as well.
  kept.countedMs += minutes * minuteMs;
  for (const { playerId, itemTypeId, position } of kept.pens) {
    const cheered = kept.pens
      .filter((other) => areNeighbours(position, other.position))
      .reduce((sum, other) => sum + worth(world, other.itemTypeId).forOthers, 0);
    // Rounding the open time up can give one minute more than has been counted, 3 for 2 minutes 30
    // seconds, so minutes caps it.
    points[playerId] = (points[playerId] ?? 0) + (worth(world, itemTypeId).own + cheered) * Math.max(0, Math.min(minutes, Math.ceil(open / minuteMs)));
  }
  world.changed();
  return kept;
}

const pointsBy = (world: World, guild: Guild, id: number): number => count(world, corral(world, guild)).points[id] ?? 0;

/** Brings a beast to a pen; a refusal where it may not. */
function place(world: World, guild: Guild, pen: CorralPen): string | undefined {
  // Undefined for somebody who is not in the world; the check that the beast is worn is then
  // skipped.
  const player = world.players.get(pen.playerId);
  const own = worth(world, pen.itemTypeId).own;
  // Settled before anything changes, so those now in the pens are paid with the neighbours they
  // had. The pen looked up next has to come from this new list.
  const kept = count(world, corral(world, guild));
  const before = kept.pens.find(({ position }) => position === pen.position);
  if (world.hour < HOURS.opens || world.hour >= HOURS.closes) return T.penHours;
  if (!own || pen.position < 1 || pen.position > PENS || (player && !player.bag.items.some((item) => isWorn(item) && item.type === pen.itemTypeId)))
    return T.noKerun;
  // Someone who already holds this very pen may go on and put a better beast in it; a second pen
  // is refused.
  if (before?.playerId !== pen.playerId && kept.pens.some(({ playerId }) => playerId === pen.playerId)) return T.oneKerunEach;
  // Only a strictly better beast takes a filled pen, his own included: 25 against 25 is refused,
  // 30 against 25 gets in. Neighbours' bonuses do not count here.
  if (before && worth(world, before.itemTypeId).own >= own) return T.betterKerun;
  kept.pens = [...kept.pens.filter((one) => one !== before), pen];
  world.changed();
  return undefined;
}

function takeOut(world: World, guild: Guild, id: number): void {
  // Pays the beast's minutes up to now before it goes; the points stay in the record.
  const kept = count(world, corral(world, guild));
  kept.pens = kept.pens.filter(({ playerId }) => playerId !== id);
  world.changed();
}

function show(world: World, guild: Guild, player: Player): void {
  // The order of the fields matters: pointsBy settles first, so the pens read after it no longer
  // hold beasts that are gone.
  player.send(Commands.MSG_GANG, corralState, { points: pointsBy(world, guild, player.id), reserved: 0, pens: corral(world, guild).pens }, CorralAct.query);
}

function tellPrizes(player: Player): void {
  player.send(Commands.MSG_GANG, corralPrizes, had(player), CorralAct.prizes);
}
