import { growingPieces, materialsOf, growingNames } from '../gearLines';
import type { Rows } from './Tables';

const [shop, bosses] = ['1', '501'];
const materials = growingNames.flatMap(materialsOf);

/** Where to get gear that grows, and what raises it. */
export const rows: Rows = Object.fromEntries([
  ...growingPieces.map(({ line, type }) => [type, line.way ? String(line.way) : bosses] as const), ...materials.map((id) => [id, `${shop}|${bosses}`] as const),
].map(([id, linktype]) => [id, { id, linktype }]));
