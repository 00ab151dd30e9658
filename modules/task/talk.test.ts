/*
 * Plays talks, story scenes, the tracker and the ways to gain levels on real views under a faked
 * clock. A test puts rows into Game.jsons or spies on Logics, opens a view, lets time run with
 * pass and looks at what is shown or was called. Calls are often counted over a whole test, so a
 * later number in an expected list includes the earlier ones. The logic, the stage and the dialogs
 * are shared, which is why many tests destroy or reset what they have set up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { openFunctions } from '#game/data/testGame';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskInfo } from '#game/net/TaskInfo';
import { heldAmount } from '#game/shop/costs';
import { Option, type Talk } from '#game/task/NpcLogic';
import { type TaskRow, TaskState } from '#game/task/taskTables';
import { bringsExp } from '#game/task/levelWays';
import { featureLines, LineType, remindInTracker } from '#game/task/trackerLines';
import { DialogBase } from '#game/ui/DialogBase';
import { itemTips } from '#game/ui/itemTips';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { testScreens } from '#game/ui/testScreens';
import { favours } from '#sandbox/tables/task';
import { levelHints } from './levelHints';
import { samples } from './samples';
import { TaskModule } from './TaskModule';
import { BranchTaskRender } from './ui/BranchTaskRender';
import { DaramTaskPanel } from './ui/DaramTaskPanel';
import { MainUpLevDialog } from './ui/milestones';
import { HuoYueTaskRender } from './ui/HuoYueTaskRender';
import { MainAutoFightTaskRender } from './ui/MainAutoFightTaskRender';
import { MainTaskRender } from './ui/MainTaskRender';
import { NPCDialog } from './ui/NPCDialog';
import { SituationAsidePanel } from './ui/SituationAsidePanel';
import { SleeperScene } from './ui/SleeperScene';
import { OtherTipsTaskRender } from './ui/OtherTipsTaskRender';
import { RealmTaskCondRender } from './ui/RealmTaskCondRender';
import { TaskLineContent } from './ui/TaskLineContent';
import { TaskPanel } from './ui/TaskPanel';
import { SpecialTimerBar, TimerBar } from './ui/TimerBar';

/**
 * One item type serves as the reward in a talk and as the thing that a reminder in the tracker
 * waits for.
 */
const BOX = 980_000_710;

// The last press is set to now, so the player counts as present. A test about somebody who has
// gone sets it to -Infinity.
beforeEach(() => {
  vi.useFakeTimers();
  testScreens();
  stage.pressedAtMs = frames.time;
});
afterEach(() => void vi.useRealTimers());

test('a talk ends by itself with its first answer, but with none for whoever walks away', () => {
  const { npcLogic, autoTaskLogic } = Logics;
  // The spy reads this variable at each call, so the player can walk away and come back within the
  // test.
  let isBeside = true;
  vi.spyOn(npcLogic, 'isBeside').mockImplementation(() => isBeside);
  const chosen = vi.spyOn(npcLogic, 'choose').mockReturnValue(undefined);
  const goesOn = vi.spyOn(autoTaskLogic, 'autoFindTaskToDoLowLevel').mockReturnValue(undefined);
  const open = (): NPCDialog => Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never);

  const talk = open();
  isBeside = false;
  pass(1500);
  // He has left: the talk has closed within 1.5 seconds, and the automatic tasks are paused
  // instead of leading him on.
  expect([talk.isPopup, autoTaskLogic.isPaused]).toEqual([false, true]);
  expect(goesOn).not.toHaveBeenCalled();
  // This is longer than a talk lasts, so an answer that was merely late would show up here.
  pass(20_000);
  expect(chosen).not.toHaveBeenCalled();

  isBeside = true;
  open();
  // The player has the last second, too, however late each tick comes.
  pass(9600, 60);
  // 9.6 seconds are not yet the whole time of a talk.
  expect(chosen).not.toHaveBeenCalled();
  pass(10_000);
  // A press on his words says the same: what can be handed in comes before all else.
  open().event('click');
  // One answer came from the clock and one from the press. Both are 4210, the second line of the
  // sample, because its status says that it can be handed in.
  expect(chosen.mock.calls.map(([, { task }]) => task)).toEqual([4210, 4210]);
});

