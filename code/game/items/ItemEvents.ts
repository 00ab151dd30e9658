import { named } from '#core/EName';
import type { ForgeAction, ItemAction, ItemInfo, ItemPackAction } from '#game/net/ItemRecords';
import type { XByteArray } from '#game/net/XByteArray';
import type { GrowthStep } from './growthSteps';
import type { Item } from './Item';

/** What happens to items, on the event bus. */
export const ItemEvents = {
  ITEM_INFO: named<[item: ItemInfo]>('item_info'),
  ITEM_ACTION: named<[action: ItemAction]>('item_action'),
  ITEM_STORAGE: named<[action: ItemPackAction]>('item_storage'),
  /** An answer of the forge channel: every line picks its own acts from it. */
  ITEM_OTHER_ITEM: named<[answer: ForgeAction]>('item_other'),
  /** When timed pieces fall off. */
  MINIKERUN_ITEM_OTHER_ITEM: named<[body: XByteArray]>('minikerun_item_other'),
  WUKUEQUIP_ITEM_OTHER_ITEM: named<[body: XByteArray]>('wukuequip_item_other'),

  ITEM_COUNT_CHANGE: named<[item: Item]>('item_count_change'),
  /** Added to the pack or to the storage of a line, or updated. `gained` is how many the player has won: 0 when he is only told again. */
  ITEM_CLIENT_ADDED: named<[item: Item, gained: number]>('itemAdded'),
  /** The player has asked to use some of a type. How many he has used by now the server tells only when asked. */
  ITEM_USED: named<[typeId: number]>('item_used'),
  ITEM_CLIENT_DROPED: named<[item: Item]>('itemDroped'),
  ITEM_EQUIP: named<[item: Item]>('ItemEquip'),
  ITEM_UN_EQUIP: named<[item: Item]>('ItemUnEquip'),
  OTHER_ITEM_EQUIP: named<[item: Item]>('OtherItemEquip'),
  EQUIP_UPDATE: named<[position: number]>('equipupdate'),
  ITEM_MARKET_CHANGE: named<[item: Item]>('itemMarketChange'),
  ITEM_XIANMENGWAREHOUSE_ADDED: named<[item: Item]>('itemxianmengwarehouseadded'),
  HUNDREDWAREQUIP_INIT: named('hundredwarequipint'),
  /** The growth of a place has changed. */
  ITEM_FORGEINFO: named<[position: number]>('item_forgeinfo'),
  /** The server has raised a place by a step, which is stored. */
  SLOT_RAISED: named<[step: GrowthStep, position: number]>('slot_raised'),
  /** A skill of a line of gear has been learned or raised just now. */
  GEAR_SKILL_LEARNED: named<[type: number]>('gear_skill_learned'),
  ECHO_ATTRIBUTE_CHANGE: named('echo_attribute_change'),
  /** Asks for better equipment in the pack. */
  CHECK_REMIND_EQUIP: named('CHECK_REMIND_EQUIP'),

  // The storages of single lines.
  ITEM_BAWANGSTORAGEADD: named<[item: Item]>('bawangcangkuadd'),
  ITEM_BAWNAGSTORAGEUPDATE: named<[item: Item]>('bawangcangkuupdate'),
  ITEM_BAWANGSTORAGEDROP: named<[item: Item]>('bawangcangkudrop'),
  ITEM_SHENQISTORAGEADD: named<[item: Item]>('shenqicangkuadd'),
  ITEM_SHENQISTORAGEUPDATE: named<[item: Item]>('shenqicangkuupdate'),
  ITEM_SHENQISTORAGEDROP: named<[item: Item]>('shenqicangkudrop'),
  USE_PUTIEQUIPJUEXINGITEM: named<[item: Item]>('use_putiequipitem'),
  ITEM_PUTISTORAGEADD: named<[item: Item]>('puticangkuadd'),
  ITEM_PUTISTORAGEUPDATE: named<[item: Item]>('puticangkuupdate'),
  ITEM_PUTISTORAGEDROP: named<[item: Item]>('puticangkudrop'),
  ITEM_WUKUSTORAGEADD: named<[item: Item]>('wukucangkuadd'),
  ITEM_WUKUSTORAGEUPDATE: named<[item: Item]>('wukucangkuupdate'),
  ITEM_WUKUSTORAGEDROP: named<[item: Item]>('wukucangkudrop'),
};
