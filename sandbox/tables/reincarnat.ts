import { STARS_OF_A_REBIRTH as STARS, type rebirths } from '#game/player/rebirths';
import { opensAt, skillIds } from './magiceffecttype.reincarnation';
import type { RowFor, Rows } from './Tables';

/** As many stars as anything asks for. */
export const mostStars = 1000;

/** The stars of rebirths: what each takes, and what all up to it give. */
export const rows: Rows<RowFor<typeof rebirths>> = Object.fromEntries(Array.from({ length: mostStars }, (_, i) => {
  const id = i + 1;
  const [level, place] = [Math.floor(i / STARS) + 1, i % STARS];
  return [id, {
    id, xw: 500 * level * (place + 2), diamondnum: place === STARS - 1 ? 20_000 * level : 0, atk: 100 * id, phydef: 100 * id, life: 1000 * id,
    skillid: skillIds.findLast((_skill, n) => id >= opensAt(n + 1)) ?? 0, xwefficiency: 100 + 20 * i,
  }];
}));
