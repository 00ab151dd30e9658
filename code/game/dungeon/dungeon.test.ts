/*
 * Plays the server's part against Logics.commonduplicateLogic: reports go in as direct calls or
 * events, arrive() moves the role between maps and pass() lets fake time run. Requests to the
 * commander and the panels chosen for the map land as text in sent. Result windows land with their
 * data in opened, so a test can call go() as a button or clock would. Both lists are shared and
 * emptied before each test. Some tests show real panels instead, to check their buttons and
 * clocks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { DungeonEName, type DungeonResult, dungeon } from './dungeon';
import { splitRewards } from './CommonStepDuplicateLogic';
import { DuplicateExitButton, mapTrace } from './mapPanels';
import { DungeonTraceView } from './ui/onMap';
import { DupoverFailPanel, DupoverSuccessPanel } from './ui/results';

/**
 * No row below lies on this map, so coming here ends a run that belongs to one of them.
 */
const TOWN = 1103;
/**
 * The id packs type, stage and step: type 9, stage 2, step 1 gives 900201. Three monsters of type
 * 7 come first, then one of type 8, each kind with a place of its own.
 */
const row = (type: number, stage: number, mapid: number, step = 1) => {
  const id = 100_000 * type + 100 * stage + step;
  return {
    id,
    duplicateid: type,
    difficulty: stage,
    step,
    mapid,
    monstertype1: 7,
    monstertypenum1: 3,
    posx1: 20,
    posy1: 30,
    monstertype2: 8,
    monstertypenum2: 1,
    posx2: 50,
    posy2: 60,
  };
};
/**
 * Type 9 has two stages on map 500, type 20 lies on another map, and type 21 has one stage of two
 * steps. A step counts as the last one when no row has the next id.
 */
const rows = [row(9, 1, 500), row(9, 2, 500), row(20, 1, 600), row(21, 1, 500), row(21, 1, 500, 2)];
const sent: string[] = [];
const dungeons = () => Logics.commonduplicateLogic;

/** The role has come to a map. */
function arrive(mapId: number): void {
  // The id must change before the event goes out, because onMapChanged compares it with the map of
  // the run. Being configurable, the property can be defined again at the next arrival.
  Object.defineProperty(Logics.mapLogic, 'mapId', { value: mapId, configurable: true });
  Logics.execute(WorldEvent.onMapChanged, mapId, mapId);
}

beforeEach(() => {
  vi.useFakeTimers();
  testScreens({ duplicate: Object.fromEntries(rows.map((one) => [one.id, one])), map: { 500: { id: 500, name: 'a', width: 9, height: 9 } } });
  sent.length = 0;
  // Replaces the requests to the server, so that a test can read them in their order, such as
  // 'enter 9 2'.
  Object.assign(Game.commander, {
    duplicate: {
      toExit: () => sent.push('exit'),
      toEnter: (type: number, stage: number) => sent.push(`enter ${type} ${stage}`),
      toQueryDuplicate: (type: number) => sent.push(`how far ${type}`),
    },
  });
  vi.spyOn(mapTrace, 'show').mockImplementation((_owner, screen) => void sent.push(`trace ${screen}`));
  vi.spyOn(mapTrace, 'hide').mockImplementation(() => {});
  vi.spyOn(DuplicateExitButton, 'show').mockImplementation(() => {});
  // Drops the feature part of the screen's name: 'common.DupoverSuccessPanel' is noted as
  // 'DupoverSuccessPanel'. No window opens here, so no clock of a result runs unless a test shows
  // the panel itself.
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: unknown) => void opened.push([name, data as DungeonResult])) as never;
  opened.length = 0;
  arrive(TOWN);
});
afterEach(() => {
  vi.useRealTimers();
  // This takes back the spies. The commander and openByName were assigned directly, and beforeEach
  // assigns them anew.
  vi.restoreAllMocks();
});
/**
 * May stand below beforeEach, since the hook's body runs after the whole module has been
 * evaluated.
 */
const opened: [string, DungeonResult][] = [];

