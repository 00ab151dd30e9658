/*
 * Plays a press, the wait for a script and its end on fake timers, and collects the tips shown
 * meanwhile. The press time is set before `tellIfLate` is called, since that call alone decides
 * whether the player is waiting.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { isOpening, tellIfLate } from './tellIfLate';

const COMING = 'Đang mở, chờ một chút…';
const FAILED = 'Chưa mở được. Hãy thử lại lần nữa.';

beforeEach(() => {
  vi.useFakeTimers();
  testGame();
  return () => {
    // The stage outlives a test: a press infinitely long ago counts as none for the next.
    stage.pressedAtMs = -Infinity;
    vi.useRealTimers();
  };
});

test.each([
  { pressedMs: 4900, afterMs: 300, hasCome: true, waits: true, reads: [] },
  { pressedMs: 4900, afterMs: 500, hasCome: true, waits: true, reads: [COMING] },
  { pressedMs: 4900, afterMs: 500, hasCome: false, waits: true, reads: [COMING, FAILED] },
  { pressedMs: 5100, afterMs: 500, hasCome: false, waits: false, reads: [] },
])('pressed $pressedMs ms ago; the script is there after $afterMs ms: $hasCome. He reads $reads', ({ pressedMs, afterMs, hasCome, waits, reads }) => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  stage.pressedAtMs = frames.time - pressedMs;
  const over = tellIfLate();
  const isOnItsWay = isOpening();
  pass(afterMs, 20);
  over(hasCome);
  // Runs past the 400 ms mark: ended after 300 ms, the first tip would come 100 ms later if its
  // timer were still set.
  pass(1000, 20);
  expect([isOnItsWay, isOpening(), tips.mock.calls.map(([text]) => text)]).toEqual([waits, false, reads]);
});
