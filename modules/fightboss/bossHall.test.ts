/*
 * Checks which family's tab the boss hall would begin with at several levels and realms. All seven
 * families are opened in one play, and each case sets the player by cheats before asking the
 * hall's pages.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isIn } from '#game/map/mapForm';
import * as artifactboss from '#modules/artifactboss/index';
import * as kerunboss from '#modules/kerunboss/index';
import * as realmboss from '#modules/realmboss/index';
import * as swordarmorboss from '#modules/swordarmorboss/index';
import * as uplevboss from '#modules/uplevboss/index';
import * as valdboss from '#modules/valdboss/index';
import * as wildboss from '#modules/wildboss/index';
import { maps } from '#modules/wildboss/maps';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { bossHall } from './bossHall';

countsBy('map', 'itemtype');

/**
 * The order matters: the test takes the first page that serves the player, so an earlier family
 * wins over a later one.
 */
const tabs = [F.WILDBOSS, F.SWORDARMORBOSS, F.REALMBOSS, F.ARTIFACTBOSS, F.VALDBOSS, F.UPLEVBOSS, F.KERUNBOSS];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Logics.mapLogic, { mapId: 1103, isWildBossMap: (map: number) => isIn(maps.isWildBossMap.maps, map) });
  // Replaces the module manager's page list with these seven tabs, unnamed, so the order is fixed
  // by the test.
  Object.assign(Common.moduleMgr, { pagesFor: () => tabs.map((fun) => ({ fun, name: '' })) });
  for (const family of [wildboss, swordarmorboss, realmboss, artifactboss, valdboss, uplevboss, kerunboss]) play.open(family);
});
afterAll(() => play.stop());

// Levels 440 and 450 stand on both sides of a change: at the same realm, the first family moves
// from the wild bosses to the realm bosses.
test.each([
  { level: 20, realm: 0, first: F.WILDBOSS }, { level: 249, realm: 9, first: F.WILDBOSS }, { level: 440, realm: 9, first: F.WILDBOSS },
  { level: 450, realm: 9, first: F.REALMBOSS }, { level: 1700, realm: 0, first: F.ARTIFACTBOSS },
])('at level $level the hall begins with bosses who leave something for the player', async ({ level, realm, first }) => {
  for (const cheat of [`level ${level}`, `realmlevel ${realm}`]) play.cheat(cheat);
  await play.until(() => Game.player.level === level && Logics.commonLogic.realmlevel === realm);
  expect(bossHall.pages.find(({ serves }) => serves!())?.fun).toBe(first);
});
