/*
 * Builds four conditions for each chapter of the title tasks. Each function in `kinds` turns a
 * chapter into a demand, and its place in the list is the task number given to `titleCondition`.
 * Chapter 2, for example, asks for level 48, power 120,000, degree 20 and realm 3.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { type ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';
import { CHAPTERS, titleCondition } from './touxiantaskprize';
import { realmName } from './upmoxiulev';

/** Level, strength, the title's own degree, realm: more of each in every chapter. */
const kinds: readonly ((chapter: number) => Pick<ConditionRow, 'type' | 'param1' | 'desc' | 'function'>)[] = [
  (chapter) => ({ type: 1, param1: 38 + 5 * chapter, desc: `Cấp nhân vật đạt ${38 + 5 * chapter}`, function: String(F.TIMEACTIVITIES) }),
  (chapter) => ({ type: 9, param1: 30_000 * chapter * chapter, desc: `Lực Chiến đạt ${(30_000 * chapter * chapter).toLocaleString('vi-VN')}`, function: String(F.PROFILE_BASE) }),
  (chapter) => ({ type: 12, param1: 10 * chapter, desc: `Phẩm Hàm đạt bậc ${chapter}`, function: `${F.TOUXIAN}|0` }),
  (chapter) => ({ type: 6, param1: chapter + 1, desc: `Cảnh Giới đạt ${realmName(chapter + 1)}`, function: String(F.MOXIU) }),
];

/** What the tasks of the head title ask for. */
export const rows: Rows<ConditionRow> = Object.fromEntries(Array.from({ length: CHAPTERS }, (_, i) => i + 1).flatMap((chapter) => kinds.map((kind, task): [number, ConditionRow] => {
  // Chapters count from 1 and tasks from 0. Reordering `kinds` would give known ids another
  // demand.
  const id = titleCondition(chapter, task);
  // No kind sets `param2` or `param3`, so both stay 0.
  return [id, { id, param2: 0, param3: 0, isfightcon: 0, ...kind(chapter) }];
})));
