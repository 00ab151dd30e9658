import { listOf } from '#engine/counts';
import { realmName, treasureModel, treasures } from '#game/actors/actorTables';
import type { SkinPlace } from '#game/actors/DisplayObject3DBox';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, num, type RowOf, rowsFrom, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { type Gear, lowestCap, setGainsOf } from '#game/items/growthSteps';
import { PELLET_SHARE } from './companionPellets';
import type { CollectionForm, Owned } from './collection';
import { type Cost, heldText } from '#game/shop/costs';
import { MathUtils } from '#game/utils/MathUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FabaoStringTable as TEXTS } from './FabaoStringTable';

export type TreasureRow = RowOf<typeof treasures>;

/** Levels, by 1000 x treasure + level: what a try costs, and for further treasures the points that complete one. */
export const levels = table('magicweaponlevel', {
  id: num, itemtype: maybeNum, itemnum: maybeNum, needprocess: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
  /** In hundredths of a percent, and the highest level of monsters that it works on. */
  petrifaction: maybeNum, petri_monsterlev: maybeNum,
  /** Damage of the treasure itself. */
  true_hurt: maybeNum,
});
/** Stars of further treasures, by 1000 x treasure + star. */
export const treasureStars = table('magicweaponstar', { id: num, itemtype: maybeNum, itemnum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });
/** Of the main treasure by 10000 + 1000 x place + level, of further ones by 100 x treasure + place. */
export const treasureSkills = table('magicweaponskill', {
  id: num,
  /** The star, level and step that they take. */
  cond1: maybeNum, cond2: maybeNum, cond4: maybeNum,
  /** 7: it raises the damage of all treasures, in hundredths of a percent. */
  effecttype: maybeNum, param1: maybeNum,
});

/** The first treasure has levels alone. */
export const MAIN = 1;
export const LEVELS_OF_A_STEP = 10;
export const SKILL_PLACES = 8;
const RAISES_DAMAGE = 7;
const WHOLE = 10_000;

/** Levels or stars of a treasure. */
export interface Raised extends Owned {
  process: number;
}
type RaisedOf = (treasure: number) => Raised | undefined;

export const stepOf = (treasure: number, level: number): number => (treasure === MAIN ? Math.floor(level / LEVELS_OF_A_STEP) : level);
/** Its model beside a player. */
export const modelOf = (treasure: number, level: number): number => treasureModel(treasure, stepOf(treasure, level));
/** How it stands in its window. */
export function placeOf(treasure: number): SkinPlace {
  const { uix = 0, uiy = 0, scaleui } = treasures.row(treasure) ?? {};
  return { widthui: -uix, heightui: -uiy, scaleui };
}
export const levelRow = (treasure: number, level: number): RowOf<typeof levels> | undefined => levels.row(1000 * treasure + level);

// ---- levels and stars

/** `world`: what pellets, skills and stars decide about levels. */
export function levelsWith(world: { pellets(): number; bonus(): number; stars: RaisedOf }): CollectionForm<TreasureRow, Raised> {
  return {
    rows: treasures,
    colour: ({ color }) => color,
    steps: levels,
    key: (treasure, level) => 1000 * treasure + level,
    grows: 'levels',
    // Each try is a whole level of the main one, whatever its rows say.
    points(step) {
      const { id, needprocess = 0 } = step as RowOf<typeof levels>;
      return Math.floor(id / 1000) === MAIN ? 0 : needprocess;
    },
    refusal: (treasure, _step, { owner }) => levelsRefusal(treasure, owner.realm, world.stars(treasure)),
    adds(add, treasure, { star }) {
      const row = levelRow(treasure, star);
      for (const [type, value] of gainsOf(row)) add(type, Math.floor(MathUtils.raised(value, PELLET_SHARE * world.pellets())));
      add(P.ROLE_PROPERTY_MAGICWEAPONHRUT, damageOf(row, world.bonus()));
    },
  };
}

/** What a treasure strikes with on a level; skills raise it by `bonus`, in hundredths of a percent. */
export const damageOf = (row: RowOf<typeof levels> | undefined, bonus: number): number => Math.ceil(MathUtils.raised(row?.true_hurt ?? 0, bonus / WHOLE));

