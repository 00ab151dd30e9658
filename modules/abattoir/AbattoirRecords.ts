import { flag8, int32, int64, record, uint8 } from '#game/net/record';

/** MSG_ABATTOIR, requests and answers alike. A request has three further values, all 0. */
export const AbattoirAct = { info: 1, enter: 2, leave: 3, gain: 4, sweep: 5 } as const;

/** Act 1: the event's state and its end (YYYYMMDDhhmmss), the day's figures, and all kills ever. */
export const abattoirInfo = record({ state: uint8, endsAt: int64, daykillnum: int32, dayarmnum: int64, sumkill: int64, isSweep: flag8 });

/** Act 4: the figures that grow on the field. */
export const abattoirGain = record({ daykillnum: int32, dayarmnum: int64, sumkill: int64 });
