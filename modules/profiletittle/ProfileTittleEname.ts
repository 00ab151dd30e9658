import { CoreEName, type EName } from '#core/EName';

export const ProfileTittleEname = {
  /** A title was won, or raised by a star. */
  onUpStarBack: CoreEName.getNext<[title: number]>(),
  /** A red dot has come or gone. */
  checkBubble: CoreEName.getNext(),
};

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The titles shall be shown. */
    profileTittleShow: EName<[]>;
    /** Titles of another feature: their level is asked for, raised, one is shown, and the answer. */
    mzTitleQuery: EName<[]>;
    mzTittleToUpTitleLV: EName<[]>;
    mzTittleToVisTitle: EName<[index: number]>;
    mzTittleBack: EName<[data3: number, data4: number]>;
  }
}
