/*
 * Draws single recipe cells against stub books and mocked gear and pack, then reads which of their
 * marks show: the warning, and the stamps for worn and owned.
 */
import { expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { RecipeRender } from './cells';

test('an entry of several pieces calls for whichever of them can be made', () => {
  testScreens();
  const rows = [1, 2].map((id) => ({ id, group: 1, subgroupid: 5, subgroupname: 'Bộ' }));
  const cell = Game.uiSprite.addChild(new RecipeRender());
  // No row has the id 0, so that run warns of nothing; 1 and 2 each match one of the two pieces.
  const calls = [0, 1, 2].map((made) => {
    const book = { waits: ({ id }: { id: number }) => id === made, times: () => 0, rule: () => undefined };
    cell.dataSource = assign(new RenderData(), { data: { book, entry: { rows } } });
    cell.draw();
    return cell.__btnwarn.visible;
  });
  expect(calls).toEqual([false, true, true]);
});

test.each([
  { worn: 7, held: 1, param0: undefined, stamps: [true, false] },
  { worn: 8, held: 1, param0: undefined, stamps: [false, true] },
  { worn: 8, held: 0, param0: undefined, stamps: [false, false] },
  { worn: 8, held: 1, param0: '21-0-3', stamps: [false, true] },
  // It names no place.
  { worn: 7, held: 1, param0: '71-0-3', stamps: [false, false] },
])('a piece that is worn says so, and one that lies in the pack: $worn, $held, $param0', ({ worn, held, param0, stamps }) => {
  testScreens({ itemtype: { 7: { id: 7, equipposition: 3 }, 8: { id: 8, equipposition: 3 } } });
  // Something is worn at place 3 alone. A `param0` of 21-0-3 leads there by its third number,
  // while kind 71 lies outside 21 to 24 and gives place 0, so neither stamp shows.
  vi.spyOn(Logics.itemLogic.itemEquip, 'get').mockImplementation((place) => (place === 3 ? Item.fromTypeId(worn) : undefined));
  vi.spyOn(Logics.itemLogic.itemPack, 'countOf').mockReturnValue(held);
  const cell = Game.uiSprite.addChild(new RecipeRender());
  const book = { waits: () => false, times: () => 0, rule: () => undefined };
  cell.dataSource = assign(new RenderData(), { data: { book, entry: { rows: [{ id: 1, group: 1, itemtype: 7, param0 }] } } });
  cell.draw();
  // In the first case the piece is both worn and held, and the worn stamp keeps the other one
  // away.
  expect([cell.__using.visible, cell.__owned.visible]).toEqual(stamps);
  vi.restoreAllMocks();
});
