import { grounds } from './maps';
import { Tables } from './tables/Tables';

const place = { column: 20, row: 20, region: 1 };
const map = {
  theme: 'town', width: 4096, height: 4096, node: 32, columns: 128, rows: 128, spawn: place,
  npcs: [place], camps: [{ ...place, radius: 5 }], transports: [place], jumps: [],
};

/** For tests: all tables, of a world whose maps need not be painted. */
export const loadTables = (isOther = false): Promise<Tables> =>
  Tables.load(Object.keys(grounds).map((id) => ({ ...map, id: Number(id) })), isOther);
