import { equipLines } from '#game/items/equipLines';
import { godContinents, towerLayers } from '../continents';
import { type ConditionRow, powerCondition } from './conditionalunlocking';
import { gods } from './monstertype.continents';
import type { Rows } from './Tables';

const Kind = { level: 1, worn: 2 } as const;
const { first, last } = equipLines.isShenQiEquip;
/** Revelation pieces that each layer of the tower asks for. */
const pieces = [0, 1, 3, 6];

const row = (id: number, type: number, desc: string, param1: number, param2 = 0, param3 = 0): [number, ConditionRow] => [id, { id, type, param1, param2, param3, desc, isfightcon: 0, function: '' }];

/** What the gods' continents and their tower ask for: on the continents as much power as beats the first who lives there. */
export const rows: Rows<ConditionRow> = Object.fromEntries([
  ...[...godContinents, ...towerLayers].map(({ level, gates: [gate] }) => row(gate, Kind.level, `Cấp nhân vật đạt ${level}`, level)),
  ...godContinents.map(({ bosses: [first], gates: [, gate] }): [number, ConditionRow] => [gate, powerCondition(gate, gods[first.id].fightpower!)]),
  ...towerLayers.map(({ gates: [, gate] }, i) => row(gate, Kind.worn, `Mang ${pieces[i]} món Thần Khởi`, pieces[i], 1000 * first + last, 1)),
]);
