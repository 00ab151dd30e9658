import { equipLines } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { SHINES } from '#game/items/lines/isRealmEquip';
import { StringTable } from '#game/data/StringTable';
import { theirGear } from '#game/player/samplePlayer';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { LingShouTipsDialog: sample(() => Item.fromTypeId(StringTable.EQUIP_RESOURCE[equipLines.isLingShouEquip.first])) };

/** How else they may stand. */
export const states: ScreenStates = { RealmEquipView: theirGear };

export const courses: Readonly<Record<string, Course>> = {
  'his gear shines': {
    'Lan comes': ({ meet }) => meet(77),
    'both wear it whole': ({ own, carry }) => { for (const who of [own, 77]) carry(who, SHINES); },
    'he takes a piece off': ({ own, drop }) => drop(own, SHINES),
    'she stays behind': ({ enter }) => enter(1104),
  },
};
