import { ladderCondition, ladderMaster, ladderMasters, roadCondition, roadLevel, roadMaster, roadMasters } from '../towers';
import { type ConditionRow, levelCondition, powerCondition } from './conditionalunlocking';
import { rows as monsters } from './monstertype.towers';
import type { Rows } from './Tables';

/** So many levels below a floor's master those who take some care of themselves beat him. */
const FAR_BELOW = 26;

/** How strong one must be for each floor of the road and each stage of the ladders: as much as beats its master. */
export const rows: Rows<ConditionRow> = Object.fromEntries([
  ...roadMasters.map((_, i) => [roadCondition(i + 1), roadMaster(i + 1)] as const),
  ...[0, 1, 2].flatMap((ladder) => ladderMasters.map((_, i) => [ladderCondition(ladder, i + 1), ladderMaster(ladder, i + 1)] as const)),
].map(([id, master]) => powerCondition(id, monsters[master].fightpower!)).concat(
  roadMasters.map(([, level], i) => levelCondition(roadLevel(i + 1), Math.max(1, level - FAR_BELOW))),
).map((row) => [row.id, row]));
