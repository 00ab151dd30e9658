import { CoreEName, type EName } from '#core/EName';

export const EmailEName = {
  /** Mails have come, gone or changed. */
  refreshUI: CoreEName.getNext(),
  /** The reminder is no longer needed. */
  closeRemind: CoreEName.getNext(),
};

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The main screen's mail button was pressed. */
    openemail: EName<[]>;
    /** A screen asks how many mails wait; the answer is `emailwaring`. */
    emailwaringquest: EName<[]>;
    emailwaring: EName<[count: number]>;
    /** The mail list was hidden. */
    reademail: EName<[]>;
    /** The player confirmed a deletion of mails. */
    closeemail: EName<[]>;
  }
}
