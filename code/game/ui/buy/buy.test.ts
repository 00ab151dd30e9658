/*
 * Drives the purchase dialogs, the shop's goods list and the amount picker through the events of
 * their own controls. A typical test sets a balance on `Game.player` and bought counts on
 * `Logics.notifyLogic`, opens a dialog through `Common.dlgMgr`, fires clicks or a blur, and then
 * reads the texts shown. What would go to the server is read from the mock `buyUnrushItem` or from
 * the log `asked`. Where a dialog redraws because of changed state, a frame has to be stepped
 * before its texts are read.
 */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { TextInput } from '#engine/TextInput';
import { gateOf } from '#game/activity/gates';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { following, type Goods, goodsCell, UnrushInfo } from '#game/shop/UnrushInfo';
import { RenderData } from '#game/ui/RenderData';
import { GoodsView, type Shop } from '#game/ui/shop/GoodsView';
import { ShopRender } from '#game/ui/shop/ShopRender';
import { testScreens } from '#game/ui/testScreens';
import { AmountPicker } from './AmountPicker';
import { ComItemUseDialog } from './ComItemUseDialog';
import { CommonDivinationBuyDialog, type Shortfall } from './CommonDivinationBuyDialog';
import { DaBaoBiUseDialog } from './DaBaoBiUseDialog';
import { MallBuyDialog, mostPages } from './MallBuyDialog';
import { mostOf, ShopBuyDialog } from './ShopBuyDialog';

// Some tests leave their views on the shared stage, such as the `ShopRender` cell below.
afterAll(() => stage.removeChildren(true));

const POTION = 960000601;
/**
 * An id of goods, not of an item: it goes in as `id`, while POTION and PILL go in as `itemTypeId`.
 */
const BAG_CELLS = 19600002990;
const PILL = 960000010;
const KNB = 5;
const guide = vi.fn();
const tip = vi.fn();
const buyUnrushItem = vi.fn();

beforeEach(() => {
  testScreens({ itemtype: { [POTION]: { id: POTION, name: 'Hồi Huyết Đan' }, [PILL]: { id: PILL, name: 'Đan' } }, virtualitem: {} });
  // Forgets the recorded calls, so that counts and `lastCall` speak of the current test alone.
  vi.clearAllMocks();
  Object.assign(Game.commander, { mall: { buyUnrushItem } });
  Logics.consumerGuideLogic.openItemResourceGuide = guide;
  Logics.messageLogic.showSystemTips = tip;
});

/**
 * Fills a real `UnrushInfo`, since the dialog asks `instanceof` and reads what the class derives,
 * such as `left`. Id 7 is the key under which tests enter the bought count, and 30 is the unit
 * price behind most sums here.
 */
const goods = (over: Partial<UnrushInfo> = {}): UnrushInfo => Object.assign(new UnrushInfo(), { id: 7, itemTypeId: PILL, realPrice: 30, ...over });

/**
 * Puts a stack into the pack, with the type id serving as the item's own id too.
 */
function hold(typeId: number, count: number): void {
  const item = Item.fromTypeId(typeId);
  Object.assign(item, { id: typeId, amount: count, position: 1 });
  Logics.itemLogic.itemPack.put(item);
}

// The smallest bound wins. A balance of 1000 at 30 each pays 33, a limit of 5 with 3 bought leaves
// 2, and 120 pays 4 bag cells although 20 are allowed. With 310 cells bought, 5 are missing, which
// is less than that same limit of 20.
test.each([
  { name: 'what the balance pays', knb: 1000, most: 33 },
  { name: 'no more than the limit leaves', knb: 1000, over: { limitbuy: 5 }, bought: 3, most: 2 },
  { name: 'never more than 999', knb: 1e9, over: { realPrice: 1 }, most: 999 },
  { name: 'twelve potions', knb: 1e9, over: { itemTypeId: POTION }, most: 12 },
  { name: 'bag cells by the balance', knb: 4 * 30, over: { id: BAG_CELLS, limitbuy: 20 }, most: 4 },
  { name: 'bag cells that are still missing', knb: 1e9, cells: 310, over: { id: BAG_CELLS, limitbuy: 20 }, most: 5 },
])('the most that can be bought: $name', ({ knb, over, bought = 0, cells = 0, most }) => {
  Game.player.baseemoney = knb;
  Object.assign(Game.player, { boughtPackCells: cells });
  const row = goods(over);
  // Keyed by the id of the goods, not by item type, so the count reaches `left` only when both ids
  // agree.
  Logics.notifyLogic.buyedNumMap = { [row.id]: bought };
  expect(mostOf(row)).toBe(most);
});

