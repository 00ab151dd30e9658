import { assign } from '#engine/assign';
import { Channel } from '#game/chat/channels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { MapIdConst } from '#game/map/MapIdConst';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { int64, tail, record } from '#game/net/record';
import { StatusType } from '#game/status/StatusType';
import {
  arenaInfo,
  BattlePhase,
  battleResult,
  battleState,
  campInfo,
  campScores,
  dayInfo,
  matchingInfo,
  TeamArenaAct as Act,
  writeCamps,
} from '#modules/crossserver3v3/Crossserver3v3Records';
import { BATTLE_MS, LIVES, READY_MS, starts } from '#modules/crossserver3v3/rules';
import { seasonOf } from '#modules/singlecross/rules';
import { dailyOf, lastDayOf, memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { timesADay } from '../priceList';
import { activities } from '../server/activities';
import { give, type GradeRow, sendGrades, sendLeft } from '../server/arenaPrizes';
import { Battle, battleOf, type Contender, fightRefusal, leaveBattle, savedOf } from '../server/battles';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { isOpenFor } from '../server/functions';
import { groupOf, present } from '../server/groups';
import { asks, byAct } from '../server/requests';
import { isRival, nextRival } from '../server/rivals';
import { headOf, longDate, professionOf } from '../server/roleOf';
import { powerOf } from '../server/strengthOf';
import { Waiting } from '../server/waiting';
import type { World } from '../server/World';
import { battlePoints, battleThings } from '../server/yields';
import { gradeNames } from '../tables/athleticsgrade';
import { BATTLE_BOX, SWORD_JADE } from '../tables/itemtype.arenas';
import { gradeArt } from './singlecross';

const ranking = 154;
const inCamp = 3;
/** Whoever meets somebody of more than so many times his power lies on the ground in seconds. */
const mostTimes = 2;
/** Nobody begins to look for a match so shortly before the end; who has looked before finds his, with the companions whom he has called. */
const lastMinuteMs = 60_000;
const longestMs = 8000;
/** Whoever looks for a fight waits so long for his companions: they have to read it and to come. */
const companionsMs = 30_000;
/** Who lets a call pass has peace for so long, and nobody waits for him. */
const calmMs = 300_000;
/** Who leaves a battle before its end waits so long for the next. */
const fledMs = 60_000;
const [left, right] = [starts.slice(0, inCamp), starts.slice(inCamp)];

interface Day { battles: number; wins: number; mask: number }
interface Goal { id: number; need: number; award: string }

const memory = (player: SavedPlayer) => memoryOf(player, 'teamarena', () => ({ points: 0, grades: 0, nextMs: 0 }));
const todayOf = (player: SavedPlayer, world: World) => dailyOf(player, world.today, 'teamarena', (): Day => ({ battles: 0, wins: 0, mask: 0 }));
const today = ({ saved, world }: Player) => todayOf(saved, world);
const waiting = (world: World): Waiting =>
  world.shared(
    'teamarena',
    () => new Waiting(world, { size: 2 * inCamp, longestMs, isOpen: () => isOpen(world, 0), awaits, begin: (players) => begin(world, players) }),
  );
/** When his companions have called somebody last. */
const calls = (world: World): Map<number, number> => world.shared('teamarenacalls', () => new Map<number, number>());
const isOpen = (world: World, restMs: number): boolean =>
  world.nowMs < (activities.running(world, GameFunNumber.CROSSSERVER3v3)?.to ?? 0) - restMs;

/** Three against three, each with three lives. */
export const feature: Feature = {
  functions: {
    CROSSSERVER3v3: { name: 'Luận Kiếm', place: 'trials', level: 50, icon: ['swords-emblem', 'violet'] },
    CROSSSERVER3V3AWARD: { name: 'Thưởng Luận Kiếm', level: 50 },
  },
  daily: { CROSSSERVER3v3: { desc: 'Cùng hai đồng đội ra trận', exp: 20, times: 3, done: (player) => today(player).battles } },
  pictures: {
    ...Object.fromEntries([1, 2, 3, 4, 5].map((n) => [`crossserver3v3battle/img_sz_djs${n}.png`, { w: 120, h: 120, text: String(n) }])),
    ...gradeArt('crossserver3v3up/img_dw_%1.png'),
    ...Object.fromEntries(gradeNames.map((name, i) => [`crossserver3v3up/img_kfdfs_dwname${i + 1}.png`, { w: 240, h: 40, text: name }])),
    'crossserver3v3result/img_title_won.png': { w: 300, h: 44, text: 'Phe Ta Thắng' },
    'crossserver3v3result/img_title_lost.png': { w: 300, h: 44, text: 'Phe Ta Thua' },
    // Lost and left, over the fighters' heads
    'common/clip_kf3v3_sm.png': { w: 24, h: 48, states: 2, piece: 'stars' },
    'crossserver3v3result/img_mvp.png': { w: 64, h: 30, text: 'MVP' },
  },

  uses: {
    [BATTLE_BOX]: (player, amount) => player.bag.award([980_000_715, 5 * amount], [ItemResource.SPECIAL_JUNGONG, 10 * amount]),
    [SWORD_JADE]: (player, amount) => player.bag.award([ItemResource.XIUWEI, 500 * amount]),
  },

  commands: {
    [Commands.MSG_CROSSSERVER3V3]: byAct({
      [Act.info]: tellInfo,
      [Act.day]: tellDay,
      [Act.matching]: tellMatching,
      [Act.takeDaily]: asks(tail(int64), (player, id, world) => {
        const day = today(player);
        const row = world.rows<Goal>('acrossmpareaday')[id];
        if (give(player, row !== undefined && day.battles >= row.need, day.mask, id - 1, row?.award)) day.mask += 2 ** (id - 1);
      }),
      [Act.takeGrade]: asks(tail(int64), (player, id, world) => {
        const mine = memory(player.saved);
        const row = world.rows<GradeRow>('acrossmparealev')[id];
        if (give(player, row !== undefined && mine.points >= row.lev1, mine.grades, id - 1, row?.award)) mine.grades += 2 ** (id - 1);
      }),
      [Act.match]: (player, _, world) => {
        const reason =
          fightRefusal(player) ??
          restRefusal(player) ??
          (isOpen(world, isCalled(player) ? 0 : lastMinuteMs) ? undefined : 'Luận Kiếm chưa mở, hoặc sắp đóng cửa');
        if (reason) return player.tip(reason);
        waiting(world).join(player);
        callCompanions(player);
      },
      [Act.cancel]: (player, _, world) => waiting(world).leave(player),
      [Act.exit]: (player, _, world) => {
        const battle = battleOf(player);
        if (battle && !battle.isOver) memory(player.saved).nextMs = world.nowMs + fledMs;
        leaveBattle(player);
      },
    }),
  },

  ranks: { [ranking]: (player) => memory(player).points },

  start(world) {
    waiting(world);
    turn(world);
    arm(world);
  },
  midnight: turn,
  newDay: sendGoals,

  cheats: {
    battle: { about: 'điểm luận kiếm; không có: vào trận ngay, đủ sáu người', run(player, [points]) {
      if (points === undefined) return begin(player.world, [player]);
      memory(player.saved).points = points;
      tellInfo(player);
    } },
  },
};

/** Made-up players have fought before. */
function arm(world: World): void {
  for (const [n, rival] of world.file.all().filter(isRival).entries()) if (!memory(rival).points) memory(rival).points = 10 * ((n * 37) % 160);
}

/** A season ends: places bring their prizes by mail, grades what he has not taken, and all begin anew. */
function turn(world: World): void {
  const kept = world.memory('teamseason', () => ({ season: 0 }));
  const [last, now] = [kept.season, seasonOf(world.serverDay)];
  if (last === now) return;
  kept.season = now;
  world.changed();
  if (!last) return;
  const standing = world.file.all().filter((one) => memory(one).points).sort((a, b) => memory(b).points - memory(a).points);
  standing.forEach((saved, i) => {
    const mine = memory(saved);
    if (!isRival(saved)) world.mail(saved, placePrize(world, i + 1), `Luận Kiếm mùa ${last}: hạng ${i + 1}`);
    sendGrades(world, saved, mine.grades, mine.points, Object.values(world.rows<GradeRow>('acrossmparealev')), 'Luận Kiếm');
    assign(mine, { points: 0, grades: 0 });
    world.file.changed(saved);
  });
  arm(world);
  for (const player of world.players.values()) tellInfo(player);
}

function placePrize(world: World, place: number): Reward[] {
  const row = Object.values(world.rows<Record<string, number>>('acrossmpareaseaprize')).find(({ needrank }) => place <= needrank);
  return row ? [1, 2, 3, 4].flatMap((n) => (row[`prize${n}`] ? [{ item: row[`prize${n}`], num: row[`prizenum${n}`] }] : [])) : [];
}

/** What he has reached on an earlier day and not taken comes by mail. */
function sendGoals({ saved, world }: Player): void {
  const last = lastDayOf<Day>(saved, world.today, 'teamarena');
  if (last) last.mask = sendLeft(world, saved, last.mask, Object.values(world.rows<Goal>('acrossmpareaday')).map(({ award: items, id, need }) => (
    { bit: id - 1, isReached: last.battles >= need, items, title: `Luận Kiếm: đấu ${need} trận` }
  )));
}

function tellInfo(player: Player): void {
  const { points, grades } = memory(player.saved);
  player.send(Commands.MSG_CROSSSERVER3V3, arenaInfo, { points, gradeMask: grades, suit: 1 }, Act.info);
}

function tellDay(player: Player): void {
  const { battles, wins, mask } = today(player);
  player.send(Commands.MSG_CROSSSERVER3V3, dayInfo, { battles, wins, mask }, Act.day);
}

function tellMatching(player: Player): void {
  const { nextMs } = memory(player.saved);
  player.send(
    Commands.MSG_CROSSSERVER3V3,
    matchingInfo,
    { next: nextMs > player.world.nowMs ? longDate(nextMs) : 0, start: waiting(player.world).start(player) },
    Act.matching,
  );
}

/** Why he has no further battle today, or not yet. */
function restRefusal(player: Player): string | undefined {
  if (today(player).battles >= timesADay.battles) return 'Hôm nay đã đấu đủ 10 trận';
  const leftMs = memory(player.saved).nextMs - player.world.nowMs;
  return leftMs > 0 ? `Vừa rời trận, ${Math.ceil(leftMs / 1000)} giây nữa mới tìm tiếp được` : undefined;
}

/**
 * Who of his companions could fight on his side, and does not look for a fight yet; nobody once his side is full. Who is in a
 * dungeon reads that he is called, too, and chooses.
 */
function missing({ id, world }: Player): Player[] {
  const group = groupOf(world, id);
  const others = group ? present(world, group).filter((one) => one.id !== id) : [];
  const late = others.filter((one) => !waiting(world).start(one));
  if (others.length - late.length >= inCamp - 1) return [];
  return late.filter((one) => isOpenFor(one, 'CROSSSERVER3v3') && !restRefusal(one) && battleOf(one)?.isOver !== false);
}

/** His companions wait for him. */
const isCalled = ({ id, world }: Player): boolean => world.nowMs - (calls(world).get(id) ?? 0) < companionsMs;

const awaits = (player: Player): boolean => missing(player).some(isCalled);

/** A tip is gone in seconds, before whoever talks or fights has read it: a line of the troop's chat stays, and leads to the arena. */
function callCompanions(player: Player): void {
  const { id, saved: { name }, world } = player;
  const line = chatLine.make({
    channel: Channel.team, senderId: id, senderName: name, level: player.level, time: world.nowMs,
    message: `Đang chờ đồng đội vào trận! [[dlg,,${GameFunNumber.CROSSSERVER3v3}]]`,
  });
  calls(world).delete(id);
  const called = missing(player).filter((one) => world.nowMs - (calls(world).get(one.id) ?? 0) >= calmMs);
  for (const one of called) {
    calls(world).set(one.id, world.nowMs);
    one.tip(`${name} đang chờ bạn vào Luận Kiếm`);
    one.send(Commands.MSG_TALK, chatLine, line);
  }
  if (called.length) player.tip(`Đã gọi đồng đội, chờ tối đa ${companionsMs / 1000} giây`);
}

const powerIn = (world: World, one: Contender): number => powerOf(savedOf(one), world);
const strongestFirst = (world: World, all: readonly Contender[]): Contender[] => all.toSorted((one, other) => powerIn(world, other) - powerIn(world, one));

/** The strongest of both are each other's match, and so on: nobody is struck down at a blow. */
function areAlike(world: World, ...sides: readonly (readonly Contender[])[]): boolean {
  const [ours, theirs] = sides.map((side) => strongestFirst(world, side).map((one) => powerIn(world, one)));
  return ours.every((power, i) => !(i in theirs) || Math.max(power, theirs[i]) <= mostTimes * Math.min(power, theirs[i]));
}

/**
 * Each runs towards his match first. An empty place gets the like of who stands opposite; where nobody does, of the weakest.
 * `models` remembers of whom.
 */
function withRivals(world: World, players: readonly (readonly Contender[])[], models: Map<Contender, Contender>): [Contender[], Contender[]] {
  const [ours, theirs] = players.map((side) => strongestFirst(world, side));
  const taken = new Set(players.flat());
  const weakest = strongestFirst(world, players.flat()).at(-1)!;
  const likeOf = (one = weakest): Contender => {
    const model = models.get(one) ?? one;
    const rival = nextRival(world, powerIn(world, model), (other) => !taken.has(other))!;
    taken.add(rival);
    models.set(rival, model);
    return rival;
  };
  for (let i = 0; i < inCamp; i++) {
    ours[i] ??= likeOf(theirs[i]);
    theirs[i] ??= likeOf(ours[i]);
  }
  return [ours, theirs];
}

function begin(world: World, called: readonly Player[]): void {
  // Who came together, the most of them first.
  const parties = called
    .map((one) => called.filter(({ id }) => id === one.id || groupOf(world, one.id)?.members.includes(id)))
    .filter(([first], i) => first === called[i])
    .toSorted((a, b) => b.length - a.length);
  const players: Player[][] = [[], []];
  // Companions stand together and never against each other. Those for whom there is no room, or no match, have a battle of their own.
  const late: Player[] = [];
  for (const party of parties) {
    const [side, opposite] = players.toSorted((one, other) => one.length - other.length);
    const ours = party.slice(0, inCamp);
    const fits = side.length + ours.length <= inCamp && areAlike(world, ours, parties[0]) && areAlike(world, [...side, ...ours], opposite);
    if (fits) side.push(...ours);
    late.push(...(fits ? party.slice(inCamp) : party));
  }
  const models = new Map<Contender, Contender>();
  new Battle(world, {
    map: MapIdConst.CROSSSERVER3V3,
    sides: withRivals(world, players, models),
    matchOf: (double) => models.get(double)!,
    places: [left, right],
    lives: LIVES,
    readyMs: READY_MS,
    lastsMs: BATTLE_MS,
    came(battle, player) {
      const untilMs = battle.beginsAtMs - world.nowMs;
      if (untilMs > 0) player.setStatus(StatusType.countdown, { value: 1, keepMs: untilMs });
      tellScores(battle, [player]);
      player.send(Commands.MSG_CROSSSERVER3V3, campInfo, campInfo.make({ text: writeCamps(battle.members.map(({ id, saved, side }) => (
        { playerId: id, campId: side, name: saved.name, profession: professionOf(saved), score: memory(saved).points, ...headOf(saved) }
      ))) }), Act.camps);
      if (battle.isOver) tellResult(battle, player);
    },
    changed(battle) {
      for (const member of battle.members) battle.fighter(member)?.setStatus(StatusType.lives, { value: member.lives });
      tellScores(battle, battle.players());
    },
    over: settle,
  });
  if (late.length) begin(world, late);
}

function tellScores(battle: Battle, players: readonly Player[]): void {
  const phase = battle.isOver ? BattlePhase.over : battle.world.nowMs < battle.beginsAtMs ? BattlePhase.show : BattlePhase.fight;
  for (const player of players) player.send(Commands.MSG_CROSSSERVER3V3, battleState, { phase, endsAt: longDate(battle.beginsAtMs + BATTLE_MS) }, Act.state);
  for (const player of players) player.send(Commands.MSG_CROSSSERVER3V3, campScores, { one: battle.score(1), two: battle.score(2) }, Act.scores);
}

/** The best of the winners is who has brought down most. */
const bestOf = ({ members, winner }: Battle) => members.filter(({ side, hasGivenUp }) => side === winner && !hasGivenUp).sort((a, b) => b.kills - a.kills)[0];

function settle(battle: Battle, winner: number): void {
  const { world, members } = battle;
  const best = bestOf(battle);
  for (const { saved, side, hasGivenUp } of members) {
    const hasWon = side === winner && !hasGivenUp;
    memory(saved).points += battlePoints(hasWon, saved === best.saved);
    world.file.changed(saved);
    if (isRival(saved)) continue;
    const day = todayOf(saved, world);
    day.battles += 1;
    if (hasWon) day.wins += 1;
    const rewards = rewardsOf(battleThings(day.battles, world.serverDay));
    const player = world.players.get(saved.id);
    // His line was lost, and he has fought all the same.
    if (!player) {
      world.mail(saved, rewards, 'Luận Kiếm');
      continue;
    }
    award(player, rewards);
    // Who has left it does something else by now.
    if (player.room === battle.room) tellResult(battle, player);
  }
}

function tellResult(battle: Battle, player: Player): void {
  const { members, winner = 0 } = battle;
  if (battle.member(player.id)?.side === winner) player.send(Commands.MSG_CROSSSERVER3V3, record({}), {}, Act.won);
  const kills = members.map(({ id, kills: count }) => `${id}>${count}`).join('>');
  player.send(Commands.MSG_CROSSSERVER3V3, battleResult, battleResult.make({ camp: winner, mvp: bestOf(battle).id, text: kills }), Act.result);
}
