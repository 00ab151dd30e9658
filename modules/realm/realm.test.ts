/*
 * Plays the realm feature against a sandbox server, from the first tasks up to the highest level.
 * All tests share one play and one module, and each goes on from the level, pellets and map that
 * those before it left, so their order matters. Cheats bring the server into a state, play.until
 * waits for the client to learn of it, and windows and tips are recorded instead of shown.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { WorldEvent } from '#game/WorldEvent';
import { levelsOf } from '#sandbox/server/levels';
import { demandOf } from '#sandbox/tables/conditionalunlocking.realm';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as realm from './index';
import { RealmModule } from './RealmModule';
import { ReamlView1 } from './ui/ReamlView1';

countsBy('upmoxiulev');

const { module } = realm;
/**
 * The arguments of each openByName call, newest last.
 */
const opened: unknown[][] = [];
/**
 * Works only once showSystemTips is mocked in beforeAll; a test that counts tips has to clear the
 * mock first.
 */
const told = (): string[] => vi.mocked(Logics.messageLogic.showSystemTips).mock.calls.map(([text]) => String(text));
let play: TestPlay;

beforeAll(async () => {
  // The play has to exist before mayTravel is called, whose isDuplicate reads the room from it.
  play = await startPlay();
  // With null for the open dialog, the module's closeDialog has nothing to close.
  Object.assign(Common.dlgMgr, { openByName: (...values: unknown[]) => void opened.push(values), getDialogByName: () => null });
  mayTravel();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  play.cheat('level 60');
  play.open(realm);
  await play.answered();
});
afterAll(() => play.stop());

/** A login brings the map anew. */
const mayTravel = (): void =>
  void Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, isDuplicate: () => play.there.room!.copy !== 0, cancelAutoRun() {} });
const level = (): number => Logics.commonLogic.realmlevel;

test('tasks are handed in one by one; then lightning strikes, and the next realm is reached outside again', async () => {
  module.breakThrough();
  // Nothing of what the server decides is taken from the client's word.
  for (const ask of [() => module.proxy.toEnter(), () => module.proxy.finishTask(4), () => module.proxy.uplev()]) ask();
  await play.answered();
  // The single tip comes from breakThrough; the three bare requests went past the module's own
  // checks and still moved nothing.
  expect([told(), level(), play.there.room!.copy, module.isReady]).toEqual([['Điều kiện không đủ, không thể Đột Phá'], 0, 0, false]);
  module.tofinishTask(1);
  await play.until(() => Logics.commonLogic.moxiuMask === 1);
  expect(module.isReady).toBe(false);
  module.tofinishTask(2);
  await play.until(() => module.isReady && Logics.commonLogic.realmTaskIsCompelete);
  // The first realm calls whoever has done all, whatever his own level.
  const mortal = Object.assign(realms.row(0)!, { needlev: 999 });
  // With needlev at 999 isReady fails, yet the dot stays lit because at realm level 0 isWaiting
  // asks only that all tasks are handed in.
  expect([module.isReady, module.hub.pages[0].dot!()]).toEqual([false, true]);
  Object.assign(mortal, { needlev: 0 });

  const outside = play.there.room!.id;
  const asked = vi.spyOn(module.proxy, 'toEnter');
  // Two quick presses are one.
  module.breakThrough();
  // Comes before LEAVES_MS has run out, so the first press has not sent its request yet.
  module.breakThrough();
  await play.until(() => play.there.room!.id === MapIdConst.REALMDUJIEMAP);
  expect(asked).toHaveBeenCalledOnce();
  // A lost line leads out, and the tribulation has to be stood again.
  await play.reconnect();
  mayTravel();
  expect([play.there.room!.id, level()]).toEqual([outside, 0]);
  module.breakThrough();
  await play.until(() => play.there.room!.id === MapIdConst.REALMDUJIEMAP);
  play.there.world.skip(18_000);
  await play.until(() => level() === 1);
  // Levels 0 and 1 belong to different realms, hence the big window and isNewRealm. The new
  // level's tasks are still open, so isReady is false again.
  expect([opened.at(-1), module.isNewRealm, module.isReady]).toEqual([['realm', 'RealmBigBreakDialog', 1], true, false]);
  Game.commander.duplicate.toExit();
  await play.until(() => play.there.room!.id === outside);
});

