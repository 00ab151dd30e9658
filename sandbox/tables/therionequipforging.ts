import { equipLines } from '#game/items/equipLines';
import { forgingRow, type holyBeastForging } from '#game/items/lines/isHolyBeastEquip';
import { between } from '#game/items/places';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof holyBeastForging>;
const LEVELS = 20;
const [crystal, stone] = [materialOf('isHolyBeastEquip', 0), materialOf('isHolyBeastEquip', 1)];

/** The shape grows without a piece as the realms rise; the totem asks for a better piece at every second level, and for what raises that too. */
const shape = (beast: number, level: number): Partial<Row> => ({ needitem1: stone, neednum1: 2 * level, opentype: 3 * beast + Math.ceil(level / 2) });
const totem = (_beast: number, level: number): Partial<Row> => ({ needitem1: stone, neednum1: 3 * level, needitem2: crystal, neednum2: level, opentype: Math.ceil(level / 2) });

/** Growth of the holy beasts' places. */
export const rows: Rows<Row> = Object.fromEntries([shape, totem].flatMap((asks, kind) => between(equipLines.isHolyBeastEquip).flatMap((position, beast) => Array.from({ length: LEVELS }, (_, i): [number, Row] => {
  const level = i + 1;
  const id = forgingRow(kind + 1)(position, level);
  return [id, { id, atk: 500 * (kind + 1) * level, def: 500 * (kind + 1) * level, life: 5000 * (kind + 1) * level, ...asks(beast, level) }];
}))));
