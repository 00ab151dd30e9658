import { type Field, flag8, int16, int32, int64, int8, list, record, tail, uint16, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_ACHIEVE`; those from `otherRaise` on concern titles of another feature. */
export const TittleAct = { query: 1, raise: 2, wear: 3, takeOff: 4, fall: 5, otherLevel: 7, otherRaise: 8, otherShow: 9 } as const;

/** A byte without meaning follows the number. */
const counted: Field<number> = {
  read(body) {
    const count = body.readUint16();
    body.readByte();
    return count;
  },
  write(body, count) {
    body.writeUint16(count);
    body.writeByte(0);
  },
  zero: 0,
};
export const tittleInfo = list(counted, record({ tittleID: uint16, star: uint8, equip: flag8 }));

/** `type` 1: another item makes up for what is missing. */
export const raiseRequest = record({ act: int8, tittleID: int16, type: int8 });
export const wearRequest = record({ act: int8, tittleID: int64, data2: int64, data3: int32, data4: int32 });
/** Of the other feature. */
export const otherTittles = record({ data1: int64, data2: int64, data3: tail(int64), data4: tail(int64) });