// Unlike `mostOf`, the offer does not fall to zero: without a balance it is still 1, so that a
// request can be made. 250 at 100 each gives 2, `canBuyNum` 20 caps a balance that would pay far
// more, and `canBuyNum` 5000 is itself cut to 999. Goods of sort 10 offer their limit of 7 even
// with nothing to pay with.
test.each([
  { name: 'what the balance pays', knb: 250, over: { realPrice: 100 }, most: 2 },
  { name: 'at least one, for the server to refuse', knb: 0, most: 1 },
  { name: 'a cap', knb: 5_000_000, over: { realPrice: 1, canBuyNum: 20 }, most: 20 },
  { name: 'never more than 999', knb: 5_000_000, over: { realPrice: 1, canBuyNum: 5000 }, most: 999 },
  { name: 'some go by their limit alone', knb: 0, over: { sort: 10, limitbuy: 7 }, most: 7 },
])('a quick purchase offers $name', ({ knb, over, most }) => {
  Game.player.baseemoney = knb;
  expect(mostPages(goods(over))).toBe(most);
});

// The hint has id 0 and a price of 30, the mall row for the same item a price of 40. The dialog
// must take price and id from the row but keep the hint's amount of 5, not the row's limit of 9: 5
// * 40 = 200, and the purchase names the row's id. The balance would pay 25, so it does not decide
// here.
test('what a hint to missing gear offers has the price at which the mall sells it', () => {
  Game.player.baseemoney = 1000;
  Game.jsons.shoppingmall = { [`1${PILL}0`]: { id: Number(`1${PILL}0`), type: 1, itemtype: PILL, costtype: 1, realprice: 40, limitbuy: 9 } };
  const dialog = Common.dlgMgr.open(MallBuyDialog, { unrushInfo: goods({ id: 0, realPrice: 30, canBuyNum: 5, limitbuy: 5 }) });
  dialog.__maxBtn.event(Events.click);
  expect([dialog.__unitPriceText.text, dialog.__totalPriceText.text, dialog.__limitBuyText.text]).toEqual(['40', '200', '5']);
  dialog.__okBtn.event(Events.click);
  expect(buyUnrushItem).toHaveBeenCalledWith(Number(`1${PILL}0`), 5);
});