test('a talk waits while the player is in a window, looks through a collection or reads, and has its whole time afterwards', () => {
  const chosen = vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  // He has to stay beside the speaker, or the talk would close for that reason and the waiting
  // would prove nothing.
  vi.spyOn(Logics.npcLogic, 'isBeside').mockReturnValue(true);
  const collection = vi.spyOn(Logics.mainScreenLogic, 'isCollectionOpen', 'get').mockReturnValue(false);
  // The window is opened before the talk, so the talk has to wait from its first moment.
  const window = Common.dlgMgr.open(DialogBase);
  const talk = Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never);
  pass(20_000);
  window.close();
  collection.mockReturnValue(true);
  pass(20_000);
  collection.mockReturnValue(false);
  // The middle is turned into stage coordinates, as the pointer moves on the stage and not within
  // the talk.
  const middle = talk.localToGlobal({ x: talk.width / 2, y: talk.height / 2 });
  pointer.move(middle.x, middle.y);
  pass(20_000);
  pointer.leave();
  // Three hindrances of 20 seconds have passed, and 8 more seconds bring no answer: none of the
  // waiting was counted.
  pass(8000);
  expect(chosen).not.toHaveBeenCalled();
  // Now 12 seconds have passed undisturbed, which is more than the talk needs.
  pass(4000);
  expect(chosen).toHaveBeenCalledTimes(1);
  // Who has left a window open and gone does not hold the story up.
  stage.pressedAtMs = -Infinity;
  Common.dlgMgr.open(DialogBase);
  Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never);
  pass(11_000);
  // The second window is still open, yet 11 seconds were enough, since the last press lies
  // endlessly far back.
  expect(chosen).toHaveBeenCalledTimes(2);
});

test('on a phone a press on a reward tells what it is, and the talk waits until that is read', async () => {
  // The task gives the same item twice, so two cells are shown and both find their row in
  // itemtype.
  Object.assign(Game.jsons, {
    task: { 4210: { id: 4210, prizeitem1: BOX, prizenum1: 1, prizeitem2: BOX, prizenum2: 1 } },
    itemtype: { [BOX]: { id: BOX, name: 'Rương', rid: 1 } },
  });
  vi.spyOn(Logics.npcLogic, 'isBeside').mockReturnValue(true);
  const chosen = vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  // The tips are fetched beforehand, so that the press finds them there and does not wait for
  // loading.
  await itemTips().fetch();
  const line = { text: 'Chín Kẻ Ngủ', task: 4210, option: Option.handIn, sort: 1, status: TaskState.finishable };
  const talk = Common.dlgMgr.open(NPCDialog, { ...(samples.NPCDialog() as Talk), lines: [line] } as never);
  pass(100);
  // Presses the middle of a part, waits and returns how many answers were given so far. The calls
  // in the list below run from left to right, so each builds on the one before.
  const press = (part: Sprite, ms: number): number => {
    const { x, y } = part.localToGlobal({ x: part.width / 2, y: part.height / 2 });
    pointer.down(x, y, 1);
    pointer.up(x, y, 1);
    pass(ms);
    return chosen.mock.calls.length;
  };
  // The second one puts away what he has read.
  expect([press(talk.__list.shownCells[0], 20_000), press(talk.__txtDesc, 500), press(talk.__txtDesc, 500)]).toEqual([0, 0, 1]);
});

test('who opens a window while somebody speaks of his favour is not led off to the story', () => {
  Object.assign(Game.jsons, { task: { 4210: { id: 4210 } } });
  // The plan remembers which task is being carried out; otherThan names the one that goes before
  // the given task, if there is one.
  const plan = Logics.taskLogic.getAutoTask;
  const story = { id: 1 } as TaskRow;
  vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  vi.spyOn(Logics.autoTaskLogic, 'autoFindTaskToDoLowLevel').mockReturnValue(undefined);
  const inHand = { 4210: { id: 4210 } };
  const openWindow = (): void => void Common.dlgMgr.open(DialogBase);
  // Each case pairs the tasks in hand with the way in which the talk ends: a window over it, a
  // press on it, or a window while the favour was merely offered.
  const isAtIt = (
    [
      [inHand, openWindow],
      [inHand, (talk) => talk.event('click')],
      [{}, openWindow],
    ] as [object, (talk: NPCDialog) => void][]
  ).map(([tasks, end]) => {
    Object.assign(Logics.taskLogic, { trackTasks: tasks });
    plan.execTaskID = 4210;
    end(Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never));
    // This is read before the plan is stopped, because stopping would wipe out what the talk has
    // left in it.
    const other = plan.otherThan(story)?.id;
    // Plan and dialogs are shared, so each case clears both for the next.
    plan.stopAutoTask();
    Common.dlgMgr.closeAll();
    return other;
  });
  // What was only offered he doesn't want.
  expect(isAtIt).toEqual([4210, undefined, undefined]);
});

test('who speaks keeps his feet on the edge of the talk, however long his words are', () => {
  // Without this the talk could close before it is measured.
  vi.spyOn(Logics.npcLogic, 'isBeside').mockReturnValue(true);
  Object.assign(Game.jsons, { npc: { 1: { id: 1, rid: 1, name: '' } } });
  const data = { ...(samples.NPCDialog() as Talk), npc: 1 };
  const talk = Common.dlgMgr.open(NPCDialog, data);
  // Measures the feet from the lower edge of the scene. A distance from the top would change with
  // the height of the talk and say nothing.
  const feet = (): number => {
    const scene = talk._scene3D!;
    return Math.round(scene.height - scene.projectToScreen((talk as unknown as { person: NPCNormal }).person.position).y);
  };
  // Both values are taken before the text grows; the height is copied out here, as the talk itself
  // changes.
  const [before, { height }] = [feet(), talk];
  data.text = data.text.repeat(12);
  Common.evtMgr.dispatch(ModuleEvent.talkChange, data);
  // The second value shows that the longer text did make the talk higher; otherwise equal feet
  // would prove nothing.
  expect([feet(), talk.height > height]).toEqual([before, true]);
});

