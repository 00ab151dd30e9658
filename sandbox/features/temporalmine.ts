/*
 * Runs an ore mine on the server: players dig over time, rob the ore of others and win back what
 * was robbed. An ore is one Dig in its owner's memory: begin makes it, takeFrom or fill names its
 * robber, help or comeToHelp marks it won back, and gain pays for it and clears it. Requests come
 * in by their act, and tell sends the answers as four numbers and a text. Fights go to raid, whose
 * callback settles them later, so what may have changed meanwhile is checked again there. Daily
 * tries are counted apart from the ore, and rivals are given ores so that there is somebody to
 * rob.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { mineAnswer, MineAct as Act } from '#modules/temporalmine/TemporalMineRecords';
import { int64, times } from '#game/net/record';
import {
  amountOf,
  BEST_ORE,
  DIG_MS,
  FIGHT_MS,
  MineCount,
  MineLog,
  ORE_LOOT_BY_QUALITY,
  ORE_REWARDS_BY_QUALITY,
  ORE_TAKEBACK_BY_QUALITY,
  ORE_TAKEBACK_HELP_EXTRA,
  SLOTS,
  type TemporalMineLogInfo,
  type TemporalMineSlotInfo,
  WON,
  writeMine,
} from '#modules/temporalmine/rules';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { fightRefusal, leaveBattle, raid } from '../server/battles';
import { anyBelow, chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { isRival, nearestFirst, nowAndThen, rivalsNear } from '../server/rivals';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { handBack } from './westernheaven';

/** An ore that is being dug, or waits to be taken. */
interface Dig {
  /**
   * Counted up from 1 for the whole world, so 0 in `won` can mean none. Requests send it back,
   * which tells this ore from a later one of the same owner.
   */
  id: number;
  quality: number;
  /**
   * 1, or 2 for a rich vein. It goes into amountOf for the reward, the loot and the take-back
   * alike.
   */
  times: number;
  /**
   * The end is not stored but reckoned as startMs + DIG_MS, so an earlier start means a shorter
   * wait.
   */
  startMs: number;
  /** Who has robbed it; 0 nobody. */
  looter: number;
  /** Its owner has called for help. */
  calls: boolean;
  /**
   * The looter stays named when this is set: an ore is still robbed while it has a looter and this
   * is false. It also keeps a second win from paying again.
   */
  isWonBack: boolean;
  /** Won back while its owner was away: he has it with the ore. */
  unpaid?: number;
}

const Gained = { notReady: 1, none: 3, done: 4 } as const;
/**
 * Out of 100, for the qualities 1 to 4. They must add up to 100: a roll beyond their sum would
 * find no share, and rolled would return 0.
 */
const shares = [45, 30, 18, 7];
const richVein = 0.1;
/** So many dig at least while somebody looks, and so many of them were robbed. */
const others = { dig: 8, calls: 3 };
/**
 * Limits the stored log too, not just the lists that are sent.
 */
const mostRows = 8;
const othersEveryMs = 60_000;
/** How likely one comes: two of three ores are robbed before they are dug. */
const thieves = 0.1;
const helpComesMs = 15_000;

/**
 * `quality` is the ore picked for the next dig, 0 while none is picked. `won` is the id of an ore
 * that its owner has won back himself but not yet been paid for.
 */
const memory = (player: SavedPlayer) => memoryOf(player, 'ore', () => ({ quality: 0, dig: null as Dig | null, log: [] as TemporalMineLogInfo[], won: 0 }));
const used = (player: Player) => player.daily('ore', () => ({ loots: 0, digs: 0, refreshes: 0, helps: 0 }));
/** Ores for which somebody fights at this moment: nobody else robs them, and their owners do not take them yet. */
const atIt = new WeakSet<Dig>();
/**
 * Time alone is not enough: an ore that is fought for stays unready past its end, so gain cannot
 * clear it before the fight is settled.
 */
