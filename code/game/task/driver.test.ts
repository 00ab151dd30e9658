/*
 * Tests which of four drivers leads the player's role after what he does, which automatic acts
 * have to wait meanwhile, and when the page counts as played. Before each test a small world is
 * built: one task, one NPC, two maps, and stubs for effects and story. The tests then act on the
 * shared Logics, let faked time run with pass, and read the driver, the held acts or the requests
 * gathered in asked. That list is shared, so it is emptied after the setup and again each time it
 * is read.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskAction } from '#game/net/TaskAction';
import { TaskInfo } from '#game/net/TaskInfo';
import { setLogic } from '#game/net/testClient';
import { WorldEvent } from '#game/WorldEvent';
import type { Driver } from './DriverLogic';
import { runTask } from './runTask';
import { tasks } from './taskTables';

// Clock and timers are faked together, so that waits like the 200 seconds below take no real time.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

const [TOWN, FIELD] = [1103, 1104];
const nothing = (): void => undefined;

beforeEach(() => {
  const task = { id: 2, name: 'a', desc: '', type: 8, sort: 1, pretask: 0, times: 1, minlev: 1, maxlev: 500, startnpc: 11, finishnpc: 11 };
  testGame({
    task: { 2: task },
    npc: { 11: { id: 11, name: 'a', rid: 1, mapid: FIELD, posx: 3, posy: 4, trackpos: 3004 } },
    map: { [TOWN]: { id: TOWN, name: 'a' }, [FIELD]: { id: FIELD, name: 'b' } },
  });
  Object.assign(Game, { trace() {}, webParam: { isRemoted: false }, enterMapOk: true });
  Object.assign(Game.player, { id: 5, level: 100 });
  setLogic('effectLogic', { autoHelp: nothing, autoRun: nothing, autoFight: nothing });
  setLogic('storyLogic', {
    player: { nodeX: 3, nodeY: 4, moving: false, stopMoving: nothing },
    setNPCState: nothing,
    getActorById: nothing,
    getAllActor: () => new Map(),
    getAllMapItem: () => new Map(),
  });
  // The player is in TOWN while NPC 11 stands in FIELD, so a step towards task 2 has to change
  // maps and shows up in asked as requestTrans.
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => TOWN });
  vi.spyOn(Logics.mapLogic, 'isCity').mockReturnValue(false);
  Object.defineProperty(Logics.walkLogic, 'ignoreWalking', { value: false });
  Logics.commonLogic.isExpireHelper = false;
  // Only the callback for the talk's script is kept, for a test to answer through arrive(); a
  // request for another screen stays unanswered.
  Common.moduleMgr.getScreen = (_feature, screen, use) => { if (screen === 'NPCDialog') arrive = () => use(null); };
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 2, state: 1 })] }));
  // Whatever the new task has set going gets its time first, so that the next line can clear it
  // away and a test sees its own requests only.
  pass(300);
  asked.length = 0;
});

/** The script of the talk, on its way. */
let arrive: () => void = nothing;

