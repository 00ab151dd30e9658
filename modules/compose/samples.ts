import { stone } from '#game/ui/screenSamples';
import { composeModule } from './ComposeModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ComposeView: () => ({ data: { book: composeModule.books[0] } }),
  ComposeSelectDialog: () => stone,
};
