import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from '#game/Game';
import { features } from '#game/module/features';
import { powerOf } from './server/strengthOf';
import { startPlay, type TestPlay } from './testPlay';

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('everything 0');
  await play.until(() => Game.player.level > 1000);
  Object.assign(Game.jsons, { getMonsterLocation: () => undefined });
  for (const script of await Promise.all(Object.values(features).map((feature) => feature.script()))) play.open(script);
});
afterAll(() => play.stop());

test('with the best of every line worn a player sees the combat power that the server counts, also after a lost line', async () => {
  // Each line rounds its share.
  const differs = (): number => Math.abs(Game.player.fightPower - powerOf(play.there.saved, play.there.world));
  await play.until(() => Game.player.fightPower > 100_000_000 && differs() < 100);
  await play.reconnect();
  await play.answered();
  await play.until(() => differs() < 100);
  expect(differs()).toBeLessThan(100);
});