/** Whether somebody of a realm may raise the levels of a treasure, once it is his: the realm or its stars open them. */
export function hasLevels(treasure: number, realm: number, own: Raised | undefined): boolean {
  const { opentype = 0, openstar } = treasures.row(treasure) ?? {};
  return treasure === MAIN || realm >= opentype || (openstar !== undefined && (own?.star ?? 0) >= openstar);
}

/** Why a treasure has no levels yet. */
export function levelsRefusal(treasure: number, realm: number, own: Raised | undefined): string | undefined {
  if (hasLevels(treasure, realm, own)) return own || treasure === MAIN ? undefined : TEXTS.notOwned;
  const { opentype = 0, openstar } = treasures.row(treasure) ?? {};
  const name = realmName(opentype);
  return openstar === undefined ? StringUtils.format(TEXTS.realmTooLow, name) : StringUtils.format(TEXTS.stepsClosed, name, openstar);
}

const furtherTreasures = rowsFrom(MAIN + 1, treasures);

/** The pictures beside the names of further treasures, from the second one on. */
const tags = ['jb', 'dd', 'zs', 'qg', 'ms', 'jb', 'lb', 'yn', 'zs01', 'bd', 'zy01', 'my', 'ts01'].map((name) => `img_ggjb_tag_${name}`);

/** Further treasures are won by their first star. */
export const starForm: CollectionForm<TreasureRow, Raised> = {
  rows: furtherTreasures,
  colour: ({ color }) => color,
  tag: ({ id }) => tags[id - MAIN - 1],
  steps: treasureStars,
  key: (treasure, star) => 1000 * treasure + star,
  from: () => 1,
};

// ---- skills

const idsOf = (treasure: number): number[] => (treasures.row(treasure)?.skill1 ?? '').split('|').filter(Boolean).map(Number);
const MAIN_SKILL = 5001;
/** The kind of the main treasure's skill in a place, from 1 on. */
export const skillTypeAt = (place: number): number => (place === 1 ? MAIN_SKILL : Math.floor((idsOf(MAIN)[place - 2] ?? 0) / 1000));
export const skillRowAt = (place: number, level: number) => skills.row(1000 * skillTypeAt(place) + level);
const mainSkill = (place: number, level: number): RowOf<typeof treasureSkills> | undefined => treasureSkills.row(10_000 + 1000 * place + level);

/** Monsters of up to this level turn to stone. Where the treasure's own level names none, its sixth skill does. */
export const petrifiesUpTo = (row: RowOf<typeof levels> | undefined, known: readonly number[]): number => (
  row?.petri_monsterlev || (known[LAST_STEPPED] && mainSkill(LAST_STEPPED + 1, 1)?.param1) || 0
);

/** The places that wait for a step each; the next one waits for all of them. */
export const [FIRST_STEPPED, LAST_STEPPED] = [2, 5];
const LEVEL_FOR_SIXTH = 2;
/** From this realm on there is a second row of skills. */
export const SECOND_ROW_REALM = 2;

/** The step that the next level of a place takes, 0 for none. */
const stepFor = (place: number, known: readonly number[]): number =>
  (place >= FIRST_STEPPED && place <= LAST_STEPPED && mainSkill(place, (known[place - 1] ?? 0) + 1)?.cond4) || 0;
const hasFour = (known: readonly number[]): boolean =>
  listOf(LAST_STEPPED - FIRST_STEPPED + 1, (i) => known[FIRST_STEPPED - 1 + i] ?? 0).every((one) => one >= LEVEL_FOR_SIXTH);

/** Why the main treasure's skill in a place cannot be raised, whatever it costs; else what it costs. */
export function lessonAt(place: number, known: readonly number[], level: number, realm: number): string | Cost {
  const next = skillRowAt(place, (known[place - 1] ?? 0) + 1);
  if (!next?.needitemtype) return TEXTS.skillTop;
  const step = stepFor(place, known);
  if (stepOf(MAIN, level) < step) return StringUtils.format(TEXTS.stepTooLow, treasures.row(MAIN)?.name, step);
  if (place > LAST_STEPPED && realm < SECOND_ROW_REALM)
    return StringUtils.format(TEXTS.realmTooLow, realmName(SECOND_ROW_REALM));
  if (place === LAST_STEPPED + 1 && !hasFour(known)) return TEXTS.fourFirst;
  if (place > LAST_STEPPED + 1 && !known[place - 2]) return TEXTS.oneBefore;
  return { item: next.needitemtype, num: next.needitemcount || 1 };
}

