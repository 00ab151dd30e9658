import type { forgings } from '#game/items/lines/isPlayerEquip';
import { blessingStone, forgeStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof forgings>;

const levels = (kind: number, count: number, make: (level: number) => Omit<Row, 'id'>): Row[] => Array.from({ length: count }, (_, i) => ({ id: 1000 * kind + i + 1, ...make(i + 1) }));

/** Forging of the body's places: 1000 x kind (1 its main attribute, 2 all three) + level. What a row gives is all that the level gives. */
export const rows: Rows<Row> = Object.fromEntries([
  ...levels(1, 50, (level) => ({ atk: 40 * level, def: 20 * level, life: 400 * level, needitem: forgeStone, neednum: level })),
  ...levels(2, 40, (level) => ({ atk: 15 * level, def: 8 * level, life: 150 * level, needlev: level, needitem: blessingStone, neednum: Math.ceil(level / 5) })),
].map((row) => [row.id, row]));
