import { CoreEName } from '#core/EName';

export const WesternHeavenEName = {
  /** The own escort, the robberies left or the carriages on the road have changed. */
  refreshUI: CoreEName.getNext(),
  /** The carriage was rolled anew. */
  rolled: CoreEName.getNext(),
};
