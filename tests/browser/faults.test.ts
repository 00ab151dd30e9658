/*
 * Breaks a step on the way into the game, be it a script, a package, a login answer or the
 * connection, and watches what the player gets to see. Where there is a way on, the test takes it
 * until inTown is content. All tests use the account lan, whose role is made once. Login answers
 * are kept on the shared host, not on the page, so they are put back after each test.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import type { Common as CommonType } from '#game/Common';
import type { Game as GameType } from '#game/Game';
import { comesBack, inTown, PlayedGame, press } from './playedGame';

// What a player sees when something on the way fails: a sentence, and a way on.
declare const G: { Common: typeof CommonType; Game: typeof GameType };

/**
 * getByText also finds parts of texts; neither of these two sentences lies within the other, so
 * one cannot pass for the other.
 */
const NO_GAME = 'Không tải được trò chơi';
const NO_DATA = 'Không tải được dữ liệu trò chơi';

let game: PlayedGame;
let page: Page;

beforeAll(async () => {
  game = await PlayedGame.start();
  game.host.state.players.create('lan', 'Lan', 2);
});
afterEach(async () => {
  await game.closePages();
  game.host.state.answers.set('lan', {});
});
afterAll(() => game?.stop());
beforeEach(async () => { page = await game.newPage(); });

test.each([
  { file: 'the boot loader does not arrive', path: /\/js\/index_v/, sentence: NO_GAME },
  { file: 'the shared services do not arrive', path: /\/js\/core_v/, sentence: NO_GAME },
  { file: 'the launcher comes cut', path: /\/js\/lander_v/, body: 'import {', sentence: NO_GAME },
  { file: 'the version record is no package', path: /\/version_v.*\.edat/, body: 'no package', sentence: NO_DATA },
  { file: 'the main script does not arrive', path: /\/js\/G_v/, sentence: NO_GAME },
  { file: 'tables cannot be opened', path: /\/res(_v\d+)?\.edat/, body: 'no package', sentence: NO_DATA },
])('$file: a sentence, and another try leads into the game', async ({ path, body, sentence }) => {
  // A row with a body is answered with that text, which is no valid script or package; a row
  // without one has its request aborted.
  await page.route(path, (route) => (body ? route.fulfill({ body, contentType: 'text/javascript' }) : route.abort()));
  await page.goto(`${game.host.url}/play?account=lan`);
  await page.getByText(sentence).waitFor();
  // Must go before the press, or the second try would fail like the first.
  await page.unroute(path);
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await inTown(page);
});

test('without the background worker the game opens its packages itself, on a developer\'s page', async () => {
  await page.route(/\/libs\/workertimer/, (route) => route.abort());
  await page.goto(`${game.host.url}/?account=lan`);
  await inTown(page);
});

test('a refused login tells why and can be tried again', async () => {
  game.host.state.answers.set('lan', { login: 'busy' });
  await page.goto(`${game.host.url}/play?account=lan`);
  await page.getByText('SV bận, ấn làm mới tại đây').waitFor();
  game.host.state.answers.set('lan', {});
  await press(page, 'SV bận, ấn làm mới tại đây');
  await inTown(page);
});

test('an account that may not come back after a lost connection is offered the way out', async () => {
  await page.goto(`${game.host.url}/play?account=lan`);
  await inTown(page);
  // Set only once he is in town: the first login has to pass, and this answer meets the one after
  // the close.
  game.host.state.answers.set('lan', { login: 'forbidden' });
  await page.evaluate(() => G.Game.server.close());
  await page.getByText('Đã ngắt kết nối').waitFor();
  await page.getByText('Tải lại', { exact: true }).waitFor();
});

test('a connection that breaks before the first map is entered leads into the game all the same', async () => {
  let connections = 0;
  // The first connection is cut at the server's first message, which is not passed on, since a
  // handler on the server's side replaces the forwarding. Later connections get no handler, so
  // messages pass both ways.
  await page.routeWebSocket(/./, (client) => {
    connections += 1;
    const server = client.connectToServer();
    if (connections > 1) return;
    server.onMessage(() => {
      void server.close();
      void client.close();
    });
  });
  await page.goto(`${game.host.url}/play?account=lan`);
  await inTown(page);
  await page.getByText('Mất kết nối với máy chủ').waitFor({ state: 'hidden' });
});

test('the host starts anew: the player is back on the same page, and is told when a newer game is out', async () => {
  await page.goto(`${game.host.url}/play?account=lan`);
  await inTown(page);
  await page.evaluate(() => Object.assign(globalThis, { isSamePage: true }));
  await comesBack(page, () => game.restart());
  expect(await page.evaluate('globalThis.isSamePage')).toBe(true);

  await page.route(/\/version\.json/, (route) => route.fulfill({ json: { version: '999' } }));
  await page.evaluate(() => G.Game.server.close());
  await page.getByText('Có phiên bản mới').waitFor();
  await press(page, 'Tải lại');
  // The mark set above goes only with a reload. Without this wait, inTown might still find the old
  // page and be content too early.
  await page.waitForFunction(() => !('isSamePage' in globalThis));
  await inTown(page);
});

test('a feature whose script went with its build leads to the newer game', async () => {
  await page.goto(`${game.host.url}/play?account=lan`);
  await inTown(page);
  // Set after the game is running, so that only scripts asked for from now on are missing.
  await page.route(/\/js\//, (route) => route.fulfill({ status: 404 }));
  await page.evaluate(() => G.Common.moduleMgr.loadScreens('staff', () => {}));
  await page.getByText('Có phiên bản mới').waitFor();
});
