/*
 * Lets a Maker's idle timer fire by hand right after one order, and checks that the next order
 * still brings the same bytes.
 */
import { expect, test, vi } from 'vitest';
import { Maker } from './Maker';

test('an order that comes while the idle process is ending is made by the next one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const maker = new Maker('sounds');
  try {
    const first = await maker.make({ name: 'click' });
    vi.runOnlyPendingTimers();
    expect(await maker.make({ name: 'click' })).toEqual(first);
  } finally {
    maker.stop();
    vi.useRealTimers();
  }
});
