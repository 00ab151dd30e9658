/*
 * Buys from the overlord's two shops, one for points and one for money, against the sandbox
 * server. Both tests share one play and compare the client's offers with the server's bag and
 * messages.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { claim } from '#game/activity/claim';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Shop } from '#game/ui/shop/GoodsView';
import { WorldEvent } from '#game/WorldEvent';
import { module as treasures } from '#modules/bwactivite/index';
import { overlordPoint } from '#sandbox/tables/itemtype.recharging';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { goodsAt } from './contents';

countsBy();

const [POINTS, MONEY] = [299, 300];
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(297, POINTS, MONEY);
  treasures.initModule();
  // The goods depend on the hunt's level and the activity day, so both must have arrived before
  // any offer is read.
  await play.until(() => Logics.commonLogic.poollev === 1 && Logics.commonLogic.actopenday > 0);
});
// Emptied in place, because the play goes on writing to this same array.
beforeEach(() => void (play.told.length = 0));
afterAll(() => play.stop());

test('points buy what the level of the hunt sells; the piece lies among the overlord\'s', async () => {
  const goods = () => (activity(POINTS).page.data as Shop).goods()[0];
  const { items: [{ item }], points } = goodsAt(1, 1)!;
  expect([goods().itemTypeId, goods().price]).toEqual([item, [{ item: overlordPoint, num: points }]]);
  // Asked without points first, which must bring the refusal; the exact price given afterwards is
  // then spent to 0.
  activity(POINTS).rewards()[0].ask();
  await play.until(() => play.told.length);
  play.there.bag.give(overlordPoint, points);
  await play.until(() => Logics.itemLogic.itemPack.countOf(overlordPoint) === points);
  claim(goods());
  await play.until(() => Logics.itemLogic.bawangItemStorage.countOf(item) === 1);
  expect([play.told, play.there.bag.count(overlordPoint)]).toEqual([['Không đủ Ấn Bá Vương để mua'], 0]);
  // Another level, other goods.
  Logics.commonLogic.poollev = 3;
  expect(goods().itemTypeId).toBe(goodsAt(3, 1)!.items[0].item);
  // Puts the level back for the test that follows.
  Logics.commonLogic.poollev = 1;
});

test('each day has its own treasure; yesterday\'s is no longer sold', async () => {
  const offer = () => activity(MONEY).rewards()[0].offer();
  const first = offer().money!;
  play.cheat('give 960000403 200');
  // 200 items count as a quota of 20000, hence the factor of 100 in the requests below.
  await play.until(() => Logics.daBaoBiLogic.curQuota >= 20_000);
  play.host.world.skip(86_400_000);
  // The window still stands.
  Game.commander.msgAction.toDaBaoBi(1, 100 * first.amount, first.gift);
  await play.until(() => play.told.length);
  expect([play.told, play.there.bag.count(960_000_403)]).toEqual([['Gói này đã ngừng bán'], 200]);
  // The world's clock was moved on the server alone; the client is told of midnight by hand and
  // then offers the new day's gift.
  Logics.execute(WorldEvent.midNight);
  treasures.execute(WorldEvent.midNight, []);
  await play.until(() => offer().money!.gift !== first.gift);
  const { amount, gift } = offer().money!;
  // The same purchase twice: the first is served and the second refused, so the amount is taken
  // once.
  for (let i = 0; i < 2; i++) Game.commander.msgAction.toDaBaoBi(1, 100 * amount, gift);
  await play.until(() => offer().isGone === true && play.told.length === 2);
  expect([play.told[1], play.there.bag.count(960_000_403)]).toEqual(['Hôm nay đã mua gói này', 200 - amount]);
});
