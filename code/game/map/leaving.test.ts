/*
 * Checks what happens when something would lead a player to another map while a fight, an event or
 * a dungeon holds him. `presses` has the ways that he takes himself, which must ask first, and
 * `callers` those that start by themselves, which must do nothing there. The later tests open a
 * stay by `beginStay` and follow its question, the answer and the end. `asked` collects what is
 * sent and opened. The place of the player is the variable `map`, and `pass` moves the faked
 * clock.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import type { BossRow } from '#game/actors/actorTables';
import { FightMap, tellEnd } from '#game/arena/FightMap';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { followLink } from '#game/chat/followLink';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { dungeon } from '#game/dungeon/dungeon';
import { DuplicateExitButton, mapTrace } from '#game/dungeon/mapPanels';
import { eventMap } from '#game/eventmap/EventMap';
import { FightTarget } from '#game/fight/FightTarget';
import { goHunting } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { SeekHelp, WesternHeavenGangInfo } from '#game/net/FeatureRecords';
import { TaskAction } from '#game/net/TaskAction';
import { TaskAct } from '#game/net/TaskRecords';
import { StatusType } from '#game/status/StatusType';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { mapKinds } from './mapKindTable';
import { isEngaged } from './ownWay';
import { beginStay, endStay, isBound, leaveStay } from './stay';

// Date and performance are faked along with the timers, so that times which are compared move
// together with the waits.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

const TOWN = 1103;
const FIELD = 1104;
const CAPTAIN = 9;
/** All maps of duels, events and dungeons that are told of, by the first and last of each range. */
const copies = Object.values(mapKinds).flatMap(({ isCopyMap, maps }) => (isCopyMap ? maps.flat() : []));

/**
 * A hall with one row: boss 11, who stands on `FIELD`.
 */
class Family extends BaseFightBossLogic {
  constructor() { super({ fun: 1, rows: () => [{ id: 11, number: 101, refreshmap: FIELD } as BossRow], layers: { lock: () => undefined } }); }
}

/** Whatever leads a player to another map when he presses it. */
const presses: Record<string, () => unknown> = {
  'a place': () => Logics.mapLogic.requestTransfer(FIELD, 3, 4),
  'somebody who stands elsewhere': () => Logics.mapLogic.flyToNpc(11),
  'a walk to somebody': () => Logics.npcLogic.mapTalkTo(11),
  'a link to a place': () => followLink(`event:fly,a,${FIELD},3004`),
  'a boss, also by his reminder': () => Logics.fightBossLogic.toFight(11),
  'a boss in the hall of his family': () => new Family().toFight(11),
  'monsters that leave something': () => goHunting(20_001),
  'a dungeon': () => dungeon(9, {}).fight(1),
  'an event': () => {
    // Open in state 1. Entering leaves a mark in `asked`, so the event is seen to lead on like the
    // other ways.
    const event = eventMap({ fun: 1, maps: 'isAbattoirMap', open: [1], enter: () => asked.push(['enter']), leave() {} });
    event.setState(1);
    event.enter();
  },
  'a call of the guild': () => Logics.teamLogic.onToHelpTeam(CAPTAIN, FIELD),
  'a robbed carriage': () => Logics.teamLogic.helpEscort({ idUser: CAPTAIN, idKey: 1 } as WesternHeavenGangInfo),
};
/** What would lead him there by itself. */
const callers: Record<string, () => unknown> = {
  'the story': () => Logics.taskLogic.autoTask(2),
  'the way to a boss for a task': () => Logics.fightBossLogic.leadTo(11),
  'the way back to where he hunted before he fell': () => {
    // The camp is written directly, as no fight goes before. The change of `dead` then names role
    // 5, which is the player's own id here.
    Object.assign(Logics.deathLogic, { camp: { map: FIELD, x: 3, y: 4 } });
    Logics.deathLogic.onStatusChanged({ roleID: 5, changedIDs: [StatusType.dead] });
  },
  // His kills are done there, and the next step is a talk at home.
  'the next step of a task': () => Logics.taskLogic.getAutoTask.autoTalk(11),
  'a flight for a task': () => Logics.mapLogic.transferForTask(FIELD, 3, 4),
};

/**
 * Stays are told apart by the object that began them; this one needs no content.
 */