test('a step keeps its deadline and tells where the next monsters stand', () => {
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  pass(10_000);
  // The same step reports 180 seconds again, but its deadline is set already: 10 seconds after the
  // first report 170 are left, not 180.
  dungeons().onStepInfo(900101, 1, 2, 0, 0, 180);
  expect(Math.round(dungeons().timeleft() / 1000)).toBe(170);
  expect(dungeons().getNextCommonStepDuplicateFightPosition()).toEqual({ x: 20, y: 30 });
  // Four kills where three are needed: groups() caps the number at 3, and the first group with
  // monsters left is now the second, at 50, 60.
  dungeons().onStepInfo(900101, 1, 4, 0, 0, 180);
  expect(dungeons().getNextCommonStepDuplicateFightPosition()).toEqual({ x: 50, y: 60 });
  expect(dungeons().groups().map(({ killed }) => killed)).toEqual([3, 0]);
  // Once more after it was lost: the time begins anew.
  dungeons().onDuplicateFail(900101);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  expect([Math.round(dungeons().timeleft() / 1000), dungeons().isOver]).toEqual([180, false]);
});

test('who has won and comes back after a lost line still has, and leaves without being asked; a lost run is not called done', () => {
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  dungeons().onStepFinished(900101, true, 0, 12, '');
  const close = vi.spyOn(Common.dlgMgr, 'closeAll');
  // Status 2 for a run that is over does not begin another one, so the win stays and closeAll is
  // not called. Status 1 further down does begin one.
  dungeons().onStepInfo(900101, 2, 3, 1, 0, 100);
  expect([dungeons().isWon, close.mock.calls.length]).toEqual([true, 0]);
  // A won run goes straight to toExit(); otherwise the press would go through leaveStay().
  dungeons().onDuplicateExitTriggered();
  expect(sent.at(-1)).toBe('exit');
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  dungeons().onDuplicateFail(900101);
  expect([dungeons().isOver, dungeons().isWon]).toEqual([true, false]);
});

test('who goes from one dungeon straight into the next keeps what the new one has told', () => {
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  // Its first report may come before its map does.
  dungeons().onStepInfo(2_000_101, 1, 0, 0, 0, 60);
  // The run took map 600 from its row when it was reported, so this arrival matches it and nothing
  // ends. Had begin() taken the map of the moment, 500, the run would be dropped here.
  arrive(600);
  expect([dungeons().curCommonDuplicateConfig()?.id, Math.round(dungeons().timeleft() / 1000)]).toEqual([2_000_101, 60]);
  arrive(TOWN);
  expect(dungeons().isRunning).toBe(false);
  // In town, and on the maps of bosses, nobody asks to leave a dungeon.
  dungeons().toExit();
  expect(sent.filter((what) => what === 'exit')).toEqual([]);
});

test('who leaves a won stage finds the window of the next one open, if that is for him; whom the clock leads out does not', () => {
  const page = new Dialog();
  // The window is announced by opendlg as a real one would be, so that the page can be closed
  // later if nobody touches it.
  const show = vi.spyOn(DialogUtils, 'show').mockImplementation(() => {
    Common.evtMgr.dispatch(ModuleEvent.opendlg, page);
    return null;
  });
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue();
  let refusal: string | undefined;
  // The refusal is read through a closure, so a change of the variable reaches the form that is
  // already registered.
  dungeon(9, { reopens: 77, refusal: () => refusal }).register();
  // Plays one run from entry to town and returns how often window 77 was shown. The splice empties
  // the record, so that the next run counts from zero.
  const leave = (end: () => void, go = (): void => dungeons().onDuplicateExitTriggered()): number => {
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    end();
    go();
    arrive(TOWN);
    return show.mock.calls.splice(0).filter(([fun]) => fun === 77).length;
  };
  const win = (): void => dungeons().onStepFinished(900101, true, 0, 12, '');
  const result = (isOver: boolean) => () => opened.at(-1)![1].go(isOver);
  // In order: won and left by the button, by the result's button and by its clock, then lost, then
  // left unfinished. The first two set isLeft on a won run, and both are needed for the window.
  const seen = [leave(win), leave(win, result(false)), leave(win, result(true)), leave(() => dungeons().onDuplicateFail(900101)), leave(() => {})];
  refusal = 'Chưa tới lượt';
  expect([...seen, leave(win)]).toEqual([1, 1, 0, 0, 0, 0]);
  // Nothing waits for a window that nobody touches.
  pass(21_000);
  // 21 seconds are just past the 20 that an untouched window may stand.
  expect(close).toHaveBeenLastCalledWith(page);
});

