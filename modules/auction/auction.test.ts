/*
 * Trades goods between a full client and other test clients on one sandbox server. The player, his
 * pack and the auction are shared by the tests, which run in order, so amounts are compared with a
 * count taken beforehand. What a trade did is read on both sides: in the client's module, and in
 * the server's own bags, mail and trades. The last tests need no trade: they check the dialogs and
 * the plain sums for amounts and fees.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { record, uint8 } from '#game/net/record';
import { spentToday } from '#sandbox/features/account';
import { memoryOf } from '#sandbox/players/PlayerFile';
import type { HeldItem } from '#sandbox/server/Bag';
import { post } from '#sandbox/features/email';
import { harvestOrders } from '#sandbox/tables/itemtype.dungeons';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as email from '#modules/email/index';
import { mostToBuy } from './AuctionModule';
import { AuctionAct, buyRequest, feeOf, GoodsKind, sellRequest } from './AuctionRecords';
import * as auction from './index';
import { AuctionSaleDialog } from './ui/AuctionSaleDialog';
import { AuctionBuyDialog } from './ui/buyDialogs';

const PILLS = 980000715;
const { module } = auction;
let play: TestPlay;
let other: TestClient;
const held = () => Logics.itemLogic.checkItemCountInPackage(PILLS);
/**
 * The first stack of pills; its id is what a sale names, while `held` counts all stacks.
 */
const pills = () => Logics.itemLogic.itemPack.ofType(PILLS)[0];
/**
 * Reads the mail from the player's file, which works for a seller who has left as well.
 */
const letters = (id: number) =>
  memoryOf(play.host.world.file.withId(id)!, 'email', () => ({ mails: [] as { title: string; emoney: number; itemID: number; itemCount: number }[] })).mails;

beforeAll(async () => {
  play = await startPlay();
  play.open(auction);
  play.cheat('recharge 5000');
  other = await TestClient.play(play.host.url, 'Lan');
  other.cheat(`give ${PILLS} 7`);
  other.cheat('recharge 5000');
  // The recharge makes the module ask again for what is left to the player, and that answer brings
  // the new score.
  await play.until(() => module.myScore === 5000);
});

// There is something to sell.
beforeEach(async () => {
  play.cheat(`give ${PILLS} 40`);
  // The pills must have arrived before a test looks for a stack to sell.
  await play.answered();
});
afterAll(() => play.stop());

test('a seller who is away finds his money in the mail, and of two who want the last ones one gets them', async () => {
  const { world } = play.host;
  const { id } = other.role;
  await play.until(() => world.players.get(id)?.bag.count(PILLS));
  const { id: item } = world.players.get(id)!.bag.items.find(({ type }: HeldItem) => type === PILLS)!;
  // This client has no auction module, so the request is put together by hand: one byte for the
  // act, then the sale.
  other.send(Commands.MSG_AUCTIONHOUSE, record({ act: uint8, request: sellRequest }), { act: AuctionAct.sell, request: { item, price: 20, count: 7 } });
  const trades = () => world.memory('auction', () => ({ trades: [] as { tradeId: number; ownerId: number; num: number }[] })).trades;
  const trade = () => trades().find(({ ownerId }) => ownerId === id);
  await play.until(trade);
  const { tradeId } = trade()!;
  // The seller leaves before anything is bought, so his money can reach him by mail alone.
  world.leave(world.players.get(id)!);

  const [before, balance, spent] = [held(), Game.player.baseemoney, spentToday(play.there)];
  module.toBuy(1, tradeId, 3);
  await play.answered();
  // Another player has it now.
  expect(spentToday(play.there)).toBe(spent);
  // Three pieces at 20 cost 60 KNB, and 4 of the 7 stay on offer.
  expect([held() - before, balance - Game.player.baseemoney, trade()!.num]).toEqual([3, 60, 4]);
  // The fee on 60 is 3, which leaves 57 for the seller.
  expect(letters(id).at(-1)).toMatchObject({ title: 'Hàng đã bán', emoney: 57 });

  const rival = await TestClient.play(play.host.url, 'Cúc');
  rival.cheat('recharge 5000');
  // The rival's recharge must have arrived before his purse is noted, or it would look like a
  // change made by the purchase.
  await play.until(() => world.players.get(rival.role.id)!.bag.count(5) === 105_000);
  const purse = world.players.get(rival.role.id)!.bag.count(5);
  module.toBuy(1, tradeId, 4);
  // The player's purchase is finished before the rival asks for the same four pieces.
  await play.answered();
  rival.send(Commands.MSG_AUCTIONHOUSE, record({ act: uint8, request: buyRequest }), { act: AuctionAct.buy, request: { type: 1, tradeId, count: 4 } });
  await rival.next(Commands.MSG_AUCTIONHOUSE, (body) => body.readUint8() === AuctionAct.buy || undefined);
  // 3 + 4 pieces went to the player, the listing is gone, and the rival paid nothing.
  expect([held() - before, trade(), world.players.get(rival.role.id)!.bag.count(5)]).toEqual([7, undefined, purse]);
});

