/*
 * Hands out the gifts of a server's first days: a target for each day, a big prize for each turn
 * of targets, tasks, and a big prize for all tasks of a day. Lists in each player's save record
 * what he had; claims go through take, and what was earned but not claimed is mailed by settle.
 * Targets depend on what was recharged today, so a reached day must be noted before the day ends.
 * The watch does so every second and once more when a player leaves; midnight then settles
 * everybody and starts a new watch.
 */
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { SevenDayGiftStringTable as T } from '#modules/sevendaygift/SevenDayGiftStringTable';
import {
  bigPrizeOf,
  DAYS,
  isTaskReached,
  isTurnReached,
  LAST_DAY,
  RECHARGE,
  targetRows,
  taskRow,
  TASKS,
  TASKS_A_NUMBER,
  turnOf,
  turnRow,
  WeekAct,
  WeekRequest,
} from '#game/activity/firstWeek';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';
import { rechargedToday } from './account';

/** What somebody has had: targets by day, their big prizes by turn, tasks by 100 x day + number, big prizes of the tasks by day. */
const week = (saved: SavedPlayer) =>
  memoryOf(saved, 'sevendaygift', () => ({
    targets: [] as number[],
    turns: [] as number[],
    tasks: [] as number[],
    prizes: [] as number[],
    /** The days whose targets he has reached, whether he took what they give or not. */
    reached: [] as number[],
    /** Those whose gifts came by mail. */
    mailed: [] as number[],
  }));
/**
 * Place n becomes bit n - 1: days 1 and 3 give 1 + 4 = 5. It adds instead of joining bits, so a
 * place listed twice would spoil the mask; take and settle therefore check before they push.
 */
const maskOf = (places: readonly number[]): number => places.reduce((sum, place) => sum + 2 ** (place - 1), 0);
/**
 * A gift that came by mail counts towards a turn just like one that was claimed.
 */
const hadTarget = (saved: SavedPlayer) => (day: number): boolean => week(saved).targets.includes(day) || week(saved).mailed.includes(day);
const everyMs = 1000;
/**
 * Day 2, task 3 is kept as 203, the same key that the task claim writes.
 */
const hasAllTasks = ({ tasks }: ReturnType<typeof week>, day: number): boolean => TASKS.every((index) => tasks.includes(100 * day + index));

/** The gifts of a server's first week, and the targets of the days after it. */
export const feature: Feature = {
  functions: {
    SEVENDAYGIFT: { name: 'Quà 7 Ngày', place: 'activities', level: 8, icon: ['lotus', 'pink'] },
    SEVENDAYGIFT1: { name: 'Mục Tiêu Ngày', level: 8 },
    SEVENDAYGIFT2: { name: 'Việc Bảy Ngày', place: 'activities', level: 8, icon: ['scroll-quill', 'jade'] },
    TIMELIMITTARGET: { name: 'Mục Tiêu Ngày', place: 'activities', level: 8, icon: ['scroll-unfurled', 'gold'] },
    PROMOTETARGET2: { name: 'Đua Tài', place: 'activities', level: 8, icon: ['laurel-crown', 'gold'] },
  },
  pictures: Object.fromEntries(
    [
      ['bxtz', T.bigGifts],
      ['xsmb', T.dailyGoals],
      ['qyzl', T.sevenDayGifts],
    ].map(([tab, text]) => [`sevendaygift/btn_qyzl_${tab}.png`, { w: 132, h: 150, states: 3, text }]),
  ),

  // What was taken is told to who asks.
  actions: {
    [ActionId.sevenDayGift_queryTarget]: tellTargets,
    [ActionId.timelimitTarget_queryInfo]: tellDays,
    [ActionId.sevenDayGift_queryTask]: tellTasks,

    [ActionId.timelimitTarget_award](player, [act, day]) {
      if (act !== WeekAct.claim) return;
      const row = targetRows.row(day);
      // A target can be claimed only on its own day; settle mails it afterwards if it was reached.
      const refusal =
        !row || day !== player.world.serverDay
          ? T.over
          : isTargetReached(player)
            ? undefined
            : T.goalMissed;
      take(player, 'targets', day, row?.items, refusal);
    },

    [WeekRequest.turn](player, [turn]) {
      // Only the turn now running can be claimed here; settle takes care of one that is over.
      const isOpen = isInWeek(player.world) && turn === turnOf(player.world.serverDay);
      take(player, 'turns', turn, turnRow(turn)?.items, isOpen && isTurnReached(turn, hadTarget(player.saved)) ? undefined : T.notReached);
    },

    [WeekRequest.task](player, [day, index]) {
      const { serverDay } = player.world;
      // The cast only satisfies the compiler. An index outside TASKS leaves the row undefined, and
      // the claim is refused.
      const row = TASKS.includes(index as 1) ? taskRow(day, index) : undefined;
      // Earlier days of the week stay open, later ones are closed. The check is told whether the
      // day is today's.
      const isOpen = row && isInWeek(player.world) && day <= serverDay && isTaskReached(row.conditionid, day === serverDay, (id) => isMet(player, id));
      take(player, 'tasks', 100 * day + index, row?.item1, isOpen ? undefined : T.notReached);
    },

    [ActionId.sevenDayGiftTask_awardBigPrize](player, [day]) {
      take(player, 'prizes', day, bigPrizeOf(day), isInWeek(player.world) && hasAllTasks(week(player.saved), day) ? undefined : T.notReached);
    },
  },

  start: watch,
  leave: noteTarget,
  // May run as often as he logs in, because settle skips whatever its lists already hold.
  login: ({ world, saved }) => settle(world, saved),
  midnight(world) {
    for (const saved of world.file.all()) settle(world, saved);
    watch(world);
  },
};

