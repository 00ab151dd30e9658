import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { Game as GameType } from '#game/Game';
import { inCreation, inTown, PATIENCE_MS, PlayedGame } from './playedGame';

// The ways into the game beside a publisher's page. Code in `evaluate` runs on the game's page.
declare const G: { Game: typeof GameType };

let game: PlayedGame;
beforeAll(async () => { game = await PlayedGame.start(); });
afterEach(async () => {
  await game.closePages();
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

const press = async (page: Page, text: string): Promise<void> => {
  const shown = page.getByText(text, { exact: true }).last();
  await shown.waitFor();
  const { x, y, width, height } = (await shown.boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
};

test('a developer needs no launch parameters, and whoever does nothing gets a role by himself', async () => {
  const page = await game.open('/');
  await inCreation(page);
  await inTown(page);
  expect(game.host.state.players.find('developer')).toBeTruthy();
});

test('a player chooses figure and name; a refused name makes room for another', async () => {
  // Where an invite code is asked for, no countdown runs.
  const page = await game.open('/play?account=ly&platform=2&opendate=3');
  await inCreation(page);
  await press(page, 'Nam');
  await press(page, 'Mã mời');
  await page.keyboard.type('1234');
  await typeName(page, 'Lý & Bạch');
  const refusal = page.getByText('Chứa ký tự không hợp lê');
  await refusal.waitFor();
  await press(page, 'Đổi tên');
  await typeName(page, 'Lý Bạch');
  await inTown(page);
  expect(game.host.state.players.find('ly')).toMatchObject({ name: 'Lý Bạch', sex: 1 });
});

test('without an address for it, the role is created over the game connection', async () => {
  const page = await game.open('/play?account=hoa&creaturl=');
  await inCreation(page);
  await inTown(page);
  expect(game.host.state.players.find('hoa')).toBeTruthy();
});

test('a line that breaks after a refused name leaves the creation open', async () => {
  game.host.state.players.create('an', 'An Nhiên', 2);
  const page = await game.open('/play?account=mai&creaturl=&checkName=');
  await inCreation(page);
  await typeName(page, 'An Nhiên');
  await page.getByText('Tên nhân vật đã có người dùng').waitFor();
  await page.evaluate(() => {
    Object.assign(globalThis, { isSamePage: true });
    G.Game.server.close();
  });
  await inTown(page);
  expect(await page.evaluate('globalThis.isSamePage')).toBe(true);
});

test('a native shell hands over launch parameters and takes a payment', async () => {
  game.host.state.players.create('lan', 'Lan', 2);
  const page = await game.open('/shell?os=iOS&account=lan', { phone: true });
  await inTown(page);
  await page.evaluate(() => G.Game.apkBuyDirect(300, 'Ngọc', 5));
  const calls = await page.evaluate<string[][]>('shellCalls');
  expect(calls.map(([method]) => method)).toEqual(['getGameInfo', 'logRoleCreate:', 'logRoleLogin:', 'payment:']);
  await expect.poll(() => game.host.state.orders.all().length, { timeout: PATIENCE_MS }).toBe(0);
});

test('in a shell that knows no account, a phone logs in with its name and a server from the list', async () => {
  game.host.state.players.create('minh1', 'Minh', 1);
  const page = await game.open('/shell', { phone: true });
  await press(page, 'Nhập tài khoản');
  await page.keyboard.type('minh1');
  await press(page, 'Tiếp tục');
  await page.getByText('S1 Côn Lôn').waitFor();
  await press(page, 'Đổi');
  await press(page, 'Tất cả');
  await press(page, 'S2 Bồng Lai');
  await press(page, 'Vào Game');
  await inTown(page);
});

async function typeName(page: Page, name: string): Promise<void> {
  const { width, height } = page.viewportSize()!;
  await page.mouse.click(width / 2, height * 0.843);
  await page.keyboard.press('Control+A');
  await page.keyboard.type(name);
  await page.keyboard.press('Enter');
}
