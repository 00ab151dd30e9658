/*
 * Writes one row per beast, packing a value for each quality into strings joined by hyphens.
 */
import { beasts } from '../lines/isLingShouEquip';
import { qualities, spiritPiece } from './itemtype.giftpacks';
import type { Rows } from './Tables';

/** Gear of spirit beasts in eight slots: prices and pieces by quality. */
export const rows: Rows = Object.fromEntries(beasts.map((_, i) => {
  const each = (value: (quality: number) => number): string => qualities.map((_quality, quality) => value(quality)).join('-');
  // With i = 2 the last factor is 2, so leftprice begins 360-720. The right prices are a fixed
  // list of four, not scaled by beast.
  return [i + 1, {
    id: i + 1, openrealm: i, leftprice: each((quality) => 180 * (quality + 1) * (1 + Math.floor(i / 2))), fullprice: each((quality) => 360 * (quality + 1) * (1 + Math.floor(i / 2))),
    rightprice: each((quality) => [18, 68, 128, 198][quality]), leftitem: each((quality) => spiritPiece(i, quality, 1)), rightitem: each((quality) => spiritPiece(i, quality, 2)),
  }];
}));
