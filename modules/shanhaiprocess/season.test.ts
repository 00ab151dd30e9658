/*
 * Plays the season, its passes, their shop and the ranking through a client and a server that run
 * together. The tests share one player and run in order, each building on the stars, purchases and
 * spies left by those before it. Most steps send a request or a cheat and then wait until the
 * client's own state shows the result. Two tables at the end check the task bits and the bounds of
 * a month without the player.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { bitFor, BOUGHT, groupOf, monthAt, placeIn, stars } from '#game/activity/mountainSeaSeason';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { playerInView } from '#game/net/WorldRecords';
import * as ranking from '#modules/shanhairank/index';
import { prizesFor, SEASON_RANKING, suitOf } from '#modules/shanhairank/prizes';
import { priceOf } from '#modules/shanhaizhanling/passes';
import * as passes from '#modules/shanhaizhanling/index';
import { seaRegions } from '#sandbox/continents';
import { ranked } from '#sandbox/features/rank';
import { payWithMoney } from '#sandbox/server/purchases';
import { inSeasonBox, seasonBox } from '#sandbox/tables/itemtype.season';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as season from './index';
import { WorldEvent } from '#game/WorldEvent';

countsBy('montemarwarorderprize');

const { module } = season;
/**
 * Minutes ahead of UTC: 420 is seven hours, so a day here begins at 17:00 UTC.
 */
const HANOI = 420;
const TOKEN = 980_007_013;
const common = () => Logics.commonLogic;
const held = (item: number): number => Logics.itemLogic.itemPack.countOf(item);
const taskOf = (id: number) => module.tasks().find((task) => task.id === id)!;
const mails = (): { title: string; itemID: number; itemCount: number }[] =>
  (play.there.saved.features.email as { mails: { title: string; itemID: number; itemCount: number }[] } | undefined)?.mails ?? [];
/**
 * Stands in for the client's own tips; what the server refuses is read through `refusals` instead.
 */
const told = vi.fn();
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // The tenth day of a month, so that some tasks have had their day.
  const { world } = play.host;
  const { day, endTime } = monthAt(world.nowMs, HANOI);
  // From the 4th it skips six days. From the 20th it goes to the end of the month and 9.5 days on,
  // which is noon of the next 10th.
  world.skip(day <= 10 ? (10 - day) * 86_400_000 : endTime - world.nowMs + 9.5 * 86_400_000);
  play.cheat('level 240');
  for (const feature of [season, passes, ranking]) play.open(feature as never);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(told);
  // Both the level and the season's attributes must have arrived, since the tests read them
  // straight away.
  await play.until(() => Game.player.level === 240 && common().shanhaiProAttr);
});
afterAll(() => play.stop());

/**
 * Works once the first test has put its spy on the server's `tip`; later tests clear that same
 * spy.
 */
const refusals = (): unknown[] => vi.mocked(play.there.tip).mock.calls.flat();

test('a task brings its points once, with its condition and on its day; they are spent on a star, which lights the passes', async () => {
  vi.spyOn(play.there, 'tip');
  const [first, late] = [taskOf(2001), taskOf(4010)];
  // Four requests that must fail, each for its own reason: a condition not met, a day not come,
  // too few points, and a group that does not exist. The refusals are compared in the order of
  // sending.
  for (const { id } of [first, late]) season.proxy.toAwardPoint(groupOf(id), placeIn(id));
  season.proxy.toUplev();
  season.proxy.toAwardPoint(9, 1);
  await play.answered();
  expect([refusals(), module.processValue]).toEqual([
    ['Chưa đạt điều kiện', `Ngày thứ ${late.needday} mới nhận được`, 'Tiến độ chưa đạt', 'Không có nhiệm vụ này'],
    0,
  ]);
  play.cheat('season 0 0 7');
  await play.until(() => module.checkCanGain(first) && module.dots.has('tasks', first.id));
  // Task 2001 is place 1 of group 2. It is asked for twice: the second request must be refused and
  // the points counted once, and the neighbour 2002 must stay untaken.
  for (let i = 0; i < 2; i++) season.proxy.toAwardPoint(2, 1);
  await play.until(() => module.checkHasGain(first) && module.dots.has('star'));
  expect([refusals().at(-1), module.processValue, module.checkHasGain(taskOf(2002))]).toEqual(['Nhiệm vụ này đã nhận', first.addpoint, false]);
  const waiting = () => passes.module.occasions[0].canGainCount;
  expect(waiting()).toBe(0);
  module.raise();
  // The first star opens one gift of the first pass, so its count goes from 0 to 1.
  await play.until(() => module.star === 1 && waiting() === 1);
  // Raising a star spends its points: what is left is the task's points less the `needpoint` of
  // star 1.
  expect([module.processValue, common().shanhaiProLevel, common().shanhaiProPre]).toEqual([
    first.addpoint - stars.row(1)!.needpoint,
    1,
    stars.row(1)!.fppercent,
  ]);
});

