/*
 * Runs carriages that players send off, that others rob on the way, and whose goods guild members
 * can win back. A carriage lives in its owner's saved memory: depart puts it there, rob and steal
 * add robbers, winBack takes them out, and tick finds it due and has arrive pay the owner. Whether
 * one is on the road is not stored but worked out by carriageOf from the start time and from the
 * fights going on for it. Those fights are kept only in memory, in atIt, so each holdUp needs its
 * release when the fight ends. Made-up rivals send, rob and get robbed through the same records,
 * so the road is not empty with few players.
 */
import { type Reward, rewardsOf } from '#game/items/rewards';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { WESTERNHEAVENPROXY } from '#game/net/commands/teamActs';
import { int64, times } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { ESCORT_MS, doubleHours, EscortItem, QUALITIES, ROBBERY_MS } from '#modules/westernheaven/rules';
import {
  EscortAct,
  escortCalls,
  EscortState,
  escortUser,
  type WesternHeavenLootInfo,
  lootInfo,
  lootInfos,
  MOST_CALLS,
  MOST_IN_PACKET,
  newQuality,
  robbed,
  WON,
} from '#modules/westernheaven/WesternHeavenRecords';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { timesADay } from '../priceList';
import { fightRefusal, leaveBattle, raid } from '../server/battles';
import { anyBelow, chance, oneOf } from '../server/chance';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { type Guild, guildOf, memberOf, presentOf } from '../server/guilds';
import type { Player } from '../server/Player';
import { asks, byAct, inPackets } from '../server/requests';
import { isRival, nowAndThen, rivalsNear } from '../server/rivals';
import { headOf, longDate, professionOf } from '../server/roleOf';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { arrives, robbed as takenFrom } from '../server/yields';
import { RESOURCE_BOX } from '../tables/itemtype.arenas';
import { official, post } from './email';

/** Somebody's carriage on its way. */
interface Carriage {
  /**
   * Counts from 1, as rolled gives it, and is used directly as the key of the reward row. In
   * messages 0 stands for no carriage or nothing left.
   */
  quality: number;
  /**
   * Server time of departure. It may lie before the real moment, when a rival's carriage is put on
   * the road half way or the cheat makes one arrive.
   */
  startMs: number;
  /**
   * For a player, whether he paid a card for it; for a rival, three chances in ten. It goes into
   * the reward sums on both sides, for robber and owner.
   */
  isBlessed: boolean;
  /** Who has robbed it. */
  robbers: number[];
  /** What each robber has ever taken, also where it was won back: nobody robs it twice. */
  taken?: Record<number, Reward[]>;
}

/**
 * Counts different robbers, including those fighting right now and those whose loot was won back;
 * see isEmptied.
 */
const mostRobberies = 2;
/** Players who fight for a carriage at this moment. */
const atIt = new WeakMap<Carriage, Set<number>>();
/** So many carriages are on the road at least while somebody looks. */
const onRoad = 6;
/** Of a hundred rolls so many bring each quality. */
const shares = [40, 28, 18, 10, 4];
/** What is in a box: to strengthen gear, for beasts, to heal. */
const inBoxes = [980_000_715, 980_000_761, 960_000_601];
/** Others send off a carriage, and try to rob one, about as often. */
const othersEveryMs = 45_000;
/** How often one of them then finds a player's carriage: about half of them arrive whole. */
const waylaid = 0.05;

/**
 * Quality 0 means that none has been rolled for the next carriage yet. The carriage stays here
 * after its time is up, until arrive clears it or a new one replaces it.
 */
const escort = (player: SavedPlayer) => memoryOf(player, 'escort', () => ({ quality: 0, carriage: null as Carriage | null }));
const today = (player: Player) => player.daily('escort', () => ({ escorts: 0, robberies: 0 }));
/**
 * The saved carriage only as long as it is on the road. One whose time is over still counts while
 * somebody fights for it, so it cannot arrive and be paid in the middle of a fight.
 */