const isReady = (dig: Dig, { nowMs }: World): boolean => nowMs >= dig.startMs + DIG_MS && !atIt.has(dig);
/**
 * A finished ore counts as not digging, so a rival who holds one is simply given a new one in its
 * place.
 */
const isDigging = (one: SavedPlayer, world: World): boolean => memory(one).dig !== null && !isReady(memory(one).dig!, world);

/** The ore mine: digging, robbing those who dig, winning back what was robbed. */
export const feature: Feature = {
  functions: { TEMPORAL_MINE: { name: 'Mỏ Lam Tinh', place: 'trials', level: 35, icon: ['mining', 'blue'] } },
  daily: { TEMPORAL_MINE: { desc: 'Đào quặng Lam Tinh', exp: 20, times: 3, done: (player) => used(player).digs } },
  pictures: {
    ...Object.fromEntries(Array.from({ length: 5 }, (_, i) => [`temporalmine/img_skkd_${i}.png`, { w: 160, h: 160, figure: `npc/${20_110 + i}` }])),
    // Who digs strikes at the rock.
    'temporalmine/img_skkd_dig.png': { w: 160, h: 160, figure: 'npc/104@magic0:0.32' },
    'temporalmine/img_skkd_my.png': { w: 64, h: 26, text: 'Của tôi' },
  },

  commands: {
    [Commands.MSG_TEMPORALMINE]: byAct({
      [Act.counts]: tellAll,
      [Act.loot]: asks(int64, loot),
      [Act.leave]: leaveBattle,
      [Act.prepare]: (player) => {
        const mine = memory(player.saved);
        // A quality already picked is kept, so opening the window again rolls nothing new. The
        // first pick is capped at 2: rolls of 2, 3 and 4 all give 2, which makes it 45 in 100 for
        // quality 1 and 55 for quality 2.
        mine.quality ||= Math.min(2, rolled());
        player.changed();
        tell(player, Act.prepare, [mine.quality]);
      },
      [Act.refresh]: (player) => {
        const mine = memory(player.saved);
        const day = used(player);
        if (day.refreshes >= MineCount.refreshes || mine.quality === BEST_ORE) return tell(player, Act.prepare, [mine.quality]);
        day.refreshes += 1;
        // A refresh never makes the ore worse, but a low roll still costs the try: with quality 3
        // and a roll of 1 it stays 3.
        mine.quality = Math.max(mine.quality, rolled());
        player.changed();
        tell(player, Act.refresh, [mine.quality]);
      },
      [Act.dig]: (player, _, world) => {
        const mine = memory(player.saved);
        const day = used(player);
        if (mine.dig) return player.tip('Hãy nhận quặng đã đào trước');
        if (day.digs >= MineCount.digs) return player.tip('Hôm nay đã đào đủ 3 lần');
        day.digs += 1;
        // Whoever digs without having prepared gets quality 1. begin also marks the owner's file
        // as changed, which covers the counter and the reset around it.
        begin(world, player.saved, mine.quality || 1);
        mine.quality = 0;
        tell(player, Act.dig);
        spread(world, player);
      },
      [Act.gain]: (player, _, world) => {
        const mine = memory(player.saved);
        const { dig } = mine;
        if (!dig || !isReady(dig, world)) return tell(player, Act.gain, [], String(dig ? Gained.notReady : Gained.none));
        // The robber's part stays deducted even if the ore was won back, because giveBack pays the
        // take-back separately: into the bag at once, or through `unpaid` here.
        const left = amountOf(ORE_REWARDS_BY_QUALITY, dig.quality, dig.times) - (dig.looter ? amountOf(ORE_LOOT_BY_QUALITY, dig.quality, dig.times) : 0);
        // With the ore cleared, a repeated request is answered with Gained.none and pays nothing.
        mine.dig = null;
        player.bag.award([ItemResource.SPECIAL_EMONEY2, left + (dig.unpaid ?? 0)]);
        // What was won back has a line of its own.
        note(world, player.saved, MineLog.dug, dig, '', left);
        tell(player, Act.gain, [], String(Gained.done));
        spread(world, player);
      },
      [Act.log]: (player) => tell(player, Act.log, [], writeMine('log', memory(player.saved).log)),
      [Act.call]: asks(int64, (player, id) => {
        const { dig } = memory(player.saved);
        // One call for each robbery: a stale id, a second call or an ore already won back is
        // passed over, so sendHelp is not started twice from here.
        if (!dig?.looter || dig.id !== id || dig.calls || dig.isWonBack) return;
        dig.calls = true;
        player.changed();
        sendHelp(player, dig);
      }),
      [Act.help]: asks(times(2, int64), (player, [ownerId, id], world) => help(player, ownerId, id, world)),
      [Act.calls]: tellCalls,
      [Act.takeback]: asks(int64, takeBack),
    }),
  },

  login(player) {
    const { dig } = memory(player.saved);
    if (!dig) return;
    // Won as the line broke.
    takeBack(player, dig.id);
    // Who was called may have found nobody there, or the host was off.
    if (dig.calls && !dig.isWonBack) sendHelp(player, dig);
  },

  start: (world) => void nowAndThen(world, othersEveryMs, (rival) => {
    // A rival's finished ore is replaced here without being paid out.
    if (!isDigging(rival, world)) begin(world, rival, rolled());
    const victim = [...world.players.values()].find(({ saved }) => canBeRobbed(saved, world));
    if (!victim || !chance(thieves)) return;
    // Somebody a little stronger than he: he may win it back.
    const power = powerOf(victim.saved, world);
    const [robber] = rivalsNear(world, power, 1, (one) => powerOf(one, world) > power);
    if (robber) steal(world, robber, victim.saved);
  }),

  cheats: {
    ore: {
      about: 'quặng đang đào xong ngay; 1: bị cướp; có số phẩm chất 11-14: đổi quặng sắp đào',
      run(player, [what]) {
        const { world, saved } = player;
        const mine = memory(saved);
        // 13 sets quality 3, for example. It changes the ore to be dug next, not the one in the
        // ground.
        if (what > 10) mine.quality = what - 10;
        else if (what === 1) steal(world, rivalsNear(world, powerOf(saved, world), 1)[0], saved);
        else if (mine.dig) mine.dig.startMs = world.nowMs - DIG_MS;
        player.changed();
        tellAll(player, undefined, world);
      },
    },
  },
};