test('a description that comes late still gives the panel, and what follows a win', () => {
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  // Registering refreshes the panel of the run that is on, so the stock panel is shown first and
  // the described one after it.
  dungeon(9, { asks: ['toQueryDuplicate'], trace: 'some.Trace' as never, won: { seconds: 3, then: 'next' } }).register();
  expect(sent).toEqual(['trace common.DungeonTraceView', 'trace some.Trace']);
  // The part behind "|" is for cards and is cut off, and "7 0" falls out because its amount is
  // zero. One reward is left: 60 of item 5.
  dungeons().onStepFinished(900101, true, 0, 12, '5 60;7 0|1 9 1 1');
  const [[name, result]] = opened;
  expect([name, result.rewards, result.seconds]).toEqual(['DupoverSuccessPanel', [{ item: 5, num: 60 }], 3]);
  // Stage 2 has a row, so this asks to enter it. After stage 2 there is no row for a third, and
  // 'next' turns into 'leave'.
  result.go();
  dungeons().onStepInfo(900201, 1, 0, 0, 0, 180);
  dungeons().onStepFinished(900201, true, 0, 12, '');
  // Behind the last stage the way leads out.
  opened[1][1].go();
  // Nobody tells how far he is now: it is asked after each win.
  expect(sent.filter((what) => !what.startsWith('trace'))).toEqual(['how far 9', 'enter 9 2', 'how far 9', 'exit']);
});

test('who climbs on after a won floor keeps open what he reads, who tries a lost one again does not', () => {
  dungeon(9, { won: { view: 'dahuangtower.DaHuangTowerNextView', then: 'next' } }).register();
  const close = vi.spyOn(Common.dlgMgr, 'closeAll');
  const closedAfter = (end: () => void, next: number): number => {
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    end();
    // Forgets what the first report closed, so that the report of the following run is counted
    // alone.
    close.mockClear();
    dungeons().onStepInfo(next, 1, 0, 0, 0, 180);
    arrive(TOWN);
    return close.mock.calls.length;
  };
  // goesOn() holds after the win, because the form has a view of its own, leads to 'next' and
  // stage 2 is open to him. After a loss it does not, so begin() closes everything.
  expect([
    closedAfter(() => dungeons().onStepFinished(900101, true, 0, 12, ''), 900201),
    closedAfter(() => dungeons().onDuplicateFail(900101), 900101),
  ]).toEqual([0, 1]);
});

test('behind the last stage there is no next one; a first win brings the most that may fall', () => {
  testScreens({
    duplicate: { 900101: { ...row(9, 1, 500), fprizeid: 4 }, 900201: row(9, 2, 500) },
    monsterfall: { 1: { setid: 4, itemtype: 5, mindrop: 2, maxdrop: 6 }, 2: { setid: 4, itemtype: 7, mindrop: 3 }, 3: { setid: 5, itemtype: 8, mindrop: 1 } },
  });
  const stages = dungeon(9);
  const next = [0, 1, 2].map((cleared) => {
    stages.onProgress([cleared]);
    return stages.next;
  });
  // Stage 1 names set 4: item 5 counts with its maxdrop of 6, item 7 has none and counts with its
  // mindrop of 3, and item 8 belongs to set 5. Stage 2 names no set.
  expect([next, stages.prizes(1), stages.prizes(2)]).toEqual([[1, 2, 2], [{ item: 5, num: 6 }, { item: 7, num: 3 }], []]);
});