const carriageOf = (player: SavedPlayer, world: World): Carriage | undefined => {
  const { carriage } = escort(player);
  // A fight for it holds it up.
  return carriage && (carriage.startMs + ESCORT_MS > world.nowMs || atIt.get(carriage)?.size) ? carriage : undefined;
};
const rewards = (world: World, quality: number) => rewardsOf(world.rows<{ showitem: string }>('qjshow')[quality]?.showitem ?? '');

/** Carriages that others rob. */
export const feature: Feature = {
  functions: {
    TIMEACTIVITIES: { name: 'Giờ Vàng', place: 'activities', level: 30, icon: ['hourglass', 'gold'] },
    WESTERNHEAVEN: { name: 'Áp Tiêu', level: 30, icon: ['old-wagon', 'gold'] },
  },
  daily: { WESTERNHEAVEN: { desc: 'Hộ tống một chuyến xe', exp: 30, times: 3, done: (player) => today(player).escorts } },
  pictures: {
    ...Object.fromEntries(Array.from({ length: 5 }, (_, i) => [`westernheaven/img_cart${i + 1}.png`, { w: 280, h: 280, figure: `npc/${20_121 + i}` }])),
    ...Object.fromEntries(
      ['Vượt trội', 'Mạnh hơn', 'Ngang sức', 'Yếu hơn'].map((text, i) => [`westernheavenloot/img_sdhd_text${i + 1}.png`, { w: 120, h: 28, text }]),
    ),
  },
  uses: { [RESOURCE_BOX]: (player, amount) => player.bag.award([oneOf(inBoxes), amount]) },

  commands: {
    [Commands.MSG_WesternHeaven]: byAct({
      // The road is filled first, so that the list already holds the new carriages. Left out are
      // the player's own one and those where he can take nothing.
      [EscortAct.all]: (player, _, world) => {
        fillRoad(world, player);
        const all = world.file
          .all()
          .flatMap((one) => (one.id !== player.id && carriageOf(one, world) && !isEmptied(one, player.id) ? [recordOf(one, world)] : []));
        for (const { part } of inPackets(all, MOST_IN_PACKET)) player.send(Commands.MSG_WesternHeaven, lootInfos, part, EscortAct.all);
      },
      [EscortAct.user]: (player, _, world) => {
        // The player's own state goes first, then the calls for help from his guild, if he has
        // one.
        tell(player);
        const guild = guildOf(world, player.id);
        if (guild) tellCalls(player, guild);
      },
      [EscortAct.refresh]: (player) => {
        const mine = escort(player.saved);
        // Paying stands last because it takes the item: with a carriage on the road or the best
        // quality reached, the check stops before it and costs nothing.
        if (carriageOf(player.saved, player.world) || mine.quality === QUALITIES || !player.bag.pay([{ item: EscortItem.refresh, num: 1 }]))
          return tell(player);
        // A refresh never makes it worse. At quality 3 a roll of 1 leaves 3, and a roll of 4 gives
        // 4.
        mine.quality = Math.min(QUALITIES, Math.max(rolled(), mine.quality));
        player.changed();
        player.send(Commands.MSG_WesternHeaven, newQuality, mine.quality, EscortAct.refresh);
      },
      [EscortAct.escort]: asks(int64, (player, withCard) => sendOff(player, withCard === 1)),
      [EscortAct.rob]: asks(int64, rob),
      [WESTERNHEAVENPROXY.MXUANTIANGONGMGR_Help]: asks(times(2, int64), winBack),
      [EscortAct.exit]: leaveBattle,
    }),
  },

  start(world) {
    nowAndThen(world, othersEveryMs, (rival) => {
      if (!carriageOf(rival, world)) depart(world, rival, rolled(), chance(0.3));
      // Each player with a carriage on the road is tried separately, so several may be waylaid in
      // one round.
      for (const player of world.players.values()) if (carriageOf(player.saved, world) && chance(waylaid)) waylay(player);
      // Somebody whom a player could help: against this rival he has a chance.
      const helpers = [...world.players.values()].filter(({ saved }) => powerOf(saved, world) >= powerOf(rival, world));
      // Members of the guilds of those helpers, as saved players; ids without a file drop out. A
      // member may appear more than once when several helpers share a guild.
      const mates = helpers.flatMap(({ id }) => guildOf(world, id)?.members ?? []).flatMap(({ id }) => world.file.withId(id) ?? []);
      // Only made-up members are robbed here, and never the rival by himself. Real players are
      // left to waylay.
      const mate = mates.find((one) => isRival(one) && one.id !== rival.id && carriageOf(one, world));
      if (mate && chance(0.2)) steal(world, rival, mate);
    });
  },
  // What arrives while nobody watches is there at the next login.
  tick(world) {
    // Only players who are present are looked at, and arrive clears the carriage, so each one is
    // paid once.
    for (const player of world.players.values()) {
      const { carriage } = escort(player.saved);
      // Saved but no longer on the road means that it has arrived.
      if (carriage && !carriageOf(player.saved, world)) arrive(player, carriage);
    }
  },

  cheats: {
    escort: { about: 'xe hàng đang đi đến nơi ngay; 1: bị cướp một lần', run(player, [isRobbed]) {
      const { carriage } = escort(player.saved);
      // Robbers already on the list are skipped, since steal would refuse them.
      const [rival] = rivalsNear(player.world, powerOf(player.saved, player.world), 1, ({ id }) => !carriage?.robbers.includes(id));
      if (carriage && isRobbed) steal(player.world, rival, player.saved);
      else if (carriage) carriage.startMs = player.world.nowMs - ESCORT_MS;
    } },
  },
};

