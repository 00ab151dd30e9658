/*
 * Builds what the pages show of another player's rare beasts, magic treasures and looks, each as
 * one `TheirCollection`. In each builder `told` reads what the profile logic holds at that moment,
 * `own` turns it into the record that the shared collection code takes, and line, tip and stars
 * are worked out from these two. Nothing is copied when a collection is built, so it may be made
 * before the answer has come. `ask` sends the request, and `isKnown` turns true once there is an
 * answer to read.
 */
import { listOf } from '#engine/counts';
import { skinunreal, treasures } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { type Gain, gainsOf } from '#game/data/gains';
import { SystemConst } from '#game/data/SystemConst';
import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import { Logics } from '#game/Logics';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { addGains, type CollectionForm } from '#game/looks/collection';
import type { LookLine } from '#game/looks/LookLine';
import { TheirCollected } from '#game/looks/TheirCollected';
import { StringUtils } from '#game/utils/StringUtils';
import { FabaoStringTable } from '#game/looks/FabaoStringTable';
import {
  levelRow,
  LEVELS_OF_A_STEP,
  MAIN,
  modelOf,
  type Raised,
  skillRowAt,
  skillsOf as treasureSkills,
  starForm,
  type TreasureRow,
} from '#game/looks/treasures';
import { type Beast, beastsWith, groupOf, rareBeasts, skillsOf as beastSkills, STARS_OF_A_LEVEL } from '#game/looks/rareBeasts';
import { groupNames } from '#game/looks/KerunStringTable';
import { aboutBeast } from '#game/looks/theirBeasts';
import { gradeFigure } from '#game/looks/gradeFigure';
import { type Grade, gradesWith, kinds, placesOf, STARS_OF_A_STEP, stepOf } from '#game/looks/grades';

/** One of a collection in its tip. */
export interface Member {
  name: string;
  /** Of its name. */
  colour: number;
  isOwned: boolean;
}

/** How much of a collection somebody has, by its groups. */
export interface CollectionTip {
  name: string;
  groups: readonly { name: string; colour?: number; members: readonly Member[] }[];
  /** So many stand in a line. */
  columns: number;
  /** Two groups stand side by side when there are many. */
  folds?: boolean;
}

/** What the page of another player's collection shows. */
export interface TheirCollection {
  line: LookLine;
  tip(): CollectionTip;
  /** What the owner wears for it. */
  places: readonly number[];
  /** The stars in view of one. */
  stars(id: number): number[];
  ask(): void;
  isKnown(): boolean;
}

/**
 * One entry for each star, 1 where it is lit: `lit(2, 5)` gives 1, 1, 0, 0, 0. A count above `of`
 * lights them all.
 */
const lit = (count: number, of: number): number[] => listOf(of, (i) => (i < count ? 1 : 0));
/**
 * A full round stays full instead of falling back to none. With five stars to a level, 5 gives 5,
 * 6 gives 1, and 0 stays 0.
 */
const rounds = (star: number): number => (star > 0 && star % STARS_OF_A_LEVEL === 0 ? STARS_OF_A_LEVEL : star % STARS_OF_A_LEVEL);

// ---- rare beasts

/** Those of the groups that the viewer has opened himself. */
export function beastsOf(playerId: number): TheirCollection {
  const { commonLogic, profileLogic } = Logics;
  // Undefined until an answer has come; the readers below take that as nothing owned, nothing worn
  // and no pellets.
  const told = () => {
    profileLogic.follow(playerId);
    return profileLogic.getOtherBeasts(playerId);
  };
  // Undefined means that he does not have it, and the tip counts by that: a beast with no stars is
  // still owned. Progress and prize are fixed values here, not taken from the answer.
  const own = (id: number): Beast | undefined => {
    const one = told()?.info[id];
    return one && { star: one.star, process: 0, skills: one.skilllev, isPrized: false };
  };
  const access = (group: number): number => commonLogic.kerunGroupCheckCanClick(group);
  // Pellets and the look worn are passed as functions, so that they are read anew at each use and
  // fall back to 0 while nothing is known.
  const collected = new TheirCollected(beastsWith({ pellets: () => told()?.usPelletNum ?? 0, access }), own, () => told()?.unRealType ?? 0);
  const groups = (): { name: string; ids: number[] }[] => {
    const found = new Map<number, number[]>();
    // A Map keeps the order of insertion, so groups stand in the order in which their first beast
    // comes in the table. Rows a, b, c of groups 1, 2, 1 give group 1 with a and c, then group 2
    // with b. A group that the viewer cannot see gets no entry at all, not an empty one.
    for (const { id } of rareBeasts.rows()) if (access(groupOf(id)) === KERUN_CLICKTYPE.CANSEE) found.set(groupOf(id), [...(found.get(groupOf(id)) ?? []), id]);
    return [...found].map(([group, ids]) => ({ name: groupNames[group] || `Nhóm ${group}`, ids }));
  };
  return {
    line: {
      name: 'Dị Thú', scene: 'beastGrove', collected, list: { groups },
      figureOf: (id) => ({ code: 12, id }),
      aboutOf: (id) => aboutBeast(id, own(id), false),
      // `skills` is a count of open places: with 2, the skills at places 0 and 1 are active and
      // the rest are shown as inactive.
      skillsOf: (id) => beastSkills(id).map(({ skill }, place) => ({ id: skill, isActive: place < (own(id)?.skills ?? 0) })),
    },
    tip: () => ({
      name: 'Dị thú', columns: 3, folds: true,
      groups: groups().map(({ name, ids }) => ({
        name,
        members: ids.map((id) => ({ name: rareBeasts.row(id)?.name ?? '', colour: rareBeasts.row(id)?.color ?? 0, isOwned: own(id) !== undefined })),
      })),
    }),
    places: between(equipLines.isKerunEquip), stars: (id) => lit(rounds(own(id)?.star ?? 0), STARS_OF_A_LEVEL),
    ask: () => profileLogic.requestOtherBeasts(playerId), isKnown: () => told() !== undefined,
  };
}

