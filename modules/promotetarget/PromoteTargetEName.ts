import { CoreEName } from '#core/EName';

export const PromoteTargetEName = {
  /** Something of the competition has changed: its dots, the player's place. */
  bubbleChange: CoreEName.getNext(),
};
