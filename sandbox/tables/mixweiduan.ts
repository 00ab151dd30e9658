/*
 * Gives two channels their rows from one shared set of icon, prize and addresses, then adds what
 * differs: address2 is a path for one and '1' for the other, and only QELO has time3.
 */
import { OVIQ, QELO } from '#game/channel/channels';
import type { microClients } from '#game/channel/microClients';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowFor, Rows } from './Tables';

const common = { icon: GameFunNumber.WEIDUAN, prize: '980000715*10,960000601*20,5*100', address: '/publisher/download', address3: '/publisher/portal' };

/** Desktop clients and player groups. */
export const rows: Rows<RowFor<typeof microClients>> = {
  [OVIQ]: { id: OVIQ, ...common, needtips: '1|30', address2: '/publisher/group' },
  [QELO]: { id: QELO, ...common, needtips: '0', address2: '1', time3: '2601010000-3612312359' },
};