const isInWeek = ({ serverDay }: World): boolean => serverDay <= LAST_DAY;

function isTargetReached(player: Player): boolean {
  const taskid = targetRows.row(player.world.serverDay)?.taskid;
  // A day without a target row or task is never reached; otherwise both today's recharge and the
  // task's condition are needed.
  return Boolean(taskid) && rechargedToday(player) >= perUnit * RECHARGE && isMet(player, taskid!);
}

/** Runs through a day that has a target: at midnight nothing tells any more what somebody had reached. */
function watch(world: World, day = world.today): void {
  // The day is fixed when the watch begins, so an old watch ends by itself once the date changes,
  // and the one begun at midnight does not run beside it.
  if (day !== world.today || !targetRows.row(world.serverDay)) return;
  for (const player of world.players.values()) noteTarget(player);
  world.after(everyMs, () => watch(world, day));
}

function noteTarget(player: Player): void {
  const { reached } = week(player.saved);
  const { serverDay } = player.world;
  // Each day is noted once, and the list is looked at first so that the conditions need not be
  // reckoned again every second.
  if (reached.includes(serverDay) || !isTargetReached(player)) return;
  reached.push(serverDay);
  player.changed();
}

/** Gives something once, or tells why not. */
function take(player: Player, what: 'targets' | 'turns' | 'tasks' | 'prizes', place: number, items: string | undefined, refusal: string | undefined): void {
  const taken = week(player.saved)[what];
  const prize = rewardsOf(items ?? '').map(({ item, num }): [number, number] => [item, num]);
  // A gift already had is reported before any other refusal, so somebody who comes back for it
  // reads that he took it and not that he missed it.
  if (taken.includes(place)) return player.tip(T.taken);
  if (refusal) return player.tip(refusal);
  if (!prize.length) return player.tip(T.notReached);
  // Room is checked before the place is noted; otherwise a full bag would use up the claim without
  // giving anything.
  if (!player.bag.fits(...prize)) return player.tip(packIsFull);
  taken.push(place);
  player.changed();
  player.bag.award(...prize);
}

/** What somebody has earned and not taken in time comes by mail: the target of a day, which may complete a turn, and big prizes. */
function settle(world: World, saved: SavedPlayer): void {
  // Looks at the save directly, because week would create a record for players who never had one.
  if (!saved.features.sevendaygift) return;
  const mine = week(saved);
  const send = (what: 'mailed' | 'turns' | 'prizes', place: number, items: string, title: string): void => {
    if (mine[what].includes(place)) return;
    // Noted before the mail goes out, and checked above, so each place is mailed once.
    mine[what].push(place);
    world.file.changed(saved);
    world.mail(saved, rewardsOf(items), title);
  };
  // Today's target is left out, since he can still claim it. This loop must run before the turns:
  // a day it mails counts in hadTarget and may complete one.
  for (const day of mine.reached)
    if (day < world.serverDay && !mine.targets.includes(day)) send('mailed', day, targetRows.row(day)?.items ?? '', `Quà mục tiêu ngày ${day}`);
  for (const turn of [1, 2]) {
    // A turn is over when a later one runs or the week has ended; until then he can claim it
    // himself.
    const isOver = !isInWeek(world) || turn < turnOf(world.serverDay);
    if (isOver && isTurnReached(turn, hadTarget(saved))) send('turns', turn, turnRow(turn)?.items ?? '', 'Quà lớn mục tiêu');
  }
  // Waits for the end of the week, because tasks of earlier days can be made up until then.
  if (!isInWeek(world)) for (const day of DAYS) if (hasAllTasks(mine, day)) send('prizes', day, bigPrizeOf(day), `Quà lớn ngày ${day}`);
}

function tellTargets(player: Player): void {
  player.answer(ActionId.sevenDayGift_queryTarget, [WeekAct.state, maskOf(DAYS.filter(hadTarget(player.saved))), maskOf(week(player.saved).turns)]);
}

function tellDays(player: Player): void {
  // Holds only the days he claimed himself, whereas tellTargets also counts those that were
  // mailed.
  player.answer(ActionId.timelimitTarget_queryInfo, [WeekAct.state, maskOf(week(player.saved).targets)]);
}

function tellTasks(player: Player): void {
  const { tasks, prizes } = week(player.saved);
  // Turns the key into a running number across the days: 203 becomes TASKS.length + 3.
  const slots = tasks.map((task) => TASKS.length * (Math.floor(task / 100) - 1) + (task % 100));
  // The running numbers are spread over four masks of TASKS_A_NUMBER places each. The first number
  // past a full mask becomes place 1 of the next, which is bit 0 there.
  const masks = [0, 1, 2, 3].map((part) =>
    maskOf(slots.filter((slot) => Math.floor((slot - 1) / TASKS_A_NUMBER) === part).map((slot) => slot - part * TASKS_A_NUMBER)),
  );
  player.answer(ActionId.sevenDayGift_queryTask, [WeekAct.state, ...masks, maskOf(prizes)]);
}
