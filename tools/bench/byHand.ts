import { openSourcePage } from '../browser';

const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';

/** How many times as long a screen takes as the same elements put on the page by hand: both are measured by `measure` of the module. */
export async function byHand(module: string, rounds: number, ...more: readonly boolean[]): Promise<number> {
  const { page, close } = await openSourcePage(module, {
    width: 1280,
    height: 800,
    // One picture stands for all: drawing them is no part of the measure.
    prepare: (page) => page.route('**/*.png', (route) => route.fulfill({ contentType: 'image/png', body: Buffer.from(dot, 'base64') })),
  });
  try {
    const times = await page.evaluate<{ game: number; hand: number }>(`parts.measure(${[rounds, ...more].join()})`);
    if (process.env.BENCH_DETAILS) console.log(times);
    return times.game / times.hand;
  } finally {
    await close();
  }
}
