import { gainsOf } from '#game/data/gains';
import type { RowOf } from '#game/data/table';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { headLooks } from '#game/ui/head/headLooks';

export type OwnedHead = Owned;

/** Avatars, the frames round them and frames of chat lines. Their stars are called levels, and all levels are alike. */
export const heads: CollectionForm<RowOf<typeof headLooks>, OwnedHead> = {
  rows: headLooks,
  steps: headLooks,
  key: (id) => id,
  grows: 'levels',
  from: () => 1,
  // Levels have no rows of their own: how many there are, and what they cost, the server knows where the table does not say it.
  top: ({ maxlev }) => maxlev || Infinity,
  mayHidePrice: true,
  place: (id) => Math.floor(id / 1000),
  brings(id, level) {
    const row = headLooks.row(id);
    return [...gainsOf(row), [row?.attr1 ?? 0, row?.attrnum1 ?? 0] as const].flatMap(([type, value]) => (type ? [[type, value * level] as const] : []));
  },
};
