/*
 * Plays through the mall against a running test world: daily limits, roses as money, points and
 * links. One world serves all tests, so amounts are compared with what was held before. Answers
 * arrive later, hence the waits after each purchase.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mostOf } from '#game/ui/buy/ShopBuyDialog';
import { mallGoods, mallShelf, UnrushInfo } from '#game/shop/UnrushInfo';
import { WorldEvent } from '#game/WorldEvent';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { ShopDialog } from './ui/ShopDialog';

/** Five stones, some ten times a day. */
const STONES = 19_800_007_150;
const ROSES = 19_600_000_010;
let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

const stones = (): UnrushInfo => UnrushInfo.fromObject(mallGoods.row(STONES)!);
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);

test('limited goods end where the day does, also after a new login', async () => {
  const limit = stones().left!;
  Game.commander.mall.buyUnrushItem(STONES, limit - 2);
  await play.until(() => stones().left === 2);
  // With a limit of ten, eight purchases of five stones make the 40.
  expect([held(980_000_715) >= 40, mostOf(stones())]).toEqual([true, 2]);
  // More than is left is refused whole.
  const before = Game.player.baseemoney;
  Game.commander.mall.buyUnrushItem(STONES, 3);
  // Emptying the local counts would show the full limit again, so reaching 2 proves that the login
  // brought them back.
  Logics.notifyLogic.buyedNumMap = {};
  Logics.shopLogic.execute(WorldEvent.loginOk, []);
  await play.until(() => stones().left === 2);
  expect(Game.player.baseemoney).toBe(before);
  // The clock is moved to one second past midnight before the event is raised, so that the world
  // has begun its new day too.
  play.host.world.skip(play.host.world.midnightMs - play.host.world.nowMs + 1000);
  Logics.shopLogic.execute(WorldEvent.midNight, []);
  await play.until(() => stones().left === limit);
});

test('roses are bought for KNB and pay at their own counter', async () => {
  const before = held(960_000_001);
  Game.commander.mall.buyUnrushItem(ROSES, 3);
  await play.until(() => held(960_000_001) === before + 3);
  // A price of 2 or 3 can be paid with the three roses just bought, whatever was held before.
  const [goods] = mallShelf(4).filter(({ realPrice }) => realPrice > 1 && realPrice <= 3);
  // Holding 3 roses at a price of 2 allows one purchase, as the division is rounded down.
  expect(mostOf(goods)).toBe(Math.floor((before + 3) / goods.realPrice));
  goods.send(1);
  await play.until(() => held(960_000_001) === before + 3 - goods.realPrice);
});

test('points of fights and events buy things, so often a day', async () => {
  const { commonLogic, exchangeLogic } = Logics;
  play.open({ module, proxy });
  play.cheat('points 500');
  await play.until(() => commonLogic.fightScore === 500);
  // No gem: those go into the gear by themselves.
  const offer = () => exchangeLogic.goods(1).find(({ itemTypeId }) => itemTypeId === 980_000_761)!;
  const { itemTypeId, price, left: limit = 0 } = offer();
  const before = held(itemTypeId);
  // One more than the limit must bring nothing: the next line buys two, and exactly two may
  // arrive.
  exchangeLogic.exchangeItem(105, limit + 1);
  offer().send(2);
  await play.until(() => held(itemTypeId) === before + 2 && commonLogic.fightScore === 500 - 2 * price![0].num);
  // Whoever comes back finds both as they were.
  await play.reconnect();
  // Both local values are spoilt on purpose, so that only the answer to the query can set them
  // right.
  commonLogic.fightScore = 0;
  exchangeLogic.onBought(105, 0);
  proxy.query();
  await play.until(() => commonLogic.fightScore === 500 - 2 * price![0].num && offer().left === limit - 2);

  // A place in an event is worth points, also to who is away.
  play.host.world.happens('placed', play.host.world, play.there.saved, 0, 1);
  // One duel is worth 20 points, which raises the 500 before spending to 520.
  play.host.world.happens('did', play.there, 'duels', 1);
  await play.until(() => commonLogic.eventScore === 100 && commonLogic.fightScore === 520 - 2 * price![0].num);
});

test('a link opens the shelf of its number, or of its function; who comes for something finds its page there', () => {
  // The getter runs on a plain object that has only the data, so no dialog need be built.
  const asked = (data?: unknown): unknown => Reflect.get(ShopDialog.prototype, 'asked', { data });
  // 1 and 3 count on from the first shelf's function; 0, 4 and a function itself come back as they
  // were.
  expect([0, 1, 3, 4, GameFunNumber.JGSHOP].map(asked)).toEqual([0, GameFunNumber.ZSSHOP, GameFunNumber.MGSHOP, 4, GameFunNumber.JGSHOP]);
  const sought = 980_000_715;
  expect(asked({ page: GameFunNumber.ZSSHOP, data: sought })).toMatchObject({
    page: { fun: GameFunNumber.ZSSHOP },
    data: { sought, goods: expect.any(Function) },
  });
});
