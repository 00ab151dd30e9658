/*
 * Plays the umbrella's two ways to grow: a first step paid with its items, and a pellet eaten.
 * Both tests share one session, raised to level 60 beforehand and stopped at the end. Results come
 * later than the calls, so each is awaited with play.until.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as huaxing from './index';
import { UMBRELLA, umbrellaPellets, umbrellaSteps } from './umbrella';

const { umbrella } = huaxing.module;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
});
afterAll(() => play.stop());

test('the first step has its price before the server has told of any, and is taken for it', async () => {
  play.open(huaxing);
  expect(umbrella.next(UMBRELLA)).toBe(umbrellaSteps.row(1));
  const { itemtype, itemnum } = umbrellaSteps.row(1)!;
  play.cheat(`give ${itemtype} ${itemnum}`);
  // The price must have reached the player before raise is called.
  await play.until(() => umbrella.canRaise(UMBRELLA));
  umbrella.raise(UMBRELLA);
  await play.until(() => umbrella.own(UMBRELLA)?.star === 1);
});

test('pellets count as soon as they are eaten', async () => {
  const { itemLogic } = Logics;
  const [pellet] = umbrellaPellets;
  for (const cheat of ['level 120', `give ${pellet} 1`]) play.cheat(cheat);
  await play.until(() => itemLogic.getItemByType(pellet));
  itemLogic.useItem(itemLogic.getItemByType(pellet)!);
  // Counts stand in the order of umbrellaPellets, so index 0 is the pellet just used.
  await play.until(() => huaxing.module.pellets.eaten[0] === 1);
});
