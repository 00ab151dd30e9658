import { int32, int64, name64, record, restMarkup, uint16, uint32, uint8 } from './record';

/** MSG_TALK, both ways. */
export const chatLine = record({
  colour: uint32,
  channel: uint16,
  style: uint16,
  /** Filled by the server, in milliseconds. */
  time: int64,
  senderId: int64,
  vipLevel: uint8,
  profession: uint8,
  level: uint16,
  platformLevel: uint32,
  /** Bit 0: the receiver does not filter the text. */
  sendFlag: uint8,
  senderName: name64,
  receiverId: int64,
  titleLevel: uint16,
  fightPower: int64,
  guildName: name64,
  online: uint8,
  ip: int32,
  head: uint16,
  headFrame: uint16,
  headBubble: uint16,
  pf: uint8,
  /** Ends with a zero byte. */
  message: restMarkup,
});
