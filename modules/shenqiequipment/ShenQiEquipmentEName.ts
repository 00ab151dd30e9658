import { CoreEName } from '#core/EName';

export const ShenQiEquipmentEName = {
  /** The line has just opened. */
  refreshTab: CoreEName.getNext<[]>(),
  /** There are too few protection stones. */
  setcbselect: CoreEName.getNext<[]>(),
  /** A try has failed (0) or succeeded (1). */
  playSkillEff: CoreEName.getNext<[result: number]>(),
};
