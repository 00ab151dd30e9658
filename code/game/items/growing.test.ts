/*
 * Checks how prizes grow with level and rebirth, that a change of either is announced to whoever
 * worked them out, and how prize texts are split into items and numbers.
 */
import { expect, test, vi } from 'vitest';
import { workOut } from '#game/data/Followed';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { growing } from './growing';
import { rewardsOf } from './rewards';

// First case: 10 x 200 = 2000 and 2 x 30 = 60, while the third item has no worth of its own and
// stays 5. Second case: level 99 falls back to row 21, 10 x 300 = 3000, and rebirth 0 is raised to
// row 1, 2 x 10 = 20.
test.each([
  { name: 'experience by the level, cultivation by the stars of rebirth', level: 20, rebirth: 3, expected: [2000, 60, 5] },
  { name: 'beyond the last level as at the last, and before the first rebirth as at the first star', level: 99, rebirth: 0, expected: [3000, 20, 5] },
])('prizes that grow: $name', ({ level, rebirth, expected }) => {
  testGame({
    levupexp: { 20: { id: 20, standardexp: 200 }, 21: { id: 21, standardexp: 300 } },
    reincarnat: { 1: { xwefficiency: 10 }, 3: { xwefficiency: 30 } },
  });
  Game.player.level = level;
  Logics.commonLogic.reincarnationLevel = rebirth;
  expect(growing('7*10,45*2,980000715*5').map(({ num }) => num)).toEqual(expected);
});

test('whoever shows them hears when he has risen, or is born again', () => {
  testGame();
  const heard = { dataChanged: vi.fn() };
  // Clearing first leaves only the calls that `rise` causes. `growing` gets no second argument, so
  // it reads level and rebirth itself inside `workOut`.
  const hears = (rise: () => void): number => {
    heard.dataChanged.mockClear();
    workOut(heard, () => growing('7*10,45*2'));
    rise();
    return heard.dataChanged.mock.calls.length;
  };
  expect([
    hears(() => Game.player.updateFromArray([{ key: PlayerAttrib.ATTRIB_LEV, value: 30 }])),
    hears(() => {
      Logics.commonLogic.reincarnationLevel += 1;
    }),
  ]).toEqual([1, 1]);
});

// Either separator parts the entries, `*` or `-` precedes the number, a missing number means 1,
// and the trailing comma adds nothing.
test('prizes are read as tables and messages write them', () => {
  expect(rewardsOf('960000001*20,980000715,4-300|5*1,').map(({ item, num }) => [item, num])).toEqual([[960_000_001, 20], [980_000_715, 1], [4, 300], [5, 1]]);
});