test('what came bound with a letter, and what lasts for a time, stays with its owner', async () => {
  const { bag } = play.there;
  play.open(email);
  await play.until(() => email.module.getEmailInfoPart().length);
  // `flag` makes the attached pills bound; the test finds them in the pack by it.
  post(play.there, { title: 'Áo trói', isHaveAttach: 1, flag: 1, itemID: PILLS, itemCount: 2 });
  const letter = () => email.module.getEmailInfoPart().find(({ title }) => title === 'Áo trói');
  await play.until(letter);
  email.module.awardEmailPrize(letter()!.id);
  bag.give(harvestOrders.first);
  // Both goods must be in the pack: the bound pills from the letter and the item that lasts for a
  // time.
  await play.until(() => Logics.itemLogic.getItemByType(harvestOrders.first) && !letter()!.isHaveAttach);
  const items = [Logics.itemLogic.itemPack.ofType(PILLS).find(({ flag }) => flag)!, Logics.itemLogic.getItemByType(harvestOrders.first)!];
  const told = vi.spyOn(play.there, 'tip');
  // The proxy sends without asking `checkCanSale`, so this shows that the server refuses too, with
  // one tip for each item.
  for (const item of items) module.proxy.toSell(item.id, 20, 1);
  await play.answered();
  expect([items[0].amount, items.map((item) => module.checkCanSale(item)), told.mock.calls.length]).toEqual([2, [false, false], 2]);
  told.mockRestore();
  const before = held();
  // The bound pills are thrown away, so that later tests do not count them or pick them to sell.
  bag.drop(bag.find(items[0].id)!);
  await play.until(() => held() === before - 2);
});

test('all own listings are seen; they come back when taken down and when their time has ended', async () => {
  const before = held();
  // Eight listings do not fit on one page of five, so the module has to gather two pages.
  for (let i = 1; i <= 8; i++) module.toSell(pills().id, 20 + i, 2);
  await play.until(() => module.myGoodList.length === 8);
  // Eight listings of 2 pieces take 16 from the pack, and of ten allowed listings two are left.
  expect([held(), module.leftTimes]).toEqual([before - 16, 2]);

  const [{ type, tradeId }] = module.myGoodList;
  const balance = Game.player.baseemoney;
  // Three wishes that must change nothing: buying one's own goods, asking 19 where 20 is the
  // least, and two pieces whose total passes 100,000,000.
  module.toBuy(type, tradeId, 1);
  module.toSell(pills().id, 19, 1);
  module.toSell(pills().id, 100_000_000, 2);
  await play.answered();
  expect([held(), Game.player.baseemoney]).toEqual([before - 16, balance]);

  module.toUnsale(type, tradeId);
  await play.until(() => module.myGoodList.length === 7);
  // One listing came back with its 2 pieces, so 14 are still missing.
  expect(held()).toBe(before - 14);
  // A listing lasts one day; the seven that remain end here and return by mail, 2 pieces each.
  play.host.world.skip(86_400_000);
  await play.until(() => module.myGoodList.length === 0);
  expect(letters(Game.player.id).filter(({ title, itemID, itemCount }) => title === 'Hàng hết hạn' && itemID === PILLS && itemCount === 2)).toHaveLength(7);
});

