/*
 * Plays through the opening of the thunder gear tab: hidden at first, then shown but refused, then
 * open. Cheats hand out the gear, and the test waits for each change to arrive before it looks at
 * the page, the dots and the view.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { isShown } from '#game/module/hub';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { opens } from './opens';
import { ThunderEquipView } from './ui';

const [page] = opens.pages![GameFunNumber.PROFILE_BASE];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  // The module manager is made to know just this page, so the other modules need not be loaded.
  Object.assign(Common.moduleMgr, { pagesFor: () => [page], isKnown: () => true });
  play.open({ module });
});
afterAll(() => play.stop());

test('eight pieces of fire gear show the tab of thunder gear, eight at the top open it; nothing waits there before', async () => {
  const { profileLogic } = Logics;
  play.cheat('gear thunder 1 100');
  // The eighth piece must be worn and a raise must be waiting. Otherwise the missing dot further
  // down would prove nothing.
  await play.until(() => Logics.itemLogic.itemEquip.has(module.positions[7]) && module.steps.up!.waiting().length);
  expect(isShown(page)).toBe(false);
  play.cheat('gear fire 9');
  await play.until(() => profileLogic.onEquipAllFireEquip());
  // Counted by hand, so that the check does not read an older result: the tab is visible, but
  // while it refuses no dot may show.
  module.dots.count();
  expect([isShown(page), page.refusal!(), module.dots.any]).toEqual([true, 'Trang bị Liệt Hỏa phải đạt cấp tối đa trước', false]);
  play.cheat('gear fire 10');
  await play.until(() => module.dots.has('up'));
  expect(page.refusal!()).toBeUndefined();
  // Worn pieces say themselves that they can be raised.
  const view = stage.addChild(new ThunderEquipView());
  // The view fills its items with time, so some must pass before their data is read.
  pass(100);
  expect([view.__item1, view.__item8].map(({ dataSource }) => dataSource.isShowUpTag)).toEqual([true, true]);
  view.removeSelf();
});
