import { type EquipLineName } from '#game/items/equipLines';
import { growingLines, growingPieces, materialOf } from '../gearLines';
import type { Rows } from './Tables';

const [shop, bosses] = ['1', '501'];
const materials = (Object.keys(growingLines) as EquipLineName[]).flatMap((name) => [materialOf(name, 0), materialOf(name, 1)]);

/** Where to get gear that grows, and what raises it. */
export const rows: Rows = Object.fromEntries([
  ...growingPieces.map(({ type }) => [type, bosses] as const), ...materials.map((id) => [id, `${shop}|${bosses}`] as const),
].map(([id, linktype]) => [id, { id, linktype }]));
