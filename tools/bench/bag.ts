import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';

export const name = 'bag';

const ROUNDS = 60;
const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';

/** Time to open the full bag by the time to put the same elements on the page by hand. */
export async function run(): Promise<number> {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  const vite = await createServer({ root, logLevel: 'error', cacheDir: `${root}/.cache/vite-bag`, server: { port: 0, host: '127.0.0.1', hmr: false } });
  await vite.listen();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(String(error.stack)));
    await page.route('**/bag.html', (route) => route.fulfill({
      contentType: 'text/html',
      body: '<!doctype html><body><script type="module">import { measure } from "/tools/bench/bagPage.ts"; globalThis.measure = measure;</script>',
    }));
    // One picture stands for all: drawing them is no part of the measure.
    await page.route('**/*.png', (route) => route.fulfill({ contentType: 'image/png', body: Buffer.from(dot, 'base64') }));
    await page.goto(`${vite.resolvedUrls!.local[0]}bag.html`);
    await page.waitForFunction('globalThis.measure', undefined, { timeout: 60_000 }).catch((error: unknown) => {
      throw new Error(faults.join('\n') || String(error));
    });
    const { game, hand, elements } = await page.evaluate<{ game: number; hand: number; elements: number }>(`measure(${ROUNDS})`);
    if (process.env.BENCH_DETAILS) console.log({ game, hand, elements });
    return game / hand;
  } finally {
    await browser.close();
    await vite.close();
  }
}
