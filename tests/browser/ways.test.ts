/*
 * Enters the game from the sources without parameters, through a native shell that names the
 * account, and through a shell that doesn't. The tests share one game and its host, while the
 * first starts another of its own from the sources.
 */
import { afterAll, afterEach, beforeAll, expect, onTestFinished, test } from 'vitest';
import type { Game as GameType } from '#game/Game';
import { PATIENCE_MS } from '../../tools/browser';
import { inCreation, inTown, PlayedGame, press } from './playedGame';

// The ways into the game beside a publisher's page. Code in `evaluate` runs on the game's page.
declare const G: { Game: typeof GameType };

let game: PlayedGame;
beforeAll(async () => { game = await PlayedGame.start(); });
// Pages are closed first, so that faults during closing still count. `splice(0)` empties the list,
// or one test's faults would be charged to the next.
afterEach(async () => {
  await game.closePages();
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

test('a developer plays the sources and needs no launch parameters, and whoever does nothing gets a role by himself', async () => {
  const own = await PlayedGame.start({ from: 'sources' });
  // Registered before anything can fail, so this second game is stopped in any case.
  onTestFinished(() => own.stop());
  const page = await own.open('/');
  await inCreation(page);
  await inTown(page);
  expect(own.host.state.players.find('developer')).toBeTruthy();
  expect(own.faults).toEqual([]);
});

test('a native shell hands over launch parameters and takes a payment', async () => {
  // The role exists beforehand, so the page leads to town without creation.
  game.host.state.players.create('lan', 'Lan', 2);
  const page = await game.open('/shell?os=iOS&account=lan', { phone: true });
  await inTown(page);
  await page.evaluate(() => G.Game.apkBuyDirect(300, 'Ngọc', 5));
  // Each recorded call is a list whose first entry is the method's name; the arguments are
  // dropped.
  const calls = async (): Promise<string[]> => (await page.evaluate<string[][]>('shellCalls')).map(([method]) => method);
  await expect.poll(calls, { timeout: PATIENCE_MS }).toEqual(['getGameInfo', 'logRoleCreate:', 'logRoleLogin:', 'payment:']);
  await expect.poll(() => game.host.state.orders.all().length, { timeout: PATIENCE_MS }).toBe(0);
});

test('in a shell that knows no account, a phone logs in with its name and a server from the list', async () => {
  game.host.state.players.create('minh1', 'Minh', 1);
  const page = await game.open('/shell', { phone: true });
  await press(page, 'Nhập tài khoản');
  await page.keyboard.type('minh1');
  await press(page, 'Tiếp tục');
  // S1 is offered first. Choosing S2 from the full list shows that the offer can be changed.
  await page.getByText('S1 Côn Lôn').waitFor();
  await press(page, 'Đổi');
  await press(page, 'Tất cả');
  await press(page, 'S2 Bồng Lai');
  await press(page, 'Vào Game');
  await inTown(page);
});
