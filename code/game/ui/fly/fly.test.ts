/*
 * Tests the flights and their dialogs on the real stage with a faked clock. The moments checked
 * follow from the flight time, which is the squared distance divided by the speed, and from the
 * dialogs' own delays. The pools are shared by all tests, so asking for a coin and getting the
 * same one back proves that it was returned.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { FlyYuanbao } from './FlyYuanbao';
import { FlyYuanbaoDialog } from './FlyYuanbaoDialog';
import { FlyZuanshiDialog, gemCount } from './FlyZuanshiDialog';
import { PrayerAltarFly } from './PrayerAltarFly';

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  testScreens();
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const run = (ms: number) => pass(ms, 20);

test('a coin sets out from where it lies, takes longer by the square of its way and goes back to its pool', () => {
  const coin = FlyYuanbao.request();
  stage.addChild(coin).pos(700, 300);
  coin.flyTo(1700, 300, 1200, 700, 500);
  run(40);
  expect(Math.hypot(coin.x - 700, coin.y - 300)).toBeLessThan(50);
  // The way of 1000 takes 1000 * 1000 / 500 = 2000 ms: at 1900 the coin still flies, at 2100 it is
  // back.
  run(1860);
  expect(coin.parent).toBe(stage);
  run(200);
  expect([coin.parent, FlyYuanbao.request()]).toEqual([null, coin]);
});

test('coins whose screen goes away in mid-flight can fly again', () => {
  const screen = stage.addChild(new Sprite());
  const coin = FlyYuanbao.request();
  screen.addChild(coin);
  coin.flyTo(1000, 0, 500, 400, 500);
  run(100);
  screen.destroy();
  expect([coin.destroyed, FlyYuanbao.request()]).toEqual([false, coin]);
  // What was left of its way is no part of the next one.
  stage.addChild(coin).pos(0, 0);
  coin.flyTo(2000, 0, 1000, 400, 500);
  // This way takes 8000 ms. The first flight had 1900 ms left, so a tween left over from it would
  // have ended the coin by now.
  run(3000);
  expect(coin.parent).toBe(stage);
  coin.removeSelf();
});

test('a token tells once where it has landed', () => {
  const landed = heard(ModuleEvent.prayerAltarFLyFinish);
  stage.addChild(PrayerAltarFly.request()).flyTo(100, 100, 50, 50, 100, 3);
  run(1000);
  expect(landed).toEqual([[3]]);
});

test.each([[20_000, 10], [99_999, 10], [100_000, 50]])('a gain of %i lets %i pieces fly', (gain, count) => {
  expect(gemCount(gain)).toBe(count);
  const dialog = Common.dlgMgr.open(FlyZuanshiDialog, gain);
  // Pieces start after 100 ms, one per millisecond, so the last of 50 is there at 149.
  run(180);
  expect(dialog.children.filter((child) => child instanceof FlyYuanbao)).toHaveLength(count);
  run(4000);
  expect(dialog.destroyed).toBe(true);
});

test('money that comes while other money still flies is shown as well', () => {
  const dialog = Common.dlgMgr.open(FlyYuanbaoDialog, 30);
  run(1000);
  Common.dlgMgr.open(FlyYuanbaoDialog, 500);
  // The sum before it would fade now.
  run(700);
  // The first sum would have been gone at 1600 ms; now it is 1700.
  expect([dialog.__fontclip.value, dialog.__fontclip.alpha]).toEqual(['500', 1]);
  expect(dialog.children.filter((child) => child instanceof FlyYuanbao).length).toBeGreaterThanOrEqual(20);
  run(2000);
  // At 3700 ms the first closing time of 3020 has passed, but the second gain moved it to 4020.
  expect(dialog.isPopup).toBe(true);
  run(1000);
  expect(dialog.destroyed).toBe(true);
});
