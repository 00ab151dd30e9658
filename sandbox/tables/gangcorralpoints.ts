import { ItemPosition as P } from '#game/items/ItemPosition';
import type { corralPoints } from '#modules/xianmengcorral/corralTables';
import type { RowFor, Rows } from './Tables';

/** The last beast of each page cheers up its neighbours. */
const places = Array.from({ length: 18 }, (_, i) => P.ITEMPOSITION_MINIKERUN2_SPE1 + i);
const cheers = (position: number): boolean => (position - P.ITEMPOSITION_MINIKERUN2_SPE1) % 6 === 5;

/** Points a minute that little beasts earn in the guild's corral. */
export const rows: Rows<RowFor<typeof corralPoints>> = {
  1: { id: 1, pos: places.filter((position) => !cheers(position)).join('|'), foundation: 10, rankpoint: 5 },
  2: { id: 2, pos: places.filter(cheers).join('|'), foundation: 6, rankpoint: 4, specialpoint: 3 },
};
