import { CoreEName } from '#core/EName';

export const PrivilegeEName = {
  /** The GM level, or how the next one can be had. */
  updateInfo: CoreEName.getNext(),
  /** Awards float on, or stand still while the tip of one is read. */
  statuschange: CoreEName.getNext<[floats: boolean]>(),
};