/** A quality by chance. */
function rolled(): number {
  // Shares are taken off one after the other until the roll falls below 0. A roll of 45 leaves 5
  // after 40, then -23 after 28, which is the second share and so quality 2. The shares must add
  // up to 100, or a high roll would find none and give 0.
  let at = anyBelow(100);
  return shares.findIndex((share) => (at -= share) < 0) + 1;
}

function tell(player: Player, act: number = EscortAct.user): void {
  const mine = escort(player.saved);
  const carriage = carriageOf(player.saved, player.world);
  // The first offer is at most 3; anything better needs a refresh. After a departure the quality
  // is 0, so this call also rolls for the next carriage.
  if (!mine.quality) mine.quality = Math.min(3, rolled());
  const { escorts, robberies } = today(player);
  // While a carriage is on its way its own quality is shown, not the one already rolled for the
  // next.
  player.send(Commands.MSG_WesternHeaven, escortUser, {
    playerId: player.id, quality: carriage?.quality ?? mine.quality, startTime: carriage ? longDate(carriage.startMs) : 0,
    rollTime: escorts, qiecuoTime: robberies, state: carriage ? EscortState.onTheWay : EscortState.none,
  }, act);
}

function sendOff(player: Player, withCard: boolean): void {
  const { saved, world, bag } = player;
  const day = today(player);
  if (carriageOf(saved, world)) return player.tip('Xe của bạn đang trên đường');
  // The first carriage of the day needs no token, each later one needs one; the card is extra in
  // both cases.
  const price = [...(day.escorts ? [EscortItem.token] : []), ...(withCard ? [EscortItem.card] : [])].map((item) => ({ item, num: 1 }));
  // Nothing has been changed up to here, so a player who cannot pay keeps his count and his
  // quality.
  if (!bag.pay(price)) return;
  day.escorts += 1;
  const { quality } = escort(saved);
  // Has to be cleared before tell runs, which rolls a new one only when it finds 0.
  escort(saved).quality = 0;
  depart(world, saved, quality || 1, withCard);
  tell(player, EscortAct.escort);
}

/**
 * Replaces whatever carriage the owner had, so callers first check that none is on the road. With
 * sinceMs it starts as if it had left that long ago, and the timer is shortened by the same time.
 */
function depart(world: World, owner: SavedPlayer, quality: number, isBlessed: boolean, sinceMs = 0): void {
  const carriage: Carriage = { quality, startMs: world.nowMs - sinceMs, isBlessed, robbers: [] };
  escort(owner).carriage = carriage;
  world.file.changed(owner);
  spread(world, owner);
  // It has arrived, for everybody who could rob it, and who could have helped.
  world.after(ESCORT_MS - sinceMs + 1000, () => {
    // A second after the due time. If a fight still holds it up, or the owner has sent off
    // another, it is on the road and nothing is spread.
    if (!carriageOf(owner, world)) spread(world, owner);
    if (carriage.robbers.length) callGuild(world, owner);
  });
}

