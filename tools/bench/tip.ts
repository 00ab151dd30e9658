import { openSourcePage } from '../browser';

export const name = 'tip';

const ROUNDS = 30;
const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';

/** Time to move over a full page of the bag, a tip at each cell, by the time to put the same elements on the page by hand. */
export async function run(): Promise<number> {
  const { page, close } = await openSourcePage('tools/bench/tipPage.ts', {
    width: 1280,
    height: 800,
    // One picture stands for all: drawing them is no part of the measure.
    prepare: (page) => page.route('**/*.png', (route) => route.fulfill({ contentType: 'image/png', body: Buffer.from(dot, 'base64') })),
  });
  try {
    const { game, hand, elements } = await page.evaluate<{ game: number; hand: number; elements: number }>(`parts.measure(${ROUNDS})`);
    if (process.env.BENCH_DETAILS) console.log({ game, hand, elements });
    return game / hand;
  } finally {
    await close();
  }
}
