/*
 * Builds the texts that describe a gem: its name, what it gives, what the next level would give
 * and where it goes. Everything is looked up by gem id or kind in the game's tables, and the parts
 * are joined as HTML lines for tips and dialogs.
 */
import { numbersFrom } from '#engine/counts';
import { StringTable } from '#game/data/StringTable';
import { gemTypes } from '#game/items/gemPlaces';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { ProfileConst } from '#game/player/ProfileConst';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { gainsOfGem, gemPages, isPageGem, kindAt, kindOf, PLACES, type SetGem } from '../gems';

/** A gem as an item. */
export const gemItem = (id: number, amount = 1): Item => Item.fromTypeId(gemTypes.row(id)?.showid ?? 0, amount);

const gainText = (gem: SetGem): string => gainsOfGem(gem).map(ProfileConst.gainText).join('<br/>');

/** Name, gains, the next level where there is one, and where such gems go. */
export function gemText(gem: SetGem, isSet: boolean): string {
  const row = gemTypes.row(gem.id);
  if (!row) return '';
  // Levels of one gem have consecutive ids, so a missing row after this one means the top level.
  const next = gemTypes.row(gem.id + 1);
  const further = next
    ? `${T.next}:<br/>${gainText({ id: next.id, level: gem.level + 1 })}<br/>${StringUtils.format(T.worth, digits(next.synthesis))}`
    : StringUtils.format(T.topLevel, gem.level);
  return [
    `<font color='#fc9010'>${row.name} ${StringUtils.format(T.level, gem.level)}</font>`, gainText(gem),
    ...(isSet && !isPageGem(gem.id) ? [`<font color='#838375'>${further}</font>`] : []),
    StringUtils.format(T.goesTo, getGemTypeTipsStr(kindOf(gem.id))),
  ].join('<br/>');
}

/** Where a kind of gem goes. */
export function getGemTypeTipsStr(kind: number): string {
  // Kinds that have a page are answered first; only the others are looked for among the pieces of
  // equipment.
  const page = gemPages.rows().find(({ gemtype }) => gemtype === kind);
  if (page) return StringUtils.format(T.pageGem, page.name, page.gemnum);
  // Asks the slot numbered 10,002 plus 100 for each piece: piece 3 is asked through 10,302. Piece
  // 1 takes the name at the wristbands' position.
  const pieces = numbersFrom(1, PLACES).filter((piece) => kindAt(10_002 + 100 * piece) === kind);
  return pieces.map((piece) => StringTable.EQUIP_POSITION_NAME[ItemPosition.ITEMPOSITION_WRISTBANDS + piece - 1]).join('、');
}