/**
 * Takes the shares off the roll one by one until it falls below zero. A roll of 80 goes to 35, 5
 * and -13, so the third share is hit and the quality is 3; a roll of 44 already gives 1.
 */
function rolled(): number {
  let at = anyBelow(100);
  return shares.findIndex((share) => (at -= share) < 0) + 1;
}

function tell(player: Player, act: number, [p1 = 0, p2 = 0, p3 = 0, p4 = 0]: readonly number[] = [], text = ''): void {
  player.send(Commands.MSG_TEMPORALMINE, mineAnswer, { act, p1, p2, p3, p4, text });
}

function tellCounts(player: Player): void {
  const { loots, digs, refreshes, helps } = used(player);
  tell(player, Act.counts, [MineCount.loots - loots, MineCount.digs - digs, MineCount.refreshes - refreshes, MineCount.helps - helps]);
}

/** All that changes in the mine for a player: counts, places, his own ore, whom he can rob. */
function tellAll(player: Player, _body: unknown, world: World): void {
  // Must come before the lists are gathered, or the new ores and robberies would be missing from
  // them.
  fill(world, player);
  tellCounts(player);
  // The lists are short: they hold those whom he could fight.
  const digging = nearestFirst(world, powerOf(player.saved, world), world.file.all().filter((one) => one.id !== player.id && isDigging(one, world)));
  const own = memory(player.saved).dig;
  // His own ore goes first so that the cut to SLOTS cannot drop it. Once it is ready it leaves
  // this list, but the mine answer below still shows it.
  const slots = [...(own && !isReady(own, world) ? [slotOf(player.saved, world, true)] : []), ...digging.map((one) => slotOf(one, world))];
  tell(player, Act.slots, [], writeMine('slot', slots.slice(0, SLOTS)));
  tell(player, Act.mine, [], own ? writeMine('slot', [slotOf(player.saved, world, true)]) : '');
  const targets = digging.filter((one) => canBeRobbed(one, world)).slice(0, mostRows);
  tell(player, Act.targets, [], writeMine('loot', targets.map((one) => {
    const { quality, times: count } = memory(one).dig!;
    return { playerID: one.id, playerName: one.name, quality, times: count, playerFightpower: powerOf(one, world) };
  })));
}