describe('the shop', () => {
  // Builds the record that the dialog expects: the goods in `param2`, the item to picture in
  // `data`. The item stays PILL even if the goods are overridden.
  function open(over: Partial<UnrushInfo> = {}): ShopBuyDialog {
    const record = new RenderData();
    record.param2 = goods(over);
    record.data = Item.fromTypeId(PILL);
    return Common.dlgMgr.open(ShopBuyDialog, record);
  }

  // Leaving the field settles what was typed: zero and nothing become 1, and 5000 becomes the 33
  // that 1000 pays at 30 each. The price must follow the corrected amount, not the typed one.
  test.each([['0', '1'], ['', '1'], ['5000', '33'], ['7', '7']])('takes "%s" for %s', (typed, shown) => {
    Game.player.baseemoney = 1000;
    const dialog = open();
    dialog.__txtNumber.text = typed;
    dialog.__txtNumber.event(Events.blur);
    expect([dialog.__txtNumber.text, dialog.__txtPrice.text]).toEqual([shown, String(30 * Number(shown))]);
    dialog.destroy();
  });

  // A redraw must not write into a field that has the focus. The balance drops to 600, which pays
  // 20, while "2" is being typed; the next digit makes it "25", and losing the focus brings it
  // down to 20, at a price of 20 * 30 = 600.
  test('what is being typed stays while the balance changes', () => {
    Game.player.baseemoney = 1000;
    const dialog = open();
    dialog.__txtNumber.focus = true;
    dialog.__txtNumber.typed('2');
    Game.player.baseemoney = 600;
    // Gives the dialog the frame in which it would redraw for the new balance.
    frames.step(16);
    dialog.__txtNumber.typed(`${dialog.__txtNumber.text}5`);
    dialog.__txtNumber.focus = false;
    expect([dialog.__txtNumber.text, dialog.__txtPrice.text]).toEqual(['20', '600']);
    dialog.destroy();
  });

  // These goods are a plain object behind `following`, so the dialog has to ask for the offer anew
  // at each redraw instead of keeping the first one. Without the card the gate's full price of 90
  // counts, with it the price of 60.
  test('follows a price that a card has made cheaper, and closes over what is no longer sold', () => {
    let isOnSale = true;
    const offer = (): Goods | undefined =>
      isOnSale
        ? {
            itemTypeId: PILL,
            num: 1,
            price: [{ item: KNB, num: heldAmount(PILL) ? 50 : 60 }],
            gate: gateOf({ giftcondition: '1' }, [{ item: KNB, num: 90 }]),
            send() {},
          }
        : undefined;
    const dialog = Common.dlgMgr.open(ShopBuyDialog, goodsCell(following(offer)!));
    const prices = [dialog.__txtPrice.text];
    // Card 1 meets the gate built from `giftcondition: '1'`, and `priceNow` then takes `price`
    // instead of `fullPrice`.
    Logics.vipCardLogic.onVipCardInfo(1, 29991231235959);
    frames.step(16);
    prices.push(dialog.__txtPrice.text);
    // The flag is a plain variable. The offer also reads how many PILL are held, so putting one
    // into the pack gives the dialog a reason to redraw; it then finds no goods and closes.
    isOnSale = false;
    hold(PILL, 1);
    frames.step(16);
    expect([prices, dialog.isPopup]).toEqual([['90', '60'], false]);
  });

  // The first dialog is left open at its most, 33. Opening for other goods must go back to 1, so
  // the price is one unit at 20, not 33 of them.
  test('of what the goods cost it sells one to begin with, however many of those were chosen', () => {
    Game.player.baseemoney = 1000;
    open().__btnMax.event(Events.click);
    const dialog = open({ id: 8, realPrice: 20 });
    expect([dialog.__txtNumber.text, dialog.__txtPrice.text]).toEqual(['1', '20']);
    dialog.destroy();
  });

  // With this `costType` the goods have no cost entry, so `updateHasText` falls back on
  // `realPrice`: 2 * 30 = 60. The balance stays empty because no purse is known for it.
  test('tells the price of what is paid in a way that it does not know', () => {
    const dialog = open({ costType: 9 });
    dialog.__btnAdd.event(Events.click);
    expect([dialog.__txtPrice.text, dialog.__txtHas.text]).toEqual(['60', '']);
    dialog.destroy();
  });

  // With 8 to a page, 17 goods leave one on the third page. At 16 that page no longer exists, and
  // the view must step back to the second, which holds 8, instead of showing an empty list.
  test('whoever has bought the last thing of the last page stands before the one before it', () => {
    let count = 17;
    const page = new GoodsView();
    page.data = { coin: KNB, goods: () => Array.from({ length: count }, (_, i) => goods({ id: i + 1 })) };
    stage.addChild(page);
    page.__pages.btnLast.event(Events.click);
    const shown = [page.__list.array.length];
    count = 16;
    page.updateRender();
    shown.push(page.__list.array.length);
    page.destroy();
    expect(shown).toEqual([1, 8]);
  });

  // PILL is the tenth of 17 goods, thus on the second page of 8. The same view is used for both
  // openings, so the page reached for the first must not carry over to the second, which seeks
  // nothing.
  test('a shop opens on the page of what the player has come for, and the next time on its first', () => {
    const page = new GoodsView();
    const shop: Shop = { coin: KNB, goods: () => Array.from({ length: 17 }, (_, i) => goods({ id: i + 1, itemTypeId: i === 9 ? PILL : KNB })) };
    const opened = [PILL, undefined].map((sought) => {
      page.data = { ...shop, sought };
      stage.addChild(page);
      const { currentPage } = page.__pages;
      page.removeSelf();
      return currentPage;
    });
    page.destroy();
    expect(opened).toEqual([2, 1]);
  });

  // Six goods fill a page below tabs, and a seventh goes to a further page. Position, spacing and
  // number shown must be equal in both cases, so that the list does not shift when paging becomes
  // necessary.
  test('below tabs a full page stands where it stands without further pages', () => {
    const places = [6, 7].map((count) => {
      const page = new GoodsView();
      page.data = { coin: KNB, shelves: ['Đan'], goods: () => Array.from({ length: count }, (_, i) => Object.assign(goods({ id: i + 1 }), { shelf: 0 })) };
      stage.addChild(page);
      const { y, spaceY, array } = page.__list;
      page.destroy();
      return { y, spaceY, shown: array.length };
    });
    expect(places[1]).toEqual(places[0]);
  });

  test('closes with the page that it sells from', () => {
    // The dialog is opened through the manager and not as a child of the page, yet it must not
    // outlive the page.
    const page = stage.addChild(new GoodsView());
    const dialog = open();
    page.destroy();
    expect(dialog.isPopup).toBe(false);
  });

  test('sells what can be paid, leads to more money, and tells of a used-up limit first', () => {
    // Pays two units at 30. Of the three presses on Add the first goes from 1 to 2, and the other
    // two are refused with a tip, hence two tips.
    Game.player.baseemoney = 70;
    Logics.notifyLogic.buyedNumMap = { 7: 0, 8: 5 };
    const rich = open();
    for (let i = 0; i < 3; i++) rich.__btnAdd.event(Events.click);
    expect(tip).toHaveBeenCalledTimes(2);
    rich.__btnBuy.event(Events.click);
    expect(buyUnrushItem).toHaveBeenCalledWith(7, 2);
    // With nothing to pay with, the purchase leads to the dialog for more money and
    // `buyUnrushItem` is not called again.
    Game.player.baseemoney = 0;
    const poor = open();
    poor.__btnBuy.event(Events.click);
    expect(asked.at(-1)?.slice(0, 3)).toEqual(['getScreen', 'common', 'ShortOfEMoneyDialog']);
    poor.destroy();
    // The balance is still 0 here, but goods 8 have used up 5 of 5. `_onBuy` looks at `most`
    // before it claims, so the player hears of the limit and is not sent to get money that would
    // not help.
    open({ id: 8, limitbuy: 5 }).__btnBuy.event(Events.click);
    expect([tip.mock.lastCall, buyUnrushItem.mock.calls.length]).toEqual([['Thiếu lượt mua!'], 1]);
  });
});

