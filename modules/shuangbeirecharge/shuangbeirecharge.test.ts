/*
 * Plays one character through the offer of shell packs and the shops where the shells are spent.
 * The tests share a single running play, opened before them and stopped after them, and they read
 * packs and goods anew at each step because both change under them. The first buys every pack and
 * spends shells, the second fakes the stock to check the sold-out rule, and the third follows
 * goods that are refused until a core is bought.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { UnrushInfo } from '#game/shop/UnrushInfo';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import type { Shop } from '#game/ui/shop/GoodsView';
import { core } from '#sandbox/tables/shoppingmall.recharging';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { canBuy, isBuyAll, shellShops } from './shellShops';

countsBy();

let play: EventPlay;
beforeAll(async () => {
  play = await startEvents(298);
  play.cheat('level 100');
  // Without this wait, packs() could still be undefined when the first test calls lines() on it.
  await play.until(() => packs());
});
afterAll(() => play.stop());

const packs = () => Logics.funnyActLogic.running(GameFunNumber.SHUANGBEIRECHARGE)[0];
/**
 * Only the first part of a line is read. The plain copy keeps the values of that moment, so an
 * older one can be compared with a newer one.
 */
const pack = () => packs().lines().map(({ words, parts: [{ money, isGone }] }) => ({ words, money, isGone }));
const shelf = (place: number) => (shellShops.pages[place].data as Shop).goods() as readonly UnrushInfo[];

test('the second pack stands in the place of the first, and its shells are spent', async () => {
  const before = Game.player.tongbao;
  const [{ money, words }, ...others] = pack();
  play.host.world.pay('Mai', money!.amount, money!.gift);
  // The balance and the pack must both have changed before the test goes on; either alone would
  // leave the other open.
  await play.until(() => Game.player.tongbao === before + 200 && pack()[0].words !== words);
  expect([others, canBuy()]).toEqual([[], true]);
  const [goods] = shelf(1);
  goods.send(2);
  // With 1000 before and a price of 30, two pieces leave 1000 + 200 - 60 = 1140.
  await play.until(() => Game.player.tongbao === before + 200 - 2 * goods.realPrice);
  await play.until(() => shelf(1)[0].left === goods.limitbuy - 2);
  // The last one stays.
  for (let i = 0; i < 3; i++) {
    const [{ money: next }] = pack();
    play.host.world.pay('Mai', next!.amount, next!.gift);
    // A next pack shows itself by another gift. The last has no successor, so there isGone ends
    // the wait.
    await play.until(() => pack()[0].money!.gift !== next!.gift || pack()[0].isGone);
  }
  expect(pack()).toMatchObject([{ words: 'Gói Song Bội 4', isGone: true }]);
});

test('the shops are sold out when nothing is left of anything', () => {
  const left = vi.spyOn(UnrushInfo.prototype, 'left', 'get');
  // An undefined count means goods without a limit, which can still be had; only 0 counts as sold
  // out.
  const seen = [1, 0, undefined].map((count) => (left.mockReturnValue(count), isBuyAll()));
  left.mockRestore();
  expect(seen).toEqual([false, true, false]);
});

test('what can be had once is asked for; some goods come after a spirit\'s core', async () => {
  const opened: { text: string; handler(answer: number): void }[] = [];
  Common.dlgMgr.openByName = ((_module: string, _name: string, data: (typeof opened)[number]) => void opened.push(data)) as never;
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  // A core of the first rank is as good as none.
  const row = itemTypes.row(core)! as { rank: number };
  // The row is shared with whatever else reads the item table, so its rank is kept here and put
  // back at the end.
  const rank = row.rank;
  row.rank = 3;
  const goods = () => shelf(2).find(({ showparam }) => showparam)!;
  const { id, itemTypeId } = goods();
  Logics.shopLogic.open(goods());
  // Buys past the client's own check, to see that the same words of refusal come back as the tip
  // had.
  Game.commander.mall.buyUnrushItem(id, 1);
  await play.until(() => play.told.length);
  expect([tips.mock.lastCall![0], play.told[0], opened]).toEqual([expect.stringMatching(/^Vui lòng trang bị .+ trước$/), tips.mock.lastCall![0], []]);
  Logics.shopLogic.open(shelf(2).find((one) => one.itemTypeId === core)!);
  expect(opened[0].text).toContain('Trân Bối');
  opened[0].handler(MessageBoxResult.first);
  // The answer buys the core; the refusal of the other goods goes only once that has arrived.
  await play.until(() => goods().refusal === undefined);
  const before = play.there.bag.count(itemTypeId);
  goods().send(1);
  await play.until(() => play.there.bag.count(itemTypeId) > before);
  row.rank = rank;
  tips.mockRestore();
});