/** Of others only what their places show. */
function slotOf(owner: SavedPlayer, world: World, isOwn = false): TemporalMineSlotInfo {
  const { quality, times: count, startMs, looter } = memory(owner).dig!;
  // The slot goes by the clock alone: an ore still fought for after its end stays listed, with
  // isDigging 0 and no time left. Seconds are rounded up, so 1 ms shows as 1.
  const endsMs = startMs + DIG_MS;
  return {
    playerID: owner.id,
    playerName: owner.name,
    quality,
    isDigging: Number(endsMs > world.nowMs),
    completeTimeLeft: Math.max(0, Math.ceil((endsMs - world.nowMs) / 1000)),
    times: count,
    ...(isOwn
      ? { completeTimeStamp: endsMs, startTime: startMs, looterID: looter, looterName: world.file.withId(looter)?.name ?? '' }
      : { completeTimeStamp: 0, startTime: 0, looterID: 0, looterName: '' }),
  };
}

/** Everybody who has something to do with the mine sees it change; `by`: who has changed it himself asks. */
function spread(world: World, by?: Player): void {
  // Whoever has neither an ore nor a dig today is left out, which saves rebuilding the lists for
  // players who are not at the mine.
  for (const player of world.players.values()) if (player !== by && (memory(player.saved).dig || used(player).digs)) tellAll(player, undefined, world);
}

/** His own ore, and those whose owners have called. */
function tellCalls(player: Player, _body: unknown, world: World): void {
  fill(world, player);
  const calling = world.file.all().filter((one) => {
    const { dig } = memory(one);
    // His own robbed ore is listed even before he calls; others must have called. Ores that he
    // robbed himself are left out, as help would refuse him there.
    return dig?.looter && !dig.isWonBack && dig.looter !== player.id && (dig.calls || one.id === player.id);
  });
  // Nearness is measured by the robber's strength, not the owner's, since the robber is the one to
  // be fought. The sort is stable: it lifts his own ore to the top and keeps the others in order.
  const robbed = nearestFirst(world, powerOf(player.saved, world), calling, (one) => world.file.withId(memory(one).dig!.looter)!).sort(
    (a, b) => Number(b.id === player.id) - Number(a.id === player.id),
  );
  tell(player, Act.calls, [], writeMine('help', robbed.slice(0, mostRows).map((one) => {
    const { id, quality, looter } = memory(one).dig!;
    const robber = world.file.withId(looter)!;
    return { id, playerID: one.id, playerName: one.name, quality, looterName: robber.name, looterFightpower: powerOf(robber, world) };
  })));
}

const canBeRobbed = (owner: SavedPlayer, world: World): boolean => {
  const { dig } = memory(owner);
  return dig !== null && !dig.looter && !atIt.has(dig) && !isReady(dig, world);
};

/**
 * Replaces whatever ore the owner had, so callers first check that none is still needed. `sinceMs`
 * sets the start back, as if he had begun earlier.
 */
function begin(world: World, owner: SavedPlayer, quality: number, sinceMs = 0): Dig {
  const counter = world.memory('ore', () => ({ next: 1 }));
  const dig: Dig = { id: counter.next++, quality, times: chance(richVein) ? 2 : 1, startMs: world.nowMs - sinceMs, looter: 0, calls: false, isWonBack: false };
  memory(owner).dig = dig;
  world.changed();
  world.file.changed(owner);
  return dig;
}

