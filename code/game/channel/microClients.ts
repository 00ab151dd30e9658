import { maybeNum, maybeText, num, table } from '#game/data/table';
import { TimeUtils } from '#game/utils/TimeUtils';

/**
 * Desktop clients and player groups of the channels, by their key. An empty cell and "0" mean that there is none.
 *
 *   icon, prize, address, needtips      the gift for playing in the desktop client, where that is loaded, "…|minutes until the reminder"
 *   address3, platicon, time3           the channel's home page, with its icon and when that shows
 *   address2, platicon2, time2          the group: "1" for a picture of its code, else its page
 */
export const microClients = table('mixweiduan', {
  id: num, icon: maybeNum, prize: maybeText, needtips: maybeText, address: maybeText, address2: maybeText, address3: maybeText,
  platicon: maybeText, platicon2: maybeText, time2: maybeText, time3: maybeText,
});

export const filled = (cell = ''): string => (cell === '0' ? '' : cell);

/** "YYMMDDhhmm-YYMMDDhhmm", the last moment included. */
export function timesOf(cell?: string): { startTime: number; endTime: number } | undefined {
  const [start, end] = filled(cell).split('-');
  return end ? { startTime: TimeUtils.millSecondByTimeString(start), endTime: TimeUtils.millSecondByTimeString(end) + 1 } : undefined;
}
