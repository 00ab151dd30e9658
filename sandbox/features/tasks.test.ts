/*
 * Plays the tasks through a client connected to a running host, from taking one to its reward.
 * Requests go out through the client, while the tests set up places, bags and the clock, and read
 * results, directly on the server's side of the same character. All tests share one host, one
 * character and one game clock, so what an earlier test finished or skipped is there for the later
 * ones. After a request a test awaits either the next word on that task or, where a refusal sends
 * no such word, a full list that marks the end of what was sent before.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join as pathOf } from 'node:path';
import { afterAll, beforeAll, expect } from 'vitest';
import { Commands } from '#game/net/Commands';
import { dialogRequest, taskAction, TaskAct } from '#game/net/TaskRecords';
import { FAR_AWAY, TaskSort, TaskState, TaskType } from '#game/task/taskTables';
import type { Host } from '../Host';
import { ferry } from '../maps';
import { bossesOf } from '../server/bosses';
import { tasksOf } from '../server/functions';
import { found, join } from '../server/groups';
import { Monster } from '../server/Monster';
import { Plant } from '../server/Plant';
import type { Player } from '../server/Player';
import { startHost } from '../startHost';
import type { NpcRow } from '../tables/npc';
import type { TaskRow } from '../tables/task';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';

const data = mkdtempSync(pathOf(tmpdir(), 'tasks-'));
let host: Host;
let an: TestClient;
let there: Player;

beforeAll(async () => {
  host = await startHost({ data, story: true });
  an = await TestClient.play(host.url, 'An');
  // The server's own object for the role that the client plays, so that a test can move it or look
  // into its bag without a packet.
  there = host.world.players.get(an.role.id)!;
});
afterAll(async () => {
  // The host goes first, since it was started on the folder that is removed next.
  await host.stop();
  rmSync(data, { recursive: true });
});

const rows = (): TaskRow[] => Object.values(host.world.rows<TaskRow>('task'));
const npc = (id: number): NpcRow => host.world.rows<NpcRow>('npc')[id];
/**
 * The act travels as id and the task as data. The task feature reads these two alone, so the num
 * that goes with a report does not sway it.
 */
const act = (id: number, task: number, num = 1): void => an.send(Commands.MSG_TASK, taskAction, taskAction.make({ id, data: task, num }));
/**
 * The option picks the step: 1000 takes the task, 1005 hands it in, and the task's own id stands
 * for the talk that it asks for.
 */
const answer = (who: number, option: number, taskId: number): void =>
  an.send(Commands.MSG_DIALOG, dialogRequest, dialogRequest.make({ act: 10, npc: who, option, taskId }));
/** The next word on a task: its state and first count. */
const told = (task: number): Promise<[state: number, count: number]> => an.next(Commands.MSG_TASK, (body) => {
  // One packet can carry several tasks. If the one asked for is not among them the result is
  // undefined, not a state.
  const info = taskAction.read(body).infos.find(({ id }) => id === task);
  return info && [info.state, info.progress1];
});
/**
 * FAR_AWAY is not visited: the dialog command skips its distance check for that id.
 */
const goTo = (who: number): void => { if (who !== FAR_AWAY) host.world.move(there, npc(who).mapid, npc(who).posx, npc(who).posy); };
/**
 * A task that is not in the book reads as 0, just as on the server, so 0 covers both "not yet
 * taken" and "forgotten again".
 */
const stateOf = (task: number): number => (there.saved.features.tasks as Record<number, { state: number }>)?.[task]?.state ?? 0;
/**
 * Most refusals bring just a tip, or nothing, so told would have nothing to wait for. The answer
 * to this request for the whole list comes after those to earlier requests, and the state can be
 * read then.
 */
const settled = async (): Promise<void> => {
  act(TaskAct.all, 0);
  await an.next(Commands.MSG_TASK, (body) => taskAction.read(body).id === TaskAct.all || undefined);
};

test('a new role wakes by the ferry; everybody on the maps, and each place of the tasks, can be reached there', () => {
  expect([there.room!.id, there.column, there.row]).toEqual([ferry.map, ferry.column, ferry.row]);
  // People count twice: where they stand, and at trackpos, which packs column and row into one
  // number. 45012 gives column 45 and row 12.
  const people = Object.values(host.world.rows<NpcRow>('npc')).flatMap((row) => [
    row,
    { ...row, posx: Math.floor(row.trackpos / 1000), posy: row.trackpos % 1000 },
  ]);
  const places = [...rows(), ...people].filter(({ mapid }) => mapid) as { id: number; mapid: number; posx: number; posy: number }[];
  // Collects id, map and place of whatever has no region, so that a failure shows which rows are
  // wrong and not just how many.
  const lost = places.filter(({ mapid, posx, posy }) => !host.world.room(mapid).region(posx, posy)).map(({ id, mapid, posx, posy }) => [id, mapid, posx, posy]);
  expect(lost).toEqual([]);
});

