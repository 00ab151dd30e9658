import { flag8, int64, list, name64, record, restMarkup, sized, tail, uint16, uint32, uint8 } from './record';

/** MSG_LUCKYLIST: who won what. A long list comes in several packets, the last with `isFinish` 1. */
export const luckyList = record({
  type: uint16,
  isFinish: uint8,
  infos: list(uint8, sized(record({ id: int64, name: name64, data1: int64, data2: int64, data3: tail(int64) }))),
});

/** MSG_CLIENTCTRLBUF: the server keeps a text of the player's for each type. Request: save it or ask for it. */
export const clientTextRequest = record({ isSave: flag8, type: uint16, text: restMarkup });
/** The answer; the text is empty when nothing was saved. A long one comes in parts; `more` tells that another follows. */
export const clientTextAnswer = record({ type: uint16, more: flag8, text: restMarkup });

/** MSG_CHANGENAME. Result 2: the name is taken. */
export const changeNameRequest = record({ act: uint8, itemType: uint32, reserved: uint32, name: name64 });
export const changeNameAnswer = record({ act: uint8, reserved: uint32, result: uint32, name: name64 });
/** Its result where somebody else bears the name. */
export const NAME_TAKEN = 2;
