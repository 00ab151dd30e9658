import { realmHelp } from '#game/task/realmTasks';
import { sample, type ScreenStates, stone } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RealmHintDialog: sample(() => ({ info: realmHelp.ids()[0], point: { x: 0, y: 0 } })),
  RealmHintRender: sample(() => ({ itemTypeId: stone.itemtype!, num: 1, price: [{ item: 5, num: 15 }], left: 5 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  RealmHintRender: {
    'none is left': () => ({ itemTypeId: stone.itemtype!, num: 1, price: [{ item: 5, num: 15 }], left: 0 }),
    'as many as he likes': () => ({ itemTypeId: stone.itemtype!, num: 1, price: [{ item: 5, num: 15 }] }),
  },
};
