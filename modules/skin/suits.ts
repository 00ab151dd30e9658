import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import type { LineName } from './lines';

/** Suits of skins: a member of each line, or none, and the skill that all of them bring. */
export const skinSuits = table('skinsuit', {
  id: num, name: maybeText, type: maybeNum,
  riding: maybeNum, wing: maybeNum, fashion: maybeNum, godarms: maybeNum, halo: maybeNum,
  skill: maybeNum,
});
export type SuitRow = RowOf<typeof skinSuits>;

/** The effects that show what a suit's skill looks like, joined by "-". */
const crossingrobbery = table('crossingrobbery', { id: num, preview: maybeText });
export const previewOf = (skill: number): string => crossingrobbery.row(skill)?.preview ?? '';

/** The members of a suit that are skins, by their lines. */
export const suitSkins = ({ godarms, halo, wing, fashion }: SuitRow): (readonly [line: LineName, id: number])[] =>
  ([['godArms', godarms], ['halo', halo], ['wing', wing], ['fashion', fashion]] as const).flatMap(([line, id]) => (id ? [[line, id] as const] : []));
