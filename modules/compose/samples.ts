import { composeModule } from './ComposeModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ComposeView: () => ({ data: { book: composeModule.books[0] } }),
  ComposeSelectDialog: () => composeModule.pickingFor(composeModule.books[0].form.rows()[0]),
};
