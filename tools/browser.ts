import { fileURLToPath } from 'node:url';
import { chromium, type Browser, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { ensureBrowser } from './setup.mjs';

/** What a page is waited for may take so long on a busy machine. */
export const PATIENCE_MS = 300_000;

/** What a window of a whole browser prepares for its address line, which nobody sees here, takes a quarter of all its time. */
const ADDRESS_LINE = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup'];
/** What is left out for tests anyway: a list of our own stands in its place. */
const LEFT_OUT = [
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
];

/** The browser for tests, measures and pictures. It draws the world without a graphics card, and the page as it does wherever there is none. */
export function openBrowser(...further: readonly string[]): Promise<Browser> {
  return chromium.launch({
    executablePath: ensureBrowser(),
    timeout: PATIENCE_MS,
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
      '--disable-gpu-rasterization',
      '--disable-accelerated-2d-canvas',
      `--disable-features=${[...LEFT_OUT, ...ADDRESS_LINE].join()}`,
      ...further,
    ],
  });
}

interface SourcePageOptions {
  width: number;
  height: number;
  /** Packages that the module needs, where finding them late would load the page anew. */
  packages?: string[];
  /** Answers requests of the page, before it opens. */
  prepare?(page: Page): Promise<unknown>;
}

/** A page with one module of the sources and nothing else on it. Code in `evaluate` finds its exports in `parts`. */
export async function openSourcePage(module: string, { width, height, packages, prepare }: SourcePageOptions): Promise<{ page: Page; close(): Promise<void> }> {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const name = /(\w+)\.ts$/.exec(module)![1];
  const vite = await createServer({
    root, logLevel: 'error', cacheDir: `${root}/.cache/vite-${name}`, server: { port: 0, host: '127.0.0.1', hmr: false }, optimizeDeps: { include: packages },
  });
  await vite.listen();
  const browser = await openBrowser();
  const close = async (): Promise<void> => {
    await browser.close();
    await vite.close();
  };
  try {
    const page = await browser.newPage({ viewport: { width, height } });
    page.setDefaultTimeout(PATIENCE_MS);
    await page.route('**/parts.html', (route) => route.fulfill({
      contentType: 'text/html',
      // Alone in its process, a page has a clock that is fine enough to measure it.
      headers: { 'cross-origin-opener-policy': 'same-origin', 'cross-origin-embedder-policy': 'require-corp' },
      body: `<!doctype html><body><script type="module">import * as parts from "/${module}"; await parts.open?.(); globalThis.parts = parts;</script>`,
    }));
    await prepare?.(page);
    // A module that breaks never opens: that is told at once.
    const broken = new Promise<never>((_, fail) => page.once('pageerror', fail));
    const opens = page.goto(`${vite.resolvedUrls!.local[0]}parts.html`).then(() => page.waitForFunction('globalThis.parts'));
    await Promise.race([opens, broken]);
    return { page, close };
  } catch (error) {
    await close();
    throw error;
  }
}