/** All who play hear of a carriage. */
function spread(world: World, owner: SavedPlayer): void {
  for (const player of world.players.values()) {
    if (player.id === owner.id) continue;
    // Built from the present state: once the carriage is gone the record has quality 0, which
    // takes it off the others' lists.
    const record = recordOf(owner, world);
    player.send(Commands.MSG_WesternHeaven, lootInfos, [isEmptied(owner, player.id) ? { ...record, quality: 0 } : record], EscortAct.one);
  }
}

/** Nothing is left there for this robber. */
const isEmptied = (owner: SavedPlayer, robber: number): boolean => {
  const { carriage } = escort(owner);
  if (!carriage) return false;
  // A set, so that a robber who appears in several places counts once. If one robber's loot was
  // won back and a second player is fighting now, both count and a third finds nothing. Keys of
  // taken are strings and must become numbers to match ids.
  const all = new Set([...carriage.robbers, ...Object.keys(carriage.taken ?? {}).map(Number), ...(atIt.get(carriage) ?? [])]);
  return all.size >= mostRobberies || all.has(robber);
};

function recordOf(owner: SavedPlayer, world: World): WesternHeavenLootInfo {
  // With no carriage on the road quality and start time are 0, and the record still names its
  // owner.
  const { quality = 0, startMs = 0, isBlessed = false } = carriageOf(owner, world) ?? {};
  return lootInfo.make({
    playerID: owner.id, playerName: owner.name, quality, startTime: startMs && longDate(startMs), playerFightpower: powerOf(owner, world),
    level: owner.attributes[PlayerAttrib.ATTRIB_LEV], blessflag: Number(isBlessed), sex: professionOf(owner) % 10, ...headOf(owner),
  });
}

/** Who looks finds somebody on the road: people of about his strength. */
function fillRoad(world: World, player: Player): void {
  // Rivals who already have one are left alone, so looking again does not add more. The random
  // head start, below half the journey, keeps them from all arriving together.
  for (const rival of rivalsNear(world, powerOf(player.saved, world), onRoad)) {
    if (!carriageOf(rival, world)) depart(world, rival, rolled(), chance(0.3), anyBelow(ESCORT_MS / 2));
  }
}

/** It stands still while a player fights for it, to rob it or to win back what was robbed. Answers what lets it go on. */
function holdUp(carriage: Carriage, { id }: Player): () => void {
  // All who fight for one carriage share a set, and each release takes out only its own id. The
  // carriage goes on when the last of them is done.
  const fighting = atIt.get(carriage) ?? new Set();
  atIt.set(carriage, fighting.add(id));
  return () => void fighting.delete(id);
}

