/*
 * Plays themed events through a client and a host that are started once and shared by all the
 * tests. Bag, clock, level and purchases therefore carry over from one test to the next, while the
 * recorded messages and dialogs are emptied before each. A test sends a request, waits with
 * play.until for its visible effect, and then compares what is held, told or opened. Where nothing
 * should happen there is no effect to wait for, so play.answered is awaited instead.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { claim, type Offer } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { BeastKing, CONSOLATION } from '#game/activity/beastKing';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { goalLines } from '#modules/maydayact/contents';
import { bossesOf } from '#sandbox/server/bosses';
import { beforeEach, test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { beastKey } from '#sandbox/tables/itemtype.beastking';

const { activity: first, product } = numbers.themedEvents;
const [PLANS, CHOICES, BOARD, POOL, DAYS] = [first + 10, first + 12, 655, 659, first + 51];
const DAY_MS = 86_400_000;
const MAP = 990_000_300;

let play: EventPlay;
/**
 * Stands in for the dialog manager's openByName, so dialogs are recorded by name and not opened.
 */
const opened = vi.fn<(feature: string, name: string, data: unknown) => void>();
const held = (type: number): number => play.there.bag.count(type);
const dialogs = (): string[] => opened.mock.calls.map(([, name]) => name);

beforeAll(async () => {
  play = await startEvents(PLANS, CHOICES, BOARD, POOL, DAYS, first, first + 30, 690, 291);
  Object.assign(Common.dlgMgr, { openByName: opened });
});
beforeEach(() => {
  // Emptied in place, so that the array stays the same one that play holds.
  play.told.length = 0;
  opened.mockClear();
});
afterAll(() => play.stop());

/** Later, on both clocks. */
function wait(days: number): void {
  const { world } = play.host;
  world.skip(days * DAY_MS);
  // Read after the skip, so that the client gets the host's new time; otherwise the two would
  // disagree on which day it is.
  Common.timMgr.serverTime = world.nowMs;
}

// The same plan is asked three ways: before it is bought, bought but too early, and late. Three
// days on it is day 4, so row 1 is already taken and rows 2 to 4 are open together.
test('a plan brings its days to who has bought it, the missed ones too', async () => {
  const plans = activity(PLANS);
  const [day1, day2] = plans.rewards();
  day1.offer().send(1);
  await play.until(() => play.told.length);
  play.host.world.pay('Mai', 12, product + 10);
  await play.until(() => day1.checkCanGain());
  expect([day2.checkCanGain(), day2.offer().label, plans.rowAt(5)!.checkCanGain()]).toEqual([false, 'Chưa đến', false]);
  day2.offer().send(1);
  await play.until(() => play.told.length === 2);
  expect(play.told).toEqual(['Hãy mua kế hoạch này trước', 'Chưa đến ngày nhận']);
  day1.claim();
  await play.until(() => day1.checkHasGain());
  wait(3);
  expect([1, 2, 3, 4].map((day) => plans.rowAt(day)!.checkCanGain())).toEqual([false, true, true, true]);
  day2.claim();
  await play.until(() => day2.checkHasGain());
});

test('of the prizes of a goal one is picked, once', async () => {
  const goals = activity(CHOICES);
  play.cheat('recharge 6000');
  await play.until(() => goals.canGainCount > 0);
  const before = held(980_000_761);
  claim(goalLines(goals)[0].parts[1] as Offer);
  await play.until(() => goalLines(goals)[0].parts[1].isChosen);
  // Asks again for the goal just claimed. The count may rise by 10 in all, which shows that the
  // second request brought a refusal and no goods.
  Game.commander.msgAction.toGain(goals.actionid, goals.id, 1, 2, 3);
  await play.until(() => play.told.length);
  expect([held(980_000_761) - before, play.told]).toEqual([10, ['Đã hết lượt nhận']]);
});

test('missing maps are paid with KNB', async () => {
  const board = activity(BOARD) as CommonActivityMainData & { toGain(cell: number): void; currWbNum: number };
  play.there.bag.give(MAP, 4);
  // Four maps are not enough for 1 + 2 + 5: the first two cells leave one, so the third lacks
  // four, at 500 KNB each. That makes 2000, more than the 1000 given here, so the bag must already
  // hold the rest from before.
  play.there.bag.give(5, 1000);
  const knb = held(5);
  for (const cell of [1, 2, 3]) {
    board.toGain(cell);
    // Each cell is confirmed before the next is asked for, since the maps left over decide what
    // the next one costs.
    await play.until(() => board.currWbNum === cell);
  }
  // One, two and five maps: four are missing of the last five.
  expect([held(MAP), knb - held(5)]).toEqual([0, 4 * 500]);
});

