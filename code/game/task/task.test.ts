/*
 * Exercises the task system end to end: which task is next, which steps it has, when the role goes
 * on by itself, what makes it wait, and the talks, guides and scripted moments around that. Before
 * a test the game is rebuilt from small tables, and the logics that tasks lean on are replaced so
 * that their calls land in `sent`; dialogs and screens asked for land in `asked`. A test then
 * plays the server with `update`, lets faked time run with `pass` and compares these lists. As the
 * set-up itself can set the role in motion, many tests empty the lists before the part that they
 * judge.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { monstertype } from '#game/actors/actorTables';
import { MapGather } from '#game/actors/MapGather';
import { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { asked, heard, openFunctions, testGame } from '#game/data/testGame';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { hasFallen } from '#game/fight/DeathLogic';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Item } from '#game/items/Item';
import { MapIdConst } from '#game/map/MapIdConst';
import { TransferKind, TransferResult } from '#game/map/TransferKind';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { TaskAction } from '#game/net/TaskAction';
import { TaskInfo } from '#game/net/TaskInfo';
import { setLogic } from '#game/net/testClient';
import { StatusType } from '#game/status/StatusType';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { WorldEvent } from '#game/WorldEvent';
import { leavesBosses, planOf } from './planOf';
import { LONG_AWAY_MS } from './presence';
import { runTask } from './runTask';
import { whyWaiting } from './standstill';
import { tasks } from './taskTables';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { TaskUtils } from './TaskUtils';
import { featureLines, showInTracker } from './trackerLines';

// Clock and timers are faked together, so that code which reads the time agrees with code which a
// timer wakes, and waits of several minutes cost nothing. It has to stand before the tests, whose
// waits run on these timers.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

/**
 * Builds a row of the task table. `more` is spread last and so wins over the defaults: task 4
 * passes startnpc 5 and finishnpc 5 and is therefore not given by 11 and taken by 12. Rows keep
 * sort 1 for the main story; the favours beside it pass sort 2.
 */
const task = (id: number, more: object = {}) => ({
  id,
  name: `N${id}`,
  desc: '',
  type: 8,
  sort: 1,
  pretask: 0,
  times: 1,
  minlev: 1,
  maxlev: 500,
  startnpc: 11,
  finishnpc: 12,
  ...more,
});
/**
 * The columns differ, so that a run tells by its column whom it leads to: 30 is the giver 11, 40
 * is 12, who takes most tasks back. Npc 5 gets a place too, but planOf gives a bare talk for it,
 * because visit leaves out the run for FAR_AWAY.
 */
const npc = (id: number, column: number) => ({ id, name: `Người ${id}`, rid: 1, mapid: 1104, posx: column, posy: 20, trackpos: 0 });
/**
 * Pretask 99 has no row here, so tasks that name it do not become available by themselves; a test
 * puts them in hand with `update`. Monsters 70 and 77 have no row in monstertype: 70 still gets a
 * place from getMonsterLocation, 77 gets none. Changing a pretask, a sort or an amount here shifts
 * the expectations of several tests at once.
 */
const tables = {
  task: Object.fromEntries([
    task(1, { schedule: 1 }),
    task(2, { pretask: 1, type: 3, monster1: 50, amount1: 10, monster2: 51, amount2: 5, monster3: 77, amount3: 2, accepttext: 'Đi nhé $1', finishlink: '0' }),
    task(3, { pretask: 2, type: 6, monster1: 60, amount1: 3, prizeexp: 7, prizeitem1: 900, prizenum1: 2, prizeitem2: 901, prizenum2: 0 }),
    task(4, { pretask: 2, startnpc: 5, finishnpc: 5 }),
    task(8, { sort: 2, times: 2, startnpc: 12, accepttext: 'Lần nữa nhé' }),
    task(9, { sort: 2, type: 7, pretask: 99 }),
    task(10, { sort: 2, type: 3, pretask: 99, monster1: 70, amount1: 1, mapid: 31_005 }),
    task(11, { sort: 2, type: 3, pretask: 99, monster1: 50, amount1: 1, monster2: 70, amount2: 1 }),
    task(13, { sort: 2, type: 3, pretask: 99, monster1: 70, amount1: 1, find: 1 }),
    task(14, { sort: 2, pretask: 10, startnpc: 5, finishnpc: 5, times: 2 }),
    task(12, { sort: 2, type: 11, pretask: 99, monster1: 60, amount1: 1 }),
    ...[16, 17].map((id) => task(id, { sort: 2, pretask: 12, startnpc: 5, finishnpc: 5 })),
    task(15, { sort: 2, type: 3, pretask: 99, monster1: 50, amount1: 2, monster2: 51, amount2: 1, monster3: 52, amount3: 1 }),
  ].map((row) => [row.id, row])),
  npc: { 5: npc(5, 0), 11: npc(11, 30), 12: npc(12, 40) },
  monstertype: Object.fromEntries(
    [50, 51, 60].map((id) => [id, { id, name: `Q${id}`, level: 1, rid: 1, sort: 1, ...(id === 60 && { mapid: 1104, posx: 3, posy: 4 }) }]),
  ),
  monstersInMap: { 1104: [{ monster: 50, mapid: 1104, x: 50, y: 9 }] },
  situations: { 20202: { id: 20202, taskid: 2, step: 2, status: 2 }, 30001: { id: 30001, taskid: 3, status: 1 } },
  guide: { 3: { id: 3, type: 2 }, 7: { id: 7, type: 2, times: 2 }, 9: { id: 9, type: 2 } },
};

/**
 * Calls in the order in which they were made, as the name given to `send` or written in the
 * set-up, followed by the arguments.
 */
let sent: unknown[][];
/**
 * Plays the server's message about changed tasks, which is action 2. Tests that need the list sent
 * at the start build action 1 themselves, because some things wait for that list and do not begin
 * on a mere change.
 */
const update = (...infos: Partial<TaskInfo>[]): void =>
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 2, infos: infos.map((info) => new TaskInfo(info)) }));
const ids = (list: object): string[] => Object.keys(list);

// The tables are cloned because tests write into rows, as with Object.assign(tasks.row(2)!, {
// minlev: 22 }); `tables` itself thus stays as written for the next test.
beforeEach(() => {
  testGame(structuredClone(tables));
  // With a press at minus infinity, frames.time - pressedAtMs is infinite, so isAway holds for
  // whatever time it is asked, and staysMs gives 0. Tests in which the player is present set
  // pressedAtMs to frames.time instead.
  stage.pressedAtMs = -Infinity;
  sent = [];
  // `void` drops the new length that push returns, so the recorded calls give undefined. A number
  // would count as a yes where a caller looks at the result.
  const send = (name: string) => (...values: unknown[]) => void sent.push([name, ...values]);
  Object.assign(Game.player, { level: 20, profession: 11, playerName: 'Mai' });
  Object.assign(Game, { trace() {}, webParam: { isRemoted: false }, server: { paused: false } });
  Object.assign(Game.commander, { task: { talkToNPC: send('talk'), updateTask: send('report'), queryAllTask: send('all'), notifyTaskFailed: send('failed') } });
  // The NPC dialog's script counts as loaded at once, so a talk can go on to openByName. Other
  // screens are merely noted, and their callback does not run unless a test replaces this
  // function.
  Common.moduleMgr.getScreen = (feature, screen, use) => {
    asked.push(['getScreen', feature, screen]);
    if (screen === 'NPCDialog') use(null);
  };
  // The column is the monster's own number, so a run to column 51 means monster 51. Monster 77 has
  // no place, which makes huntFor give no steps, and 70 lives on map 31005, away from the others
  // on 1104.
  Object.assign(Game.jsons, { getMonsterLocation: (id: number) => (id === 77 ? null : { mapid: id === 70 ? 31_005 : 1104, posx: id, posy: 9 }) });
  Object.assign(Common, { viewManager: { removeView() {}, showView() {} } });
  // He stands at 30/21, one row from npc 11 at 30/20, and so counts as beside the giver from the
  // start. Tests about distance move nodeX or nodeY.
  const role = { nodeX: 30, nodeY: 21, moving: false, stopMoving() {}, rangeTrigger: send('near') };
  setLogic('storyLogic', {
    player: role,
    setNPCState: send('marks'),
    getActorById: () => undefined,
    getAllActor: () => new Map(),
    getAllMapItem: () => new Map(),
  });
  setLogic('walkLogic', { player: role, ignoreWalking: false });
  // An ordinary map from which one can fly. transferForTask compares the length that push returns
  // with 0, which gives true: the flight counts as accepted. Tests about bosses, dungeons or
  // refused flights overwrite single members of this object.
  setLogic('mapLogic', {
    mapId: 1104,
    realMapId: 1104,
    lineID: 1,
    isAutoRuning: true,
    isDuplicate: () => false,
    isCopyMap: () => false,
    isFightBossMap: () => false,
    autoRunToMpos: send('run'),
    stopAutoRun() {},
    isCanFly: () => true,
    isCity: () => false,
    transferForTask: (...values: unknown[]) => sent.push(['fly', ...values]) > 0,
    whenSeen() {},
  });
  // Both `star` and `meet` are noted as 'fight', so the tests do not depend on which of the two
  // begins a fight. autoFighting stays as a test sets it: a noted fight does not turn it on.
  setLogic('autoFightLogic', { autoFight: true, autoFighting: false, star: send('fight'), meet: send('fight'), stop() {}, findMapItemToPick: () => false });
  setLogic('mainLogic', { uploadTARecord() {} });
});