const other = {};
let map: number;
beforeEach(() => {
  map = TOWN;
  // Nothing is left of where he was before.
  beginStay(other, { leave() {}, givesUp: () => undefined });
  // The stay just begun takes the place of one that an earlier test left, and its own key can then
  // end it. A foreign key would end nothing.
  endStay(other);
  const npc = { id: 11, name: 'a', rid: 1, mapid: FIELD, posx: 3, posy: 4, trackpos: 3004 };
  testGame({
    npc: { 11: npc },
    configboss: { 11: { id: 11, refreshmap: FIELD } },
    map: Object.fromEntries([TOWN, FIELD].map((id) => [id, { id, name: 'a', width: 9, height: 9 }])),
    task: { 2: { id: 2, name: 'a', desc: '', type: 8, sort: 1, times: 1, minlev: 1, maxlev: 500, startnpc: 11, finishnpc: 11 } },
  });
  Object.assign(Game, { trace() {}, webParam: { isRemoted: false } });
  Object.assign(Game.jsons, { getMonsterLocation: () => ({ mapid: FIELD, posx: 3, posy: 4 }) });
  Object.assign(Game.player, { id: 5, level: 100 });
  Object.assign(Common, { hotKeyMgr: { register() {} } });
  // Read anew at each access, so a test moves the player by assigning `map`.
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => map });
  Object.defineProperty(Logics.walkLogic, 'ignoreWalking', { value: false });
  // `push` returns the new length, so this answers true, as if a way on foot had been found, and
  // leaves a mark.
  vi.spyOn(Logics.mapLogic, '_runToMap').mockImplementation(() => asked.push(['walk']) > 0);
  Logics.teamLogic.helpInfo = [{ captainId: CAPTAIN, mapId: FIELD, teamId: 3 } as SeekHelp];
  Logics.teamLogic.helpTimes = 3;
  // Comes last, so that nothing the preparation asked for is counted in a test.
  asked.length = 0;
});

/**
 * Empties `asked` as it reads, so each call tells only of what came since the last one. An opened
 * window appears by its name, all else by the kind of request.
 */
const questions = (): unknown[] => asked.splice(0).map(([name, ...values]) => (name === 'openByName' ? values[1] : name));
test('the town is left without a question', () => {
  for (const [name, press] of Object.entries({ ...presses, ...callers })) {
    press();
    pass(4000);
    // The name of the way stands in both lists, so that a failure tells which one it was.
    expect([name, questions()]).not.toEqual([name, []]);
    expect([name, questions().includes('MessageBoxDialog')]).toEqual([name, false]);
  }
});

// Runs for the first and last id of each range of copies, where a wrong bound would show.
test.each(copies)('on map %i whatever leads elsewhere asks first, and nothing leads there by itself', (id) => {
  map = id;
  expect(isEngaged()).toBe(true);
  for (const [name, press] of Object.entries(presses)) {
    press();
    expect([name, questions()]).toEqual([name, ['MessageBoxDialog']]);
  }
  for (const [name, call] of Object.entries(callers)) {
    call();
    // A way that starts by itself may do so after a delay, so silence has to last four seconds
    // before it counts.
    pass(4000);
    expect([name, questions()]).toEqual([name, []]);
  }
});

test('who calls the guild for help is heard when a fight is over', () => {
  const isCalled = (id: number): boolean => {
    map = id;
    asked.length = 0;
    Logics.teamLogic.onMapChanged();
    return asked.some((values) => values.includes('TeamHelpView'));
  };
  // The call comes while he is in the copy and is kept; the change to the town brings it up.
  expect([copies[0], TOWN].map(isCalled)).toEqual([false, true]);
});

test('a fight has its clock also when its end was told before he came, and the next one has none of it', () => {
  const fight = new FightMap({ map: copies[0], leave() {} });
  // Goes to a map and tells whether the fight opened its clock there.
  const hasClock = (id: number): boolean => {
    map = id;
    asked.length = 0;
    fight.follow();
    return asked.some((values) => values.includes('FightClockView'));
  };
  Common.timMgr.serverTime = Date.UTC(2026, 2, 11, 5);
  // The end is a number made of the digits of a day and a time. It lies later than the server time
  // set above, so there is something left to count down.
  tellEnd(20_260_311_235_959);
  // Leaving for the town uses the end up. The next fight on the same map must not count down to
  // the time of the last one.
  expect([copies[0], TOWN, copies[0]].map(hasClock)).toEqual([true, false, false]);
  hasClock(TOWN);
});

