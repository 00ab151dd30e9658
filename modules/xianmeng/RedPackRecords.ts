import { flag8, int64, list, record, shortText, uint16, uint32, uint8, type ValueOf } from '#game/net/record';

export const RedPackAct = { query: 20, opened: 21, open: 22, add: 23, send: 24, special: 25 } as const;

export const MOST_WAITING = 500;
export const SHARES = { least: 5, most: 15 } as const;
/** So many plain packets a player opens each day; with the silver card any number. */
export const FREE_OPENINGS = 3;

export const redPacket = record({
  idRed: int64,
  /** Who sends it. */
  idSend: int64,
  name: shortText,
  /** Its kind. */
  ucType: uint8,
  ucTotalNum: uint8,
  /** YYYYMMDDhhmmss */
  ends: int64,
  blessing: shortText,
});

/** A part of all packets that wait; the first one begins the list anew. */
export const redPackets = record({ isFirst: flag8, memberlist: list(uint8, redPacket) });

/** What has become of a packet, for one who has opened it or looked into it. */
export const redPackResult = record({ idRed: int64, ucNum: uint8, memberlist: list(uint8, record({ name: shortText, amount: uint32 })) });
export type RedPackResult = ValueOf<typeof redPackResult>;

/** Which packets the player has opened, with the shares taken until now; in parts as well. */
export const openedPackets = record({ openTimes: uint16, isFirst: flag8, opened: list(uint8, record({ idRed: int64, ucNum: uint8 })) });

export const sendRequest = record({ kind: uint8, shares: uint8, blessing: shortText });

/** A packet for each member alone, from what all have spent: its amount, 0 when it was taken. */
export const specialPacket = uint32;
