import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, num, table } from '#game/data/table';

/** Ten make a rebirth. */
export const STARS_OF_A_REBIRTH = 10;

/** By star: what that star takes, and what all up to it give. */
export const rebirths = table('reincarnat', {
  id: num,
  /** Cultivation and silver. */
  xw: maybeNum,
  diamondnum: maybeNum,
  atk: maybeNum,
  phydef: maybeNum,
  life: maybeNum,
  skillid: maybeNum,
  /** What a unit of cultivation is worth among prizes. */
  xwefficiency: maybeNum,
});

/** What all stars up to one give. */
export function rebirthGains(star: number): Gain[] {
  const { atk = 0, phydef = 0, life = 0 } = rebirths.row(star) ?? {};
  return [[P.PROPERTY_ATK, atk], [P.PROPERTY_PHYDEF, phydef], [P.PROPERTY_LIFE, life]];
}
