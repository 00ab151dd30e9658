import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { make } from '#sandbox/art/figures/makeFigure';

export const name = 'frame';

const ROUNDS = 40;

/**
 * Script time of a frame with 100 walking players, their names and life bars, by that of the bare renderer with the same
 * figures.
 */
export async function run(): Promise<number> {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  const vite = await createServer({
    root, logLevel: 'error', cacheDir: `${root}/.cache/vite-bench`, server: { port: 0, host: '127.0.0.1', hmr: false },
    optimizeDeps: { include: ['three', 'three/addons/loaders/GLTFLoader.js', 'three/addons/loaders/KTXLoader.js', 'three/addons/utils/SkeletonUtils.js'] },
  });
  await vite.listen();
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium', args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
  try {
    const page = await browser.newPage({ viewport: { width: 700, height: 800 } });
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(String(error.stack)));
    await page.route('**/frame.html', (route) => route.fulfill({
      contentType: 'text/html',
      body: '<!doctype html><body><script type="module">import { measure } from "/tools/bench/framePage.ts"; globalThis.measure = measure;</script>',
    }));
    await page.route('**/res/actors/role/*/*.lh', async (route) => {
      const [, sex, look] = /role\/(\d)\/(\d+)/.exec(route.request().url())!;
      const figure = await make({ actor: 'role', id: `${sex}/${look}` });
      await route.fulfill({ body: Buffer.from(figure!) });
    });
    await page.goto(`${vite.resolvedUrls!.local[0]}frame.html`);
    await page.waitForFunction('globalThis.measure', undefined, { timeout: 60_000 }).catch((error: unknown) => {
      throw new Error(faults.join('\n') || String(error));
    });
    const { game, bare } = await page.evaluate<{ game: number; bare: number }>(`measure(${ROUNDS})`);
    if (process.env.BENCH_DETAILS) console.log({ game, bare });
    return game / bare;
  } finally {
    await browser.close();
    await vite.close();
  }
}
