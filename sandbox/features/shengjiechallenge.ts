/*
 * Runs dungeon stages on several lines, fought or swept for rewards that depend on stars and on an
 * active token. One set of rules serves all lines: it refuses, charges for and rewards a try, and
 * both won and swept end in bring. There the rewards are worked out and remembered, so that double
 * can sell them once more. Best stars and last rewards live in the player's memory, while fights
 * and tokens live in a daily record. Both records are changed in place, so player.changed() has to
 * follow.
 */
import { stageOf, stepId, typeOf } from '#game/dungeon/dungeonTables';
import type { Reward } from '#game/items/rewards';
import { ItemResource } from '#game/items/ItemResource';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { int64, times } from '#game/net/record';
import { CHALLENGES, challengesCount } from '#modules/huoyue/activities';
import { anyBelow, chance } from '../server/chance';
import { award, type DungeonRules, tellProgress } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import type { StepRow } from '../tables/duplicate';
import { dailyFights, doubleWipeCost, LINES, missedLines, starsFor, THIRD_CARD, TOKEN_BONUS } from '../../modules/shengjiechallenge/rules';
import { hasCard } from './account';

const firstToken = 970_011_011;

interface Dreams {
  /** Stars by line and stage. */
  stars: Record<number, Record<number, number>>;
  /** What the last fights of a line have brought, while it can still be doubled. */
  last: Record<number, { rewards: Reward[]; times: number }>;
}
interface Day {
  /** Fights and sweeps by line. */
  fights: Record<number, number>;
  /**
   * Lines whose token he has activated today; bonusOf reads them whenever rewards are worked out.
   */
  tokens: Record<number, boolean>;
}
const dreams = (player: Player): Dreams => player.memory('dreams', () => ({ stars: {}, last: {} }));
const today = (player: Player): Day => player.daily('dreams', () => ({ fights: {}, tokens: {} }));
const fightsOf = (player: Player, line: number): number => today(player).fights[line] ?? 0;
const starsOf = (player: Player, line: number, stage: number): number => dreams(player).stars[line]?.[stage] ?? 0;
/**
 * Fights and sweeps that a line allows in a day, from the row's own times, his gm level and the
 * third card.
 */
const chances = (player: Player, row: StepRow): number => dailyFights(row.times, levelsOf(player.saved).gm, hasCard(player, THIRD_CARD));

const rules: DungeonRules = {
  // Returns the text that refuses him, or undefined when he may go on. Zero sweeps stands for a
  // plain fight, so 3 stars on the stage itself are asked of sweeps alone.
  refusal(player, row, sweeps) {
    const [line, stage] = [typeOf(row.id), stageOf(row.id)];
    if (stage > 1 && starsOf(player, line, stage - 1) < 3) return 'Cần đạt 3 Sao ở ải trước';
    if ((row.enterparam ?? 0) > levelsOf(player.saved).realm) return 'Cảnh giới chưa đủ';
    if (sweeps && starsOf(player, line, stage) < 3) return 'Cần đạt 3 Sao mới có thể càn quét';
    // A fight takes one chance, sweeps take as many as their count. With 2 fights done and 4
    // chances, 2 sweeps pass, but 3 make 5 > 4 and are refused.
    return fightsOf(player, line) + Math.max(1, sweeps) > chances(player, row) ? 'Đã hết lượt khiêu chiến hôm nay' : undefined;
  },
  // Charges the tickets before it counts the fights, so a payment that fails leaves the day as it
  // was. Three sweeps cost 2 tickets as the first act of the day on this line, and 3 later on.
  pays(player, row, count) {
    const line = typeOf(row.id);
    // The first fight of a day is free.
    const tickets = count - Number(fightsOf(player, line) === 0);
    if (tickets > 0 && !player.bag.pay([{ item: row.needitem!, num: tickets }])) return false;
    today(player).fights[line] = fightsOf(player, line) + count;
    player.changed();
    return true;
  },
  // Saves the better of the old and the new stars, so a slow repeat never locks the next stage
  // again. The rewards still follow the stars of this very fight.
  won(player, row, usedSeconds) {
    const [line, stage] = [typeOf(row.id), stageOf(row.id)];
    const stars = starsFor(usedSeconds);
    (dreams(player).stars[line] ??= {})[stage] = Math.max(stars, starsOf(player, line, stage));
    return bring(player, row, stars, 1);
  },
  // Pays as for 3 stars, which refusal has demanded of the stage for sweeps.
  swept: (player, row, count) => bring(player, row, 3, count),
  progress: (player, line) => ({ stages: Object.entries(dreams(player).stars[line] ?? {}).map(([stage, value]) => ({ stage: Number(stage), value })) }),
};

