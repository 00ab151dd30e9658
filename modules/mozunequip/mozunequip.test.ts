/*
 * Plays the growth of one piece on a test server: first its ranks and colours, then the moon
 * spirits set into it. The second test needs the piece that the first one put on, so their order
 * matters. Commands travel to the server and back, which is why most steps wait for the new state
 * before anything is compared.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { StringTable } from '#game/data/StringTable';
import { typesAt } from '#game/items/anyPieces';
import { ownGear } from '#game/items/gearOf';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { colourFor, fullSpirits, SPIRITS, TOP_SPIRIT } from '#game/items/lines/isMoZunEquip';
import { betterFor, callsAt } from '#game/items/offerBetterGear';
import { Logics } from '#game/Logics';
import { growingType, materialsOf } from '#sandbox/gearLines';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';

const blade = P.ITEMPOSITION_MOZUNEQUIP_BEGIN;
/**
 * Ranks count from 1 and run on through the colours: 5 is the last of the first colour, 6 the
 * first of the second.
 */
const piece = (rank: number): number => growingType(blade, 'isMoZunEquip', rank);
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  play.open({ module });
});
afterAll(() => play.stop());

test('five ranks make a colour, and the colour counts before the rank; a piece rises before it is worn', async () => {
  // The thousands hold the colour and the rest the rank within it, so 1004 is followed by 2000.
  expect(typesAt(StringTable.EQUIP_RESOURCE[blade]).map((type) => type % 10_000).slice(0, 7)).toEqual([1000, 1001, 1002, 1003, 1004, 2000, 2001]);
  for (const rank of [5, 6]) play.cheat(`give ${piece(rank)} 1`);
  for (const material of materialsOf('isMoZunEquip')) play.cheat(`give ${material} 900`);
  await play.until(() => held(piece(5)) && held(piece(6)) && materialsOf('isMoZunEquip').every(held));
  // Rank 6 ends in 2000 and rank 5 in 1004: the higher colour wins although its rank within the
  // colour is lower.
  expect([betterFor(blade)?.itemTypeId, callsAt(blade)]).toEqual([piece(6), true]);
  const up = module.steps.up!;
  // Nothing is worn yet, so it is the piece in the pack that rises, from 6 to 7.
  expect(up.raise(blade)).toBe(true);
  await play.until(() => held(piece(7)));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(piece(7))!);
  await play.until(() => ownGear.worn(blade)?.id === piece(7));
  // A worn place calls for nothing, whatever lies in the pack.
  play.cheat(`give ${piece(20)} 1`);
  await play.until(() => held(piece(20)));
  expect([betterFor(blade)?.itemTypeId, callsAt(blade)]).toEqual([piece(20), false]);
});

test('moon spirits open colour by colour, and five at their top bring something more', async () => {
  const steps = [1, 2, 3, 4, 5].map((n) => module.steps[`moonSpirit${n}` as 'moonSpirit1']!);
  // The worn piece is of the second colour, which opens the first spirit alone.
  expect(steps.map((step) => step.can(blade))).toEqual([true, false, false, false, false]);
  expect(steps[1].refusal(blade)).toBe('Đạt phẩm chất Tím kích hoạt Khảm');
  // The first rank of a colour c is 1 + 5 * (c - 1), so colour 2 would begin at 6. This gives the
  // lowest rank at which the last spirit opens.
  play.cheat(`gear mozun ${1 + 5 * (colourFor(SPIRITS) - 1)}`);
  await play.until(() => steps.every((step) => step.can(blade)));
  let before = 0;
  for (const step of steps) {
    for (let level = 1; level <= TOP_SPIRIT; level++) {
      // Read anew before each raise, so after the loops it holds the attack just before the very
      // last one, and the difference below is what that raise brought.
      before = play.there.strength.atk;
      expect([step.refusal(blade), step.raise(blade)]).toEqual([undefined, true]);
      await play.until(() => step.level(blade) === level);
    }
  }
  // The last one gives life alone; the attack is that of all together.
  expect([ownGear.growth(blade).param1, fullSpirits(ownGear, blade), play.there.strength.atk - before]).toEqual([55_555, SPIRITS, 5000]);
  // The levels must come back from the server, not merely remain in the client's memory.
  await play.reconnect();
  await play.until(() => ownGear.growth(blade).param1 === 55_555);
});
