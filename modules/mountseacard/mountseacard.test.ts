/*
 * Plays the raising of a card against a started game, from one item too few to just enough. The
 * steps build on each other, since all use the same bag.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import * as costs from '#game/shop/costs';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';

const { module } = feature;
const CARD = 1;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 200');
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

test('jade stands for a stone that is missing, just as many as the card asks for; with less he reads where stones are had', async () => {
  const { needitem, needitemnum, replaceitem, replaceitemnum } = module.cards.next(CARD) as Record<string, number>;
  const { bag } = play.there;
  // One stone short, so the replacement has to cover exactly one.
  bag.give(needitem, needitemnum - 1);
  // One replacement short as well; where a single one suffices there is nothing to give.
  if (replaceitemnum > 1) bag.give(replaceitem, replaceitemnum - 1);
  await play.answered();
  const told = vi.spyOn(costs, 'can');
  module.raise(CARD, true);
  await play.answered();
  expect([module.cards.own(CARD), told.mock.lastCall]).toEqual([undefined, [{ item: needitem, num: needitemnum }, 'tell']]);
  bag.give(replaceitem, 1);
  await play.answered();
  module.raise(CARD, false);
  await play.answered();
  // Enough is held now, but without the tick the replacement is left alone.
  expect(module.cards.own(CARD)).toBeUndefined();
  module.raise(CARD, true);
  await play.until(() => module.cards.own(CARD));
  expect([bag.count(needitem), bag.count(replaceitem)]).toEqual([0, 0]);
});
