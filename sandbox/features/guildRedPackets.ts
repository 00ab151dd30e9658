/*
 * Lets guild members share silver through packets that the others open one share at a time. Each
 * guild keeps its own list, and everything that reads it goes through `waiting`, which first drops
 * what has expired. The shares of a packet are cut when it is posted; `take` then deals them out
 * in the order of opening, and the handler pays the silver into the bag. Beside these stands a
 * special packet that is stored nowhere: its worth is worked out from the KNB that the guild has
 * spent today, and a player has it once a day.
 */
import { Commands } from '#game/net/Commands';
import { int64, type ValueOf } from '#game/net/record';
import {
  FREE_OPENINGS,
  MOST_WAITING,
  openedPackets,
  RedPackAct,
  redPacket,
  redPackets,
  redPackResult,
  sendRequest,
  SHARES,
  specialPacket,
} from '#modules/xianmeng/RedPackRecords';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { type Guild, guildOf, liveGuilds, nameOf, ofGuild, othersOf, presentOf, today } from '../server/guilds';
import type { Player } from '../server/Player';
import { tooFew } from '../server/refusals';
import { asks, byAct, inPackets } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { hasCard } from './account';

/**
 * `shares` is cut in advance, and the entry at each place in `opened` has had the share at the
 * same place. So `opened.length` is at once the number of openings and the index of the next
 * share.
 */
interface Packet {
  id: number;
  from: number;
  kind: number;
  endsMs: number;
  blessing: string;
  shares: number[];
  /** By who has opened it, in order. */
  opened: { id: number; amount: number }[];
}

const silver = 4;
const knb = 5;
const [silverCard, goldCard] = [1, 2];
/**
 * Records in one network message, not shares in a red packet.
 */
const perPacket = 4;
const openedPerPacket = 100;
/** Others open one, or send one, about as often. */
const opensEveryMs = 7000;
const sendsEveryMs = 60_000;
/**
 * Counts just the waiting packets whose sender has no account, so those of players do not hold the
 * others back.
 */
const mostFromOthers = 6;
/** Of what all members spend, each finds a part in a packet of his own: so much silver for each KNB. */
const special = { least: 3000, perKnb: 20 };
const blessings = ['Chúc cả nhà ngủ ngon!', 'Trà nóng đây!', 'Ai còn thức thì mở', 'Cho vui cửa vui nhà'];

/**
 * Ids are counted for each guild by itself, so two guilds can hold packets with the same id.
 */
const kept = (guild: Guild) => ofGuild(guild, 'redpackets', () => ({ nextId: 1, packets: [] as Packet[] }));
/**
 * Stores the filtered list and returns that very array, which is why `add` can push to it. An
 * array from an earlier call is no longer the stored one. Emptied packets stay until they expire,
 * so their results can still be asked for.
 */
const waiting = (world: World, guild: Guild): Packet[] => {
  const mine = kept(guild);
  mine.packets = mine.packets.filter(({ endsMs }) => endsMs > world.nowMs);
  return mine.packets;
};
const openings = (player: Player) => player.daily('redpackets', () => ({ plain: 0, special: false }));
/**
 * With 250 KNB spent today it holds 3000 + 20 * 250 = 8000 silver.
 */
const specialOf = (world: World, guild: Guild) => special.least + Math.floor(special.perKnb * today(world, guild, 'spent', () => ({ knb: 0 })).knb);

