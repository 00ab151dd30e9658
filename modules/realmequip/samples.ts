import { equipLines } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { StringTable } from '#game/data/StringTable';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { LingShouTipsDialog: sample(() => Item.fromTypeId(StringTable.EQUIP_RESOURCE[equipLines.isLingShouEquip.first])) };
