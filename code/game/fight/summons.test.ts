/*
 * Checks which companions stand beside an owner as his statuses come and go. The story logic is
 * replaced by a map from companion id to monster type, so each call of set shows at once who was
 * created or removed.
 */
import { beforeEach, expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { StatusAct } from '#game/net/WorldRecords';

const OWNER = 70;
/** Who stands beside him, by id, with the monster type of his figure. */
let beside: Map<number, number>;

beforeEach(() => {
  testGame();
  beside = new Map();
  Object.assign(Logics.storyLogic, {
    getActorById: (id: number) => (id === OWNER ? { nodeX: 10, nodeY: 10 } : undefined),
    createCallMonster: ({ id, prof }: MsgInfoBase) => void (beside.has(id) || beside.set(id, prof)),
    getCallMonsterById: () => undefined,
    removeCallMonster: (id: number) => void beside.delete(id),
  });
});

const set = (type: number, value: number | null) => {
  Logics.statusLogic.onStatusAction({ id: value === null ? StatusAct.remove : StatusAct.add, roleId: OWNER, infos: [[type, value ?? 0, 0, 1, 1, 0]] });
  return [...beside];
};

test('a companion has the figure that his status and its value say, and leaves with it', () => {
  // A companion's id is a multiple of its owner's: 16 times 70 is 1120.
  expect(set(779, 1)).toEqual([[16 * OWNER, 5000]]);
  expect(set(793, 3)).toEqual([[16 * OWNER, 5000], [20 * OWNER, 80102]]);
  // The figure is 80300 plus the whole hundred millions of the value, here 2.
  expect(set(703, 200_000_001)).toContainEqual([21 * OWNER, 80302]);
  expect([set(779, null), set(793, null), set(703, null)].at(-1)).toEqual([]);
  // There are four heroes.
  expect(set(793, 5)).toEqual([]);
});

test('of two spirits the first one stays, and the other comes when it goes', () => {
  // Both spirits would have the id 19 times 70, so there is room for one; 80001 appears only when
  // status 789 is removed.
  expect([set(789, 1), set(790, 1), set(789, null), set(790, null)]).toEqual([[[19 * OWNER, 80000]], [[19 * OWNER, 80000]], [[19 * OWNER, 80001]], []]);
});
