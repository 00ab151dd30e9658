/*
 * Plays the road against one test server that is started for the whole file. The tests run in
 * order and lean on each other: the three floors won early are what the later tests of prizes,
 * hourly growth and the pass count on. Between them stand tests that feed progress straight into
 * the module and check what the views and dots make of it. Whatever the server answers is waited
 * for with `play.until` or `play.answered`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { FlyYuanbao } from '#game/ui/fly/FlyYuanbao';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { bigPrizes, DHTowerConst as C, prizeKey } from './road';
import { Climber } from './ui/Climber';
import { DaHuangTowerSkillsView, DaHuangTowerView, DHTowerZhanLingDialog } from './ui';

const { module } = feature;
const HOUR_MS = 3_600_000;
let play: TestPlay;
/**
 * Collects what would have been opened: the name of each dialog and the data given to it.
 */
const opened: [name: string, data: DungeonResult][] = [];
const held = (type: number): number => Logics.itemLogic.checkItemCountInPackage(type);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  await play.until(() => Game.player.level === 30);
  // The map's own refusals are switched off, so that going from floor to floor does not depend on
  // where the player stands.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, timeOverSuccussMap: () => false });
  // Dialogs are noted instead of opened, so no countdown runs: the test itself calls `go` when the
  // next floor is to begin.
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: DungeonResult) => void opened.push([name, data])) as never;
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

test('great prizes lie on each third floor, five to a page', () => {
  // The sixth prize opens the second page: 10 x ceil(6 / 5) is 20, and (5 % 5) + 1 is place 1,
  // which makes 21.
  expect([1, 5, 6].map(prizeKey)).toEqual([11, 15, 21]);
});

test('the figure runs up step by step, turned to the way, and stands still where it has come to; from the top it begins anew', () => {
  const places: unknown[] = [];
  const move = vi.spyOn(Showcase.prototype, 'move').mockImplementation((x, y, turn, action) => void places.push([Math.round(x), Math.round(y), turn, action]));
  const show = vi.spyOn(Showcase.prototype, 'show').mockReturnValue(undefined);
  const climber = new Climber(undefined);
  climber.stand(11);
  climber.climb(12);
  // A step takes 600 ms, so two ticks bring him to step 12; the other two find him at his goal and
  // add no move to the list.
  for (let half = 0; half < 4; half++) climber.tick(300);
  // Step 1 lies below step 12, so he starts again from point 0. After half a step he is at y 452,
  // midway between 454 and 450.
  climber.climb(1);
  for (let half = 0; half < 2; half++) climber.tick(300);
  expect(places).toEqual([
    [544, 315, -90, 'stand'], [489, 315, -90, 'run'], [434, 315, -90, 'stand'],
    [379, 452, 90, 'run'], [379, 450, 90, 'stand'],
  ]);
  for (const spy of [move, show]) spy.mockRestore();
});

test('one floor follows the other; after a lost line the same one goes on', async () => {
  // A day before the first floor takes nothing from what grows later.
  play.host.world.skip(25 * HOUR_MS);
  module.toQueryInfo();
  await play.answered();
  module.toFight();
  for (const floor of [1, 2, 3]) {
    await play.until(() => Logics.commonduplicateLogic.curCommonDuplicateConfig()?.difficulty === floor && !Logics.commonduplicateLogic.isOver);
    play.cheat('win');
    // The id is compared too, so that the dialog of an earlier floor cannot pass for this one.
    await play.until(() => opened.some(([name, data]) => name === 'DaHuangTowerNextView' && data.id === module.floors.id(floor)));
    // Taking the entry out leaves the list empty for the next floor.
    const [, won] = opened.pop()!;
    expect([won.seconds, won.then]).toEqual([3, 'next']);
    won.go();
  }
  // The last `go` has led on from floor 3, so the fourth is running without another press.
  await play.until(() => Logics.commonduplicateLogic.curCommonDuplicateConfig()?.difficulty === 4);
  const left = Logics.commonduplicateLogic.timeleft();
  play.host.world.skip(20_000);
  await play.reconnect();
  await play.until(() => Logics.commonduplicateLogic.curCommonDuplicateConfig()?.difficulty === 4);
  // The 20 seconds skipped must be missing from the time left after the new connection; one second
  // is allowed for rounding and delay.
  expect(Logics.commonduplicateLogic.timeleft()).toBeLessThanOrEqual(left - 19_000);
  // Floor 4 is left without a win, so three floors stay won. The later tests start from there.
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  expect(module.difficuty).toBe(3);
});

