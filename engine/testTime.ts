import { vi } from 'vitest';
import { frames } from './frames';

/** Lets time go by in frames, where timers are fake. */
export function pass(ms: number, frameMs = 50): void {
  for (let at = 0; at < ms; at += frameMs) {
    vi.advanceTimersByTime(frameMs);
    frames.step(frameMs);
  }
}

/** The same for what waits for promises between the frames. */
export async function passAll(ms: number, frameMs = 50): Promise<void> {
  for (let at = 0; at < ms; at += frameMs) {
    await vi.advanceTimersByTimeAsync(frameMs);
    frames.step(frameMs);
  }
}

/**
 * Frames for tests over real connections; gives what ends them. Time passes with the frames alone, from a noon on: on a slow
 * machine the clocks are slow too, and no day ends meanwhile.
 */
export function runFrames(): () => void {
  vi.useFakeTimers({ toFake: ['performance', 'Date'], now: Date.UTC(2026, 2, 10, 5) });
  const clock = setInterval(() => pass(5, 5), 5);
  return () => {
    clearInterval(clock);
    vi.useRealTimers();
  };
}
