import { CoreEName } from '#core/EName';

export const ForgeEName = {
  /** A gem has been set or raised, and is stored. */
  gemRaised: CoreEName.getNext<[place: number]>(),
};
