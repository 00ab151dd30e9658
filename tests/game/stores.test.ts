/*
 * Follows the pieces of one gear line between the body and the store that belongs to this line,
 * and compares the client's view with the server's bag. The tests share one player and build on
 * each other: what one leaves worn or stored is where the next begins, so their order matters. The
 * last test looks at cells and stacks in general, with the number of free cells put in by hand.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { priceOf, type Recipe } from '#game/items/recipes';
import { storeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { heldFor } from '#game/shop/costs';
import { growingType } from '#sandbox/gearLines';
import { drawKeys } from '#sandbox/tables/itemtype.draws';
import { test } from '../play/inOrder';
import { startPlay, type TestPlay } from '../play/startPlay';

const line: EquipLineName = 'isOverlordEquip';
const { first, store: { position: home, size } } = equipLines[line];
/**
 * Two different types for the same place on the body, so that wearing one must push the other out.
 */
const [piece, better] = [growingType(first, line, 1), growingType(first, line, 2)];

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
});
afterAll(() => play.stop());

/**
 * These are functions because the client's items change all the time; each call looks afresh.
 */
const worn = () => Logics.itemLogic.itemEquip.get(first);
const stored = () => Logics.itemLogic.storageAt(home)!.items;
/** What the server has there. */
const kept = () => play.there.bag.items.filter(({ position }) => position === home).map(({ type }) => type);

test('a piece lies in the store of its line before it is worn, when it is taken off, when another takes its place, and after the next login', async () => {
  play.there.bag.give(piece);
  await play.until(() => stored().count === 1);
  Logics.itemLogic.useItem(stored().getByItemTypeId(piece)!);
  await play.until(() => worn()?.itemTypeId === piece);
  Logics.itemLogic.unEquip(first);
  await play.until(() => !worn());
  expect([stored().countOf(piece), kept()]).toEqual([1, [piece]]);
  play.there.bag.give(better);
  await play.until(() => stored().count === 2);
  // The store begins with both. Wearing the first leaves only the better one there; wearing the
  // better one sends the first back, so a single piece is left.
  for (const type of [piece, better]) {
    Logics.itemLogic.useItem(stored().getByItemTypeId(type)!);
    await play.until(() => worn()?.itemTypeId === type);
  }
  expect([stored().countOf(piece), kept()]).toEqual([1, [piece]]);
  await play.reconnect();
  expect([worn()?.itemTypeId, stored().countOf(piece), stored().count, kept()]).toEqual([better, 1, 1, [piece]]);
});

test('what is made of such pieces takes them from there and from the body', async () => {
  // A made-up recipe is enough for priceOf: it asks for three of the better type.
  const [price] = priceOf({ id: 1, group: 330, needitem1: better, needcount1: 3 } as Recipe);
  play.there.bag.give(better);
  await play.until(() => stored().countOf(better) === 1);
  // One is worn and one lies in the store, so both the client and the server must count two.
  expect([heldFor(price), play.there.bag.count(better, price)]).toEqual([2, 2]);
});

test('a full store refuses, and says so; one piece may still take the place of another', async () => {
  const { bag } = play.there;
  // The bag gives until it refuses; the refusal ends the loop.
  while (bag.give(piece));
  await play.until(() => stored().count === size);
  // The pack itself still has open cells, which shows that the refusal comes from the store.
  expect([kept().length, bag.fits([piece, 1]), bag.cells().used < bag.cells().open]).toEqual([size, false, true]);
  // The client's tips and the server's are heard apart: the client must refuse by itself, and the
  // server's list must still be empty at the end.
  const [here, there] = [vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(), vi.spyOn(play.there, 'tip')];
  Logics.itemLogic.unEquip(first);
  expect(here.mock.calls).toEqual([['Kho Bá Vương không đủ chỗ, cần 1 ô trống']]);
  expect(bag.full(piece)).toBe('Kho Bá Vương không đủ chỗ, cần 1 ô trống');
  // One comes out as the other goes in.
  Logics.itemLogic.useItem(stored().getByItemTypeId(piece)!);
  // The store is full before and after, since the exchange needs no free cell in between.
  await play.until(() => worn()?.itemTypeId === piece);
  expect([kept().length, there.mock.calls]).toEqual([size, []]);
});

test('pieces that an older players\' file has in the pack move to their store', async () => {
  const [moved] = play.there.bag.items.filter(({ position }) => position === home);
  play.there.bag.drop(play.there.bag.items.find(({ id, position }) => position === home && id !== moved.id)!);
  // The position is changed behind the bag's back, as if it had been read so from a file. The same
  // object is looked at after the login, which must have corrected it in place.
  moved.position = 1;
  await play.reconnect();
  expect([moved.position, stored().get(moved.id)?.itemTypeId, storeOf(moved.type)?.position]).toEqual([home, moved.type, home]);
});

test('prizes of one kind share a cell, and need another where its stack is nearly full', () => {
  const { bag } = play.there;
  const five = [drawKeys.sea, 5] as const;
  const free = vi.spyOn(bag, 'cells').mockReturnValue({ open: 1, used: 0 });
  expect(bag.fits(five, five)).toBe(true);
  // 994 and 5 make 999, which still fits the cell in use. Twice five would make 1004, and with one
  // open cell already used there is no other for the rest.
  bag.give(drawKeys.sea, 999 - 5);
  free.mockReturnValue({ open: 1, used: 1 });
  expect([bag.fits(five), bag.fits(five, five)]).toEqual([true, false]);
});
