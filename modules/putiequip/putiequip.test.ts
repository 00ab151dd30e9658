/*
 * Tests bodhi gear in a running play, and the planning of recipes by itself. The first three tests
 * share that play and lean on their order: the light can be raised because the first test leaves a
 * piece worn. Cheats and requests take effect later, so the tests wait for the expected state
 * before going on. The last two work on replaced data, without waiting for the play.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ownGear } from '#game/items/gearOf';
import { growthRefusal } from '#game/items/growthSteps';
import { itemTypes } from '#game/items/itemTables';
import { placeRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { growingType } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { planMaking } from './planMaking';

countsBy('synthesis', 'publicequipuplevel');

const { positions: [first] } = module;
const { up, putiLight } = module.steps;
const piece = (rank: number): number => growingType(first, 'isPutiEquip', rank);
const worn = (): number | undefined => Logics.itemLogic.itemEquip.get(first)?.itemTypeId;
/**
 * Counts in the bodhi store alone; the pack is counted separately below.
 */
const stored = (rank: number): number => Logics.itemLogic.putiItemStorage.countOf(piece(rank));
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 70');
  play.open({ module, proxy: module.proxy });
});
afterAll(() => play.stop());

test('a piece taken off lies in the store; one press makes all grades up to gold there; only golden pieces rise, by others of the store', async () => {
  play.cheat('gear puti 3 100');
  await play.until(() => worn() === piece(3));
  expect(up!.refusal(first)).toContain('Vàng');
  expect(up!.waiting()).toEqual([]);
  Logics.itemLogic.unEquip(first);
  await play.until(() => stored(3) === 1);
  expect(Logics.itemLogic.itemPack.countOf(piece(3))).toBe(0);
  play.cheat(`give ${piece(1)} 9`);
  play.cheat(`give ${piece(3)} 4`);
  // The five of rank 3 are the one taken off and the four given.
  await play.until(() => stored(1) === 9 && stored(3) === 5);
  // At three to one, nine of rank 1 become three of rank 2, then one of rank 3. With the five
  // already there that makes six, hence two of rank 4.
  module.makeAll();
  await play.until(() => stored(4) === 2);
  expect([stored(1), stored(2), stored(3)]).toEqual([0, 0, 0]);
  Logics.itemLogic.useItem(Logics.itemLogic.putiItemStorage.getItemArrayBypos(first)[0], Game.player.id);
  await play.until(() => worn() === piece(4));
  expect(up!.raise(first)).toBe(true);
  await play.until(() => worn() === piece(5));
  // Of the two made, one is worn and the other was used up by the raise.
  expect(stored(4)).toBe(0);
});

test('the light stays with its place: another piece there shines as much', async () => {
  const lit = (): number => Logics.itemLogic.itemEquip.get(first)!.bless2;
  putiLight!.raise(first);
  await play.until(() => lit() === 1);
  play.cheat(`gear puti 2`);
  // The new piece has to be on before the light is read, or the old one would still answer.
  await play.until(() => worn() === piece(2));
  expect(lit()).toBe(1);
});

test('the server tells which places are open; where it does not, none is closed here', async () => {
  // An open place gives no refusal and is filtered out, so what remains is the texts of the closed
  // ones.
  const closed = () => module.positions.map((position) => placeRefusal(position, ownGear)).filter(Boolean);
  play.cheat('serverday 3');
  await play.until(() => Common.timMgr.openServerDay === 3);
  // The module's newDay asks for the places, so midnight is run on it by hand once the day is 3.
  module.execute(WorldEvent.midNight, []);
  await play.until(() => closed().length === 3);
  expect(closed()).toEqual([5, 7, 10].map((day) => `Mở server ${day} ngày sẽ mở`));
  Logics.commonLogic.bodhiPlaces = [];
  expect(closed()).toEqual([]);
});

test('a piece of any colour rises when a row says so', () => {
  const low = itemTypes.row(piece(3))!;
  const gear = { ...ownGear, worn: () => low };
  expect(growthRefusal(up!.step, first, gear)).toContain('Vàng');
  // Only the row differs from the check above, so the change of answer comes from it. The table
  // belongs to the shared step and must be restored afterwards.
  const row = vi.spyOn(up!.step.rows, 'row').mockReturnValue({ id: low.id, targetequip: piece(4) });
  expect(growthRefusal(up!.step, first, gear)).toBeUndefined();
  row.mockRestore();
});

test('what is made counts for the next grade', () => {
  const row = (id: number, itemtype: number, needitem1: number) =>
    ({ id, group: 1, itemtype, needitem1, needcount1: 3 }) as Parameters<typeof planMaking>[0][number];
  // The rows come in reverse to show that they are sorted. Seven of type 10 make two of type 20 at
  // three each; with the one held that is three, enough for one of type 30.
  const plan = planMaking([row(2, 30, 20), row(1, 20, 10)], (type) => ({ 10: 7, 20: 1 })[type] ?? 0);
  expect(plan.map(({ row: { id }, count }) => [id, count])).toEqual([[1, 2], [2, 1]]);
  // What one recipe has used up the next one does not find.
  const shared = planMaking([row(1, 20, 10), row(2, 30, 10)], () => 5);
  // The first recipe leaves two of the five, too few for the second, which drops out of the plan.
  expect(shared.map(({ row: { id }, count }) => [id, count])).toEqual([[1, 1]]);
});
