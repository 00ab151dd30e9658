import { type Gain, gainsOf } from '#game/data/gains';
import { skills } from '#game/data/skills';
import { fixedRows, maybeNum, num, type Table, table } from '#game/data/table';
import { ringCasts, ringStars } from '#game/items/lineTables';
import type { CollectionForm, Owned } from '#game/looks/collection';

/** What skills add besides: their `power` names the row. */
const otherGains = table('otherattrib', { id: num, attribtype1: maybeNum, attribvalue1: maybeNum });
type Level = { id: number; magic?: number };

const parts = fixedRows(Array.from({ length: 8 }, (_, i) => ({ id: i + 1, name: `Thần Giới ${i + 1}`, type: 6 })));

/** One way in which the eight parts of the divine ring grow: what a level says, and what its skill adds. */
const growing = (steps: Table<Level>, width: number): CollectionForm<{ id: number; name: string; type: number }, Owned> => ({
  rows: parts,
  steps,
  key: (part, level) => width * part + level,
  isFree: () => true,
  brings(part, level): readonly Gain[] {
    const row = steps.row(width * part + level);
    return [...gainsOf(row), ...gainsOf(otherGains.row(skills.row(row?.magic ?? 0)?.power ?? 0))];
  },
});

export const starred = growing(ringStars, 100);
export const cast = growing(ringCasts, 10);
