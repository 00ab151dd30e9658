import { ItemConst } from '#game/items/ItemConst';
import { sample } from '#game/ui/screenSamples';
import type { SoldPellet } from './ReincarnationModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ReincarnationBuyRender: sample((): SoldPellet => ({ item: ItemConst.REINCARNATION_START, price: [], limit: 1, bought: 0, offer: { send() {} } })),
  ReincarnationTipsDialog: sample(() => 1),
};
