/*
 * Plays one character who has been given everything, and compares what the client shows with what
 * the server reckons: combat power, life and power in the mountain-sea, the rewards of events, and
 * where rare materials fall. All tests share the one play that beforeAll starts, with its
 * connection and its saved state, so each finds what the earlier ones left. Cheats and requests
 * take effect only after a while, which is why the tests wait with until or answered before they
 * compare.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { claim, isReady, type Offer } from '#game/activity/claim';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { features } from '#game/module/features';
import { costs } from '#game/shop/costs';
import { seaRegions } from './continents';
import { hasUseFor } from './server/functions';
import type { Monster } from './server/Monster';
import { powerInMountainSea, powerOf, strengthOn } from './server/strengthOf';
import { type EventPlay, startEvents } from './testEvents';

let play: EventPlay;
beforeAll(async () => {
  play = await startEvents();
  play.cheat('everything 0');
  // The cheat's effect is awaited on the client, so that the scripts below open for a player who
  // already has his level.
  await play.until(() => Game.player.level > 1000);
  Object.assign(Game.jsons, { getMonsterLocation: () => undefined });
  for (const script of await Promise.all(Object.values(features).map((feature) => feature.script()))) play.open(script);
});
afterAll(() => play.stop());

test('with the best of every line worn a player sees the combat power that the server counts, also after a lost line', async () => {
  // Each line rounds its share.
  const differs = (): number => Math.abs(Game.player.fightPower - powerOf(play.there.saved, play.there.world));
  // The first condition keeps the wait from ending early, while both sides might still agree on a
  // small number.
  await play.until(() => Game.player.fightPower > 100_000_000 && differs() < 100);
  await play.reconnect();
  await play.answered();
  await play.until(() => differs() < 100);
  expect(differs()).toBeLessThan(100);
});

test('he has the power and the life in the mountain-sea that his client reckons', async () => {
  play.cheat('season 0 20');
  const { saved, world } = play.there;
  // Two gaps, power and life. Life is taken on the map of the first sea region, since strengthOn
  // reckons for a map.
  const differs = (): number[] => [Game.player.getShanHai() - powerInMountainSea(saved, world), Game.player.getShanHaiLife() - strengthOn(seaRegions[0].map, saved, world).life].map(Math.abs);
  await play.until(() => Logics.commonLogic.shanhaiProLevel === 20 && Math.max(...differs()) <= 1);
  expect(Game.player.getShanHaiLife()).toBeGreaterThan(Game.player.life / 1000);
});

test('whatever calls in an event is given to who takes it', async () => {
  const { funnyActLogic } = Logics;
  const records = Object.values(funnyActLogic.datas()).flatMap((group) => group?.list ?? []).filter((record) => funnyActLogic.isRunning(record));
  const refused: unknown[] = [];
  for (const record of records) {
    // Lines marked calls: false are passed over, and so are parts without a send, as there is
    // nothing to claim in them.
    const parts = record.lines().flatMap((line) => (line.calls === false ? [] : line.parts)).filter(({ send }) => send) as Offer[];
    for (const offer of parts.filter(isReady)) {
      play.told.length = 0;
      claim(offer, 1, () => {});
      await play.answered();
      // Anything the player is told after a claim counts as a refusal. Refusals are gathered with
      // the record's id, so one failure shows them all.
      if (play.told.length) refused.push([record.id, ...play.told]);
    }
  }
  expect(refused).toEqual([]);
});

/** Rows of these tables cost what only bosses leave. */
const fromBosses = ['valdorprivilege', 'realmequipawaken', 'putiequipawaken', 'rareanimalstype'];

test('what awakens gear and wakes beasts lies with bosses, and so does every grade of the spirit beasts', () => {
  const { world, room } = play.there;
  const boss = { table: { sort: 3, level: 300 }, level: 300, room, world } as unknown as Monster;
  const found = new Set<number>();
  // Drops are a matter of chance, so the boss falls 20,000 times to let rare ones turn up.
  // Features that this player has no use for are skipped.
  for (let i = 0; i < 20_000; i++) for (const feature of world.features) if (hasUseFor(play.there, feature)) feature.fell?.(boss, (item) => void found.add(item), true, play.there);
  const needed = fromBosses.flatMap((table) => Object.values(world.rows(table)).flatMap((row) => costs(row).map(({ item }) => item)));
  const beasts = Object.keys(world.rows('spiritbeastequip')).map(Number);
  // Without this an empty list of needs would pass the next check unnoticed.
  expect(needed.length).toBeGreaterThan(150);
  expect([...needed, ...beasts].filter((item) => !found.has(item))).toEqual([]);
});
