/*
 * Numbers the acts of the mine, shared by requests and answers, and gives the single layout in
 * which its answers are read.
 */
import { int64, record, restText, uint8 } from '#game/net/record';

export const MineAct = {
  error: 1,
  robbed: 2,
  result: 3,
  slots: 4,
  loot: 5,
  leave: 6,
  counts: 7,
  mine: 8,
  prepare: 9,
  refresh: 10,
  dig: 11,
  gain: 12,
  log: 13,
  call: 14,
  help: 15,
  calls: 16,
  targets: 17,
  takeback: 18,
} as const;

/** All answers are alike. */
export const mineAnswer = record({ act: uint8, p1: int64, p2: int64, p3: int64, p4: int64, text: restText });
