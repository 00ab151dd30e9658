import { ladderCondition, ladderMaster, ladderMasters, levelFor, roadCondition, roadMaster, roadMasters, trialMaster, trialMasters } from '../towers';
import { type ConditionRow, levelCondition, powerCondition } from './conditionalunlocking';
import { rows as monsters } from './monstertype.towers';
import type { Rows } from './Tables';

/** So many levels below a floor's master nearly everybody beats him who has the power that he asks for; further below nearly nobody does. */
const FAR_BELOW = 18;

/** How strong one must be for each floor of the road and each stage of the ladders: as much as beats its master. */
const powers = [
  ...roadMasters.map((_, i) => [roadCondition(i + 1), roadMaster(i + 1)] as const),
  ...[0, 1, 2].flatMap((ladder) => ladderMasters.map((_, i) => [ladderCondition(ladder, i + 1), ladderMaster(ladder, i + 1)] as const)),
];

/** And how high: one for all masters of a level. */
const levels = new Set([...trialMasters.map((_, i) => trialMaster(i + 1)), ...powers.map(([, master]) => master)].map((master) => monsters[master].level));

export const rows: Rows<ConditionRow> = Object.fromEntries([
  ...powers.map(([id, master]) => powerCondition(id, monsters[master].fightpower!)),
  ...[...levels].map((level) => {
    const least = Math.max(1, level - FAR_BELOW);
    return { ...levelCondition(levelFor(level), least), desc: `Nên đạt cấp ${least}` };
  }),
].map((row) => [row.id, row]));
