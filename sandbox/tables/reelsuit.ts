import { ItemPosition } from '#game/items/ItemPosition';
import type { suits } from '#game/items/itemSums';
import { gearType } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

/** Suits of body gear: one for each family, from its first pieces. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(
  Array.from({ length: 10 }, (_, family) => {
    const pieces = Array.from({ length: 12 }, (_, place) => gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + place, 5 * family + 1));
    return [family + 1, { id: family + 1, part: pieces.join('-') }];
  }),
);
