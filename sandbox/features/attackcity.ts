/*
 * Lets players clear stages strictly one after another, each of which then yields a prize that
 * grows with time. Winning a stage sets its starting time, from which `unitsAt` works out the ripe
 * units on demand; no counter runs. Claims turn whole units into items and move the starting time
 * on. `tell` reports the state and arranges to be called again when the next unit is ripe, so a
 * client that has asked once is kept up to date.
 */
import { assign } from '#engine/assign';
import { stageOf } from '#game/dungeon/dungeonTables';
import { rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { CityAct, cityClaimed, cityProgress, cityRequest } from '../../modules/attackcity/AttackCityRecords';
import { stagesOf } from '../../modules/attackcity/prizes';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks } from '../server/requests';
import { CHAPTERS } from '../tables/duplicate';

const minutes = 60;
/**
 * With units of 60 minutes a stage is full after 12 hours and grows no further until it is
 * claimed.
 */
const most = 12;
const unitMs = minutes * 60_000;

/**
 * `cleared` is the number of the last stage won. As stages are won in order, `since` has an entry
 * for each stage from 1 up to it.
 */
interface City {
  cleared: number;
  /** Since when each stage's prize has grown. */
  since: Record<number, number>;
}
const city = (player: Player): City => player.memory('attackcity', () => ({ cleared: 0, since: {} }));
const prizes = ({ world }: Player) => world.rows<{ firstprize: string; takeprize: string }>('takecityprize');
/**
 * Only whole units count: two and a half hours give 2, and 30 hours give 12.
 */
const unitsAt = (player: Player, stage: number): number =>
  Math.min(most, Math.floor((player.world.nowMs - (city(player).since[stage] ?? Infinity)) / unitMs)) || 0;
/**
 * For each player, what calls off the pending `tellGrown`. The weak map does not keep a player in
 * memory once nothing else does.
 */
const calls = new WeakMap<Player, () => void>();

/** Stages in chapters, each once; what is won goes on growing. */
export const feature: Feature = {
  functions: { ATTACKCITY: { name: 'Đường Về Thành', place: 'trials', level: 20, icon: ['temple-gate', 'leaf'] } },
  dungeons: {
    [CHAPTERS]: {
      team: 3,
      // With 4 stages cleared only stage 5 is let through: neither a repeat nor a leap, and no
      // sweeps.
      refusal: (player, row, sweeps) => (sweeps || stageOf(row.id) !== city(player).cleared + 1 ? 'Hãy vượt qua ải trước' : undefined),
      won(player, row) {
        const stage = stageOf(row.id);
        const mine = city(player);
        mine.cleared = stage;
        // Growth begins with the victory, so the stage holds 0 units at first; the first prize is
        // paid separately and at once.
        mine.since[stage] = player.world.nowMs;
        player.changed();
        return rewardsOf(prizes(player)[stage].firstprize);
      },
      progress: (player) => ({ values: [city(player).cleared] }),
    },
  },
  commands: {
    [Commands.MSG_ATTACKCITY]: asks(cityRequest, (player, { act, number }) => {
      if (act === CityAct.query) tell(player, act);
      else if (act === CityAct.stage) claim(player, act, number, [number]);
      else if (act === CityAct.chapter) claim(player, act, number, stagesOf(number));
    }),
  },
  cheats: {
    chapter: {
      about: 'số ải đã vượt qua',
      run(player, [cleared]) {
        // All the stages start growing now: 3 gives entries for stages 1, 2 and 3, each with 0
        // units.
        assign(city(player), { cleared, since: Object.fromEntries(Array.from({ length: cleared }, (_, i) => [i + 1, player.world.nowMs])) });
        player.changed();
        tell(player, CityAct.changed);
      },
    },
  },
};

/** Tells how far he is and what has grown, and again when more has. */
function tell(player: Player, act: number): void {
  const { world } = player;
  const { cleared, since } = city(player);
  const grown = Array.from({ length: cleared }, (_, i) => ({ stage: i + 1, units: unitsAt(player, i + 1) }));
  // The moment at which the next unit of any stage is ripe. A stage begun at 10:00 that has 2
  // units is due at 13:00. Full stages count as infinity, and so does a player without stages,
  // since the minimum of nothing is infinity.
  const next = Math.min(...grown.map(({ stage, units }) => (units < most ? (since[stage] ?? Infinity) + (units + 1) * unitMs : Infinity)));
  // Calling off the earlier call first keeps one pending per player, however often he asks.
  calls.get(player)?.();
  if (next < Infinity) calls.set(player, player.later(next - world.nowMs, tellGrown));
  player.send(Commands.MSG_ATTACKCITY, cityProgress, { cleared, minutes, most, grown }, act);
}

const tellGrown = (player: Player): void => tell(player, CityAct.changed);

function claim(player: Player, act: number, number: number, stages: readonly number[]): void {
  // Stages without a whole unit are skipped, so a chapter can be claimed while some of it is
  // unripe. Stages not yet won drop out too, as their units come out below zero.
  const ready = stages.map((stage) => ({ stage, units: unitsAt(player, stage) })).filter(({ units }) => units > 0);
  if (!ready.length) return player.tip('Chưa có phần thưởng nào chín');
  const won = ready.map(({ stage, units }) => {
    // Only the first entry of the prize is paid, multiplied by the units: 50 of an item at 3 units
    // makes 150.
    const [{ item, num }] = rewardsOf(prizes(player)[stage].takeprize);
    return { item, num: num * units };
  });
  // Everything has to fit together. Otherwise nothing is given and no starting time moves, so the
  // whole claim can be made again.
  if (!player.bag.fits(...won.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
  award(player, won);
  // For a stage begun at 10:00 and claimed at 12:30, 2 units are paid and the start moves to
  // 12:00, which keeps the half hour.
  const { since } = city(player);
  // What has begun to grow goes on, unless the stage was full.
  for (const { stage, units } of ready) since[stage] = units === most ? player.world.nowMs : since[stage] + units * unitMs;
  player.changed();
  player.send(Commands.MSG_ATTACKCITY, cityClaimed, number, act);
}
