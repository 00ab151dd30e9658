import { rareanimalstype } from '#game/actors/actorTables';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, num, type RowOf, rowsFrom, type Table, table } from '#game/data/table';
import { equipLines } from '#game/items/equipLines';
import { type Gear, setPellets, setReached } from '#game/items/growthSteps';
import { beastGroupAccess, beastSkills, KERUN_CLICKTYPE } from './beastGroups';
import { PELLET_SHARE } from './companionPellets';
import { type CollectionForm, NOT_OWNED, type Owned } from './collection';
import { type Cost, costs, type Refusal } from '#game/shop/costs';
import { MathUtils } from '#game/utils/MathUtils';

export type BeastRow = RowOf<typeof rareanimalstype>;

/** Stars, by 1000 x beast + star: what tries at it cost, the points that complete it, and what breaking through to it costs besides. */
const stars = table('rareanimalsstar', {
  id: num, maxprocess: num, upitem: maybeNum, upnum: maybeNum, breakitem: maybeNum, breaknum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
  /** Damage of all rare beasts. */
  animalatk: maybeNum,
});

type BeastSkill = RowOf<typeof beastSkills>;

/** What skills do: an attribute for their own beast, power or damage of all, or a share for the whole group. */
export const MAGICEFFECT = { ATTR: 1, POWER: 2, DMGADD: 3, ATTRADD: 4 } as const;

const WHOLE = 10_000;

export interface Beast extends Owned {
  process: number;
  /** How many it has learned, always the first ones. */
  skills: number;
  /** The prize of its last star was taken. */
  isPrized: boolean;
}
type OwnOf = (beast: number) => Beast | undefined;

const FIRST_BEAST = 101;
const SKILL_PLACES = 5;
const GROUP_CLOSED = 'Nhóm Dị Thú này chưa mở';
export const STARS_OF_A_LEVEL = 10;
export const groupOf = (beast: number): number => Math.floor(beast / 100);

/** Below them the table has the figures of god beasts. */
export const rareBeasts = rowsFrom(FIRST_BEAST, rareanimalstype);

export const starRow = (beast: number, star: number): RowOf<typeof stars> | undefined => stars.row(1000 * beast + star);
/** Its last star is the first one of its last level. */
export const topStar = ({ maxlev = 0 }: BeastRow): number => STARS_OF_A_LEVEL * maxlev + 1;
/** The tenth star still belongs to its level: the break lifts a beast to the next one. */
export const levelOf = (star: number): number => (star ? Math.floor((star - 1) / STARS_OF_A_LEVEL) : 0);

/** `world`: what the pellets eaten and the groups that are open decide. */
export function beastsWith(world: { pellets(): number; access(group: number): number }): CollectionForm<BeastRow, Beast> {
  return {
    rows: rareBeasts,
    colour: ({ color }) => color,
    // What wakes a beast stands in its own row.
    steps: { ...stars, row: (key) => (Number(key) % 1000 ? stars.row(key) : rareBeasts.row(Number(key) / 1000)) } as Table<object>,
    key: (beast, star) => 1000 * beast + star,
    top: topStar,
    points: (step) => (step as RowOf<typeof stars>).maxprocess,
    breaks: (step) => costs(step, 'breakitem', 'breaknum'),
    refusal: (beast) => (world.access(groupOf(beast)) === KERUN_CLICKTYPE.CANSEE ? undefined : GROUP_CLOSED),
    listed: ({ id }) => world.access(groupOf(id)) !== KERUN_CLICKTYPE.NOTCANSEE,
    brings: (beast, star) => basicsOf(beast, star),
    adds(add, beast, own, ownOf) {
      const share = PELLET_SHARE * world.pellets() + shareOfGroup(groupOf(beast), ownOf) / WHOLE;
      for (const [type, value] of basicsOf(beast, own.star)) add(type, Math.floor(MathUtils.raised(value, share)));
      add(P.ROLE_PROPERTY_RAREADMG, starRow(beast, own.star)?.animalatk ?? 0);
      for (const { effecttype, effectparam1 = 0, effectparam2 = 0 } of learnedBy(beast, own))
        if (effecttype === MAGICEFFECT.ATTR) add(effectparam1, effectparam2);
    },
  };
}

function basicsOf(beast: number, star: number): Gain[] {
  const [row, more] = [rareBeasts.row(beast), starRow(beast, star)];
  return (
    [
      [P.PROPERTY_ATK, 'atk'],
      [P.PROPERTY_PHYDEF, 'def'],
      [P.PROPERTY_LIFE, 'life'],
    ] as const
  ).map(([type, column]) => [type, (row?.[column] ?? 0) + (more?.[column] ?? 0)]);
}

// ---- skills

/** The skills that a beast can learn, in order. */
export function skillsOf(beast: number): BeastSkill[] {
  const all: BeastSkill[] = [];
  for (let place = 1; place <= SKILL_PLACES; place++) {
    const row = beastSkills.row(10 * beast + place);
    if (!row) break;
    all.push(row);
  }
  return all;
}

const learnedBy = (beast: number, { skills }: Beast): BeastSkill[] => skillsOf(beast).slice(0, skills);

/** What the learned skills of one kind add up to. */
export function sumOfSkills(effect: number, ownOf: OwnOf, beasts = rareBeasts.rows()): number {
  let sum = 0;
  for (const { id } of beasts) {
    const own = ownOf(id);
    if (own) for (const { effecttype, effectparam1 = 0 } of learnedBy(id, own)) if (effecttype === effect) sum += effectparam1;
  }
  return sum;
}

const shareOfGroup = (group: number, ownOf: OwnOf): number =>
  sumOfSkills(
    MAGICEFFECT.ATTRADD,
    ownOf,
    rareBeasts.rows().filter(({ id }) => groupOf(id) === group),
  );

/** Which groups are open to somebody who has these beasts. */
export const accessWith = (beasts: Readonly<Record<number, Beast>>) => (group: number): number =>
  beastGroupAccess(group, (beast) => beast in beasts, sumOfSkills(MAGICEFFECT.POWER, (beast) => beasts[beast]));

/** What a skill asks of its beast. */
export const levelNeeded = ({ needlev }: BeastSkill): string => `Dị thú cần đạt cấp ${needlev}`;

/** What the next skill costs, or why it cannot be learned. */
export function lessonOf(beast: number, own: Beast | undefined, access: number): Exclude<Refusal, Cost> | readonly Cost[] {
  if (!own) return NOT_OWNED;
  const next = beastSkills.row(10 * beast + own.skills + 1);
  if (!next || own.skills >= SKILL_PLACES) return 'Dị thú đã học hết kỹ năng';
  if (access !== KERUN_CLICKTYPE.CANSEE) return GROUP_CLOSED;
  return levelOf(own.star) < next.needlev ? levelNeeded(next) : costs(next);
}

// ---- pellets and prizes

/** How many pellets somebody may eat: the set that he wears says it. */
export const pelletCap = (gear: Gear): number => setPellets(setReached(gear, equipLines.isKerunEquip.sets[0]));

export const pelletRefusal = (eaten: number, gear: Gear, count = 1): string | undefined =>
  eaten + count > pelletCap(gear) ? 'Đã dùng tối đa Dị Thú Đan, hãy nâng bộ trang bị Dị Thú' : undefined;

/** Whether the prize of the last star waits. */
export function hasPrize(beast: number, own: Beast | undefined): boolean {
  const row = rareBeasts.row(beast);
  return row !== undefined && own !== undefined && Boolean(row.showitem) && own.star >= topStar(row) && !own.isPrized;
}
