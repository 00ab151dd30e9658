import { Common } from '#game/Common';
import { privileges } from '#game/items/activationTables';

/** From the first midnight to the last. */
export interface Days {
  starttime: number;
  endTime: number;
}

/** When a privilege is offered: whole days of the server's life, the last one included. */
export function offeredDays(id: number): Days | undefined {
  const [first, last] = (privileges.row(id)?.openvalue ?? '').split('-').map(Number);
  if (!first || !last) return undefined;
  return { starttime: Common.timMgr.getCurToServerTime(first - 1), endTime: Common.timMgr.getCurToServerTime(last) };
}

export function isNow({ starttime, endTime }: Days): boolean {
  const { serverTime } = Common.timMgr;
  return starttime <= serverTime && serverTime <= endTime;
}
