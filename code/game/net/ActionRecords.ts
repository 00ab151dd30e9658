import { int16, int64, record, restText, tail, times, uint16 } from './record';

/** The generic answer under MSG_ACTION. Activities bring text parts, "|" between them. */
export const actionAnswer = record({
  action: uint16,
  userID: int64,
  param1: int64,
  param2: int64,
  param3: int64,
  param4: int64,
  param5: int64,
  param6: int64,
  text: restText,
});

/** The generic request under MSG_ACTION: three to seven values; what is not sent reads as 0. */
export const actionRequest = record({ action: int16, values: times(7, tail(int64)) });
