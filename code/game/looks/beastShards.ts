import type { CommonBoard } from '#game/data/CommonBoard';
import { Logics } from '#game/Logics';
import { beastSkills } from './beastGroups';

const BEAST_SKILLS = 5;

/** Shards that a beast still needs; below 0 when the pack holds more. */
export function shardsLeft(board: CommonBoard, beastId: number): number {
  const beast = board.kerunInfo[beastId];
  if (!beast) return 0;
  const open = beast.isActive ? 0 : beast.oConfig.debrisnum;
  return open + shardsOfSkills(board, beastId, beast.skilllev + 1, BEAST_SKILLS) - inPack(beast.oConfig.debris);
}

/** Shards in the pack and those already spent on the beast. */
export function shardsInAll(board: CommonBoard, beastId: number): number {
  const beast = board.kerunInfo[beastId];
  if (!beast) return 0;
  return inPack(beast.oConfig.debris) + (beast.isActive ? beast.oConfig.debrisnum : 0) + shardsOfSkills(board, beastId, 1, beast.skilllev);
}

/** How many skills of a type all beasts know together. */
export function beastSkillsOfType({ kerunInfo }: CommonBoard, skillType: number): number {
  let count = 0;
  for (const { id, skilllev } of Object.values(kerunInfo)) {
    for (let skill = 1; skill <= skilllev; skill++) {
      const row = beastSkills.row(10 * id + skill);
      if (!row) break;
      if (Math.floor(row.skill / 1000) === skillType) count += 1;
    }
  }
  return count;
}

/** Skills may ask for something else. */
function shardsOfSkills({ kerunInfo }: CommonBoard, beastId: number, from: number, to: number): number {
  const shard = kerunInfo[beastId]?.oConfig.debris;
  let sum = 0;
  for (let skill = from; skill <= to; skill++) {
    const row = beastSkills.row(10 * beastId + skill);
    if (!row) break;
    if (!row.needitem1 || row.needitem1 === shard) sum += row.neednum1 ?? 0;
  }
  return sum;
}

const inPack = (typeId: number): number => Logics.itemLogic.checkItemCountInPackage(typeId);
