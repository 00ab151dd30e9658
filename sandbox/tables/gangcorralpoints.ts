import { ItemPosition as P } from '#game/items/ItemPosition';
import type { corralPoints } from '#game/items/itemLookups';
import { rareBeasts } from '../rareBeasts';
import type { RowFor, Rows } from './Tables';

/** Whom the little beasts look like, in the order of their places. */
const likes = ['fox', 'rabbit', 'panda', 'tiger', 'toad', 'turtle', 'wolf', 'deer', 'tiger', 'chick', 'fireox', 'whitetiger', 'crane', 'snake', 'qilin', 'dragon', 'foxlord', 'kun'];
/** The last beast of each page cheers up its neighbours. */
const places = likes.map((_, i) => P.ITEMPOSITION_MINIKERUN2_SPE1 + i);
const cheers = (position: number): boolean => (position - P.ITEMPOSITION_MINIKERUN2_SPE1) % 6 === 5;

const standing = (positions: readonly number[]): { pos: string; figures: string } => ({
  pos: positions.join('|'),
  figures: positions.map((position) => rareBeasts.find(({ type }) => type === likes[places.indexOf(position)])!.id).join('|'),
});

/** Points a minute that little beasts earn in the guild's corral. */
export const rows: Rows<RowFor<typeof corralPoints>> = {
  1: { id: 1, ...standing(places.filter((position) => !cheers(position))), foundation: 10, rankpoint: 5 },
  2: { id: 2, ...standing(places.filter(cheers)), foundation: 6, rankpoint: 4, specialpoint: 3 },
};
