/*
 * Lets a player take a kill task near an NPC, counts the matching kills, and pays experience,
 * items and a share into a pool. One stored record holds the task in hand, where monster 0 means
 * none, with the total and the pool; another holds the day's counters. Requests go through the
 * acts table, whose handlers return a refusal or undefined, and both ways of completing a task end
 * in finish, which pays and clears it.
 */
import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import { worthyMonster } from '#game/task/worthyMonster';
import { FightStringTable as T } from '#modules/vltask/FightStringTable';
import { GM_LEVEL, KILL_NPC, KillAct, KING_CARD } from '#modules/vltask/rules';
import { timesADay } from '../priceList';
import { winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { killsAtOnce, tenthsBring } from '../server/yields';
import type { LevelRow } from '../tables/levupexp';
import type { NpcRow } from '../tables/npc';
import { hasCard } from './account';

const tasksADay = 20;
const kills = 10;
/** From so many nodes one talks with him. */
const reach = 12;
/** What the pool keeps of all that tasks have brought. */
const poolShare = 0.2;

const today = (player: Player) => player.daily('killtasks', () => ({ done: 0, doubles: 0, atOnce: 0 }));
const kept = (player: Player) => player.memory('killtasks', () => ({ monster: 0, kills: 0, total: 0, pool: 0 }));
const gmOf = (player: Player): number => levelsOf(player.saved).gm;
const expOf = (player: Player): number => player.world.rows<LevelRow>('levupexp')[player.level].standardexp ?? 0;

/** Twenty kill tasks a day. */
export const feature: Feature = {
  functions: { VLTASK: { name: 'Trừ Yêu', level: 8, icon: ['wolf-head', 'gold'] } },
  daily: { VLTASK: { name: 'Lệnh Trừ Yêu', desc: 'Nhận lệnh từ Sứ Giả Trừ Yêu', exp: 10, times: 10, done: (player) => today(player).done } },

  killed(killer, victim) {
    // The kill counts for whoever winnerOf names, who need not be the killer.
    const winner = victim instanceof Monster ? winnerOf(victim, killer) : undefined;
    if (!(winner instanceof Player && victim instanceof Monster)) return;
    const task = kept(winner);
    // Kills past the tenth are dropped, so the stored count stays within what the task asks.
    if (task.monster !== victim.table.id || task.kills >= kills) return;
    task.kills += 1;
    winner.changed();
    tellTask(winner);
  },

  actions: {
    [ActionId.vlTaskFun]: (player, [act, value]) => {
      // Acts without a handler, such as day, current and pool, just ask for state; the optional
      // call leaves them without a refusal.
      const refusal = acts[act]?.(player, value);
      if (refusal) player.tip(refusal);
      // What has changed with a prize is told to who asks.
      if (act === KillAct.day) tellDay(player);
      else if (act === KillAct.current || act === KillAct.take) tellTask(player, act);
      else player.answer(ActionId.vlTaskFun, act === KillAct.pool ? [act, kept(player).pool] : [act]);
    },
  },
};

function tellDay(player: Player): void {
  const { done, doubles, atOnce } = today(player);
  player.answer(ActionId.vlTaskFun, [KillAct.day, tasksADay, done, doubles, kept(player).total, atOnce]);
}

function tellTask(player: Player, act: number = KillAct.current): void {
  const { monster, kills: made } = kept(player);
  player.answer(ActionId.vlTaskFun, [act, monster, made, monster ? kills : 0]);
}

function isNear({ world, room, column, row }: Player): boolean {
  const npc = world.rows<NpcRow>('npc')[KILL_NPC];
  // Distance is the larger of the two offsets, so the area is a square: 12 columns and 5 rows away
  // is near, 13 columns away is not.
  return room?.id === npc.mapid && Math.max(Math.abs(column - npc.posx), Math.abs(row - npc.posy)) <= reach;
}

/** What each act does; or why it does not, as the player reads it. */
const acts: Readonly<Record<number, ((player: Player, value: number) => string | undefined) | undefined>> = {
  [KillAct.take](player) {
    const task = kept(player);
    if (task.monster) return T.busy;
    if (today(player).done >= tasksADay) return T.over;
    if (!isNear(player)) return T.tooFar;
    // Without a worthy monster 0 is stored, which reads as no task, so the player may ask again.
    // The day's count does not move until finish.
    assign(task, { monster: worthyMonster(player.level) ?? 0, kills: 0 });
    player.changed();
    return undefined;
  },
  [KillAct.award](player, isDouble) {
    const task = kept(player);
    if (!task.monster || task.kills < kills) return T.tooEarly;
    if (!isNear(player)) return T.tooFar;
    const day = today(player);
    const isFree = gmOf(player) < GM_LEVEL;
    if (isDouble && isFree && day.doubles >= timesADay.killsDoubled) return T.noDoubles;
    const refusal = finish(player, 1, isDouble ? 2 : 1);
    // Counted after finish has paid, so a full pack does not use up a doubling. From GM_LEVEL on,
    // doublings are neither limited nor counted.
    if (!refusal && isDouble && isFree) day.doubles += 1;
    return refusal;
  },
  [KillAct.atOnce](player) {
    const task = kept(player);
    const day = today(player);
    const count = killsAtOnce(gmOf(player), hasCard(player, KING_CARD), tasksADay - day.done);
    if (!count) return T.needsPrivilege;
    if (day.atOnce) return T.usedUp;
    // The task in hand must still lack kills, since finish counts it as the first of those paid
    // for; one with all its kills goes through award instead.
    if (!task.monster || task.kills >= kills) return T.none;
    const refusal = finish(player, count, 1);
    if (!refusal) day.atOnce = 1;
    return refusal;
  },
  [KillAct.takePool](player) {
    const task = kept(player);
    if (gmOf(player) < GM_LEVEL) return T.poolLocked;
    const { pool } = task;
    task.pool = 0;
    player.changed();
    if (pool) player.gainExp(pool);
    return undefined;
  },
};

/** Pays for so many tasks, of which the one in hand is the first. */
function finish(player: Player, count: number, times: number): string | undefined {
  const day = today(player);
  // Asked before day.done rises, because tenthsBring is given the count as it stood before these
  // tasks.
  const { item, num: tenths } = tenthsBring(day.done, count);
  const prize: [number, number] = [item, tenths * times];
  if (tenths && !player.bag.fits(prize)) return packIsFull;
  const task = kept(player);
  const exp = expOf(player) * count;
  day.done += count;
  // The pool takes its share of the undoubled experience. With a standardexp of 1000, one doubled
  // task pays 2000 and adds 200 to the pool; three tasks at once pay 3000 and add 600.
  assign(task, { monster: 0, kills: 0, total: task.total + count, pool: task.pool + Math.round(exp * poolShare) });
  player.changed();
  player.gainExp(exp * times);
  if (tenths) player.bag.award(prize);
  return undefined;
}
