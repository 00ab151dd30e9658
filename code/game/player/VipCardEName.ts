import { CoreEName } from '#core/EName';

export const VipCardEName = {
  /** A month card, season card or gift record has come. */
  refreshMonhcardBubble: CoreEName.getNext(),
  /** The cards' buttons show another state; a daily reward was just taken, the king card just activated. */
  refreshButtons: CoreEName.getNext<[claimed: boolean, kingActivated: boolean]>(),
  refreshWarning: CoreEName.getNext(),
  /** The direct-buy gift was bought or its window has changed. */
  refreshGift: CoreEName.getNext(),
  /** The activation reminder has nothing to remind of any more. */
  closeActiveRemind: CoreEName.getNext(),
};
