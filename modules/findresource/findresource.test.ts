/*
 * Plays the feature against a running test world: cheats set up what was missed, the module asks
 * for it back, and bag, KNB and remaining times are compared before and after. One play is shared
 * by the whole file and the tests build on each other, so their order matters: the first uses up
 * the dreams, which is why the second finds only kind 2. Waiting with `until` is needed because
 * the module learns of changes only through answers. Edge cases that are hard to bring about in
 * the world are made with spies, which must be restored before the next test.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { levels } from '#game/player/levels';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { mallGoods } from '#game/shop/UnrushInfo';
import { WorldEvent } from '#game/WorldEvent';
import * as dreams from '#modules/shengjiechallenge/index';
import { ticketGoods } from '#game/shop/UnrushInfo';
import { levelHints } from '#modules/task/levelHints';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { Way } from './FindResourceModule';
import { isHoliday } from './holiday';
import * as feature from './index';
import { MissedAct, type MissedRow, missedRows } from './missed';
import { FindResourceBuyDialog } from './ui';

countsBy('findresources', 'duplicate', 'shoppingmall');

const { module } = feature;
const TICKET = 980_000_207;
/**
 * The module reads the ticket's item from this same row, so the dreams and the ticket stand or
 * fall together.
 */
const DREAM = 11;
let play: TestPlay;
const opened: string[] = [];

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  await play.until(() => Game.player.level === 80);
  // No window is really opened: the names are only collected in `opened`, which later tests read.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use(Object as never);
  play.open(dreams);
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

const row = missedRows;
/**
 * Gives 0 for a kind that no answer has told of yet, since `infoOf` then falls back to an empty
 * record. The id must be in the table.
 */
const left = (id: number): number => module.infoOf(row.row(id)!).uncompleteTimes;

test('yesterday\'s dreams come back for a ticket each, or for KNB besides and twice the prize', async () => {
  const { bag } = play.there;
  expect([left(DREAM), module.rows()]).toEqual([0, []]);
  // Filled at login from the rows that name an `itemid`.
  expect(Logics.itemLogic.findResourceBox).toEqual({ 980000715: 3 });
  play.cheat('stars 1 2');
  play.cheat('serverday 3');
  Logics.execute(WorldEvent.midNight);
  // The new records come as answers, so nothing can be expected right after midnight.
  await play.until(() => left(DREAM) === 3);
  const [prize] = module.prizeOf(row.row(DREAM)!, Way.normal);
  // Two of them for KNB are told as what comes below.
  expect([prize.num, module.prizeOf(row.row(DREAM)!, Way.paid, 2)[0].num]).toEqual([6, 2 * 12]);
  // KNB is not part of the simple way, so the ticket is the one thing that is short.
  expect(module.refusal(row.row(DREAM)!, Way.normal, 1)).toEqual({ item: TICKET, num: 1 });
  // A ticket costs 100 KNB in the mall: who has them is called there, and shown it.
  const dream = row.row(DREAM)!;
  const sold = vi.spyOn(Logics.shopLogic, 'open').mockReturnValue();
  const knbBefore = Game.player.baseemoney;
  // Without a ticket its mall price of 100 KNB stands in for it. The simple way is thus in reach
  // from 100. The paid way asks 50 besides, so it needs 150; that 149 is too little shows that the
  // two KNB costs are added up and not compared one by one.
  const reach = [0, 99, 100, 149, 150].map((held) => {
    Game.player.baseemoney = held;
    return [module.isInReach(dream, Way.normal), module.isInReach(dream, Way.paid)];
  });
  // Put back before the expectations, so that a failing one leaves the player's KNB as it was.
  Game.player.baseemoney = knbBefore;
  expect(reach).toEqual([[false, false], [false, false], [true, false], [true, false], [true, true]]);
  // `take` returns false here although the mall was opened: nothing was asked of the server, and a
  // dialog that called it stays open.
  expect([module.take(dream, Way.normal, 1), sold.mock.calls]).toEqual([false, [[ticketGoods]]]);
  expect(mallGoods.row(ticketGoods)).toMatchObject({ itemtype: TICKET, realprice: 100 });
  play.cheat(`give ${TICKET} 3`);
  // Without a number of times `refusal` means all that are left: 3 tickets and 3 * 50 KNB.
  await play.until(() => !module.refusal(row.row(DREAM)!, Way.paid));
  const [pellets, knb] = [bag.count(prize.item), bag.count(5)];
  module.take(row.row(DREAM)!, Way.normal, 1);
  // The next request counts on two being left, so the answer to the first has to be in.
  await play.until(() => left(DREAM) === 2);
  module.take(row.row(DREAM)!, Way.paid, 2);
  await play.until(() => left(DREAM) === 0);
  // One simple time brings 6 and two paid ones 2 * 12, together 30. The KNB is 2 * 50, and each of
  // the three times used up a ticket.
  expect([bag.count(prize.item) - pellets, knb - bag.count(5), bag.count(TICKET)]).toEqual([6 + 2 * 12, 100, 0]);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Sent past `take`, which would refuse with none left, to see that the server itself turns it
  // down with a tip.
  module.proxy.toMissed(MissedAct.take, DREAM, 1, 0);
  await play.until(() => told.mock.calls.length);
});

