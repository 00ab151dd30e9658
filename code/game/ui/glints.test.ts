/*
 * Runs `glints` on fake time over two prizes and samples the light every 100 ms. The steps share
 * one timer, so each starts at the phase that the last one left.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { glints } from './glints';
import { testScreens } from './testScreens';

beforeAll(() => {
  testScreens({});
  vi.useFakeTimers();
});
afterAll(() => {
  stage.isVisible = true;
  vi.useRealTimers();
});

test('a light flashes on one prize after the other; it rests while nobody looks, and ends with its screen', () => {
  const [screen, light] = [stage.addChild(new Sprite()), new Sprite()];
  const prizes = [100, 300].map((x) => screen.addChild(Object.assign(new Sprite(), { x, width: 64, height: 64 })));
  screen.addChild(light);
  const end = glints(light, () => prizes);
  const places = (seconds: number): number[] => {
    const seen = new Set<number>();
    for (let i = 0; i < seconds * 10; i++) {
      pass(100);
      // The light stands at 0.76 of a prize's width: 148.64 rounds down to 100, 348.64 to 300.
      if (light.visible) seen.add(Math.floor(light.x / 100) * 100);
    }
    return [...seen];
  };
  expect(places(5)).toEqual([100, 300]);
  stage.isVisible = false;
  expect(places(5)).toEqual([]);
  stage.isVisible = true;
  // Flashes are due every 2200 ms, so between 10 and 13 s there is one, at 11 s.
  expect(places(3)).toHaveLength(1);
  end();
  expect([light.visible, ...places(5)]).toEqual([false]);
});