test('one main task is next: what is in hand before what can be taken, and of that the last', () => {
  const { taskLogic } = Logics;
  const next = () => [taskLogic.currentMainTask?.id, ids(taskLogic.availableTasks)];
  update();
  pass(300);
  expect(next()).toEqual([1, ['1', '8']]);
  // Tasks 3 and 4 both follow task 2, and the later one, 4, becomes the main task. Task 8 was done
  // once but may be done twice, so it is still on offer.
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 3, times: 1 }, { id: 8, state: 3, times: 1 });
  pass(300);
  expect(next()).toEqual([4, ['3', '4', '8']]);
  // Task 3 is now in hand and goes before 4, though 4 could still be taken. Task 8 has reached its
  // two times and drops out. Task 999 has no row in the table, and its message leaves nothing
  // behind.
  update({ id: 3, state: 1 }, { id: 8, state: 3, times: 2 }, { id: 999, state: 1 });
  pass(300);
  expect([...next(), ids(taskLogic.gatherTasks), taskLogic.getTaskInfo(999)]).toEqual([3, ['4'], ['3'], null]);
});

test('a change is stored before anybody hears of it, and a completion is told once', () => {
  const seen: unknown[] = [];
  // The listener asks isTaskFinished while the event is being dispatched. Were the event sent
  // before the new state was stored, the third entry would read false. The fourth message repeats
  // state 3: it is still told as a change, but no second completion follows.
  Common.evtMgr.listen(ModuleEvent.task_data_change, seen, (info) => void seen.push([info.id, Logics.taskLogic.isTaskFinished(info.id)]));
  const done = heard(ModuleEvent.task_complete);
  update({ id: 2, state: 1 });
  update({ id: 2, state: 1, progress1: 3 });
  update({ id: 2, state: 3 });
  update({ id: 2, state: 3 });
  expect([seen, done.length]).toEqual([[[2, false], [2, false], [2, true], [2, true]], 1]);
});

test.each([
  { name: 'not taken: to the giver', id: 2, info: null, steps: ['run 30', 'talk 11'] },
  { name: 'some left to kill; monsters that live nowhere are left out', id: 2, info: { state: 1, progress1: 10, progress2: 3 }, steps: ['run 51', 'kill 51'] },
  { name: 'done: to whoever takes it, at his own place', id: 2, info: { state: 2 }, steps: ['run 40', 'talk 12'] },
  { name: 'plants are gathered where they grow', id: 3, info: { state: 1 }, steps: ['run 3', 'gather 60'] },
  { name: 'nobody to visit', id: 4, info: null, steps: ['talk 5'] },
])('the plan of a task: $name', ({ id, info, steps }) => {
  // In the second case monster 50 has 10 of 10 and falls out, 51 has 3 of 5 and stays, and 77 has
  // no camp, so one run and one kill are left. The plant's task has no posx of its own, so
  // planGathering takes column 3 from the monster's row. A null info passes through `&&` as null
  // and means not taken.
  const plan = planOf(tasks.row(id)!, info && new TaskInfo(info));
  // Steps are shortened to what tells them apart: the column for a run, else the kind with its npc
  // or monster. The `in` checks are needed because not every kind of step has both members.
  expect(
    plan.map((step) =>
      step.kind === 'run' ? `run ${step.to.column}` : `${step.kind} ${'npc' in step && step.npc ? step.npc : 'monster' in step ? step.monster : ''}`,
    ),
  ).toEqual(steps);
});

// Task 2 has an accepttext, so the client can open the talk from its own tables, with $1 replaced
// by the player's name. `talk` is the very data handed to the dialog, and it is given back to
// `choose` as the dialog would do it.
test('beside the giver the talk is the client\'s own; the answer goes out once, and the text does not come again at once', () => {
  update({ id: 1, state: 3, times: 1 });
  pass(300);
  asked.length = sent.length = 0;
  const { npcLogic } = Logics;
  npcLogic.answer(11, 2, 2);
  pass(100);
  const [, , , talk] = asked.find(([name]) => name === 'openByName') as [string, string, string, Parameters<typeof npcLogic.choose>[0]];
  expect([talk.text, talk.lines]).toEqual(['Đi nhé Mai', [expect.objectContaining({ task: 2, option: 1000, status: 0 })]]);
  // A goodbye may have no number.
  npcLogic.choose(talk, { ...talk.lines[0], task: 0, option: 0 });
  expect(sent).toEqual([]);
  // He may have something to say after all.
  asked.length = 0;
  // The goodbye before sent nothing and so does not count as an answer: the same text may open
  // again. After the real answer it stays shut for a fifth of a second, and opens again once 5
  // more seconds have gone by.
  npcLogic.answer(11, 2, 2);
  pass(100);
  expect(asked.filter(([name]) => name === 'openByName')).toHaveLength(1);
  npcLogic.choose(talk, talk.lines[0]);
  expect(sent).toEqual([['talk', 11, 10, 1000, 2]]);
  asked.length = 0;
  npcLogic.answer(11, 2, 2);
  pass(200);
  expect(asked.filter(([name]) => name === 'openByName')).toEqual([]);
  pass(5000);
  npcLogic.answer(11, 2, 2);
  pass(200);
  expect(asked.filter(([name]) => name === 'openByName')).toHaveLength(1);
  // Nor sooner when he has confirmed something else before.
  asked.length = 0;
  // Another text is confirmed first, and the talk's own 3 seconds later. When the giver speaks
  // again, the first confirmation is 6 seconds old and the second 3. The dialog must stay shut, so
  // the wait has to count from when this text was confirmed, not from the earlier one.
  for (const text of ['Việc khác', talk.text]) {
    npcLogic.choose({ ...talk, text }, talk.lines[0]);
    pass(3000);
  }
  npcLogic.answer(11, 2, 2);
  pass(200);
  expect(asked.filter(([name]) => name === 'openByName')).toEqual([]);
});

test('who has flown to a fight while somebody waited to speak is not spoken to there', () => {
  const { driverLogic, npcLogic, storyLogic } = Logics;
  update({ id: 1, state: 3, times: 1 });
  pass(300);
  // While isHeld gives true, what the giver says has to wait. `hears` lifts the hold, empties the
  // list and looks whether the dialog opens within 200 ms.
  const held = vi.spyOn(driverLogic, 'isHeld').mockReturnValue(true);
  const hears = (): boolean => {
    held.mockReturnValue(false);
    asked.length = 0;
    pass(200);
    return asked.some(([name]) => name === 'openByName');
  };
  const seen = [30, 60].map((column) => {
    // He is put back beside the giver before the answer in both rounds, and moved only while it is
    // held back. At column 30 he still stands there and is spoken to; at 60 the answer that was
    // waiting is dropped.
    storyLogic.player!.nodeX = 30;
    held.mockReturnValue(true);
    npcLogic.answer(11, 2, 2);
    pass(200);
    storyLogic.player!.nodeX = column;
    return hears();
  });
  expect(seen).toEqual([true, false]);
  held.mockRestore();
});

test('who has nothing to say gives his task at once', () => {
  update(...[1, 2].map((id) => ({ id, state: 3, times: 1 })));
  pass(300);
  sent.length = 0;
  // Task 3 has no accepttext, unlike task 2, so there is nothing to show and the acceptance goes
  // straight to the server.
  Logics.npcLogic.answer(11, 3, 3);
  expect(sent).toEqual([['talk', 11, 10, 1000, 3]]);
});

test('what nobody says aloud keeps no dialog from opening; once that has closed, no late line brings it back', () => {
  update({ id: 1, state: 3, times: 1 });
  pass(300);
  const { npcLogic } = Logics;
  const say = (id: number, npc: number, text: string): void => npcLogic.onAction({ id, npc, option: 1, task: 0, text });
  const talks = (): unknown[] => asked.filter(([name]) => name === 'openByName').map(([, , , talk]) => talk);
  asked.length = 0;
  // Of these four lines the first alone makes a dialog. The second has another action id and does
  // not replace its text, the third comes from npc 5, beside whom he does not stand, and '0' is no
  // text. In the first, "$1" becomes the player's name, while the "$" after the 5 becomes "%".
  say(2, 11, 'Giảm 5$, $1');
  say(3, 11, 'Vâng');
  say(2, 5, 'Từ xa');
  say(2, 11, '0');
  pass(100);
  expect(talks()).toEqual([expect.objectContaining({ text: 'Giảm 5%, Mai' })]);
  npcLogic.end(talks()[0] as Parameters<typeof npcLogic.end>[0]);
  say(3, 11, 'Còn nữa');
  pass(100);
  expect(talks()).toHaveLength(1);
});

