/*
 * Checks the pyramid's page with stubbed messages and bag: a prize is not lost when the page is
 * left, the question for KNB closes with the page, and experience grows by the level that the
 * server has told. The answers of the server are imitated by dispatching its events.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import * as screens from '#game/module/screens';
import { CommonDivinationBuyDialog } from '#game/ui/buy/CommonDivinationBuyDialog';
import { testScreens } from '#game/ui/testScreens';
import { PyramidContent, prizeAt } from './contents';
import { module } from './index';
import { PyramidView1 } from './ui';

// The next test must find the real functions again, as the spies sit on objects that all tests
// share.
afterEach(() => void vi.restoreAllMocks());

test('who leaves the pyramid before his prize shows sees it all the same, once', () => {
  testScreens({ itemtype: {}, virtualitem: {} });
  const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
  const toSendPyramid = vi.fn();
  Object.assign(Game.commander, { msgAction: { toSendPyramid, toQueryCommonActInfo() {} } });
  // Nine keys against a cost of 1, so the click sends the turn at once and no question for KNB
  // comes up.
  vi.spyOn(Logics.itemLogic, 'checkItemCountInPackage').mockReturnValue(9);
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  const record = sampleActivity(GameFunNumber.ZMKH, PyramidContent.board);
  Object.assign(record, { myvalue: 1, myvalue2: 0 });
  const [row] = record.rewards();
  // A turn in layer 1 costs one key, and the first three cells hold 10, 20 and 30 of item 5.
  Object.assign(row, { items1: '1*1', itemsStr: '5*10,5*20,5*30' });
  const page = stage.addChild(Object.assign(new PyramidView1(), { data: record }));
  page.__btn.event(Events.click);
  expect(toSendPyramid).toHaveBeenCalledOnce();
  // The turn stops at cell 2, counted from 1, which holds 20 of item 5. The prize is still held
  // back at this point.
  Common.evtMgr.dispatch(ModuleEvent.onRotaInfo, 2);
  expect(opened.mock.calls).toEqual([]);
  // Leaving the page brings up the prize that was waiting, as 5-20.
  page.removeSelf();
  expect(opened.mock.calls).toEqual([['CommonAwardDialog', ['5-20']]]);
  // Coming back and destroying the page must not show the same prize a second time, so the count
  // stays at one.
  stage.addChild(page).destroy();
  expect(opened).toHaveBeenCalledOnce();
});

test('the question for KNB goes with the pyramid: nobody pays for a turn that he does not see', () => {
  testScreens({ itemtype: { 1: { id: 1, name: 'Xẻng' } }, virtualitem: {} });
  // Enough to pay for the missing key, so that the click leads to the question.
  Object.assign(Game.player, { baseemoney: 9000 });
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  const record = Object.assign(sampleActivity(GameFunNumber.ZMKH, PyramidContent.board), { myvalue: 1, myvalue2: 0, item: '1' });
  Object.assign(record.rewards()[0], { items1: '1*1', itemsStr: '5*10,5*20' });
  let question: CommonDivinationBuyDialog | undefined;
  // The real dialog is opened in place of the shared one, so that its isPopup can be watched.
  vi.spyOn(screens, 'openShared').mockImplementation((_name, data) => { question = Common.dlgMgr.open(CommonDivinationBuyDialog, data as never); });
  const page = stage.addChild(Object.assign(new PyramidView1(), { data: record }));
  page.__btn.event(Events.click);
  expect(question?.isPopup).toBe(true);
  page.destroy();
  expect(question?.isPopup).toBe(false);
});

// The player is at level 90, but the server has told level 10, and the prize must follow the
// latter.
test('experience in the pyramid counts what the level is worth that the server has told for the day', () => {
  testScreens({ levupexp: { 10: { id: 10, standardexp: 50 }, 90: { id: 90, standardexp: 900 } } });
  Object.assign(Game.player, { level: 90 });
  // Without this the module would not hear the answer dispatched below.
  module.initModule();
  const [row] = sampleActivity(GameFunNumber.ZMKH, PyramidContent.board).rewards();
  Object.assign(row, { itemsStr: '7*2' });
  // param1 is 4, the act that the module accepts; param2 is the level.
  Common.evtMgr.dispatch(ModuleEvent.onPyramidQuery, { param1: 4, param2: 10, param3: 0, param4: 0, param5: 0 } as ActionAnswer);
  // 2 times the 50 of level 10 make 100; by the player's own level it would be 1800.
  expect(prizeAt(row, 1)).toEqual({ item: 7, num: 100 });
});
