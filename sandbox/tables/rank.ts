import type { rankings } from '#game/rank/RankStringTable';
import type { RowFor, Rows } from './Tables';

/** The server's rankings; what is counted for each stands in its feature's `ranks`. */
export const rankType = { power: 101, level: 102, merit: 103, wealth: 104 } as const;

const list: readonly [id: number, name: string, desc: string][] = [
  [rankType.power, 'Lực Chiến', 'Lực chiến %1'], [rankType.level, 'Cấp Bậc', 'Cấp %1'], [rankType.merit, 'Quân Công', '%1 quân công'], [rankType.wealth, 'Phú Hào', '%1 KNB'],
];

export const rows: Rows<RowFor<typeof rankings>> = Object.fromEntries(list.map(([id, name, desc], i) => [id, { id, name, sort: i + 1, funid: 0, contentype: 0, desc }]));
