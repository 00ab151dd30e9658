import type { Sprite } from '#engine/Sprite';
import { EProperty } from '#game/data/attributes';
import { StringTable } from '#game/data/StringTable';
import { mainAttribute } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { firstPieceOf, isVacant } from '#game/items/places';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { digits } from '#game/utils/StringsCommonUtils';

/** What belongs in an empty place. */
export const emptyPlace = (position: number): Item | undefined => (isVacant(position, ownGear) ? Item.fromTypeId(firstPieceOf(position)) : undefined);

/** The room of the bracket before an arrow. */
const BRACKET = 6;

/** Levels of blessing in a grade. */
export const GRADE = 5;

/** What a row gives the main attribute of a place. */
export const valueOf = (row: object | undefined, position: number): number =>
  (row as Readonly<Record<string, number | undefined>> | undefined)?.[EProperty[mainAttribute(position)]] ?? 0;
export const lineOf = (row: object | undefined, position: number): string =>
  `${StringTable.PROPERTY_SPECIAL[mainAttribute(position)].name}: ${digits(valueOf(row, position))}`;

/** By how much the next level strengthens a place: an arrow stands within the brackets. */
export function showGrowth({ __imgUp: arrow, __txtAdd: text }: { __imgUp: Sprite; __txtAdd: HTMLDivCustom }, by: number | undefined): void {
  text.text = by === undefined ? '' : `(\u00a0\u00a0\u00a0\u00a0${digits(by)})`;
  arrow.visible = by !== undefined;
  arrow.x = text.x + (text.width - text.contextWidth) / 2 + BRACKET;
}
