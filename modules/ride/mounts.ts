import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { type CollectionForm, legendStar, type Owned } from '#game/looks/collection';

/** Mounts, by the numbers of their looks. */
const ridingtype = table('ridingtype', {
  id: num,
  name: maybeText,
  /** Colour of the name. */
  type: maybeNum,
  maxstar: maybeNum,
  /** Up to three skills, joined by "|". */
  skill: maybeText,
});
export type MountRow = RowOf<typeof ridingtype>;

/** Steps, by 100 x mount + step: `addlev` levels of the skill that all mounts have together. */
export const mountLevels = table('ridinglevelattr', { id: num, item: maybeNum, num: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, addlev: maybeNum });
const ridingstarattr = table('ridingstarattr', {
  id: num,
  item1: maybeNum,
  num1: maybeNum,
  item2: maybeNum,
  num2: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
});
/** The star that a mount's skill needs, by 1000 x mount + place. */
const ridingskill = table('ridingskill', { id: num, needlev: num });

/** A mount grows in two ways, each a collection of the same mounts. */
export const mountSteps: CollectionForm<MountRow, Owned> = { rows: ridingtype, steps: mountLevels, grows: 'grades' };
export const mountStars: CollectionForm<MountRow, Owned> = {
  rows: ridingtype,
  steps: ridingstarattr,
  top: ({ maxstar }) => maxstar,
  from: ({ maxstar }) => legendStar(maxstar),
};

/** Strong, demon and god pellets. */
export const mountPellets = [95_001_004, 95_001_005, 95_001_006];
/** What all mounts have together; its type begins here. */
export const COMMON_SKILL = 2_000_001;

/** The skills of a mount, with the star that each needs. */
export function mountSkills(mount: number): { id: number; star: number }[] {
  const ids = (ridingtype.row(mount)?.skill ?? '').split('|').filter(Boolean).slice(0, 3);
  return ids.map((id, i) => ({ id: Number(id), star: ridingskill.row(1000 * mount + i + 1)?.needlev ?? 0 }));
}
