import { clearInterval, setImmediate, setInterval } from 'node:timers';
import { vi } from 'vitest';
import { pass } from '#engine/testTime';

/*
 * Page and server of a test live by one clock. While the test does something else it goes as slowly as the machine's own, and as fast as the machine
 * can while somebody waits for something to happen.
 */

const FRAME_MS = 10;
/** While nobody looks for a moment. */
const LONG_FRAME_MS = 50;
const faked = ['performance', 'Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] as const;

/** Begins on a noon: no day ends meanwhile. */
export const startClock = (): void => void vi.useFakeTimers({ toFake: [...faked], now: Date.UTC(2026, 2, 10, 5) });

/** Frames for a page; gives what ends them. The server's time goes on with those of the next page. */
export function runPage(): () => void {
  const frames = setInterval(() => pass(FRAME_MS, FRAME_MS), FRAME_MS);
  return () => clearInterval(frames);
}

/** What a check looks at may not be there yet. */
function holds(check: () => unknown): boolean {
  try {
    return Boolean(check());
  } catch {
    return false;
  }
}

/** Lets time go by until it is so; tells whether it has become so within so many ms of the machine's own time. */
export async function passUntil(check: () => unknown, patienceMs: number, frameMs = FRAME_MS): Promise<boolean> {
  const began = process.uptime();
  while (!holds(check)) {
    if (1000 * (process.uptime() - began) > patienceMs) return false;
    pass(frameMs, frameMs);
    // What was sent arrives between the frames.
    await new Promise((done) => { setImmediate(done); });
  }
  return true;
}

/** Lets so much time go by. */
export async function rest(ms: number): Promise<void> {
  const endMs = performance.now() + ms;
  await passUntil(() => performance.now() >= endMs, Infinity, LONG_FRAME_MS);
}
