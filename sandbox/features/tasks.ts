import { wordsOf } from '#game/actors/actorTables';
import { Commands } from '#game/net/Commands';
import { npcOfActor } from '#game/net/lineNpcs';
import { dialogAnswer, dialogRequest, TaskAct, taskAction } from '#game/net/TaskRecords';
import { FAR_AWAY, targetsOf, TaskSort, TaskState, TaskType } from '#game/task/taskTables';
import { ItemResource } from '#game/items/ItemResource';
import type { Entry } from '../server/Bag';
import { bossesOf, winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { isWithin } from '../server/fighting';
import { type TaskInfo, tasksOf } from '../server/functions';
import { groupOf, present } from '../server/groups';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import { Plant } from '../server/Plant';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { inPackets } from '../server/requests';
import { professionOf } from '../server/roleOf';
import type { PlantRow } from '../tables/monstertype.plants';
import type { NpcRow } from '../tables/npc';
import { handedOut } from '../tables/itemtype.tasks';
import type { TaskRow } from '../tables/task';

const Line = { text: 2, choice: 3 } as const;
const Option = { accept: 1000, handIn: 1005, goodbye: 1 } as const;
/** One talks, gathers and uses things from this close, in nodes. */
const reach = 5;
const mostInHand = 20;
/** The client's bar takes two seconds; its clock and ours are not the same. */
const gatherMs = 1900;
const plantReturnsMs = 15_000;
/** So many records fit into one packet. */
const perPacket = 30;

const reportedAtMs = new WeakMap<Player, number>();

const rowsOf = (player: Player) => player.world.rows<TaskRow>('task');
/** When the time of tasks against the clock is over. It goes on while the player is away. */
const endsOf = (player: Player): Record<number, number> => player.memory('taskends', () => ({}));
const secondsLeft = (player: Player, id: number): number => Math.max(0, Math.ceil(((endsOf(player)[id] ?? 0) - player.world.nowMs) / 1000));

const stateOf = (player: Player, id: number): number => tasksOf(player)[id]?.state ?? 0;
const isDone = (player: Player, id: number): boolean => stateOf(player, id) === TaskState.complete;

/** The tasks of the story and beside it: who may begin them, how far they are, and what they bring. */
export const feature: Feature = {
  pictures: {
    'task/img_zjmrw_zhu.png': { w: 46, h: 46, emblem: 'scroll-unfurled', tone: 'gold' },
    'task/img_zjmrw_zhi.png': { w: 46, h: 46, emblem: 'scroll-unfurled', tone: 'jade' },
    'task/img_zjmrw_jing.png': { w: 46, h: 46, emblem: 'meditation', tone: 'gold' },
    'task/img_rw_ket.png': { w: 520, h: 96, text: 'Ru Rồng Thành Công' },
    'task/img_zjmrw_bao.png': { w: 46, h: 46, emblem: 'open-treasure-chest', tone: 'gold' },
    'task/img_zjmrw_huo.png': { w: 46, h: 46, emblem: 'calendar', tone: 'gold' },
    'task/img_rw_quan.png': { w: 120, h: 120, piece: 'realm-ring' },
    'task/img_rw_sha.png': { w: 64, h: 64, emblem: 'hourglass', tone: 'gold' },
    ...Object.fromEntries(Array.from({ length: 16 }, (_, i) => ['rw_', 'tsan_'].map((name) => [`task/${name}${i}.png`, { w: 356, h: 103 }])).flat()),
  },

  commands: {
    [Commands.MSG_TASK]: (player, body) => {
      const { id, data } = taskAction.read(body);
      if (id === TaskAct.all) tell(player, TaskAct.all, Object.values(tasksOf(player)));
      else if (id === TaskAct.drop) drop(player, data);
      else if (id === TaskAct.failed) fail(player, data);
      else if (id === TaskAct.state) report(player, data);
    },

    [Commands.MSG_DIALOG]: (player, body, world) => {
      const { npc: id, option, taskId } = dialogRequest.read(body);
      const npc = npcOfActor(id);
      const row = world.rows<NpcRow>('npc')[npc];
      if (!row) return;
      if (npc !== FAR_AWAY && !isBeside(player, row)) return player.tip('Hãy lại gần hơn rồi nói chuyện');
      const task = rowsOf(player)[taskId];
      if (!option && !taskId) greet(player, id, row);
      else if (task && option === Option.accept) accept(player, task, npc);
      else if (task && option === Option.handIn) handIn(player, task, npc);
      else if (task && option === task.id) talk(player, task, npc);
    },
  },

  uses: Object.fromEntries(handedOut.map((item) => [item, (player: Player, amount: number) => {
    const reason = useForTask(player, item);
    if (!reason) return;
    player.bag.give(item, amount);
    player.tip(reason);
  }])),

  login(player, isFirst) {
    if (isFirst && !player.world.hasStory) place(player, 0);
  },

  opened(room) {
    if (room.copy) return;
    for (const plant of Object.values(room.world.rows<PlantRow>('monstertype'))) {
      if (plant.mapid === room.id && plant.count) for (let i = 0; i < plant.count; i++) grow(room, plant, i);
    }
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const winner = winnerOf(victim, killer);
    if (!(winner instanceof Player)) return;
    for (const player of bossesOf(winner.world).rowOf(victim) ? withMates(winner) : [winner]) count(player, victim.table.id);
  },

  cheats: {
    story: { about: 'nhiệm vụ bắt đầu từ đó (0: xong hết)', run: (player, [id = 0]) => leap(player, id) },
  },
};

// ---- talking ----

/** What somebody says, and the tasks that he has for the player or waits for. */
function greet(player: Player, npc: number, row: NpcRow): void {
  const tasks = Object.values(rowsOf(player));
  const begun = tasks.find((task) => task.startnpc === row.id && stateOf(player, task.id) === TaskState.accepted);
  // Whoever has lost what he was given gets it again.
  if (begun) handOut(player, begun);
  const words = begun?.duringtext ?? wordsOf(row, (task) => isDone(player, task));
  say(player, npc, Line.text, words);
  const here = tasks.filter((task) => (task.startnpc === row.id && !refusal(player, task)) || (task.finishnpc === row.id && isWaitedFor(player, task)));
  for (const task of here) say(player, npc, Line.choice, task.name, task.id, task.id);
  say(player, npc, Line.choice, 'Tạm biệt', Option.goodbye);
}

function say(player: Player, npc: number, id: number, text: string, option = 0, task = 0): void {
  player.send(Commands.MSG_DIALOG, dialogAnswer, { id, npc, option, task, text });
}

/** He can hand it in here, or has come for the talk that it asks for. */
function isWaitedFor(player: Player, { id, type }: TaskRow): boolean {
  const state = stateOf(player, id);
  return state === TaskState.finishable || (state === TaskState.accepted && isTalk(type));
}

const isTalk = (type: number): boolean => type === TaskType.talk || type === TaskType.timedTalk;

const isBeside = (player: Player, { mapid, posx, posy }: NpcRow): boolean =>
  player.room?.id === mapid && isWithin(player, { column: posx, row: posy }, reach + 1.5);

/** The talk that a task asks for. */
function talk(player: Player, task: TaskRow, npc: number): void {
  if (!isTalk(task.type) || npc !== task.finishnpc || stateOf(player, task.id) !== TaskState.accepted) return;
  if (task.seconds && !secondsLeft(player, task.id)) fail(player, task.id);
  else finish(player, task.id);
}

// ---- taking and handing in ----

/** Why a task cannot be begun; nothing when it can. */
function refusal(player: Player, { id, pretask, minlev, maxlev, times }: TaskRow): string | undefined {
  const known = tasksOf(player)[id];
  if (known && (known.state !== TaskState.complete || known.times >= times)) return 'Nhiệm vụ này đã nhận rồi';
  if (pretask && !isDone(player, pretask)) return `Hãy hoàn thành ${rowsOf(player)[pretask]?.name} trước`;
  if (player.level < minlev || player.level > maxlev) return `Cấp ${minlev} mới có thể nhận nhiệm vụ này`;
  return undefined;
}

function accept(player: Player, task: TaskRow, npc: number): void {
  if (npc !== task.startnpc) return;
  // On a slow line he asks again before the answer has come.
  if (stateOf(player, task.id) === TaskState.accepted) return;
  const reason = refusal(player, task);
  if (reason) return player.tip(reason);
  const book = tasksOf(player);
  if (Object.values(book).filter(({ state }) => state !== TaskState.complete).length >= mostInHand) return tell(player, TaskAct.full);
  if (!handOut(player, task)) return player.tip(packIsFull);
  if (task.seconds) endsOf(player)[task.id] = player.world.nowMs + 1000 * task.seconds;
  change(player, { id: task.id, state: TaskState.accepted, progress1: 0, progress2: 0, progress3: 0, times: book[task.id]?.times ?? 0, remain: 0 });
}

/** Gives the player what he needs for the task; false without room for it. */
function handOut({ bag }: Player, { type, item1 }: TaskRow): boolean {
  return type !== TaskType.useItem || !item1 || bag.count(item1) > 0 || bag.give(item1);
}

function handIn(player: Player, task: TaskRow, npc: number): void {
  const info = tasksOf(player)[task.id];
  if (npc !== task.finishnpc || !info) return;
  if (info.state !== TaskState.finishable) return player.tip('Nhiệm vụ này chưa xong');
  const prize = prizeOf(player, task);
  if (!player.bag.fits(...prize)) return player.tip(packIsFull);
  // The task first: what its prize sets off finds it done.
  change(player, { ...info, state: TaskState.complete, times: info.times + 1 });
  for (const [type, amount] of prize) player.bag.give(type, amount);
  player.world.happens('taskDone', player, task.id);
}

function prizeOf(player: Player, row: TaskRow): Entry[] {
  const [item, amount] = professionOf(player.saved) % 10 === 1 ? [row.prizeitem1, row.prizenum1] : [row.prizeitem2, row.prizenum2];
  const all: Entry[] = [[ItemResource.SPECIAL_EXP, row.prizeexp ?? 0], [ItemResource.SPECIAL_EMONEY2, row.prizeemoney2 ?? 0], [item ?? 0, amount ?? 0]];
  return all.filter(([type, amount]) => type && amount);
}

/** The main story cannot be given up. */
function drop(player: Player, id: number): void {
  const row = rowsOf(player)[id];
  if (!row || !stateOf(player, id) || isDone(player, id)) return;
  if (row.sort === TaskSort.main) return player.tip('Không thể bỏ nhiệm vụ chính tuyến');
  forget(player, id, TaskAct.drop);
}

function fail(player: Player, id: number): void {
  if (rowsOf(player)[id]?.type !== TaskType.timedTalk || stateOf(player, id) !== TaskState.accepted) return;
  forget(player, id, TaskAct.failed);
  player.tip('Quá giờ mất rồi, hãy quay lại nhận lần nữa');
}

function forget(player: Player, id: number, act: number): void {
  const book = tasksOf(player);
  // What was done before stays done.
  if (book[id].times) book[id].state = TaskState.complete;
  else delete book[id];
  player.changed();
  tell(player, act, [], id);
}

// ---- doing ----

/** The client has gathered something, or driven off all of its own monsters: what else it says of itself does not count. */
function report(player: Player, id: number): void {
  const { world } = player;
  const task = rowsOf(player)[id];
  const info = tasksOf(player)[id];
  if (!task || info?.state !== TaskState.accepted) return;
  const { nowMs } = world;
  const isTimely = nowMs - (reportedAtMs.get(player) ?? 0) >= gatherMs;
  if (task.type === TaskType.ownMonsters && isTimely) finish(player, id, task.amount1);
  else {
    const plant = task.type === TaskType.gather && isTimely ? plantBeside(player, task.monster1 ?? 0) : undefined;
    // It had counted already: it learns how far it really is.
    if (!plant) return tell(player, TaskAct.update, [info]);
    pick(plant);
    progress(player, task, info, 'progress1');
  }
  reportedAtMs.set(player, nowMs);
}

function count(player: Player, monster: number): void {
  for (const info of Object.values(tasksOf(player))) {
    const task = rowsOf(player)[info.id];
    if (info.state !== TaskState.accepted || !task || !isHunt(task.type)) continue;
    const target = targetsOf(task).find(({ kind, amount, progress }) => kind === monster && info[progress] < amount);
    if (target) progress(player, task, info, target.progress);
  }
}

/** Who has come along for a boss need not wait until he returns. */
function withMates(player: Player): Player[] {
  const group = groupOf(player.world, player.id);
  return group ? present(player.world, group).filter(({ room }) => room === player.room) : [player];
}

const isHunt = (type: number): boolean => type === TaskType.kill || type === TaskType.kills || type === TaskType.killThenTalk;

function progress(player: Player, task: TaskRow, info: TaskInfo, count: 'progress1' | 'progress2' | 'progress3'): void {
  const next = { ...info, [count]: info[count] + 1 };
  const isWhole = targetsOf(task).every(({ amount, progress }) => next[progress] >= amount);
  change(player, { ...next, state: isWhole ? TaskState.finishable : next.state });
}

function finish(player: Player, id: number, progress1 = 1): void {
  change(player, { ...tasksOf(player)[id], state: TaskState.finishable, progress1 });
}

/** What a task has handed out is used. Answers why it is not the time or the place for it. */
function useForTask(player: Player, item: number): string | undefined {
  const task = Object.values(rowsOf(player)).find(
    (row) => row.type === TaskType.useItem && row.item1 === item && stateOf(player, row.id) === TaskState.accepted,
  );
  if (!task) return 'Chưa phải lúc dùng vật này';
  const { mapid, posx: column = 0, posy: row = 0 } = task;
  if (player.room?.id !== mapid || !isWithin(player, { column, row }, reach + 1)) return 'Chỗ này không đúng rồi';
  finish(player, task.id);
  return undefined;
}

// ---- plants ----

/** Evenly apart, as the seeds of a sunflower, where one can get to. */
function grow(room: MapRoom, { id, posx, posy, radius, count }: PlantRow, i: number): void {
  for (let turn = 0; turn < 12; turn++) {
    const far = radius * Math.sqrt((i + 0.5) / count);
    const column = Math.round(posx + Math.cos(i * 2.4 + turn / 2) * far);
    const row = Math.round(posy + Math.sin(i * 2.4 + turn / 2) * far);
    if (room.region(column, row) !== room.region(posx, posy)) continue;
    return room.add(new Plant(room.world.newActorId(), id, column, row));
  }
}

function plantBeside(player: Player, kind: number): Plant | undefined {
  return player.room?.near(player, reach).find((actor): actor is Plant => actor instanceof Plant && actor.type === kind);
}

function pick(plant: Plant): void {
  const room = plant.room!;
  room.remove(plant);
  room.after(plantReturnsMs, () => room.add(plant));
}

// ---- telling ----

function change(player: Player, info: TaskInfo): void {
  tasksOf(player)[info.id] = info;
  player.changed();
  tell(player, TaskAct.update, [info]);
}

function tell(player: Player, id: number, infos: TaskInfo[] = [], data = 0): void {
  for (const { more, part } of inPackets(infos, perPacket)) {
    player.send(Commands.MSG_TASK, taskAction, {
      id,
      data,
      target: 0,
      num: 0,
      more,
      infos: part.map((info) => ({ ...info, remain: info.state === TaskState.accepted ? secondsLeft(player, info.id) : 0 })),
    });
  }
}

/** Where the story goes on for a player: all before this task is done; 0 for all of it. A task after the story has what people ask for earlier behind it too. */
function place(player: Player, id: number): void {
  const book = tasksOf(player);
  const next = rowsOf(player)[id];
  const isAfter = next !== undefined && next.sort !== TaskSort.main;
  for (const key of Object.keys(book)) delete book[Number(key)];
  for (const row of Object.values(rowsOf(player))) {
    if (row.sort === TaskSort.main ? id && !isAfter && row.id >= id : !isAfter || row.minlev >= next.minlev) continue;
    book[row.id] = { id: row.id, state: TaskState.complete, progress1: row.amount1 ?? 1, progress2: 0, progress3: 0, times: 1, remain: 0 };
  }
  player.changed();
}

function leap(player: Player, id: number): void {
  place(player, id);
  tell(player, TaskAct.all, Object.values(tasksOf(player)));
  const giver = player.world.rows<NpcRow>('npc')[rowsOf(player)[id]?.startnpc];
  if (giver?.mapid) player.world.move(player, giver.mapid, giver.posx, giver.posy + 3);
}
