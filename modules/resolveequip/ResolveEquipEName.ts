import { CoreEName } from '#core/EName';

export const ResolveEquipEName = {
  /** So much useless gear lies in the pack that it should be melted, or no longer. */
  spareChanged: CoreEName.getNext(),
  /** Another family has most of what is not chosen. */
  SETRESOLVEEQUIPANI: CoreEName.getNext(),
};
