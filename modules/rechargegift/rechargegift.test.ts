/*
 * Tests the recharge events in a sandbox world, from payment to gift, store or mail. The tests run
 * in order on one player, so money and days add up, and values are often compared with a count
 * taken before. A new day takes two steps: the world's clock is skipped forward and the client's
 * midnight event is executed by hand. Each request is then followed by a wait until the client has
 * seen the answer.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { tierPrizes } from '#game/activity/recharges';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';
import { activities } from '#sandbox/server/activities';
import { investment, rebate } from '#sandbox/tables/sevendaylateron.recharging';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

const IN_A_ROW = 261;
const PASS = 436;
const STONE = 980_000_715;

let play: EventPlay;
/**
 * Asks the bag in the world and not the client's copy, so it shows what was really handed out.
 */
const held = (type: number): number => play.there.bag.count(type);

beforeAll(async () => { play = await startEvents(IN_A_ROW, PASS); });
afterAll(() => play.stop());

test('recharging on two days brings the gifts of two days; the third waits', async () => {
  const rows = activity(IN_A_ROW).rewards();
  play.cheat('recharge 800');
  await play.until(() => rows[0].checkCanGain());
  // Once more on the same day counts no further day.
  play.cheat('recharge 800');
  play.cheat('clock');
  play.host.world.skip(6000);
  Logics.execute(WorldEvent.midNight);
  // The gift of the first day stays open over midnight, while the second still waits for a
  // recharge on the new day.
  await play.until(() => rows[0].checkCanGain());
  expect(rows[1].checkCanGain()).toBe(false);
  play.cheat('recharge 800');
  await play.until(() => rows[1].checkCanGain());
  expect(rows[2].checkCanGain()).toBe(false);
  const before = held(STONE);
  // Claims every row, also those not reached yet; only the two that are open may bring anything.
  for (const row of rows) row.claim();
  await play.until(() => activity(IN_A_ROW).canGainCount === 0);
  // Both days together bring 30 stones.
  expect(held(STONE) - before).toBe(30);
  // The server refuses what the page does not offer.
  Game.commander.msgAction.toAwardRechargeGiftLc(1, 3);
  Game.commander.msgAction.toAwardRechargeGiftLc(4, 1);
  // Waits for both refusals, so that a stone wrongly given would already be counted in the next
  // line.
  await play.until(() => play.told.length === 2);
  expect([play.told, held(STONE) - before]).toEqual([['Chưa đủ ngày nạp', 'Chưa đủ ngày nạp'], 30]);
});

test('a pass: the free gift, then the one it adds, then all at once', async () => {
  const pass = activity(PASS) as CommonActivityMainData & { awardAll(): void };
  const [first, second] = pass.rewards();
  // Five kills reported to the world are what opens the second tier.
  for (let i = 0; i < 5; i++) play.host.world.happens('killed', play.there, play.there.room!.addMonster({ type: 20005, column: 5, row: 5 }));
  await play.until(() => second.checkCanGain());
  const before = held(STONE);
  first.awardPrize();
  await play.until(() => !first.checkCanGain());
  // The free part brought ten stones, but the tier does not count as taken while its second part
  // is locked.
  expect([held(STONE) - before, first.checkHasGain(), first.parts()[1].isLocked]).toEqual([10, false, true]);
  // Spirit jade pays for it too, once.
  play.cheat('give 960000403 140');
  for (let i = 0; i < 2; i++) Game.commander.msgAction.toDaBaoBi(1, 6800, 861);
  // The first tier can be claimed from again, because the payment has unlocked its second part.
  await play.until(() => first.checkCanGain());
  first.awardyBprize();
  await play.until(() => first.checkHasGain());
  pass.awardAll();
  await play.until(() => pass.canGainCount === 0);
  // Both parts of the second tier were taken in one go, and the stones rose from 10 to 30.
  // `checkAll` stays false: nothing left to take now is not the same as everything taken.
  expect([second.hasNum, second.hasNum2, held(STONE) - before, pass.checkAll()]).toEqual([1, 1, 30, false]);
  expect(Logics.funnyActLogic.running(GameFunNumber.ZHANLINGFLY)).toContain(pass);
});

test('of the gifts of the weekdays the one of today is there, and money counts for no other', async () => {
  play.cheat('level 200');
  play.cheat('realmlevel 5');
  // The ids 404 to 410 stand for weekdays 1 to 7, so 406 gives 3; other running activities fall
  // outside that range and are filtered out.
  const days = (): number[] => Logics.funnyActLogic.running(GameFunNumber.RECHARGE).map(({ id }) => id - 403).filter((day) => day > 0 && day <= 7);
  await play.until(() => days().length);
  // A weekday of 0 becomes 7, to match the numbering of the ids.
  const today = TimeUtils.timesToZone().weekday || 7;
  expect(days()).toEqual([today]);
  play.cheat('recharge 100');
  // Keeps the days whose counted value is not 0: the money must show under today alone.
  expect([1, 2, 3, 4, 5, 6, 7].filter((day) => activities.counted(play.there, 403 + day).myvalue)).toEqual([today]);
});

