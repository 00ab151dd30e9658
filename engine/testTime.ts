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
