import { named } from '#core/EName';
import { StartEvent } from '#core/StartEvent';

/** The launcher's notifications, with those by which it meets the main script. */
export const LanderEvent = {
  ...StartEvent,
  /** A part of the first load is done. */
  PRELOAD_COMPLETE: named<[bits: number]>('LANDER_PRELOAD_COMPLETE'),
  /** The role exists: load the main script, then open the game. */
  ENTERGAME: named('LANDER_ENTERGAME'),
  CONNECT_SOCKET: named<[reconnect?: number]>('LANDER_CONNECT_SOCKET'),
  // Within the creation screen.
  RANDOMAGAIN: named('RANDOMAGAIN'),
  CREATROLE_SELECTED: named<[sex: number]>('CREATROLE_SELECTED'),
};
