import { CoreEName } from '#core/EName';

export const HXEName = {
  /** Looks have come or changed, or another one is worn. */
  updataUI: CoreEName.getNext(),
  /** The red dots have been counted anew. */
  updataWaring: CoreEName.getNext(),
  /** A look has been activated or has a new star. */
  upstareffect: CoreEName.getNext<[look: number, star: number]>(),
  /** A vein has a new level. */
  setEffLingMai: CoreEName.getNext(),
  /** The suits' skills have changed. */
  updataSuitUI: CoreEName.getNext(),
  /** A suit's skill has just been learned. */
  showsuitskill: CoreEName.getNext(),
};
