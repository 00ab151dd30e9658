/*
 * Draws one cost on the stage and checks an amount together with the colour it is written in.
 * Holdings are mocked, so each row needs just a price and, if wanted, a purse. The rows tell the
 * two ways apart: showCost colours what is held, showPrice the price itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Logics } from '#game/Logics';
import type { Cost } from '#game/shop/costs';
import { ItemImgRender } from './ItemImgRender';
import { drawnOn } from './testLooks';
import { testScreens } from './testScreens';

const [THING, PURSE] = [970001, 970002];
const [ENOUGH, LACKS] = ['#6bff1b', '#ff3d3d'];

beforeEach(() => {
  vi.useFakeTimers();
  testScreens({ itemtype: { [THING]: { id: THING, name: 'Linh Thạch', rid: 12 } } });
  // Of the purse he holds 30, of anything else 20: a price of 21 is too much for the item and
  // affordable from the purse.
  vi.spyOn(Logics.itemLogic, 'countIn').mockImplementation((_, type) => (type === PURSE ? 30 : 20));
});

afterEach(() => void vi.useRealTimers());

test.each<{ name: string; cost: Partial<Cost>; way?: 'showCost' | 'showPrice'; text: string; color: string }>([
  { name: 'just enough', cost: { num: 20 }, text: '20', color: ENOUGH },
  { name: 'one too few', cost: { num: 21 }, text: '20', color: LACKS },
  { name: 'the price alone, just enough', cost: { num: 20 }, way: 'showPrice', text: '20', color: ENOUGH },
  { name: 'the price alone, one too few', cost: { num: 21 }, way: 'showPrice', text: '21', color: LACKS },
  { name: 'paid from another purse', cost: { num: 21, purse: PURSE }, text: '30', color: ENOUGH },
])('what he lacks stands red: $name', async ({ cost, way = 'showCost', text, color }) => {
  const cell = new ItemImgRender();
  cell[way]({ item: THING, num: 0, ...cost });
  stage.addChild(cell);
  await passAll(200);
  expect(drawnOn(cell).join()).toMatch(new RegExp(`${text} \\(?${color}`));
});