/** Who looks finds people of about his strength, and some who were robbed. */
function fill(world: World, player: Player): void {
  const power = powerOf(player.saved, world);
  const near = rivalsNear(world, power, others.dig);
  // Started at most half the digging time ago, so at least about half is left to rob them in.
  for (const rival of near) if (!isDigging(rival, world)) begin(world, rival, rolled(), anyBelow(DIG_MS / 2));
  const whole = near.filter((one) => !memory(one).dig!.looter);
  const robbed = near.filter((one) => memory(one).dig!.looter && !memory(one).dig!.isWonBack);
  // Fills up to three robbed ores: with one among the eight, two more are marked, and with three
  // or more, none. These robberies are set directly, without log lines or loot, by a robber from
  // outside the group.
  for (const owner of whole.slice(0, Math.max(0, others.calls - robbed.length))) {
    const [robber] = rivalsNear(world, power, 1, (one) => !near.includes(one));
    if (robber) assign(memory(owner).dig!, { looter: robber.id, calls: true });
  }
}

function note(world: World, owner: SavedPlayer, kind: number, { quality }: Dig, playerName: string, amount: number): void {
  const { log } = memory(owner);
  // Newest first, so the cut below drops the oldest lines.
  log.unshift({ time: world.nowMs, kind, playerName, quality, amount });
  log.length = Math.min(log.length, mostRows);
  world.file.changed(owner);
}

/** A fight does not begin: he reads why, and keeps his try. */
function refuse(player: Player, reason: string): void {
  tell(player, Act.error);
  player.tip(reason);
}

function loot(player: Player, ownerId: number, world: World): void {
  const owner = world.file.withId(ownerId);
  const day = used(player);
  const reason =
    fightRefusal(player) ??
    (day.loots >= MineCount.loots
      ? 'Hôm nay đã cướp đủ 3 lần'
      : ownerId === player.id || !owner || !canBeRobbed(owner, world)
        ? 'Quặng này không còn cướp được'
        : undefined);
  if (reason || !owner) return refuse(player, reason ?? '');
  const dig = memory(owner).dig!;
  // Held from here until the callback lets it go. Meanwhile canBeRobbed turns others away and the
  // owner cannot take the ore.
  atIt.add(dig);
  raid(player, owner, { map: MapIdConst.TEMPORALMINE_MAP, lastsMs: FIGHT_MS, pays: () => { day.loots += 1; } }, (robber, hasWon) => {
    // Released on a defeat as well, and before spread, so that the lists sent there show the ore
    // as open again.
    atIt.delete(dig);
    if (hasWon) {
      const amount = takeFrom(world, owner, robber.saved, dig);
      robber.bag.award([ItemResource.SPECIAL_EMONEY2, amount]);
    }
    tell(robber, Act.result, [0, hasWon ? WON : 0]);
    spread(world);
  });
}

/** A quarter of an ore changes hands; its owner hears of it. If others have been faster, he loses nothing more. */
function takeFrom(world: World, owner: SavedPlayer, robber: SavedPlayer, dig: Dig): number {
  const amount = amountOf(ORE_LOOT_BY_QUALITY, dig.quality, dig.times);
  note(world, robber, MineLog.looted, dig, owner.name, amount);
  // The robber's line and the amount stand even when the ore is gone or already robbed; what is
  // skipped is the mark on the ore and the owner's loss.
  if (memory(owner).dig !== dig || dig.looter) return amount;
  dig.looter = robber.id;
  note(world, owner, MineLog.wasLooted, dig, robber.name, amount);
  const victim = world.players.get(owner.id);
  if (victim) tell(victim, Act.robbed, [dig.id]);
  return amount;
}

/**
 * For robbers who do not fight for it: the ore is marked and logged, but the amount is put in no
 * bag.
 */
function steal(world: World, robber: SavedPlayer, owner: SavedPlayer): void {
  if (!canBeRobbed(owner, world)) return;
  takeFrom(world, owner, robber, memory(owner).dig!);
  spread(world);
}