/** The main treasure's skill in a place as a cell shows it: its present level, else the first one, and what the next takes. */
export function skillIn(
  place: number,
  known: readonly number[],
  level: number,
  realm: number,
): { id: number; isActive: boolean; level: number; needDesc: string | string[] } {
  const own = known[place - 1] ?? 0;
  const lesson = lessonAt(place, known, level, realm);
  const { needitemtype, needitemcount = 1 } = skillRowAt(place, own + 1) ?? {};
  const step = stepFor(place, known);
  const reached = stepOf(MAIN, level);
  // Met or not, what it takes is told, and what it costs before it may be learned.
  const asked = step ? heldText(reached >= step, StringUtils.format(TEXTS.stepAsked, treasures.row(MAIN)?.name, step, Math.min(reached, step), step))
    : place === LAST_STEPPED + 1 ? heldText(hasFour(known), TEXTS.fourFirst)
      : typeof lesson === 'string' && heldText(false, lesson);
  const needDesc = needitemtype ? [`${needitemtype}*${needitemcount}`, ...(asked ? [asked] : [])] : '';
  return { id: skillRowAt(place, Math.max(1, own))?.id ?? 0, isActive: own > 0, level: Math.max(1, own), needDesc };
}

/** A further treasure's skills come by themselves: each with what it takes. */
export function skillsOf(
  treasure: number,
  own: Raised | undefined,
  raised: Raised | undefined,
): { id: number; star: number; level: number; isActive: boolean }[] {
  return idsOf(treasure).map((id, i) => {
    const { cond1 = 0, cond2 = 0 } = treasureSkills.row(100 * treasure + i + 1) ?? {};
    return { id, star: cond1, level: cond2, isActive: own !== undefined && own.star >= cond1 && (raised?.star ?? 0) >= cond2 };
  });
}

/** Where a further treasure's skill has to be woken, its first level asks for a star. */
export function wakeRefusal(treasure: number, place: number, own: Raised | undefined): string | undefined {
  const { needlevel = 0 } = skills.row(1000 * Math.floor((idsOf(treasure)[place - 1] ?? 0) / 1000) + 1) ?? {};
  return (own?.star ?? 0) < needlevel ? TEXTS.starTooLow : undefined;
}

/** By how much skills raise the damage of all treasures, in hundredths of a percent. */
export function damageBonus(known: readonly number[], starsOf: RaisedOf, levelsOf: RaisedOf): number {
  let sum = 0;
  const count = (row: RowOf<typeof treasureSkills> | undefined): void => { if (row?.effecttype === RAISES_DAMAGE) sum += row.param1 ?? 0; };
  for (let place = 1; place <= LAST_STEPPED; place++) if (known[place - 1]) count(mainSkill(place, known[place - 1]));
  for (const { id } of furtherTreasures.rows())
    skillsOf(id, starsOf(id), levelsOf(id)).forEach(({ isActive }, i) => {
      if (isActive) count(treasureSkills.row(100 * id + i + 1));
    });
  return sum;
}

// ---- pellets

const { first, last } = equipLines.isFabaoEquip;
export const pelletRefusal = (eaten: number, gear: Gear, count = 1): string | undefined => (eaten + count > pelletCap(gear) ? TEXTS.pelletTop : undefined);
export const pelletCap = (gear: Gear): number => lowestCap(gear, first, last);

/** What the divine weapons' set gives treasures: its other gifts are counted with the weapons. */
export const weaponSetGives = (gear: Gear): Gain[] =>
  setGainsOf(gear, [{ first: 440, last: 445 }]).filter(([type]) => type === P.ROLE_PROPERTY_MAGICWEAPONHRUT);
