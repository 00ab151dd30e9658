/*
 * Plays against a started sandbox server and checks raising the weapon's place from both ends:
 * what the client's slot steps report and what the server grants. Cheats hand out the stones, and
 * since news travels between the two, each change is awaited with play.until before anything is
 * compared. Both tests share one play and run in order: the second counts on the level 4 and the
 * empty stone stock that the first leaves behind.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { growthSteps } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { SlotStep } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from './testPlay';
import { blessingStone, forgeStone } from './tables/itemtype.forge';
import { gearType } from './tables/itemtype.gear';

const bless = new SlotStep(growthSteps.bless);
const blessed = new SlotStep(growthSteps.bless2);
const sword = P.ITEMPOSITION_WEAPON;
let play: TestPlay;

const worn = () => Logics.itemLogic.itemEquip.get(sword);
const stones = () => Logics.itemLogic.checkItemCountInPackage(forgeStone);

/**
 * Gives the piece on the server, waits until the client's bag shows it, then wears it by using it.
 * Returning earlier would let a test read the old piece.
 */
async function wear(type: number): Promise<void> {
  play.there.bag.give(type, 1);
  await play.until(() => Logics.itemLogic.getItemByType(type));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => worn()?.itemTypeId === type);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await wear(gearType(sword, 2));
});

afterAll(() => play.stop());

test('a place grows for its stones, fights with it, and hands it to the next piece', async () => {
  play.cheat(`give ${forgeStone} 10`);
  await play.until(() => stones() === 10);
  const before = play.there.strength.atk;
  for (const level of [1, 2, 3, 4]) {
    expect(bless.raise(sword)).toBe(true);
    await play.until(() => bless.level(sword) === level);
  }
  // The four raises use up exactly the 10 stones, and attack grows by what row 1004 holds.
  expect([stones(), worn()!.bless, play.there.strength.atk - before]).toEqual([0, 4, growthSteps.bless.rows.row(1004)!.atk]);
  await wear(gearType(sword, 3));
  expect(worn()!.bless).toBe(4);
});

test('what cannot be raised is refused on both sides, and nothing is taken', async () => {
  const told = vi.spyOn(play.there, 'tip');
  play.cheat(`give ${forgeStone} 4`);
  play.cheat(`give ${blessingStone} 50`);
  await play.until(() => stones() === 4);
  expect([bless.refusal(sword), bless.can(P.ITEMPOSITION_HELMET)]).toEqual([{ item: forgeStone, num: 5 }, false]);
  const { item } = Game.commander;
  // As a client would that does not ask itself first.
  item.upEquipForge(1, sword);
  // Five requests go out without waiting. Four succeed; the fifth is refused, as blessed level 5
  // needs bless level 5 and the place has 4. With the refused forge request before, that makes two
  // tips.
  for (let level = 1; level <= 5; level++) item.upEquipForge(2, sword);
  await play.until(() => told.mock.calls.length === 2 && blessed.level(sword) === 4);
  expect([bless.level(sword), stones(), blessed.refusal(sword)]).toEqual([4, 4, 'Cần cường hóa đến cấp 5 trước']);
});
