import { flag8, int32, int64, name64, record, restText, uint16, uint32, uint8 } from './record';

/** What the first packet of a player's connection carries under MSG_CONNECT. */
export const connectRequest = record({
  reserved: int64,
  /** The number that the HTTP login gave; the server checks it against the account. */
  verify: uint32,
  account: name64,
  serverId: uint32,
  platform: uint32,
  /** 0 on the first login, 1 on a reconnect. */
  connectType: int32,
});

/** The acts of MSG_LOGIN. After MSG_CONNECT the server sends `role` and then `accepted`, or `noRole`. */
export const LoginAct = {
  /** Client: create a role. */
  create: 1,
  /** Server: the role, 180 bytes. */
  role: 2,
  /** Server: the login stands, the client may enter the map. */
  accepted: 3,
  /** Server: the account has no role yet. */
  noRole: 4,
  /** Server: the role could not be created. */
  refused: 5,
} as const;

export const createRoleRequest = record({ name: name64, sex: uint8, inviteCode: restText });

export const loginAccepted = record({ firstLogin: flag8 });

export const createRefused = record({ code: int32, reason: restText });

/** The player's role as the login brings it. Its numbers change later through MSG_ROLEATTRIB. */
export const roleRecord = record({
  id: int64,
  playerName: name64,
  money: uint32,
  money2: uint32,
  moneySaved: uint32,
  baseemoney: uint32,
  emoney2: int64,
  profession: uint8,
  level: uint16,
  exp: int64,
  serverlife: int64,
  onLineTime: uint32,
  adult: uint8,
  boughtPackCells: uint32,
  boughtStorageCells: uint32,
  /** YYMMDDhh or YYMMDDhhmm as a decimal number. */
  createDate: uint32,
  reserved: uint32,
  qeloDY: uint32,
  reincarnat: int32,
  vit: int32,
  pkValue: uint32,
  rechargeEMoney: uint32,
  nAnger: int32,
  nIp: int32,
  gangCon: uint32,
  tongbao: int32,
  blackDiamond: int64,
});
