import { numbers } from '#game/data/numbers';
import type { titleTasks } from '#modules/touxian/chapters';
import { materialOf } from '../gearLines';
import { blessingStone, forgeStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

export const [CHAPTERS, TASKS] = [9, 4];
/** The condition of a task; those of the gifts of revelation gear come before them. */
export const titleCondition = (chapter: number, task: number): number => numbers.revelation.other + 10 + TASKS * (chapter - 1) + task;

/** Four tasks a chapter, then its prize. */
export const rows: Rows<RowFor<typeof titleTasks>> = Object.fromEntries(Array.from({ length: CHAPTERS }, (_, i) => i + 1).flatMap((chapter) => [
  ...Array.from({ length: TASKS }, (_, task) => ({ id: 100 * chapter + task + 1, conditiontype: titleCondition(chapter, task), item: `${materialOf('isTouXianEquip', 1)}*${chapter + 1},${forgeStone}*${5 * chapter}` })),
  { id: 100 * chapter + TASKS + 1, item: `${materialOf('isTouXianEquip', 1)}*${10 * chapter},${materialOf('isTouXianEquip', 0)}*${5 * chapter},${blessingStone}*${10 * chapter}`, img: `img_tx_task${chapter}` },
]).map((row) => [row.id, row]));
