/*
 * Plays the challenge against a test server, from the first fight to sweeping, buying a second
 * prize and using tokens. The tests share one player and build on each other: fights used, tickets
 * and stars left by one are the starting point of the next, so their order matters. What the
 * client refuses is checked through the module, and what the server refuses by sending orders past
 * it.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { harvestOrders } from '#sandbox/tables/itemtype.dungeons';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { ShengJieChallengeDialog } from './ui';

countsBy('duplicate');

const { module } = feature;
/**
 * Counted by hand through the tests: five are given, two go on fights, one is added and four are
 * spent on the sweep.
 */
const TICKET = 980_000_207;
const [RIDE_PILL, WEAPON_PILL] = [950_000_101, 950_000_301];
let play: TestPlay;
/**
 * Clearing starts the count at zero for each caller. The list returned is the live one, so its
 * length grows with each later refusal by the server.
 */
const refusals = () => vi.spyOn(play.there, 'tip').mockClear().mock.calls;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  play.cheat('give 970011014 1');
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_011_014));
  Game.commander.duplicate.toActivateHighYieldToken(4);
  await play.answered();
  play.open(feature);
  // Travel is made always possible, so that no check about the map stops a fight.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun: () => undefined, timeOverSuccussMap: () => false });
  // He asks for no questions.
  vi.spyOn(Logics.notifyLogic, 'getModelType').mockReturnValue(3);
  await play.until(() => module.lines.get(1));
});
afterAll(() => play.stop());

/** Wins a stage so many seconds after it began. */
async function win(stage: number, seconds: number): Promise<void> {
  // Compared after the fight, to show that both presses together used one chance.
  const before = module.fightsOf(1);
  // Two quick presses use up one try.
  module.toFight(1, stage);
  module.toFight(1, stage);
  // The second press has no effect of its own; what counts is that the server has put the player
  // into the dungeon.
  await play.until(() => play.there.room?.copy);
  await play.answered();
  // The server's clock is moved on rather than waited for; it counts in milliseconds.
  play.host.world.skip(1000 * seconds);
  play.cheat('win');
  await play.until(() => Logics.commonduplicateLogic.isOver);
  await play.answered();
  expect(module.fightsOf(1)).toBe(before + 1);
  Game.commander.duplicate.toExit();
  // The next fight can start only from outside, so leaving is waited for as well.
  await play.until(() => !play.there.room?.copy);
}

test('three stars open the next stage; the first fight of a day is free, a fourth there is none', async () => {
  expect([module.suggested(1), module.getFightChanceCount(1), module.getFreeChallengeCount(1)]).toEqual([1, 3, 1]);
  // 90 seconds is over the limit of 60 but not over 120, so the stage gives two stars and stage 2
  // stays closed.
  await win(1, 90);
  await play.until(() => module.stars(1, 1) === 2);
  expect([module.suggested(1), Logics.itemLogic.checkItemCountInPackage(RIDE_PILL)]).toEqual([1, 2]);
  // Without a ticket the client offers one, and the server takes nobody in.
  module.toFight(1, 1);
  // Listened to only after the press above, so just the answers to orders sent straight to the
  // server are counted.
  const told = refusals();
  // Entering through the line itself passes by the checks of toFight, and the server has to
  // refuse: the free fight is gone and there is no ticket.
  module.lines.get(1)!.enter(1);
  await play.until(() => told.length === 1);
  play.cheat(`give ${TICKET} 5`);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(TICKET) === 5);
  await win(1, 10);
  await play.until(() => module.stars(1, 1) === 3);
  // Three stars open stage 2, and because it is open stage 1 cannot be swept.
  expect([module.suggested(1), module.lockOf(1, 2), module.canWipe(1, 1)]).toEqual([2, undefined, false]);
  // Stage 3 is closed while stage 2 has no stars, and stage 2 cannot be swept before it is won;
  // these two refusals bring the count from one to three.
  module.lines.get(1)!.enter(3);
  Game.commander.duplicate.toQuickfight(1, 2, 1);
  await play.until(() => told.length === 3);
  await win(2, 10);
  // The three fights of the day are used up, so this one is refused although tickets are left.
  module.lines.get(1)!.enter(2);
  await play.until(() => told.length === 4);
  expect([module.getFightChanceCount(1), module.getFightChanceCount(2), Logics.itemLogic.checkItemCountInPackage(TICKET)]).toEqual([0, 3, 3]);
});

