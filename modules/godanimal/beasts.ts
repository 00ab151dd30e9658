import { gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { type CollectionForm, nextStep, NOT_OWNED, type Owned, stepOf } from '#game/looks/collection';
import { type Cost, type Refusal } from '#game/shop/costs';

/** God beasts, from 1 on: their model, the highest level that they reach, and their skills, joined by "|". */
const statue = table('statue', { id: num, name: maybeText, type: maybeNum, rid3d: maybeNum, maxlev: maybeNum, skill1: maybeText });
/** Their stars, by 100 x beast + star. `fightpower` comes besides what the attributes are worth; `petrifaction`: hundredths of a percent. */
const statueStars = table('statueupstar', {
  id: num, item: maybeNum, num: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, fightpower: maybeNum, statueatk: maybeNum, petrifaction: maybeNum,
});
/** Their skills, by 1000 x beast + 100 x place + level. */
const beastSkills = table('faxiangskill', {
  id: num,
  /** 2: an item and how many; else the level that the beast needs. */
  type: maybeNum,
  cond1: maybeNum, cond2: maybeNum,
  /** 2: it adds so much of an attribute. */
  effecttype: maybeNum, param1: maybeNum, param2: maybeNum,
});
export type BeastRow = RowOf<typeof statue>;

export interface Beast extends Owned {
  /** Its level. */
  degree: number;
  /** Of the first beast a bit for each skill, of the others the level of their only one. */
  skills: number;
}

export const FIRST = 1;
const WITH_ITEMS = 2;
const ADDS = 2;
/** The first beast has five skills; two more make it evolve, once it has its last star and knows the five. */
const PLAIN_SKILLS = 5;
const ALL_PLAIN = 31;

export const beasts: CollectionForm<BeastRow, Beast> = {
  rows: statue,
  steps: statueStars,
  adds(add, id, own) {
    for (const [type, value] of gainsOf(stepOf(beasts, id, own.star))) add(type, value);
    add(P.PROPERTY_FIGHTPOWER_ONLY, starOf(id, own.star)?.fightpower ?? 0);
    const skill = id > FIRST && own.skills ? beastSkills.row(1000 * id + 100 + own.skills) : undefined;
    if (skill?.effecttype === ADDS && skill.param1) add(skill.param1, skill.param2 ?? 0);
  },
};

export const starOf = (id: number, star: number): RowOf<typeof statueStars> | undefined => statueStars.row(100 * id + star);

/** The places of the skills that a beast has now. */
export function skillPlaces(id: number, own: Beast | undefined): number[] {
  const ids = (statue.row(id)?.skill1 ?? '').split('|').filter(Boolean).map((_skill, i) => i + 1);
  return id > FIRST || (own && evolves(own)) ? ids : ids.slice(0, PLAIN_SKILLS);
}
const evolves = (own: Beast): boolean => !nextStep(beasts, FIRST, own) && (own.skills & ALL_PLAIN) === ALL_PLAIN;

export const skillLevel = (id: number, place: number, own: Beast | undefined): number =>
  id > FIRST ? (own?.skills ?? 0) : ((own?.skills ?? 0) >> (place - 1)) & 1;

/** What the next level of a skill asks for: items, or a level of the beast. Nothing at the last one. */
export function skillNeed(id: number, place: number, own: Beast | undefined): Cost | { degree: number } | undefined {
  const level = skillLevel(id, place, own);
  const row = id === FIRST && level ? undefined : beastSkills.row(1000 * id + 100 * (id > FIRST ? 1 : place) + level + 1);
  if (!row) return undefined;
  return id === FIRST || row.type === WITH_ITEMS ? { item: row.cond1 ?? 0, num: row.cond2 ?? 0 } : { degree: row.cond1 ?? 0 };
}

/** What the next level of a skill costs, or why it cannot be had; nothing when it costs nothing. */
export function skillPrice(id: number, place: number, own: Beast | undefined): Refusal | undefined {
  if (!own) return NOT_OWNED;
  const need = skillNeed(id, place, own);
  if (!need || !skillPlaces(id, own).includes(place)) return 'Kỹ năng đã đạt cấp cao nhất';
  if ('item' in need) return need;
  return own.degree < need.degree ? `Thần Thú cần đạt cấp ${need.degree}` : undefined;
}

/** The beast with one more skill, or its only one a level higher. */
export const taught = (id: number, place: number, { skills }: Beast): number => (id > FIRST ? skills + 1 : skills | (1 << (place - 1)));
