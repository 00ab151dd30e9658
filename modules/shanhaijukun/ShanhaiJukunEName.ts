import { CoreEName } from '#core/EName';

export const ShanhaijukunEName = {
  /** It has been fed. */
  refreshUpStar: CoreEName.getNext(),
  /** Its skill has risen. */
  refreshUpSkill: CoreEName.getNext(),
};
