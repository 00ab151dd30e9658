import { join } from 'node:path';
import { loadFolder } from '#sandbox/loadFolder';
import { grounds } from '#sandbox/maps';
import { listDaily } from '#sandbox/server/activeness';
import type { Feature } from '#sandbox/server/Feature';
import { Tables } from '#sandbox/tables/Tables';

const place = { column: 20, row: 20, region: 1 };
const map = {
  theme: 'town', width: 4096, height: 4096, node: 32, columns: 128, rows: 128, spawn: place,
  npcs: [place], camps: [{ ...place, radius: 5 }], transports: [place], jumps: [],
};

/** For tests: all tables, of a world whose maps need not be painted, with what its features list for each day. */
export async function loadTables(isOther = false): Promise<Tables> {
  const features = loadFolder<{ feature: Feature }>(join(import.meta.dirname, '../../sandbox/features'));
  const tables = await Tables.load(Object.keys(grounds).map((id) => ({ ...map, id: Number(id) })), isOther);
  listDaily(tables, [...(await features).values()].map(({ feature }) => feature));
  return tables;
}
