/*
 * Plays the browser and the world under fake timers and compares what `showWorld` leaves in `log`:
 * pictures drawn, old renderers destroyed, sentences for the player. `gives` decides whether
 * `drawOn` succeeds, and `lose` marks the renderer as lost before it calls the handler on the
 * newest canvas. The table then runs through sixty seconds and keeps copies of the log at chosen
 * ones.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NO_WORLD } from '#core/page';
import { Page } from '#engine/dom/Page';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { showWorld } from './showWorld';

// What becomes of the picture of the world when the browser takes the graphics card away.

const page = { worldCanvas: undefined as unknown, fonts: undefined };
/** Whether the browser gives a canvas its 3D picture. */
let gives = true;
let log: string[];

class Canvas {
  style = { visibility: '' };
  readonly heard = new Map<string, () => void>();
  addEventListener(name: string, hear: () => void): void { this.heard.set(name, hear); }
}
const canvas = (): Canvas => page.worldCanvas as Canvas;

beforeEach(() => {
  vi.useFakeTimers();
  testGame();
  log = [];
  gives = true;
  stage.isVisible = true;
  vi.spyOn(Page, 'open').mockReturnValue(page as never);
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void log.push(String(text)));
  vi.stubGlobal('document', { createElement: () => new Canvas(), fonts: { addEventListener() {} } });
  vi.stubGlobal('startFault', (sentence: string) => log.push(sentence));
  const world = {
    isAwaited: false,
    renderer: undefined as object | undefined,
    drawOn() {
      // Thrown before `renderer` is set anew, so the lost one stays in the world and the next look
      // still finds something to replace.
      if (!gives) throw new Error('none');
      log.push('drawn');
      world.renderer = { isLost: false, destroy: () => log.push('the old one goes') };
    },
  };
  Object.assign(Common, { world });
  Logics.progressLogic.afterFirstSteps = () => {};
});
afterEach(() => {
  stage.isVisible = true;
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const lose = (): void => {
  Object.assign(Common.world.renderer!, { isLost: true });
  canvas().heard.get('webglcontextlost')!();
};
const DARK = 'Trình duyệt tạm ngắt đồ họa 3D. Cảnh vật sẽ hiện lại sau ít phút.';
const AGAIN = ['drawn', 'the old one goes'];

test.each<{ what: string; then?: Record<number, () => void>; atS: Record<number, readonly string[]> }>([
  {
    what: 'is given back at once', then: { 1: () => {
      Object.assign(Common.world.renderer!, { isLost: false });
      canvas().heard.get('webglcontextrestored')!();
    } }, atS: { 60: [] },
  },
  { what: 'is given to another canvas alone', atS: { 4: [], 6: AGAIN, 60: AGAIN } },
  {
    what: 'is taken from a hidden page, and given back when that is seen',
    then: {
      0: () => {
        stage.isVisible = false;
      },
      // The looks at 5, 10, 15 and 20 s find a hidden page; the one at 20 s comes just before this
      // step. At 25 s the page is seen, but was not at the look before, so that waits once more
      // and draws at 30 s.
      20: () => {
        stage.isVisible = true;
      },
    },
    atS: {
      19: [],
      24: [],
      31: AGAIN,
    },
  },
  {
    what: 'is refused for a while',
    then: {
      0: () => {
        gives = false;
      },
      // The looks at 5 to 20 s fail and tell the player once; the one at 25 s draws.
      22: () => {
        gives = true;
      },
    },
    atS: { 4: [], 6: [DARK], 21: [DARK], 26: [DARK, ...AGAIN] },
  },
])('the graphics card $what', ({ then = {}, atS }) => {
  showWorld();
  // The second call finds `isAwaited` set and returns, hence a single "drawn".
  showWorld();
  vi.advanceTimersByTime(10);
  expect(log.splice(0)).toEqual(['drawn']);
  lose();
  const wasHidden = canvas().style.visibility;
  const found: Record<number, string[]> = {};
  for (let second = 0; second <= 60; second++) {
    then[second]?.();
    if (second in atS) found[second] = [...log];
    vi.advanceTimersByTime(1000);
  }
  expect([found, wasHidden, canvas().style.visibility]).toEqual([atS, 'hidden', '']);
});

// The failure must clear `isAwaited`, or a later call would return at once.
test('without any 3D picture he reads that, and may try again', () => {
  gives = false;
  showWorld();
  vi.advanceTimersByTime(10);
  expect([log, Common.world.isAwaited]).toEqual([[NO_WORLD], false]);
});