test('the story goes on by itself, but fetches nobody away from bosses', () => {
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  const { autoTaskLogic, mapLogic } = Logics;
  const isFightBossMap = vi.fn(() => true);
  // On map 31001 the next step of task 2 leads to map 1104, so leavesBosses is true as long as
  // isFightBossMap is. Once that turns false, the same call flies him to column 50, where the
  // first monster of the task lives.
  Object.assign(mapLogic, { isFightBossMap, isWildBossMap: () => false, mapId: 31001 });
  sent.length = 0;
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent).toEqual([]);
  isFightBossMap.mockReturnValue(false);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent).toEqual([['fly', 1104, 50, 9, false]]);
});

test('who has turned away from somebody\'s favour goes back to it, also from a fight that he was drawn into', () => {
  const { autoFightLogic, autoTaskLogic, taskLogic } = Logics;
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 }, { id: 8, state: 2 });
  pass(300);
  const { getAutoTask: plan } = taskLogic;
  plan.stopAutoTask();
  // Task 8 is marked as the one that he was at and left open. Both it and main task 2 could go on,
  // and the target tells which was chosen: column 40 is npc 12, who takes task 8 back, while task
  // 2 would lead to column 50.
  plan.execTaskID = 8;
  plan.leaveOpen([8]);
  Object.assign(autoFightLogic, { autoFighting: true });
  sent.length = 0;
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent.at(-1)).toEqual(['run', 1104, 40, 20]);
});

test('a boss whom he no longer fights keeps nobody from his story for ever, as a dungeon does, be it one of a boss', () => {
  const { autoTaskLogic, mapLogic } = Logics;
  Object.assign(mapLogic, { isDuplicate: () => true, isWildBossMap: () => false, isAutoRuning: false, mapId: 31_001 });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  // The pairs are a dungeon without a boss, a dungeon with one, and a boss map that is no dungeon.
  // isDuplicate is true in all three, so it is not what decides: isCopyMap holds him, and a boss
  // map lets him go after the long absence.
  const flights = [[true, false], [true, true], [false, true]].map(([isCopy, isBossMap]) => {
    Object.assign(mapLogic, { isCopyMap: () => isCopy, isFightBossMap: () => isBossMap });
    sent.length = 0;
    pass(LONG_AWAY_MS);
    autoTaskLogic.autoFindTaskToDoLowLevel();
    return sent.filter(([name]) => name === 'fly').length;
  });
  expect(flights).toEqual([0, 0, 1]);
});

test('his story leads him on while it has something to do for him, or for a few levels to gain; not where it is over, or long rests', () => {
  // The role has level 20, so the task lacks 0, 3 or 30 levels. A gap of 3 is worth hunting for,
  // and the story still leads; 30 is too far. obstacleOf draws a like line at FEW_LEVELS, which is
  // 5. At the end all four main tasks are done, and nothing is left to lead.
  const leads = [0, 3, 30].map((levels) => {
    Object.assign(tasks.row(1)!, { minlev: 20 + levels });
    update();
    pass(300);
    return Logics.autoTaskLogic.leadsOn;
  });
  update(...[1, 2, 3, 4].map((id) => ({ id, state: 3, times: 1 })));
  pass(300);
  expect([...leads, Logics.autoTaskLogic.leadsOn]).toEqual([true, true, false, false]);
});

test('who was sent to a boss goes back when it has fallen', () => {
  const [done, underWay] = [2, 1].map((state) => new TaskInfo({ id: 10, state }));
  const row = tasks.row(10)!;
  const at = (mapId: number): void => void Object.assign(Logics.mapLogic, { mapId, isFightBossMap: () => true });
  at(31_005);
  // On 31005 both answers are false, for different reasons: with the task done, the map is the one
  // that the task names, so he counts as sent; with it under way, the next step is on this very
  // map, so nothing leads away. On 31004 neither holds, and both states would take him from bosses
  // to whom he went himself.
  expect([leavesBosses(row, done), leavesBosses(row, underWay)]).toEqual([false, false]);
  at(31_004);
  expect([leavesBosses(row, done), leavesBosses(row, underWay)]).toEqual([true, true]);
});

test('who leaves a boss that his task wants is not flown back there at once; one that has fallen keeps nobody up', () => {
  const { mapLogic, taskLogic } = Logics;
  Object.assign(mapLogic, { mapId: 31_005, isFightBossMap: () => true });
  // The same row is tried in hand and done. In hand, leaveUndone has to let go of it, or he would
  // fly straight back to the boss; done, it stays the current task, so that he can go and hand it
  // in.
  const goesOn = [1, 2].map((state) => {
    update({ id: 10, state });
    taskLogic.getAutoTask.execTaskID = 10;
    taskLogic.leaveUndone();
    return taskLogic.execTaskID === 10;
  });
  expect(goesOn).toEqual([false, true]);
});

test('the task that sent him to a boss leads him away from a window only once he has looked, and opened his chest', () => {
  Object.assign(Logics.mapLogic, { mapId: 31_005, isFightBossMap: () => true, isWildBossMap: () => false });
  const looks = vi.spyOn(Logics.mainScreenLogic, 'isCollectionOpen', 'get').mockReturnValue(true);
  // A press just now, on a boss map, with a collection open: isStorySeen is false and staysMs is
  // nearly the whole of LONG_AWAY_MS. Without this line the player would count as long away, and
  // the flight would start in spite of what he looks at.
  stage.pressedAtMs = frames.time;
  const flights = (): number => sent.filter(([name]) => name === 'fly').length;
  update({ id: 10, state: 2 });
  Logics.taskLogic.getAutoTask.autoTask(10);
  pass(3000);
  expect(flights()).toBe(0);
  looks.mockReturnValue(false);
  // The chest is set to hold him after the look has ended but before time runs on, so there is no
  // gap in which he could leave. The flight comes once both have let go, and it comes by itself:
  // nobody calls autoTask a second time.
  const opens = vi.spyOn(Logics.fightBossLogic, 'opensBox').mockReturnValue(true);
  pass(600);
  expect(flights()).toBe(0);
  opens.mockReturnValue(false);
  pass(600);
  expect(flights()).toBe(1);
  for (const spy of [looks, opens]) spy.mockRestore();
});

test('the map that the player has open is not left by itself, and the tracker says for whom he waits', () => {
  // An open map is a reason to stay even where there is no boss. Pressed at the start, with 3
  // seconds gone, staysMs gives 180 - 3 = 177 seconds, the number in the tracker's line.
  Object.assign(Logics.mapLogic, { mapId: 1, smallMap: {}, isAutoRuning: false, isWildBossMap: () => false });
  const looks = vi.spyOn(Logics.mainScreenLogic, 'isCollectionOpen', 'get').mockReturnValue(true);
  stage.pressedAtMs = frames.time;
  const state = (): unknown[] => [sent.filter(([name]) => name === 'fly').length, whyWaiting()];
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  Logics.taskLogic.getAutoTask.autoTask(2);
  pass(3000);
  const before = state();
  // Closing the map is enough for the flight, although the collection still counts as open during
  // these 600 ms: staysMs looks at it only on an open map or among bosses. `looks` is restored
  // before the second reading.
  Object.assign(Logics.mapLogic, { smallMap: null });
  pass(600);
  looks.mockRestore();
  expect([before, state()]).toEqual([[0, 'Đợi bạn, nhấn để đi (177s)'], [1, undefined]]);
});

test('to bosses he is led by the door of their hall, also for the second of a task', () => {
  const toFight = vi.fn();
  // checkConditionAchieve lets him in, so that `leadTo` is reached. Task 11 has its first monster
  // beaten, 1 of 1, which leaves 70 as the next one; both ways must hand over the same boss.
  setLogic('fightBossLogic', { checkConditionAchieve: () => true, leadTo: toFight });
  Object.assign(Logics.mapLogic, { isWildBossMap: () => true });
  Logics.taskLogic.getAutoTask.autoHunt(70);
  // One that is the second of a task is fought by its own name, too.
  update({ id: 11, state: 1, progress1: 1 });
  Logics.taskLogic.getAutoTask.autoTask(11);
  expect(toFight.mock.calls).toEqual(Array(2).fill([7_031_005]));
  // Others are only looked for.
  sent.length = 0;
  // Task 13 wants the same monster 70 but has `find` set. He is flown to its map, and the count of
  // calls to the hall stays at 2.
  update({ id: 13, state: 1 });
  Logics.taskLogic.getAutoTask.autoTask(13);
  expect([sent.find(([name]) => name === 'fly')?.[1], toFight.mock.calls.length]).toEqual([31_005, 2]);
});

test.each([[3, 'near'], [12, 'fight']])('at the place of task %i he begins to %s', (id, begins) => {
  const plant = Object.assign(new MapGather(), { typeId: 60, nodeX: 3, nodeY: 4 });
  Object.assign(Logics.storyLogic, { getAllActor: () => new Map([[1, plant]]) });
  Object.assign(Logics.mapLogic, { isWildBossMap: () => false });
  Object.assign(Logics.walkLogic, { runPlayerTo() {} });
  update({ id, state: 1 });
  // The event below plays his arrival, as nothing really walks here. `sent` is emptied after the
  // start, so the list holds what he begins at the place itself. Both tasks name monster 60 and
  // find the same plant; their types decide between stepping near it and fighting.
  Logics.taskLogic.getAutoTask.autoTask(id);
  sent.length = 0;
  Common.evtMgr.dispatch(ModuleEvent.map_autorun_end);
  expect(sent.map(([name]) => name)).toEqual([begins]);
  Logics.taskLogic.stopAutoTask();
});