const drivers: readonly Driver[] = ['story', 'hand', 'hunt', 'assistant'];
/** What the player does, and who leads his role then, whoever of the four did before. */
const presses: readonly (readonly [name: string, press: () => void, then: readonly Driver[]])[] = [
  ['goes to another map', () => void Logics.mapLogic.requestTransfer(FIELD, 3, 4), ['hand', 'hand', 'hand', 'hand']],
  ['strikes whom his task does not want', () => Logics.autoTaskLogic.fightByHand(), ['hand', 'hand', 'hunt', 'assistant']],
  ['presses his task', () => runTask(tasks.row(2)!), ['story', 'story', 'story', 'story']],
  [
    "switches the day's kills on, or off",
    () => (Logics.driverLogic.driver === 'hunt' ? Logics.driverLogic.leave('hunt') : Logics.driverLogic.take('hunt')),
    ['hunt', 'hunt', 'story', 'hunt'],
  ],
  ['presses the assistant\'s key', () => Logics.autoFightLogic.onKeyboardA(), ['assistant', 'assistant', 'assistant', 'story']],
  ['sends the assistant away', () => Common.evtMgr.dispatch(ModuleEvent.closehelper), ['story', 'hand', 'hunt', 'story']],
  ['presses the ground', () => Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false), ['story', 'hand', 'hand', 'assistant']],
  ['enters a dungeon', () => void goFight([], nothing), ['story', 'hand', 'hunt', 'story']],
  ['is long away', () => {
    // After 200 seconds the hand gives way to the story, while hunt and assistant keep the role.
    pass(200_000);
    Logics.driverLogic.yields();
  }, ['story', 'story', 'hunt', 'assistant']],
];
test.each(presses)('who %s: then one leads, and whoever has lost him hears it once', (_name, press, then) => {
  const { commonLogic, driverLogic } = Logics;
  const seen = drivers.map((from) => {
    // Each round begins from the story, so that the driver in which the round before ended does
    // not decide this one.
    driverLogic.take('story');
    const lost = vi.fn();
    driverLogic.take(from, lost);
    press();
    const { driver } = driverLogic;
    expect([commonLogic.helperRuning, commonLogic.vltask]).toEqual([driver === 'assistant', driver === 'hunt']);
    // The callback stays silent while its own driver still leads, and for the story in any case.
    // Going to another map from the hunt ends in the hand, so there it has to run exactly once.
    expect(lost.mock.calls.length).toBe(from === driver || from === 'story' ? 0 : 1);
    return driver;
  });
  // The results stand in the order of drivers. For a strike by hand, story and hand end in hand,
  // while hunt and assistant stay as they were.
  expect(seen).toEqual(then);
});

test('whoever has done what he was sent for stands there for a moment only', () => {
  const { driverLogic } = Logics;
  const after = (isDone: boolean): Driver => {
    driverLogic.take('hand');
    driverLogic.isDone = isDone;
    stage.pressedAtMs = frames.time;
    // These 40 seconds lie between two limits: with isDone set the hand has to yield to the story
    // by then, without it the hand still leads.
    pass(40_000);
    driverLogic.yields();
    return driverLogic.driver;
  };
  expect([after(false), after(true), after(false)]).toEqual(['hand', 'story', 'hand']);
});

const all = ['choose', 'step', 'fight', 'talk', 'press', 'open'] as const;
/**
 * The owner comes as a function because the table below is built while the file loads, before
 * beforeEach has set up the game; it is looked up only when the row runs.
 */
const getter = (of: () => object, name: string) => (isOn: boolean): void => {
  vi.spyOn(of(), name as never, 'get').mockReturnValue(isOn as never);
};
const types = (text: string) => (isOn: boolean): void => { TextInput.focused = isOn ? new TextInput(text) : null; };
// Each row lists its waits in the order of all, since held() filters that list and toEqual
// compares the order too: choose before fight, for example.
test.each<[name: string, set: (isOn: boolean) => void, waits: readonly (typeof all)[number][]]>([
  ['the line is lost', (isOn) => { Logics.errorLogic.isReConnect = isOn; }, all],
  ['only a fresh page goes on', (isOn) => { Logics.errorLogic.isOutdated = isOn; }, all],
  ['a minor may not play', getter(() => Logics.playerLogic.realName, 'isCovered'), all],
  ['a scene is played', getter(() => Logics.situationsLogic, 'isInSituation'), all],
  ['he gathers', getter(() => Logics.taskLogic, 'isShowTimerbar'), ['choose', 'fight']],
  ['he lies dead', (isOn) => { vi.spyOn(Logics.statusLogic, 'hasStatus').mockReturnValue(isOn); }, ['choose', 'talk', 'open']],
  ['he changes maps', (isOn) => { Logics.mapLogic.changeMaping = isOn; }, ['choose', 'step', 'open']],
  ['a cover lies over the map that he has come to', getter(() => Logics.mapLogic, 'isCovered'), ['fight', 'open']],
  ['somebody talks to him', getter(() => Logics.npcLogic, 'isTalking'), ['choose', 'open']],
  ['something new is shown in the middle', getter(() => Logics.distributeLogic, 'isShowingOpening'), ['talk', 'open']],
  ['he looks through a drawer', getter(() => Logics.mainScreenLogic, 'isCollectionOpen'), ['talk', 'open']],
  ['he thinks about a line that he has begun', types('Chào'), ['talk', 'press', 'open']],
  ['he has left an empty field', types(''), []],
])('what happens by itself, and has to wait while %s', (_name, set, waits) => {
  // The last press is put a minute back for each row, so that the outcome does not hang on a press
  // left by an earlier test.
  stage.pressedAtMs = frames.time - 60_000;
  const held = (): string[] => all.filter((act) => Logics.driverLogic.isHeld(act));
  set(true);
  const during = held();
  set(false);
  // The second list has to be empty: once the condition ends, nothing may stay held.
  expect([during, held()]).toEqual([waits, []]);
});

