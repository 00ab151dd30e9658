import { numbers } from '#game/data/numbers';
import { spirits } from '#game/items/lines/isYuanShenEquip';

/** Ranks of the cores: every second one brings its spirit a skill. */
export const CORE_RANKS = 6;
const codes = [2001, 4002, 5003, 6004, 7005, 8006];
export const coreType = (spirit: number, rank: number): number => 100_000_000 + 100_000 * spirit + codes[rank - 1];
export const coreColour = (rank: number): number => Math.floor(codes[rank - 1] / 1000);
/** How many skills a core brings. */
export const skillsAt = (rank: number): number => Math.ceil(rank / 2);

interface Grown {
  id: number;
  name: string;
  /** The figure that the player takes on. */
  shape: number;
  rid: number;
  /** Types, in the order in which cores bring them. */
  skills: readonly number[];
  /** The status that brings somebody to fight beside it, and the skill he has. */
  calls?: readonly [status: number, skill: number];
}

const figures: readonly Omit<Grown, 'id' | 'name' | 'shape'>[] = [
  { rid: 141, skills: [5741, 5742, 5763], calls: [789, 5766] }, { rid: 142, skills: [5760, 5761, 5763], calls: [790, 5767] },
  { rid: 143, skills: [5770, 5771, 5772] }, { rid: 144, skills: [5776, 5777, 5778] }, { rid: 145, skills: [5780, 5781, 5783], calls: [794, 5781] },
];

/** The spirits that players turn into. */
export const turned: readonly Grown[] = spirits.map(({ id, name }, i) => ({ id, name, shape: numbers.spirits.monster + 1 + i, ...figures[i] }));