function rob(player: Player, ownerId: number, world: World): void {
  const owner = world.file.withId(ownerId);
  const day = today(player);
  const carriage = owner && carriageOf(owner, world);
  // The first reason that applies is shown: the player's own state, then his robberies of the day,
  // then the carriage.
  const reason =
    fightRefusal(player) ??
    (day.robberies >= timesADay.robberies
      ? 'Hôm nay đã cướp đủ 3 lần'
      : !carriage || ownerId === player.id
        ? 'Xe hàng này đã đến nơi'
        : isEmptied(owner!, player.id)
          ? 'Xe này không còn gì để cướp'
          : undefined);
  if (reason || !owner || !carriage) {
    player.tip(reason ?? '');
    // The player's list was out of date, so the present state is sent again.
    if (owner) spread(world, owner);
    return;
  }
  // From here on the player takes up one of the places in isEmptied, so no more fights start than
  // the carriage has robberies left.
  const letGo = holdUp(carriage, player);
  raid(player, owner, { map: MapIdConst.WESTERNHEAVEN_MAP, lastsMs: ROBBERY_MS, pays: () => { day.robberies += 1; } }, (robber, hasWon) => {
    const record = { result: hasWon ? WON : 0, quality: carriage.quality, isBlessed: Number(carriage.isBlessed), isDouble: Number(isDouble(world)) };
    // Must be read before letGo: a carriage past its time is on the road only because of this
    // fight, and would look gone right after. Comparing objects also rules out a newer carriage of
    // the same owner.
    const isThere = carriageOf(owner, world) === carriage;
    letGo();
    if (hasWon) {
      const loot = takenFrom(rewards(world, carriage.quality), carriage.isBlessed, isDouble(world));
      // Others may have been faster: its owner loses nothing more.
      if (isThere && carriage.robbers.length < mostRobberies) {
        carriage.robbers.push(player.id);
        // Kept so that handBack knows exactly what to take from the robber later, as the reward
        // may differ between double hours and others.
        (carriage.taken ??= {})[player.id] = loot;
        world.file.changed(owner);
        world.players.get(ownerId)?.tip(`${player.name} đã cướp xe hàng của bạn`);
      }
      // Stands outside the check on purpose: the winner gets his loot even if the carriage is no
      // longer there to lose it.
      award(robber, loot);
      spread(world, owner);
      callGuild(world, owner);
    }
    robber.send(Commands.MSG_WesternHeaven, robbed, record, EscortAct.result);
  });
}

/** A made-up player robs somebody. */
function steal(world: World, robber: SavedPlayer, owner: SavedPlayer): void {
  const carriage = carriageOf(owner, world);
  if (!carriage || isEmptied(owner, robber.id)) return;
  carriage.robbers.push(robber.id);
  // Made-up robbers keep no loot, but the empty entry still marks them, so that they cannot rob
  // this carriage again after it is won back.
  (carriage.taken ??= {})[robber.id] = [];
  world.file.changed(owner);
  world.players.get(owner.id)?.tip(`${robber.name} đã cướp một phần tư xe hàng của bạn`);
  callGuild(world, owner);
}

/** Somebody a little stronger than the owner comes by: his friends may win back what is gone. */
function waylay({ saved, world }: Player): void {
  const power = powerOf(saved, world);
  // Strictly stronger than the owner and not yet a robber of this carriage; if nobody fits,
  // nothing happens.
  const [robber] = rivalsNear(world, power, 1, (one) => powerOf(one, world) > power && !isEmptied(saved, one.id));
  if (robber) steal(world, robber, saved);
}

/** The owner's guild hears who was robbed by whom. */
function callGuild(world: World, owner: SavedPlayer): void {
  const guild = guildOf(world, owner.id);
  if (guild) for (const player of presentOf(world, guild)) tellCalls(player, guild);
}

function tellCalls(player: Player, guild: Guild): void {
  const { world } = player;
  // One call for each pair of owner and robber, so a carriage robbed twice gives two. The player's
  // own carriage is left out: his guild has to help him.
  const calls = guild.members
    .filter(({ id }) => id !== player.id)
    .flatMap(({ id }) => world.file.withId(id) ?? [])
    .flatMap((owner) =>
      (carriageOf(owner, world)?.robbers ?? []).flatMap((robber) => {
        // A player is not called against himself when he is the robber, and a robber without a
        // file is skipped.
        const thief = robber !== player.id && world.file.withId(robber);
        return thief
          ? [{ idUser: owner.id, idKey: robber, name: owner.name, sex: owner.sex, szrTargetName: thief.name, fightPower: powerOf(thief, world) }]
          : [];
      }),
    );
  player.send(Commands.MSG_WesternHeaven, escortCalls, calls.slice(0, MOST_CALLS), EscortAct.calls);
}

/** Takes from a robber what he has taken, if he still has it; he reads by whom. */
export function handBack(thief: Player, loot: readonly Reward[], helper: Player, sendName = 'Tiêu Cục'): boolean {
  const { bag, world, saved } = thief;
  // All or nothing: everything is checked before the first item is taken, so a thief who has used
  // up a part keeps the rest. An empty loot passes.
  if (!loot.every(({ item, num }) => bag.count(item) >= num)) return false;
  for (const { item, num } of loot) bag.hand(item, num);
  post(
    { world, saved },
    { type: official, title: 'Hàng cướp bị đòi lại', sendName, content: `${helper.name} đã đánh bại đạo hữu và giành lại số hàng cướp được.` },
  );
  return true;
}

