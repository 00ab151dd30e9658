import { CoreEName } from '#core/EName';

export const KrzzzActEName = {
  /** A spin has begun, and it is known how it ends. */
  onTurn: CoreEName.getNext(),
};
