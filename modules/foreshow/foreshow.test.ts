/*
 * Plays award requests against a started test world and checks both the tip that comes back and
 * the module's mask of taken awards. The cases share one `play`, so cheats and bag contents carry
 * over from one to the next.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { previews } from './FunOpenModule';
import * as foreshow from './index';

const { module } = foreshow;
const renaming = 980_001_500;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.open(foreshow);
});
afterAll(() => play.stop());

test('the award of a function that a task opens is refused until then', async () => {
  const entry = previews.rows().find(({ disid }) => disid === GameFunNumber.FRIENDS)!;
  const { world } = play.host;
  play.cheat('story 4208');
  const tips = vi.spyOn(play.there, 'tip');
  // Goes to the proxy directly, past the checks of `claim`, so that the refusal has to come as an
  // answer.
  module.proxy.toAward(entry.id);
  await play.until(() => tips.mock.calls.length);
  expect([tips.mock.lastCall, module.hasAward(entry.id)]).toEqual([[world.rows<{ error: string }>('distribute')[GameFunNumber.FRIENDS].error], false]);
  tips.mockRestore();
});

test('the award of an open function is taken once, and a full pack loses none', async () => {
  play.cheat('level 30');
  const entry = previews.rows().find(({ disid }) => disid === GameFunNumber.FORGE_BASE)!;
  const [type, amount] = entry.award1!.split('*').map(Number);
  const { bag } = play.there;
  const { open, used } = bag.cells();
  // Fills exactly the free cells: with 50 open and 20 used it makes 30 stacks, with ids from -1
  // down to -30.
  const stuffed = Array.from({ length: open - used }, (_, i) => ({ id: -1 - i, type: renaming, amount: 999, position: 1 }));
  bag.items.push(...stuffed);
  const tips = vi.spyOn(play.there, 'tip');
  module.proxy.toAward(entry.id);
  await play.until(() => tips.mock.calls.length);
  expect([tips.mock.lastCall, module.hasAward(entry.id)]).toEqual([['Ba lô đã đầy'], false]);
  for (const item of stuffed) bag.items.splice(bag.items.indexOf(item), 1);
  module.proxy.toAward(entry.id);
  // Asked twice on purpose: the first tip was for the full pack, the second must come from this
  // pair, and the bag must still hold just one award.
  module.proxy.toAward(entry.id);
  await play.until(() => tips.mock.calls.length === 2 && module.hasAward(entry.id));
  expect(bag.count(type)).toBe(amount);
});