// ---- magic treasures

const treasureForm: CollectionForm<TreasureRow, Raised> = {
  ...starForm, rows: treasures,
  // The main one has no stars: what its step gives.
  brings: (type, star) => gainsOf(type === MAIN ? levelRow(MAIN, star) : (starForm.steps as { row(id: number): object | undefined }).row(1000 * type + star)),
};

/**
 * The main treasure grows by levels and the others by stars, yet both travel in the field `star`.
 * The branches on `MAIN` below keep the two apart, and a new reader of `star` has to do the same.
 */
export function treasuresOf(playerId: number): TheirCollection {
  const { profileLogic } = Logics;
  const told = () => {
    profileLogic.follow(playerId);
    return profileLogic.getOtherTreasures(playerId);
  };
  /** Of the main one the level with which its step began. */
  const levelOf = (type: number): number => (told()?.info[type]?.step ?? 0) * (type === MAIN ? LEVELS_OF_A_STEP : 1);
  // For the main one `star` holds a level, which `brings` looks up with `levelRow`: at step 3,
  // with ten levels to a step, it would be 30.
  const own = (type: number): Raised | undefined => {
    const one = told()?.info[type];
    return one && { star: type === MAIN ? levelOf(MAIN) : one.star, process: 0 };
  };
  const collected = new TheirCollected(treasureForm, own, () => told()?.unRealType ?? 0);
  // A treasure is listed from the server day in `viewvalue` on, that day included; a row without
  // one is listed from the start.
  const further = (): number[] => starForm.rows.rows().filter(({ viewvalue = 0 }) => viewvalue <= Common.timMgr.openServerDay).map(({ id }) => id);
  /** Everybody has the main one from the start: it counts once any of them has reached a step. */
  const counts = (type: number): boolean => (type === MAIN ? Object.values(told()?.info ?? {}).some(({ step }) => step > 0) : own(type) !== undefined);
  // The main one stands alone in the first group and the rest follow in the second, whether he
  // owns them or not.
  const groups = (): { name: string; ids: number[] }[] => [{ name: 'Pháp Bảo', ids: [MAIN] }, { name: 'Phong Thần', ids: further() }];
  return {
    line: {
      name: 'Pháp Bảo', scene: 'treasury', collected, list: { groups },
      // The model follows the step, not the stars: `levelOf` gives the bare step for all but the
      // main one, and 0 for what he does not have.
      figureOf: (type) => ({ code: 11, id: modelOf(type, levelOf(type)) }),
      aboutOf(type) {
        const one = told()?.info[type];
        return one ? StringUtils.format(type === MAIN ? FabaoStringTable.step : FabaoStringTable.level, one.step) : 'Chưa kích hoạt';
      },
      skillsOf(type) {
        // Two records go in, the first with its stars and the second with its step in the field
        // `star`. Both are undefined for a treasure that he does not have.
        if (type !== MAIN)
          return treasureSkills(type, own(type), own(type) && { star: levelOf(type), process: 0 }).map(({ id, isActive }) => ({ id, isActive }));
        // The place in `skillLevels` tells the skill, counted from 1 for `skillRowAt`, and a level
        // of 0 leaves it out. Levels 2, 0, 1 give the skills of places 1 and 3, at levels 2 and 1.
        return (told()?.info[MAIN]?.skillLevels ?? []).flatMap((level, i) => (level ? [{ id: skillRowAt(i + 1, level)?.id ?? 0, isActive: true, level }] : []));
      },
    },
    tip: () => ({
      name: 'Pháp bảo', columns: 6,
      groups: groups().map(({ name, ids }) => ({
        name,
        members: ids.map((id) => ({ name: treasures.row(id)?.name ?? '', colour: treasures.row(id)?.color ?? 0, isOwned: counts(id) })),
      })),
    }),
    places: between(equipLines.isFabaoEquip), stars: (type) => (type === MAIN ? [] : lit(own(type)?.star ?? 0, collected.top(type))),
    ask: () => profileLogic.requestOtherTreasures(playerId), isKnown: () => told() !== undefined,
  };
}

