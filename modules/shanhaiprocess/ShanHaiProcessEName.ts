import { CoreEName } from '#core/EName';

export const ShanHaiProcessEName = {
  /** Star, points, tasks or what waits among them have changed. */
  updateBubble: CoreEName.getNext<[]>(),
};