test('where all plants are gathered he waits until one grows again', () => {
  Object.assign(Logics.storyLogic, { getAllActor: () => new Map() });
  Object.assign(Logics.mapLogic, { isWildBossMap: () => false });
  Object.assign(Logics.walkLogic, { runPlayerTo() {} });
  update({ id: 3, state: 1 });
  Logics.taskLogic.getAutoTask.autoTask(3);
  Common.evtMgr.dispatch(ModuleEvent.map_autorun_end);
  // No actor is on the map, so there is nothing to gather on arrival. The task must stay in its
  // gathering state rather than count as failed; it is ended by hand afterwards, so that no
  // waiting is carried into the next test.
  expect(Logics.taskLogic.getAutoTask.isGathering).toBe(true);
  Logics.taskLogic.stopAutoTask();
});

test('a chapter that leads to a function opens its window, and closes none that is open there or that he opens while its script comes', () => {
  const open = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const looks = vi.spyOn(Logics.driverLogic, 'isHeld').mockReturnValue(false);
  const has = vi.fn(() => false);
  let arrive!: () => void;
  // The feature's script is made slow: loadModule merely keeps its callback, and the test calls it
  // as `arrive` when it wants the script to come. In between, isHeld turns true, as if he had
  // opened something himself.
  Object.assign(Common.moduleMgr, { featuresToOpen: () => ['late'], hasModule: has, loadModule: (_name: string, ready: () => void) => { arrive = ready; } });
  Object.assign(tasks.row(3)!, { finishlink: '12340|2' });
  for (const id of [2, 3]) for (const state of [1, 3]) update({ id, state });
  pass(600);
  looks.mockReturnValue(true);
  has.mockReturnValue(true);
  arrive();
  pass(600);
  // The script is there, but he is busy, so the window waits. When the hold ends it opens once.
  // Its arguments come from the finishlink '12340|2', split at the bar: the function as a number,
  // its parameter as text. Task 2 also ends here, but its link '0' opens nothing.
  expect(open.mock.calls).toEqual([]);
  looks.mockReturnValue(false);
  pass(600);
  expect(open.mock.calls).toEqual([[12_340, '2', false]]);
  looks.mockRestore();
  open.mockRestore();
});

test('who cannot fly now is not sent off again and again to a task elsewhere', () => {
  const { autoTaskLogic, mapLogic } = Logics;
  let canFly = false;
  // The task's monsters are on map 1104 and he is on 1103. leavesMap is therefore true, and with
  // isCanFly false obstacleOf gives an obstacle. isCanFly reads the variable at the time of the
  // call, so changing canFly later is enough to clear the way.
  Object.assign(mapLogic, { mapId: 1103, isFightBossMap: () => false, isWildBossMap: () => false, isCanFly: () => canFly });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  const flights = () => sent.filter(([name]) => name === 'fly').length;
  expect(flights()).toBe(0);
  canFly = true;
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(flights()).toBe(1);
});

test('whom another player fights does not lower his sword for a task elsewhere before that is over', () => {
  const { autoTaskLogic, mapLogic, statusLogic } = Logics;
  const stop = vi.fn();
  // flyRefusal gives an empty text, which is still an obstacle: storyGoesOn compares whyWaiting
  // with undefined, and '' is not that. A check for a filled text would let him lower his sword
  // here.
  Object.assign(mapLogic, { mapId: 1103, isFightBossMap: () => false, isWildBossMap: () => false, isCanFly: () => false, flyRefusal: () => '' });
  Object.assign(Logics.autoFightLogic, { autoFighting: true, stop });
  const fights = vi.spyOn(statusLogic, 'hasStatus').mockImplementation((_id, type) => type === StatusType.fighting);
  // While the fighting status is on, breaksAway is false, so the map that he cannot leave by
  // flight holds him. Without the status, the same fight is one against monsters, from which he
  // may break away, and `stop` is called.
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  const stops = [stop.mock.calls.length];
  fights.mockReturnValue(false);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  fights.mockRestore();
  expect([...stops, stop.mock.calls.length > 0]).toEqual([0, true]);
});

test('what a favour wants used is used for it, also when the story has nothing left', () => {
  const { itemLogic, taskLogic } = Logics;
  Object.assign(tasks.row(9)!, { type: 9, item1: 960_009_003, requ: 'Đang soi' });
  update({ id: 9, state: 1 });
  pass(300);
  // The main task is taken away after the lists have settled, so the item can be matched with task
  // 9 only through the favours in hand.
  taskLogic.currentMainTask = null;
  const use = vi.spyOn(itemLogic, 'useItem').mockReturnValue(undefined);
  const shown = vi.spyOn(taskLogic.bars, 'show');
  taskLogic.useItem({ itemTypeId: 960_009_003 } as Item);
  // Calls what the bar would call when it has run full. The text of the bar comes from the row's
  // `requ`, and the item is used once in all.
  shown.mock.lastCall![0].done();
  expect([shown.mock.lastCall![0], use.mock.calls.length]).toEqual([expect.objectContaining({ task: 9, text: 'Đang soi' }), 1]);
  use.mockRestore();
});

test('who has used the thing of a task by hand is not told that it is missing', () => {
  const { itemLogic, taskLogic, messageLogic } = Logics;
  Object.assign(tasks.row(9)!, { type: 9, item1: 960_009_003 });
  update({ id: 9, state: 1 });
  const none = vi.spyOn(itemLogic, 'getItemByType').mockReturnValue(undefined);
  const told = vi.spyOn(messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const arrive = (state: number): number => {
    update({ id: 9, state });
    // Puts him directly at the step of using the item, without a walk. takeStep is not public,
    // hence the cast below. The counter runs on over both calls: with the task done nothing is
    // told, so it stays 0; with the task in hand and no item in the pack it becomes 1.
    Object.assign(taskLogic.getAutoTask, { execTaskID: 9, isProcessing: true, step: { kind: 'use', item: 960_009_003 } });
    taskLogic.getAutoTask.pause();
    (taskLogic.getAutoTask as unknown as { takeStep(): void }).takeStep();
    return told.mock.calls.length;
  };
  expect([arrive(2), arrive(1)]).toEqual([0, 1]);
  none.mockRestore();
  told.mockRestore();
});

test('whether he will fly to a task the player is asked once; who would rather stay is left in peace for a while', () => {
  const { autoTaskLogic, mapLogic, taskLogic } = Logics;
  Object.assign(mapLogic, { mapId: 1103, isFightBossMap: () => false, isWildBossMap: () => false });
  Object.assign(tasks.row(2)!, { autofly: 1 });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  // `asked` is not emptied in this test, so the questions add up and the index tells which one is
  // meant: 0 came from the role going on by itself, 1 from the press later on.
  const questions = () =>
    asked.flatMap(([name, , dialog, data]) => (name === 'openByName' && dialog === 'MessageBoxDialog' ? [data as { handler(result: number): void }] : []));
  for (let i = 0; i < 3; i++) autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(questions()).toHaveLength(1);
  // The second button means staying. It keeps the question away for at least the 50 seconds tried
  // here, but not from autoTask(2), by which the player asks himself: that puts the question anew,
  // and a yes flies him to the monsters.
  questions()[0].handler(MessageBoxResult.second);
  pass(50_000);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect([questions().length, sent.some(([name]) => name === 'fly')]).toEqual([1, false]);
  taskLogic.autoTask(2);
  questions()[1].handler(MessageBoxResult.first);
  expect(sent).toContainEqual(['fly', 1104, 50, 9, false]);
});

test('of a task with several kinds of monsters each has its turn, and nobody is fetched from the one in hand', () => {
  const { autoFightLogic, autoTaskLogic, taskLogic } = Logics;
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  taskLogic.autoTask(2);
  // Sets him down at the camp of monster 50 and plays his arrival there, so that he is fighting
  // this kind when the counts change.
  Object.assign(Logics.storyLogic.player!, { nodeX: 50, nodeY: 9 });
  Common.evtMgr.dispatch(ModuleEvent.map_autorun_end);
  Object.assign(autoFightLogic, { autoFighting: true });
  setLogic('targetLogic', { target: { typeId: 50 } });
  sent.length = 0;
  // 9 of 10 is not yet enough, so the change in progress must not send him anywhere. At 10 of 10
  // the first kind is done, and the next run goes to column 51. With a monster of kind 51 as his
  // target he is at it already, and nothing more is sent.
  update({ id: 2, state: 1, progress1: 9 });
  pass(300);
  expect(sent).not.toContainEqual(expect.arrayContaining(['run']));
  update({ id: 2, state: 1, progress1: 10 });
  pass(300);
  expect(sent.filter(([name]) => name === 'run').map((values) => values.slice(1, 4))).toEqual([[1104, 51, 9]]);
  setLogic('targetLogic', { target: { typeId: 51 } });
  sent.length = 0;
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent).toEqual([]);
});