/** Four lines of dreams, a boss in each. */
export const feature: Feature = {
  pictures: Object.fromEntries(
    [1, 2, 3, 4].map((line) => [`shengjiechallenge/img_gift${line}.png`, { w: 100, h: 100, emblem: 'present', tone: 'red', text: 'Đua Tài' }]),
  ),
  functions: { SHENGJIECHALLENGE: { name: 'Vào Mộng', place: 'trials', level: 30, icon: ['moon', 'violet'] } },
  daily: {
    SHENGJIECHALLENGE: {
      id: CHALLENGES,
      desc: 'Vào Mộng khiêu chiến hoặc càn quét',
      exp: 20,
      times: 3,
      done: (player) => LINES.reduce((sum, line) => sum + fightsOf(player, line), 0),
      counts: (player) => challengesCount(levelsOf(player.saved).gm, (kind) => hasCard(player, kind)),
    },
  },
  dungeons: Object.fromEntries(LINES.map((line) => [line, rules])),
  commands: {
    [Commands.MSG_DUPLICATE]: byAct({
      [DuplicateRequest.progress]: asks(int64, (player, line) => void (LINES.includes(line) && tellDay(player, line))),
    }),
  },
  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.05)) lay(firstToken + anyBelow(LINES.length));
  },

  missed: Object.fromEntries(
    missedLines.map(([id, line]) => [
      id,
      {
        // Chances that he left unused yesterday, never below 0. A line without stars on its first
        // stage counts no chances at all. Level and card are those he has now, so with 3 chances
        // by today's measure and 1 fight yesterday, 2 were missed.
        times: (player) =>
          Math.max(
            0,
            (starsOf(player, line, 1) ? dailyFights(undefined, levelsOf(player.saved).gm, hasCard(player, THIRD_CARD)) : 0) -
              (player.yesterday('dreams', () => ({ fights: {} as Record<number, number> })).fights[line] ?? 0),
          ),
        worth: (player) => fallsOf(player, line),
      },
    ]),
  ),

  cheats: {
    stars: {
      about: 'tuyến mộng (1-4), số ải đã đạt 3 sao',
      // Replaces all stars of the line: 2 stages become { 1: 3, 2: 3 }, and whatever was won
      // beyond them is gone.
      run(player, [line, stages]) {
        dreams(player).stars[line] = Object.fromEntries(Array.from({ length: stages }, (_, i) => [i + 1, 3]));
        player.changed();
        tellProgress(player, line);
      },
    },
  },
};

/** What the last fights have brought, once more for its price. */
export function double(player: Player, [line, count]: number[]): void {
  const { last } = dreams(player);
  const won = last[line];
  // The count asked for must equal the one that bring has saved. After a doubling the record is
  // deleted, so asking again with the same count ends here.
  if (won?.times !== count) return player.tip('Phần thưởng này đã nhận đôi rồi');
  if (!player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num: doubleWipeCost * count }])) return;
  // The record goes once the price is paid, so the same rewards cannot be bought twice.
  delete last[line];
  player.changed();
  award(player, won.rewards);
  player.send(Commands.MSG_DUPLICATE, int64, line, DuplicateAnswer.buyPrize);
}

/** A token lasts until midnight. */
export function activate(player: Player, line: number): void {
  const { tokens } = today(player);
  if (!LINES.includes(line) || tokens[line]) return;
  if (!player.bag.take(firstToken + line - 1)) return player.tip('Lệnh bài đã hết hạn');
  tokens[line] = true;
  player.changed();
  tellDay(player, line);
}

/** What a fight of the last stage that he has won brings, with its token more. */
function fallsOf(player: Player, line: number): Reward[] {
  // Whole-number keys come in ascending order, so findLast gives the highest stage with stars.
  // Without one, stage stays undefined, no row is looked up and the result is an empty list.
  const [stage, stars] = Object.entries(dreams(player).stars[line] ?? {}).map(([at, won]) => [Number(at), won]).findLast(([, won]) => won > 0) ?? [];
  const row = stage && player.world.rows<StepRow>('duplicate')[stepId(line, stage)];
  return row ? fallOf(player, row, stars!, bonusOf(player, line)) : [];
}

/**
 * Multiplies what one fight brings by the count: a drop of 2 without bonus becomes 6 for three
 * sweeps. The multiplied list replaces the line's earlier record, so just the latest fight or
 * sweep can be doubled.
 */
function bring(player: Player, row: StepRow, stars: number, count: number): Reward[] {
  const line = typeOf(row.id);
  const rewards = fallOf(player, row, stars, bonusOf(player, line)).map(({ item, num }) => ({ item, num: num * count }));
  dreams(player).last[line] = { rewards, times: count };
  player.changed();
  return rewards;
}

const bonusOf = (player: Player, line: number): number => (today(player).tokens[line] ? TOKEN_BONUS : 0);

/**
 * The stars choose which column of the row names the drop set, and every drop with that set id is
 * paid at its mindrop. The bonus is added to each item, not once to the whole.
 */
function fallOf(player: Player, row: StepRow, stars: number, bonus: number): Reward[] {
  const set = row[`star${stars as 1 | 2 | 3}setid`];
  const falls = Object.values(player.world.rows<{ setid: number; itemtype: number; mindrop: number }>('monsterfall')).filter(({ setid }) => setid === set);
  return falls.map(({ itemtype, mindrop }) => ({ item: itemtype, num: mindrop + bonus }));
}

/** Tells the day's fights of a line and the tokens that are active, a bit for each line. */
function tellDay(player: Player, line: number): void {
  player.send(Commands.MSG_DUPLICATE, times(2, int64), [line, fightsOf(player, line)], DuplicateAnswer.fightTimes);
  const active = LINES.reduce((mask, one) => mask | (today(player).tokens[one] ? 1 << one : 0), 0);
  player.send(Commands.MSG_DUPLICATE, int64, active, DuplicateAnswer.token);
}