test('points that were bought are there at once', async () => {
  const before = module.processValue;
  // He is given just the price, so the purchase can be paid; the new points then reach the client
  // by the query that `toBuyProgress` sends after it.
  play.there.bag.award([5, BOUGHT.price]);
  passes.module.proxy.toBuyProgress();
  await play.until(() => module.processValue === before + BOUGHT.points);
});

test('stars bring life and a title, in the mountain-sea alone, where he is as badly hurt as he was', async () => {
  const { there, host: { world } } = play;
  play.cheat('season 0 10');
  await play.until(() => common().shanhaiTitleLevel === 1);
  const outside = there.strength.life;
  // Half of his life is kept as a share, not as a number: inside, where his full life is greater,
  // he must have half of that, rounded up.
  there.setLife(outside / 2);
  world.bring(there, world.room(seaRegions[0].map));
  expect(there.strength.life).toBeGreaterThan(stars.row(10)!.life!);
  expect([there.life, there.looks.shanhaiTitle]).toEqual([Math.ceil(there.strength.life / 2), 1]);
  // Whoever is there reads it.
  const onlooker = await TestClient.play(play.host.url, 'Lan');
  world.bring([...world.players.values()].find((player) => player !== there)!, there.room!, there.column, there.row);
  await onlooker.next(Commands.MSG_PLAYER, (body) => {
    const { id, shanhaiTitle } = playerInView.read(body);
    return (id === there.id && shanhaiTitle === 1) || undefined;
  });
  onlooker.close();
  // Full again before he leaves, so that the life he has outside must be exactly the full life
  // measured at the start.
  there.setLife(there.strength.life);
  world.bring(there, world.room(1103));
  expect(there.life).toBe(outside);
});

test('a new title stands on the name at once, and goes with the mountain-sea, also without a realm', async () => {
  // The plate begins with a realm of -1, so that the 0 found after the map change can only have
  // been written by the module.
  const plate = { realm: -1, setShanHaiTitle: vi.fn() };
  const inside = vi.spyOn(Logics.mapLogic, 'isInshanhai').mockReturnValue(true);
  Object.assign(Logics.storyLogic, { player: { actor2dName: plate } });
  play.cheat('season 0 20');
  await play.until(() => plate.setShanHaiTitle.mock.lastCall?.[0] === 2);
  inside.mockReturnValue(false);
  module.onMapChanged();
  expect(plate.realm).toBe(0);
  // With no player in the story there is no plate to write on; the new star must arrive all the
  // same.
  Object.assign(Logics.storyLogic, { player: undefined });
  play.cheat('season 0 10');
  await play.until(() => module.star === 10);
});

test('gifts of a pass: free ones for all, others with the pass; its first one grants a power', async () => {
  const [type, { amount, gift }] = [3, priceOf(3)!];
  told.mockClear();
  vi.mocked(play.there.tip).mockClear();
  // Three gifts that must be refused: one of the paid side before the pass is bought, level 11
  // while he has 10 stars, and a side 5 that does not exist.
  passes.proxy.toget(type, 1, 1);
  passes.proxy.toget(type, 0, 11);
  passes.proxy.toget(type, 5, 1);
  await play.answered();
  expect(refusals()).toHaveLength(3);
  const pass = passes.module.occasions[type - 1];
  pass.content.all!(pass);
  // Ten levels are reached, so the ten lowest bits are set: 2 ** 10 - 1 = 1023. The paid side must
  // still be 0, as the pass is not yet bought.
  await play.until(() => passes.module.stateOf(type).taken[0] === 2 ** 10 - 1);
  expect([passes.module.stateOf(type).taken[1], common().shanhaiZhanLingInfos[type]]).toEqual([0, { isOpen: false, mask: 0 }]);
  const before = held(TOKEN);
  payWithMoney(play.there, amount, gift);
  await play.until(() => passes.module.stateOf(type).isBought);
  // Called again after the purchase, it fetches the paid side, among whose gifts are the tokens of
  // the shop.
  pass.content.all!(pass);
  await play.until(() => common().shanhaiZhanLingInfos[type].mask === 2 ** 10 - 1);
  await play.until(() => held(TOKEN) > before);
  // With nothing left to take, the client answers by itself with a tip.
  pass.content.all!(pass);
  expect(told.mock.lastCall).toEqual(['Chưa có quà để nhận']);
});

