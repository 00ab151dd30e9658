/*
 * Builds a row for each of 30 stars at each overlord place, with costs that grow by the star: star
 * 30 takes 60 of one material and 30 of the other.
 */
import { equipLines } from '#game/items/equipLines';
import type { overlordStars } from '#game/items/lines/isOverlordEquip';
import { between } from '#game/items/places';
import { materialOf, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/**
 * Must stay below 1000, or the ids of one place would run into the next.
 */
const STARS = 30;

/** A star of a place: what it takes, and what it brings. */
const rowOf = (position: number, star: number): RowFor<typeof overlordStars> => ({
  id: 1000 * position + star,
  needitem1: materialOf('isOverlordEquip', 1),
  neednum1: 2 * star,
  needitem2: materialOf('isOverlordEquip', 0),
  neednum2: star,
  attrnum: 10 * star,
  ...worthOf(position, star),
});

export const rows: Rows<RowFor<typeof overlordStars>> = Object.fromEntries(
  between(equipLines.isOverlordEquip)
    .flatMap((position) => Array.from({ length: STARS }, (_, i) => rowOf(position, i + 1)))
    .map((row) => [row.id, row]),
);