test('whoever has left for another map hears no more of what somebody was about to tell him', () => {
  Object.assign(Game.jsons, { npc: { 1: { id: 1, rid: 1, name: '', mapid: 1103 } } });
  // The screen is handed over at once, so no loading stands between the message and the talk.
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, got: (screen: unknown) => void) => got(NPCDialog) });
  const { npcLogic } = Logics;
  // The speaker's row says map 1103. The first round ends on another map, the second on his own.
  const talks = [20_015, 1103].map((mapId) => {
    npcLogic.onAction({ id: 2, npc: 1, option: -1, task: 0, text: 'Tiếng để dành...' });
    npcLogic.onAction({ id: 3, npc: 1, option: 1000, task: 4211, text: 'Nhận' });
    // The map changes after the words have come and before onMapChanged looks at it: that order is
    // the case in question.
    vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(mapId);
    npcLogic.onMapChanged();
    vi.spyOn(Logics.driverLogic, 'isHeld').mockReturnValue(true);
    pass(2000);
    // The spies are taken off before the next round sets its own map.
    vi.restoreAllMocks();
    return npcLogic.isTalking;
  });
  expect(talks).toEqual([false, true]);
});

test('a line of the story is seen for seven seconds, whether a window has hidden it before or not', () => {
  const show = (): SituationAsidePanel => Game.uiSprite.addChild(new SituationAsidePanel());
  const window = Common.dlgMgr.open(DialogBase);
  // The first line appears beneath the window and the second after it is closed. From then on both
  // have the same time left.
  const hidden = show();
  pass(20_000);
  window.close();
  const asides = [hidden, show()];
  // 6.9 seconds after the window closed both are still fully visible, although the first is nearly
  // 27 seconds old.
  pass(6900);
  expect(asides.map(({ destroyed, alpha }) => [destroyed, alpha])).toEqual([[false, 1], [false, 1]]);
  pass(2000);
  // Two more seconds cover the end of the seven and the fading.
  expect(asides.map(({ destroyed }) => destroyed)).toEqual([true, true]);
});

test('whoever has answered somebody beside a line of the story is further on: it goes', () => {
  const aside = Game.uiSprite.addChild(new SituationAsidePanel());
  vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  const talk = Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never);
  pass(1000);
  // The open talk alone does not send the line away.
  expect(aside.alpha).toBe(1);
  talk.close();
  // Less than two seconds of its seven have passed, so it is the closed talk that removes it.
  pass(700);
  expect(aside.destroyed).toBe(true);
});

test('who falls asleep is seen alone, once no window hides him; then talks and the story go on, also after a press', () => {
  // The two sayings are spoken in this order while the scene runs.
  const row = { taskid: 4439, sleeper: 20_019, said: [[208, 'Ngủ ngon nhé, bé con.'], [0, 'Ngủ nhé...']] };
  Object.assign(Game.jsons, { situations: Object.fromEntries([1, 2, 44_390_002].map((id) => [id, { id, ...row }])) });
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, got: (screen: unknown) => void) => got(SleeperScene) });
  const { situationsLogic, mapLogic } = Logics;
  const look = vi.spyOn(mapLogic, 'lookAt').mockReturnValue();
  const lies = vi.spyOn(NPCNormal.prototype, 'playAction');
  // The first tells whether the scene is under way, the second whether the usual screens are
  // visible.
  const state = (): boolean[] => [situationsLogic.isInSituation, Game.uiSprite.visible];
  // Who logs in with it done has seen it.
  situationsLogic.initLogin();
  Common.evtMgr.dispatch(ModuleEvent.task_accept, new TaskInfo({ id: 4439, state: TaskState.finishable }));
  // The task is already finishable when it is announced, so no scene begins.
  expect(state()).toEqual([false, true]);
  // The scene runs twice: once to its own end and once cut short by a press.
  for (const [i, isPressed] of [false, true].entries()) {
    const window = Common.dlgMgr.open(DialogBase);
    situationsLogic.start(4439, 0, 2, i + 1);
    pass(5000);
    // Behind the window the scene has begun but waits, and so the usual screens stay.
    expect(state()).toEqual([true, true]);
    window.close();
    pass(2000);
    // Striking back must not start the automatic fight while he cannot see the map.
    Logics.autoFightLogic.strikeBack(0);
    expect([...state(), Logics.autoFightLogic.autoFighting]).toEqual([true, false, false]);
    // It comes just before he would lie down: another may have his figure by then.
    if (isPressed) {
      pass(5300);
      // The scene lies topmost on the upper layer, so the last child gets the press.
      Game.uiTopSprite.children.at(-1)!.event('click');
    }
    pass(isPressed ? 2000 : 20_000);
    // The last call of lookAt has no arguments: the view no longer stays with the sleeper.
    expect([...state(), look.mock.lastCall]).toEqual([false, true, []]);
    // The count runs over both rounds. The first plays the action once, and the second adds none
    // because the press ended it earlier.
    expect(lies).toHaveBeenCalledTimes(1);
  }
});

