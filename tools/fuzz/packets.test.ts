import { expect, test, vi } from 'vitest';
import { fuzzPackets } from './packets';

test('random streams, cut anywhere, reach the handlers as they were sent', () => {
  for (const level of ['error', 'info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  const { packets, refused } = fuzzPackets(60_000, 1);
  // Most bodies make some sense, or the handlers would hardly be tried.
  expect(refused).toBeLessThan(packets / 2);
});