test('a boss of a stage has fallen once his step is done, or all of his kind there', () => {
  // Boss 1 is monster 8 in step 1, boss 2 is monster 7 in step 2. Both kinds stand in both steps,
  // so the kind alone does not tell whether a boss has fallen.
  const steps = [1, 2].map((step) => ({ ...row(21, 1, 500, step), icon1: 8, boss1step: 1, icon2: 7, boss2step: 2 }));
  testScreens({ duplicate: Object.fromEntries(steps.map((one) => [one.id, one])), map: {} });
  arrive(500);
  const fallen = (step: number, ...kills: [number, number]): boolean[] => {
    dungeons().onStepInfo(2_100_100 + step, 1, ...kills, 0, 180);
    return [dungeons().checkBossHasKilled(1), dungeons().checkBossHasKilled(2)];
  };
  // In step 1 three dead of type 7 do not count for boss 2, whose step has not come. In step 2
  // boss 1 counts as fallen with no kills reported, while boss 2 needs all three.
  expect([fallen(1, 3, 0), fallen(1, 3, 1), fallen(2, 2, 0), fallen(2, 3, 0)]).toEqual([[false, false], [true, false], [true, false], [true, true]]);
});

test('of several steps the last one alone wins the dungeon', () => {
  arrive(500);
  // The step is done, but a row with the next id exists, so the run is not over.
  dungeons().onStepInfo(2_100_101, 2, 3, 1, 0, 180);
  dungeons().onStepFinished(2_100_101, false, 0, 12, '5 60');
  expect([opened.length, dungeons().isOver]).toEqual([0, false]);
  dungeons().onStepInfo(2_100_102, 1, 0, 0, 0, 180);
  dungeons().onStepFinished(2_100_102, true, 0, 30, '5 60');
  expect([opened.length, dungeons().isWon]).toEqual([1, true]);
});

test('between two steps no time runs out, however long the next one takes to begin', () => {
  arrive(500);
  dungeons().onStepInfo(2_100_101, 1, 0, 0, 0, 3);
  // Put on the stage by hand, because mapTrace.show is replaced and shows nothing.
  const panel = stage.addChild(new DungeonTraceView());
  // A step that is done is no longer timed, so its 3 seconds may pass without leading anybody out.
  // The next step brings a deadline of its own.
  dungeons().onStepInfo(2_100_101, 2, 3, 1, 0, 3);
  pass(9000);
  expect(sent).not.toContain('exit');
  dungeons().onStepInfo(2_100_102, 1, 0, 0, 0, 3);
  pass(9000);
  panel.destroy();
  expect(sent).toContain('exit');
});

test('an end that is told after the player has left shows nothing in town', () => {
  for (const ends of [() => dungeons().onDuplicateFail(900101), () => dungeons().onStepFinished(900101, true, 0, 12, '5 60')]) {
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    arrive(TOWN);
    // The run is gone, its id is kept as the one left last, and the map is not its own: the report
    // is taken for a late one and opens no result.
    ends();
    expect([opened, dungeons().isRunning]).toEqual([[], false]);
  }
  // Nor does a result whose window comes too late lead him back in.
  arrive(500);
  dungeon(9, { won: { then: 'next' } }).register();
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  dungeons().onStepFinished(900101, true, 0, 12, '');
  arrive(TOWN);
  // go() compares the run it was made for with the present one, and there is none any more.
  opened[0][1].go();
  expect(sent).not.toContain('enter 9 2');
});

test('a run that was lost or left used up a try too: what is left is asked for', () => {
  dungeon(9, { asks: ['toQueryDuplicate'] }).register();
  const asked = [(): void => dungeons().onDuplicateFail(900101), (): void => undefined].map((ends) => {
    sent.length = 0;
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    ends();
    arrive(TOWN);
    return sent.filter((what) => what === 'how far 9').length;
  });
  // A loss asks at once, and the arrival in town does not ask again because the run is over. A run
  // left unfinished is asked for on that arrival.
  expect(asked).toEqual([1, 1]);
});

test('who may not go on reads why and is led out', () => {
  const told = vi.fn();
  Object.assign(Logics.messageLogic, { showSystemTips: told });
  arrive(500);
  dungeon(9, { won: { then: 'next' }, refusal: (stage) => (stage === 2 ? 'Lực Chiến không đủ' : undefined) }).register();
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  dungeons().onStepFinished(900101, true, 0, 12, '');
  // The refusal for stage 2 is told as a tip, and the way out is taken in place of the entry.
  opened[0][1].go();
  expect([sent.filter((what) => !what.startsWith('trace')), told.mock.calls]).toEqual([['exit'], [['Lực Chiến không đủ']]]);
});

