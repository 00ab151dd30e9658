import { EProperty } from '#game/data/attributes';
import { StringTable } from '#game/data/StringTable';
import { mainAttribute } from '#game/items/equipLines';
import { digits } from '#game/utils/StringsCommonUtils';

/** Levels of blessing in a grade. */
export const GRADE = 5;

/** What a row gives the main attribute of a place. */
export const valueOf = (row: object | undefined, position: number): number =>
  (row as Readonly<Record<string, number | undefined>> | undefined)?.[EProperty[mainAttribute(position)]] ?? 0;
export const lineOf = (row: object | undefined, position: number): string =>
  `${StringTable.PROPERTY_SPECIAL[mainAttribute(position)].name}: ${digits(valueOf(row, position))}`;
