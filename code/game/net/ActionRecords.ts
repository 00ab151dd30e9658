import { flag8, int16, int64, record, restText, tail, times, uint16 } from './record';

const value = tail(int64);

/** The generic answer under MSG_ACTION. Activities bring text parts, "|" between them. */
export const actionAnswer = record({
  action: uint16,
  userID: int64,
  param1: value,
  param2: value,
  param3: value,
  param4: value,
  param5: value,
  param6: value,
  text: restText,
});

/** The generic request under MSG_ACTION: three to seven values; what is not sent reads as 0. */
export const actionRequest = record({ action: int16, values: times(7, value) });

/** A text answer under MSG_STRING. A long one comes in parts; `more` tells that another follows. */
export const stringAnswer = record({ id: uint16, more: flag8, text: restText });
