import { maybeNum, num, type RowOf, table, text } from '#game/data/table';
import type { CollectionForm } from '#game/looks/collection';
import { viewer } from '#game/mainscreen/openingRules';

/** Types of cards, and the role's level that opens each. */
export const cardTypes = table('mountseacardtype', { id: num, name: text, needlevel: maybeNum });
const cards = table('mountseacard', { id: num, type: num, name: text, color: maybeNum, picture: text });
/** Stars of the cards, by 100 x card + star: star 0 is having it. So many replacement items stand for each missing stone. */
export const cardStars = table('mountseacardstar', {
  id: num, needitem: maybeNum, needitemnum: maybeNum, replaceitem: maybeNum, replaceitemnum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
});
export type Card = RowOf<typeof cards>;
export type CardStar = RowOf<typeof cardStars>;
/** The star that comes next, or having the card; nothing at its top. */
export const nextStar = (card: number, own: { star: number } | undefined): CardStar | undefined => cardStars.row(100 * card + (own ? own.star + 1 : 0));

/** Stars in one colour. */
export const showstar = 5;
/** Dark and lit, a picture for each five: green, blue, violet, orange, red, all colours, black gold. The last one stays. */
export const starPictures = ['ls', 'l', 'z', 'c', 'h', 'cs', 'hj'].map((colour) => `common/img_ggqp_xx${colour}.png`);
/** The colours of its number. */
export const starColours = [1, 2, 3, 4, 6, 8, 9];

const needOf = (type: number): number => cardTypes.row(type)?.needlevel ?? 0;
export const isopenbyTyep = (type: number, { level } = viewer): boolean => cardTypes.row(type) !== undefined && level >= needOf(type);

/** The handbook of mountain-sea cards. Nobody wears them. */
export const handbook: CollectionForm<Card> = {
  rows: cards,
  steps: cardStars,
  colour: ({ color }) => color,
  listed: ({ type }) => isopenbyTyep(type),
  refusal: (id, _step, { owner }) =>
    isopenbyTyep(cards.row(id)?.type ?? 0, owner) ? undefined : `Cấp ${needOf(cards.row(id)?.type ?? 0)} mới mở loại thẻ này`,
};
