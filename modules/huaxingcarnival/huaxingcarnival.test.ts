import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Goods } from '#game/shop/UnrushInfo';
import { mostOf } from '#game/ui/buy/ShopBuyDialog';
import type { Shop } from '#game/ui/shop/GoodsView';
import { activity, type EventPlay, startEvents } from '#sandbox/testEvents';

const [TRACES, EXCHANGE, LOOP] = [287, 288, 289];
const SEAL = 980_007_013;
/** Its stars take 3, 1, 2, 3, 4 and 5 stones. */
const CRANE = 970_020_100;

let play: EventPlay;
const shelf = (record: CommonActivityMainData): readonly Goods[] => (record.content.data!(record) as Shop).goods();
const goodsOf = (id: number, item: number): Goods => shelf(activity(id)).find(({ itemTypeId }) => itemTypeId === item)!;
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);

beforeAll(async () => {
  play = await startEvents(TRACES, EXCHANGE, LOOP);
  play.there.bag.give(5, 100_000);
  await play.until(() => Game.player.baseemoney >= 100_000 && shelf(activity(TRACES)).length === 9);
});
beforeEach(() => void (play.told.length = 0));
afterAll(() => play.stop());

test('fragments of a look are sold up to what its last star still lacks', async () => {
  expect([mostOf(goodsOf(TRACES, CRANE)), goodsOf(TRACES, CRANE).cells]).toEqual([18, 1]);
  Logics.commonLogic.waiGuanHxInfo = { 100: { star: 2 } };
  expect(mostOf(goodsOf(TRACES, CRANE))).toBe(12);
  goodsOf(TRACES, CRANE).send(12);
  await play.until(() => held(CRANE) === 12);
  expect([goodsOf(TRACES, CRANE).left, goodsOf(TRACES, CRANE).calls]).toEqual([0, false]);
  // The later looks wait for a recharge.
  expect(activity(TRACES).rowAt(5)!.offer().gate?.isMet).toBe(false);
  activity(TRACES).rowAt(5)!.trade(1);
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Chưa đạt điều kiện mua']);
});

test('the daily limit holds, and who has no card pays the full price', async () => {
  const [, , clothes] = shelf(activity(LOOP));
  const before = Game.player.baseemoney;
  expect([clothes.left, clothes.gate?.fullPrice]).toEqual([10, [{ item: 5, num: 60 }]]);
  clothes.send(10);
  await play.until(() => shelf(activity(LOOP))[2].left === 0);
  expect(before - Game.player.baseemoney).toBe(600);
  clothes.send(1);
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Đã hết lượt nhận']);
});

test('what goes in is taken, what comes out is given', async () => {
  const [first] = activity(EXCHANGE).rewards();
  expect(first.checkAcheive()).toBe(false);
  play.there.bag.give(SEAL, 3);
  await play.until(() => first.checkAcheive());
  first.awardPrize();
  await play.until(() => held(970_020_130) === 1);
  expect([held(SEAL), first.checkAcheive()]).toEqual([1, false]);
});
