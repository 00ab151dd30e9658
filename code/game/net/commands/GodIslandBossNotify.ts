import { CoreEName } from '#core/EName';

export const GodIslandBossNotify = {
  /** The stamina for the god continents. */
  TILIREFRESH: CoreEName.getNext<[stamina: number]>(),
  CROSSBOSSREFRESH: CoreEName.getNext(),
};
