/*
 * Lists kill tasks for bosses, then for guards, and numbers them in one run.
 */
import { type KillTask, WILD_SORT } from '#game/boss/wilderness';
import { materialOf } from '../gearLines';
import type { Rows } from './Tables';

const [iron, crystal] = [materialOf('isOverlordEquip', 0), materialOf('isOverlordEquip', 1)];
/**
 * The prize grows by place, not by kills: the third task asks for 7 and gives 30.
 */
const bosses = [1, 3, 7, 15, 30].map((bossnum, i) => ({ bosstype: WILD_SORT, bossnum, desc: `Hạ ${bossnum} BOSS Đại Hoang`, item: `${crystal}*${10 * (i + 1)}` }));
const guards = [10, 30, 100, 300, 1000].map((bossnum, i) => ({ bosstype: 1, bossnum, desc: `Hạ ${bossnum.toLocaleString('vi-VN')} Hộ Vệ Đại Hoang`, item: `${iron}*${20 * (i + 1)}` }));

/**
 * Ids come from the order, so guards start at 6 and one more boss task would shift them.
 */
export const rows: Rows<KillTask> = Object.fromEntries([...bosses, ...guards].map((row, i) => [i + 1, { id: i + 1, ...row }]));