test('who is killed while somebody falls asleep sees the window that brings him back', () => {
  Object.assign(Game.jsons, { situations: { 1: { id: 1, taskid: 4439, sleeper: 20_019, said: [[0, 'Ngủ nhé...']] } } });
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, got: (screen: unknown) => void) => got(SleeperScene) });
  vi.spyOn(Logics.mapLogic, 'lookAt').mockReturnValue();
  // He is alive at first, so that the scene gets going before he dies.
  const dead = vi.spyOn(Logics.deathLogic, 'isDead', 'get').mockReturnValue(false);
  Logics.situationsLogic.start(4439, 0, 2, 1);
  pass(2000);
  // This is kept from before his death; the other two values are read after it.
  const seen = [Game.uiSprite.visible];
  dead.mockReturnValue(true);
  pass(300);
  dead.mockRestore();
  expect([...seen, Game.uiSprite.visible, Logics.situationsLogic.isInSituation]).toEqual([false, true, false]);
});

test('the story goes on by itself only for who lets it', () => {
  const { taskLogic, driverLogic } = Logics;
  Object.assign(taskLogic, { currentMainTask: { id: 4207, type: 1, name: 'Chuông Đi Đâu', startnpc: 208 } });
  const registers = vi.fn();
  // The stub notes what the panel registers, which is how the test gets hold of the callback.
  Object.assign(Common, { hotSpotManager: { registerHotspot: registers, unregisterHotspot() {} } });
  const goes = vi.spyOn(taskLogic, 'autoTask').mockReturnValue(undefined as never);
  const panel = Game.uiSprite.addChild(new DaramTaskPanel());
  pass(20);
  // The options are the last argument of the latest registration; autoCallback is among them.
  const { autoCallback } = registers.mock.calls.at(-1)!.at(-1) as { autoCallback(): void };
  // The calls add up: with the hand as the driver none comes, and with the story there is the
  // first.
  const gone = (['hand', 'story'] as const).map((driver) => {
    vi.spyOn(driverLogic, 'driver', 'get').mockReturnValue(driver);
    autoCallback();
    return goes.mock.calls.length;
  });
  panel.destroy();
  expect(gone).toEqual([0, 1]);
});

test('missed experience is a way to the next level once it just fills what is left of this one', () => {
  const fun = GameFunNumber.FINDRESOURCE;
  // Level 7 needs 100 and the player has 40, so 60 are missing.
  Object.assign(Game.jsons, { levupexp: { 7: { id: 7, exp: 100 } } });
  Object.assign(Game.player, { level: 7, exp: 40 });
  openFunctions([fun]);
  // A way is offered only if a feature is there for it; an empty list would drop it.
  Object.assign(Common.moduleMgr, { featuresOf: () => ['findresource'] });
  // 59 falls one short and is left out; 60 is just enough, as the comparison is >=.
  const offered = [59, 60].map((worth) => {
    bringsExp(fun, () => worth);
    return levelHints().some(({ exp }) => exp === worth);
  });
  expect(offered).toEqual([false, true]);
});

test('the first magic treasure shows itself when its function has opened, but never over a talk', () => {
  const fun = GameFunNumber.FABAO_VALDOR;
  openFunctions([fun]);
  // Only the length of the list matters here, so one empty object will do.
  Object.assign(Common.moduleMgr, { featuresOf: () => [{}] });
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(null);
  const talks = vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true);
  new TaskModule().initModule();
  Common.evtMgr.dispatch(ModuleEvent.distribute_open, fun);
  // The light of a new function takes 4 seconds. After 8 it is the talk alone that still holds the
  // window back.
  pass(8000);
  expect(opened).not.toHaveBeenCalled();
  talks.mockReturnValue(false);
  // Once the talk is over the window follows within 2 seconds, without another event.
  pass(2000);
  expect(opened.mock.calls).toEqual([['task', 'FabaoOpenDialg']]);
  opened.mockRestore();
});

test('where a reward is shown the answer is the one that brings it', () => {
  const chosen = vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  // The lines are split off so that one more can be put behind them.
  const { lines, ...talk } = samples.NPCDialog() as Talk;
  const accept = { text: 'Nhận', task: 4211, option: 1000, sort: 1, status: 0 };
  Common.dlgMgr.open(NPCDialog, { ...talk, lines: [...lines, accept] } as never).event('click');
  // The added line wins although 4210 could be handed in.
  expect(chosen).toHaveBeenCalledWith(expect.anything(), accept);
  // It is taken sooner than a talk is over.
  vi.spyOn(Logics.npcLogic, 'isBeside').mockReturnValue(true);
  Common.dlgMgr.open(NPCDialog, { ...talk, text: '', lines: [accept] } as never);
  // The press above already counts as one. After 4 seconds there is still one, and after 5.5 there
  // are two, while an ordinary talk lasts more than 9.6.
  const taken = [4000, 1500].map((ms) => {
    pass(ms);
    return chosen.mock.calls.length;
  });
  expect(taken).toEqual([1, 2]);
});

