import type { Gain } from '#game/data/gains';
import { equipLines } from './equipLines';
import { itemTypes } from './itemTables';
import { suits } from './suits';

/** What is worn, by position: the player's own, another one's, or anybody's on the local server. */
export interface WornPieces {
  get(position: number): { itemTypeId: number } | undefined;
}

/** Pieces of body gear that make a set. */
export const SET_SIZE = 4;

export interface SuitPiece {
  typeId: number;
  position: number;
  /** The same or something better is worn in its place. */
  isWorn: boolean;
}

/** The pieces of a set, as its row lists them. */
export function suitPieces(part: string | undefined, worn: WornPieces | undefined): SuitPiece[] {
  if (!part) return [];
  return part.split('-').map((id) => {
    const typeId = Number(id);
    const position = itemTypes.row(typeId)?.equipposition ?? 0;
    return { typeId, position, isWorn: position > 0 && (worn?.get(position)?.itemTypeId ?? 0) >= typeId };
  });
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

/** The skills of a set that come one after the other: how many pieces each needs, of which so many are worn. */
export function suitSkills(set: number, worn: WornPieces | undefined): { skill: number; needs: number; has: number }[] {
  const row = suits.row(set);
  if (!row?.flag) return [];
  const needs = Array.from({ length: 31 }, (_, i) => i + 1).filter((count) => row.flag! & (1 << (count - 1)));
  const has = suitPieces(row.part, worn).filter(({ isWorn }) => isWorn).length;
  return [row.magic1_1, row.magic2_1, row.magic3_1].flatMap((skill) => skill || []).map((skill, i) => ({ skill, needs: needs[i] ?? 0, has }));
}