test('one kind is worth more experience with each level', () => {
  // An hour away is worth 0.5 of what the level asks for, kind 7 is worth 0.2 of it and 200 000
  // more; 0.4 of the first is therefore the second's share. With 1 000 000 asked for: 500 000 for
  // the hour, and 200 000 + 0.4 * 500 000 = 400 000 for kind 7. The `item` of the row does not
  // count, as `expOf` goes before it.
  expect(module.itemNum({ id: 7, item: '7*1' } as MissedRow)).toBe(200_000 + Math.round(0.4 * module.itemNum(row.row(1)!)));
});

test('for KNB all at once takes what has a price; without, what needs no ticket', () => {
  // The dreams were used up by the first test, so kind 2 is left in both ways: it takes no ticket
  // and has a price.
  expect([module.allOf(Way.normal), module.allOf(Way.paid)].map((rows) => rows.map(({ id }) => id))).toEqual([[2], [2]]);
  expect(module.priceOfAll()).toBe(5 * left(2));
});

test('what he has missed but once comes back with all the rest', () => {
  const bounty = row.row(2)!;
  // Exactly one time left is the lowest count that `allOf` must still let through.
  const spies = [
    vi.spyOn(module, 'rows').mockReturnValue([bounty]),
    vi.spyOn(module, 'infoOf').mockReturnValue({ ...module.infoOf(bounty), uncompleteTimes: 1 }),
  ];
  const all = module.allOf(Way.normal);
  // Restored before the expectation, so that a failure does not carry the spies into the tests
  // that follow.
  for (const spy of spies) spy.mockRestore();
  expect(all).toEqual([bounty]);
});

test('who lacks tickets gets all the rest at once', async () => {
  play.cheat('serverday 4');
  Logics.execute(WorldEvent.midNight);
  // Both kinds must have arrived: the dreams as what is to be left out, the bounties as what is to
  // be taken.
  await play.until(() => left(DREAM) === 3 && left(2) > 0);
  const [bounties, knb] = [left(2), play.there.bag.count(5)];
  const told = vi.spyOn(play.there, 'tip').mockClear();
  module.getAll(Way.paid);
  // Pressed again before any answer is in, when the rows still look untaken. The price paid once
  // and the absence of tips below show that the second press does no harm.
  module.getAll(Way.paid);
  await play.until(() => left(2) === 0);
  await play.answered();
  // The dreams stay at 3: with no ticket held, `allOf` leaves their row out and goes on to the
  // others.
  expect([left(DREAM), knb - play.there.bag.count(5), told.mock.calls]).toEqual([3, 5 * bounties, []]);
  play.cheat(`give ${TICKET} 3`);
  // A row is taken whole or not at all, so all 3 tickets are needed before the dreams join in.
  await play.until(() => module.allOf(Way.paid).some(({ id }) => id === DREAM));
});

