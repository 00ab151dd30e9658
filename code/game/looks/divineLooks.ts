import { skinunreal } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { lookStars } from '#game/items/itemLookups';
import { Logics } from '#game/Logics';
import { type CollectionForm, stepOf } from './collection';
import type { ValueOf } from '#game/net/record';
import type { lookRecord } from '#modules/hxui/HXRecords';

export type HXInfo = ValueOf<typeof lookRecord>;
type LookRow = RowOf<typeof skinunreal>;

/** Veins of looks, by 10 x look + vein: what a level costs and adds. */
export const veins = table('vlchangeshapespiritroot', {
  id: num,
  needitem: num, needitemnum: num,
  atk: maybeNum, def: maybeNum, life: maybeNum,
  /** Levels of each vein that raise their common skill by one, and what that adds to the look, in hundredths of a percent. */
  suitstar: num, suitaddattr: num,
  showskill: maybeNum,
});

/** Suits by the skill that they bring; their members as 100 x look + star. */
export const suits = table('skinsuitskill', {
  id: num,
  rank: num,
  inivisible: maybeNum,
  desc: maybeText,
  godarms: maybeNum, fashion: maybeNum, wing: maybeNum, riding: maybeNum,
  preview: maybeText,
  fashionwidth: maybeNum, fashionheight: maybeNum, fashionscale: maybeNum,
  ridewidth: maybeNum, rideheight: maybeNum, ridescale: maybeNum,
});

/** 1 mount, 2 weapon, 3 wings, 4 clothes, 5 divine weapon, 6 divine mount. */
export const partOf = (look: number): number => Math.floor(look / 100);
/** From here on looks are divine: they are worn in the divine land alone. */
export const FIRST_DIVINE = 500;
/** The groups begin at these numbers of a part. */
const groups = [0, 30, 60];
const groupOf = (look: number): number => groups.filter((first) => look % 100 >= first).length;

/** The common skill of the veins has so many levels. */
const VEIN_STEPS = 10;
/** What that skill raises. */
const raised: readonly number[] = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE];

const MOST_STARS = 99;

/** The skills that a look's stars bring, the first star's first: the row of its last star names them all. */
export function skillsOf(look: number): number[] {
  for (let star = MOST_STARS; star > 0; star--) {
    const row = lookStars.row(100 * look + star);
    if (row) return [row.skill1, row.skill2, row.skill3, row.skill4, row.skill5].filter((id): id is number => Boolean(id));
  }
  return [];
}

/** With one of these a look raises the grade of its kind. */
const GRADE_SKILLS: readonly number[] = [2_178_001, 2_378_001, 2_674_001, 2_778_001];

/** How many of somebody's looks raise the grade of each kind, by kind - 1. */
export function gradeRaisers(owned: Readonly<Record<number, HXInfo>>): Record<number, number> {
  const counts: Record<number, number> = {};
  for (const { type, star } of Object.values(owned)) {
    if (!skillsOf(type).some((id) => GRADE_SKILLS.includes(id) && star >= (skills.row(id)?.needlevel ?? 0))) continue;
    counts[partOf(type) - 1] = (counts[partOf(type) - 1] ?? 0) + 1;
  }
  return counts;
}

/** The four veins of a look, or none: 10 x look + vein. */
export const veinsOf = (look: number): number[] => [1, 2, 3, 4].map((vein) => 10 * look + vein).filter((id) => veins.row(id));

export const veinTop = ({ suitstar }: RowOf<typeof veins>): number => VEIN_STEPS * suitstar;
export const veinLevel = (own: HXInfo | undefined, vein: number): number => own?.[`lingmai${vein as 1 | 2 | 3 | 4}`] ?? 0;

/** The level of the skill that a look's four veins wake together; 0 for a look without veins. */
export function veinStep(look: number, own: HXInfo | undefined): number {
  const steps = veinsOf(look).map((id) => Math.floor(veinLevel(own, id % 10) / veins.row(id)!.suitstar));
  return steps.length ? Math.min(...steps) : 0;
}

/** Looks of four parts of the figure, by 100 x part + number. */
export const looks: CollectionForm<LookRow, HXInfo> = {
  rows: skinunreal,
  steps: lookStars,
  top: ({ maxstar }) => maxstar ?? 0,
  place: partOf,
  isWorn: ({ isVision }) => isVision === 1,
  wearFrom: ({ unrealstar }) => unrealstar,
  listed({ id, color, rid3d, platform, inivisible }, isOwned) {
    if (partOf(id) > 4 || color !== groupOf(id) || !rid3d) return false;
    if (platform && platform !== Logics.messageLogic.platform) return false;
    return inivisible ? Common.timMgr.openServerDay >= inivisible : isOwned;
  },
  adds(add, id, own) {
    const step = stepOf(looks, id, own.star) as RowOf<typeof lookStars> | undefined;
    if (!step) return;
    const percent = (veinStep(id, own) * (veins.row(10 * id + 1)?.suitaddattr ?? 0)) / 10_000;
    for (const [type, value] of gainsOf(step)) add(type, raised.includes(type) ? value * (1 + percent) : value);
    if (step.allattrdd) for (const type of [P.PROPERTY_ATK_PER, P.PROPERTY_PHYDEF_PER, P.PROPERTY_LIFE_PER]) add(type, step.allattrdd);
    for (const vein of veinsOf(id)) for (const [type, value] of gainsOf(veins.row(vein))) add(type, value * veinLevel(own, vein % 10));
  },
};

/** The suits that players see. */
export const listedSuits = (): RowOf<typeof suits>[] =>
  suits
    .rows()
    .filter(({ inivisible = 0 }) => inivisible <= Common.timMgr.openServerDay)
    .sort((a, b) => a.rank - b.rank);

const isDivine = ({ id, maxstar, rid3d }: LookRow): boolean => id >= FIRST_DIVINE && Boolean(maxstar && rid3d);
/** Those that are collected for the divine land. They are owned, raised and worn as all others. */
export const divineLooks = { ...looks, listed: isDivine };
