import { gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { fixedRows, maybeNum, num, table } from '#game/data/table';
import { type CollectionForm, nextStep, type Owned, stepOf } from '#game/looks/collection';

/** Levels of the soul's parts, by 100 x part + level. `attrpercent`: hundredths of a percent on what the whole soul gives of the part's attribute. */
const swordspiritbase = table('swordspiritbase', {
  id: num,
  item: maybeNum,
  num: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  attrpercent: maybeNum,
});
/** The soul's skill, by level. */
export const soulSkill = table('swordspiritmagic', { id: num, skill: num, needitem: maybeNum, needitemnum: maybeNum });

interface SoulPart {
  id: number;
  name: string;
  /** The attribute that it raises. */
  gives: number;
}
const parts: readonly SoulPart[] = [
  { id: 1, name: 'Hồn Sinh', gives: P.PROPERTY_LIFE },
  { id: 2, name: 'Hồn Thủ', gives: P.PROPERTY_PHYDEF },
  { id: 3, name: 'Hồn Công', gives: P.PROPERTY_ATK },
];

/** So many levels each great evolution opens. */
const BLOCK = 10;
const BASIS = 10_000;

export const soulParts: CollectionForm<SoulPart, Owned> = {
  rows: fixedRows(parts),
  steps: swordspiritbase,
  adds(add, id, own, ownOf) {
    const row = levelOf(id, own.star);
    for (const [type, value] of gainsOf(row)) add(type, value);
    const { gives } = parts[id - 1];
    const sum = parts
      .flatMap((part) => gainsOf(levelOf(part.id, ownOf(part.id)?.star ?? 0)))
      .reduce((total, [type, value]) => total + (type === gives ? value : 0), 0);
    add(gives, (sum * (row?.attrpercent ?? 0)) / BASIS);
  },
};

export const levelOf = (part: number, level: number) => stepOf(soulParts, part, level) as { attrpercent?: number } | undefined;

/** The highest level of the parts until the next great evolution; `evolutions` is -1 while the soul sleeps. */
export const openLevel = (evolutions: number): number => BLOCK * (evolutions + 1);

/** How far a part is within the levels that the last great evolution has opened, from 0 to 1. */
export const shareOf = (level: number, evolutions: number): number => Math.min(1, Math.max(0, level - BLOCK * Math.max(0, evolutions)) / BLOCK);

/** Whether the soul can be woken, or evolve: all its parts are at the end of their levels, and there are further ones. */
export const canEvolve = (evolutions: number, ownOf: (part: number) => Owned | undefined): boolean =>
  evolutions < 0 || parts.every(({ id }) => (ownOf(id)?.star ?? 0) >= openLevel(evolutions) && nextStep(soulParts, id, ownOf(id)));
