import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Browser, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Common as CommonType } from '#game/Common';
import type { Game as GameType } from '#game/Game';
import type { Logics as LogicsType } from '#game/Logics';
import { Host } from '../../sandbox/Host';

// The built game against the local host, as a publisher's players have it. Code in `evaluate` runs on the game's page.
declare const G: { Common: typeof CommonType; Game: typeof GameType; Logics: typeof LogicsType };

const root = fileURLToPath(new URL('../..', import.meta.url));
const data = mkdtempSync(join(tmpdir(), 'players-'));
const PATIENCE_MS = 120_000;
let host: Host;
let browser: Browser;
const faults: string[] = [];

beforeAll(async () => {
  host = await Host.start({ port: 0, data, built: join(root, 'dist') });
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
  });
});

afterAll(async () => {
  await browser?.close();
  await host?.stop();
  rmSync(data, { recursive: true, force: true });
});

test('a new player creates a role, walks, meets another, loses the connection and stands where he stood', async () => {
  const lan = await open('lan');
  await lan.waitForFunction(() => (globalThis as { lander?: { CreatRoleLogic: { Inst(): { isInCreating: boolean } } } }).lander?.CreatRoleLogic.Inst().isInCreating, null, { timeout: PATIENCE_MS });
  await inTown(lan);

  const start = await place(lan);
  await lan.mouse.click(420, 250);
  await lan.waitForFunction(([column, row]) => {
    const me = G.Logics.storyLogic.player!;
    return !me.moving && (me.nodeX !== column || me.nodeY !== row);
  }, start, { timeout: PATIENCE_MS });
  const stood = await place(lan);

  const minh = await open('minh');
  await inTown(minh);
  const sees = (page: Page, id: number): Promise<unknown> => page.waitForFunction((other) => G.Logics.storyLogic.hasActor(other), id, { timeout: PATIENCE_MS });
  const ids = await Promise.all([lan, minh].map((page) => page.evaluate(() => G.Common.playerID)));
  await Promise.all([sees(lan, ids[1]), sees(minh, ids[0])]);

  await lan.evaluate(() => G.Game.server.close());
  await lan.waitForFunction(() => !G.Game.server?.connected, null, { timeout: PATIENCE_MS });
  await lan.waitForFunction(() => G.Game.server?.connected && !G.Logics.mapLogic.changeMaping && G.Logics.storyLogic.player, null, { timeout: PATIENCE_MS });
  expect(await place(lan)).toEqual(stood);
  expect(faults).toEqual([]);
}, 4 * PATIENCE_MS);

async function open(account: string): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 640, height: 360 } });
  const page = await context.newPage();
  page.on('pageerror', (error) => faults.push(`${account}: ${error.stack}`));
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`${account}: ${message.text()}`);
  });
  await page.goto(`${host.url}/play?account=${account}`);
  return page;
}

function inTown(page: Page): Promise<unknown> {
  return page.waitForFunction(() => 'G' in globalThis && G.Logics.storyLogic.player && !G.Logics.mapLogic.changeMaping, null, { timeout: PATIENCE_MS });
}

function place(page: Page): Promise<[column: number, row: number]> {
  return page.evaluate(() => {
    const me = G.Logics.storyLogic.player!;
    return [me.nodeX, me.nodeY];
  });
}
