/*
 * Runs one-against-one duels with a score for the season, counters for the day, a shop and prizes
 * by mail. A search joins the world's waiting list, which calls begin with two players, or with
 * one who then meets a made-up rival. The battle's end and the sweep both go through decide, the
 * place where runs and scores of a duel change. Season data must be read through season(), which
 * first lets turn settle an ended season and then resets the player's record. Prizes taken are
 * kept as bits, so that what was reached but not taken can be mailed later.
 */
import { assign } from '#engine/assign';
import { gradeNames } from '../tables/athleticsgrade';
import { rewardsOf } from '#game/items/rewards';
import { MapIdConst } from '#game/map/MapIdConst';
import { stringAnswer } from '#game/net/ActionRecords';
import { Commands } from '#game/net/Commands';
import { int64, record } from '#game/net/record';
import { StringId } from '#game/net/StringId';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import {
  FIGHT_MS,
  FIGHTS_BEFORE_SWEEP,
  FIRST_SCORE,
  GAP_MS,
  PARTICIPATE_NUM,
  READY_MS,
  seasonOf,
  SWEEP_TICKET,
  WIN_NUM_REWARD,
} from '#modules/singlecross/rules';
import { arenaRole, DuelAct, duelAnswer, ShopAction } from '#modules/singlecross/SingleCrossRecords';
import { dailyOf, lastDayOf, memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { timesADay } from '../priceList';
import { activities } from '../server/activities';
import { give, type GradeRow, sendGrades, sendLeft } from '../server/arenaPrizes';
import { Battle, type Contender, fightRefusal, leaveBattle, savedOf } from '../server/battles';
import type { Feature } from '../server/Feature';
import { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { isRival, nextRival } from '../server/rivals';
import { longDate, professionOf } from '../server/roleOf';
import { powerOf } from '../server/strengthOf';
import { saleRefusal } from '../server/usedOnce';
import { Waiting } from '../server/waiting';
import type { World } from '../server/World';
import { hasCard } from './account';
import { official, post } from './email';

const seasonRanking = 113;
/** Nobody looks for a match so shortly before the end; who has looked before finds his. */
const lastMinuteMs = 60_000;
const alone = { ms: 6000 };
/**
 * A win brings 20 and 5 more for each win before it in the run, up to five of them; a loss takes
 * 15.
 */
const scores = { won: 20, perRun: 5, mostRun: 5, lost: -15 };
const places = [[{ column: 80, row: 80 }], [{ column: 96, row: 80 }]] as const;

/**
 * His lasting record. grades and first are bit masks of prizes taken, and run counts the wins
 * since his last loss.
 */
const duelsOf = (player: SavedPlayer) =>
  memoryOf(player, 'duels', () => ({ season: 0, score: FIRST_SCORE, fights: 0, run: 0, grades: 0, first: 0, lastMs: 0 }));
type Duels = ReturnType<typeof duelsOf>;
const season = (player: SavedPlayer, world: World): Duels => {
  // Who asks right after midnight finds the last season settled, before his score begins anew.
  turn(world);
  const mine = duelsOf(player);
  const now = seasonOf(world.serverDay);
  // The reset happens when the record is first read in a new season, so nobody has to be online
  // for it. lastMs is left alone, and the pause between fights goes on across the change.
  if (mine.season !== now) assign(mine, { season: now, score: FIRST_SCORE, fights: 0, run: 0, grades: 0, first: 0 });
  return mine;
};
/**
 * joins and wins count today's duels, mask holds the daily prizes taken, used counts the free
 * fights spent, and bought counts purchases by goods id.
 */
interface Day { joins: number; wins: number; mask: number; used: number; bought: Record<number, number> }
const todayOf = (player: SavedPlayer, world: World) =>
  dailyOf(player, world.today, 'duels', (): Day => ({ joins: 0, wins: 0, mask: 0, used: 0, bought: {} }));
const today = ({ saved, world }: Player) => todayOf(saved, world);
/** An equal has so many times the power at most. */
const EQUAL = 1.5;
/** How far two are from being equals; more than 1: they are none. */
const apart = (world: World, one: SavedPlayer, other: SavedPlayer): number =>
  Math.abs(Math.log(powerOf(one, world) / Math.max(1, powerOf(other, world)))) / Math.log(EQUAL);
/**
 * season is the one that turn has last begun, 0 in a new world; top holds the ids of the first
 * three of the season before.
 */
const history = (world: World) =>
  world.memory('duels', () => ({ season: 0, champions: [] as { season: number; id: number; name: string; score: number }[], top: [] as number[] }));
const waiting = (world: World): Waiting =>
  world.shared(
    'duels',
    () =>
      new Waiting(world, {
        size: 2,
        longestMs: alone.ms,
        // Equal powers are 0 apart, 300 and 200 are 1, and 450 and 200 are 2, whichever comes
        // first.
        apart: (one, other) => apart(world, one.saved, other.saved),
        // No spare minute is asked here, unlike in refusal, so who is already waiting can still be
        // matched until the arena closes.
        isOpen: (player) => !closed(player, 0) && fightsLeft(player) > 0,
        begin: (players) => begin(world, players),
      }),
  );
const grades = (world: World): GradeRow[] => Object.values(world.rows<GradeRow>('athleticsgrade'));
/**
 * The highest grade whose lev1 the score reaches, which needs the table in ascending order; a
 * score below them all is grade 1.
 */
const gradeOf = (world: World, score: number): number => grades(world).findLast(({ lev1 }) => score >= lev1)?.id ?? 1;
const ticketOf = (world: World): number => world.rows<{ itemtype: number }>('athleticshoppingmall')[1].itemtype;

/**
 * Goes by place together with tones and the grade names: entry 0 of each draws grade 1, so the
 * lists must keep the same length and order.
 */
const emblems = [
  'relic-blade', 'ancient-sword', 'energy-sword', 'winged-sword', 'crossed-swords', 'sword-clash', 'swords-emblem', 'sword-array', 'laurels-trophy',
  'crown', 'imperial-crown',
] as const;
const tones = ['leaf', 'steel', 'blue', 'jade', 'violet', 'pink', 'red', 'blue', 'violet', 'gold', 'gold'] as const;
/** Pictures of an arena's grades. */
export const gradeArt = (name: string) =>
  Object.fromEntries(gradeNames.map((_, i) => [name.replace('%1', String(i + 1)), { w: 130, h: 130, emblem: emblems[i], tone: tones[i] }]));

/** One against one: a season of four weeks, ten fights a day. */
export const feature: Feature = {
  functions: {
    SINGLECROSS: { name: 'Đơn Đấu', place: 'trials', level: 40, icon: ['crossed-swords', 'gold'] },
    SINGLECROSSAWARD: { name: 'Thưởng Đơn Đấu', level: 40 },
    SINGLECROSSAWARDSHOP: { name: 'Cửa Hàng', level: 40 },
  },
  daily: { SINGLECROSS: { desc: 'Tham gia Đơn Đấu', exp: 20, times: 3, done: (player) => today(player).joins } },
  pictures: {
    ...gradeArt('arena/img_grade_%1.png'),
    'arena/img_title_won.png': { w: 300, h: 44, text: 'Toàn Thắng' },
    'arena/img_title_lost.png': { w: 300, h: 44, text: 'Thua Một Chiêu' },
  },

  commands: {
    [Commands.MSG_CROSSBATTLE]: byAct({
      [DuelAct.season]: tellSeason,
      [DuelAct.day]: tellDay,
      [DuelAct.state]: tellState,
      [DuelAct.takeFirst]: asks(int64, takeFirst),
      [DuelAct.takeDaily]: asks(int64, takeDaily),
      [DuelAct.takeGrade]: asks(int64, takeGrade),
      [DuelAct.search]: (player) => {
        const reason = refusal(player);
        if (reason) player.tip(reason);
        else waiting(player.world).join(player);
        tellState(player);
      },
      [DuelAct.cancel]: (player) => {
        waiting(player.world).leave(player);
        tellState(player);
      },
      [DuelAct.exit]: leaveBattle,
      // A sweep counts as a duel won without fighting. It needs enough duels today, unless he
      // holds the top grade, and costs a sweep ticket besides the fight itself.
      [DuelAct.sweep]: (player, _, world) => {
        const isTop = gradeOf(world, season(player.saved, world).score) === grades(world).length;
        // Being a sweep, it skips the checks for opening hours and for the pause; a fight must
        // still be left.
        const reason = today(player).joins < FIGHTS_BEFORE_SWEEP && !isTop ? 'Chưa thể thắng nhanh' : refusal(player, true);
        if (reason) return player.tip(reason);
        if (!player.bag.pay([{ item: SWEEP_TICKET, num: 1 }])) return;
        useFight(player);
        // With his last fight spent he waits for nobody.
        if (!fightsLeft(player)) waiting(world).leave(player);
        tellState(player);
        decide(world, player.saved, true);
        answer(player, DuelAct.result, [1]);
      },
    }),
  },

  // Clients of other servers ask for past seasons, too.
  visitors: {
    [Commands.MSG_CROSSSERVER_UTILACTION]: (peer, body, world) => {
      // The act is read first, as the span follows it in the same body. Act 8 asks for the last
      // top three, act 7 for the champions of a range of seasons.
      const act = body.readByte();
      const { champions, top } = history(world);
      if (act === 8) peer.send(Commands.MSG_CROSSBATTLE, duelAnswer, { d1: top[0] ?? 0, d2: top[1] ?? 0, d3: top[2] ?? 0, d4: 0, text: '' }, DuelAct.lastTop);
      if (act !== 7) return;
      const { from, to } = span.read(body);
      // Champions are joined by "<" and their fields by ">", such as 3>17>Name>1500>0 for season
      // 3; both ends of the range count.
      const text = champions
        .filter(({ season: one }) => one >= from && one <= to)
        .map(({ season: one, id, name, score }) => [one, id, name, score, 0].join('>'))
        .join('<');
      peer.send(Commands.MSG_STRING, stringAnswer, { id: StringId.rankFamed, more: false, text });
    },
  },

  actions: {
    [ShopAction.query]: (player) => {
      for (const [id, count] of Object.entries(today(player).bought)) player.answer(ShopAction.query, [Number(id), count]);
    },
    [ShopAction.buy]: buy,
  },

  ranks: { [seasonRanking]: (player, world) => (season(player, world).fights ? season(player, world).score : 0) },

  // Settles a season that has ended while the server was down, before anybody logs in.
  start(world) {
    waiting(world);
    turn(world);
  },
  login: payPlace,
  midnight: turn,
  newDay: sendDaily,

  cheats: {
    duel: { about: 'điểm đơn đấu; không có: đấu ngay không cần chờ giờ', run(player, [score]) {
      const { world, saved } = player;
      // Without a score the cheat skips the waiting list and all checks; with nobody beside him he
      // gets a rival.
      if (!score) return begin(world, [player]);
      season(saved, world).score = score;
      tellSeason(player);
    } },
  },
};

/**
 * The player's id is not used, but it has to stand here so that from and to are read at their
 * right places.
 */
const span = record({ playerId: int64, from: int64, to: int64 });

function answer(player: Player, act: number, [d1 = 0, d2 = 0, d3 = 0, d4 = 0]: readonly number[], text = ''): void {
  player.send(Commands.MSG_CROSSBATTLE, duelAnswer, { d1, d2, d3, d4, text }, act);
}

function tellSeason(player: Player): void {
  const { score, run, first, grades: taken } = season(player.saved, player.world);
  answer(player, DuelAct.season, [score, run, first, taken]);
}

function tellDay(player: Player): void {
  const { joins, wins, mask, used } = today(player);
  answer(player, DuelAct.day, [joins, wins, mask, Math.max(0, timesADay.duels - used)]);
}

function tellState(player: Player): void {
  const { lastMs } = season(player.saved, player.world);
  // Who has never been matched sends 0, since && stops before a date is made of it.
  answer(player, DuelAct.state, [lastMs && longDate(lastMs), waiting(player.world).start(player)]);
}

/** The lowest grade fights at any hour, the others while the arena is open for so long still. */
function closed(player: Player, restMs = lastMinuteMs): string | undefined {
  // Returns the text for a closed arena, undefined for an open one. With no event running, to is 0
  // and the higher grades find it closed.
  const { world, saved } = player;
  if (gradeOf(world, season(saved, world).score) === 1) return undefined;
  const { to = 0 } = activities.running(world, GameFunNumber.SINGLECROSS) ?? {};
  return world.nowMs < to - restMs ? undefined : 'Đơn đấu chưa mở, hoặc sắp đóng cửa';
}

/**
 * Free fights left today plus the tickets in his bag: 8 of 10 used and 3 tickets make 5.
 */
const fightsLeft = (player: Player): number => Math.max(0, timesADay.duels - today(player).used) + player.bag.count(ticketOf(player.world));

function refusal(player: Player, isSweep = false): string | undefined {
  const { world, saved } = player;
  if (fightsLeft(player) <= 0) return 'Hôm nay đã hết lượt đấu';
  if (isSweep) return undefined;
  // The pause is counted from the moment he was last matched, not from the end of that duel.
  return fightRefusal(player) ?? closed(player) ?? (world.nowMs - season(saved, world).lastMs < GAP_MS ? 'Nghỉ tay một lát rồi đấu tiếp' : undefined);
}

/** Behind the day's fights each takes a ticket. */
function useFight(player: Player): void {
  const day = today(player);
  if (day.used < timesADay.duels) day.used += 1;
  else player.bag.take(ticketOf(player.world));
  player.changed();
}

/**
 * Starts a duel for one or two players; with a single one the foe is a made-up rival near his
 * power.
 */
function begin(world: World, players: readonly Player[]): void {
  const [first, second] = players;
  // Rather somebody from elsewhere.
  const near = (suits?: (rival: SavedPlayer) => boolean): SavedPlayer | undefined => nextRival(world, powerOf(first.saved, world), suits);
  const away = near(({ server }) => server !== 1);
  // A rival from another server is taken if neither has more than 1.5 times the other's power;
  // otherwise the nearest of all rivals is.
  const rival = away && apart(world, first.saved, away) <= 1 ? away : near()!;
  const foe: Contender = second ?? rival;
  const sides: readonly Contender[] = [first, foe];
  sides.forEach((one, i) => {
    // Rivals have no client, so they get neither the messages nor a new lastMs.
    if (!(one instanceof Player)) return;
    const other = sides[1 - i];
    const saved = savedOf(other);
    // Set before the battle begins, so that refusal holds back his next search from here on.
    season(one.saved, world).lastMs = world.nowMs;
    one.send(Commands.MSG_ARENAROLEINFO, arenaRole, { dir: i ? 1 : -1 });
    answer(one, DuelAct.matched, [season(saved, world).score, professionOf(saved)], saved.name);
  });
  new Battle(world, {
    map: MapIdConst.SINGLE_CROSSBATTLE_MAP, sides: [[first], [foe]], places, readyMs: READY_MS, lastsMs: FIGHT_MS, pays: useFight,
    matchOf: () => first,
    // Who comes when the duel is already over gets his result here, because over answers just
    // those who are online at its end.
    came: (battle, player) => { if (battle.isOver) answer(player, DuelAct.result, [Number(battle.member(player.id)?.side === battle.winner)]); },
    over: (battle, winner) => {
      for (const { saved, side } of battle.members) {
        // Runs for every member, online or not, and for rivals too, so their scores move as well.
        decide(world, saved, side === winner);
        const player = world.players.get(saved.id);
        if (player) answer(player, DuelAct.result, [Number(side === winner)]);
      }
    },
  });
}

/**
 * Books one duel for one side: the run, the score, and for real players the counters of the day.
 */
function decide(world: World, saved: SavedPlayer, hasWon: boolean): void {
  const mine = season(saved, world);
  // Must come before the run is set to 0, because sendFirst compares the run with what each prize
  // needs.
  if (!hasWon) sendFirst(world, saved, mine);
  mine.run = hasWon ? mine.run + 1 : 0;
  // The run already includes this win: the first brings 20, the third 20 + 5 * 2 = 30, the sixth
  // and later ones 45. A loss at a score of 10 ends at 0, not at -5.
  mine.score = Math.max(0, mine.score + (hasWon ? scores.won + scores.perRun * Math.min(scores.mostRun, mine.run - 1) : scores.lost));
  mine.fights += 1;
  world.file.changed(saved);
  // Rivals keep score and run but have no daily counters or prizes.
  if (isRival(saved)) return;
  const day = todayOf(saved, world);
  day.joins += 1;
  if (hasWon) day.wins += 1;
  const player = world.players.get(saved.id);
  if (!player) return;
  world.happens('did', player, 'duels', 1);
}

function takeDaily(player: Player, index: number): void {
  const day = today(player);
  // The bit is added only when give agrees; index 2 adds 4. give gets the mask as well, so what
  // was taken before is known to it.
  if (give(player, isReached(day, index), day.mask, index, dailyPrize(player.world, player.level, index))) day.mask += 2 ** index;
}

/**
 * The first indexes stand for numbers of duels, the one right after them for wins; anything beyond
 * is never reached.
 */
const isReached = ({ joins, wins }: Day, index: number): boolean =>
  index < PARTICIPATE_NUM.length ? joins >= PARTICIPATE_NUM[index] : index === PARTICIPATE_NUM.length && wins >= WIN_NUM_REWARD;

/**
 * Takes the last row whose id is not above his level, so the rows must ascend; index 0 reads the
 * column award1.
 */
const dailyPrize = (world: World, level: number, index: number): string | undefined =>
  Object.values(world.rows<Record<string, string> & { id: number }>('athleticsday')).findLast(({ id }) => level >= id)?.[`award${index + 1}`];

/** What he has reached on an earlier day and not taken comes by mail. */
function sendDaily({ level, saved, world }: Player): void {
  const last = lastDayOf<Day>(saved, world.today, 'duels');
  // The returned mask is saved on the old day's record, which marks what the mail has covered.
  if (last) last.mask = sendLeft(world, saved, last.mask, [...PARTICIPATE_NUM, WIN_NUM_REWARD].map((_, bit) => (
    { bit, isReached: isReached(last, bit), items: dailyPrize(world, level, bit), title: 'Đơn Đấu: thưởng trong ngày' }
  )));
}

interface FirstRow { id: number; need: number; award: string }
const firstPrizes = (world: World): FirstRow[] => Object.values(world.rows<FirstRow>('athleticsfirst'));

function takeFirst(player: Player, id: number): void {
  const mine = season(player.saved, player.world);
  const row = firstPrizes(player.world).find((one) => one.id === id);
  // Looks at the present run, so this prize must be fetched before a loss; after one, sendFirst
  // has mailed it. Id 3 has bit 2 and adds 4.
  if (give(player, row !== undefined && mine.run >= row.need, mine.first, id - 1, row?.award)) mine.first += 2 ** (id - 1);
}

/** A run has ended: what it has earned, and he has not taken, comes by mail. */
function sendFirst(world: World, saved: SavedPlayer, mine: Duels): void {
  // Called at a loss and at the end of a season. The mask it saves carries over into the next run,
  // so a prize comes once a season.
  mine.first = sendLeft(world, saved, mine.first, firstPrizes(world).map(({ award: items, id, need }) => (
    { bit: id - 1, isReached: mine.run >= need, items, title: `Đơn Đấu: thắng liền ${need} trận` }
  )));
}

function takeGrade(player: Player, id: number): void {
  const mine = season(player.saved, player.world);
  const row = grades(player.world).find((one) => one.id === id);
  // Goes by the score he has now, not by the best of the season.
  if (give(player, row !== undefined && mine.score >= row.lev1, mine.grades, id - 1, row?.award)) mine.grades += 2 ** (id - 1);
}

interface GoodsRow { id: number; itemtype: number; num: number; price: number; needwinnum?: number; needviptype?: number; limitmode?: number }

function buy(player: Player, [id, count]: number[]): void {
  const row = player.world.rows<GoodsRow>('athleticshoppingmall')[id];
  const { bought, wins } = today(player);
  const has = bought[id] ?? 0;
  // The negated test also turns away a missing count, which is not greater than 0.
  if (!row || !(count > 0)) return;
  // The first reason that applies is shown: daily limit, wins of today, card, then sale rules and
  // room in the bag. With a limit of 5 and 3 bought, 3 more make 6 and are refused.
  const reason =
    row.limitmode && has + count > row.limitmode
      ? 'Đã mua hết lượt hôm nay'
      : wins < (row.needwinnum ?? 0)
        ? `Cần thắng ${row.needwinnum} trận hôm nay`
        : row.needviptype && !hasCard(player, row.needviptype)
          ? 'Chưa có thẻ đặc quyền'
          : saleRefusal(player, [row.itemtype, row.num * count]) ?? player.bag.full(row.itemtype, row.num * count);
  if (reason) return player.tip(reason);
  if (!player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num: row.price }], count)) return;
  bought[id] = has + count;
  player.changed();
  // num is the size of one unit: 2 units of 5 bring 10 items, while bought grows by 2.
  player.bag.give(row.itemtype, row.num * count);
  player.answer(ShopAction.query, [id, bought[id]]);
}