test('a task waits for the one before it, its giver, its level; a reward comes once and only where it finds room', async () => {
  const [first, second] = rows().filter(({ sort }) => sort === TaskSort.main);
  answer(second.startnpc, 1000, second.id);
  await settled();
  expect(stateOf(second.id)).toBe(0);
  // From across the map.
  host.world.move(there, ferry.map, 10, 84);
  answer(first.startnpc, 1000, first.id);
  await settled();
  expect(stateOf(first.id)).toBe(0);
  goTo(first.startnpc);
  answer(first.startnpc, 1000, first.id);
  expect(await told(first.id)).toEqual([TaskState.accepted, 0]);
  // Too early for the reward: the talk has not taken place, so the state has to stay accepted.
  answer(first.startnpc, 1005, first.id);
  await settled();
  expect(stateOf(first.id)).toBe(TaskState.accepted);
  goTo(first.finishnpc);
  // The talk makes the task finishable and sets its first count to 1, though nothing was counted
  // up.
  answer(first.finishnpc, first.id, first.id);
  expect(await told(first.id)).toEqual([TaskState.finishable, 1]);

  // The cells are read before the prize is taken out, hence the correction in the loop. With 40
  // open, 3 used and the prize in one of them, 2 stay used and the loop runs from 2 to 39, giving
  // 38 fillers. Taking the prize out also leaves no stack that a new one could join.
  const { open, used } = there.bag.cells();
  const stacks = there.bag.count(first.prizeitem1!);
  there.bag.take(first.prizeitem1!, stacks);
  for (let i = used - (stacks ? 1 : 0); i < open; i++) there.bag.give(136_900_001);
  answer(first.finishnpc, 1005, first.id);
  await settled();
  // Room is checked before the state changes, so a full bag costs nothing: the task can still be
  // handed in.
  expect([stateOf(first.id), there.bag.count(first.prizeitem1!)]).toEqual([TaskState.finishable, 0]);
  // The filter makes a list of its own, so dropping items on the way skips none.
  for (const item of there.bag.items.filter(({ type }) => type === 136_900_001)) there.bag.drop(item);
  // Sent twice on purpose: the second finds the task complete and is refused, so the count must
  // equal one prize and not two.
  answer(first.finishnpc, 1005, first.id);
  answer(first.finishnpc, 1005, first.id);
  await settled();
  expect([stateOf(first.id), there.bag.count(first.prizeitem1!)]).toEqual([TaskState.complete, first.prizenum1]);
});

test('the whole story can be played, each task by what it asks for', async () => {
  // The list is drawn up once, before the loop, and leaves out the task completed in the test
  // before.
  for (const row of rows().filter(({ sort, id }) => sort === TaskSort.main && stateOf(id) !== TaskState.complete)) {
    const { id, type, startnpc, finishnpc, monster1 = 0, amount1 = 0, item1 = 0, mapid = 0, posx = 0, posy = 0 } = row;
    // Below minlev the server would refuse with a tip, and told would wait for an update that does
    // not come.
    if (there.level < row.minlev) host.world.cheat(there, `level ${row.minlev}`);
    goTo(startnpc);
    answer(startnpc, 1000, id);
    await told(id);
    if (mapid) host.world.move(there, mapid, posx, posy);
    // Gathering has to be asked for before monster1, because such a task keeps the kind of its
    // plant in that same field.
    if (type === TaskType.gather) {
      for (let i = 0; i < amount1; i++) {
        const plant = there.room!.near(there, 30).find((actor) => actor instanceof Plant && actor.type === monster1)!;
        // The search covers 30 nodes, but the server accepts a plant within 5, so he is put right
        // on it. A picked plant leaves the room, and the next search finds another.
        host.world.move(there, mapid, plant.column, plant.row);
        // Longer than the 1900 ms that must lie between two reports that count.
        host.world.skip(2000);
        act(TaskAct.state, id, TaskState.finishable);
        // With amount1 at 3 the answers are accepted 1, accepted 2, finishable 3.
        expect(await told(id)).toEqual([i + 1 < amount1 ? TaskState.accepted : TaskState.finishable, i + 1]);
      }
    } else if (type === TaskType.ownMonsters) {
      // One report settles the whole task here, but it is held to the same gap as gathering.
      host.world.skip(2000);
      act(TaskAct.state, id, TaskState.finishable);
      await told(id);
    } else if (monster1) {
      for (let i = 0; i < amount1; i++) {
        host.world.skip(9000);
        const beast = there.room!.monsters.find((one) => one instanceof Monster && one.facts.type === monster1 && one.isAlive)!;
        // A blow as large as the life left kills at once, and the kill itself moves the count: no
        // report is sent.
        beast.hurt(beast.life, there);
      }
    } else if (type === TaskType.useItem) {
      expect(there.bag.count(item1)).toBe(1);
      const { uses } = host.world.features.find((feature) => feature.uses?.[item1])!;
      // Calls the feature's handler directly, past the bag. It checks the place, which is why he
      // was moved there before.
      uses![item1](there, 1);
    } else {
      goTo(finishnpc);
      answer(finishnpc, id, id);
      await told(id);
    }
    // The id stands on both sides so that a failure names the task.
    expect([id, stateOf(id)]).toEqual([id, TaskState.finishable]);
    goTo(finishnpc);
    answer(finishnpc, 1005, id);
    await settled();
    expect([id, stateOf(id)]).toEqual([id, TaskState.complete]);
  }
});