test('the reward is shown of what the last line hands in or takes, and of the realm\'s own task; else he chooses, the story first', () => {
  const chosen = vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  // Builds a talk from pairs of sort and option, presses it and returns whether the reward's
  // button was visible and the sort of the chosen line.
  const after = (...lines: [sort: number, option: number][]): unknown => {
    const given = lines.map(([sort, option], i) => ({ text: 'Vâng', task: i + 1, option, sort, status: 2 }));
    const talk = Common.dlgMgr.open(NPCDialog, { ...(samples.NPCDialog() as Talk), lines: given });
    const isReward = talk.__btnCommit.visible;
    talk.event('click');
    return [isReward, chosen.mock.lastCall![1].sort];
  };
  // In the third case the last line has the option but not a fitting sort, so no reward is shown.
  // In the fourth the story is chosen although it stands last, and in the fifth the realm's own
  // task brings its reward from the first place.
  expect([after([3, 9], [1, 1000]), after([1, 9], [2, 1005]), after([1, 9], [3, 1005]), after([3, 9], [1, 9]), after([7, 9], [8, 9])]).toEqual([
    [true, 1], [true, 2], [false, 1], [false, 1], [true, 7],
  ]);
});

test('the smith\'s furnace opens once he has spoken of old gear; who is asked for one answer alone gets that', () => {
  const chosen = vi.spyOn(Logics.npcLogic, 'choose').mockReturnValue(undefined);
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(null);
  // Opens a talk with one line for each option, presses it and returns the chosen option with the
  // number of windows opened so far.
  const answer = (npc: number, task: number, ...options: number[]): unknown => {
    const lines = options.map((option) => ({ text: 'Vâng', task, option, sort: 0, status: 0 }));
    Common.dlgMgr.open(NPCDialog, { ...(samples.NPCDialog() as Talk), npc, lines }).event('click');
    return [chosen.mock.lastCall![1].option, opened.mock.calls.length];
  };
  // The count rises at the second talk alone. The last two have the same options: 111 gets the
  // answer 1, whereas 201 takes the first line.
  expect([answer(201, 4201, 4201), answer(201, 4201, 1005), answer(111, 0, 3, 1), answer(201, 0, 3, 1)]).toEqual([[4201, 0], [1005, 1], [1, 1], [3, 1]]);
  expect(opened.mock.calls).toEqual([['resolveequip', 'ResolveEquipDialog', 4201]]);
  opened.mockRestore();
});

test('a guide that points at the main task draws the eye there; the daily pointer does not', () => {
  const line = stage.addChild(new MainTaskRender());
  line.dataSource = samples.MainTaskRender() as never;
  const drawn = vi.spyOn(Common.hotSpotManager, 'showGuideFocus').mockReturnValue(undefined);
  const guide = vi.spyOn(Logics.guideLogic, 'currGuide', 'get').mockReturnValue(null);
  // The id of the pointed place is built from the task's id, so it has to be that of the line's
  // own task.
  const point = (): void => void Common.evtMgr.dispatch(ModuleEvent.currguide_id, `task_quickquickTaskPanelTxtCommit${line.dataSource.task.id}`);
  // No guide is running yet, so the same event must leave the line as it is.
  point();
  expect(drawn).not.toHaveBeenCalled();
  guide.mockReturnValue({} as never);
  point();
  expect(drawn).toHaveBeenCalledTimes(1);
  // Collects the names of the effects that lie directly on the line.
  const lights = (): string[] => line.children.flatMap((part) => (part instanceof MovieAnimation ? part.effectname : []));
  const pointed = lights();
  // An id of null ends the pointing and has to take the light away as well.
  Common.evtMgr.dispatch(ModuleEvent.currguide_id, null);
  expect([pointed, lights()]).toEqual([['tsan_'], []]);
  line.destroy();
});

test('reminders stand in the tracker from the first box to the last; the line of activeness counts on', () => {
  const { itemPack } = Logics.itemLogic;
  // The reminder is worked out from the pack: with no box held it yields undefined and no line.
  remindInTracker(8, () => (heldAmount(BOX) ? { url: 'Rương', funID: 0 } : undefined));
  const panel = stage.addChild(new TaskPanel());
  const hasLine = (): boolean => {
    // The tracker gets time to redraw before it is searched.
    pass(100);
    return find(panel, OtherTipsTaskRender) !== undefined;
  };
  const seen = [hasLine()];
  const box = Item.fromTypeId(BOX, 1);
  // The id is the key in the pack, by which the box is deleted again below.
  box.id = 1;
  itemPack.put(box);
  seen.push(hasLine());
  itemPack.delete(1);
  // The last look happens here, after the box was deleted.
  expect([...seen, hasLine()]).toEqual([false, true, false]);
  Logics.commonLogic.huoyueTaskInfo = [];
  pass(100);
  Logics.commonLogic.huoyuePoint = 60;
  pass(100);
  expect(find(panel, HuoYueTaskRender)?.__taskprogess.innerHTML).toContain('60/');
  // Two names in turn show that the line follows a later change and not just the first value.
  for (const name of ['Rừng', 'Biển']) {
    Logics.commonLogic.wildBossMapRecommend = { id: 1, name };
    pass(100);
    expect(find(panel, MainAutoFightTaskRender)?.__taskcontent.innerHTML).toContain(name);
  }
  panel.destroy();
});

