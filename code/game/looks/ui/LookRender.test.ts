/*
 * Checks that a cell marks the worn look by the look's own id and not by its place in the list.
 */
import { expect, test } from 'vitest';
import { Game } from '#game/Game';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { LookRender } from './LookRender';

test('the mark of what is worn stands at that look, wherever it is in the list', () => {
  testScreens();
  const collected = { isWorn: (id: number) => id === 102, own: () => ({}), form: { rows: { row: (id: number) => ({ id, name: 'Cánh' }) } } };
  const marked = [7, 102, 2].map((id, i) => {
    const cell = Game.uiSprite.addChild(new LookRender());
    // The outer `id` is the place, counted from 1, and the inner one is the look. Look 102 stands
    // in place 2, and look 2 in place 3, so mixing them up would show.
    cell.dataSource = Object.assign(new RenderData(), { id: i + 1, param0: 0, data: { id, collected, waits: false } });
    cell.draw();
    return cell.__using.visible;
  });
  expect(marked).toEqual([false, true, false]);
});