test('a press on the favour that he is fighting for keeps him at it; kinds that have fallen on the way are left out', () => {
  const { autoFightLogic, autoTaskLogic, taskLogic } = Logics;
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  update({ id: 15, state: 1 });
  pass(300);
  Object.assign(autoFightLogic, { autoFighting: true });
  setLogic('targetLogic', { target: { typeId: 50 } });
  sent.length = 0;
  // A press on the task in hand strikes at monster 50 again, and the role going on by itself adds
  // nothing to that: one fight, no run.
  taskLogic.autoTask(15);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent).toEqual([['fight', 50]]);
  // Kind 50 is full with 2 of 2, and so is kind 51, beaten on the way with 1 of 1. The next run
  // must therefore go to 52 and pass over 51.
  update({ id: 15, state: 1, progress1: 2, progress2: 1 });
  pass(300);
  expect(sent.filter(([name]) => name === 'run').map((values) => values[2])).toEqual([52]);
});

test('of several main tasks that can be taken he goes on with the one for his level, by himself as in a talk', () => {
  const { autoTaskLogic, npcLogic, taskLogic } = Logics;
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  // Task 4 stays the current main task, since it is the last that can be taken, but it now asks
  // for level 300 and he has 20. Both the role itself and the talk must fall back on task 3, which
  // is why autoTask is expected twice with 3.
  Object.assign(tasks.row(4)!, { minlev: 300 });
  update(...[1, 2].map((id) => ({ id, state: 3, times: 1 })));
  pass(300);
  const goesOn = vi.spyOn(taskLogic, 'autoTask').mockReturnValue(undefined);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  npcLogic.onAction({ id: 2, npc: 11, option: 0, task: 0, text: 'Chào' });
  npcLogic.setAutoTalk(true);
  expect([taskLogic.currentMainTask?.id, npcLogic.autoTalkToCurrentNPC(), goesOn.mock.calls]).toEqual([4, true, [[3], [3]]]);
});

test('a favour that can be done again is taken again, from the tracker as in a talk', () => {
  const { npcLogic, taskLogic } = Logics;
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  update({ id: 8, state: 3, times: 1 });
  pass(300);
  Object.assign(Logics.storyLogic.player!, { nodeX: 40, nodeY: 20 });
  asked.length = sent.length = 0;
  taskLogic.autoTask(8);
  pass(100);
  const [, , , talk] = asked.find(([name]) => name === 'openByName') as [string, string, string, Parameters<typeof npcLogic.choose>[0]];
  npcLogic.choose(talk, talk.lines[0]);
  expect(sent).toContainEqual(['talk', 12, 10, 1000, 8]);
  // Task 8 may be done twice. The same line of the same old talk is chosen again after the second
  // time, and must not ask the server for a task that is used up.
  update({ id: 8, state: 3, times: 2 });
  pass(300);
  sent.length = 0;
  npcLogic.choose(talk, talk.lines[0]);
  expect(sent).toEqual([]);
});

test('on a further line of a map people are known, too: nobody flies to whom he stands beside', () => {
  Object.assign(tasks.row(8)!, { autofly: 1 });
  const person = new NPCNormal();
  Object.assign(Logics.mapLogic, { lineID: 2 });
  Object.assign(Logics.storyLogic, { getActorById: (id: number) => (id === 1_200_122 ? person : undefined) });
  pass(300);
  sent.length = 0;
  Logics.taskLogic.getAutoTask.autoTask(8);
  expect(sent.map(([name]) => name)).not.toContain('fly');
});

test('who has the privilege to blink among bosses does so in place of a flight, and then flies', () => {
  // Counts the calls, and hides the imported list of the same name. The first call gives false, as
  // no flight was begun; the second gives true. The task has to try again by itself and still be
  // the current one afterwards.
  let asked = 0;
  Object.assign(Logics.mapLogic, { transferForTask: () => (asked += 1) > 1 });
  update({ id: 13, state: 1 });
  Logics.taskLogic.autoTask(13);
  pass(5000);
  expect([asked, Logics.taskLogic.execTaskID]).toEqual([2, 13]);
});

test('to whom he does not see yet he flies once', () => {
  Object.assign(tasks.row(8)!, { autofly: 1 });
  pass(300);
  // Npc 12 has its place at column 40, and no actor is known on the map. From column 30 he flies
  // once; standing at the place itself he does not, though he sees nobody there, or he would fly
  // on the spot without end.
  const flights = [30, 40].map((nodeX) => {
    Object.assign(Logics.storyLogic.player!, { nodeX, nodeY: 20 });
    sent.length = 0;
    Logics.taskLogic.getAutoTask.autoTask(8);
    return sent.filter(([name]) => name === 'fly').length;
  });
  expect(flights).toEqual([1, 0]);
});

test('while the next task waits for a level he hunts: once the player has pressed nothing for a while, or at a press on it, as the tracker says', () => {
  const { autoTaskLogic, mapLogic } = Logics;
  Object.assign(mapLogic, { isFightBossMap: () => false });
  // Two levels are missing, which is within the five that obstacleOf lets him hunt for. After 300
  // ms untilHunt has 29.7 seconds left and rounds up to 30. When they are over it gives undefined,
  // and the tracker tells the lack of a level instead.
  Object.assign(tasks.row(2)!, { minlev: 22 });
  stage.pressedAtMs = frames.time;
  update({ id: 1, state: 3, times: 1 });
  pass(300);
  sent.length = 0;
  autoTaskLogic.autoFindTaskToDoLowLevel();
  const told = whyWaiting();
  expect(sent).toEqual([]);
  pass(30_000);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect([told, whyWaiting()]).toEqual(['Đợi bạn, nhấn để đi (30s)', 'Đánh quái cho đủ cấp']);
  const hunts = [['run', 1104, 50, 9]];
  // `splice(0)` hands out the list and empties it, so the next call sees what came later. The last
  // runs come from runTask, which goes hunting at once although the player has just pressed.
  const went = (): unknown[] => sent.splice(0).filter(([name]) => name === 'run').map((values) => values.slice(0, 4));
  expect(went()).toEqual(hunts);
  Logics.taskLogic.stopAutoTask();
  stage.pressedAtMs = frames.time;
  runTask(tasks.row(2)!);
  expect(went()).toEqual(hunts);
});

test.each([
  { name: 'a boss who has beaten him', isBoss: true, falls: 1, helps: 'Nâng kỹ năng, Khảm bảo thạch' },
  { name: 'one who takes half as much again', isBoss: true, falls: 1, asks: 1500, helps: 'Nâng kỹ năng, Khảm bảo thạch' },
  { name: 'where he has fallen three times', isBoss: false, falls: 3, gear: [{}], helps: 'Mặc trang bị tốt hơn trong ba lô, Nâng kỹ năng' },
])('nobody is led again and again to $name: he does something else until he is stronger or tries', ({ isBoss, falls, gear = [], asks = 0, helps }) => {
  const { autoTaskLogic, hintMiniLogic, mapLogic, messageLogic, taskLogic } = Logics;
  const told = vi.spyOn(messageLogic, 'showSystemTips').mockReset().mockReturnValue();
  // Three ways are offered and MOST_WAYS is 2, so the third is cut. In the case with gear in the
  // pack, the hint to wear it comes first and pushes out the second of them as well.
  vi.spyOn(hintMiniLogic, 'strengthens', 'get').mockReturnValue(['Nâng kỹ năng', 'Khảm bảo thạch', 'Hợp thành']);
  vi.spyOn(Logics.itemLogic.itemPack, 'getItemPack').mockReturnValue({ container: gear } as never);
  vi.spyOn(Logics.itemLogic, 'checkEquip').mockReturnValue(true);
  const power = vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(1000);
  Object.assign(monstertype.row(50)!, { fightpower: asks });
  Object.assign(Game.jsons, { tasksBylevel: { 1: { id: 8 } } });
  Object.assign(mapLogic, { isFightBossMap: () => isBoss });
  Game.player.level = 30;
  stage.pressedAtMs = -Infinity;
  autoTaskLogic.execute(WorldEvent.loginOk, []);
  Logics.sysClientControlLogic.onText(ClientControlActionEnum.TYPE_DEFEATS, '');
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  // Stops whatever is going on, lets the role choose anew and tells which task it took; -1 stands
  // for none.
  const goesOnWith = (): number => {
    taskLogic.stopAutoTask();
    autoTaskLogic.autoFindTaskToDoLowLevel();
    return taskLogic.execTaskID;
  };
  const seen = [];
  // Before every fall he must still be led to task 2, so the limit is not reached too early: one
  // fall is enough at a boss, three are needed elsewhere. After that he turns to favour 8, twice,
  // while the advice is told one time.
  for (let fall = 1; fall <= falls; fall++) {
    seen.push(goesOnWith());
    Common.evtMgr.dispatch(hasFallen);
  }
  Object.assign(mapLogic, { isFightBossMap: () => false });
  expect([...seen, goesOnWith(), goesOnWith()]).toEqual([...Array(falls).fill(2), 8, 8]);
  expect(told.mock.calls).toEqual([[`"N2" còn quá sức. Mạnh lên ngay: ${helps}.`]]);
  // Nor when he comes back another evening, on whatever device.
  const kept = asked.findLast(([name, kind]) => name === 'saveClientText' && kind === ClientControlActionEnum.TYPE_DEFEATS);
  // Forgets the record and reads it back from the text last saved, as at a later login. Without
  // the empty load first, the check would pass on what was still in memory.
  autoTaskLogic.defeats.load('');
  Logics.sysClientControlLogic.onText(ClientControlActionEnum.TYPE_DEFEATS, kept![2] as string);
  expect(autoTaskLogic.defeats.isWaiting(2)).toBe(true);
  // Once he has beaten whom it wanted nothing holds it up.
  update({ id: 2, state: 2 });
  expect(goesOnWith()).toBe(2);
  // Handing in was free of the wait, but the record itself is not wiped by it: with the task back
  // in hand he still avoids it. Where the monster asks for 1500, a rise from 1000 to 1200 is not
  // enough either.
  update({ id: 2, state: 1 });
  if (asks) power.mockReturnValue(1200);
  expect(goesOnWith()).toBe(8);
  update({ id: 8, state: 3, times: 2 });
  pass(300);
  sent.length = 0;
  // Task 8 is used up as well, so no task is left to carry out, and the run noted here is his
  // hunt.
  expect([goesOnWith(), sent.some(([name]) => name === 'run')]).toEqual([-1, true]);
  // A press by the player himself makes runTask forget the defeats of this task, so he may try
  // again before he has grown stronger.
  stage.pressedAtMs = frames.time;
  runTask(tasks.row(2)!);
  expect(goesOnWith()).toBe(2);
  Common.evtMgr.dispatch(hasFallen);
  power.mockReturnValue(1500);
  expect(goesOnWith()).toBe(2);
  // What he fell at while he was weaker counts no more.
  for (let fall = 1; fall < 3; fall++) {
    // Strength is now 1500, and the fall before it happened at 1000. Two more falls make three in
    // all, but two at the present strength, so he still goes on. isFightBossMap is false by now,
    // so the limit of three applies in all cases.
    Common.evtMgr.dispatch(hasFallen);
    expect(goesOnWith()).toBe(2);
  }
  autoTaskLogic.closeAutoTask();
});

