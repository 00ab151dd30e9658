import { int32, int64, record } from './record';

export const ProcessAct = { query: 1, upLevel: 2, award: 3 } as const;

/** A task by its group and its place there; both are 0 else. */
export const processAsked = record({ group: int32, index: int32 });
export const processState = record({
  star: int32,
  points: int32,
  fightMask1: int32,
  fightMask2: int32,
  fightMask3: int32,
  fightMask4: int32,
  godMask: int32,
  bossMask: int32,
  luandouMask: int32,
  basePower: int64,
});
export const processRaised = record({ star: int32, points: int32 });
export const processAwarded = record({ group: int32, index: int32, mask: int32, points: int32 });
