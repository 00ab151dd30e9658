/*
 * Plays the bounty feature against the sandbox server, checking both what the client module holds
 * and what the server stores. One play is started for the whole run and shared, so tasks, bag and
 * daily counts pass from test to test. For that reason a test that swaps in its own tasks or stubs
 * puts back what later ones rely on. Changes made straight in the server's daily record reach the
 * client after `module.query()`, and `play.until` waits for the answer.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { runHandler } from '#engine/Handler';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { bossesOf } from '#sandbox/server/bosses';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { guardianPiece } from '#modules/bountybox/box';
import * as box from '#modules/bountybox/index';
import * as feature from './index';
import { ALL_STARS, type BountyBossInfo, BountyTaskConst as C, format, pack, Status, TaskAct } from './tasks';

const { module } = feature;
let play: TestPlay;

// Dialogs are replaced by an empty function, so nothing opens a window during the play. The wait
// for five tasks matters, because the tests index `bossInfo` without checking it.
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Common.dlgMgr, { openByName: () => {} });
  play.open(feature);
  play.open(box);
  await play.until(() => module.bossInfo.length === C.MaxTaskCount);
});
afterAll(() => play.stop());

// The boss type sits above four decimal digits: 3110021 * 10000 + 3 * 1000 + 2 * 100 + 1 * 10 + 4
// = 31100213214. That exceeds 32 bits, so bit operations would not do here. A number below 10000,
// such as 321, yields boss type 0.
test('a task is one number', () => {
  const task = { bossType: 3_110_021, bossNum: 3, killNum: 2, status: 1, star: 4 };
  expect([pack(task), format(pack(task)), format(321).bossType]).toEqual([31_100_213_214, task, 0]);
});

test('one task at a time: its boss is marked, his fall completes it, and the prize comes once', async () => {
  const { there, host: { world } } = play;
  module.press(1);
  await play.until(() => module.isProcess());
  const { bossNum, bossType, star } = module.bossInfo[0];
  expect([Logics.commonLogic.isShowBountyTaskTag(bossType), module.bossInfo[1].status]).toEqual([true, Status.offered]);
  const told = vi.spyOn(there, 'tip').mockClear();
  // Both requests must be refused: the first task is still in hand, and its boss has not fallen
  // yet. Each refusal gives one tip, hence the wait for two.
  module.proxy.toTask(TaskAct.accept, 2);
  module.proxy.toTask(TaskAct.award, 1);
  await play.until(() => told.mock.calls.length === 2);
  for (let i = 0; i < bossNum; i++) {
    const room = world.room(bossesOf(world).rows.find(({ monsterid }) => monsterid === bossType)!.refreshmap!);
    world.bring(there, room);
    const boss = room.monsters.find(({ table }) => table.id === bossType)!;
    boss.hurt(boss.life, there);
    // Moves the world one second past the boss's return, so that the next round finds him alive
    // again.
    world.skip(boss.returnsAtMs - world.nowMs + 1000);
  }
  // The test dispatches the kill event itself once all the kills are made, then waits for the
  // client's copy of the task to turn done.
  Common.evtMgr.dispatch(ModuleEvent.actor_kill, there.id, 0);
  await play.until(() => module.bossInfo[0].status === Status.done);
  const before = there.bag.count(C.BoxItemTypeID);
  module.press(1);
  await play.until(() => module.bossInfo[0].status === Status.claimed);
  // Two stars are worth one box, rounded up: 1 star gives 1 box, 3 stars give 2 and 5 stars give
  // 3. With the prize taken, no boss stays marked.
  expect([there.bag.count(C.BoxItemTypeID) - before, module.todayCompleteTimes, Logics.commonLogic.bountyTaskBosses]).toEqual([Math.ceil(star / 2), 1, []]);
});

test('the way to a boss is his family\'s, whatever table he stands in; who has one of the open maps in view strikes at once', () => {
  const { autoFightLogic, fightBossLogic, mapLogic, storyLogic } = Logics;
  const [type, id] = [3_279_999, 880_099];
  const own = module.bossInfo;
  // A hand-made list stands in for the server's tasks, and `own` keeps the real one for the end of
  // the test.
  module.bossInfo = [{ bossType: type, bossNum: 1, killNum: 0, status: Status.accepted, star: 1 }];
  Logics.commonLogic.grownBosses = { ...Logics.commonLogic.grownBosses, [id]: type };
  const [fly, fight] = [vi.fn(), vi.spyOn(autoFightLogic, 'star').mockReturnValue()];
  // The invented family sits under key -1 and knows its boss by table id 880099, while the task
  // names type 3279999. `grownBosses` links the two, so the flight must get the id and the fight
  // the type.
  fightBossLogic.families.set(-1, { rows: [{ id, refreshmap: 1 }], getBossInfo: (one: number) => one === id, enterMap: fly } as never);
  vi.spyOn(mapLogic, 'isWildBossMap').mockReturnValue(true);
  // The first round has no boss in view and must fly; the second has him in view and must fight.
  // One call of each proves that neither round did both.
  for (const isInView of [false, true]) {
    Object.assign(storyLogic, { hasMonsterByType: () => isInView });
    module.press(1);
  }
  expect([fly.mock.calls, fight.mock.calls]).toEqual([[[id]], [[type]]]);
  fightBossLogic.families.delete(-1);
  module.bossInfo = own;
  vi.restoreAllMocks();
});

test('where a boss has gone another one is hunted, who is not above him', async () => {
  const { there, host: { world } } = play;
  const bosses = bossesOf(world);
  // The record handed back is the server's own object, so the changes below alter the real task.
  // The copy in `own` is what allows restoring it.
  const [task] = there.daily('bounty', () => ({ tasks: [] as BountyBossInfo[] })).tasks;
  const own = { ...task };
  const gone = bosses.rows.find((row) => !bosses.isHere(row))!.monsterid;
  // A task half done, 1 of 2 kills, for a boss who is not there. The query must replace it with an
  // offered one whose kills start again at 0.
  Object.assign(task, { bossType: gone, bossNum: 2, killNum: 1, status: Status.accepted });
  module.query();
  await play.until(() => module.bossInfo[0].bossType !== gone && module.bossInfo[0].status === Status.offered);
  expect([task.killNum, monstertype.row(task.bossType)!.level <= there.level]).toEqual([0, true]);
  Object.assign(task, own);
  module.query();
  await play.answered();
});

test('others are drawn for KNB, but for what is done; and ten boxes opened at once', async () => {
  const { bag } = play.there;
  const tasks = () => play.there.daily('bounty', () => ({ tasks: [] as BountyBossInfo[] })).tasks;
  // Marked done in second place on purpose: after the refresh this task is expected first, with
  // new ones filling the list up to five again.
  const done = Object.assign(tasks()[1], { status: Status.done });
  const before = bag.count(5);
  module.proxy.toTask(TaskAct.refresh);
  await play.until(() => bag.count(5) === before - C.YBCount && module.bossInfo[1].status === Status.offered);
  expect([tasks()[0], module.bossInfo.length]).toEqual([done, C.MaxTaskCount]);
  play.cheat(`give ${C.BoxItemTypeID} 12`);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(C.BoxItemTypeID) >= 12);
  const held = bag.count(C.BoxItemTypeID);
  box.module.open(10);
  await play.until(() => box.module.openTimes === 10);
  expect([held - bag.count(C.BoxItemTypeID), box.module.untilBest]).toEqual([10, 10]);
  // Of fewer he opens all.
  const asked = vi.spyOn(Game.commander.msgAction, 'bountyBoxMSG').mockReturnValue();
  // Asks for as many as were held before the ten were opened. The request must be cut to what
  // remains: with 12 held, it asks for 2.
  box.module.open(held);
  expect(asked.mock.lastCall?.[1]).toBe(held - 10);
  asked.mockRestore();
});

test('who finishes the day at once reads before what that brings, and again when a new day has made it more', () => {
  const opened = vi.fn();
  Object.assign(Common.dlgMgr, { openByName: opened });
  module.toGetAllAward();
  const [one] = module.prizesOf(ALL_STARS);
  // Dividing the amount shown by the prize of a single three-star task gives back the number of
  // tasks the dialog counted.
  const told = () => opened.mock.lastCall![2].awardList[0].num / one.num;
  const left = module.todayHasTimes;
  expect(told()).toBe(left);
  const asked = vi.spyOn(module.proxy, 'toTask');
  // The count grows while the dialog is open, as on a new day. Confirming must then show the new
  // sum and send no request, since the player agreed to a different one.
  module.todayHasTimes += 1;
  runHandler(opened.mock.lastCall![2].handler, 1);
  expect([told(), asked.mock.calls]).toEqual([left + 1, []]);
  module.todayHasTimes = left;
  asked.mockRestore();
});

test('at once means the tasks that are left: what is done keeps its own prize, and costs nothing more', async () => {
  const { there } = play;
  const day = there.daily('bounty', () => ({ done: 0, tasks: [] as BountyBossInfo[] }));
  play.cheat('card 3');
  there.bag.give(5, 10_000);
  // With 24 done and a limit of 20, nothing is left for today, yet the finished five-star task
  // stays in the list.
  Object.assign(day, { done: 24, tasks: [{ ...day.tasks[0], status: Status.done, star: 5 }] });
  module.query();
  // The card that brings five more is over.
  await play.until(() => module.todayCompleteTimes === 24 && module.todayHasTimes === 0);
  // Two tasks now remain up to the limit of 20, so finishing all must raise the count from 18 to
  // 20.
  day.done = 18;
  // Counts each ticket as 100 KNB, so the sum falls by 200 whether tickets, KNB or one of each pay
  // for the two tasks.
  const before = there.bag.count(5) + C.YBCount * there.bag.count(C.RefreshItemTypeID);
  module.proxy.toTask(TaskAct.all);
  await play.until(() => module.todayCompleteTimes === 20);
  expect([before - there.bag.count(5) - C.YBCount * there.bag.count(C.RefreshItemTypeID), module.bossInfo.map(({ star, status }) => [star, status])]).toEqual([
    2 * C.YBCount,
    [[5, Status.done]],
  ]);
});

test.each([
  { name: 'neither place filled', dragon: undefined, tiger: undefined, piece: 145_802_001 },
  { name: 'one place empty', dragon: 1, tiger: undefined, piece: 145_202_001 },
  { name: 'the tiger behind', dragon: 3, tiger: 1, piece: 145_203_001 },
  { name: 'both as far as boxes lead', dragon: 4, tiger: 4, piece: 145_805_001 },
])('a box may hold the guardian\'s piece that helps most: $name', ({ dragon, tiger, piece }) => {
  // Position 458 reads the dragon's value and every other position the tiger's; undefined stands
  // for an empty place.
  expect(guardianPiece((position) => (position === 458 ? dragon : tiger))).toBe(piece);
});

test('who has felled his boss and not taken the prize by midnight has it by mail', () => {
  const { there, host: { world } } = play;
  const { tasks } = there.daily('bounty', () => ({ tasks: [] as BountyBossInfo[] }));
  // With the others merely offered, just one task can earn a mail, which makes the exact count
  // below meaningful.
  for (const task of tasks) task.status = Status.offered;
  tasks[0].status = Status.done;
  const happened = vi.spyOn(world, 'happens');
  // One second beyond midnight, so that the change of day has surely been run. The old day's
  // record is then read through `yesterday`.
  world.skip(world.midnightMs - world.nowMs + 1000);
  expect(happened.mock.calls.filter(([name, , , , title]) => name === 'earned' && title === 'Treo Thưởng').length).toBe(1);
  expect(there.yesterday('bounty', () => ({ done: 0 })).done).toBeGreaterThan(0);
});