test('reports count for plants alone, one each, and no faster than one can gather', async () => {
  const favour = rows().find(({ sort, type }) => sort === TaskSort.branch && type === TaskType.gather)!;
  goTo(favour.startnpc);
  answer(favour.startnpc, 1000, favour.id);
  await told(favour.id);
  // Far more than the gap between reports, so that the missing plant is what keeps this one from
  // counting.
  host.world.skip(20_000);
  act(TaskAct.state, favour.id, TaskState.finishable);
  expect(await told(favour.id)).toEqual([TaskState.accepted, 0]);
  const plant = host.world
    .room(favour.mapid!)
    .near({ column: favour.posx!, row: favour.posy! }, 30)
    .find((actor) => actor instanceof Plant && actor.type === favour.monster1)!;
  host.world.move(there, favour.mapid!, plant.column, plant.row);
  // Counts although the clock was not moved on since the last report: a refused one does not start
  // the gap anew. The second comes too soon and is answered with the unchanged count, so 1 is told
  // twice.
  act(TaskAct.state, favour.id, TaskState.finishable);
  act(TaskAct.state, favour.id, TaskState.finishable);
  expect([await told(favour.id), await told(favour.id)]).toEqual([[TaskState.accepted, 1], [TaskState.accepted, 1]]);
  const hunt = rows().find(({ sort, type, minlev }) => sort === TaskSort.branch && type === TaskType.kill && minlev <= there.level)!;
  goTo(hunt.startnpc);
  answer(hunt.startnpc, 1000, hunt.id);
  await told(hunt.id);
  // Past the gap again, so the refusal rests on the type of the task: kills are counted by the
  // server itself.
  host.world.skip(5000);
  act(TaskAct.state, hunt.id, TaskState.finishable);
  expect(await told(hunt.id)).toEqual([TaskState.accepted, 0]);
});

test('a boss that a task asks for counts for the whole troop that has come for him', async () => {
  const { world } = host;
  const mate = world.players.get((await TestClient.play(host.url, 'Binh')).role.id)!;
  join(world, found(world, there.id), mate.id);
  const bosses = bossesOf(world).rows;
  const task = rows().find(({ type, monster1 }) => type === TaskType.kill && bosses.some(({ monsterid }) => monsterid === monster1))!;
  const { refreshmap } = bosses.find(({ monsterid }) => monsterid === task.monster1)!;
  const boss = world.room(refreshmap!).monsters.find(({ table }) => table.id === task.monster1)!;
  for (const player of [there, mate]) {
    // Written straight into the book, past the checks on level, order and giver that accepting
    // would make.
    tasksOf(player)[task.id] = { id: task.id, state: TaskState.accepted, progress1: 0, progress2: 0, progress3: 0, times: 0, remain: 0 };
    // Both must stand in the boss's room, since mates elsewhere get no share.
    world.move(player, refreshmap!, boss.column, boss.row);
  }
  boss.hurt(boss.life, there);
  expect([there, mate].map((player) => tasksOf(player)[task.id].state)).toEqual([TaskState.finishable, TaskState.finishable]);
});

test('a parcel that comes too late has to be fetched again', async () => {
  const parcel = rows().find(({ type }) => type === TaskType.timedTalk)!;
  const take = async (): Promise<void> => {
    goTo(parcel.startnpc);
    answer(parcel.startnpc, 1000, parcel.id);
    await told(parcel.id);
    goTo(parcel.finishnpc);
  };
  await take();
  // The whole time is gone, so none is left and the talk fails the task. With 60 seconds, 60000 ms
  // leave 0, while the 55000 ms of the second try leave 5.
  host.world.skip(1000 * parcel.seconds!);
  answer(parcel.finishnpc, parcel.id, parcel.id);
  await settled();
  // It was not completed before, so failing removes it from the book, and it can be taken again.
  expect(stateOf(parcel.id)).toBe(0);
  await take();
  host.world.skip(1000 * (parcel.seconds! - 5));
  answer(parcel.finishnpc, parcel.id, parcel.id);
  expect(await told(parcel.id)).toEqual([TaskState.finishable, 1]);
});
