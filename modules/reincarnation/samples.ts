import { samplePublished } from '#game/ui/sampleRole';
import { ItemConst } from '#game/items/ItemConst';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { rebirths } from '#game/data/rebirths';
import type { SoldPellet } from './ReincarnationModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ReincarnationBuyRender: sample((): SoldPellet => ({ item: ItemConst.REINCARNATION_START, price: [], limit: 1, bought: 0, offer: { send() {} } })),
  ReincarnationTipsDialog: sample(() => 1),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ReincarnationView: {
    'three times reborn, with cultivation for more': () => samplePublished({ reincarnationLevel: 37, realmXiuWie: 123_456 }),
    'all stars are lit': () => samplePublished({ reincarnationLevel: rebirths.ids().at(-1) }),
  },
};
