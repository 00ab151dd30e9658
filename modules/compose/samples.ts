import { sample, stone } from '#game/ui/screenSamples';
import { Item } from '#game/items/Item';
import { composeModule } from './ComposeModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ComposeView: () => ({ data: { book: composeModule.books[0] } }),
  DisplaceStepRender: sample(() => ({ step: { id: 101, itemtype: stone.itemtype! }, isNext: true })),
  ComposeSelectDialog: () => ({ most: 3, picked: [], pieces: () => [Item.fromTypeId(stone.itemtype!)] }),
};
