import { CoreEName } from '#core/EName';

export const FunOpenEName = {
  /** What opens next, or what was taken, has changed. */
  funinfo: CoreEName.getNext(),
  /** An award has been taken. */
  zuanshiTip: CoreEName.getNext<[entry: number]>(),
};
