import { equipLines } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { StringTable } from '#game/data/StringTable';
import { theirGear } from '#game/player/samplePlayer';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { LingShouTipsDialog: sample(() => Item.fromTypeId(StringTable.EQUIP_RESOURCE[equipLines.isLingShouEquip.first])) };

/** How else they may stand. */
export const states: ScreenStates = { RealmEquipView: theirGear };
