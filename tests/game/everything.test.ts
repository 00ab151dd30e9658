/*
 * Plays one character who has been given everything, and holds what the client reckons or lists
 * against what the server counts and does. Both sides run in one process, so a test reads `Game`
 * and `Logics` for the client and `play.there` for the server. Player and world are shared by the
 * tests, and the last one moves the clock to the end of the day.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { activityOf } from '#game/activity/activityTables';
import { claim, isReady, type Offer } from '#game/activity/claim';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { isHunt, sources } from '#game/module/sources';
import { costs } from '#game/shop/costs';
import { seaRegions } from '#sandbox/continents';
import { ranked } from '#sandbox/features/rank';
import { activities } from '#sandbox/server/activities';
import { hasUseFor } from '#sandbox/server/functions';
import type { Monster } from '#sandbox/server/Monster';
import { races } from '#sandbox/server/races';
import { powerInMountainSea, powerOf, strengthOn } from '#sandbox/server/strengthOf';
import { grown } from '#sandbox/tables/spiritbeastequip';
import { type EventPlay, startWithEverything } from '../play/startEvents';

let play: EventPlay;
beforeAll(async () => void (play = await startWithEverything()));
afterAll(() => play.stop());

test('with the best of every line worn a player sees the combat power that the server counts, also after a lost line', async () => {
  // Each line rounds its share.
  const differs = (): number => Math.abs(Game.player.fightPower - powerOf(play.there.saved, play.there.world));
  // The lower bound keeps the wait from ending while both figures are still small and therefore
  // close to each other.
  await play.until(() => Game.player.fightPower > 100_000_000 && differs() < 100);
  await play.reconnect();
  await play.answered();
  await play.until(() => differs() < 100);
  expect(differs()).toBeLessThan(100);
});

test('he has the power and the life in the mountain-sea that his client reckons', async () => {
  play.cheat('season 0 20');
  const { saved, world } = play.there;
  const differs = (): number[] =>
    [Game.player.getShanHai() - powerInMountainSea(saved, world), Game.player.getShanHaiLife() - strengthOn(seaRegions[0].map, saved, world).life].map(
      Math.abs,
    );
  // The larger of the two gaps, power and life, may be 1 at most.
  await play.until(() => Logics.commonLogic.shanhaiProLevel === 20 && Math.max(...differs()) <= 1);
  // Two zeroes would agree as well, so the life must also be of a sensible size: with 5,000,000
  // outside it has to exceed 5,000 here.
  expect(Game.player.getShanHaiLife()).toBeGreaterThan(Game.player.life / 1000);
});

test('whatever says where something is had leads there', () => {
  // The function's number stands before the first bar: of `12|3` only 12 is looked up. Hunts are
  // exempt.
  const nowhere = sources.rows().filter((source) => !isHunt(source) && !functionTable.row(Number(String(source.jointype).split('|')[0])));
  expect(nowhere.map(({ id, txt }) => `${id} ${txt}`)).toEqual([]);
});

test('whatever calls in an event is given to who takes it', async () => {
  const { funnyActLogic } = Logics;
  const records = Object.values(funnyActLogic.datas()).flatMap((group) => group?.list ?? []).filter((record) => funnyActLogic.isRunning(record));
  const refused: unknown[] = [];
  for (const record of records) {
    // Lines drop out only if `calls` is exactly false; one that does not set it is tried.
    const parts = record.lines().flatMap((line) => (line.calls === false ? [] : line.parts)).filter(({ send }) => send) as Offer[];
    for (const offer of parts.filter(isReady)) {
      // Emptied before each claim, so that whatever is told by the time the answers are in belongs
      // to this offer.
      play.told.length = 0;
      claim(offer, 1, () => {});
      await play.answered();
      if (play.told.length) refused.push([record.id, ...play.told]);
    }
  }
  expect(refused).toEqual([]);
});

/** Rows of these tables cost what only bosses leave. */
const fromBosses = ['valdorprivilege', 'realmequipawaken', 'putiequipawaken', 'rareanimalstype'];

test('what awakens gear and wakes beasts lies with bosses, and so does every grade that a spirit beast grows into', () => {
  const { world, room } = play.there;
  // Only these fields are filled: a `fell` that reads another one of the monster gets undefined.
  const boss = { table: { sort: 3, level: 300 }, level: 300, room, world } as unknown as Monster;
  // After an add the size is at least 1, so the callback below answers true for each item, also
  // for one found before.
  const found = new Set<number>();
  const leaving = world.features.filter((feature) => feature.fell && hasUseFor(play.there, feature));
  // So many leave the rarest thing some twenty times.
  for (let i = 0; i < 10_000; i++) for (const feature of leaving) feature.fell!(boss, (item) => found.add(item).size > 0, true, play.there);
  const needed = fromBosses.flatMap((table) => Object.values(world.rows(table)).flatMap((row) => costs(row).map(({ item }) => item)));
  // Without this an empty table would pass, as nothing needed means nothing missing.
  expect(needed.length).toBeGreaterThan(150);
  expect([...needed, ...grown.flat()].filter((item) => !found.has(item))).toEqual([]);
});

test('no race is run alone: by the end of its day others stand in each ranking', () => {
  const { world } = play.host;
  // Two seconds before midnight the races of this day still run: with 10,000 ms left, 8,000 are
  // skipped.
  world.skip(world.midnightMs - world.nowMs - 2000);
  const running = races(world).filter(({ id }) => activities.runs(world, activityOf(id)));
  expect(running.length).toBeGreaterThan(5);
  // A ranking of nine names puts its race on the list, ten do not.
  expect(running.filter(({ rank }) => ranked(world, rank!).length < 10).map(({ id, name }) => `${id} ${name}`)).toEqual([]);
});
