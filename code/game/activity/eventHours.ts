import { listOf } from '#engine/counts';
import { DAY_MS } from '#game/utils/TimeUtils';

/** When an event of the day takes place. */
export interface EventHours {
  /** "12:00:00-12:30:00"; it may end on the next day. */
  time: string;
  /** Days of the week, 1 Monday to 7 Sunday: "1-5", "2,4,6". Every day where none are told. */
  weekdays?: string;
  /** Days of the server's life, from 1: "1-7", "8-". */
  serverdays?: string;
}

/** When it begins and ends, as players read it: "14:00", "14:20". */
export const toldTimes = ({ time }: EventHours): string[] => time.split('-').map((one) => one.trim().split(':', 2).join(':'));
/** "từ 12:00 đến 12:30 và từ 19:30 đến 20:00" */
export const toldHours = (events: readonly EventHours[]): string => events.map((one) => `từ ${toldTimes(one).join(' đến ')}`).join(' và ') || 'vào giờ khác';

/** The server's day: client and local server tell it by their clocks. */
interface ServerDay {
  nowMs: number;
  /** The midnight that began it. */
  midnightMs: number;
  weekday: number;
  serverDay: number;
}

const WEEK = 7;

interface Times {
  startTime: number;
  endTime: number;
}

/** The times that count now: of the event that runs, else of the one that was or will be today, else of the next within a week. */
export const hoursAt = (hours: EventHours, today: ServerDay): Times | undefined =>
  // The one of yesterday may run over midnight.
  timesOf(hours, today).find(({ startTime, endTime }) => startTime >= today.midnightMs || today.nowMs < endTime);

/** The next times that are still to come: in the evening they may be those of tomorrow. */
export const nextHoursAt = (hours: EventHours, today: ServerDay): Times | undefined => timesOf(hours, today).find(({ startTime }) => startTime > today.nowMs);

/** From yesterday on, for a week. */
function timesOf({ time, weekdays, serverdays }: EventHours, { midnightMs, weekday, serverDay }: ServerDay): Times[] {
  const [from, to] = time.split('-').map(msOf);
  return listOf(WEEK + 2, (i) => i - 1)
    .filter((day) => isAmong(weekdays, ((weekday + day - 1 + WEEK) % WEEK) + 1) && isAmong(serverdays, serverDay + day))
    .map((day) => {
      const startTime = midnightMs + day * DAY_MS + from;
      return { startTime, endTime: startTime + (to > from ? to - from : to - from + DAY_MS) };
    });
}

/** Whether a list such as "1-5,7" or "8-" names a number; no list names all. */
function isAmong(list: string | undefined, number: number): boolean {
  return !list || list.split(',').some((part) => {
    const [low, high = low] = part.split('-');
    return number >= Number(low) && (high === '' || number <= Number(high));
  });
}

const msOf = (time: string): number => time.split(':').reduce((ms, part, i) => ms + (Number(part) * 3_600_000) / 60 ** i, 0);