// The cases follow the order of checks in whyWaiting, where the first that applies wins: talking,
// obstacles, who drives, fighting by hand, another task, then time. `set` is a function so that it
// runs after the common set-up, on the logics of that test.
test.each<[why: string, set: () => void, told: string | undefined]>([
  ['he goes on', () => {}, undefined],
  ['the player has pressed the ground', () => Logics.autoTaskLogic.cancelAutoTaskLowLevel(), 'Đợi bạn, nhấn để đi (10s)'],
  ['all are beaten, and he strikes on after a press', () => {
    // With the task done, autoFighting on and no run under way, isAtIt is false. The remaining
    // pause is therefore told, though he is striking; otherwise the tracker would say nothing as
    // if he were on his way.
    update({ id: 2, state: 2 });
    Logics.taskLogic.stopAutoTask();
    Object.assign(Logics.autoFightLogic, { autoFighting: true });
    Logics.autoTaskLogic.cancelAutoTaskLowLevel();
  }, 'Đợi bạn, nhấn để đi (10s)'],
  ['he was sent elsewhere, and stands there', () => Logics.driverLogic.take('hand'), 'Đợi bạn, nhấn để đi (180s)'],
  ['he fights where he was sent', () => {
    Logics.driverLogic.take('hand');
    Object.assign(Logics.autoFightLogic, { autoFighting: true });
  }, 'Bạn đang tự đi, nhấn để đổi'],
  ['he is to fight in a town, where nobody comes', () => {
    // Differs from the case before by the town alone. There a fight does not count as being busy,
    // so the wait is no longer endless and the long absence of 180 seconds is told.
    Logics.driverLogic.take('hand');
    Object.assign(Logics.autoFightLogic, { autoFighting: true });
    Object.assign(Logics.mapLogic, { isCity: () => true });
  }, 'Đợi bạn, nhấn để đi (180s)'],
  ['he stands before whom he was sent to, and the player has just sent a line', () => {
    // The new input holds nothing begun, so typingMs reckons with AWAY_MS and gives 30 seconds,
    // not 180. This is checked before anything else and hides the reasons that come later.
    vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true);
    TextInput.focused = new TextInput();
  }, 'Đợi bạn, nhấn để đi (30s)'],
  ["the day's kills", () => Logics.driverLogic.take('hunt'), 'Đang diệt yêu, nhấn để đổi'],
  ['a boss has beaten him', () => Logics.autoTaskLogic.defeats.count(2, true, 1500), 'Quá sức: đợi Lực Chiến 1.500, nhấn để thử lại'],
  ['he carries out a favour first', () => {
    update({ id: 12, state: 1 });
    Object.assign(Logics.mapLogic, { isAutoRuning: true });
    Logics.taskLogic.getAutoTask.autoTask(12);
  }, 'Xong "N12" sẽ đi tiếp'],
  ['the player fights by hand', () => Object.assign(Logics.autoFightLogic, { autoFight: false }), 'Tự đánh đang tắt, nhấn để đi'],
  ['he waits for an arena', () => Object.assign(Logics.mapLogic, { mapId: 1, isCanFly: () => false, flyRefusal: () => 'Đang chờ trận' }), 'Đang chờ trận'],
])('the tracker says why the main task waits, and what ends it: %s', (_why, set, told) => {
  Game.player.level = 30;
  vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(1000);
  vi.spyOn(Logics.newcomerLogic, 'isNewcomer', 'get').mockReturnValue(false);
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false, isAutoRuning: false });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  // The update has already set him going. He is stopped and the press is set to now, so that the
  // seconds in the expected texts start from full values, and then the case adds its own reason.
  Logics.taskLogic.stopAutoTask();
  stage.pressedAtMs = frames.time;
  set();
  expect(whyWaiting()).toBe(told);
  // The focused input belongs to the class, not to a test. Left in place, it would make the player
  // count as writing in the tests that follow.
  TextInput.focused = null;
  Logics.autoTaskLogic.closeAutoTask();
});

test('a click while what he has won is awaited stops him', () => {
  const { autoFightLogic, autoTaskLogic, mapLogic } = Logics;
  Game.player.level = 30;
  Object.assign(mapLogic, { isFightBossMap: () => false });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  pass(300);
  // Asked with true, it says that something lies there to be picked up; otherwise it notes a pick.
  // After the click neither that nor a run may come. The 9 seconds stay just within the 10 that a
  // click holds the story back.
  Object.assign(autoFightLogic, { findMapItemToPick: (isAsked?: boolean) => isAsked === true || void sent.push(['pick']) });
  autoTaskLogic.autoFindTaskToDoLowLevel();
  sent.length = 0;
  autoTaskLogic.cancelAutoTaskLowLevel();
  pass(9000);
  expect(sent).toEqual([]);
  autoTaskLogic.closeAutoTask();
});

test.each([
  { name: 'he has flown somewhere', begin: () => Logics.driverLogic.take('hand') },
  { name: 'a newcomer has struck somebody', begin: () => Logics.autoTaskLogic.fightByHand(), isNew: true, goesOn: true },
  { name: 'a newcomer awaits a boss', begin: () => Logics.driverLogic.take('hand'), isNew: true, awaitsBoss: true },
  { name: 'he hunts where he likes', begin: () => Logics.autoTaskLogic.fightByHand(), hunts: true },
  { name: 'he fights those whom his task wants', begin: () => Logics.autoTaskLogic.fightByHand(), wanted: 50, goesOn: true },
])(
  '$name: the story waits until he asks for it, or has long been away from an idle role',
  ({ begin, hunts = false, wanted = 51, goesOn = false, isNew = false, awaitsBoss = false }) => {
    const { autoFightLogic, autoTaskLogic, mapLogic, taskLogic } = Logics;
    Game.player.level = 30;
    Object.assign(mapLogic, { isFightBossMap: () => awaitsBoss, isWildBossMap: () => false, isAutoRuning: false });
    // Unless 50 is wanted, ten of it are already beaten, which makes 51 the next kind. Together
    // with the places below, what he wants is on his own map in the cases that go on, and on map
    // 1105 in the others.
    update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1, ...(wanted !== 50 && { progress1: 10 }) });
    // Whom it wants then lives elsewhere.
    Object.assign(Game.jsons, { getMonsterLocation: (id: number) => ({ mapid: id === wanted && goesOn ? 1104 : 1105, posx: id, posy: 9 }) });
    pass(300);
    const autoTask = vi.spyOn(taskLogic, 'autoTask');
    // Lets the role choose and tells whether task 2 has been taken since the calls were last
    // cleared. A yes therefore stays a yes until mockClear.
    const isTaken = (): boolean => {
      autoTaskLogic.autoFindTaskToDoLowLevel();
      return autoTask.mock.calls.some(([id]) => id === 2);
    };
    vi.spyOn(Logics.newcomerLogic, 'isNewcomer', 'get').mockReturnValue(isNew);
    stage.pressedAtMs = frames.time;
    begin();
    taskLogic.onMapChanged();
    pass(60_000);
    // After a minute the cases that go on are finished with. For the others the player has been
    // away 240 seconds at the next look, more than LONG_AWAY_MS: an idle role goes back to the
    // story, one that hunts does not, even after its fighting has stopped.
    expect(isTaken()).toBe(goesOn);
    if (goesOn) return;
    Object.assign(autoFightLogic, { autoFighting: hunts });
    pass(180_000);
    expect(isTaken()).toBe(!hunts);
    Object.assign(autoFightLogic, { autoFighting: false });
    // He has fallen, or lost his line: his hunt is not over.
    pass(60_000);
    expect(isTaken()).toBe(!hunts);
    begin();
    autoTask.mockClear();
    stage.pressedAtMs = frames.time;
    expect(isTaken()).toBe(false);
    taskLogic.autoTask(2);
    expect(Logics.driverLogic.driver).toBe('story');
  },
);

