import { listOf } from '#engine/counts';
import { StringUtils } from '#game/utils/StringUtils';
import { EquipBaseStringTable as T } from './EquipBaseStringTable';
import { itemTypes } from './itemTables';

/** So many pieces of a colour, from any of these places. */
export interface AnyPieces {
  first: number;
  last: number;
  colour: number;
  num: number;
}

interface Row {
  targetequip?: number;
  materialtype?: number;
  item1?: number;
  num1?: number;
  item2?: number;
  num2?: number;
}

const ANY_PIECES = 1;

/** What a piece costs to become the next one, where it takes other pieces: `item1` and `num1` are the places then, `item2` a thousand times the colour. */
export function anyPieces({ materialtype, item1 = 0, num1 = 0, item2 = 0, num2 = 0 }: Row): AnyPieces | undefined {
  return materialtype === ANY_PIECES ? { first: item1, last: num1, colour: Math.floor(item2 / 1000), num: num2 } : undefined;
}

/** A row that does not say what the piece becomes leads nowhere; nor does one that takes any pieces and does not say how many. */
export const isNoWay = (row: Row): boolean => !row.targetequip || anyPieces(row)?.num === 0;

/** The types that pay for it. */
export const typesOf = ({ first, last, colour }: AnyPieces): number[] => listOf(last - first + 1, (i) => 100_000_000 + 100_000 * (first + i) + 1000 * colour);

/** What it costs, in words. */
export const askedText = ({ colour, num }: Pick<AnyPieces, 'colour' | 'num'>): string => StringUtils.format(T.sxAdvanceTips, num, T.colours[colour] ?? colour);

/** All pieces of a place, from its first one: rank by rank, then colour by colour. It ends at the first that no table has. */
export function typesAt(start: number): number[] {
  const found: number[] = [];
  const first = start % 1000;
  for (let type = start; itemTypes.row(type); type = itemTypes.row(type + 1) ? type + 1 : type - (type % 1000) + 1000 + first) found.push(type);
  return found;
}