// The price of 30 against an original 60 is marked while one of five is left. At five bought the
// three marks of the reduction go and the sold-out picture takes their place.
test('a reduction is told until the goods are sold out', () => {
  const cell = stage.addChild(new ShopRender());
  const shown = [4, 5].map((bought) => {
    Logics.notifyLogic.buyedNumMap = { 7: bought };
    cell.dataSource = goodsCell(goods({ origPrice: 60, limitbuy: 5 }));
    cell.draw();
    return [cell.__imgZhe, cell.__font, cell.__imgLine, cell.__imgOut].map(({ visible }) => visible);
  });
  expect(shown).toEqual([[true, true, true, false], [false, false, false, true]]);
});

// Of 1500 held, 999 go at once; with none held the amount stays 1; and a red packet goes singly
// although 30 are held. Add is pressed after Max to show that it does not get past the bound.
test.each([
  { held: 1500, funID: 0, most: 999 },
  { held: 0, funID: 0, most: 1 },
  { held: 30, funID: GameFunNumber.YBREDPACKET, most: 1 },
])('of $held items $most can be used at once', ({ held, funID, most }) => {
  if (held) hold(PILL, held);
  const dialog = Common.dlgMgr.open(ComItemUseDialog, { item: { id: 3, itemTypeId: PILL }, str: '', funID });
  dialog.__btnMax.event(Events.click);
  dialog.__btnAdd.event(Events.click);
  dialog.__okBtn.event(Events.click);
  expect(asked).toContainEqual(['batchUse', 3, PILL, most]);
});

// The refusal is a single tip: no `toDaBaoBi` request goes out, and the dialog stays open.
test('without uses left, quota is not spent and the dialog stays', () => {
  const dialog = Common.dlgMgr.open(DaBaoBiUseDialog, 12);
  dialog.__okBtn.event(Events.click);
  expect([tip.mock.calls.length, dialog.isPopup, asked.filter(([name]) => name === 'toDaBaoBi')]).toEqual([1, true, []]);
  dialog.destroy();
});

