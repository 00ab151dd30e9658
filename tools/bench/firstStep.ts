import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Logics as LogicsType } from '#game/Logics';
import { Host } from '../../sandbox/Host';
import { openBrowser } from '../browser';

// Code in `evaluate` runs on the game's page.
declare const G: { Logics: typeof LogicsType };

const PATIENCE_MS = 120_000;
let measured: Promise<Fetched> | undefined;

export interface Fetched {
  /** Bytes as they travelled. */
  scripts: number;
  all: number;
}

/** What a new player's browser fetches of the built game, role creation included, until he takes his first step. */
export function untilFirstStep(): Promise<Fetched> {
  return (measured ??= measure());
}

async function measure(): Promise<Fetched> {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  const data = mkdtempSync(join(tmpdir(), 'first-step-'));
  const built = join(data, 'client');
  execFileSync(process.execPath, [join(root, 'tools/build.mjs'), built], { cwd: root, env: { ...process.env, CI: '1' }, stdio: ['ignore', 'ignore', 'inherit'] });
  const host = await Host.start({ port: 0, data, cache: process.env.GAME_CACHE, built });
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    const fetched: Fetched = { scripts: 0, all: 0 };
    const files: [string, number][] = [];
    const counted: Promise<void>[] = [];
    page.on('requestfinished', (request) => counted.push((async () => {
      const { responseBodySize } = await request.sizes();
      fetched.all += responseBodySize;
      if (/\.js$/.test(new URL(request.url()).pathname)) fetched.scripts += responseBodySize;
      files.push([new URL(request.url()).pathname, responseBodySize]);
    })().catch(() => {})));
    await page.goto(`${host.url}/play?account=first`);
    await page.waitForFunction(() => 'G' in globalThis && G.Logics.storyLogic.player && !G.Logics.mapLogic.changeMaping, null, { timeout: PATIENCE_MS });
    const start = await page.evaluate(() => [G.Logics.storyLogic.player!.nodeX, G.Logics.storyLogic.player!.nodeY]);
    await page.mouse.click(840, 500);
    await page.waitForFunction(([x, y]) => G.Logics.storyLogic.player!.nodeX !== x || G.Logics.storyLogic.player!.nodeY !== y, start, { timeout: PATIENCE_MS });
    await Promise.all(counted);
    if (process.env.BENCH_FILES) for (const [path, size] of files.sort((a, b) => b[1] - a[1])) console.error(String(size).padStart(9), path);
    return fetched;
  } finally {
    await browser.close();
    await host.stop();
    rmSync(data, { recursive: true, force: true });
  }
}
