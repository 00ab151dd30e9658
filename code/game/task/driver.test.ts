import { beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskAction } from '#game/net/TaskAction';
import { TaskInfo } from '#game/net/TaskInfo';
import { setLogic } from '#game/net/testClient';
import type { Driver } from './DriverLogic';
import { runTask } from './runTask';
import { tasks } from './taskTables';

vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

const [TOWN, FIELD] = [1103, 1104];
const nothing = (): void => undefined;

beforeEach(() => {
  const task = { id: 2, name: 'a', desc: '', type: 8, sort: 1, pretask: 0, times: 1, minlev: 1, maxlev: 500, startnpc: 11, finishnpc: 11 };
  testGame({ task: { 2: task }, npc: { 11: { id: 11, name: 'a', rid: 1, mapid: FIELD, posx: 3, posy: 4, trackpos: 3004 } }, map: { [TOWN]: { id: TOWN, name: 'a' }, [FIELD]: { id: FIELD, name: 'b' } } });
  Object.assign(Game, { trace() {}, webParam: { isRemoted: false }, enterMapOk: true });
  Object.assign(Game.player, { id: 5, level: 100 });
  setLogic('effectLogic', { autoHelp: nothing, autoRun: nothing, autoFight: nothing });
  setLogic('storyLogic', { player: { nodeX: 3, nodeY: 4, moving: false, stopMoving: nothing }, setNPCState: nothing, getActorById: nothing, getAllActor: () => new Map(), getAllMapItem: () => new Map() });
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => TOWN });
  Object.defineProperty(Logics.walkLogic, 'ignoreWalking', { value: false });
  Logics.commonLogic.isExpireHelper = false;
  Logics.taskLogic.onTaskAction(new TaskAction({ id: 1, infos: [new TaskInfo({ id: 2, state: 1 })] }));
  pass(300);
  asked.length = 0;
});

const press: Record<string, () => void> = {
  'his task': () => runTask(tasks.row(2)!),
  'a place on another map': () => void Logics.mapLogic.requestTransfer(FIELD, 3, 4),
  'the assistant\'s key': () => Logics.autoFightLogic.onKeyboardA(),
  'the ground': () => Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false),
  'a skill': () => Logics.autoTaskLogic.fightByHand(),
  'what sends the assistant away': () => Common.evtMgr.dispatch(ModuleEvent.closehelper),
};
test.each<[from: Driver, pressed: string, to: Driver]>([
  ['assistant', 'his task', 'story'], ['hunt', 'his task', 'story'], ['hand', 'his task', 'story'],
  ['assistant', 'a place on another map', 'hand'], ['hunt', 'a place on another map', 'hand'], ['story', 'a place on another map', 'hand'],
  ['hunt', 'the assistant\'s key', 'assistant'], ['assistant', 'the assistant\'s key', 'story'],
  ['hunt', 'the ground', 'hand'], ['assistant', 'the ground', 'assistant'], ['story', 'the ground', 'story'],
  ['story', 'a skill', 'hand'], ['assistant', 'a skill', 'assistant'], ['hunt', 'a skill', 'hunt'],
  ['assistant', 'what sends the assistant away', 'story'], ['hand', 'what sends the assistant away', 'hand'],
])('while the %s leads, a press on %s: then the %s does, and whoever has lost him hears it once', (from, pressed, to) => {
  const { commonLogic, driverLogic } = Logics;
  const lost = vi.fn();
  driverLogic.take(from, lost);
  press[pressed]();
  expect([driverLogic.driver, commonLogic.helperRuning, commonLogic.vltask]).toEqual([to, to === 'assistant', to === 'hunt']);
  expect(lost.mock.calls.length).toBe(from === to || from === 'story' ? 0 : 1);
});

test.each<[name: string, acts: string[], set: (isOn: boolean) => void]>([
  ['the line is lost', [], (isOn) => { Logics.errorLogic.isReConnect = isOn; }],
  ['only a fresh page goes on', [], (isOn) => { Logics.errorLogic.isOutdated = isOn; }],
  ['he writes', ['requestTrans'], (isOn) => { TextInput.focused = isOn ? new TextInput() : null; }],
])('while %s nobody speaks to him, and by itself the story asks for %j', (_name, acts, set) => {
  const { autoTaskLogic, npcLogic } = Logics;
  const done = (): unknown[] => asked.splice(0).map(([name]) => name).filter((name) => name === 'requestTrans' || name === 'openByName');
  const goOn = (): unknown[] => {
    stage.pressedAtMs = frames.time;
    npcLogic.onAction({ id: 2, npc: 11, option: 0, task: 0, text: 'Chào' });
    npcLogic.onAction({ id: 3, npc: 11, option: 1, task: 0, text: 'Vâng' });
    pass(1000);
    return done();
  };
  set(true);
  autoTaskLogic.autoFindTaskToDoLowLevel();
  expect([done(), goOn()]).toEqual([acts, []]);
  set(false);
  pass(200);
  expect(done()).toEqual(['openByName']);
});
