import { gainsOf } from '#game/data/gains';
import { touxianupstar } from '#game/actors/actorTables';
import { fixedRows } from '#game/data/table';
import type { CollectionForm } from '#game/looks/collection';

/** Stars of a degree. */
export const LEN = 10;
export const topStar = (): number => touxianupstar.rows().length;

/** Ten stars are a degree; only the last star of all closes its own. */
export function degreeOf(star: number, top = topStar()): number {
  const whole = Math.floor(star / LEN);
  return star > 0 && star < top && star % LEN === 0 ? whole - 1 : whole;
}

/** The one title of the line, as a collection: `isFallen` says whether it gives nothing for now. */
export const titleFor = (isFallen: () => boolean): CollectionForm => ({
  rows: fixedRows([{ id: 1, name: 'Phẩm Hàm', type: 5 }]),
  steps: touxianupstar,
  key: (_, star) => star,
  adds(add, _id, { star }) {
    if (!isFallen()) for (const [type, value] of gainsOf(touxianupstar.row(star))) add(type, value);
  },
});
