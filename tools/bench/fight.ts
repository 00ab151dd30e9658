import { openCrowd } from './frame';

export const name = 'fight';

const ROUNDS = 40;
const CASTS = 10_000;
/** What a heap differs by though nothing is kept. */
const LOOSE_BYTES = 2_000_000;

/** Script time of a frame in which fifty of the crowd cast once a second, by that of the same crowd at peace. After many casts memory is where it was. */
export async function run(): Promise<number> {
  const { page, close } = await openCrowd('tools/bench/fightPage.ts');
  try {
    const { fight, peace } = await page.evaluate<{ fight: number; peace: number }>(`parts.measure(${ROUNDS})`);
    const session = await page.context().newCDPSession(page);
    const heap = async (): Promise<number> => {
      await session.send('HeapProfiler.collectGarbage');
      return (await session.send('Runtime.getHeapUsage')).usedSize;
    };
    await page.evaluate(`parts.cast(${CASTS / 5})`);
    const before = await heap();
    await page.evaluate(`parts.cast(${CASTS})`);
    const kept = (await heap()) - before;
    if (process.env.BENCH_DETAILS) console.log({ fight, peace, kept });
    if (kept > LOOSE_BYTES) throw new Error(`${CASTS} casts leave ${Math.round(kept / 1000)} KB behind`);
    return fight / peace;
  } finally {
    await close();
  }
}