test('from the fourth floor on he is led to the first skill of the treasure that he lacks', () => {
  const view = new DaHuangTowerSkillsView();
  stage.addChild(view);
  const open = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  const running = vi.spyOn(Logics.funnyActLogic, 'running').mockReturnValue([{} as CommonActivityMainData]);
  // Each list holds the skills already known: none, one, two, then all four. The frame must move
  // on by one each time and vanish at the end.
  const led = [[], [5002], [5002, 5003], [5002, 5003, 5004, 5005]].map((known) => {
    Logics.commonLogic.fabaoSkillLev = Object.fromEntries(known.map((type) => [type, 1]));
    // The number of floors stays the same; telling it again makes the view look at the skills
    // anew.
    module.floors.onProgress([module.difficuty]);
    // With all four skills known the button is hidden and not pressed, which is why only three
    // calls are expected below.
    if (view.__btngo.visible) view.__btngo.event(Events.click);
    return [
      view.__btngo.visible,
      [view.__skill1, view.__skill2, view.__skill3, view.__skill4].findIndex(({ dataSource }) => (dataSource.data as { isShowFrame: boolean }).isShowFrame),
    ];
  });
  expect(led).toEqual([[true, 0], [true, 1], [true, 2], [false, -1]]);
  // The third one is had from the sponsors.
  expect(open.mock.calls).toEqual([[F.FABAO_NORMAL_SKILL, { part: 0 }], [F.FABAO_NORMAL_SKILL, { part: 1 }], [F.QUANMINZANZHU, 2]]);
  open.mockRestore();
  running.mockRestore();
  // With two floors won the button must stay hidden, even when the list of skills is emptied and
  // the progress is told again.
  module.floors.onProgress([2]);
  Logics.commonLogic.fabaoSkillLev = {};
  module.floors.onProgress([2]);
  expect(view.__btngo.visible).toBe(false);
  // Puts the progress back to three floors for the tests that follow.
  module.floors.onProgress([3]);
  view.destroy();
});

test('the next floor calls whoever meets both of its conditions', async () => {
  const row = module.floors.row(4)!;
  const [unmet, other] = conditionRows.ids();
  // Every condition counts as met except the first id of the table, so the outcome hangs on which
  // id the row is given.
  const complete = vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockImplementation((id) => id !== unmet);
  for (const [debuffparam1, calls] of [[unmet, false], [other, true]]) {
    Object.assign(row, { debuffparam1 });
    module.floors.onProgress([3]);
    await play.until(() => module.dots.has('next') === calls);
  }
  // The row belongs to the shared table, and floor 4 is entered again in the last test, so the
  // borrowed condition must go.
  Object.assign(row, { debuffparam1: undefined });
  complete.mockRestore();
});

test('after the third floor the climb waits once for the treasure\'s skill', () => {
  const close = vi.fn();
  const countdown = (Common.dlgMgr.getDialogByName = vi.fn().mockReturnValue({ close }));
  const isOnRoad = vi.spyOn(Logics.mapLogic, 'isDaHuangTowerFengShenMap').mockReturnValue(false);
  vi.spyOn(Logics.taskLogic, 'isTaskFinished').mockImplementation((id) => id === 4228);
  // Only the last case has both the third floor and the player on the road. The counts add up, so
  // 0, 0, 1 means that the countdown was closed just then.
  const closed = ([[3, false], [2, true], [3, true]] as const).map(([floor, isThere]) => {
    isOnRoad.mockReturnValue(isThere);
    module.floors.onProgress([floor]);
    return close.mock.calls.length;
  });
  expect([closed, countdown.mock.calls]).toEqual([[0, 0, 1], [['dahuangtower', 'DaHuangTowerNextView']]]);
  vi.restoreAllMocks();
});

