import { CoreEName } from '#core/EName';

export const PutiTreeEName = {
  /** The tree has been watered. */
  grown: CoreEName.getNext<[level: number]>(),
};
