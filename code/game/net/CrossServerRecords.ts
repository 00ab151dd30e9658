import { int32, int64, int8, record, restMarkup, uint8 } from './record';

export const CrossServerAct = { byPlayer: 4, backToOwnServer: 5, byActType: 6 } as const;

/** MSG_CROSSSERVER, the request for a host: by act type, or with three zeros by player. */
export const hostByActType = record({ act: int8, actType: int32 });
export const hostByPlayer = record({ act: int8, reserved: int32, reserved2: int32, reserved3: int32, playerId: int64 });

/** The answer: where the host is. */
export const hostAnswer = record({
  act: uint8,
  actType: int32,
  /** 0 where no player was asked for. */
  playerId: int64,
  port: int64,
  securePort: int64,
  url: restMarkup,
});

/** MSG_CROSSSERVER_UTILACTION act 1, both ways: all requests of a batch were sent, or have been served. */
export const batchEnd = record({ act: int8, playerId: int64, port: int64, reserved: int64, reserved2: int64, url: restMarkup });
