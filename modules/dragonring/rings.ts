import { gainsOf } from '#game/data/gains';
import { fixedRows, maybeNum, maybeText, num, type Table, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { itemTypes } from '#game/items/itemTables';
import { otherGains, ringCasts, ringStars } from '#game/items/lineTables';
import { type CollectionForm, lastOfTen, type Owned } from '#game/looks/collection';

/** The parts: the item that shows each, and what the player reads while it is closed. */
export const ringBases = table('divineringbase', { id: num, needitem: maybeNum, item: maybeNum, desc: maybeText });
type Level = { id: number; magic?: number };

export const ringNames = [
  'Thanh Long Giới',
  'Bạch Long Giới',
  'Xích Long Giới',
  'Hắc Long Giới',
  'Kim Long Giới',
  'Tử Long Giới',
  'Băng Long Giới',
  'Tổ Long Giới',
] as const;
/** A part is called like the item that shows it. */
const nameOf = (part: number): string => itemTypes.row(ringBases.row(part)?.item ?? 0)?.name || ringNames[part - 1];
const parts = fixedRows(ringNames.map((name, i) => ({ id: i + 1, name, type: 6 })));

/** One way in which the eight parts of the divine ring grow: what a level says, and what its skill adds. */
const growing = (steps: Table<Level>, width: number): CollectionForm<{ id: number; name: string; type: number }, Owned> => ({
  rows: parts,
  called: ({ id }) => nameOf(id),
  steps,
  key: (part, level) => width * part + level,
  isFree: () => true,
  // Of its skill the first attribute counts for the player; the pages tell what the level itself brings.
  adds(add, part, { star }) {
    const row = steps.row(width * part + star);
    for (const [type, value] of gainsOf(row)) add(type, value);
    const { attribtype1 = 0, attribvalue1 = 0 } = otherGains.row(skills.row(row?.magic ?? 0)?.power ?? 0) ?? {};
    if (attribtype1) add(attribtype1, attribvalue1);
  },
});

export const starred = growing(ringStars, 100);
export const cast: ReturnType<typeof growing> = { ...growing(ringCasts, 10), top: ({ id }) => lastOfTen(ringCasts, id) };

/** The star that opens the next part, and a part's own casting. */
export const OPENS_AT = 5;

/** Why a part gains no star yet: the one before comes first. */
export const starBar = (part: number, starOf: (part: number) => number): string | undefined =>
  part === 1 || starOf(part - 1) >= OPENS_AT ? undefined : ringBases.row(part)?.desc || `${nameOf(part - 1)} đạt ${OPENS_AT} Sao để mở`;
/** Why a part cannot be cast yet. */
export const castBar = (part: number, starOf: (part: number) => number): string | undefined =>
  starOf(part) >= OPENS_AT ? undefined : `${nameOf(part)} cần đạt ${OPENS_AT} Sao để đúc`;