test('into a stage for which he is too weak still no clock leads him', () => {
  Game.jsons.conditionalunlocking = { 1: { id: 1, type: 1, param1: 0, desc: 'Nên đạt cấp 14' } };
  const isStrong = vi.spyOn(Logics.commonLogic, 'isCompeletVL');
  const ladder = dungeon(9, { won: { then: 'next' } });
  ladder.register();
  // Whatever stage is asked for has a row with this advice, so the next stage exists and hangs on
  // isCompeletVL alone.
  vi.spyOn(ladder, 'row').mockReturnValue({ levelAdvice: 1 } as never);
  const clocks = [true, false].map((strong) => {
    isStrong.mockReturnValue(strong);
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    dungeons().onStepFinished(900101, true, 0, 12, '');
    return (opened.at(-1)![1] as DungeonResult).clockLeaves;
  });
  expect(clocks).toEqual([false, true]);
});

test('how far somebody is comes as a number, as the id of a step, or stage by stage', () => {
  const answers = [[3], [900301], [0], [[[1, 3], [2, 1], [3, 0]]]];
  const ladder = dungeon(9);
  // The comma makes each answer take effect before cleared is read. 900301 gives its stage, 3, and
  // in the list stage 3 stands with 0 and does not count, which leaves 2.
  expect(answers.map((answer) => (ladder.onProgress(answer), ladder.cleared))).toEqual([3, 3, 0, 2]);
  expect(Logics.commonLogic.diffInfo[9]).toBe(2);
  // Counts stay where an answer tells none.
  for (const answer of [[3, 5], [4]]) ladder.onProgress(answer);
  // [3, 5] sets both numbers; [4] moves the stage and leaves the 5.
  expect([ladder.cleared, ladder.used]).toEqual([4, 5]);
});

test('who shows a dungeon hears of sweeps as he does of fights, and fights of the day count for goals', () => {
  const told = vi.fn();
  Game.jsons.conditionalunlocking = { 1: { id: 1, type: 34, param1: 15, param2: 1, desc: '' } };
  dungeons().execute(WorldEvent.loginOk, []);
  Common.evtMgr.listen(DungeonEName.progress, told, told);
  // The counts of fights come as one array, those of sweeps as separate arguments.
  Common.evtMgr.dispatch(ModuleEvent.shengjieChallenge_OnFightTimesQuery, [15, 1]);
  Common.evtMgr.dispatch(ModuleEvent.duplicateSweep, 15, 0, 1);
  expect([dungeons().duplicateSweepTimes[15], told.mock.calls, Logics.commonLogic.isCompeletVL(1)]).toEqual([1, [[15], [15]], true]);
  dungeons().execute(WorldEvent.midNight, []);
  // Midnight empties the day's fights that the goal looks at and sets the sweeps back to 0.
  expect([Logics.commonLogic.isCompeletVL(1), dungeons().duplicateSweepTimes[15]]).toEqual([false, 0]);
});

test('the end of a lost run leaves once, by button or clock, and not when the next one has begun', () => {
  const result: DungeonResult = { id: 900101, rewards: [], usedSeconds: 0, times: 1, seconds: 30, then: 'leave', go: () => void sent.push('left') };
  const left = (): number => sent.filter((what) => what === 'left').length;
  const show = (): DupoverFailPanel => {
    const panel = new DupoverFailPanel();
    panel.data = result;
    Common.dlgMgr.show(panel);
    pass(500);
    return panel;
  };
  const { __btnConfirm: out } = show();
  expect(Common.hotSpotManager.getHotSpotTargetById('duplicate_exit_btn')?.target).toBe(out);
  out.event(Events.click);
  // Longer than the 30 seconds of the clock, which must not leave a second time after the press.
  pass(40_000);
  expect(left()).toBe(1);
  show();
  pass(31_000);
  expect(left()).toBe(2);
  show();
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  pass(40_000);
  // The run that began meanwhile has made this result stale, so its clock ran out without effect.
  expect(left()).toBe(2);
  // Nor does it stay before who is out by then.
  const last = show();
  arrive(TOWN);
  pass(500);
  expect([last.onStage, left()]).toEqual([false, 2]);
  // What was over in the town leads nobody out of where he has gone since.
  show();
  arrive(500);
  pass(31_000);
  expect(left()).toBe(2);
  arrive(TOWN);
});

