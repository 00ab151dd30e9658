import type { PlayerBase } from '#game/actors/PlayerBase';
import { SimulatorAI } from './SimulatorAI';

/** Gives each of the client's own monsters what it does by itself. */
export const SimulatorFactory = {
  /** `simulatorId`: the row of its group. `monster` stands on its place already. */
  creat(_simulatorId: number, monster: PlayerBase, player: PlayerBase | null): SimulatorAI {
    return new SimulatorAI(monster, player);
  },
};