/** A member of the owner's guild fights the robber: what he wins back is there again. For one whom the server makes up he gets as much; a player hands back his own loot. */
function winBack(player: Player, [ownerId, robberId]: number[], world: World): void {
  const owner = world.file.withId(ownerId);
  const thief = world.file.withId(robberId);
  const guild = guildOf(world, player.id);
  const carriage = owner && carriageOf(owner, world);
  // The helper must share a guild with the owner, and the robber must still be on the list;
  // otherwise somebody else has won it back or the carriage is gone.
  const reason = fightRefusal(player) ?? (!guild || !memberOf(guild, ownerId) || !carriage?.robbers.includes(robberId) ? 'Kẻ cướp đã chạy mất' : undefined);
  if (reason || !owner || !thief || !carriage) {
    player.tip(reason ?? '');
    if (guild) tellCalls(player, guild);
    return;
  }
  // Keeps the carriage from arriving during the fight, so that what is won back still counts for
  // the owner.
  const letGo = holdUp(carriage, player);
  raid(player, thief, { map: MapIdConst.WESTERNHEAVEN_MAP, lastsMs: ROBBERY_MS }, (helper, hasWon) => {
    letGo();
    const { isBlessed, taken } = carriage;
    const isMadeUp = isRival(thief);
    // The order matters, because handBack takes the items. It runs only after a win, and only if
    // no other helper has struck the robber off in the meantime.
    const isBack = hasWon && carriage.robbers.includes(robberId) && (isMadeUp || handBack(world.personOf(thief), taken?.[robberId] ?? [], helper));
    // Against a real player the helper gets nothing himself, so the message shows quality 0.
    const quality = isMadeUp ? carriage.quality : 0;
    if (hasWon && !isBack) helper.tip('Kẻ cướp không còn gì để trả lại');
    if (isBack) {
      // Only the list of robbers shrinks. His entry in taken stays, so he cannot rob this carriage
      // again.
      carriage.robbers.splice(carriage.robbers.indexOf(robberId), 1);
      world.file.changed(owner);
      world.players.get(ownerId)?.tip(`${helper.name} đã giành lại hàng cho bạn`);
      if (isMadeUp) award(helper, takenFrom(rewards(world, quality), isBlessed, isDouble(world)));
    }
    callGuild(world, owner);
    helper.send(
      Commands.MSG_WesternHeaven,
      robbed,
      { result: isBack ? WON : 0, quality, isBlessed: Number(isBlessed), isDouble: Number(isDouble(world)) },
      EscortAct.result,
    );
  });
}

function arrive(player: Player, { quality, isBlessed, robbers }: Carriage): void {
  // Cleared before anything is paid, so that the next tick does not find it and pay again.
  escort(player.saved).carriage = null;
  player.changed();
  if (robbers.length) callGuild(player.world, player.saved);
  // Only robbers still on the list lessen the reward; those whose loot was won back are no longer
  // counted.
  award(player, arrives(rewards(player.world, quality), isBlessed, robbers.length));
  player.tip(robbers.length ? `Xe hàng đã đến nơi, dọc đường bị cướp ${robbers.length} lần` : 'Xe hàng đã đến nơi bình an');
  tell(player);
}

function isDouble({ dayTimeMs }: World): boolean {
  // Reads a time of day written as six digits, two each for hours, minutes and seconds. 123000
  // gives 12 × 3,600,000 + 30 × 60,000 = 45,000,000 ms. Missing digits count as 0.
  const ms = (text: string): number => [0, 2, 4].reduce((sum, at, i) => sum + (Number(text.slice(at, at + 2)) * 3_600_000) / 60 ** i, 0);
  // Both ends belong to the double hours.
  return doubleHours.some(([from, to]) => dayTimeMs >= ms(from) && dayTimeMs <= ms(to));
}
