import { maybeNum, maybeText, num, table } from '#game/data/table';
import { TimeUtils } from '#game/utils/TimeUtils';

/** Desktop clients and player groups of the channels, by their key. An empty cell and "0" mean that there is none. */
export const microClients = table('mixweiduan', {
  id: num,
  /** The gift for playing in the desktop client, where that is loaded, with needtips "…|minutes until the reminder". */
  icon: maybeNum, prize: maybeText, needtips: maybeText, address: maybeText,
  /** The channel's home page, with its icon and when that shows. */
  address3: maybeText, platicon: maybeText, time3: maybeText,
  /** The group: "1" for a picture of its code, else its page, with its icon and when that shows. */
  address2: maybeText, platicon2: maybeText, time2: maybeText,
});

export const filled = (cell = ''): string => (cell === '0' ? '' : cell);

/** "YYMMDDhhmm-YYMMDDhhmm", the last moment included. */
export function timesOf(cell?: string): { startTime: number; endTime: number } | undefined {
  const [start, end] = filled(cell).split('-');
  return end ? { startTime: TimeUtils.millSecondByTimeString(start), endTime: TimeUtils.millSecondByTimeString(end) + 1 } : undefined;
}
