import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { rankings } from '#game/rank/RankStringTable';
import { gradeRanking, ordinaryKinds } from '#game/looks/grades';
import type { RowFor, Rows } from './Tables';

/** The server's rankings; what is counted for each stands in its feature's `ranks`. */
export const rankType = { power: 101, level: 102, merit: 103, treasure: 104, wealth: numbers.otherPlayers.ranking } as const;

/** What stands beside the list: the player, his treasure, or his look and its gear. */
const [PLAYER, TREASURE, LOOK] = [0, 2, 3];
const list: readonly (readonly [id: number, name: string, desc: string, contentype: number, funid?: number])[] = [
  [rankType.power, 'Lực Chiến', 'Lực chiến %1', PLAYER], [rankType.level, 'Cấp Bậc', 'Cấp %1', PLAYER], [rankType.merit, 'Quân Công', '%1 quân công', PLAYER], [rankType.wealth, 'Phú Hào', '%1 KNB', PLAYER],
  [rankType.treasure, 'Pháp Bảo', 'Pháp bảo cấp %1', TREASURE, F.FABAO_VALDOR],
  ...ordinaryKinds.map(({ id, name }) => [gradeRanking(id), name, '%1 sao', LOOK, F.WAIGUAN] as const),
];

export const rows: Rows<RowFor<typeof rankings>> = Object.fromEntries(list.map(([id, name, desc, contentype, funid = 0], i) => [id, { id, name, sort: i + 1, funid, contentype, desc }]));
