import { openSourcePage } from '../browser';

export const name = 'chat';

const ROUNDS = 200;
const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';

/** Time to add a line to the open large chat with 100 lines, by the time to put the same elements on the page by hand. */
export async function run(): Promise<number> {
  const { page, close } = await openSourcePage('tools/bench/chatPage.ts', {
    width: 1280,
    height: 800,
    prepare: (page) => page.route('**/*.png', (route) => route.fulfill({ contentType: 'image/png', body: Buffer.from(dot, 'base64') })),
  });
  try {
    const { game, hand } = await page.evaluate<{ game: number; hand: number }>(`parts.measure(${ROUNDS})`);
    if (process.env.BENCH_DETAILS) console.log({ game, hand });
    return game / hand;
  } finally {
    await close();
  }
}
