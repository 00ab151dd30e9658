/*
 * Checks how floating numbers stack, add up, drift and end, and how gains with pictures follow one
 * another, on fake time and with a small table of steps. Before each test the game logs in anew,
 * and `addEffectFont` is wrapped so that what it is given also lands in `numbers`, from which
 * `show` returns the latest. The tests then move time on with `pass` and compare positions, values
 * and parents.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { pictures } from '#engine/pictures';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { OverlayPen } from '#engine/world/OverlayPen';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { EEfectFontType } from './EEfectFontType';
import type { EffectFont } from './EffectFont';
import type { EffectItemTipsView } from './EffectItemTipsView';
import { FloatingTexts } from './FloatingTexts';

vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

/** Their schemes, 2 and 6, scatter nothing. */
const { JINGYAN: gain, YUANBAO: money } = EEfectFontType;
let numbers: EffectFont[] = [];

beforeEach(async () => {
  // Row 202 moves a number by 40 and -50 within 200 ms, and 203 then holds it for 9000 ms, longer
  // than the five seconds a number may last. Row 102 keeps hits standing while others fall on
  // them. Scheme 6 has no rows on purpose.
  testScreens({ damagetypeface: {
    101: { id: 101 }, 102: { id: 102, stepTime: 5000 },
    201: { id: 201, fontWidth: 30 }, 202: { id: 202, offsetX: 40, offsetY: -50, stepTime: 200 }, 203: { id: 203, offsetY: -10, stepTime: 100, awaitTime: 9000 },
  } });
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  numbers = [];
  const { mainScreenLogic, effectFont } = Logics;
  // Bound before it is replaced: the wrapper takes its place on the same object and would
  // otherwise call itself.
  const add = mainScreenLogic.addEffectFont.bind(mainScreenLogic);
  mainScreenLogic.addEffectFont = (number) => {
    numbers.push(number as EffectFont);
    add(number);
  };
  // Clears what an earlier test left. The 200 ms are longer than the pause of 150 that ends a
  // burst below, so each test begins at the top.
  effectFont.releaseAll();
  await pass(200);
});

const pass = (ms: number) => passAll(ms, 10);

function show(x: number, y: number, kind: number = gain, direction = 1): EffectFont {
  Logics.effectFont.show('+1250', x, y, kind, direction);
  return numbers.at(-1)!;
}

test('numbers of a burst stand below each other; the next burst begins at the top again', async () => {
  const heights: number[] = [];
  for (const pause of [40, 40, 150, 0]) {
    heights.push(show(300, 200).y);
    await pass(pause);
  }
  expect(heights).toEqual([200, 250, 300, 200]);
});

test('losses that fall in one place stand above one another; where many do, the last tells the sum', async () => {
  pictures.know({ 'battlechars/digits_hit.png': { w: 480, h: 48 } });
  const fall = (x: number, ...losses: number[]): void => { for (const loss of losses) Logics.effectFont.show(-loss, x, 200, EEfectFontType.ATT_NORMAL); };
  // A number that takes up several losses may be recorded more than once, hence the set; those
  // without a parent are gone.
  const standing = (): [string, number][] => [...new Set(numbers)].filter(({ parent }) => parent).map(({ value, y }) => [value, y]);
  fall(300, 10, 20, 30, 40, 50);
  fall(900, 60);
  // Each stands 48 higher, the height of the picture. The third place takes all that follows: 30 +
  // 40 + 50 = 120. The 60 falls at x 900 and so begins a stack of its own.
  expect(standing()).toEqual([['-10', 200], ['-20', 152], ['-120', 104], ['-60', 200]]);
  await pass(500);
  fall(300, 70);
  expect(standing().at(-1)).toEqual(['-70', 200]);
});

// At the right edge `+1250` has five glyphs of 30, so it starts at 1920 - 150 = 1770 and drifts
// left in spite of direction 1, to 1730.
test.each([
  { name: 'to the right', x: 300, direction: 1, from: 300, to: 340 },
  { name: 'to the left', x: 300, direction: 2, from: 300, to: 260 },
  { name: 'back from the right edge, its five glyphs within the screen', x: 1900, direction: 1, from: 1770, to: 1730 },
  { name: 'from a place off the screen', x: -5, direction: 1, from: 100, to: 140 },
])('drifts $name', async ({ x, direction, from, to }) => {
  Game.scaleWidth = 1920;
  const number = show(x, 200, gain, direction);
  expect(number.x).toBe(from);
  await pass(220);
  expect([number.x, number.y]).toEqual([to, 150]);
});

test('every number ends: by its script, after five seconds, or with all others', async () => {
  const stuck = show(300, 200);
  // 4900 and then 200 ms lie on either side of the five-second limit.
  await pass(4900);
  expect(stuck.onStage).toBe(true);
  await pass(200);
  expect(stuck.onStage).toBe(false);
  // No steps for money here.
  expect(show(300, 200, money).parent).toBeNull();
  const other = show(300, 200);
  Logics.effectFont.releaseAll();
  expect(other.parent).toBeNull();
});

test('a small hit keeps its size through steps that name none', async () => {
  Logics.effectFont.show(12, 300, 200, gain, 1, 0.6);
  const number = numbers.at(-1)!;
  expect(number.scaleX).toBe(0.6);
  // By now rows 201 and 202 have both run, and neither gives a scale.
  await pass(220);
  expect(number.scaleX).toBe(0.6);
});

test('gains follow one another, push the older ones up and are gone soon', async () => {
  const { mainScreenLogic } = Logics;
  // `mount` adds the gains after the numbers, so their layer is the last child.
  const layer = Game.uiSprite.children.at(-1)!;
  const tips = (): EffectItemTipsView[] => layer.children as EffectItemTipsView[];
  for (const amount of [10, 20, 30]) mainScreenLogic.addEffectFontVir(5, `+${amount}`, 500, 400);
  expect(tips().map((tip) => tip.__fontNext.value)).toEqual(['x10']);
  // They appear at 0, 120 and 240 ms, and a push takes 150, so all stand still by 390, before the
  // first one leaves. The last is gone by 240 + 1500 = 1740 at the latest.
  await pass(440);
  expect(tips().map((tip) => [tip.__fontNext.value, tip.y])).toEqual([['x10', 304], ['x20', 352], ['x30', 400]]);
  await pass(1500);
  expect(tips()).toHaveLength(0);
});

test('numbers over the scene are hidden with the interface', async () => {
  const drawn = vi.spyOn(OverlayPen.prototype, 'draw').mockReturnValue();
  Object.assign(Common, { world: { overlay: {} } });
  const floats = new FloatingTexts();
  const layer = stage.addChild(new Sprite());
  floats.mount(layer);
  floats.addNumber(new Sprite());
  const seen: unknown[] = [];
  // The number stays in its layer both times; when the parent is hidden, `draw` is given an empty
  // sprite instead, hence 1 child and then 0.
  for (const isShown of [true, false]) {
    layer.visible = isShown;
    await pass(50);
    seen.push(drawn.mock.lastCall![0].numChildren);
  }
  layer.destroy();
  drawn.mockRestore();
  Object.assign(Common, { world: undefined });
  expect(seen).toEqual([1, 0]);
});