test('a link opens the line that it names; of one that is closed he is told', async () => {
  await play.until(() => !module.checkNotifyByType(1) && !module.dots.has('lines', 1));
  Object.assign(Common.moduleMgr, { isKnown: () => true });
  const isOpen = vi.spyOn(module, 'isLineOpen').mockImplementation((line) => line < 4);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => undefined);
  const shown = [3, 4, null].map((line) => {
    const dialog = stage.addChild(Object.assign(new ShengJieChallengeDialog(), { data: line }));
    const tab = dialog.__tabList.selectedIndex;
    dialog.destroy();
    return [tab, told.mock.calls.length];
  });
  // Later tests need the real answers again.
  for (const spy of [isOpen, told]) spy.mockRestore();
  // Without a line it begins where a fight waits.
  expect(shown).toEqual([[2, 0], [1, 1], [1, 1]]);
});

test('what is next opens once after a fight, and at no later change of the map', () => {
  // Only the calls are counted; no window opens.
  const opened = vi.spyOn(module, 'openDlg').mockReturnValue(undefined as never);
  // As if the run were still going on, so that openAfterRun merely remembers the wish.
  const runs = vi.spyOn(Logics.commonduplicateLogic, 'isRunning', 'get').mockReturnValue(true);
  module.openAfterRun();
  // The first round changes no map and shows that nothing has opened yet. The second opens it, the
  // third no longer does.
  const times = [0, 1, 2].map((changes) => (changes && module.onMapChanged(), opened.mock.calls.length));
  for (const spy of [opened, runs]) spy.mockRestore();
  expect(times).toEqual([0, 1, 1]);
});

test('what was won can be had once more for KNB, and is swept where the line ends', async () => {
  const pills = Logics.itemLogic.checkItemCountInPackage(RIDE_PILL);
  const money = Game.player.baseemoney;
  const refused = refusals();
  // The id names stage 1 although stage 2 was fought last; only the line in it counts. The second
  // press must not cost another 200 KNB.
  module.toBuyPrize(module.lines.get(1)!.id(1), 1);
  module.toBuyPrize(module.lines.get(1)!.id(1), 1);
  await play.until(() => Game.player.baseemoney === money - 200 && Logics.itemLogic.checkItemCountInPackage(RIDE_PILL) === pills + 6);
  await play.answered();
  expect(refused).toEqual([]);
  // Sent past the module, a second purchase of the same prize is refused by the server.
  Game.commander.duplicate.toBuyPrize(1, 1);
  await play.until(() => refused.length === 1);
  // The next stage asks for a realm.
  play.cheat('stars 2 4');
  // Stage 4 has its three stars and stage 5 is still locked, which is just what canWipe asks for.
  await play.until(() => module.canWipe(2, 4));
  // The fifth GM level brings two fights more, also to those that are counted elsewhere.
  play.cheat('gm 3');
  await play.until(() => Logics.commonLogic.sjslTimes === 1 + 3 * 4);
  play.cheat('gm 5');
  await play.until(() => Logics.commonLogic.sjslTimes === 2 + 3 * 5);
  play.cheat(`give ${TICKET} 1`);
  await play.until(() => module.getFightChanceCount(2) === 5 && Logics.itemLogic.checkItemCountInPackage(TICKET) === 4);
  module.toFight(2, 4, true, 5);
  await play.until(() => module.getFightChanceCount(2) === 0);
  // Five wins at 12 pills each.
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(WEAPON_PILL) === 60);
  // The button that sweeps all that is left says that nothing is.
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  module.toFight(2, 4, true, 0);
  expect(told).toHaveBeenLastCalledWith('Đã hết lượt khiêu chiến hôm nay');
  // The sweep was paid in tickets alone; the only KNB spent is that for the second prize.
  expect(Game.player.baseemoney).toBe(money - 200);
});

test('a token told of before the feature was there counts', async () => {
  play.cheat('stars 4 1');
  await play.until(() => module.stars(4, 1) === 3);
  // The token alone adds exactly 50, so more than 50 shows that the drop of the stage is counted
  // too.
  expect(module.amountOf(4)).toBeGreaterThan(50);
});

test('an order whose time is over helps nobody', async () => {
  const { bag, world } = play.there;
  const order = harvestOrders.first + 1;
  bag.give(order);
  // An order that ends at this very moment already counts as over.
  bag.items.find(({ type }) => type === order)!.endsMs = world.nowMs;
  const told = vi.spyOn(play.there, 'tip').mockClear();
  Game.commander.duplicate.toActivateHighYieldToken(2);
  await play.answered();
  expect([told.mock.calls, Logics.commonLogic.highYieldToken[2]]).toEqual([[['Lệnh bài đã hết hạn']], false]);
});