test('with its token a missed dream brings as much more as the page says', async () => {
  play.cheat('give 970011011 1');
  Game.commander.duplicate.toActivateHighYieldToken(1);
  const dream = row.row(DREAM)!;
  // The worth of a dream changes only once the token has taken effect, so the prize is read after
  // that.
  await play.until(() => module.itemNum(dream) === 56);
  const [{ item, num }] = module.prizeOf(dream, Way.normal);
  const held = play.there.bag.count(item);
  module.take(dream, Way.normal, 1);
  await play.until(() => left(DREAM) === 2);
  // What the page promised before the request is exactly what the bag must gain.
  expect(play.there.bag.count(item)).toBe(held + num);
});

test('of what he can have back the player may choose more than he can pay; the button for the most does not', () => {
  const knb = Game.player.baseemoney;
  // At 100 KNB a time 250 pays for two, while three are left to have back.
  Game.player.baseemoney = 250;
  vi.spyOn(module, 'infoOf').mockReturnValue({ uncompleteTimes: 3, hasGain: 0 });
  // The data has to be set before the dialog is put on the stage, because it reads them as soon as
  // it is enabled.
  const dialog = stage.addChild(Object.assign(new FindResourceBuyDialog(), { data: { row: { id: 99, item: '7*1', yb: 100 }, way: Way.paid } }));
  const shown = [dialog.__btnMax, dialog.__btnAdd, dialog.__btnAdd].map((button) => {
    button.event(Events.click);
    return [dialog.__txtNumber.text, (dialog.__cost1.dataSource as { amount: number }).amount];
  });
  dialog.destroy();
  Game.player.baseemoney = knb;
  vi.restoreAllMocks();
  // The button for the most stops at the 2 that can be paid. Adding goes on to 3 for 300 KNB,
  // beyond what is held, and then stays there because no more than 3 were missed.
  expect(shown).toEqual([['2', 200], ['3', 300], ['3', 300]]);
});

test('one free cell is enough to ask for all of it', () => {
  vi.spyOn(module, 'allOf').mockReturnValue([row.row(2)!, row.row(DREAM)!]);
  // Lets through a request for one cell and refuses any greater one, so asking for a cell per row
  // would fail here.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockImplementation((cells = 1) => cells <= 1);
  const asked = vi.spyOn(module.proxy, 'toMissed').mockReturnValue();
  module.getAll(Way.normal);
  // Both rows are asked for, in the order in which `allOf` gave them.
  expect(asked.mock.calls.map(([, id]) => id)).toEqual([2, DREAM]);
  vi.restoreAllMocks();
});

test('missed experience that fills the level stands among the ways to gain levels', () => {
  const told = module as unknown as { activityInfos: object };
  const before = told.activityInfos;
  Object.assign(Common.moduleMgr, { featuresOf: () => [module] });
  // With each time worth 1, the number of times left is the experience that can be had back.
  vi.spyOn(module, 'itemNum').mockReturnValue(1);
  const names = (exp: number): boolean => {
    told.activityInfos = { 15: { uncompleteTimes: exp, hasGain: 0 } };
    return levelHints().some(({ desc }) => desc === 'Tìm lại EXP');
  };
  // What is still lacking to the next level: one less must give no hint, exactly this much must.
  const missing = levels.row(Game.player.level)!.exp! - Game.player.exp;
  expect([names(missing - 1), names(missing)]).toEqual([false, true]);
  const calls = (): boolean => {
    // The dots are counted anew first, as the records were changed without an answer that would
    // have told them.
    module.dots.count();
    return module.dots.any;
  };
  expect(calls()).toBe(true);
  // On holidays the page stands in a window of its own.
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(Date.parse('2026-05-01T08:00:00Z'));
  // The same records are still there, but on a holiday the usual page's dots report none of them.
  expect(calls()).toBe(false);
  opened.length = 0;
  levelHints().filter(({ desc }) => desc === 'Tìm lại EXP').forEach(({ go }) => go());
  // One entry, not two: on a holiday the usual page states 0 experience, and only the holiday
  // window offers the way.
  expect(opened).toEqual(['LaborFindResourceDialog']);
  told.activityInfos = before;
  vi.restoreAllMocks();
});