test('somebody on another map is walked up to and talked with there; what was under way is forgotten', () => {
  const { npcLogic, taskLogic } = Logics;
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 1 });
  taskLogic.autoTask(2);
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  sent.length = 0;
  // The run carries the npc along, so that the talk can begin on arrival. Task 2, under way until
  // then, is let go, as the -1 shows; otherwise it would draw him off again.
  npcLogic.mapTalkTo(11);
  expect([sent, taskLogic.execTaskID]).toEqual([[['run', 1104, 30, 20, { npc: 11 }]], -1]);
});

test('who keeps a desk opens his window, whichever way one has come to him', () => {
  const opened: unknown[] = [];
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockImplementation((fun) => void opened.push(fun) as never);
  // None of these four has a row in the npc table of this test, so what opens depends on the
  // number alone. Two open a function's window and two a dialog by name, and the server is not
  // asked for a talk.
  for (const npc of [105, 109, 110, 1301]) Logics.npcLogic.talkToNpcWithTask(npc);
  expect([opened, sent]).toEqual([[GameFunNumber.ZHANMENGBOSS, 'ResolveEquipDialog', 'PackageDialog', GameFunNumber.BOUNTYBOSS], []]);
});

test('that the story has been told so far he reads after the fight with a boss', () => {
  const opened: string[] = [];
  const target = { boss: {} as object | null };
  setLogic('targetLogic', target as never);
  setLogic('magicLogic', { getEnermyList: () => [] });
  Object.assign(Logics.mapLogic, { isWarMap: () => false });
  // Scripts count as loaded at once here, and openByName keeps just the names. With no enemies
  // listed and no war map, the boss as target is the one thing that holds the dialog back.
  Common.moduleMgr.getScreen = (_feature, _screen, use) => use(Object);
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  for (const id of [1, 2, 3]) update({ id, state: 3, times: 1 });
  update({ id: 4, state: 1 });
  Logics.taskLogic.autoTask(4);
  update({ id: 4, state: 3, times: 1 });
  pass(5000);
  expect(opened).toEqual([]);
  // The end of the chapter is kept while the boss stands, 5 seconds here, and not lost: it opens
  // within 2 seconds after the target is gone.
  target.boss = null;
  pass(2000);
  expect(opened).toEqual(['MainTaskEndDialog']);
});

test('a full pack is told of once: the talk about a reward is not begun until there is room, be it on a stack', () => {
  const { autoTaskLogic, itemLogic, messageLogic } = Logics;
  Game.jsons.itemtype = { 900: { id: 900, flag: 2 } };
  // No free place is left in the pack, and task 3 gives two pieces of item 900. obstacleOf then
  // names the lack of room, so nothing is sent, and two tries tell the player about it once.
  vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(0);
  const told = vi.spyOn(messageLogic, 'showSystemTips').mockReturnValue();
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  update({ id: 1, state: 3, times: 1 }, { id: 2, state: 3, times: 1 }, { id: 3, state: 2 });
  pass(300);
  sent.length = 0;
  for (let i = 0; i < 2; i++) autoTaskLogic.autoFindTaskToDoLowLevel();
  expect([sent, told.mock.calls.length]).toEqual([[], 1]);
  // The pack still has no free place; one piece of item 900 now lies in it, and the reward fits on
  // that stack. This alone lets him go on.
  itemLogic.itemPack.put(Object.assign(Item.fromTypeId(900), { id: 1, position: 1 }));
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect(sent.length).toBeGreaterThan(0);
});

test('he fights where a flight has led to, once; one that was refused is forgotten', () => {
  const { autoTaskLogic } = Logics;
  autoTaskLogic.execute(WorldEvent.loginOk, []);
  const arrive = (...answer: [] | [kind: number, result: number]): void => {
    Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap, ...answer);
    pass(1000);
  };
  const fights = (): number => sent.filter(([name]) => name === 'fight').length;
  // The wish is made twice and answered by one fight.
  for (let asked = 0; asked < 2; asked++) autoTaskLogic.fightOnArrival();
  arrive();
  expect(fights()).toBe(1);
  autoTaskLogic.fightOnArrival();
  // `before` is read after a minute without an arrival. The arrival that comes after it may add no
  // fight, nor may the last one, whose answer says that the place was refused.
  pass(60_000);
  const before = fights();
  arrive();
  autoTaskLogic.fightOnArrival();
  arrive(TransferKind.fly, TransferResult.badPlace);
  expect(fights()).toBe(before);
});

test('a newcomer is told once where the story begins, before it does, though he flies about on its first map', () => {
  Game.firstLogin = true;
  const { autoTaskLogic, mapLogic } = Logics;
  const begins = vi.spyOn(autoTaskLogic, 'autoFindTaskToDoLowLevel');
  Object.assign(mapLogic, { mapId: MapIdConst.FIRST_MAP });
  autoTaskLogic.onMapChanged();
  // What tells it is on its way, but not for ever.
  for (const [ms, isBegun] of [[7000, false], [4000, true]] as const) {
    pass(ms);
    expect(begins.mock.calls.length > 0).toBe(isBegun);
  }
  // Arriving a second time must not bring the panel back. firstLogin is set to false again by
  // hand, since the shared set-up does not reset it.
  autoTaskLogic.onMapChanged();
  Game.firstLogin = false;
  expect(asked.filter(([name, , view]) => name === 'getScreen' && view === 'FirstTaskPanel').length).toBe(1);
});

test('a task beside the story that nobody gives is taken at once, and again when it can be', () => {
  // Task 14 is given by npc 5, to whom nobody walks, so the request can go out from anywhere.
  // `sent` is not emptied, and the numbers are totals: 0, then 1, then 2, as the task may be done
  // twice.
  const taken = (): number => sent.filter(([name, ...values]) => name === 'talk' && String(values) === '5,10,1000,14').length;
  // Before the server has told what he has, nothing is asked for.
  update({ id: 10, state: 3, times: 1 });
  pass(300);
  expect(taken()).toBe(0);
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 10, state: 3, times: 1 })] }));
  pass(300);
  update({ id: 1, state: 1 });
  pass(300);
  expect(taken()).toBe(1);
  for (const state of [1, 3]) update({ id: 14, state, times: 1 });
  pass(300);
  expect(taken()).toBe(2);
});

test('one that the server does not give leaves the others their turn; with too many in hand none is asked for', () => {
  // The story stands still.
  Object.assign(Logics.autoFightLogic, { autoFight: false });
  // Takes out what has come since the last call. Tasks 16 and 17 become free together through task
  // 12; 16 is asked for first, and as no answer comes, 17 has its turn within the next minute.
  // After the two further actions nothing is asked for until a finished task is reported, and then
  // 16 is tried again.
  const asks = (): unknown[] => sent.splice(0).filter(([name]) => name === 'talk').map((values) => values[4]);
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 12, state: 3, times: 1 })] }));
  pass(5000);
  const seen = [asks()];
  pass(60_000);
  seen.push(asks());
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 4 }));
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 9 }));
  pass(60_000);
  seen.push(asks());
  update({ id: 1, state: 3, times: 1 });
  pass(300);
  expect([...seen, asks()]).toEqual([[16], [17], [], [16]]);
});

test('a task that waits for a realm begins with that realm', () => {
  const { commonLogic, taskLogic } = Logics;
  Object.assign(tasks.row(14)!, { minrealm: 3 });
  taskLogic.execute(WorldEvent.loginOk, []);
  taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 10, state: 3, times: 1 })] }));
  pass(300);
  const seen = [2, 3].map((realm) => {
    // No message about tasks comes between the two readings, so the request at realm 3 must follow
    // from the change of realmlevel itself.
    sent.length = 0;
    commonLogic.realmlevel = realm;
    pass(100);
    return sent.filter(([name]) => name === 'talk').length;
  });
  expect(seen).toEqual([0, 1]);
});

