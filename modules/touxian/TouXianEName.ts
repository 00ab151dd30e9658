import { CoreEName } from '#core/EName';

export const TouXianEName = {
  /** A star has begun a new degree. */
  defaultIndex: CoreEName.getNext<[]>(),
  /** Chapters, claims or progress are other ones now. */
  refreshTaskUI: CoreEName.getNext<[]>(),
};