// `confirmHandler` gets the number and whether the box was ticked; `closeHandler` gets whether it
// was called off, and the number. A confirmed tick is remembered by its type in
// `confirmLogic.buf`, here as "13002-".
test('an old tick does not confirm the next purchase, least of all unseen', () => {
  const confirmHandler = vi.fn();
  const closeHandler = vi.fn();
  const shortfall: Shortfall = { type: 13002, message: 'Mua?', itemRendererDate: null, num: 10, aller: null, confirmHandler, closeHandler };
  const dialog = Common.dlgMgr.open(CommonDivinationBuyDialog, shortfall);
  expect([dialog.__lblDesc.y, dialog.__icon.visible]).toEqual([95, false]);
  dialog.__checkTips.selected = true;
  dialog.__btnOk.event(Events.click);
  expect([confirmHandler.mock.lastCall, closeHandler.mock.lastCall, Logics.confirmLogic.buf]).toEqual([[10, true], [false, 10], '13002-']);
  Logics.notifyLogic.getModelType = () => 2;
  // The dialog object is the same one, so the tick from the first purchase would still be set
  // unless opening cleared it. It must neither reach the handler as true nor add 13003 to the
  // buffer.
  Common.dlgMgr.open(CommonDivinationBuyDialog, { ...shortfall, type: 13003 });
  dialog.__btnOk.event(Events.click);
  expect([confirmHandler.mock.lastCall, Logics.confirmLogic.buf]).toEqual([[10, false], '13002-']);
  // However it ends, whoever asked is told once.
  closeHandler.mockClear();
  // Three ways of ending without a purchase: the No button, closing everything, and being replaced
  // by another request. The third leaves number 4 open, which the `closeAll` after the loop ends,
  // so four calls are expected, in order.
  for (const [num, end] of [
    [1, () => dialog.__btnNo.event(Events.click)],
    [2, () => Common.dlgMgr.closeAll()],
    [3, () => Common.dlgMgr.open(CommonDivinationBuyDialog, { ...shortfall, num: 4 })],
  ] as const) {
    Common.dlgMgr.open(CommonDivinationBuyDialog, { ...shortfall, num });
    end();
  }
  Common.dlgMgr.closeAll();
  expect(closeHandler.mock.calls).toEqual([1, 2, 3, 4].map((num) => [true, num]));
});

// `most` is the hard bound, `payable` merely what the button for the most chooses. So Max gives 3,
// while Add may go on to 5.
test('an amount stays between one and the most, and the button for the most chooses what he can pay', () => {
  const controls = { __txtNumber: new TextInput(), __btnAdd: new Sprite(), __btnLess: new Sprite(), __btnMax: new Sprite() };
  const [changed, atMost] = [vi.fn(), vi.fn()];
  const picker = new AmountPicker(controls, changed, atMost);
  picker.most = 5;
  picker.payable = 3;
  const end = picker.open();
  const press = (button: '__btnAdd' | '__btnLess' | '__btnMax'): number => (controls[button].event(Events.click), picker.amount);
  const type = (text: string): number => {
    controls.__txtNumber.text = text;
    controls.__txtNumber.event(Events.blur);
    return picker.amount;
  };
  // In turn: Less stops at 1, Max gives 3, Add gives 4, 5 and then no more. Typed text is brought
  // into range: "0" to 1, "2.9" down to 2, "77" to 5. Of these, the refused Add is the one that
  // reports `atMost`; a typed number that is too large is cut silently.
  expect([press('__btnLess'), press('__btnMax'), press('__btnAdd'), press('__btnAdd'), press('__btnAdd'), type('0'), type('2.9'), type('77')]).toEqual([
    1, 3, 4, 5, 5, 1, 2, 5,
  ]);
  expect([changed.mock.calls.length, atMost.mock.calls.length]).toEqual([7, 1]);
  // While typing goes on, the number counts at once, but the text is left as it stands, leading
  // zero included. Rewriting it would disturb whoever is typing.
  controls.__txtNumber.text = '03';
  controls.__txtNumber.event(Events.input);
  expect([picker.amount, controls.__txtNumber.text, changed.mock.calls.length]).toEqual([3, '03', 8]);
  // What `open` returned takes the listeners off again, so a later press leaves the amount at 3.
  end();
  expect(press('__btnLess')).toBe(3);
});
