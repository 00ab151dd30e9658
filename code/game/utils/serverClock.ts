import { Common } from '#game/Common';

/** What the timer service tells of the server's time. */
export interface ServerClock {
  /** The client's "now", in milliseconds since the epoch. */
  readonly serverTime: number;
  /** Minutes east of Greenwich. */
  readonly serverTimeZone: number;
  /** The device's own offset in minutes, positive west of Greenwich. */
  readonly localTimeZone: number;
}

export function serverClock(): ServerClock {
  return (Common as unknown as { timMgr: ServerClock }).timMgr;
}