test('the amounts of a day: the next one tells what is missing, and pieces go into the overlord\'s store', async () => {
  const [tiers] = [activity(331)];
  // Earlier tests have recharged today, so a new day is begun to start from 0.
  play.host.world.skip(86_400_000);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => tiers.myvalue === 0);
  play.cheat('recharge 250');
  // 250 recharged counts as 2.5.
  await play.until(() => tiers.myvalue === 2.5);
  // With 2.5 paid only the next tier names an amount, 3,5K; the later ones name none.
  expect(tiers.lines().map(({ words }) => /[\d,]+K Xu<\/font><font color='#fff9c9'>\)/.exec(words)?.[0].split('<')[0])).toEqual([
    '3,5K Xu',
    undefined,
    undefined,
    undefined,
  ]);
  play.cheat('recharge 3000');
  await play.until(() => tiers.canGainCount === 2);
  const [{ item }] = tiers.rewards()[0].getItems();
  const { bawangItemStorage } = Logics.itemLogic;
  // Makes the store look full. The claim must then end in a tip, and the gift must stay open for
  // the second claim below.
  const full = vi.spyOn(bawangItemStorage, 'count', 'get').mockReturnValue(100);
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  tiers.rewards()[0].claim();
  expect(tips.mock.calls).toEqual([['Kho Báu Bá Vương không đủ chỗ']]);
  full.mockRestore();
  tiers.rewards()[0].claim();
  // One of the two open tiers is used up, and its piece lies in the store instead of the bag.
  await play.until(() => bawangItemStorage.countOf(item) === 1 && tiers.canGainCount === 1);
  // No kind of request brings the same gift again.
  for (const kind of [2, 3, 4]) tiers.rewards()[0].trade(1, kind);
  await play.answered();
  expect(bawangItemStorage.countOf(item)).toBe(1);
  // Reborn players and older servers get others.
  expect(tierPrizes(337, 30, 17)).toEqual(tierPrizes(333, 30, 17));
  // The prizes change between day 30 and 31 and again between 270 and 271, so both sides of each
  // border are checked.
  expect([30, 31, 270, 271].map((day) => tierPrizes(331, day, 0)?.id)).toEqual([1, 2, 5, 6]);
  tips.mockRestore();
  // What he has paid for and not taken comes by mail the day after, once.
  const earned = vi.spyOn(play.host.world, 'happens');
  // The second tier was paid for and is left untaken on purpose; its items are what the mail must
  // hold.
  const items = tiers.rewards()[1].getItems();
  // Two nights, because the second must not send the same mail again.
  for (let day = 0; day < 2; day++) {
    play.host.world.skip(86_400_000);
    Logics.execute(WorldEvent.midNight);
    await play.until(() => tiers.myvalue === 0);
  }
  // The fifth argument is the title, which picks out this activity's mails; the fourth holds the
  // items.
  const mailed = () => earned.mock.calls.filter(([what, , , , title]) => what === 'earned' && title === tiers.name).map((call) => call[3]);
  expect(mailed()).toEqual([items]);
  // Nor is it lost to who stays away for more than a night.
  play.cheat('recharge 1000');
  await play.until(() => tiers.canGainCount > 0);
  play.host.world.leave(play.there);
  // Both nights pass while the player is gone, so the mail is due without a client to ask for it.
  for (let day = 0; day < 2; day++) play.host.world.skip(86_400_000);
  await play.reconnect();
  // Two in all: the mail from before and a single one for the absence.
  expect(mailed().length).toBe(2);
  earned.mockRestore();
});

test('an investment of 10 K Xu brings something every day, more for a higher level, and can be made again', async () => {
  const invested = activity(investment(0));
  // Worked out on each call, since `isGone` changes with the payment and again when the investment
  // has run out.
  const step = () => invested.content.steps!(invested)[0];
  const { gift, amount } = step().money!;
  expect([amount, step().isGone, invested.canGainCount]).toEqual([10, false, 0]);
  play.host.world.pay('Mai', amount, gift);
  await play.until(() => invested.canGainCount === 1 && step().isGone);
  const worth = () => invested.rewards()[0].getItems()[0].num;
  const before = worth();
  // The reward is raised after the payment, so its size follows the present level and is not fixed
  // when investing.
  play.cheat('level 260');
  await play.until(() => worth() > before);
  // Day 1 is row 0. Each day's gift is claimed and its answer awaited before the clock moves on.
  for (let day = 1; day <= 7; day++) {
    await play.until(() => invested.rewards()[day - 1].checkCanGain());
    invested.rewards()[day - 1].claim();
    await play.until(() => invested.canGainCount === 0);
    play.host.world.skip(86_400_000);
    Logics.execute(WorldEvent.midNight);
  }
  // After the seventh day the step can be bought again, and the value of 2 below counts the second
  // investment.
  await play.until(() => !step().isGone);
  play.host.world.pay('Mai', amount, gift);
  await play.until(() => invested.canGainCount === 1 && invested.myvalue === 2);
});

test('a tenth of what was spent comes by mail when the event has ended', async () => {
  const spending = activity(rebate);
  play.there.bag.give(5, 900);
  play.there.bag.take(5, 805);
  // At least, not exactly: the tenth is worked out from the value actually counted.
  await play.until(() => spending.myvalue >= 805);
  // Rounded down, so 805 spent would give back 80.
  const back = [{ item: 5, num: Math.floor(spending.myvalue / 10) }];
  expect(spending.lines()[0].parts[0].items).toEqual(back);
  const earned = vi.spyOn(play.host.world, 'happens');
  // Ends the event; the mail comes only after that, once the world has moved on a little.
  play.cheat(`event ${GameFunNumber.XIAOFEIFANLI} 0`);
  play.host.world.skip(6000);
  await play.until(() => earned.mock.calls.some(([what]) => what === 'earned'));
  expect(earned.mock.calls.find(([what]) => what === 'earned')![3]).toEqual(back);
  earned.mockRestore();
});
