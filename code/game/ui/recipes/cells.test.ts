import { expect, test } from 'vitest';
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { RecipeRender } from './cells';

test('an entry of several pieces calls for whichever of them can be made', () => {
  testScreens();
  const rows = [1, 2].map((id) => ({ id, group: 1, subgroupid: 5, subgroupname: 'Bộ' }));
  const cell = Game.uiSprite.addChild(new RecipeRender());
  const calls = [0, 1, 2].map((made) => {
    const book = { waits: ({ id }: { id: number }) => id === made, times: () => 0, rule: () => undefined };
    cell.dataSource = assign(new RenderData(), { data: { book, entry: { rows } } });
    cell.draw();
    return cell.__btnwarn.visible;
  });
  expect(calls).toEqual([false, true, true]);
});