// ---- looks, by their kinds

const grades = gradesWith(() => 0);
/**
 * Their order is the order in the tip. `group` is matched with the `color` of a look, while the
 * colour of its name comes from its `type`.
 */
const lookGroups = [
  { group: 3, name: 'Hóa hình hiếm' },
  { group: 1, name: 'Hóa hình thường' },
  { group: 2, name: 'Hóa hình đặc biệt', colour: SystemConst.COLOUR_TYPE },
];

/** The looks of a kind, but for those that the server is too young for: what another has counts whoever reads of it. */
const looksOfKind = (kind: number) => skinunreal.rows().filter(({ id, inivisible = 0, rid3d }) => (
  Math.floor(id / 100) === kind && rid3d && inivisible <= Common.timMgr.openServerDay
));

/**
 * The collection has a single entry, whose id is the kind itself; the separate looks appear only
 * in the tip. Kinds count from 1, and one without an entry in `kinds` throws as soon as its name
 * is read.
 */
export function looksOf(playerId: number, kind: number): TheirCollection {
  const { profileLogic } = Logics;
  const told = () => {
    profileLogic.follow(playerId);
    return profileLogic.getotherPlayerSkin(playerId)?.[kind];
  };
  const own = (): Grade | undefined => {
    const one = told();
    return one && { type: kind, star: one.usStar, process: 0, pellet1: one.usPellet1, pellet2: one.usPellet2, skill: Number(one.magicActive) };
  };
  /** With the pellets that it has eaten. */
  const brings = (): Gain[] => {
    // `addGains` hands over its results one by one through the callback, and each is rounded down
    // by itself. Without a grade the list stays empty.
    const [gains, grade]: [Gain[], Grade | undefined] = [[], own()];
    if (grade) addGains(grades, kind, grade, (type, value) => gains.push([type, Math.floor(value)]));
    return gains;
  };
  return {
    line: {
      name: kinds[kind - 1].name, scene: 'temple', collected: new TheirCollected({ ...grades, brings }, (id) => (id === kind ? own() : undefined)),
      list: { groups: () => [{ name: kinds[kind - 1].name, ids: [kind] }] },
      figureOf: () => gradeFigure(kind, own()?.star ?? 0),
      aboutOf() {
        const grade = own();
        return grade ? [`Bậc ${stepOf(grade.star)}`, `Linh Đan đã dùng: ${grade.pellet1}`, `Thần Đan đã dùng: ${grade.pellet2}`].join('<br/>') : '';
      },
      skillsOf() {
        const grade = own();
        return grade ? [{ id: kinds[kind - 1].skill!, isActive: Boolean(grade.skill) }] : [];
      },
    },
    tip: () => {
      // While nothing is known the set is made from undefined and is empty, so the looks are
      // listed with none of them owned.
      const owned = new Set(told()?.looks.map(({ type }) => type));
      // The hundreds of an id tell its kind: 105 belongs to kind 1, as 105 / 100 rounds down to 1.
      const rows = looksOfKind(kind);
      const groups = lookGroups.map(({ group, ...head }) => ({
        ...head,
        members: rows
          .filter(({ color }) => color === group)
          .map(({ id, name: called = '', type = 0 }) => ({ name: called, colour: type, isOwned: owned.has(id) })),
      }));
      // Groups without a look are dropped, so that no bare heading is shown.
      return { name: kinds[kind - 1].name, columns: 6, groups: groups.filter(({ members }) => members.length) };
    },
    places: placesOf(kinds[kind - 1]), stars: () => lit((own()?.star ?? 0) % STARS_OF_A_STEP, STARS_OF_A_STEP),
    ask: () => profileLogic.requestOtherSkin(playerId, kind), isKnown: () => told() !== undefined,
  };
}
