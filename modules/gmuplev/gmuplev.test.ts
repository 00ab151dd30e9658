/*
 * Plays the sale of level packs from the opening of the event to the last claim, against one
 * running play that the setup brings to level 100. The test is one chain: packs are paid out of
 * turn, then in turn, then all at once, and each payment is followed by a wait until its effect
 * has reached the client. Later steps count on the levels won earlier, so their order must stay.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Offer } from '#game/activity/claim';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { privilegeModule } from '#modules/privilege/PrivilegeModule';
import * as privilege from '#modules/privilege/index';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { allFor, allOffer, ALL_LEVELS, GM_PACKS, gmPacks } from './contents';

countsBy();

const JADE = 960_000_403;
let play: EventPlay;
beforeAll(async () => {
  play = await startEvents(298);
  play.cheat('level 100');
  play.open(privilege);
});
afterAll(() => play.stop());

test('who has two levels gets their price back with the pack of four; meanwhile no level is sold for KNB', async () => {
  // Price and purchase id come from the same row, so a payment fits its pack; an id without a row
  // throws here.
  const pay = (id: number): void => play.host.world.pay('Mai', gmPacks.row(id)!.recharge, gmPacks.row(id)!.buyid);
  expect(privilegeModule.activeType).toBe(0);
  play.cheat(`event ${GameFunNumber.GMUPLEV} 600`);
  await play.until(() => activity(GM_PACKS) && privilegeModule.activeType === 1);
  const lines = () => activity(GM_PACKS).lines().map(({ parts: [part] }) => (part.isGone ? 'gone' : (part as Offer).refusal ? 'later' : 'open'));
  expect(lines()).toEqual(['open', 'later', 'later', 'later']);
  privilegeModule.toAcitiveGm();
  await play.until(() => play.told.length === 1);
  // Out of turn, money brings its KNB alone.
  pay(3);
  await play.until(() => play.told.length === 2);
  pay(1);
  pay(2);
  await play.until(() => Logics.commonLogic.gmlev === 2);
  // Two paid levels remove two lines and open the third, while the fourth still waits its turn.
  expect([lines(), play.there.bag.count(JADE)]).toEqual([['gone', 'gone', 'open', 'later'], 0]);
  const { back, prizes } = allFor(2);
  // Each entry of the two others asks for a cell, also where they bring the same.
  expect([prizes.length, allOffer()!.cells]).toEqual([3, 6]);
  // Counted before the payment, since only the difference shows what the pack of four brought.
  const before = prizes.map(({ item }) => play.there.bag.count(item));
  pay(ALL_LEVELS);
  await play.until(() => Logics.commonLogic.gmlev === 4);
  expect([back, play.there.bag.count(JADE), prizes.map(({ item }, i) => play.there.bag.count(item) - before[i])]).toEqual([
    40,
    40,
    prizes.map(({ num }) => num),
  ]);
});