/** Red packets: silver that members share out among the guild. */
export const feature: Feature = {
  functions: {
    XIANMENG_REDPACK: { name: 'Lì Xì', level: 25, icon: ['envelope', 'red'] },
    TIPS_BANGREDPACK: { name: 'Lì Xì', place: 'activities', level: 25, icon: ['envelope', 'red'] },
  },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [RedPackAct.query]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild) return;
        const packets = waiting(world, guild).filter((packet) => !isEmpty(packet));
        for (const { isFirst, part } of inPackets(
          packets.map((packet) => facts(world, packet)),
          perPacket,
        ))
          player.send(Commands.MSG_GANG, redPackets, { isFirst, memberlist: part }, RedPackAct.query);
        // Among the packets that still have shares, those he has opened himself, with how many
        // openings each has had.
        const opened = packets.filter((packet) => hasOpened(packet, player.id)).map(({ id, opened: all }) => ({ idRed: id, ucNum: all.length }));
        for (const { isFirst, part } of inPackets(opened, openedPerPacket))
          player.send(Commands.MSG_GANG, openedPackets, { openTimes: openings(player).plain, isFirst, opened: part }, RedPackAct.opened);
        // 0 tells him that he has had today's special packet.
        player.send(Commands.MSG_GANG, specialPacket, openings(player).special ? 0 : specialOf(world, guild), RedPackAct.special);
      },

      [RedPackAct.open]: asks(int64, (player, id, world) => {
        const guild = guildOf(world, player.id);
        const packet = guild && waiting(world, guild).find((one) => one.id === id);
        if (!packet) return player.tip('Lì xì này không còn nữa');
        const mine = openings(player);
        // Whoever has opened it before skips the taking and just sees the result again, so asking
        // twice never pays twice.
        if (!hasOpened(packet, player.id)) {
          // The daily limit holds for kind 1 alone, and the silver card lifts it.
          if (packet.kind === 1 && mine.plain >= FREE_OPENINGS && !hasCard(player, silverCard)) return player.tip('Hôm nay bạn đã mở đủ 3 Lì Xì Giấy');
          const amount = take(world, guild, packet, player.id);
          if (amount === undefined) player.tip('Chậm mất rồi, lì xì đã hết');
          else {
            // Counted only after `take` has found a share: coming too late uses up none of the
            // day's openings.
            if (packet.kind === 1) mine.plain += 1;
            player.bag.give(silver, amount);
          }
        }
        tellResult(player, packet);
      }),

      [RedPackAct.send]: asks(sendRequest, (player, { kind, shares, blessing }, world) => {
        const guild = guildOf(world, player.id);
        const row = rowOf(world, kind);
        // Written as a negated range so that a count that is not a number is refused too.
        if (!guild || !row || !(shares >= SHARES.least && shares <= SHARES.most)) return;
        // The item is taken from the bag last, once guild, kind, count and room in the list are
        // settled, so a refusal costs nothing.
        if (waiting(world, guild).length >= MOST_WAITING) player.tip('Có quá nhiều lì xì đang chờ');
        else if (player.bag.take(row.item)) post(world, guild, player.id, kind, shares, blessing);
        else player.tip(tooFew(player, row.item));
      }),

      [RedPackAct.special]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || openings(player).special) return;
        if (!hasCard(player, goldCard)) return player.tip('Cần Thẻ Vàng để mở lì xì này');
        openings(player).special = true;
        // Worked out at the moment of opening: KNB that the guild spends later in the day no
        // longer adds to what he got.
        player.bag.give(silver, specialOf(world, guild));
        player.send(Commands.MSG_GANG, specialPacket, 0, RedPackAct.special);
      },
    }),
  },

  spent({ world, id }, type, amount) {
    const guild = type === knb ? guildOf(world, id) : undefined;
    if (guild) today(world, guild, 'spent', () => ({ knb: 0 })).knb += amount;
  },

  /** What members have put in goes with them. They have heard of it, and ask what waits in their new guild; to the others it is new. */
  merged(world, from, into) {
    // `from.members` must still list those who moved, or they would be told of their own old
    // packets as new ones.
    const others = presentOf(world, into).filter(({ id }) => !from.members.some((member) => member.id === id));
    today(world, into, 'spent', () => ({ knb: 0 })).knb += today(world, from, 'spent', () => ({ knb: 0 })).knb;
    // Each packet gets a number from the new guild's counter, as its old one may be in use there.
    // Its `opened` list comes along, so nobody can open it a second time after the move.
    for (const packet of waiting(world, from).filter((one) => !isEmpty(one))) add(world, into, { ...packet, id: kept(into).nextId++ }, others);
  },

  start(world) {
    const others = (guild: Guild): number[] => othersOf(world, guild).map(({ id }) => id);
    liveGuilds(world, opensEveryMs, (guild) => {
      // One opening at most for each guild and round: the first packet with a share left goes to
      // the first of the others who has not had it. The amount is noted in the packet but paid
      // into no bag.
      const packet = waiting(world, guild).find(({ opened, shares }) => opened.length < shares.length);
      const one = packet && others(guild).find((id) => !hasOpened(packet, id));
      if (one) take(world, guild, packet, one);
    });
    liveGuilds(world, sendsEveryMs, (guild) => {
      const all = others(guild);
      if (all.length && waiting(world, guild).filter(({ from }) => !world.file.withId(from)?.account).length < mostFromOthers)
        post(world, guild, oneOf(all), 1, 10, oneOf(blessings));
    });
  },

  cheats: {
    redpacket: {
      about: 'loại lì xì mà người khác gửi',
      // Sends in the name of the last member on the list, and asks for neither the item nor room
      // among the waiting packets.
      run: ({ world, id }, [kind = 1, shares = 5]) => {
        const guild = guildOf(world, id);
        if (guild) post(world, guild, guild.members.at(-1)!.id, kind, shares, oneOf(blessings));
      },
    },
  },
};