test('what the player has scrolled to in the tracker stays there until the story goes on', () => {
  const { task: first } = samples.MainTaskRender() as { task: TaskRow };
  // Another id is enough to make it the next task of the story.
  const second = { ...first, id: 2 };
  const story = vi.spyOn(Logics.taskLogic, 'nextMainTask', 'get').mockReturnValue(first);
  const panel = stage.addChild(new TaskPanel());
  pass(100);
  const content = find(panel, TaskLineContent)!;
  // The content is said to be very high, so that there is something to scroll.
  vi.spyOn(content, 'contentHeight', 'get').mockReturnValue(9999);
  // The new name makes the tracker draw again even if the story stays the same; the scroll
  // position is read after that.
  const seenAfter = (task: TaskRow, name: string): number => {
    story.mockReturnValue(task);
    Logics.commonLogic.wildBossMapRecommend = { id: 1, name };
    pass(100);
    return content.vScrollBar!.value;
  };
  content.scrollTo(0, 20);
  // With the same task the 20 is kept; with the next one the list goes back to 0.
  const seen = [seenAfter(first, 'Sông'), seenAfter(second, 'Núi')];
  content.scrollTo(0, 20);
  // The task is accepted while nextMainTask stays the same, and that too counts as the story going
  // on.
  Common.evtMgr.dispatch(ModuleEvent.task_accept, new TaskInfo({ id: second.id }));
  expect([...seen, seenAfter(second, 'Hồ')]).toEqual([20, 0, 0]);
  panel.destroy();
});

test('of a favour for which the story waits one line tells how far it is: a phone has no room for more below the story', () => {
  const whileStoryGoesOn = favours.filter(({ minlev }) => minlev < 25);
  const tracker = stage.addChild(new TaskLineContent());
  // A favour with a time limit gets its full time; others have 0.
  for (const { id, seconds: remain = 0 } of whileStoryGoesOn) Logics.taskLogic.currentTasks[id] = new TaskInfo({ id, state: TaskState.accepted, remain });
  tracker.updateInfos(whileStoryGoesOn.map((told) => ({ type: LineType.branch, task: told as unknown as TaskRow })));
  pass(100);
  // The name goes along with the height, so a failure tells which favour takes too much room.
  const heights = whileStoryGoesOn.map(({ name }, i) => [name, tracker.getChildAt(i)!.height]);
  tracker.destroy();
  expect(heights).toEqual(whileStoryGoesOn.map(({ name }) => [name, 65]));
});

test('a press on the main task shows ways to meet it; what is met is handed in', () => {
  const { taskLogic } = Logics;
  const { task } = samples.MainTaskRender() as { task: TaskRow };
  // The row has the id that upway names below; it is the way that can be shown.
  Object.assign(Game.jsons, { consumerguideresource: { 1: { id: 1 } } });
  const line = stage.addChild(new MainTaskRender());
  line.dataSource = { type: LineType.main, task: { ...task, upway: '1' } };
  // Both outcomes of a press are spied on, so each state shows which one it took and that the
  // other stayed out.
  const [run, ways] = [vi.spyOn(taskLogic, 'autoTask').mockReturnValue(undefined), vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(null)];
  const seen = [TaskState.accepted, TaskState.finishable].map((state) => {
    taskLogic.currentTasks[task.id] = new TaskInfo({ id: task.id, state });
    line.event('click');
    return [ways.mock.calls.length, run.mock.calls.length];
  });
  // The counts add up: the accepted task opens the ways, and the finishable one runs without
  // opening them again.
  expect(seen).toEqual([[1, 0], [1, 1]]);
  line.destroy();
});

test('a ticket leads to its dungeon from among the tasks, as long as it is held; the dragons\' palace stands last', () => {
  new TaskModule().initModule();
  // The function of the ticket 960_000_008 stays closed, so that ticket must bring no line
  // although it is held.
  openFunctions([GameFunNumber.WESTERNHEAVEN, GameFunNumber.DRAGONPALACE]);
  const { itemPack } = Logics.itemLogic;
  // workOut needs somebody to tell of changes; here that is a bare object with a spy.
  const tracker = { dataChanged: vi.fn() };
  // Other features may have lines as well, so only the four kinds for tickets are kept.
  const lines = (): number[] => workOut(tracker, featureLines).map(({ type }) => type).filter((type) => type >= 15 && type <= 18);
  const seen = [lines()];
  // Each item gets its type as its id, so that it can be deleted by the same number.
  for (const id of [960_000_007, 960_000_008, 960_000_009]) itemPack.put(Object.assign(Item.fromTypeId(id, 1), { id }));
  expect(tracker.dataChanged).toHaveBeenCalled();
  seen.push(lines());
  itemPack.delete(960_000_009);
  // 18 comes before 16 as in the module's list of tickets, not by number.
  expect([...seen, lines()]).toEqual([[], [18, 16], [16]]);
});

