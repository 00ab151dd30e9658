/*
 * Names the event that tells open views to refresh.
 */
import { CoreEName } from '#core/EName';

export const RingSpiritActEName = {
  refreshViewUI: CoreEName.getNext<[]>(),
};
