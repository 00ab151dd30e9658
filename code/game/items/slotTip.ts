import { StringTable } from '#game/data/StringTable';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { StringUtils } from '#game/utils/StringUtils';
import { allAttributes, lineAt } from './equipLines';
import { placeName } from './places';

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
const words: readonly number[] = [PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE];

/** What an empty place to wear something is called, and what a piece in it is good for. */
export function slotTip(position: number): string {
  const gains = allAttributes(position).map((type) => StringTable.posPropertyStr[words.indexOf(type)]);
  const name = StringUtils.format(StringTable.posTipsNameStr, placeName(position));
  return name + StringUtils.format(lineAt(position)?.promises ?? StringTable.posTipsDesc, gains.join(', '));
}