function help(player: Player, ownerId: number, id: number, world: World): void {
  const owner = world.file.withId(ownerId);
  const dig = owner && memory(owner).dig;
  const robber = dig ? world.file.withId(dig.looter) : undefined;
  const isOwn = ownerId === player.id;
  const day = used(player);
  // The id must match the ore the owner has now, and a stranger may help only after a call; the
  // owner needs none.
  const isOpen = dig?.id === id && !dig.isWonBack && (isOwn || dig.calls);
  const reason =
    fightRefusal(player) ??
    (!isOwn && day.helps >= MineCount.helps
      ? 'Hôm nay đã giúp đủ 20 lần'
      : !isOpen || !robber || robber === player.saved
        ? 'Quặng này đã được giành lại'
        : undefined);
  if (reason || !owner || !dig || !robber) return refuse(player, reason ?? '');
  raid(player, robber, { map: MapIdConst.TEMPORALMINE_MAP, lastsMs: FIGHT_MS, pays: () => { day.helps += Number(!isOwn); } }, (helper, hasWon) => {
    const loot = { item: ItemResource.SPECIAL_EMONEY2, num: amountOf(ORE_TAKEBACK_BY_QUALITY, dig.quality, dig.times) };
    // The order matters: isWonBack is read again because somebody may have been faster during the
    // fight, and handBack comes last so that a robber is not charged for an ore already returned.
    // Rivals are not asked to pay.
    const isBack = hasWon && !dig.isWonBack && (isRival(robber) || handBack(world.personOf(robber), [loot], helper, 'Mỏ Lam Tinh'));
    if (hasWon && !isBack) helper.tip('Kẻ cướp không còn gì để trả lại');
    if (isBack) {
      dig.isWonBack = true;
      helper.bag.award([ItemResource.SPECIAL_JUNGONG, ORE_TAKEBACK_HELP_EXTRA[1]]);
      // The owner is not paid here: the id waits in `won` until he asks with takeback or logs in.
      // For a stranger's help, giveBack pays the owner at once.
      if (isOwn) memory(owner).won = dig.id;
      else {
        note(world, helper.saved, MineLog.helped, dig, owner.name, 0);
        giveBack(world, owner, dig, MineLog.wasHelped, helper.name);
      }
    }
    tell(helper, Act.result, [0, isBack ? WON : 0]);
  });
}

/** What its owner has won back himself, he takes. */
function takeBack(player: Player, id: number): void {
  const mine = memory(player.saved);
  if (!id || mine.won !== id || !mine.dig) return;
  // Cleared before paying, so asking twice pays once.
  mine.won = 0;
  giveBack(player.world, player.saved, mine.dig, MineLog.wonBack, player.world.file.withId(mine.dig.looter)?.name ?? '');
  tell(player, Act.takeback);
}

function giveBack(world: World, owner: SavedPlayer, dig: Dig, kind: number, name: string): void {
  const amount = amountOf(ORE_TAKEBACK_BY_QUALITY, dig.quality, dig.times);
  const player = world.players.get(owner.id);
  if (player) player.bag.award([ItemResource.SPECIAL_EMONEY2, amount]);
  else dig.unpaid = amount;
  note(world, owner, kind, dig, name, amount);
}

/**
 * Keeps the saved owner and not the Player, who may have left by then; comeToHelp looks up whether
 * he is online.
 */
const sendHelp = ({ saved, world }: Player, dig: Dig): void => void world.after(helpComesMs, () => comeToHelp(world, saved, dig));

/** Somebody has heard the call. */
function comeToHelp(world: World, owner: SavedPlayer, dig: Dig): void {
  const [helper] = rivalsNear(world, powerOf(owner, world), 1, ({ id }) => id !== dig.looter);
  const player = world.players.get(owner.id);
  // An absent owner gets no help now; login starts the wait again. If two waits overlap, the
  // second finds isWonBack set and ends here.
  if (!player || dig.isWonBack) return;
  dig.isWonBack = true;
  giveBack(world, owner, dig, MineLog.wasHelped, helper.name);
  player.tip(`${helper.name} đã giúp bạn giành lại quặng`);
  tellCalls(player, undefined, world);
}
