import { named } from '#core/EName';

/** Progress of the data that is read after the files have come, 0 to 1. */
export const shaderLoading = named<[part: number]>('shaderloading');

/** From the launcher, see there. */
export const LANDER_LOGIN_PHP = named<[reconnect?: number]>('LANDER_LOGIN_PHP');
export const LANDER_ENTER_XGAME = named('LANDER_ENTER_XGAME');
export const LANDER_LUNCH_SOCKET = named<[reconnect?: number]>('LANDER_LUNCH_SOCKET');
export const LANDER_REQUEST_CREAT = named<[request: [name: string, sex: string, inviteCode: string]]>('LANDER_REQUEST_CREAT');

/** An HTTP login that did not lead into the game, with its code. */
export const loginRefused = named<[code: number]>('server_error');

/** The connection is lost ("Disconnect") or did not come about ("IOError"). */
export const systemEVTFatalError = named<[cause: string]>('systemEVTFatalError');