/**
 * Nothing for an unknown kind. The send handler checks that; `post` does not, and needs a kind
 * that has a row.
 */
const rowOf = (world: World, kind: number) => world.rows<{ item: number; gives: number }>('gangredpacket')[kind];
const hasOpened = ({ opened }: Packet, id: number): boolean => opened.some((one) => one.id === id);
const isEmpty = ({ opened, shares }: Packet): boolean => opened.length >= shares.length;

/**
 * The client learns how many shares there are, but not how large they are.
 */
function facts(world: World, { id, from, kind, endsMs, blessing, shares }: Packet): ValueOf<typeof redPacket> {
  return { idRed: id, idSend: from, name: nameOf(world, from), ucType: kind, ucTotalNum: shares.length, ends: longDate(endsMs), blessing };
}

/**
 * Charges nobody: whoever calls it has to take the price first. The packet lasts until the world's
 * midnight.
 */
function post(world: World, guild: Guild, from: number, kind: number, count: number, blessing: string): void {
  add(world, guild, { id: kept(guild).nextId++, from, kind, endsMs: world.midnightMs, blessing, shares: split(rowOf(world, kind).gives, count), opened: [] });
}

function add(world: World, guild: Guild, packet: Packet, told = presentOf(world, guild)): void {
  waiting(world, guild).push(packet);
  world.changed();
  for (const player of told) player.send(Commands.MSG_GANG, redPacket, facts(world, packet), RedPackAct.add);
}

/** Nobody knows what he will find: of what is left up to twice the even share. */
function split(total: number, count: number): number[] {
  // For 100 in 4 shares the first is drawn from 0 to 50 and held between 1 and 97. If it is 40,
  // then 60 remain for 3, and the next is drawn from 0 to 40.
  let left = total;
  return Array.from({ length: count }, (_, i) => {
    const rest = count - i;
    // The upper bound keeps 1 back for each share still to come, and the last share takes all that
    // is left, so the shares add up to `total` exactly. This needs a `total` of at least `count`.
    const share = rest === 1 ? left : Math.max(1, Math.min(left - rest + 1, Math.round(Math.random() * 2 * (left / rest))));
    left -= share;
    return share;
  });
}

function tellResult(player: Player, { id, opened }: Packet): void {
  const memberlist = opened.map((one) => ({ name: nameOf(player.world, one.id), amount: one.amount }));
  player.send(Commands.MSG_GANG, redPackResult, { idRed: id, ucNum: opened.length, memberlist }, RedPackAct.open);
}

/** What somebody finds in a packet; nothing when others were faster. Who has none of it hears that it is empty. */
function take(world: World, guild: Guild, packet: Packet, id: number): number | undefined {
  // Does not look whether this member has had a share already; callers ask `hasOpened` first.
  const amount = packet.shares[packet.opened.length];
  if (amount === undefined) return undefined;
  packet.opened.push({ id, amount });
  world.changed();
  // Runs when the last share goes. The one who has just taken it is in `opened` by now and is left
  // out here; the open handler answers him.
  if (isEmpty(packet)) for (const player of presentOf(world, guild)) if (!hasOpened(packet, player.id)) tellResult(player, packet);
  return amount;
}