/** His place in the last season, until he has been given its prize. */
const placeOf = (player: SavedPlayer) => memoryOf(player, 'duelplace', () => ({ season: 0, place: 0 }));

/**
 * Mails the prize of the last season's place, one letter for each item. It runs at login and, for
 * those online, as soon as the season turns.
 */
function payPlace(player: Player): void {
  const mine = placeOf(player.saved);
  // Takes the first row that his place fits, so needrank must ascend: place 5 passes over 3 and
  // takes 10. A place of 0 would fit as well, which is why the loop asks for mine.place.
  const prize = Object.values(player.world.rows<{ needrank: number; award: string }>('athleticsrank')).find(({ needrank }) => mine.place <= needrank);
  const title = `Đơn Đấu mùa ${mine.season}: hạng ${mine.place}`;
  for (const { item, num } of mine.place && prize ? rewardsOf(prize.award) : []) {
    post(player, {
      type: official,
      title,
      sendName: 'Sứ Giả Đơn Đấu',
      isHaveAttach: 1,
      itemID: item,
      itemCount: num,
      content: 'Một mùa kiếm đã khép lại. Phần của đạo hữu ở trong thư.',
    });
  }
  // Zero marks the prize as paid, so the next login sends nothing.
  mine.place = 0;
  player.changed();
}