test('the guide leads to the realm\'s first task whose reward was not taken, and to none when all were', () => {
  const { commonLogic } = Logics;
  // Realm 2 asks for two things, so a mask of 0b11 means that all is taken.
  Object.assign(Game.jsons, {
    upmoxiulev: { 2: { cond1: 1, cond2: 2 } },
    conditionalunlocking: Object.fromEntries([1, 2].map((id) => [id, { id, type: 1, param1: 0, desc: `Việc ${id}` }])),
  });
  commonLogic.realmlevel = 2;
  const line = stage.addChild(new RealmTaskCondRender());
  line.dataSource = { type: LineType.realmConditions };
  const target = (): unknown => Common.hotSpotManager.getHotSpotTargetById('real_guide')?.target;
  // Until the server has told, nobody knows.
  const seen = [undefined, 0, 0b1, 0b11].map((mask) => {
    // The mask goes from unknown over none and the first to both.
    commonLogic.moxiuMask = mask;
    Common.evtMgr.dispatch(ModuleEvent.moxiuMaskChange);
    pass(100);
    return target();
  });
  // The pointer moves on with each reward taken: bit 0 belongs to the first condition.
  expect(seen).toEqual([undefined, line.__condition1, line.__condition2, undefined]);
  line.destroy();
});

test('the guide knows of the realm\'s tasks also when their line has moved up', () => {
  const tracker = stage.addChild(new TaskLineContent());
  const [realm, tips] = [LineType.realmConditions, LineType.tips].map((type) => ({ type }));
  // The realm's line stands second, then first, then is missing. Its place makes no difference,
  // but its absence does.
  const known = [[tips, realm], [realm, tips], [tips]].map((lines) => {
    tracker.updateInfos(lines);
    return Logics.guideLogic.realTask;
  });
  expect(known).toEqual([true, true, false]);
  tracker.destroy();
});

test('the tracker ends between two lines', () => {
  const tracker = stage.addChild(new TaskLineContent());
  tracker.updateInfos([LineType.realmConditions, LineType.activeness].map((type) => ({ type })));
  const [first, second] = [0, 1].map((i) => tracker.getChildAt(i)!);
  const below = second.y + second.height;
  // Room that ends just behind the first line is left as it is. Room that would cut the second, by
  // 5 or by 40, shrinks to where that line begins.
  expect([first.height + 1, second.y + 5, second.y + 40, below].map((room) => tracker.wholeLines(room))).toEqual([
    first.height + 1,
    second.y,
    second.y,
    below,
  ]);
  // Of a realm's tasks as many are seen as there is room for.
  Object.assign(Game.jsons, {
    upmoxiulev: { 0: { cond1: 1, cond2: 1, cond3: 1 } },
    conditionalunlocking: { 1: { id: 1, type: 1, param1: 0, desc: 'Việc' } },
  });
  // Realm 0 now has three conditions, so its line is high enough to be shown in part.
  Logics.commonLogic.realmlevel = 0;
  tracker.updateInfos([{ type: LineType.activeness }, { type: LineType.realmConditions }]);
  const realm = tracker.getChildAt(1)!;
  // 40 is too little for any part of the realm's line, so the tracker ends above it; of 100 it
  // uses 90.
  expect([40, 100].map((room) => tracker.wholeLines(realm.y + room) - realm.y)).toEqual([0, 90]);
  tracker.destroy();
});

test('the line of a favour that was just taken draws the eye twice, wherever it moves to', () => {
  const tracker = stage.addChild(new TaskLineContent());
  const { task } = samples.BranchTaskRender() as { task: TaskRow };
  // The two rows differ only in their id, so nothing but that can tell which line lights up.
  const [taken, other] = [1, 2].map((id) => ({ ...task, id }));
  // Shows the rows in the given order and returns for each place whether its effect is visible.
  const beats = (...rows: TaskRow[]): boolean[] => {
    tracker.updateInfos(rows.map((task) => ({ type: LineType.branch, task })));
    pass(100);
    return rows.map((_, i) => (tracker.getChildAt(i) as BranchTaskRender).__eff.visible);
  };
  expect(beats(other, taken)).toEqual([false, false]);
  BranchTaskRender.justTaken = taken.id;
  // The light follows the task from the second place to the first, though the lines are filled
  // anew.
  expect([beats(other, taken), beats(taken, other)]).toEqual([[false, true], [true, false]]);
  pass(1000, 100);
  // When it is over the mark is back at 0, so a line drawn later does not light up again.
  expect([beats(taken, other), BranchTaskRender.justTaken]).toEqual([[false, false], 0]);
  tracker.destroy();
});

