/*
 * Follows privileges through a running game: how they are told and announced, what monsters drop
 * for them, when packs are offered and sold, and how the day's award is known. The tests share one
 * player and run in order, so privileges, drops and tokens of one are still there in the next.
 * Most go the whole way to the sandbox server and wait for its answer; a few call a handler or
 * dispatch an event directly, where only the client's reckoning matters. `banner` takes the place
 * of the opening of dialogs and so counts announcements.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { DAY_AWARD, GainKind } from '#game/activity/activityKinds';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { privileges } from '#game/items/activationTables';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { growthOf } from '#sandbox/server/growth';
import { Monster } from '#sandbox/server/Monster';
import { payWithMoney } from '#sandbox/server/purchases';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { packsOf } from './contents';
import { KnbKind, PLACES } from './drops';
import * as valdprivilege from './index';
import { firstInView } from './ui/packs';

const { module } = valdprivilege;
const banner = vi.fn();
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // Done before the module is opened, so that no real dialog is ever looked for.
  Object.assign(Common, { dlgMgr: { openByName: banner } });
  play.open(valdprivilege);
  await play.answered();
});
afterAll(() => play.stop());

test('a new privilege is announced, lets monsters drop KNB up to the cap of the day, and is known after the next login without a banner', async () => {
  play.cheat('privilege 1011 4041');
  await play.until(() => module.hasYbPrivilege() && module.hasYindPrivilege());
  // 1011 opens banner 2 + 1 = 3, and 4041 has banner 1.
  expect([[...Logics.commonLogic.valdPrivilege].sort(), banner.mock.calls.map(([, , data]) => (data as { type: number }).type).sort()]).toEqual([
    [1011, 4041],
    [1, 3],
  ]);

  const before = Game.player.baseemoney;
  // Made without the constructor: it counts as a `Monster` by its prototype, with none of a real
  // one's values.
  const fallen = Object.create(Monster.prototype) as Monster;
  for (let i = 0; i < 60; i++) play.host.world.happens('killed', play.there, fallen);
  module.askDrops();
  await play.until(() => module.daodaoyuanbao === 100);
  await play.answered();
  // Sixty kills are enough to reach the 100 KNB that 1011 allows, while silver, at 2,000 a kill,
  // stands at 120,000 and below its cap of 200,000.
  expect([Game.player.baseemoney - before, module.daodaoyinding]).toEqual([100, 120_000]);

  await play.reconnect();
  await play.answered();
  // The same activation once more after the login: the id is known, so neither the list nor the
  // number of banners grows.
  Common.evtMgr.dispatch(ModuleEvent.valdtequaninfo, 101, 1, 1);
  expect([module.activePrivilege.toSorted(), banner.mock.calls.length]).toEqual([[1011, 4041], 2]);
});

test('what the login tells of is held for long: only what comes later has its banner', () => {
  const before = { knowsMasks: module['knowsMasks'], ziyuanPricilege: module.ziyuanPricilege };
  Object.assign(module, { knowsMasks: false, ziyuanPricilege: [] });
  // In −1 all bits are set, so both masks tell of every privilege that they can.
  const all = -1;
  const told = [all, all].map((mask, i) => {
    // Emptied before the second round, so that everything is fresh again and only `knowsMasks`
    // makes the difference.
    if (i) module.ziyuanPricilege.length = 0;
    banner.mockClear();
    module['onMasks']({ param1: mask, param5: mask } as never);
    return banner.mock.calls.length > 0;
  });
  // Hands the list and the flag back to the module for the tests that follow.
  Object.assign(module, before);
  expect(told).toEqual([false, true]);
});

test('each awakened place of the gear brings KNB of its own, known again after a login', async () => {
  // One awakening at the first place and two at the third make three, and at 5 KNB each that is
  // the 15 expected below.
  Object.assign(growthOf(play.there.saved).awakened, { 201: 0b1, 203: 0b11 });
  const fallen = Object.create(Monster.prototype) as Monster;
  for (let i = 0; i < 20; i++) play.host.world.happens('killed', play.there, fallen);
  module.askDrops();
  await play.until(() => module.shenzhuangyuanbao === 15);
  await play.reconnect();
  await play.answered();
  // After the new login the sum and the cap agree: one comes from the answers for each place, the
  // other from the ids held.
  expect([module.shenzhuangyuanbao, module.juexingmax()]).toEqual([15, 15]);
});

test('a privilege out of the pack is held at once', async () => {
  const { itemLogic } = Logics;
  const { needitem } = privileges.row(4051)!;
  play.cheat(`give ${needitem} 1`);
  await play.until(() => itemLogic.getItemByType(needitem!));
  itemLogic.useItem(itemLogic.getItemByType(needitem!)!);
  await play.until(() => module.activePrivilege.includes(4051));
});

test('blinking on the maps of bosses takes its time, and less with its own privilege', async () => {
  const { magicLogic } = Logics;
  // Starts the cooldown anew each time, so that both readings are taken from its beginning.
  const cooled = (): number => {
    magicLogic.startCoolDown(5730);
    return Math.round(magicLogic.getCD(5730) / 1000);
  };
  const usual = cooled();
  play.cheat('privilege 1033');
  await play.until(() => module.activePrivilege.includes(1033));
  expect(cooled()).toBeLessThan(usual / 2);
});

test('kinds of privileges are offered on whole days of the server', () => {
  const { timMgr } = Common;
  // Kind 1 has days 1 to 3 and kind 12 day 4 alone. The empty text of 1031 and the ids not named
  // here mean that the kind is not offered.
  const days: Record<number, string> = { 1011: '1-3', 1121: '4-4', 1031: '' };
  vi.spyOn(privileges, 'row').mockImplementation((id) => ({ openvalue: days[Number(id)] }) as never);
  const offeredAt = (ms: number): number[] => {
    vi.spyOn(timMgr, 'serverTime', 'get').mockReturnValue(ms);
    return module.tabResultOpen().map(({ index }) => index);
  };
  // Counted from 0, so that 3 is the midnight with which the fourth day begins.
  const [opened, fourth, fifth] = [0, 3, 4].map((days) => timMgr.getCurToServerTime(days));
  // Times just beside each midnight show that the last day counts to its end, and that kind 12
  // takes over from kind 1.
  expect([opened - 1, opened, fourth - 1, fourth + 1, fifth + 1].map(offeredAt)).toEqual([[], [1], [1], [12], []]);
  // The tests below need the real rows and the real clock again.
  vi.restoreAllMocks();
});

test('who may meet spirit bosses early holds that privilege too, for good', () => {
  const { commonLogic } = Logics;
  commonLogic.opBossPrivilege = [false, true, false];
  // Taking the flag back must not take the privilege back. Nothing is awaited, so the assignment
  // itself has to reach the module.
  commonLogic.opBossPrivilege = [false, false, false];
  expect([module.ziyuanPricilege, commonLogic.valdPrivilege].map((held) => held.filter((id) => id > 3000 && id < 4000))).toEqual([[3021], [3021]]);
});

test('packs are sold one after the other, but for privileges that he holds already', async () => {
  const { funnyActLogic, daBaoBiLogic } = Logics;
  const packs = (): readonly CommonActivityRewardData[] =>
    funnyActLogic
      .running(GameFunNumber.VALDORPRIVILEGE)
      .find(({ id }) => id === packsOf(1))
      ?.rewards() ?? [];
  await play.until(() => packs().length === 3);
  const paid = vi.spyOn(daBaoBiLogic, 'toCharge').mockReturnValue();
  // The first pack is gone because its privilege is held already, the third is barred until the
  // second is bought; neither may lead to a payment.
  for (const place of [0, 2]) packs()[place].claim();
  expect([paid.mock.calls.length, packs()[0].offer().isGone]).toEqual([0, true]);
  packs()[1].claim();
  const sold = packs().map(({ condition, condition1 }) => [Number(condition), Number(condition1)] as const);
  expect(paid.mock.calls[0].slice(0, 2)).toEqual(sold[1]);
  // Pays at the server directly, past the client's checks. Of the three only the second may be
  // delivered, though the third was paid for before it.
  for (const place of [0, 2, 1]) payWithMoney(play.there, ...sold[place]);
  await play.until(() => packs()[1].hasNum === 1);
  packs()[2].claim();
  // The second payment asked for is that of the third pack, which opened once the second was
  // bought.
  expect([packs()[0].hasNum, packs()[2].hasNum, paid.mock.calls.length]).toEqual([0, 0, 2]);
});

test('the mall sells no token either to who holds the privilege, or has the token unused', async () => {
  const tip = vi.spyOn(play.there, 'tip');
  const [held, unused] = [1011, 1012].map((id) => privileges.row(id)!.needitem!);
  const { bag } = play.there;
  bag.award([ItemResource.SPECIAL_TONGBAO, 1000]);
  bag.award([unused, 1]);
  // Counted before and after, so that a refused purchase is seen to cost nothing and to give
  // nothing.
  const before = [ItemResource.SPECIAL_TONGBAO, held, unused].map((type) => bag.count(type));
  for (const type of [held, unused]) Game.commander.mall.buyUnrushItem(Number(`8${type}0`), 1);
  await play.answered();
  expect(tip.mock.calls).toEqual([['Mỗi đặc quyền chỉ cần một lệnh'], ['Đã có, hãy dùng trước']]);
  expect([ItemResource.SPECIAL_TONGBAO, held, unused].map((type) => bag.count(type))).toEqual(before);
});

test('the award of the day calls until it is taken, and is known as taken after a login', async () => {
  const { funnyActLogic, dotLogic } = Logics;
  const calls = (): boolean => dotLogic.waits(GameFunNumber.VALDORPRIVILEGE);
  // The award waits for who has level 40 and logs in again.
  play.cheat('level 40');
  await play.reconnect();
  await play.until(calls);
  Game.commander.msgAction.toGain(DAY_AWARD.action, DAY_AWARD.activity, DAY_AWARD.row, GainKind.gain, 1);
  await play.until(() => funnyActLogic.maskArr === 1);
  expect(calls()).toBe(false);
  // Forgotten on the client on purpose: the 1 awaited below can then come from the server alone.
  funnyActLogic.maskArr = 0;
  await play.reconnect();
  await play.until(() => funnyActLogic.maskArr === 1);
});

test.each([[[0, 0, 0], 0], [[1, 1, 0, 0, 0], 2], [[1, 1, 1, 1], 2], [[1], 0]])('of packs bought %j the window begins with number %i', (bought, first) => {
  expect(firstInView(bought.map(Boolean))).toBe(first);
});

test('each of the twelve places counts, and no other; at midnight it begins anew', () => {
  module.midNight();
  // Runs from 0 to 13, one place too many at either end; of these 14 events only twelve may add
  // their 1.
  for (let place = 0; place <= PLACES + 1; place++) Common.evtMgr.dispatch(ModuleEvent.valdYbnum, KnbKind.awakening, place, 1);
  const today = module.shenzhuangyuanbao;
  module.midNight();
  expect([today, module.shenzhuangyuanbao]).toEqual([PLACES, 0]);
});
