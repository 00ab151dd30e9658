/*
 * Keeps what a guild has won together until somebody gets it. `put` fills the store, once a day
 * when the first member looks, and `hand` moves each item to a member, whether an officer gives
 * it, a member takes it or the timer finds its time run out. The damage that `noteFight` records
 * for the day becomes a rank in `statesOf`, which both the client's list and the timer go by.
 * Gifts are counted for the whole world and not for each guild, so changing guilds brings no more
 * of them.
 */
import { assign } from '#engine/assign';
import { ItemPosition } from '#game/items/ItemPosition';
import { Commands } from '#game/net/Commands';
import { itemInfo, itemInfoAction } from '#game/net/ItemRecords';
import { int64, times, type ValueOf } from '#game/net/record';
import { giftLog, giftResult, giftStates, WarehouseAct } from '#modules/xianmeng/WarehouseRecords';
import { Post } from '#modules/xianmeng/XianmengRecords';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { type Guild, guildOf, guilds, liveGuilds, type Member, memberOf, nameOf, ofGuild, postOf, presentOf, tellGuild, today } from '../server/guilds';
import type { Player } from '../server/Player';
import { asks, byAct, inPackets } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { redPackets } from '../tables/itemtype.guild';

interface Kept {
  id: number;
  type: number;
  endsMs: number;
}

const hourMs = 3_600_000;
const keptHours = 30;
const arriveADay = 5;
const giftsADay = 2;
const mostLines = 40;
const looksEveryMs = 30_000;
const perPacket = 40;
const linesPerPacket = 8;
/** What the fight against the boss of all guilds leaves there. */
const spoils = [980000761, 980000930, 960000012, redPackets[1].id, redPackets[2].id, 980001500];
/**
 * These numbers go to the client in `giftResult`, so their values are part of the protocol.
 */
const Result = { done: 0, gone: 1, enough: 2, full: 3, notYours: 5, away: 6 } as const;

/**
 * The log holds finished lines, the newest first.
 */
const store = (guild: Guild) => ofGuild(guild, 'warehouse', () => ({ nextId: 1, items: [] as Kept[], log: [] as string[] }));
/** `fought`: what members have done today against the boss of all guilds, once that is over. */
const day = (world: World, guild: Guild) => today(world, guild, 'gifts', () => ({ fought: {} as Record<number, number>, hasArrived: false }));
/** Today's gifts by who had them: whoever changes his guild has had them all the same. */
function giftsHad(world: World): Record<number, number> {
  // The count starts anew at the first look on another day, so nothing has to run at midnight.
  // Read it through this function only, or yesterday's gifts still count.
  const kept = world.memory('guildgifts', () => ({ day: 0, had: {} as Record<number, number> }));
  if (kept.day !== world.today) assign(kept, { day: world.today, had: {} });
  return kept.had;
}

/** What a guild wins together, and who gets it. */
export const feature: Feature = {
  functions: { XIANMENG_WAREHOUSE: { name: 'Kho Tiên Minh', level: 30, icon: ['swap-bag', 'gold'] } },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [WarehouseAct.query]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild) return;
        // Must come before the store is read: the first look of the day is what brings the day's
        // items.
        arrive(world, guild);
        if (store(guild).items.length) show(guild, store(guild).items, [player]);
      },
      [WarehouseAct.give]: asks(times(2, int64), (player, [member, item], world) => {
        const guild = guildOf(world, player.id);
        if (!guild) return;
        const [own, his] = [postOf(guild, player.id), postOf(guild, member)];
        // A smaller number is a higher post. The giver has to be deputy or above and the receiver
        // strictly below him, so nobody can give to himself or to an equal in this way.
        const isBelow = own <= Post.deputy && his > own;
        const result = isBelow ? hand(world, guild, item, member, 1, player.id) : Result.notYours;
        player.send(Commands.MSG_GANG, giftResult, { result, itemId: item }, WarehouseAct.give);
      }),
      [WarehouseAct.get]: asks(int64, (player, item, world) => {
        const guild = guildOf(world, player.id);
        // Taking for oneself needs no post, but falls under the same daily limit as being given
        // something.
        if (guild) player.send(Commands.MSG_GANG, giftResult, { result: hand(world, guild, item, player.id, 3, player.id), itemId: item }, WarehouseAct.get);
      }),
      [WarehouseAct.log]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        for (const { isFirst, part } of inPackets(guild ? store(guild).log : [], linesPerPacket))
          player.send(Commands.MSG_GANG, giftLog, { isFirst, lines: part }, WarehouseAct.log);
      },
      [WarehouseAct.gifts]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        for (const { isFirst, part } of inPackets(guild ? statesOf(world, guild) : [], perPacket))
          player.send(Commands.MSG_GANG, giftStates, { isFirst, members: part }, WarehouseAct.gifts);
      },
    }),
  },

  merged: takeOver,
  /** What nobody was given goes to who has fought best. */
  start: (world) => liveGuilds(world, looksEveryMs, (guild) => {
    // `filter` makes a list of its own, so `hand` may take items out of the store while this loop
    // runs.
    for (const { id } of store(guild).items.filter(({ endsMs }) => endsMs <= world.nowMs)) {
      // Where nobody has fought today, who has the highest post comes first.
      const ranked = statesOf(world, guild).sort((a, b) => (a.rank || Infinity) - (b.rank || Infinity) || postOf(guild, a.id) - postOf(guild, b.id));
      // Rank 0 means no damage and sorts as Infinity; between two of those the difference is NaN,
      // which is falsy, so the post decides. Members are tried in turn until one can have the
      // item, which passes over players who are offline. If nobody can, it stays and is tried
      // again next round.
      ranked.find((best) => hand(world, guild, id, best.id, 2) === Result.done);
    }
  }),

  cheats: {
    warehouse: {
      about: 'thêm bấy nhiêu món vào kho Tiên Minh',
      run({ world, id }, [count = 1]) {
        const guild = guildOf(world, id);
        if (guild) put(world, guild, count);
      },
    },
  },
};