test('the prize of floor 3 comes once; what grows by the hour is taken and grows anew', async () => {
  const told = vi.spyOn(play.there, 'tip');
  const { itemtype, itemnum } = bigPrizes.row(11)!;
  const before = held(itemtype);
  // These requests go past the module's own check, so the server has to decide: key 11 is paid
  // once, its repetition and key 12, for a floor not yet won, bring the two tips awaited below.
  for (const key of [11, 11, 12]) Game.commander.msgAction.fengshenRoad_Send(2, key);
  await play.until(() => told.mock.calls.length === 2 && module.isBigTaken(11));
  expect(held(itemtype)).toBe(before + itemnum);
  // Empties what has grown so far, so that the hour skipped next is all there is to measure.
  module.toAwardTime();
  await play.answered();
  play.host.world.skip(HOUR_MS);
  module.toQueryInfo();
  const { exp, diamonds } = module.hourOf(3);
  // The page is there before the answer is awaited, because its icons fly only when it hears the
  // growth event.
  const page = stage.addChild(new DaHuangTowerView());
  const icons = (): Sprite[] => page.children.filter((child) => child instanceof FlyYuanbao);
  await play.until(() => module.timeExp >= exp && icons().length);
  // A precision of -2 lets the experience differ by less than 50, since a little more time passes
  // than the hour; the ingots must match exactly.
  expect([module.timeExp, module.timeZuanshi]).toEqual([expect.closeTo(exp, -2), diamonds]);
  const silver = Game.player.emoney2;
  // None of it lies in the pack.
  const room = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  module.toAwardTime();
  // Experience starts growing again at once, so it is checked to be under a tenth of an hour's
  // worth and not to be zero.
  await play.until(() => module.timeExp < exp / 10 && Game.player.emoney2 === silver + diamonds);
  room.mockRestore();
  page.destroy();
});

test('what lies aside is for whoever has the pass, which takes its tokens and is told of once it is there', async () => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  opened.length = 0;
  // Without a pass a floor lays aside 10 and 2, which makes 30 and 6 for the three floors won.
  expect([module.saveYuanBao, module.saveSuiPian]).toEqual([30, 6]);
  // There is no pass yet, so the request brings a tip and the amounts stay for later.
  module.toAwardSavePrize();
  await play.until(() => told.mock.calls.length === 1);
  // Tops the tokens up to exactly 98, the cost of the first level, so that none may be left
  // afterwards.
  play.cheat(`give ${C.ZLId} ${98 - held(C.ZLId)}`);
  await play.until(() => held(C.ZLId) === 98);
  module.toUpLevBattlePass();
  // Checked before anything is awaited: the dialog must not open on the press, only on the
  // server's answer.
  expect(opened).toEqual([]);
  await play.until(() => module.battlePassLev === 1 && opened.length);
  expect([opened[0][0], held(C.ZLId)]).toEqual(['DHTowerGetZLDialog', 0]);
  module.toAwardSavePrize();
  await play.until(() => module.saveSuiPian === 0 && held(C.lossItem[0]) === 6);
  // Four times at most, whatever is paid.
  for (let i = 0; i < 5; i++) play.host.world.pay('Mai', C.ZLBuyPrice, C.ZLGiftId);
  const dialog = stage.addChild(new DHTowerZhanLingDialog());
  // Read before the payments are awaited, while the dialog still shows that none was bought.
  const sells = !dialog.__btnBuy.disabled;
  // Five payments bring four lots of 98 tokens, 392 in all; the fifth adds nothing.
  await play.until(() => held(C.ZLId) === 4 * 98 && module.battlePassBuyNum === 4);
  await play.until(() => dialog.__btnBuy.disabled);
  expect(sells).toBe(true);
  dialog.destroy();
  // From now on each floor lays aside half as much again.
  module.floors.enter(4);
  await play.until(() => play.there.room?.copy);
  play.cheat('win');
  await play.until(() => module.saveYuanBao > 0);
  // The earlier amounts were taken, so this is floor 4 alone: 10 and 2 with 50 percent on top are
  // 15 and 3.
  expect([module.saveYuanBao, module.saveSuiPian]).toEqual([15, 3]);
});
