import { Common } from '#game/Common';
import { privileges } from './activationTables';

/** From the first midnight to the last. */
export interface Days {
  starttime: number;
  endTime: number;
}

/** When a privilege is offered: whole days of the server's life, the last one included. */
export const offeredDays = (id: number): Days | undefined => daysOf(privileges.row(id)?.openvalue);

/** "1-30". */
export function daysOf(openvalue = ''): Days | undefined {
  const [first, last] = openvalue.split('-').map(Number);
  if (!first || !last) return undefined;
  return { starttime: Common.timMgr.getCurToServerTime(first - 1), endTime: Common.timMgr.getCurToServerTime(last) };
}

export function isNow({ starttime, endTime }: Days): boolean {
  const { serverTime } = Common.timMgr;
  return starttime <= serverTime && serverTime <= endTime;
}
