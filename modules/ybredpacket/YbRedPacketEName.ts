import { CoreEName } from '#core/EName';

export const YbRedPacketEName = {
  /** Figures, the lucky list, or what can be turned into KNB. */
  updatebubble: CoreEName.getNext(),
};
