import { int64, record, restMarkup, shortText, uint16, uint32, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_EMAIL`; all but the first name a mail. */
export const EmailAct = { query: 1, read: 2, delete: 3, award: 4 } as const;

/** One mail, under `MSG_EMAILINFO`. */
export const emailRecord = record({
  id: int64,
  type: uint16,
  /** Bit 0: the attachments come bound. */
  flag: uint8,
  readed: uint8,
  /** Above 0 while the attachments have not been taken. */
  isHaveAttach: uint8,
  /** KNB that the attachments cost. */
  needEMoney: uint32,
  /** YYMMDDhhmm of the server's clock. */
  sendTime: int64,
  /** Seconds since the epoch. */
  deleteTime: int64,
  itemID: uint32, itemCount: uint32,
  itemID2: uint32, itemCount2: uint32,
  itemID3: uint32, itemCount3: uint32,
  itemID4: uint32, itemCount4: uint32,
  itemID5: uint32, itemCount5: uint32,
  _resourceID1: uint32, _resourceCount1: uint32,
  _resourceID2: uint32, _resourceCount2: uint32,
  _resourceID3: uint32, _resourceCount3: uint32,
  /** Further awards, 0 where the mail has none. */
  gangCoin: uint32,
  emoney: uint32,
  tuishenScore: uint32,
  title: shortText,
  sendName: shortText,
  content: restMarkup,
});
