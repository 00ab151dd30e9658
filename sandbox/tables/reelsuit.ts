import { ItemPosition } from '#game/items/ItemPosition';
import type { suits } from '#game/items/itemSums';
import type { RowFor, Rows } from './Tables';

/** Suits of body gear: one for each make, from its plainest pieces. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(
  Array.from({ length: 10 }, (_, i) => {
    const pieces = Array.from({ length: 12 }, (_, place) => 100_000_000 + 100_000 * (ItemPosition.ITEMPOSITION_WRISTBANDS + place) + i + 1);
    return [i + 1, { id: i + 1, part: pieces.join('-') }];
  }),
);
