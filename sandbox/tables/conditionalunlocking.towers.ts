import { GameFunNumber } from '#game/data/GameFunNumber';
import { roadCondition, roadMasters } from '../towers';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const POWER = 9;

/** How strong one must be for each floor of the road. */
export const rows: Rows<ConditionRow> = Object.fromEntries(roadMasters.map((_, i) => {
  const id = roadCondition(i + 1);
  const power = 100 * Math.round(15 * 1.18 ** (i + 1));
  return [id, { id, type: POWER, param1: power, param2: 0, param3: 0, desc: `Lực Chiến đạt ${power.toLocaleString('vi-VN')}`, isfightcon: 1, function: String(GameFunNumber.FORGE_BASE) }];
}));