/** A season ends: its first is remembered, all find their prizes in the mail, and made-up players begin the next. */
function turn(world: World): void {
  const kept = history(world);
  const now = seasonOf(world.serverDay);
  // Lets season() call this at every read: once the season is settled, it ends here.
  if (kept.season === now) return;
  const last = kept.season;
  // A new world has season 0 and nothing to settle.
  if (last) {
    // Reads through duelsOf and not through season(), which would call back into turn before
    // kept.season has moved on. Those without a duel in the season get no place.
    const standing = world.file.all().map((who) => ({ who, duels: duelsOf(who) }))
      .filter(({ duels }) => duels.season === last && duels.fights).sort((a, b) => b.duels.score - a.duels.score);
    kept.top = standing.slice(0, 3).map(({ who }) => who.id);
    if (standing[0]) kept.champions.push({ season: last, id: standing[0].who.id, name: standing[0].who.name, score: standing[0].duels.score });
    standing.forEach(({ who, duels }, i) => {
      // The place is saved for everybody, so who is offline now still finds his prize at his next
      // login.
      assign(placeOf(who), { season: last, place: i + 1 });
      sendFirst(world, who, duels);
      sendGrades(world, who, duels.grades, duels.score, grades(world), 'Đơn Đấu');
    });
    for (const player of world.players.values()) payPlace(player);
  }
  // Has to come before season() is called for the rivals, whose inner call of turn then stops at
  // once.
  kept.season = now;
  world.changed();
  // Spreads the rivals from 100 below the first score to 599 above it: number 0 starts at -100,
  // number 6 at 822 % 700 - 100 = 22 above. With one fight each they appear in the ranking from
  // the first day.
  for (const [n, rival] of world.file.all().filter(isRival).entries())
    assign(season(rival, world), { score: FIRST_SCORE - 100 + ((n * 137) % 700), fights: 1 });
}