test('the time between leaving and coming back counts', async () => {
  const { host: { url, world } } = play;
  const lan = await TestClient.play(url, 'Lan');
  lan.close();
  // The world must have let go of her before the clock is moved, or the skipped time would not
  // count as absence.
  await play.until(() => !world.players.has(lan.role.id));
  world.skip(7_300_000);
  await TestClient.play(url, 'Lan');
  const { seconds } = world.players.get(lan.role.id)!.memory('away', () => ({ leftMs: 0, seconds: 0 }));
  // 7 300 000 ms are 7300 s. Rounding to hundreds allows for the real seconds that the test itself
  // takes.
  expect(Math.round(seconds / 100)).toBe(73);
});

test('who was away for two hours reads it, and gets the experience once', async () => {
  // More than one hour, so the answer opens the window; two of the hours are whole.
  play.there.memory('away', () => ({ leftMs: 0, seconds: 0 })).seconds = 7300;
  module.proxy.toMissed(MissedAct.away);
  await play.until(() => opened.includes('FindResourceExpView'));
  const exp = (): number => play.there.attribute(PlayerAttrib.ATTRIB_EXP);
  const before = exp();
  module.proxy.toMissed(MissedAct.takeAway);
  module.proxy.toMissed(MissedAct.takeAway);
  await play.answered();
  // 7300 s make two whole hours, and the remaining 100 s bring nothing. The second request adds
  // nothing either.
  expect(exp() - before).toBe(2 * module.itemNum(row.row(1)!));
});

// The end day counts whole: its last second is still a holiday, the next one is not. That edge,
// 17:00 UTC, is midnight at UTC+7.
test.each([
  ['2026-04-29T17:00:00Z', true],
  ['2026-05-08T16:59:59Z', true],
  ['2026-05-08T17:00:00Z', false],
  ['2026-12-31T20:00:00Z', true],
  ['2026-06-01T00:00:00Z', false],
])('%s: a holiday is %s', (time, is) => {
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(Date.parse(time));
  expect(isHoliday()).toBe(is);
  vi.restoreAllMocks();
});

test('all at once costs KNB where it is paid, to the last one, and nothing else', () => {
  const rows = [{ id: 2, yb: 5 }] as never;
  const spies = [
    vi.spyOn(module, 'allOf').mockReturnValue(rows), vi.spyOn(module, 'priceOfAll').mockReturnValue(60),
    vi.spyOn(module, 'infoOf').mockReturnValue({ uncompleteTimes: 3 } as never),
  ];
  const taken = vi.spyOn(module.proxy, 'toMissed').mockReturnValue();
  const had = Game.player.baseemoney;
  // The calls are summed up over the three cases: 59 KNB fall short of 60 and send nothing, 60 are
  // just enough for the first request, and the simple way sends the second with no KNB at all.
  const seen = ([[Way.paid, 59], [Way.paid, 60], [Way.normal, 0]] as const).map(([way, knb]) => {
    Game.player.baseemoney = knb;
    module.getAll(way);
    return taken.mock.calls.length;
  });
  Game.player.baseemoney = had;
  for (const spy of [...spies, taken]) spy.mockRestore();
  expect(seen).toEqual([0, 1, 2]);
});
