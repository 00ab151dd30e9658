import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Browser, type Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, test } from 'vitest';
import type { Game as GameType } from '#game/Game';
import type { Logics as LogicsType } from '#game/Logics';
import { Host } from '../../sandbox/Host';

// What a player sees when something on the way fails: a sentence, and a way on.
declare const G: { Game: typeof GameType; Logics: typeof LogicsType };

const data = mkdtempSync(join(tmpdir(), 'players-'));
let host: Host;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  host = await Host.start({ port: 0, data, built: fileURLToPath(new URL('../../dist', import.meta.url)) });
  host.state.players.create('lan', 'Lan', 2);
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

beforeEach(async () => {
  page = await (await browser.newContext({ viewport: { width: 640, height: 360 } })).newPage();
});

const inTown = (): Promise<unknown> => page.waitForFunction(() => 'G' in globalThis && G.Logics.storyLogic.player && !G.Logics.mapLogic.changeMaping, null, { timeout: 120_000 });

test('tables that cannot be opened end in a sentence, and another try leads into the game', async () => {
  await page.route(/\/res(_v\d+)?\.edat/, (route) => route.fulfill({ body: 'no package' }), { times: 1 });
  await page.goto(`${host.url}/play?account=lan`);
  await page.getByText('Không tải được dữ liệu trò chơi').waitFor();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await inTown();
});

test('an account that may not come back after a lost connection is offered the way out', async () => {
  await page.goto(`${host.url}/play?account=lan`);
  await inTown();
  host.state.answers.set('lan', { login: 'forbidden' });
  await page.evaluate(() => G.Game.server.close());
  await page.getByText('Đã ngắt kết nối').waitFor({ timeout: 60_000 });
  await page.getByText('Tải lại', { exact: true }).waitFor();
});
