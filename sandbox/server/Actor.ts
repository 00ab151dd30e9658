import type { ServerPeer } from '#game/net/ServerPeer';
import type { MapRoom } from './MapRoom';

/** Whatever stands on a map and can be seen by players. */
export interface Actor {
  readonly id: number;
  room: MapRoom | undefined;
  column: number;
  row: number;
  /** Grows with every step, so that onlookers know whether they are up to date. */
  steps: number;
  /** Where it is walking to, if it walks. */
  target?: { column: number; row: number };
  /** Tells a player's client all about this actor. */
  introduce(peer: ServerPeer): void;
}
