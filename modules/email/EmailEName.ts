import { CoreEName } from '#core/EName';

export const EmailEName = {
  /** Mails have come, gone or changed. */
  refreshUI: CoreEName.getNext(),
  /** The reminder is no longer needed. */
  closeRemind: CoreEName.getNext(),
};
