import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import type { ItemList } from '#game/ui/ItemList';
import { StringUtils } from '#game/utils/StringUtils';
import { Item } from './Item';
import { ItemLogic } from './ItemLogic';
import { itemTypeRow } from './itemTables';
import { RandomProperty } from './RandomProperty';
import { fillRewards, rewardsOf } from './rewards';

export const ItemUtils = {
  /** The text that carries an item in a chat link: numbers, each followed by a blank. */
  Encoder(item: Item): string {
    const numbers = [item.id, item.ownerid, item.itemTypeId, item.amount, item.position, item.flag, Math.floor(item.time / 1000)];
    for (let i = 0; i < ItemLogic.MAX_RANDOM_PROPERTY_COUNT; i++) {
      const property = item.randompropertyList[i];
      numbers.push(property ? RandomProperty.getRandomPropertyId(property.type, property.value) : 0);
    }
    return numbers.map((number) => `${number} `).join('');
  },

  Decoder(text: string): Item {
    return Item.fromBuf(text);
  },

  /** The name of a type in the colour of its quality, as rich text. */
  getItemColorName(typeId: number): string {
    const row = itemTypeRow(typeId);
    return StringUtils.format(StringTable.COLOR_STRING_MODEL, SystemConst.SYSTEM_COLORS_STRING[row?.color ?? 0], row?.name ?? '');
  },

  /** The EXP medicine for a role level: two bands of 500 levels, then one every 200. */
  expItemType(level: number): number {
    if (level < 1 || level > 2600) return 960000020;
    if (level <= 1000) return level <= 500 ? 960000010 : 960000011;
    return 960000011 + Math.ceil((level - 1000) / 200);
  },

  /** Shows rewards, "id*count" each, in a list of item cells. */
  updateList(rewards: readonly string[], list: ItemList): void {
    fillRewards(list, rewardsOf(rewards));
  },
};
