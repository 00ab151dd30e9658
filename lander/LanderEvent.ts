import { named } from '#core/EName';

/** Notifications by which launcher and main script meet; they share no calls. */
export const LanderEvent = {
  /** Log in over HTTP; 1 after a lost connection. */
  LOGIN_PHP: named<[reconnect?: number]>('LANDER_LOGIN_PHP'),
  /** A part of the first load is done. */
  PRELOAD_COMPLETE: named<[bits: number]>('LANDER_PRELOAD_COMPLETE'),
  /** The role exists: load the main script, then open the game. */
  ENTERGAME: named('LANDER_ENTERGAME'),
  CONNECT_SOCKET: named<[reconnect?: number]>('LANDER_CONNECT_SOCKET'),
  // Heard by the main script.
  ENTER_XGAME: named('LANDER_ENTER_XGAME'),
  LUNCH_SOCKET: named<[reconnect?: number]>('LANDER_LUNCH_SOCKET'),
  REQUEST_CREAT: named<[request: [name: string, sex: string, invateCode: string]]>('LANDER_REQUEST_CREAT'),
  // Within the creation screen.
  RANDOMAGAIN: named('RANDOMAGAIN'),
  CREATROLE_SELECTED: named<[sex: number]>('CREATROLE_SELECTED'),
  CREAT_REFUSED: named<[sentence: string]>('CREATROLE_REFUSED'),
  /** A login that did not lead into the game, with its code. */
  server_error: named<[code: number]>('server_error'),
};