test('behind a cover the story takes no step; while the player writes it walks on, and he is spoken to once he is done', () => {
  const { autoTaskLogic, errorLogic, mainScreenLogic, npcLogic } = Logics;
  // Reading empties asked, so each call tells only what came since the last one, and only the two
  // requests that matter here: the change of maps and the opening of a window.
  const done = (): unknown[] => asked.splice(0).map(([name]) => name).filter((name) => name === 'requestTrans' || name === 'openByName');
  const goOn = (): unknown[] => {
    stage.pressedAtMs = frames.time;
    autoTaskLogic.autoFindTaskToDoLowLevel();
    npcLogic.onAction({ id: 2, npc: 11, option: 0, task: 0, text: 'Chào' });
    npcLogic.onAction({ id: 3, npc: 11, option: 1, task: 0, text: 'Vâng' });
    pass(1000);
    return done();
  };
  errorLogic.isOutdated = true;
  expect(goOn()).toEqual([]);
  errorLogic.isOutdated = false;
  // The first who speaks needs a script, and the player has opened the chat meanwhile.
  const chat = vi.spyOn(mainScreenLogic, 'isCollectionOpen', 'get').mockReturnValue(true);
  // The script comes while the chat is open. The talk then counts as begun, so isTalking is true,
  // but its window is asked for only after the chat has closed.
  arrive();
  pass(200);
  expect([done(), npcLogic.isTalking]).toEqual([[], true]);
  chat.mockReturnValue(false);
  pass(200);
  expect(done()).toEqual(['openByName']);
  Common.moduleMgr.getScreen = (_feature, _screen, use) => use(null);
  TextInput.focused = new TextInput();
  // The field has the focus and goOn() has just renewed the press, so the walk is requested but
  // the talk is held back until the focus is gone.
  expect(goOn()).toEqual(['requestTrans']);
  TextInput.focused = null;
  pass(200);
  expect(done()).toEqual(['openByName']);
});

test('a phone may go to sleep once nobody has pressed anything for long, but not while the role fights', () => {
  const { driverLogic } = Logics;
  const fights = vi.spyOn(Logics.autoFightLogic, 'autoFighting', 'get').mockReturnValue(true);
  driverLogic.execute(WorldEvent.loginOk, []);
  // The third press time is read when this list is built, before the first pass. By the third
  // check it is 3 x 11 = 33 seconds old, and the page still has to count as played.
  const isPlayed = [[-Infinity, true], [-Infinity, false], [frames.time, false]].map(([pressedAtMs, isFighting]) => {
    stage.pressedAtMs = Number(pressedAtMs);
    fights.mockReturnValue(isFighting === true);
    pass(11_000);
    return stage.isPlayed;
  });
  expect(isPlayed).toEqual([true, false, true]);
  vi.restoreAllMocks();
});