function arrive(world: World, guild: Guild): void {
  // The flag lives in the day's record, so it is false again on a new day.
  const now = day(world, guild);
  if (now.hasArrived) return;
  now.hasArrived = true;
  put(world, guild, arriveADay);
}

function put(world: World, guild: Guild, count: number): void {
  const kept = store(guild);
  // The guild's id is part of the item's: the first item of guild 7 is 70001, so items can change
  // guilds and keep their ids. Five items end after 30, 26, 22, 18 and 14 hours. From the ninth
  // on, which only the cheat can ask for, the time is already past and the timer hands them out.
  const fresh = Array.from({ length: count }, (_, i): Kept => ({
    id: guild.id * 10_000 + kept.nextId++,
    type: oneOf(spoils),
    endsMs: world.nowMs + (keptHours - 4 * i) * hourMs,
  }));
  kept.items.push(...fresh);
  world.changed();
  show(guild, fresh, presentOf(world, guild));
}

/** The store of a guild that has joined another one. */
function takeOver(world: World, from: Guild, into: Guild): void {
  // `splice(0)` empties the old store as it reads it, so no item is in both guilds.
  const items = store(from).items.splice(0);
  // Damage is kept by member id, so those who join keep their standing in the new guild's ranking.
  // Whether the day's items have arrived there is left as it was.
  assign(day(world, into).fought, day(world, from).fought);
  store(into).items.push(...items);
  if (items.length) show(into, items, presentOf(world, into));
}

function show(guild: Guild, items: readonly Kept[], players: readonly Player[]): void {
  const records = items.map(({ id, type, endsMs }) =>
    itemInfo.make({ id: 1, ownerId: guild.id, itemId: id, type, amount: 1, position: ItemPosition.ITEMPOSITION_XIANMENG_DEPOTITEM, time: endsMs }),
  );
  // At most 8 records go in one message; 20 items make messages of 8, 8 and 4.
  for (const player of players) for (let i = 0; i < records.length; i += 8) player.send(Commands.MSG_ITEMINFO, itemInfoAction, records.slice(i, i + 8));
}

/** Hands something over; `kind` is that of its line in the log. */
function hand(world: World, guild: Guild, itemId: number, member: number, kind: number, giver?: number): number {
  // All refusals come before the first change, so any result but `done` leaves store, log and
  // counts as they were.
  const kept = store(guild);
  const item = kept.items.find(({ id }) => id === itemId);
  const had = giftsHad(world);
  if (!item || !memberOf(guild, member)) return Result.gone;
  // Kind 2 is the timer's: it neither heeds the daily limit nor counts towards it, and does not
  // ask for room in the bag.
  if (kind !== 2 && (had[member] ?? 0) >= giftsADay) return Result.enough;
  const player = world.players.get(member);
  if (player && !player.bag.fits([item.type, 1]) && kind !== 2) return Result.full;
  const saved = world.file.withId(member);
  // A member with an account has to be online to receive. For one without, nothing goes into a
  // bag, yet the item leaves the store and is logged like any other.
  if (player) player.bag.award([item.type, 1]);
  else if (saved?.account) return Result.away;
  if (kind !== 2) had[member] = (had[member] ?? 0) + 1;
  kept.items = kept.items.filter((one) => one !== item);
  // Kind, date, giver, receiver and item type, parted by '>'. Without a giver the guild's own name
  // stands there.
  kept.log.unshift([kind, longDate(world.nowMs), giver ? nameOf(world, giver) : guild.name, nameOf(world, member), item.type].join('>'));
  // The minimum matters: setting a larger length would fill a short log with empty places.
  kept.log.length = Math.min(kept.log.length, mostLines);
  world.changed();
  tellGuild(world, guild, Commands.MSG_GANG, int64, itemId, WarehouseAct.gone);
  return Result.done;
}

/** The fight against the boss of all guilds is over. Those whom nobody plays have done as well as their post and number say, wherever they were. */
export function noteFight(world: World, damage: ReadonlyMap<number, number>): void {
  // The same id gives the same figure every time. Id 12 with post 3 makes 12 * 7919 = 95028, of
  // which 5028 remains after 90,000, times 7 - 3 = 20,112. A member with an account who did no
  // damage gets 0.
  const invented = ({ id, post }: Member): number => (world.file.withId(id)?.account ? 0 : ((id * 7919) % 90_000) * (7 - post));
  for (const guild of guilds(world).all)
    day(world, guild).fought = Object.fromEntries(guild.members.map((member) => [member.id, damage.get(member.id) ?? invented(member)]));
  world.changed();
}

/**
 * Members without damage are left out of `order`, where `indexOf` gives -1 and so rank 0. Damages
 * of 900, 0 and 1500 become ranks 2, 0 and 1. `time` is how many gifts each may still have today.
 */
export function statesOf(world: World, guild: Guild): ValueOf<typeof giftStates>['members'] {
  const { fought: damage } = day(world, guild);
  const had = giftsHad(world);
  const order = guild.members.filter(({ id }) => damage[id]).sort((a, b) => damage[b.id] - damage[a.id]).map(({ id }) => id);
  return guild.members.map(({ id }) => ({ id, time: Math.max(0, giftsADay - (had[id] ?? 0)), rank: order.indexOf(id) + 1, dmg: damage[id] ?? 0 }));
}
