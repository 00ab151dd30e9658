import type { skyPlaces } from '#modules/reincarnation/sky';
import type { RowFor, Rows } from './Tables';

/** Along the outlines of a sea dragon, a crane and a turtle. */
const figures: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [[75, 62], [28, 165], [62, 275], [150, 355], [285, 352], [345, 265], [255, 192], [150, 115], [265, 38], [375, 140]],
  [[20, 287], [108, 231], [160, 206], [138, 88], [180, 194], [240, 190], [285, 115], [300, 180], [382, 157], [240, 312]],
  [[378, 68], [318, 98], [215, 60], [110, 95], [40, 180], [22, 258], [84, 348], [160, 245], [228, 318], [290, 165]],
];

/** Where the stars of a rebirth stand in the sky. */
export const rows: Rows<RowFor<typeof skyPlaces>> = Object.fromEntries(figures.flatMap((stars, figure) => stars.map(([posx, posy], i) => {
  const id = 100 * (figure + 1) + i + 1;
  return [id, { id, posx, posy }];
})));