test('a moment of the story comes once, at its count or at any', () => {
  const ended = heard(ModuleEvent.situations_end);
  Logics.situationsLogic.initLogin();
  expect(Logics.situationsLogic.checkSituationIsComplete(20202)).toBe(false);
  // Moment 20202 has step 2 and comes when task 2 is at 2; 30001 names no step and comes at the
  // first count that is reported. The next message about task 3 raises its count but must not
  // bring 30001 again.
  update({ id: 2, state: 2, progress1: 2 }, { id: 3, state: 1, progress1: 1 });
  update({ id: 3, state: 1, progress1: 2 });
  expect(ended).toEqual([[20202], [30001]]);
  expect([0, 20202, 5].map((key) => Logics.situationsLogic.checkSituationIsComplete(key))).toEqual([false, true, false]);
});

test('who comes back in the middle of a task is not told again how it began', () => {
  const ended = heard(ModuleEvent.situations_end);
  Logics.situationsLogic.initLogin();
  // The list sent at the start shows task 3 as already in hand. What belongs to its beginning
  // counts as past, so neither this list nor the progress after it starts a moment.
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 3, state: 1, progress1: 1 })] }));
  update({ id: 3, state: 1, progress1: 2 });
  expect(ended).toEqual([]);
});

test('the record of finished guides is read, grows by one and is written back', () => {
  const saved: unknown[] = [];
  setLogic('sysClientControlLogic', { save: (_kind: number, text: string) => void saved.push(text), query() {} });
  Object.assign(Common, { hotSpotManager: { pointerToSpot() {} } });
  const { guideLogic } = Logics;
  // In the record, guides are joined by "-", and a number after ":" tells how often one was shown
  // that is not yet finished. Guide 9 is added at the end; finishing 9 a second time, or 3, which
  // is there already, writes nothing.
  guideLogic.onQueryFinishedGuides('3-7:1');
  guideLogic.finishGuide({ id: 9 });
  guideLogic.finishGuide({ id: 9 });
  guideLogic.finishGuide({ id: 3 });
  expect(saved).toEqual(['3-7:1-9']);
});

describe('guides that are shown several times', () => {
  let saved: string[];
  beforeEach(() => {
    saved = [];
    setLogic('sysClientControlLogic', { save: (_kind: number, text: string) => void saved.push(text), query() {} });
    Object.assign(Common, { hotSpotManager: { pointerToSpot() {}, currentSpot: {} } });
    Object.assign(Common.moduleMgr, { featuresOf: () => ['vip'] });
    openFunctions([GameFunNumber.VIP_BASE]);
    // Guide 7 depends on task 2, guide 8 on none. Both may be shown three times, so one showing
    // does not finish them.
    Object.assign(Game.jsons, { guide: { 7: { id: 7, type: 2, times: 3, tid: 2 }, 8: { id: 8, type: 2, times: 3 } } });
  });

  test('one whose time ends when it no longer applies leaves the way to the next one; on another server none begins', () => {
    const { guideLogic } = Logics;
    update({ id: 2, state: 1 });
    guideLogic.onQueryFinishedGuides('7:1-8:1');
    pass(10_000);
    // Task 2 ends while guide 7 is due, so that guide no longer applies. It must not block the
    // queue: after a while without a guide, number 8 follows.
    update({ id: 2, state: 3 });
    pass(11_000);
    expect(guideLogic.currGuide).toBe(null);
    pass(21_000);
    expect(guideLogic.currGuide?.id).toBe(8);
    guideLogic.onQueryFinishedGuides('8:1');
    pass(10_000);
    Game.webParam.isRemoted = true;
    pass(11_000);
    expect(guideLogic.currGuide).toBe(null);
  });

  test('nobody is led to what grows by things that he does not have', () => {
    const has = vi.fn(() => false);
    // `waits` tells whether there is something to grow with. As it gives false, the guide is held
    // back although its function is open; once it gives true, checkAllGuide finds it.
    setLogic('dotLogic', { waits: has });
    openFunctions([GameFunNumber.FABAO_VALDOR]);
    Object.assign(Game.jsons, { guide: { 5: { id: 5, type: 1 } } });
    const { guideLogic } = Logics;
    guideLogic.onQueryFinishedGuides('');
    pass(1000);
    const before = guideLogic.currGuide;
    has.mockReturnValue(true);
    guideLogic.checkAllGuide();
    pass(1000);
    expect([before, guideLogic.currGuide?.id]).toEqual([null, 5]);
  });

  test('the button in a panel that he has just opened is pointed at for a while', () => {
    Logics.guideLogic.onQueryFinishedGuides('7');
    // pointedMs is how long the button has been pointed at. With 1 second of it, 18 seconds go by
    // without the showing being counted; with 7 it is counted, and the record becomes '7-8:1'.
    Object.assign(Common.hotSpotManager, { pointedMs: 1000 });
    pass(18_000);
    const atOnce = [...saved];
    Object.assign(Common.hotSpotManager, { pointedMs: 7000 });
    pass(6000);
    expect([atOnce, saved]).toEqual([[], ['7-8:1']]);
  });

  test('each time counts from one login to the next', () => {
    Logics.guideLogic.onQueryFinishedGuides('7');
    pass(60_000);
    expect(saved).toEqual(expect.arrayContaining(['7-8:1', '7-8:2']));
  });
});

test('a reward is that of the own profession, without what comes to nothing', () => {
  // Item 901 has the number 0 and is left out. Item 900 is there for profession 11, set before the
  // test, but not for 22, while the first entry is for both.
  expect(TaskUtils.getTaskAward(3)).toEqual([{ item: 7, num: 7 }, { item: 900, num: 2 }]);
  Game.player.profession = 22;
  expect(TaskUtils.getTaskAward(3)).toEqual([{ item: 7, num: 7 }]);
});

test('what only young servers have is there for thirteen days', () => {
  const { timMgr } = Common;
  timMgr.openServerTime = 2_603_021_530;
  // The two moments lie half a day before and after the limit of 13 days, reckoned from the start
  // of the opening day. Task 4539 has the limit and task 3 has none.
  const shown = [12.5, 13.5].map((days) => {
    const now = vi.spyOn(timMgr, 'serverTime', 'get').mockReturnValue(TimeUtils.millSecondByTimeString('260302', 'YYMMDD') + days * DAY_MS);
    const tasksOfDay = [4539, 3].filter((id) => TaskUtils.showTime(id));
    now.mockRestore();
    return tasksOfDay;
  });
  timMgr.openServerTime = 0;
  expect(shown).toEqual([[4539, 3], [3]]);
});

test('what is to be done is counted; of one alone it is enough to know who', () => {
  // Monster 77 is counted here as (0/2), although planOf leaves it out for want of a place. Task
  // 10 wants a single monster once, so it gets no numbers, even with its progress at 1.
  const shown = [2, 11, 10].map((id) => TaskUtils.getTaskString(tasks.row(id)!, new TaskInfo({ id, state: 1, progress1: 1 }), true));
  expect(shown).toEqual([' (1/10) (0/5) (0/2)|', ' (1/1) (0/1)|', '|']);
});

test('a task against time counts its seconds, and is given up when they are over', () => {
  const { taskLogic } = Logics;
  const shown = (): string => TaskUtils.getTaskString(tasks.row(9)!, taskLogic.getTaskInfo(9), true);
  update({ id: 9, state: 1, remain: 3 });
  expect(shown()).toContain('(3 giây)');
  pass(1500);
  expect(shown()).toContain('(2 giây)');
  // What the server tells meanwhile holds.
  update({ id: 9, state: 1, remain: 5 });
  // 5.5 seconds have passed since the first message, more than its 3, but the second message set
  // the rest to 5 seconds, of which about 1 is left. Giving up now would mean that the old end
  // still counted. After 5 more seconds it is reported once.
  pass(4000);
  expect(sent).not.toContainEqual(['failed', 9]);
  pass(5000);
  expect(sent.filter(([name]) => name === 'failed')).toEqual([['failed', 9]]);
});

test('a task that is given up or has failed leads him no farther', () => {
  const { taskLogic } = Logics;
  Object.assign(Logics.mapLogic, { isFightBossMap: () => false });
  // Actions 3 and 5 name the task in `data` and carry no infos. He must be on his way before each,
  // or the last value would be false without proving anything.
  const goesOn = [3, 5].map((act) => {
    update({ id: 15, state: 1 });
    taskLogic.autoTask(15);
    const isOnHisWay = taskLogic.getAutoTask.isProcessing;
    taskLogic.onTaskAction(new TaskAction({ id: act, data: 15 }));
    return [isOnHisWay, taskLogic.getTaskInfo(15), taskLogic.getAutoTask.isProcessing];
  });
  expect(goesOn).toEqual(Array(2).fill([true, null, false]));
});

test('lines of features stand in the order of their places, whichever came first', () => {
  const line = (name: string) => () => ({ name }) as ReturnType<typeof featureLines>[number];
  // They are registered with the places 30, 10 and 20, out of order on purpose. The filter keeps
  // names such as "10", since lines of other features may stand in the same list.
  for (const [type, place] of [[903, 30], [901, 10], [902, 20]]) showInTracker(type, line(`${place}`), place);
  expect(featureLines().map(({ name }) => name).filter((name) => /^\d0$/.test(name))).toEqual(['10', '20', '30']);
});
