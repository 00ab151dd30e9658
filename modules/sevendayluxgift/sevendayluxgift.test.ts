/*
 * Plays the daily gifts through the client module against a test server. The tests run in order on
 * one player, so each finds what the earlier ones left: gift 3, taken in the first, is what the
 * server must refuse in the third. Most waiting is done by asking until the client has heard the
 * answer.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { DAY_MS } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import { GiftAct, giftOf } from './gifts';
import * as script from './index';
import { opens } from './opens';
import { module } from './SevenDayLuxGiftModule';

let play: EventPlay;
/**
 * Openings are counted here and no dialog is built.
 */
const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
const openings = (): number => opened.mock.calls.filter(([fun]) => fun === GameFunNumber.SEVENDAYLUXGIFT).length;

beforeAll(async () => {
  play = await startEvents();
  Object.assign(Logics.progressLogic, { afterFirstSteps: (run: () => void) => run() });
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, use: (screen: unknown) => void) => use(Object) });
  play.cheat('serverday 3');
  play.cheat('level 12');
  await play.until(() => Common.timMgr.openServerDay === 3);
  play.open(script);
});
afterAll(() => play.stop());

test('the page opens by itself while today\'s gift waits: once, also when the line was lost, and not once it was taken', async () => {
  await play.until(() => openings() === 1);
  const comesBack = async (): Promise<void> => {
    await play.reconnect();
    module.execute(WorldEvent.loginOk, []);
    await play.answered();
    // The page opens 500 ms after the answer, so a shorter wait could miss a second opening.
    await new Promise((done) => { setTimeout(done, 700); });
  };
  await comesBack();
  expect(openings()).toBe(1);
  const end = Logics.commonLogic.sevenDayLuxActEndTime;
  // On day 3 the gift of day 1 can still be had and that of day 4 not yet.
  expect([Math.round((end - play.host.world.midnightMs) / DAY_MS), module.checkCanGain(1), module.checkCanGain(4)]).toEqual([4, true, false]);
  module.toGetAward(3);
  // Day 4 is still ahead, so the module refuses this one itself.
  module.toGetAward(4);
  await play.until(() => module.checkHasGain(3));
  await comesBack();
  // Gift 2 still waits, yet the page stays shut: its opening asks for today's gift alone.
  expect([openings(), module.checkHasGain(3), module.checkCanGain(2)]).toEqual([1, true, true]);
});

test('the page hears of a new day, though the answer tells the same', async () => {
  const page = { dataChanged: vi.fn() };
  // Day 4 gives false before and may give true after midnight while the mask stays the same, so
  // the page must be woken by the answer itself and not by a changed mask.
  workOut(page, () => module.checkCanGain(4));
  module.execute(WorldEvent.midNight, []);
  await play.until(() => page.dataChanged.mock.calls.length > 0);
});

test('the server gives no gift twice, and none before its day', async () => {
  const told = vi.spyOn(play.there, 'tip');
  // Sent past the module's own checks to reach the server: 3 is taken, 4 is too early and 99 is no
  // day of the week. Three refusals are awaited, and the save still holds 3 alone.
  for (const day of [3, 4, 99]) Game.commander.msgAction.sevenDayLuxGiftMsg(GiftAct.take, day);
  await play.until(() => told.mock.calls.length === 3);
  expect(play.there.saved.features.sevendayluxgift).toEqual({ taken: [3] });
});

test('what was left of the gifts can be had after the week, until the end that the server tells', async () => {
  play.cheat('serverday 9');
  await play.until(() => Common.timMgr.openServerDay === 9);
  await play.answered();
  const [{ when }] = opens.pages![GameFunNumber.FULIHALL]!;
  // Day 9 is past the week, so the end time decides: a day ahead keeps the page, a day behind
  // removes it.
  expect([DAY_MS, -DAY_MS].map((left) => {
    Logics.commonLogic.sevenDayLuxActEndTime = Common.timMgr.serverTime + left;
    return when!();
  })).toEqual([true, false]);
});

test('a day brings what its card shows where its row names no more', () => {
  // Without items the card's text is the gift; with them they replace it and are not added to it.
  expect([giftOf({ showitem: '980000930*3', items: undefined }), giftOf({ showitem: '980000930*3', items: '5*188' })]).toEqual([
    [{ item: 980000930, num: 3 }],
    [{ item: 5, num: 188 }],
  ]);
});

test('the gifts stand there from the first day to the seventh', () => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  const isThere = [0, 1, 7, 8].map((day) => {
    today.mockReturnValue(day);
    return module.isInActTime();
  });
  // The getter is shared with everything else that asks for the day, so it has to be given back.
  today.mockRestore();
  expect(isThere).toEqual([false, true, true, false]);
});
