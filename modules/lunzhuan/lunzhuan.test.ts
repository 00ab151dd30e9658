/*
 * Plays the turning of a place against a running server, then checks the rule of refusal by
 * itself. The long test is one sequence whose steps build on each other: pieces are given, one is
 * worn, the turn is made, and a second turn and a reconnect show what the server kept. The table
 * after it calls turnRefusal directly, at the bounds of rank and level.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Item } from '#game/items/Item';
import { bodyGear } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy, turnModule } from './index';
import { positionAt, turnRefusal } from './turns';

let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 100');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

test('a place is turned with its least spare piece, further only after a rebirth; such pieces are not melted meanwhile', async () => {
  const { book, total } = turnModule;
  const [helmet] = book.groups[0].entries.flatMap(({ rows }) => rows);
  const level = () => Logics.commonLogic.godEquipInfo[1]?.level;
  const piece = (rank: number): number => bodyGear(positionAt(1), rank);
  await play.until(() => level() === 0);
  expect(book.times(helmet)).toBe(0);
  expect(book.refusal(helmet)).toBe('Cần mặc trang bị bậc 5 trở lên');
  const { bag } = play.there;
  // What is better than the worn piece is no spare one.
  for (const rank of [12, 4, 15, 10]) bag.give(piece(rank));
  // With rank 12 worn only the 10 can pay: 4 is below the needed 5, and 15 is above 12. Hence the
  // book counts one turn.
  bag.wear(bag.items.find(({ type }) => type === piece(12))!, positionAt(1));
  await play.until(() => book.times(helmet) === 1);
  expect([4, 10].map((rank) => Logics.itemLogic.isCanLunzhuan(Item.fromTypeId(piece(rank))))).toEqual([false, true]);

  const { atk } = play.there.strength;
  book.make(helmet);
  await play.until(() => level() === 1);
  expect([4, 10, 15].map((rank) => play.there.bag.count(piece(rank)))).toEqual([1, 0, 1]);
  // The client's own sum and the strength on the server's side must grow by the same 40.
  expect([total.atk, play.there.strength.atk - atk]).toEqual([40, 40]);
  expect(book.refusal(helmet)).toBe('Cần 1 Chuyển');
  proxy.turn(1);
  // With the local levels emptied, level 1 can only come back from the server. Had the turn before
  // been granted, it would have come back as 2 and the 15 would be gone.
  Logics.commonLogic.godEquipInfo = {};
  await play.reconnect();
  await play.until(() => level() === 1);
  expect(play.there.bag.count(piece(15))).toBe(1);
});

test.each([
  { name: 'a piece of the very rank may be worn', is: [0, 0, 5, 5], isRefused: false },
  { name: 'a rank less is too little', is: [0, 0, 5, 4], isRefused: true },
  { name: 'each rebirth allows one turn more', is: [1, 1, 5, 5], isRefused: false },
  { name: 'but not two', is: [2, 1, 5, 5], isRefused: true },
] as const)('$name', ({ is: [level, allowed, needed, worn], isRefused }) => {
  expect(turnRefusal(level, allowed, needed, worn) !== undefined).toBe(isRefused);
});
