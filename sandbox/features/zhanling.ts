/*
 * Runs a pass that lasts a month and whose level follows from its EXP. Kills, bosses, draws and
 * activeness fill the day's tasks, and claiming a task turns it into EXP; more can be bought with
 * KNB. The pass is reached through `passOf`, which starts the new month when the old one is over,
 * whichever call comes first. The day's counters lie in a record of their own, and changes are
 * reported to the client as pass, tasks or both.
 */
import { assign } from '#engine/assign';
import { monthAt } from '#game/activity/mountainSeaSeason';
import type { PassState, Track } from '#game/activity/passLevels';
import type { RowOf } from '#game/data/table';
import { ItemResource } from '#game/items/ItemResource';
import { type battlePass, levelFor, PASS_PRICE, PassAction, passLevels, passTasks, UNIT, unitsLeft } from '#modules/zhanling/pass';
import { knbPrices } from '../priceList';
import { activenessOf } from '../server/activeness';
import { bossesOf, winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { goesOn, takeAllGifts, takeGift, untakenGifts } from '../server/passes';
import { Player } from '../server/Player';
import { longDate, serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';

/**
 * `value`, the level, is left out because `stateOf` works it out from `exp`; stored as well, the
 * two could drift apart.
 */
interface Pass extends Omit<PassState, 'value'> {
  month: number;
  exp: number;
  boughtMs: number;
}
/** Clients need not be told what lies there. */
const levelsOf = (world: World) => passLevels(Object.values(world.rows<RowOf<typeof battlePass>>('battlepass')));
const monthOf = ({ world }: Player) => monthAt(world.nowMs, serverZoneMinutes);
/**
 * Month 0 marks a pass that was never begun.
 */
const fresh = (): Pass => ({ month: 0, exp: 0, boughtMs: 0, isBought: false, taken: [0, 0] });
/** What is counted for the day's tasks, and for how much of each the EXP was taken. */
const today = (player: Player) => player.daily('battlepass', () => ({ killed: 0, bosses: 0, drawn: 0, taken: {} as Record<number, number> }));

/** It lasts a month. Gifts whose levels were reached, and that were not taken, come by mail with the next. */
function passOf(player: Player): Pass {
  const mine = player.memory('battlepass', fresh);
  const { number: month, startTime } = monthOf(player);
  if (mine.month === month) return mine;
  // This must come before the reset below, which wipes the EXP and the taken gifts it reads. A
  // pass never begun leaves nothing behind.
  const left = mine.month ? untakenGifts({ ...mine, value: levelFor(mine.exp) }, levelsOf(player.world)) : [];
  // `goesOn` still sees the old purchase time, since arguments are worked out before `assign`
  // writes; it decides whether the purchase holds for the new month.
  assign(mine, fresh(), { month, isBought: goesOn(mine.boughtMs, startTime) });
  player.changed();
  player.world.mail(player.saved, left, 'Quà Chiến Lệnh EXP chưa nhận');
  return mine;
}
/**
 * A shallow copy: its `taken` is the same array as in the pass, so a mark set there stays.
 */
const stateOf = (player: Player): PassState => ({ ...passOf(player), value: levelFor(passOf(player).exp) });

function doneOf(player: Player, { counts, every, times }: ReturnType<typeof passTasks.rows>[number]): number {
  const day = today(player);
  // Activeness is kept elsewhere and read afresh; the other tasks use the day's counters.
  const done = counts === 'lively' ? activenessOf(player) : (day[counts as 'killed' | 'bosses' | 'drawn'] ?? 0);
  // Counts full rounds up to a limit: with `every` 10 and `times` 3, 25 kills give 2 and 60 give
  // 3.
  return Math.min(times, Math.floor(done / every));
}

function tellPass(player: Player): void {
  const { exp, isBought, taken } = passOf(player);
  const { startTime, endTime } = monthOf(player);
  // The end is stepped back by a millisecond, so that the last day of the month is shown and not
  // the first of the next.
  const days = [startTime, endTime - 1].map((ms) => String(longDate(ms)).slice(0, 8));
  player.answer(PassAction.query, [], [...days, levelFor(exp), exp, ...taken, Number(isBought)].join('|'));
}

function tellTasks(player: Player): void {
  player.answer(PassAction.task, [], passTasks.rows().map((task) => [task.id, doneOf(player, task), today(player).taken[task.id] ?? 0].join('-')).join('|'));
}

function tell(player: Player): void {
  tellPass(player);
  tellTasks(player);
}

function count(player: Player, what: 'killed' | 'bosses' | 'drawn', amount = 1): void {
  const before = passTasks.rows().map((task) => doneOf(player, task)).join();
  today(player)[what] += amount;
  player.changed();
  // The client is told only when a round is completed: for a task of ten kills the tenth sends
  // news, the eleventh does not.
  if (passTasks.rows().map((task) => doneOf(player, task)).join() !== before) tellTasks(player);
}

function gainExp(player: Player, amount: number): void {
  passOf(player).exp += amount;
  player.changed();
  tell(player);
}

/** The EXP pass: a month of levels, whose EXP comes from what is done each day. */
export const feature: Feature = {
  functions: { ZHANLING: { name: 'Chiến Lệnh EXP', place: 'offers', level: 30, icon: ['scroll-unfurled', 'jade'] } },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    // The kill goes to whoever struck last, the boss to its winner. These may be two players, or
    // one who is counted for both.
    if (killer instanceof Player) count(killer, 'killed');
    const winner = winnerOf(victim, killer);
    if (winner instanceof Player && bossesOf(winner.world).rowOf(victim)) count(winner, 'bosses');
  },
  drew: (player, times) => count(player, 'drawn', times),
  livened: tellTasks,
  // Called for its effect alone: on the first day of a month it resets the pass and mails the
  // gifts left over.
  newDay: (player) => void passOf(player),

  actions: {
    [PassAction.query]: tell,
    [PassAction.take](player, [level, track]) {
      const refusal = takeGift(player, stateOf(player), levelsOf(player.world).find((one) => one.level === level), track as Track);
      if (refusal) player.tip(refusal);
      else tellPass(player);
    },
    [PassAction.takeAll](player) {
      takeAllGifts(player, stateOf(player), levelsOf(player.world));
      tellPass(player);
    },
    [PassAction.buy](player, [units]) {
      // Fractions and missing numbers are refused too, and nobody can buy more units than the pass
      // has room for.
      if (!Number.isInteger(units) || units < 1 || units > unitsLeft(passOf(player).exp)) return player.tip('Chiến Lệnh không cần nhiều EXP đến thế');
      if (player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num: knbPrices.passExp }], units)) gainExp(player, UNIT.exp * units);
    },
    [PassAction.task](player, [id]) {
      const task = passTasks.row(id);
      const { taken } = today(player);
      // Rounds done less rounds already claimed: 3 done and 1 claimed leave 2. An unknown task
      // gives 0 and is refused below, so `task` is certain to exist afterwards.
      const ready = task ? doneOf(player, task) - (taken[id] ?? 0) : 0;
      if (ready <= 0) return player.tip('Chưa đạt điều kiện nhận');
      // Marked before the EXP is added, because `gainExp` sends the task list, which must already
      // show the claim.
      taken[id] = (taken[id] ?? 0) + ready;
      gainExp(player, ready * task!.exp);
    },
  },

  products: { [PASS_PRICE.gift]: { price: PASS_PRICE.amount, refuses: (player) => (passOf(player).isBought ? 'Đã mua Chiến Lệnh này' : undefined) } },
  bought(player, product) {
    if (product !== PASS_PRICE.gift) return;
    // The time is kept along with the mark, for `passOf` needs it when the next month begins.
    assign(passOf(player), { isBought: true, boughtMs: player.world.nowMs });
    player.changed();
    tellPass(player);
  },

  cheats: { passexp: { about: 'EXP Chiến Lệnh', run: (player, [exp = 100]) => gainExp(player, exp) } },
};