test('who has not taken a favour yet reads who needs him, and not what would count for nothing', () => {
  const task = { id: 4408, name: 'Trăm Con Cừu', desc: 'Hắc Ưng nghe có tiếng đếm', objective: 'Hạ Sói Đếm Cừu', amount1: 2, finishnpc: 302 } as TaskRow;
  const line = assign(stage.addChild(new BranchTaskRender()), { dataSource: { type: LineType.branch, task } });
  // First there is no progress, as the favour was not taken; then one of two is done.
  const told = [null, { state: TaskState.accepted, progress1: 1 }].map((info) => {
    vi.spyOn(Logics.taskLogic, 'progressOf').mockReturnValue(info as never);
    line.draw();
    return line.__taskcontent.innerHTML;
  });
  // Before he takes it the description stands there, and afterwards the objective.
  expect(told).toEqual([task.desc, expect.stringContaining('Hạ Sói Đếm Cừu')]);
  line.destroy();
});

test('what is done towards the next realm is handed in from the top of the tracker, where phones show it, and calls again once he can rise', () => {
  const { commonLogic } = Logics;
  openFunctions([GameFunNumber.MOXIU]);
  commonLogic.huoyueTaskInfo = {} as never;
  // Each of the two realms asks for the same single thing.
  Object.assign(Game.jsons, {
    upmoxiulev: { 0: { cond1: 1 }, 1: { cond1: 1 } },
    conditionalunlocking: { 1: { id: 1, type: 1, param1: 0, desc: 'Việc' } },
  });
  commonLogic.realmlevel = 0;
  const panel = stage.addChild(new TaskPanel());
  // Each step pairs the mask of rewards taken with whether he can rise.
  const shown = ([[undefined, false], [0, false], [1, false], [1, true]] as const).map(([mask, canRise]) => {
    commonLogic.moxiuMask = mask;
    commonLogic.realmTaskIsCompelete = canRise;
    pass(300, 100);
    // The lines are private to the panel, so they are read by name; only the order of these two
    // kinds matters.
    return (Reflect.get(panel, 'lines') as { type: number }[])
      .map(({ type }) => type)
      .filter((type) => type === LineType.realmConditions || type === LineType.activeness);
  });
  const usual = [LineType.activeness, LineType.realmConditions];
  const calling = [LineType.realmConditions, LineType.activeness];
  // Unknown rewards leave the order alone. One that waits lifts the realm's line, taking it lets
  // the line sink, and being able to rise lifts it again.
  expect(shown).toEqual([usual, calling, usual, calling]);
  // The flag lives in the shared logic and would outlast the panel.
  commonLogic.realmTaskIsCompelete = false;
  panel.destroy();
});

test('ways to gain levels stand on one line beside the tasks, however many there are', () => {
  const panel = stage.addChild(new TaskPanel());
  // The list is opened beside whatever taskPanel returns, so it has to be the panel of this test.
  vi.spyOn(Logics.taskLogic, 'taskPanel', 'get').mockReturnValue(panel);
  const feet = [1, 3, 5].map((count) => {
    const list = Common.dlgMgr.open(MainUpLevDialog, Array.from({ length: count }, () => ({ desc: '', exp: 0, go() {} })) as never);
    // The lower edge is compared, so a longer list may grow upwards only.
    const foot = Math.round(list.y + list.height);
    list.close();
    return foot;
  });
  // A set keeps equal numbers once: size 1 means the same foot for 1, 3 and 5 ways.
  expect(new Set(feet).size).toBe(1);
  panel.destroy();
});

/**
 * Searches the tree in depth and returns the first match, a child before what lies within it, or
 * undefined if there is none.
 */
function find<T extends Sprite>(view: Sprite, Kind: new () => T): T | undefined {
  for (let i = 0; i < view.numChildren; i++) {
    const child = view.getChildAt(i)!;
    const found = child instanceof Kind ? child : find(child, Kind);
    if (found) return found;
  }
  return undefined;
}

test.each([4203, 1])('what is broken off is not done, nor when another work has begun meanwhile (task %i)', (task) => {
  // Which of the two bars is asked for depends on the task, so both can be handed over by name.
  const kinds: Record<string, unknown> = { TimerBar, SpecialTimerBar };
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, name: string, got: (screen: unknown) => void) => got(kinds[name]) });
  const { bars } = Logics.taskLogic;
  const [first, next] = [vi.fn(), vi.fn()];
  bars.show({ seconds: 5, text: '', task, item: 1, actor: 1, done: first });
  pass(3000, 100);
  // The first work is broken off after 3 of its 5 seconds.
  bars.remove();
  bars.show({ seconds: 5, text: '', task, item: 2, actor: 2, done: next });
  const done = [3000, 3000].map((ms) => {
    pass(ms, 100);
    return [first.mock.calls.length, next.mock.calls.length];
  });
  // After 3 more seconds the first would have been done, had it gone on, and the next is not yet.
  // After 6 the next is done, and the first still never was.
  expect(done).toEqual([[0, 0], [0, 1]]);
});