test('where only the button goes on, whoever does not press it is taken out', () => {
  const won = (): DupoverSuccessPanel => {
    arrive(500);
    dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
    const panel = new DupoverSuccessPanel();
    panel.data = { id: 900101, rewards: [], usedSeconds: 0, times: 1, seconds: 10, then: 'next', clockLeaves: true, go: () => void sent.push('next') };
    Common.dlgMgr.show(panel);
    pass(500);
    return panel;
  };
  const { __btnLeave: on } = won();
  // The second press must not send him on twice.
  for (const _press of [1, 2]) on.event(Events.click);
  pass(11_000);
  expect(sent.filter((what) => !what.startsWith('trace'))).toEqual(['next']);
  arrive(TOWN);
  won();
  pass(11_000);
  // Without a press the clock asks for the way out and does not call go(), which would have noted
  // 'next'.
  expect(sent.filter((what) => !what.startsWith('trace'))).toEqual(['next', 'exit']);
});

test.each([
  { led: null, way: '__btnLeave' as const },
  { led: { id: 1, type: 3, tid: 4201 }, way: '__btnClose' as const },
])('the guide points where the clock of a won stage leads, unless its task waits outside: $way', ({ led, way }) => {
  // With no guide the hot spot lies on the button that goes on; with this one it lies on the
  // button that closes.
  vi.spyOn(Logics.guideLogic, 'currGuide', 'get').mockReturnValue(led as never);
  const panel = new DupoverSuccessPanel();
  panel.data = { id: 900101, rewards: [], usedSeconds: 0, times: 1, seconds: 10, then: 'next', go() {} };
  Common.dlgMgr.show(panel);
  expect(Common.hotSpotManager.getHotSpotTargetById('duplicate_exit_btn')?.target).toBe(panel[way]);
});

test('a rated win shows a star for each of its rewards', () => {
  vi.spyOn(dungeons(), 'getStarDuplicateType').mockReturnValue(true);
  const panel = new DupoverSuccessPanel();
  const rewards = [{ item: 5, num: 2 }, { item: 7, num: 1 }];
  panel.data = { id: 900101, rewards, usedSeconds: 0, times: 1, seconds: 10, then: 'leave', go() {} };
  Common.dlgMgr.show(panel);
  expect([panel.__star1, panel.__star2, panel.__star3].map(({ visible }) => visible)).toEqual([true, true, false]);
});

test('a dungeon without a row can still be left', () => {
  arrive(500);
  // No row has this id, so the run takes the present map for its own. No panel is shown, and the
  // loss leads straight out because there is no result to open.
  dungeons().onStepInfo(777, 1, 0, 0, 0, 180);
  dungeons().onDuplicateFail(777);
  expect(sent).toEqual(['exit']);
  expect(splitRewards('|1 4001 2 1')).toEqual([]);
});

test('whoever flies off from a map that opens for a while leaves it first', () => {
  for (const map of [TOWN, MapIdConst.WODLRBOSS_MAP]) {
    arrive(map);
    dungeons().toExit();
  }
  // There is no run on either map: the town sends nothing, and the other one counts as a dungeon
  // by its map alone.
  expect(sent).toEqual(['exit']);
});

test('the panel leads back to the fight, as long as there is one', () => {
  arrive(500);
  dungeons().onStepInfo(900101, 1, 0, 0, 0, 180);
  // Keeps the press from starting a real fight and counts it.
  const fights = vi.spyOn(Logics.autoFightLogic, 'star').mockReturnValue();
  const panel = stage.addChild(new DungeonTraceView());
  panel.__btnFight.event(Events.click);
  expect([panel.__btnFight.visible, fights.mock.calls.length]).toEqual([true, 1]);
  dungeons().onDuplicateFail(900101);
  expect(panel.__btnFight.visible).toBe(false);
  panel.destroy();
});
