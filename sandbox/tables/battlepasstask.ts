/*
 * Turns a short list of tasks into rows numbered from 1 by their place in it.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { passTasks } from '#modules/zhanling/pass';
import type { RowFor, Rows } from './Tables';

/**
 * A `%1` in a name passes into the row unfilled. The task for bosses has none, as its `every` is
 * 1. A new task goes at the end, or the later ids shift.
 */
const list: readonly (readonly [name: string, counts: string, every: number, times: number, exp: number, linktype: number])[] = [
  ['Mỗi %1 yêu thú đã diệt', 'killed', 50, 4, 20, F.FIGHTBOSS], ['Mỗi BOSS đã hạ', 'bosses', 1, 5, 30, F.FIGHTBOSS], ['Mỗi %1 điểm Sôi Nổi', 'lively', 40, 3, 40, F.HUOYUE], ['Mỗi %1 lần Tầm Bảo', 'drawn', 10, 2, 30, F.HUOYUE],
];

export const rows: Rows<RowFor<typeof passTasks>> = Object.fromEntries(list.map(([name, counts, every, times, exp, linktype], i) => [i + 1, { id: i + 1, name, counts, every, times, exp, linktype }]));