test('the pool is raised when its condition is complete, and not before', async () => {
  // Fetched anew at each use, so that the values compared are those after the raise.
  const hunt = () => activity(POOL).content.hunt!(activity(POOL));
  const shallow = hunt().prizes().length;
  hunt().raising!.raise();
  await play.until(() => play.told.length);
  expect([hunt().pool, play.told]).toEqual([1, ['Chưa đủ điều kiện nâng kho báu']]);
  play.cheat('level 35');
  await play.until(() => hunt().raising!.refusal === undefined);
  hunt().raising!.raise();
  await play.until(() => hunt().pool === 2);
  // Nine prizes were on show before the raise; afterwards the first one counts 30, and a further
  // raise is refused again.
  expect([shallow, hunt().prizes()[0].num, hunt().raising!.refusal === undefined]).toEqual([9, 30, false]);
});

test('a lost draw consoles once, a won piece is told once, and leaving brings nothing more', async () => {
  play.there.bag.give(beastKey, 2);
  // A fixed roll near 1 loses the draw, and 0 wins it below. It is restored at the end, as the
  // tests share one process state.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const { msgAction } = Game.commander;
  const drawAndLeave = async (): Promise<void> => {
    const keys = held(beastKey);
    msgAction.toBeastKing(BeastKing.spin, 1);
    // The spent key shows that the spin has reached the host; only then are the two takes sent, of
    // which the second must bring nothing.
    await play.until(() => held(beastKey) < keys);
    msgAction.toBeastKing(BeastKing.take);
    msgAction.toBeastKing(BeastKing.take);
    await play.answered();
  };
  await drawAndLeave();
  expect([dialogs(), held(CONSOLATION.item)]).toEqual([['CommonRewardsDialog'], 5]);
  chance.mockReturnValue(0);
  await drawAndLeave();
  expect(dialogs()).toEqual(['CommonRewardsDialog', 'CommonAwardDialog']);
  chance.mockRestore();
});

test('a rare piece is traded twice at a rebirth that it names, else six times', async () => {
  const row = activity(690).rowAt(1)!;
  // The limit follows the rebirth: 2 at 30 and 6 at 40. The loop ends on 40, so six trades go
  // through and the seventh gives the one refusal.
  for (const [stars, limit] of [[30, 2], [40, 6]]) {
    play.cheat(`rebirth ${stars}`);
    await play.until(() => row.limit === limit);
  }
  play.there.bag.give(5, 1000);
  for (let i = 1; i <= 6; i++) row.trade(1);
  row.trade(1);
  await play.until(() => play.told.length && row.hasNum === 6);
  expect(play.told).toEqual(['Đã hết lượt nhận']);
});

test('a day of the festival is lost with the day; packs for money are not claimed for nothing', async () => {
  // Together with the three days of the first test the clock has moved on by four, so day 1 is
  // past and exactly one day can be claimed.
  wait(1);
  const states = activity(DAYS).rewards().map((row) => row.checkCanGain());
  expect(states.filter(Boolean)).toHaveLength(1);
  expect(activity(DAYS).rowAt(1)!.offer().label).toBe('Đã lỡ');
  activity(first).rowAt(2)!.ask();
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Phần này chỉ bán bằng Xu']);
});

test('when nothing is left of the passes, their icon is gone', async () => {
  play.cheat('level 150');
  // Several records share the fun of activity 291 and with it one icon, so all of them have to be
  // empty before it goes.
  const records = Object.values(Logics.funnyActLogic.datas()).flatMap((group) => group!.list.filter(({ fun }) => fun === activity(291).fun));
  play.host.world.pay('Mai', 100, 911);
  const { world } = play.host;
  const [{ monsterid, refreshmap }] = bossesOf(world).rows;
  const boss = world.room(refreshmap!).monsters.find(({ table }) => table.id === monsterid)!;
  // Others do not count.
  const devil = play.there.room!.addMonster({ type: 20005, column: 5, row: 5 });
  world.happens('killed', play.there, devil);
  // The kill should change nothing, so the exchange is left to finish before the counts are
  // compared with 0.
  await play.answered();
  expect(records.map(({ canGainCount }) => canGainCount)).toEqual(records.map(() => 0));
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  records[0].content.all!(records[0]);
  expect(tips.mock.lastCall).toEqual(['Chưa có quà']);
  // Reports the same boss as killed 80 times without a fight, until every record has something to
  // claim.
  for (let i = 0; i < 80; i++) world.happens('killed', play.there, boss);
  await play.until(() => records.every(({ canGainCount }) => canGainCount));
  expect(play.iconOf(activity(291).fun).isShow).toBe(true);
  for (const record of records) record.content.all!(record);
  await play.until(() => records.every((record) => record.checkAll()));
  // Waited for separately: the icon may go only after the last record is claimed.
  await play.until(() => !play.iconOf(activity(291).fun).isShow);
});
