import { bundle } from '../faults/bundle';
import type * as Read from './packetsRead';

/**
 * What it costs to handle a busy map's packets: unscramble, cut, dispatch and read, against a bare loop that reads the
 * same fields from the same bytes, in the clear, and hands them to the same receivers. Packed, as players get it.
 */
export const name = 'packets';

export async function run(): Promise<number> {
  const start = await bundle<typeof Read>('tools/bench/packetsRead.ts', []);
  return start({}).measure();
}