test('within a realm it takes a request alone, once the role is far enough', async () => {
  play.cheat('realmtasks');
  await play.until(() => module.isReady);
  module.breakThrough();
  // Levels 1 and 2 share a realm, so breakThrough sends uplev and no map is entered.
  await play.until(() => level() === 2);
  expect(opened.at(-1)).toEqual(['realm', 'RealmSmallBreakDialog', 2]);
  play.cheat('realmlevel 3');
  await play.until(() => module.curLev === 3);
  play.cheat('level 54');
  play.cheat('realmtasks');
  await play.until(() => Logics.commonLogic.moxiuMask === 3);
  // Both tasks are in (mask 3), so only the role's level 54 holds it back; at 55 it is ready.
  expect(module.isReady).toBe(false);
  module.proxy.toEnter();
  await play.answered();
  play.cheat('level 55');
  await play.until(() => module.isReady);
  // The toEnter sent at level 54 must not have led into the tribulation.
  expect(play.there.room!.copy).toBe(0);
});

test('whoever is not there yet is led on from every task of every realm', () => {
  const tasks = realms.rows().flatMap(({ cond1, cond2, cond3, cond4 }) => [cond1, cond2, cond3, cond4].filter(Boolean));
  const rows = [...new Set(tasks)].map((id) => conditionRows.row(id!)!);
  // A condition needs a realmjump or a function to lead on; the descriptions of those with neither
  // would show up in the failure.
  expect(rows.filter((row) => !row.realmjump && !row.function).map(({ desc }) => desc)).toEqual([]);
});

test('a demand of a million falls to 414,720: two were faster, three days have passed; the least stays', async () => {
  const demand = (): number => Logics.commonLogic.getVLFinishNum(conditionRows.row(demandOf(12)));
  play.cheat('realmlevel 12');
  await play.until(() => module.curLev === 12 && demand() === 1_000_000);
  play.cheat('realmfaster 2 2');
  // Two players have passed the task: 1,000,000 x 0.9 x 0.9 = 810,000.
  await play.until(() => demand() === 810_000);
  // Told of another level, it concerns nobody here.
  module.onPassed(112, 50);
  play.there.world.skip(3 * 86_400_000);
  // setDemands counts the days by the client's idea of server time, so that has to catch up with
  // the skipped clock first.
  await play.until(() => Math.abs(Common.timMgr.serverTime - play.there.world.nowMs) < 60_000);
  module.execute(WorldEvent.midNight, []);
  // Three days take 0.8 x 0.8 x 0.8 = 0.512 of 810,000, which is 414,720. The key 112 meant level
  // 11, slot 2, and was ignored on level 12.
  expect(demand()).toBe(414_720);
  play.there.world.skip(9 * 86_400_000);
  await play.until(() => Math.abs(Common.timMgr.serverTime - play.there.world.nowMs) < 60_000);
  module.execute(WorldEvent.midNight, []);
  // After twelve days the formula alone would give about 55,663, so here the least demand holds.
  expect(demand()).toBe(300_000);
});

test('pellets make the player stronger for good, and without one he reads it', async () => {
  // Kept for the comparison at the end, which works only because play.there.strength is a
  // different object by then.
  const { strength } = play.there;
  const asked = vi.spyOn(module.proxy, 'queryMedecine');
  expect(module.toeat()).toBe(false);
  expect(told().at(-1)).toBe('Không đủ Thần Đan Cảnh Giới');
  play.cheat('realmpellets 2');
  await play.until(() => module.hasPellet);
  for (const eaten of [1, 2]) {
    asked.mockClear();
    // True even for the last pellet: toeat looks at the held amount right after sending, before
    // the server has taken it away.
    expect(module.toeat()).toBe(true);
    // A server tells how many it were only when asked.
    await play.until(() => Logics.commonLogic.realmMedecine === eaten && module.hasPellet === (eaten < 2) && asked.mock.calls.length);
  }
  expect([play.there.strength.atk - strength.atk, play.there.strength.life - strength.life]).toEqual([5000, 50_000]);
});

