import { CoreEName } from '#core/EName';

export const ShanHaiLingJieNotify = {
  /** How often the player has tried a region boss today. */
  TIMESREFRESH: CoreEName.getNext<[used: number]>(),
};
