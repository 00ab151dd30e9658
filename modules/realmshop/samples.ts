import { sample, stone } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { RealmHintRender: sample(() => ({ itemTypeId: stone.itemtype!, num: 1, price: [{ item: 5, num: 15 }], left: 5 })) };