test('as long as the button is held, one pellet is eaten after the other; without one he reads it once', async () => {
  const { realmMedecine: before } = Logics.commonLogic;
  play.cheat('realmpellets 5');
  await play.until(() => module.hasPellet);
  vi.spyOn(Common.tipsManager, 'register').mockReturnValue();
  const page = stage.addChild(new ReamlView1());
  vi.mocked(Logics.messageLogic.showSystemTips).mockClear();
  page.__btnPelletQ.event(Events.mouseDown);
  // The tip marks the end, as it comes only when a press finds no pellet left. The button is never
  // released.
  await play.until(() => told().length);
  await play.answered();
  expect([Logics.commonLogic.realmMedecine - before, told()]).toEqual([5, ['Không đủ Thần Đan Cảnh Giới']]);
  page.removeSelf();
});

test('a short press eats one pellet, wherever it ends', async () => {
  const { realmMedecine: before } = Logics.commonLogic;
  play.cheat('realmpellets 4');
  await play.until(() => module.hasPellet);
  const page = stage.addChild(new ReamlView1());
  for (const [i, end] of [Events.mouseUp, Events.mouseOut].entries()) {
    page.__btnPelletQ.event(Events.mouseDown);
    page.__btnPelletQ.event(end);
    await play.until(() => Logics.commonLogic.realmMedecine > before + i);
    // Real time passes here, so that a press which had not ended would go on to eat more than one.
    await new Promise((done) => { setTimeout(done, 600); });
    await play.answered();
    expect(Logics.commonLogic.realmMedecine - before).toBe(i + 1);
  }
  vi.mocked(Logics.messageLogic.showSystemTips).mockClear();
  // Holding the button uses up the two pellets that are left; a held pellet would keep the page's
  // dot lit in the last test.
  page.__btnPelletQ.event(Events.mouseDown);
  await play.until(() => told().length);
  await play.answered();
  page.removeSelf();
});

test('nobody leaves a dungeon for the tribulation', async () => {
  // The request is swallowed, so the role stays where it is.
  const asked = vi.spyOn(module.proxy, 'toEnter').mockReturnValue().mockClear();
  const inside = vi.spyOn(Logics.mapLogic, 'isDuplicate').mockReturnValue(true);
  vi.mocked(Logics.messageLogic.showSystemTips).mockClear();
  module.toEnterDup();
  expect(told()).toHaveLength(1);
  inside.mockReturnValue(false);
  module.toEnterDup();
  await play.until(() => asked.mock.calls.length);
  expect([asked.mock.calls.length, told().length]).toEqual([1, 1]);
  asked.mockRestore();
  // Replaces the mocked isDuplicate, which would otherwise go on answering false.
  mayTravel();
});

test('whoever lost his line as he reached a realm is still led out of the tribulation', async () => {
  Object.assign(Logics.mapLogic, { mapId: MapIdConst.REALMDUJIEMAP });
  opened.length = 0;
  const state = { level: module.curLev, taskMask: 0, openTime: 0 };
  module.onState(state);
  expect(opened).toEqual([]);
  module.onState({ ...state, level: state.level + 1 });
  expect(opened).toEqual([['realm', 'RealmBigBreakDialog', state.level + 1]]);
  // Off the map first, so that going back to the old level opens no window.
  Object.assign(Logics.mapLogic, { mapId: 0 });
  module.onState(state);
});

test('an answer about a level that no table has changes nothing', async () => {
  const before = module.curLev;
  module.onLevel(999, 15);
  // onLevel asks for the state before it gives up on the unknown level, and that answer has to be
  // in before comparing.
  await play.answered();
  expect([module.curLev, level(), levelsOf(play.there.saved).realm]).toEqual([before, before, before]);
});

test('on the highest level no task calls any more', async () => {
  play.cheat('level 300');
  play.cheat('realmlevel 144');
  await play.until(() => module.curLev === 144 && module.hub.pages[0].dot!());
  // Before the server has told what was handed in, none does either.
  expect(new RealmModule().hub.pages[0].dot!()).toBe(false);
  play.cheat('realmlevel 145');
  await play.until(() => module.curLev === 145);
  // There is no row 146, so hasAllHandedIn is false whatever the tasks say.
  expect(module.hub.pages[0].dot!()).toBe(false);
});
