import type { SkillRow } from '#game/fight/skills';
import type { Places } from './EquipLine';
import type { Gear } from './growthSteps';

interface Counted {
  have: number;
  of: number;
  /** Where a level asks for several things: how far each is. */
  each?: readonly Counted[];
}
/** How much of what a skill's next level asks for is there, and how much it takes. */
export type SkillCount = (next: Partial<SkillRow>, gear: Gear) => Counted;

/** Several things at once, each of them enough; one that takes nothing is not asked for. */
export const allOf = (...counts: readonly SkillCount[]): SkillCount => (next, gear) => {
  const each = counts.map((count) => count(next, gear));
  return { have: each.filter(({ have, of }) => have >= of).length, of: each.length, each };
};

/** Places that are good enough: all of them, or so many (`of`), by the number that the next level names. */
export const goodPlaces =
  ({ first, last }: Places, isGood: (gear: Gear, position: number, next: Partial<SkillRow>) => boolean, of?: (next: Partial<SkillRow>) => number): SkillCount =>
  (next, gear) => {
    let have = 0;
    for (let position = first; position <= last; position++) if (isGood(gear, position, next)) have += 1;
    const most = of?.(next) ?? last - first + 1;
    return { have: Math.min(have, most), of: most };
  };

/** Rows of skills name a row of places in one number: 1000 x the first + the last. */
export const placesNamed = (number = 0): Places => ({ first: Math.floor(number / 1000), last: number % 1000 });

/** Without a rule of its own: the places that its row names, good enough by the place's level where the row names one, else by the piece's grade. */
export const byRow: SkillCount = ({ needitemtype = 0, needitemcount = 0, needlevel = 0 }, gear) => {
  const places = placesNamed(needitemtype);
  if (!places.first) return { have: 0, of: 1 };
  const isGood = (_gear: Gear, position: number): boolean => {
    const piece = gear.worn(position);
    return piece !== undefined && (needlevel ? gear.growth(position).param1 >= needlevel : (piece.id ?? 0) % 100_000 >= needitemcount);
  };
  return goodPlaces(places, isGood)({}, gear);
};
