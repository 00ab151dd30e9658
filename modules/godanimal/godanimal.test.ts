/*
 * Plays the growth of two god beasts: the first, whose skills are bits, and the ninth, whose one
 * skill has levels. Both tests share a play at level 60 that was given what raising costs. Each
 * step waits for the server's answer in the collection before the next begins.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { FIRST, skillPlaces } from './beasts';
import * as godanimal from './index';

const { module } = godanimal;
const { beasts } = module;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open(godanimal);
  play.cheat('godbeasts 300');
  await play.until(() => beasts.canRaise(FIRST));
});
afterAll(() => play.stop());

const learn = async (id: number, place: number): Promise<void> => {
  // The old number is kept first, because a change of skills is the sign that the lesson has
  // arrived.
  const { skills } = beasts.own(id)!;
  module.learn(id, place);
  await play.until(() => beasts.own(id)!.skills !== skills);
};

test('the first beast learns five skills, and evolves after its last star', async () => {
  beasts.raise(FIRST);
  await play.until(() => beasts.own(FIRST));
  for (const place of [1, 2, 3, 4, 5]) await learn(FIRST, place);
  expect([play.there.passive('armour'), play.there.passive('guards')]).toEqual([3, 0]);
  const refused = vi.spyOn(play.there, 'tip');
  // Sent through the proxy, past the module's own check, so the refusal has to come from the other
  // side.
  module.proxy.toUpSkill(FIRST, 6);
  await play.until(() => refused.mock.calls.length);
  expect(skillPlaces(FIRST, beasts.own(FIRST))).toHaveLength(5);
  while (beasts.next(FIRST)) {
    const { star } = beasts.own(FIRST)!;
    beasts.raise(FIRST);
    await play.until(() => beasts.own(FIRST)!.star > star);
  }
  await learn(FIRST, 7);
  // 95 is 31 for the five plain skills plus 64, the bit of place 7 (1 << 6); place 6 would add 32
  // and stays unlearned.
  expect([beasts.own(FIRST)!.skills, play.there.passive('guards')]).toEqual([95, 5]);
});

test('the ninth learns by its level and by items, which makes the player stronger', async () => {
  beasts.raise(9);
  await play.until(() => beasts.own(9));
  const { atk } = beasts.totals[9];
  await learn(9, 1);
  await learn(9, 1);
  expect([beasts.totals[9].atk - atk, module.skillRefusal(9, 1)]).toEqual([900, 'Thần Thú cần đạt cấp 30']);
});