test('goods come by kind, the cheapest first', async () => {
  module.toResetAndQueryAuctionhouseGoodsInfo(GoodsKind.ofSort + 1, 1);
  await play.until(() => module.goods.goods.length);
  const { goods } = module.goods;
  expect(goods.every(({ itemType }) => Item.fromTypeId(itemType).isEquip)).toBe(true);
  // Compared with a sorted copy; goods of equal price may stand in either order.
  expect(goods.map(({ price }) => price)).toEqual(goods.map(({ price }) => price).toSorted((a, b) => a - b));
});

test('when the last goods of a page are gone the page before it comes', async () => {
  module.toResetAndQueryAuctionhouseGoodsInfo(GoodsKind.all, 1);
  // The page must be there first: its `total` is needed below, and the module ignores pages of a
  // kind it is not showing.
  await play.until(() => module.goods.goods.length);
  const { kind, total } = module.goods;
  // An empty page 99 stands for a page whose goods have gone. It lies past the last one, so the
  // module asks for that instead; with 12 goods it would be page 3.
  module.onGoods({ kind, page: 99, total, goods: [] });
  await play.until(() => module.goods.page === Math.ceil(total / 5) && module.goods.goods.length);
});

test('of a stack that shrinks while its price is being set, no more is offered than is left', async () => {
  const stack = pills();
  const dialog = stage.addChild(Object.assign(new AuctionSaleDialog(), { data: stack }));
  expect(dialog.__listPack.array.filter(({ data }) => data).length).toBeGreaterThan(0);
  dialog.__btnMax.event(Events.click);
  expect(Number(dialog.__txtNumber.text)).toBe(stack.amount);
  // The pieces are taken on the server while the dialog is open, which leaves 2.
  play.there.bag.take(PILLS, held() - 2);
  await play.until(() => held() === 2);
  // The count has reached the client, but the dialog's text is read after one more frame.
  frames.step(16);
  expect(dialog.__txtNumber.text).toBe('2');
  dialog.destroy();
});

test('whoever asks less than the least price is told that his goods are offered for more', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  const dialog = stage.addChild(Object.assign(new AuctionSaleDialog(), { data: pills() }));
  // 7 is raised to 20 with a tip, an empty field becomes 20 without one, and 31 stays as typed.
  const seen = ['7', '', '31'].map((typed) => {
    told.mockClear();
    dialog.__txtPrice.text = typed;
    // The price is checked when the field loses focus, not while it is being typed.
    dialog.__txtPrice.event(Events.blur);
    return [dialog.__txtPrice.text, told.mock.calls.length];
  });
  expect(seen).toEqual([['20', 1], ['20', 0], ['31', 0]]);
  dialog.destroy();
});

test('two quick presses ask to buy once', async () => {
  // The server refuses this purchase with a tip, so the number of tips tells how many requests
  // arrived.
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  const dialog = stage.addChild(
    Object.assign(new AuctionBuyDialog(), {
      data: { type: 1, tradeId: 999, itemType: PILLS, num: 5, price: 20, moneyType: 1, ownerId: 9, timeLimit: 0, ownerName: 'Lan' },
    }),
  );
  for (let press = 0; press < 2; press++) dialog.__okBtn.event(Events.click);
  await play.answered();
  expect(refused).toHaveBeenCalledTimes(1);
  dialog.destroy();
});

// In turn the limit is the money (1000 / 300 gives 3), the least of 1 although the money buys
// none, the 50 on offer, and the 999 a listing may hold.
test.each([
  [1000, 300, 5, 3],
  [100, 300, 5, 1],
  [1_000_000, 1, 50, 50],
  [1_000_000, 1, 5000, 999],
])('with %i KNB at %i each, of %i one may buy %i', (balance, price, num, most) => {
  expect(mostToBuy(balance, { price, num })).toBe(most);
});

// Fractions are dropped: 5% of 99 is 4.95, and the fee is 4.
test.each([[20, 1], [99, 4], [140, 7]])('the fee of %i KNB is %i', (total, fee) => expect(feeOf(total)).toBe(fee));
