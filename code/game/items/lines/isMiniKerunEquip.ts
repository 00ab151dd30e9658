/*
 * Describes a line of gear with shared plain places and three pages of six special places each.
 * One gate answers both whether a page opens and whether it is still unseen, so the two cannot
 * disagree. Sets cut each page in halves, and pills that were eaten add gains apart from the
 * pieces worn.
 */
import type { Gain } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { afterRanksBefore, type Gate, staysOpen } from '../gates';
import { ItemConst } from '../ItemConst';
import { ItemPosition as P } from '../ItemPosition';
import { MINIKERUNPellet as M } from '../MINIKERUNPellet';

const special = P.ITEMPOSITION_MINIKERUN2_SPE1;
/**
 * Asked only for pages that miniBeastPages does not mark; a marked page is open without looking at
 * ranks again.
 */
const opens = staysOpen(afterRanksBefore);
/** Whatever is taken off since. */
const gate: Gate = (gear, place) => (gear.miniBeastPages?.[place.page] ? undefined : opens(gear, place));

/**
 * The three ids follow one another, in the same order as the entries of worth.
 */
export const miniBeastPills = [0, 1, 2].map((kind) => ItemConst.MINIKERUNPELLET_START + kind);
/** What each pill gives by itself; the second and the third raise the pieces, too. */
const worth: readonly (readonly Gain[])[] = [
  [[A.PROPERTY_ATK, M.MEDICINE_GOD_ATK1], [A.PROPERTY_PHYDEF, M.MEDICINE_GOD_DEF1], [A.PROPERTY_LIFE, M.MEDICINE_GOD_LIFE1]],
  [[A.PROPERTY_ATK, M.MEDICINE_GOD_ATK2], [A.PROPERTY_PHYDEF, M.MEDICINE_GOD_DEF2], [A.PROPERTY_LIFE, M.MEDICINE_GOD_LIFE2]],
  [[A.PROPERTY_ATK, M.MEDICINE_GOD_ATK3], [A.PROPERTY_PHYDEF, M.MEDICINE_GOD_DEF3], [A.PROPERTY_LIFE, M.MEDICINE_GOD_LIFE3]],
];

export const line = {
  name: 'Tiểu Dị Thú',
  promises: StringTable.posTipsGrowth + StringTable.posTipsGetWay,
  lowest: 6001,
  first: P.ITEMPOSITION_MINIKERUN_BEGIN,
  last: P.ITEMPOSITION_MINIKERUN_END,
  fn: F.MINIKERUN,
  risesByPlace: true,
  sum: ['row', 'special', 'setAndPills'],
  better: 'rank',
  isKept: true,
  pages: {
    first: special,
    size: 6,
    shared: { first: P.ITEMPOSITION_MINIKERUN1_NORMAL1, last: P.ITEMPOSITION_MINIKERUN1_NORMAL6 },
    names: ['Thiếu Linh', 'Thành Linh', 'Mãn Linh'],
    gate,
    unseen: gate,
  },
  // The plain pieces stay what they are.
  up: { part: 'isMiniKerunSpeEquip' },
  // Three pieces of a page have attributes together, the other three raise all pieces.
  sets: [0, 6, 12].flatMap((page) => [
    { first: special + page, last: special + page + 2 },
    { first: special + page + 3, last: special + page + 5, isSkill: true },
  ]),
  // The index of a count picks its entry in worth, so there may be no more counts than entries.
  // Two pills eaten of the first kind give twice MEDICINE_GOD_ATK1, and likewise for defence and
  // life; a count of 0 adds nothing.
  also: ({ miniBeastPills = [] }) => miniBeastPills.flatMap((eaten, i) => (eaten ? worth[i].map(([type, value]): Gain => [type, value * eaten]) : [])),
  parts: {
    isMiniKerunNormalEquip: [P.ITEMPOSITION_MINIKERUN1_NORMAL1, P.ITEMPOSITION_MINIKERUN2_SPE1 - 1],
    isMiniKerunSpeEquip: [P.ITEMPOSITION_MINIKERUN2_SPE1, P.ITEMPOSITION_MINIKERUN_END],
  },
} as const satisfies EquipLine;
