/*
 * Runs SkinLogic against a fake role that only records each change of clothes.
 */
import { expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { type Layer, SkinLogic } from './SkinLogic';

test('of all that dresses one part the uppermost is seen, then what is below it, in the end his plain clothes', () => {
  testGame();
  const seen: number[][] = [];
  const role = { changeClothes: (...clothes: number[]) => void seen.push(clothes) };
  Object.assign(Logics, { storyLogic: { player: role } });
  const skin = new SkinLogic();
  const layers: readonly Layer[] = ['line', 'second', 'look', 'map'];
  // From the lowest layer up, so each new one covers the last and the role changes every time.
  for (const [i, layer] of layers.entries()) skin.wear(layer, 'fashion', { model: i + 1, skin: 10 * (i + 1) });
  // From the top down: without 40 the 30 shows again, and after 10 only skin 400 is left.
  for (const layer of layers.toReversed()) skin.wear(layer, 'fashion');
  expect(seen.map(([, look]) => look)).toEqual([10, 20, 30, 40, 30, 20, 10, 400]);
});
