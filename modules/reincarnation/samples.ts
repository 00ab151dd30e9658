/*
 * Supplies made-up data with which the rebirth screens can be drawn without a server. `samples`
 * holds one plain opening value per screen, and `states` the variants that change what a screen
 * shows. Each entry is a function, so its data is built when asked for.
 */
import { rebirths } from '#game/player/rebirths';
import { samplePublished } from '#game/ui/sampleRole';
import { ItemConst } from '#game/items/ItemConst';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { cards } from './pellets';
import type { SoldPellet } from './ReincarnationModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ReincarnationBuyRender: sample((): SoldPellet => ({ item: ItemConst.REINCARNATION_START, price: [], limit: 1, bought: 0, offer: { send() {} } })),
  ReincarnationTipsDialog: sample(() => 1),
};

/**
 * Three are already bought and no limit is set: a limit of 5 then leaves two, and a limit of 3
 * leaves none.
 */
const pellet = (more: Partial<SoldPellet>): SoldPellet =>
  ({ item: ItemConst.REINCARNATION_START, price: [{ item: 5, num: 45 }], bought: 3, offer: { send() {} }, ...more });
/**
 * An unmet gate makes the row name the card instead of price and count.
 */
const closed = { send() {}, gate: { isMet: false, name: 'Thẻ', open() {} } };

/** How else they may stand. */
export const states: ScreenStates = {
  ReincarnationBuyRender: {
    'as many as he likes': () => pellet({}),
    'some are left': () => pellet({ limit: 5 }),
    'none is left': () => pellet({ limit: 3 }),
    'with the silver card': () => pellet({ card: cards[1], offer: closed }),
    'with the king card': () => pellet({ card: cards[2], offer: closed }),
  },
  ReincarnationView: {
    'three times reborn, with cultivation for more': () => samplePublished({ reincarnationLevel: 37, realmXiuWie: 123_456 }),
    'all stars are lit': () => samplePublished({ reincarnationLevel: rebirths.ids().at(-1) }),
  },
};