/** What goes on there, until it is decided. */
const stays: Record<string, (id: number) => () => void> = {
  'a duel'(id) {
    // Each of these begins a stay on the map and returns the step that decides it.
    const fight = new FightMap({ map: id, leave() {} });
    fight.follow();
    return () => { fight.isDecided = true; };
  },
  'an event'(id) {
    const event = eventMap({ fun: 1, maps: id, open: [1], enter() {}, leave() {} });
    event.setState(1);
    event.onMapChanged();
    return () => event.setState(2);
  },
  'an event that goes on for others'(id) {
    const event = eventMap({ fun: 1, maps: id, open: [1], enter() {}, leave() {} });
    event.setState(1);
    event.onMapChanged();
    // The event stays in state 1; only this player is done with it.
    return () => event.finish('Hạng 3');
  },
  'a dungeon'(id) {
    // The row ties step 900101 of dungeon 9 to the map under test.
    Game.jsons.duplicate = { 900101: { id: 900101, duplicateid: 9, difficulty: 1, step: 1, mapid: id } };
    Logics.commonduplicateLogic.onStepInfo(900101, 1, 0, 0, 0, 180);
    return () => Logics.commonduplicateLogic.onStepFinished(900101, true, 0, 12, '');
  },
};
test.each(Object.entries(stays))('%s: its button asks first, and no more once it is decided', (_name, begin) => {
  vi.spyOn(mapTrace, 'show').mockImplementation(() => {});
  const shown = vi.spyOn(DuplicateExitButton, 'show').mockImplementation(() => {});
  [map] = copies;
  const decide = begin(map);
  const press = () => {
    asked.length = 0;
    // The button gets what it does as the second argument of `show`. The latest call is used,
    // since deciding the stay may show the button again with another one.
    shown.mock.lastCall![1]();
    return questions().includes('MessageBoxDialog');
  };
  expect([isBound(), press()]).toEqual([true, true]);
  decide();
  // He may still stand on the map here. It is the decision that frees him, not the way out.
  expect([isBound(), press()]).toEqual([false, false]);
  vi.restoreAllMocks();
});

/**
 * Maps of bosses that are not copies: the player is not bound there, and yet the story must not
 * take him from his fight.
 */
const hunts = Object.values(mapKinds).flatMap(({ isCopyMap, isFightBossMap, maps }) => (isFightBossMap && !isCopyMap ? maps.flat() : []));
// The last row is the counterpart: on a common field the story does lead on, which proves that the
// steps below can send a transfer at all.
test.each([...hunts.map((id) => [id, false] as const), [FIELD + 1, true] as const])('whoever fights on map %i the story leads away: %s', (id, leads) => {
  const { autoFightLogic, autoTaskLogic, taskLogic } = Logics;
  vi.spyOn(autoFightLogic, 'autoFighting', 'get').mockReturnValue(true);
  vi.spyOn(autoFightLogic, 'autoFighttarget', 'get').mockReturnValue(FightTarget.anybody);
  taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos: [] }));
  map = id;
  taskLogic.onMapChanged();
  // Three rounds of five seconds, so that a lead that comes late is noticed too.
  for (let i = 0; i < 3; i++) {
    pass(5000);
    autoTaskLogic.autoFindTaskToDoLowLevel();
  }
  expect(questions().includes('requestTrans')).toBe(leads);
});

test.each(Object.entries(presses))('who gives a fight up is led out, and then on: %s', (_name, press) => {
  [map] = copies;
  const leave = vi.fn();
  beginStay(other, { leave, givesUp: () => 'Sẽ tính thua. Vẫn đi?' });
  press();
  const [[, , , box]] = asked.splice(0) as [unknown, unknown, unknown, { text: string; handler(result: number): void }][];
  expect(box.text).toBe('Sẽ tính thua. Vẫn đi?');
  box.handler(MessageBoxResult.second);
  // The second answer is to stay, so neither the way out nor the way on may begin.
  expect(leave).not.toHaveBeenCalled();
  press();
  (asked.splice(0)[0][3] as typeof box).handler(MessageBoxResult.first);
  // The way out alone is taken at first. The way on is kept back, as he still stands on the map
  // that holds him.
  expect([leave.mock.calls.length, asked]).toEqual([1, []]);
  // On a slow line.
  pass(20_000);
  // However long the line took, what he pressed is not forgotten. The list is emptied, so that
  // only what follows the arrival counts.
  asked.length = 0;
  map = TOWN;
  endStay(other);
  // The stay is over and the new map is reported; from here the kept way goes on without being
  // pressed again.
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  pass(4000);
  expect(questions()).not.toEqual([]);
});

