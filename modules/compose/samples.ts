/*
 * Gives the module's screens the data they need to be shown without a running game, and the
 * picking dialog two further states. The pieces are all made from one sample stone's type.
 */
import { sample, type ScreenStates, stone } from '#game/ui/screenSamples';
import { Item } from '#game/items/Item';
import { composeModule } from './ComposeModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ComposeView: () => ({ data: { book: composeModule.books[0] } }),
  DisplaceStepRender: sample(() => ({ step: { id: 101, itemtype: stone.itemtype! }, isNext: true })),
  ComposeSelectDialog: () => ({ most: 3, picked: [], pieces: () => [Item.fromTypeId(stone.itemtype!)] }),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ComposeSelectDialog: {
    'two of three were picked': () => {
      // Alike in type, so each gets an id of its own: picks are told by id, here 1 and 3.
      const pieces = [1, 2, 3].map((id) => Object.assign(Item.fromTypeId(stone.itemtype!), { id }));
      return { most: 4, picked: [1, 3], pieces: () => pieces };
    },
    'as many were picked as may be': () => {
      // Two are picked and two is the most, so the dialog stands full with the second piece left
      // over.
      const pieces = [1, 2, 3].map((id) => Object.assign(Item.fromTypeId(stone.itemtype!), { id }));
      return { most: 2, picked: [1, 3], pieces: () => pieces };
    },
  },
};
