/*
 * Exercises two results through the shared test screens. One case counts calls to a stubbed
 * `onTold` while the award dialog is shown and removed; the other sums what `soulParts.adds`
 * reports from a small table.
 */
import { expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { flySwordModule } from '../FlySwordModule';
import { soulParts } from '../soul';
import { FlySwordAwardDialog } from './flight';

test('when what was met in the air is closed, the next may be told', () => {
  testScreens();
  // Stubbed, so that only the call is counted and the real `onTold` does not run.
  const told = vi.spyOn(flySwordModule.flight, 'onTold').mockReturnValue();
  const view = Game.uiSprite.addChild(Object.assign(new FlySwordAwardDialog(), { data: { eventH: 3, beforeH: 1 } }));
  expect(told).not.toHaveBeenCalled();
  view.removeSelf();
  expect(told).toHaveBeenCalledTimes(1);
});

test('the percentage of one part of the soul counts what each part gives by its own level', () => {
  const rows = [1, 2, 3].flatMap((part) => [1, 9].map((level) => ({ id: 100 * part + level, life: 1000 * level, attrpercent: 1000 })));
  testScreens({ swordspiritbase: Object.fromEntries(rows.map((row) => [row.id, row])) });
  let life = 0;
  // Part 1 stands at star 9 and the others at 1, so rows 109, 201 and 301 count.
  const own = (part: number): { star: number } => ({ star: part === 1 ? 9 : 1 });
  soulParts.adds!((_type, value) => void (life += value), 1, own(1), own as never);
  // Its own 9000, and a tenth of 9000 + 1000 + 1000.
  expect(life).toBe(10_100);
});