test('on a phone the icons of the main screen are away while he stays, and come back when he is out', () => {
  const shown = vi.spyOn(Logics.mainScreenLogic, 'showIcons').mockReturnValue();
  stage.onMobile = true;
  beginStay(other, { leave() {}, givesUp: () => undefined });
  // The key of no running stay: the icons must stay away, so the calls below hold a single `true`.
  endStay({});
  endStay(other);
  // Set back before the check, or a failure here would leave the later tests on a phone.
  stage.onMobile = false;
  expect(shown.mock.calls).toEqual([[false], [true]]);
  shown.mockRestore();
});

/** What ends while the player is being asked whether he will leave it. */
const ends: Record<string, () => void> = {
  'it is over'() { given = undefined; },
  'he is out'() { endStay(other); },
  'another stay has begun'() { beginStay({}, { leave() {}, givesUp: () => given }); },
  'the next map of the same event has come'() { map = copies[1]; },
};
/**
 * What the stay says he would lose. While it is undefined there is nothing to ask about. The
 * functions in `ends` may read it, though it is declared after them, because they run only within
 * the tests.
 */
let given: string | undefined;
test.each(Object.entries(ends))('the question goes with what it asks about: %s', (_name, end) => {
  [map] = copies;
  given = 'Vẫn đi?';
  const closed = vi.fn();
  // The function serves as owner and as listener, and `cancel` below needs the same pair.
  Common.evtMgr.listen(ModuleEvent.onCloseMessageboxdlg, closed, closed);
  beginStay(other, { leave() {}, givesUp: () => given });
  presses['a place']();
  const [[, , , { handler, isOver }]] = asked.splice(0) as [unknown, unknown, unknown, { handler(result: number): void; isOver(): boolean }][];
  pass(5000);
  // Time alone does not close the question; only one of the ends does.
  expect([isOver(), closed.mock.calls.length]).toEqual([false, 0]);
  end();
  pass(1000);
  // Closed once: the watch on the question must stop with it, or each further look would close it
  // again.
  expect([isOver(), closed.mock.calls.length]).toEqual([true, 1]);
  handler(MessageBoxResult.gone);
  Common.evtMgr.cancel(ModuleEvent.onCloseMessageboxdlg, closed, closed);
  endStay(other);
});

test('who is asked while a floor falls can still say that he leaves, where the next one follows by itself', () => {
  [map] = copies;
  given = 'Vẫn đi?';
  const leave = vi.fn();
  // With `goesOn` a moment without anything to lose is only the gap between two floors, so the
  // question outlives it.
  beginStay(other, { leave, givesUp: () => given, goesOn: () => true });
  leaveStay();
  const [[, , , { handler, isOver }]] = asked.splice(0) as [unknown, unknown, unknown, { handler(result: number): void; isOver(): boolean }][];
  given = undefined;
  pass(1000);
  // The same silence of `givesUp` closes the question of a stay without `goesOn`, as the test of
  // the ends shows.
  expect(isOver()).toBe(false);
  handler(MessageBoxResult.first);
  expect(leave).toHaveBeenCalledTimes(1);
  endStay(other);
});

test('who agrees only when he is out already goes at once', () => {
  [map] = copies;
  const leave = vi.fn();
  beginStay(other, { leave, givesUp: () => 'Vẫn đi?' });
  presses['a place']();
  const [[, , , box]] = asked.splice(0) as [unknown, unknown, unknown, { handler(result: number): void }][];
  // The stay ends while the window is still open, and only then does he answer.
  map = TOWN;
  endStay(other);
  box.handler(MessageBoxResult.first);
  // There is nothing left to leave, so `leave` is not called. The transfer goes out with the
  // answer itself, since no arrival is to come that it could wait for.
  expect([leave.mock.calls, questions()]).toEqual([[], ['requestTrans']]);
});
