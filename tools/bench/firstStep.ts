import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Request } from 'playwright-core';
import type { Logics as LogicsType } from '#game/Logics';
import { Host } from '../../sandbox/Host';
import { inTown } from '../../tests/browser/playedGame';
import { openBrowser, PATIENCE_MS } from '../browser';
import { openLine, type LineFacts } from './slowLine';

// Code in `evaluate` runs on the game's page.
declare const G: { Logics: typeof LogicsType };

/** Whoever shares the machine makes a run longer, never shorter. */
const RUNS = 3;
let newcomer: Promise<Way> | undefined;

/** The way from the first request to the first step on the map. */
export interface Way {
  /** Bytes as they travelled. */
  scripts: number;
  all: number;
  seconds: number;
}

/** What a new player's browser fetches of the built game, role creation included, until he takes his first step. */
export function untilFirstStep(): Promise<Way> {
  return (newcomer ??= withGame((host) => play(host.url, 'first', true)));
}

/** The quickest of three ways over such a line, for who has a role and an empty browser. */
export function secondsToFirstStep(line: LineFacts): Promise<number> {
  return withGame(async (host) => {
    const { port, close } = await openLine(Number(new URL(host.url).port), line);
    let best = Infinity;
    for (let run = 0; run < RUNS; run++) {
      // Another one each time: all begin at the same place.
      host.state.players.create(`lan${run}`, `Lan ${run}`, 2);
      best = Math.min(best, (await play(`http://127.0.0.1:${port}`, `lan${run}`)).seconds);
    }
    close();
    return best;
  });
}

async function withGame<T>(measure: (host: Host) => Promise<T>): Promise<T> {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  const data = mkdtempSync(join(tmpdir(), 'first-step-'));
  const built = join(data, 'client');
  execFileSync(process.execPath, [join(root, 'tools/build.mjs'), built], {
    cwd: root,
    env: { ...process.env, CI: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const host = await Host.start({ port: 0, data, cache: process.env.GAME_CACHE, built });
  try {
    return await measure(host);
  } finally {
    await host.stop();
    rmSync(data, { recursive: true, force: true });
  }
}

async function play(url: string, account: string, isCounted = false): Promise<Way> {
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    const way: Way = { scripts: 0, all: 0, seconds: 0 };
    const asked: Request[] = [];
    // Host and line work in this process too: counting would hold them up.
    if (isCounted) page.on('request', (request) => asked.push(request));
    const began = performance.now();
    await page.goto(`${url}/play?account=${account}`, { waitUntil: 'commit' });
    page.setDefaultTimeout(PATIENCE_MS);
    await inTown(page);
    // The ground is the last that he waits for. Who else stands there comes while he looks, the more of it the busier the machine.
    const needed = asked.slice(0, asked.findLastIndex((request) => request.url().includes('/maps/')) + 1);
    const start = await page.evaluate(() => [G.Logics.storyLogic.player!.nodeX, G.Logics.storyLogic.player!.nodeY]);
    await page.mouse.click(840, 500);
    await page.waitForFunction(([x, y]) => G.Logics.storyLogic.player!.nodeX !== x || G.Logics.storyLogic.player!.nodeY !== y, start);
    way.seconds = (performance.now() - began) / 1000;
    for (const request of needed) {
      const response = await request.response();
      if (!response) continue;
      await response.finished();
      const { responseBodySize } = await request.sizes();
      const { pathname } = new URL(request.url());
      way.all += responseBodySize;
      if (pathname.endsWith('.js')) way.scripts += responseBodySize;
      if (process.env.BENCH_FILES) console.error(String(responseBodySize).padStart(9), pathname);
    }
    return way;
  } finally {
    await browser.close();
  }
}
