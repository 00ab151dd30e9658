/*
 * Plays the legend pills against a test server in one session that all the tests share. Their
 * order matters: the two fire pills eaten in the first test are what the second waits for when it
 * loads the elements again, and the third raises a star on that same state.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Logics } from '#game/Logics';
import { costs } from '#game/shop/costs';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { legendPillModule } from './LegendPillModule';
import { elements } from './pills';

let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

test('each pill gives its own values, and half a percent of what the gear of its element gives', async () => {
  const { pills } = legendPillModule;
  const fire = 2;
  const atk = (): number => Math.round(pills.total.atk);
  await play.until(() => pills.own(fire));
  // Element ids run from 1 but the list from 0, hence fire - 1. With no pill at hand the refusal
  // names the one that is wanted.
  expect([pills.total.fightPower, legendPillModule.eatRefusal(fire)]).toEqual([0, { item: elements[fire - 1].pill, num: 1 }]);
  play.cheat('legendpills 2');
  await play.until(() => !legendPillModule.eatRefusal(fire));
  for (const eaten of [1, 2]) {
    legendPillModule.eat(fire);
    await play.until(() => pills.own(fire)?.eaten === eaten);
  }
  expect([atk(), Logics.commonLogic.legendPillPellet[elements[fire - 1].pill]]).toEqual([2 * 800, 2]);
  // Two pills at half a percent each make one percent of 3 x 33000 + 5 x 11000 = 154000, so 1540
  // joins the 1600 of the pills themselves.
  play.cheat('gear fire 10');
  // Three of the eight pieces give 33000 attack, the others 11000.
  await play.until(() => atk() === 1600 + 1540);
});

test('no star is free as long as the server has not told of an element', async () => {
  const { pills, proxy: requests } = legendPillModule;
  // Login asks for the elements, so the query is held back to keep them unknown. The second login,
  // with the real query restored, loads them again for the next test.
  const query = vi.spyOn(requests, 'query').mockReturnValue();
  pills.clear();
  legendPillModule.execute(WorldEvent.loginOk, []);
  expect([pills.ready(), pills.raiseRefusal(1)]).toEqual([[], costs(pills.next(1))[0]]);
  query.mockRestore();
  legendPillModule.execute(WorldEvent.loginOk, []);
  await play.until(() => pills.own(2)?.eaten === 2);
});

test('an element rises by a star for what raises its gear', async () => {
  const { pills } = legendPillModule;
  const thunder = 3;
  const [price] = costs(pills.next(thunder));
  expect(pills.raiseRefusal(thunder)).toEqual(price);
  play.cheat(`give ${price.item} ${price.num}`);
  await play.until(() => pills.canRaise(thunder));
  const before = play.there.strength.atk;
  pills.raise(thunder);
  await play.until(() => pills.own(thunder)?.star === 1);
  // Just one price was given, so after the first star there is nothing to pay a second with.
  expect([play.there.strength.atk - before, pills.canRaise(thunder)]).toEqual([600, false]);
});
