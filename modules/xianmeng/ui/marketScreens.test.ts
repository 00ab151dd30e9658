/*
 * Tests the rows and the selling dialog of the guild market: the sum below the chosen pieces, a
 * purchase whose place changes meanwhile, and the arrow at better pieces. The shared `market` gets
 * its state by assignment, and its trades are mocked. Each test sets up its item table first,
 * because the items are made from it.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import type { CellMenu } from '#game/ui/CellMenu';
import { testScreens } from '#game/ui/testScreens';
import { xianMengModule } from '../XianMengModule';
import { XianMengMarketRender, XianMengMarketSelectDialog, XianMengMarketSelectRender } from './marketScreens';

const { market } = xianMengModule;

test('the tickets for all that is chosen stand below it, up to what is left of the day, and just that is sold', () => {
  // Ranks 0 to 2 match the three entries of `marketInfo`, so the pieces earn 20, 30 and 50.
  testScreens({ itemtype: Object.fromEntries([0, 1, 2].map((rank) => [rank + 1, { id: rank + 1, name: 'a', rank }])) });
  // 230 already earned leave 70 for the day in this test.
  Object.assign(market, { hasGetNum: 230, marketInfo: [{ sell: 20 }, { sell: 30 }, { sell: 50 }] });
  const sold = vi.spyOn(market, 'sell').mockReturnValue();
  const items = [1, 2, 3].map((type) => Item.fromTypeId(type, 1));
  const view = Object.assign(new XianMengMarketSelectDialog(), { data: items });
  Game.uiSprite.addChild(view);
  const press = (place: number): string => {
    // The finger is on the piece, not beside it.
    const { __item } = view.__list.getCell(place) as XianMengMarketSelectRender;
    // Raised two levels above the piece with the piece as target, the way a press on it bubbles
    // up.
    __item.parent!.parent!.event(Events.click, { target: __item });
    return view.__txtSum.text;
  };
  // The sums are 20, 20 + 30 = 50, then 100 cut to 70. Taking the second piece off again leaves 20
  // + 50, which is just the 70 allowed.
  expect([press(0), press(1), press(2), press(1)]).toEqual([
    'Đã chọn 1 món, được 20 Phiếu Chợ', 'Đã chọn 2 món, được 50 Phiếu Chợ', 'Đã chọn 3 món, được 70 Phiếu Chợ', 'Đã chọn 2 món, được 70 Phiếu Chợ',
  ]);
  view.__btnSell.event(Events.click);
  // The second piece was pressed twice and is therefore not among those sold.
  expect(sold.mock.calls[0][0]).toEqual([items[0], items[2]]);
});

test('whom somebody else forestalls does not buy what lies in that place then', () => {
  testScreens({ itemtype: { 1: { id: 1, name: 'a' }, 2: { id: 2, name: 'b' } } });
  const bought = vi.spyOn(market, 'buy').mockReturnValue();
  const [chosen, next] = [1, 2].map((type) => Item.fromTypeId(type, 1));
  let buy = (): void => {};
  // This menu does not open but keeps the actions, so the test can choose one after the place has
  // changed.
  const menu = { open: (_cell: unknown, actions: () => { run(): void }[]) => { buy = () => actions()[0].run(); } } as unknown as CellMenu;
  const cell = Game.uiSprite.addChild(new XianMengMarketRender());
  cell.dataSource = { item: chosen, isGood: true, menu };
  cell.event(Events.click);
  // Another item moves into the place between the first press and the choice.
  cell.dataSource = { item: next, isGood: true, menu };
  buy();
  expect(bought.mock.calls).toEqual([[chosen]]);
  cell.destroy();
});

test('among many that are to be sold, too, an arrow stands at what betters the worn piece', () => {
  testScreens({ itemtype: { 1: { id: 1, name: 'a' }, 2: { id: 2, name: 'b' } } });
  const [plain, better] = [1, 2].map((type) => Item.fromTypeId(type, 1));
  // Both items count as equipment, so the mocked comparison below alone decides about the arrow.
  vi.spyOn(Item.prototype, 'isEquip', 'get').mockReturnValue(true);
  vi.spyOn(Logics.itemLogic, 'checkIsBatter').mockImplementation((item) => item === better);
  Object.assign(market, { marketInfo: [{ sell: 20 }] });
  const cell = Game.uiSprite.addChild(new XianMengMarketSelectRender());
  const arrows = [plain, better].map((item) => {
    cell.dataSource = { item, chosen: new Set() };
    cell.draw();
    // Reads the option back from the cell's data, where `showItem` has put it.
    return cell.__item.dataSource.isShowUpTag;
  });
  expect(arrows).toEqual([false, true]);
  cell.destroy();
});
