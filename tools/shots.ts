// Writes pictures of layouts with sample content: `npm run shots -- vip.VipDialog abattoir.*`. They go to .shots/, one file
// each; with --sheet many on one. PORT: a host that runs already; else one is started for the time.
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { Host } from '../sandbox/Host';
import { openBrowser, PATIENCE_MS } from './browser';

/**
 * The part of the page's global object that the callbacks below reach from inside the browser.
 * `showSheet` gives back the keys that are still to be shown, and the loop hands these in again.
 */
interface LayoutWindow {
  layoutNames: string[];
  layoutPage: {
    showSheet(keys: readonly string[]): Promise<string[]>;
    showOne(key: string): Promise<{ area: { x: number; y: number; width: number; height: number }; faults: string[] }>;
  };
}

const wanted = process.argv.slice(2).filter((name) => !name.startsWith('--'));
const asSheet = process.argv.includes('--sheet');
if (!wanted.length) {
  console.error('Name the layouts: npm run shots -- vip.VipDialog abattoir.*');
  process.exit(1);
}
const folder = join(fileURLToPath(new URL('..', import.meta.url)), '.shots');
mkdirSync(folder, { recursive: true });

/**
 * Port 0 lets the system pick a free one, so the address is read from the host itself. With PORT
 * set `host` stays undefined, and the end has nothing to stop.
 */
const host = process.env.PORT ? undefined : await Host.start({ port: 0, sources: true, data: join(folder, '.data') });
const url = host?.url ?? `http://127.0.0.1:${process.env.PORT}`;
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 1920, height: 1080 } });
  page.setDefaultTimeout(PATIENCE_MS);
  // Errors of the page do not end the run: they are only printed here beside the pictures.
  page.on('pageerror', (error) => console.error(error.message));
  page.on('console', (message) => { if (message.type() === 'error' || message.type() === 'warning') console.error(message.text()); });
  await page.goto(`${url}/layouts`);
  await page.waitForFunction(() => 'layoutNames' in window);
  const names = await page.evaluate(() => (window as unknown as LayoutWindow).layoutNames);
  // A star at the end matches by beginning. Without one, the full name counts or its last parts
  // from a dot on: `VipDialog` finds `vip.VipDialog`, but not `vip.OldVipDialog`.
  const chosen = names.filter((name) =>
    wanted.some((pattern) => (pattern.endsWith('*') ? name.startsWith(pattern.slice(0, -1)) : name === pattern || name.endsWith(`.${pattern}`))),
  );
  if (!chosen.length) console.error(`No layout is called ${wanted.join(', ')}.`);
  await page.evaluate(() => document.getElementById('names')!.remove());
  for (let left = asSheet ? chosen : [], number = 1; left.length; number++) {
    const before = left.length;
    left = await page.evaluate((keys) => (window as unknown as LayoutWindow).layoutPage.showSheet(keys), left);
    await settle(page);
    // The clip leaves out the leftmost 270 pixels and reaches the right edge: 270 + 1650 = 1920.
    await page.screenshot({ path: join(folder, `sheet-${number}.png`), clip: { x: 270, y: 0, width: 1650, height: 1080 } });
    console.log(join('.shots', `sheet-${number}.png`));
    // A sheet that took none of the keys would come out the same for ever.
    if (left.length === before) break;
  }
  for (const name of asSheet ? [] : chosen) {
    const { area, faults } = await page.evaluate((key) => (window as unknown as LayoutWindow).layoutPage.showOne(key), name);
    await settle(page);
    // Tabs may hang on either side of a window.
    const side = area.width > 900 ? 150 : 30;
    // An area at x 400 that is 1000 wide gets 150 on either side: the clip runs from 250 to 1550.
    // Near the left or top edge it begins at 0.
    const clip = { x: Math.max(0, area.x - side), y: Math.max(0, area.y - 30), width: area.width + 2 * side, height: area.height + 60 };
    await page.screenshot({ path: join(folder, `${name}.png`), clip });
    console.log([`${join('.shots', name)}.png`, ...faults].join('\n  '));
  }
} finally {
  await browser.close();
  await host?.stop();
}

/** Waits until the pictures have come and are drawn. */
async function settle(page: Page): Promise<void> {
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(250);
}