test('the shop takes tokens, and its limit holds after a login; what it calls for holds something', async () => {
  const shop = () => (passes.module.occasions.at(-1)!.page.data as { goods(): { itemTypeId: number; left?: number; send(count: number): void }[] }).goods();
  expect(shop()).toHaveLength(10);
  const gem = () => shop().find(({ itemTypeId }) => itemTypeId === seasonBox)!;
  play.cheat(`give ${TOKEN} 500`);
  await play.until(() => held(TOKEN) >= 500);
  // Buys as many as the limit allows. One more is then asked for, and after a new login neither
  // the limit nor the number held may have changed.
  const most = gem().left!;
  gem().send(most);
  await play.until(() => held(seasonBox) === most && gem().left === 0);
  gem().send(1);
  await play.reconnect();
  await play.until(() => gem().left === 0 && module.star === 10);
  expect(held(seasonBox)).toBe(most);
  const { itemLogic } = Logics;
  // Opening one box must bring the full number of its first content and use up exactly one box.
  const [[meal, num]] = inSeasonBox;
  const before = held(meal);
  itemLogic.useItem(itemLogic.getItemByType(seasonBox)!, Game.player.id);
  await play.until(() => held(meal) === before + num && held(seasonBox) === most - 1);
});

test('with a new month all begins anew, also for who was away; the last one is paid once, by the place that the ranking told', async () => {
  const { world } = play.host;
  play.cheat('season 0 30');
  await play.until(() => module.star === 30 && !module.dots.has('tasks'));
  const power = Game.player.getShanHai();
  expect(ranked(world, SEASON_RANKING)[0]).toEqual({ who: play.there.saved, score: 30 });
  // Read before the skip, as the prize depends on the month that ends and not on the one that
  // begins.
  const { number: month, endTime } = monthAt(world.nowMs, HANOI);
  const title = 'Mùa Sơn Hải: hạng 1';
  // The midnight comes while nobody hears of it.
  vi.spyOn(world, 'happens').mockImplementationOnce(() => {});
  // One second into the new month, so that the old one is surely over.
  world.skip(endTime - world.nowMs + 1000);
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.star === 0 && common().shanhaiProLevel === 0 && module.processValue === 0);
  expect(Game.player.getShanHai()).toBeLessThan(power);
  passes.module.execute(WorldEvent.loginOk, []);
  await play.until(() => !passes.module.stateOf(3).isBought);
  const won = () => mails().filter((mail) => mail.title === title).map(({ itemID, itemCount }) => [itemID, itemCount]);
  // Exactly one mail with the first place's prize may be there, and a day later still just one.
  const [{ item, num }] = prizesFor(1, month);
  expect(won()).toEqual([[item, num]]);
  // Of a pass that he had not opened the free gifts were left.
  const left = mails().filter((mail) => mail.title === 'Quà Chiến Lệnh Sơn Hải chưa nhận');
  expect(left.length).toBeGreaterThan(0);
  world.skip(86_400_000);
  expect(won()).toHaveLength(1);
});

test.each([
  [1, 32, 'godMask', 1 << 31],
  [3, 1, 'luandouMask', 1],
  [4, 30, 'fightMask1', 1 << 29],
  [4, 31, 'fightMask2', 1],
  [4, 90, 'fightMask3', 1 << 29],
  [4, 91, 'fightMask4', 1],
])('task %i of place %i has its bit in %s', (group, place, mask, bit) => {
  // Places count from 1 and bits from 0, so place 32 of group 1 has bit 31. Group 4 puts 30 places
  // in a mask: place 90 is the last of `fightMask3`, and place 91 starts `fightMask4` at bit 0.
  expect(bitFor(group, place)).toEqual({ mask, bit });
});

test.each([
  { at: '2025-04-30T16:59:59Z', day: 30, suit: 0 }, { at: '2025-04-30T17:00:00Z', day: 1, suit: 1 }, { at: '2025-08-05T00:00:00Z', day: 5, suit: 0 },
  { at: '2025-03-05T00:00:00Z', day: 5, suit: 0 }, { at: '2025-12-31T17:00:00Z', day: 1, suit: 1 },
])('at $at it is day $day on the server', ({ at, day, suit }) => {
  // The first two rows lie one second apart, around midnight on the server. The suits go round in
  // fours from April 2025: May gives 1, August gives 4 % 4 = 0, January 2026 gives 9 % 4 = 1, and
  // March 2025, being earlier, stays at 0.
  const month = monthAt(Date.parse(at), HANOI);
  expect([month.day, suitOf(month.number)]).toEqual([day, suit]);
  expect(Date.parse(at)).toBeGreaterThanOrEqual(month.startTime);
  expect(Date.parse(at)).toBeLessThan(month.endTime);
});
