/*
 * Plays the way from an account without a role to the town, in a browser against one host that all
 * tests here share. The host is not started anew in between, so each test logs in with accounts of
 * its own. Where a name must be typed, clockHeld runs on the page first and stops the countdown,
 * and typeName then fills the field.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type * as services from '#core/services';
import type { Game as GameType } from '#game/Game';
import { inCreation, inTown, PlayedGame, press } from './playedGame';

// A new player's way to a role. Code in `evaluate` runs on the game's page.
declare const core: typeof services;
declare const G: { Game: typeof GameType };

let game: PlayedGame;
beforeAll(async () => { game = await PlayedGame.start(); });
afterEach(async () => {
  await game.closePages();
  // splice(0) takes the faults out while reading them, so one test's faults do not fail the next
  // as well.
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

test('a player chooses figure and name; a refused name makes room for another', async () => {
  const page = await game.open('/play?account=ly&platform=2&opendate=3', { isDrawn: true, first: clockHeld });
  await inCreation(page);
  await press(page, 'Nam');
  await press(page, 'Mã mời');
  await page.keyboard.type('1234');
  await typeName(page, 'Lý & Bạch');
  await page.getByText('Chứa ký tự không hợp lê').waitFor();
  await press(page, 'Đổi tên');
  await typeName(page, 'Lý Bạch');
  await inTown(page);
  expect(game.host.state.players.find('ly')).toMatchObject({ name: 'Lý Bạch', sex: 1 });
});

test('when its script does not arrive, a sentence says so, and another try opens it', async () => {
  const page = await game.newPage();
  await page.route(/\/js\/create/, (route) => route.abort());
  await page.goto(`${game.host.url}/play?account=cuc`);
  await page.getByText('Không tải được dữ liệu trò chơi').waitFor();
  await page.unroute(/\/js\/create/);
  await page.getByText('Thử lại').click();
  await inCreation(page);
});

test('in a browser without WebGL a sentence says so, also to who has a role; none is made by itself', async () => {
  game.host.state.players.create('tuyet', 'Bạch Tuyết', 2);
  const page = await game.newPage();
  await page.addInitScript(() => { HTMLCanvasElement.prototype.getContext = () => null; });
  await page.goto(`${game.host.url}/play?account=mo`);
  await page.getByText('không vẽ được thế giới 3D').waitFor();
  // count() does not wait, so it is asked only once the sentence stands there.
  expect(await page.getByText('sau tự động tạo').count()).toBe(0);
  await page.goto(`${game.host.url}/play?account=tuyet`);
  await page.getByText('không vẽ được thế giới 3D').waitFor();
});

test('without an address for it, the role is created over the game connection', async () => {
  const page = await game.open('/play?account=hoa&creaturl=', { isDrawn: true });
  await inCreation(page);
  await inTown(page);
  expect(game.host.state.players.find('hoa')).toBeTruthy();
});

test('a line that breaks after a refused name leaves the creation open', async () => {
  game.host.state.players.create('an', 'An Nhiên', 2);
  const page = await game.open('/play?account=mai&creaturl=&checkName=', { isDrawn: true, first: clockHeld });
  await inCreation(page);
  await typeName(page, 'An Nhiên');
  await page.getByText('Tên nhân vật đã có người dùng').waitFor();
  await page.evaluate(() => {
    // A reload would wipe this mark, so finding it at the end proves that the page was not loaded
    // anew.
    Object.assign(globalThis, { isSamePage: true });
    // The message closes by itself, and the countdown creates the role.
    delete (core.TimerManager.Inst() as { serverTime?: number }).serverTime;
    G.Game.server.close();
  });
  await inTown(page);
  expect(await page.evaluate('globalThis.isSamePage')).toBe(true);
});

/** Runs on the page before all else: countdowns stand still, so that a busy machine has the time to type and to press. */
function clockHeld(): void {
  // At this time the page has no core yet. The setter waits until the page assigns it, puts the
  // plain value in its own place, which needs configurable, and then stops the clock.
  Object.defineProperty(globalThis, 'core', {
    configurable: true,
    set(value: typeof services) {
      Object.defineProperty(globalThis, 'core', { value });
      const now = Date.now();
      // An own property covers the manager's time with one fixed moment, and its empty setter
      // swallows later times without an error. Being configurable, it can be deleted to let time
      // go on.
      Object.defineProperty(value.TimerManager.Inst(), 'serverTime', { configurable: true, get: () => now, set() {} });
    },
  });
}

async function typeName(page: Page, name: string): Promise<void> {
  const { width, height } = page.viewportSize()!;
  // The field is met by its place, halfway across and 84.3% down: at (500, 674.4) in a window of
  // 1000 by 800.
  await page.mouse.click(width / 2, height * 0.843);
  await page.keyboard.press('Control+A');
  await page.keyboard.type(name);
  await page.keyboard.press('Enter');
}
