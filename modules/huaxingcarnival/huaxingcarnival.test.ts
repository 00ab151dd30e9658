/*
 * Checks that the carnival's exchange follows its turn: the same row offers look stone 100 in turn
 * 1 and 101 in turn 2, and then hands the second one over for seals.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { lookStone } from '#sandbox/tables/skinunreal';
import { module } from '.';

const [EXCHANGE, SEAL] = [288, 980_007_013];
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(EXCHANGE);
  module.initModule();
});
afterAll(() => play.stop());

test('the carnival offers, and gives, what belongs to its turn', async () => {
  const row = activity(EXCHANGE).rowAt(4)!;
  await play.until(() => Logics.commonLogic.hxkh_turn === 1);
  expect(row.getItems()).toEqual([{ item: lookStone(100), num: 1 }]);

  play.host.world.skip(4 * 86_400_000);
  // The clock has just jumped four days; midnight is raised by hand, and the new turn is then
  // awaited.
  module.execute(WorldEvent.midNight, []);
  await play.until(() => Logics.commonLogic.hxkh_turn === 2);
  // The row was fetched before the jump, so its items must be worked out by the current turn.
  expect(row.getItems()).toEqual([{ item: lookStone(101), num: 1 }]);
  play.there.bag.give(SEAL, 3);
  row.ask();
  await play.until(() => play.there.bag.count(lookStone(101)));
});
