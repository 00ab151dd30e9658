/*
 * Checks two states of the card view against a privilege table with a single row: the dot that
 * appears when the activating item comes into the pack, and the renewal texts of a card that has
 * run out. The clock is faked before the screens are set up and given back at the end.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { VipcardView } from './VipcardView';

const ACTIVATION = 980_001_071;

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({ privilegetype: { 1: { id: 1, prize: '5*1', activationprice: 68, time: 30 } }, itemtype: { [ACTIVATION]: { id: ACTIVATION, name: 'Thẻ' } } });
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('an open card calls as soon as what activates it comes into the pack', () => {
  const view = stage.addChild(new VipcardView());
  const calls = () => view.__imgWarn1.visible;
  expect(calls()).toBe(false);
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(ACTIVATION), { id: 1, amount: 1, position: 1 }));
  // The faked clock has to move on before the view shows the change.
  pass(100);
  expect(calls()).toBe(true);
});

test('a card that has run out tells what a further time costs, and how long that is', () => {
  Logics.vipCardLogic.onVipCardInfo(1, 20200101000000);
  const view = stage.addChild(new VipcardView());
  // 68 is the activationprice and 30 the time of the row set up above.
  expect([view.__get1.innerHTML, view.__btn1.label]).toEqual([expect.stringContaining('68'), expect.stringContaining('30')]);
});
