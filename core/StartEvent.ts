import { named } from './EName';

/** Notifications by which launcher and main script meet; they share no calls. */
export const StartEvent = {
  /** Log in over HTTP; 1 after a lost connection. */
  LOGIN_PHP: named<[reconnect?: number]>('LANDER_LOGIN_PHP'),
  /** A login that did not lead into the game, with its code. */
  server_error: named<[code: number]>('server_error'),
  /** The server did not create the role; a sentence for the player. */
  CREAT_REFUSED: named<[sentence: string]>('CREATROLE_REFUSED'),
  // Heard by the main script.
  ENTER_XGAME: named('LANDER_ENTER_XGAME'),
  LUNCH_SOCKET: named<[reconnect?: number]>('LANDER_LUNCH_SOCKET'),
  REQUEST_CREAT: named<[request: [name: string, sex: string, inviteCode: string]]>('LANDER_REQUEST_CREAT'),
};
