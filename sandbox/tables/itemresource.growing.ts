import { type EquipLineName } from '#game/items/equipLines';
import { elements } from '#modules/legendpill/pills';
import { growingLines, growingPieces, materialsOf } from '../gearLines';
import type { Rows } from './Tables';

const [shop, bosses] = ['1', '501'];
const materials = [...(Object.keys(growingLines) as EquipLineName[]).flatMap(materialsOf), ...elements.map(({ pill }) => pill)];

/** Where to get gear that grows, and what raises it. */
export const rows: Rows = Object.fromEntries([
  ...growingPieces.map(({ type }) => [type, bosses] as const), ...materials.map((id) => [id, `${shop}|${bosses}`] as const),
].map(([id, linktype]) => [id, { id, linktype }]));
