/*
 * Takes one new account through creation, town, a walk by mouse click, a meeting with a second
 * player and a lost connection. The steps build on each other within a single test, so their order
 * matters. The cell read by `place` ties them together: it shows that the walk is over, is
 * compared with the host's record, and has to be the same after the return.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Common as CommonType } from '#game/Common';
import type { Game as GameType } from '#game/Game';
import type { Logics as LogicsType } from '#game/Logics';
import { PATIENCE_MS } from '../../tools/browser';
import { comesBack, inCreation, inTown, PlayedGame } from './playedGame';

// The built game against the local host, as a publisher's players have it. Code in `evaluate` runs on the game's page.
declare const G: { Common: typeof CommonType; Game: typeof GameType; Logics: typeof LogicsType };

let game: PlayedGame;
beforeAll(async () => { game = await PlayedGame.start(); });
afterAll(() => game?.stop());

test('a new player creates a role, walks, meets another, loses the connection and stands where he stood', async () => {
  const lan = await game.open('/play?account=lan', { isDrawn: true });
  await inCreation(lan);
  await inTown(lan);

  // These need scripts of many others, which must not need theirs.
  for (const name of ['activity', 'package'])
    expect(
      await lan.evaluate(
        (feature) =>
          new Promise((done) =>
            G.Common.moduleMgr.loadScreens(
              feature,
              () => done(true),
              () => done(false),
            ),
          ),
        name,
      ),
    ).toBe(true);

  const start = await place(lan);
  await lan.mouse.click(250, 250);
  // Standing still is not enough: that also holds before the click has set him in motion. Only a
  // changed cell and no movement mean that he has arrived.
  await lan.waitForFunction(([column, row]) => {
    const me = G.Logics.storyLogic.player!;
    return !me.moving && (me.nodeX !== column || me.nodeY !== row);
  }, start);
  const stood = await place(lan);

  const minh = await game.open('/play?account=minh', { isDrawn: true });
  await inTown(minh);
  const sees = (page: Page, id: number): Promise<unknown> => page.waitForFunction((other) => G.Logics.storyLogic.hasActor(other), id);
  const ids = await Promise.all([lan, minh].map((page) => page.evaluate(() => G.Common.playerID)));
  // Crosswise: the first page waits for the second player's id and the other way round.
  await Promise.all([sees(lan, ids[1]), sees(minh, ids[0])]);

  // What he has not told the host yet would be lost.
  await expect.poll(() => game.host.state.players.find('lan'), { timeout: PATIENCE_MS }).toMatchObject({ column: stood[0], row: stood[1] });
  // The page itself closes the connection here, and `comesBack` gets this as the step to recover
  // from.
  await comesBack(lan, () => lan.evaluate(() => G.Game.server.close()));
  expect(await place(lan)).toEqual(stood);
  expect(game.faults).toEqual([]);
});

/**
 * Column first, then row, the order in which `stood` is compared with the host's record.
 */
function place(page: Page): Promise<[column: number, row: number]> {
  return page.evaluate(() => {
    const me = G.Logics.storyLogic.player!;
    return [me.nodeX, me.nodeY];
  });
}
