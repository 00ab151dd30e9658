import type { skinSuits } from '#modules/skin/suits';
import { suitSkills } from './magiceffecttype.looks';
import type { RowFor, Rows } from './Tables';

/** Suits of skins: the mount's number, then those of the lines. */
export const rows: Rows<RowFor<typeof skinSuits>> = {
  1: { id: 1, name: 'Lam Vân Sương', type: 3, riding: 100, wing: 101, fashion: 101, godarms: 101, halo: 101, skill: suitSkills[1] },
  2: { id: 2, name: 'Băng Trúc Diễm', type: 4, riding: 102, wing: 102, fashion: 102, godarms: 102, halo: 102, skill: suitSkills[0] },
  3: { id: 3, name: 'Kim Ô Giáng Thế', type: 5, riding: 161, wing: 103, fashion: 103, godarms: 103, skill: suitSkills[0] },
};
