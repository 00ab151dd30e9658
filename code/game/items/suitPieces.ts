import { listOf, numbersFrom } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import type { GearSet } from './EquipLine';
import { equipLines, lineAt } from './equipLines';
import { itemTypes } from './itemTables';
import { suits } from './suits';

/** What is worn, by position: the player's own, another one's, or anybody's on the local server. */
interface WornPieces {
  get(position: number): { itemTypeId: number } | undefined;
}

/** Pieces of body gear that make a set. */
const SET_SIZE = 4;

interface SuitPiece {
  typeId: number;
  position: number;
  /** The same or something better is worn in its place. */
  isWorn: boolean;
}

const placeOf = (typeId: number): number => itemTypes.row(typeId)?.equipposition ?? 0;

/** The types that a set's row lists. Some rows name the first and the last one alone. */
function typesOf(part: string): number[] {
  const listed = part.split('-').map(Number);
  const [from, to] = listed.map(placeOf);
  const isRange = listed.length === 2 && lineAt(from)?.sets?.some(({ first, last, at }) => !at && first === from && last === to);
  return isRange ? listOf(to - from + 1, (i) => listed[0] + 100_000 * i) : listed;
}

/** The pieces of a set. */
export function suitPieces(part: string | undefined, worn: WornPieces | undefined): SuitPiece[] {
  if (!part) return [];
  return typesOf(part).map((typeId) => {
    const position = placeOf(typeId);
    return { typeId, position, isWorn: position > 0 && isAsGood(worn?.get(position)?.itemTypeId ?? 0, typeId) };
  });
}

/** Of body gear the rank tells it: single pieces have another number. */
const isAsGood = (type: number, other: number): boolean =>
  (lineAt(placeOf(other)) === equipLines.isPlayerEquip ? (itemTypes.row(type)?.rank ?? 0) >= (itemTypes.row(other)?.rank ?? 0) : type >= other);

/** Whether all pieces of a set are worn. */
export function isWholeSuit(part: string | undefined, worn: WornPieces | undefined): boolean {
  const pieces = suitPieces(part, worn);
  return pieces.length > 0 && pieces.every(({ isWorn }) => isWorn);
}

/** How many pieces of the set in this place bring one of its two bonuses, and how many attributes of that count; what is not told is as usual. */
export function setRule(position: number, bonus: 1 | 2): Pick<GearSet, 'need' | 'counts'> {
  const line = lineAt(position);
  if (line === equipLines.isPlayerEquip) return { need: SET_SIZE, counts: bonus === 1 ? 1 : 0 };
  return line?.sets?.find((set) => (set.bonus ?? 1) === bonus && set.first <= position && position <= set.last) ?? {};
}

/** What the sets of body gear bring that has so many pieces, or better ones in their places. */
export function bodySetGains(worn: WornPieces): Gain[] {
  const { first, last } = equipLines.isPlayerEquip;
  const sets = new Map<number, number>();
  for (let position = first; position <= last; position++) {
    const set = itemTypes.row(worn.get(position)?.itemTypeId ?? 0)?.equipsetid1;
    if (set) sets.set(set, (sets.get(set) ?? 0) + 1);
  }
  return [...sets].flatMap(([set, pieces]): Gain[] => {
    const row = suits.row(set);
    const isWhole = pieces >= SET_SIZE || suitPieces(row?.part, worn).filter(({ isWorn }) => isWorn).length >= SET_SIZE;
    return row?.attrb1_1 && isWhole ? [[row.attrb1_1, row.num1_1 ?? 0]] : [];
  });
}

/** The skills of a set that come one after the other: how many pieces each needs (all, where its row does not tell), of which so many are worn. */
export function suitSkills(set: number, worn: WornPieces | undefined): { skill: number; needs: number; has: number }[] {
  const row = suits.row(set);
  if (!row?.flag) return [];
  const needs = numbersFrom(1, 31).filter((count) => row.flag! & (1 << (count - 1)));
  const pieces = suitPieces(row.part, worn);
  const has = pieces.filter(({ isWorn }) => isWorn).length;
  return [row.magic1_1, row.magic2_1, row.magic3_1].flatMap((skill) => skill || []).map((skill, i) => ({ skill, needs: needs[i] ?? pieces.length, has }));
}
