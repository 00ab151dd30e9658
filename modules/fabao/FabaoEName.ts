import { CoreEName } from '#core/EName';

export const FabaoEName = {
  /** A try at a level has brought so many points. */
  updateMouseTips: CoreEName.getNext<[treasure: number, points: number]>(),
  /** Other skills of the main treasure can be raised now, or levels of other treasures. */
  lessons: CoreEName.getNext(),
};
