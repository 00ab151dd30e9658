import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from './StringUtils';
import { twoDigits } from './twoDigits';

/** An instant as the server's calendar and clock show it. */
interface ServerDate {
  year: number;
  /** From 1. */
  month: number;
  day: number;
  /** Sunday is 0. */
  weekday: number;
  hour: number;
  min: number;
  sec: number;
}

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;
export const DAY_MS = 86_400_000;
/** Days are counted in UTC+8, wherever the server stands. */
const DAYS_EAST_MS = 8 * HOUR * 1000;
const UNITS = [DAY, HOUR, MINUTE];

const unit = (index: number) => StringTable.SYS_TIME_TO_DDHHMMSS[index];
const clockText = (hour: number, minute: number, second: number) => `${twoDigits(hour)}:${twoDigits(minute)}:${twoDigits(second)}`;

/** How the server and the tables pack a date into a decimal number. Years of two digits count from 2000; a time alone is one of today. */
export type PackedDate = 'YYMMDD' | 'YYMMDDhh' | 'YYMMDDhhmm' | 'YYYYMMDD' | 'YYYYMMDDhhmmss' | 'hhmmss';
/** What a text shows of an instant. */
type ShownDate = 'date' | 'hour' | 'dateTime' | 'time' | 'monthDay' | 'monthDayTime';

/** The packed fields as if they were UTC. */
function unpack(value: number, format: PackedDate): number {
  let rest = value;
  const take = (name: string, size = 100): number => {
    if (!format.includes(name)) return 0;
    const field = rest % size;
    rest = Math.floor(rest / size);
    return field;
  };
  const [sec, min, hour] = [take('ss'), take('mm'), take('hh')];
  const today = format === 'hhmmss' ? TimeUtils.timesToZone() : undefined;
  const [day, month] = today ? [today.day, today.month] : [take('DD'), take('MM')];
  const year = today?.year ?? (take('YYYY', 1e4) || 2000 + take('YY'));
  return Date.UTC(year, month - 1, day, hour, min, sec);
}

/** Days, hours and so on down to `last` as number and word, leaving out what is zero. */
function parts(seconds: number, last: number, minuteWord = unit(2)): string {
  const amounts = [Math.floor(seconds / DAY), Math.floor(seconds / HOUR) % 24, Math.floor(seconds / MINUTE) % 60, Math.floor(seconds) % 60];
  let text = '';
  for (let i = 0; i <= last; i++) if (amounts[i]) text += `${amounts[i]}${i === 2 ? minuteWord : unit(i)}`;
  return text.trimEnd();
}

/**
 * Times as texts, and packed decimal dates as instants. Dates from the server and from the tables are the server's wall
 * clock, and so are the dates that are shown, whatever zone the device is in.
 */
export const TimeUtils = {
  /** The instant of a packed date; "0" is no date and gives 0. */
  millSecondByTimeString(text: string | number, format: PackedDate = 'YYMMDDhhmm'): number {
    return String(text) === '0' ? 0 : unpack(Number(text), format) - Common.timMgr.serverTimeZone * 60_000;
  },

  /** The server's calendar and clock at an instant, by default now. */
  timesToZone(ms?: number): ServerDate {
    const clock = Common.timMgr;
    return fieldsAt(Number.isFinite(ms) ? (ms as number) : clock.serverTime, clock.serverTimeZone);
  },

  timestampTostring(ms: number, shown: ShownDate = 'dateTime'): string {
    if (!ms) return '--:--:--';
    const { year, month, day, hour, min, sec } = TimeUtils.timesToZone(ms);
    const time = clockText(hour, min, sec);
    if (shown === 'time') return time;
    if (shown === 'hour') return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDDHH, year, month, day, hour);
    if (shown === 'date') return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDD, year, month, day);
    if (shown === 'monthDay') return StringUtils.format(StringTable.SYS_DATE_FORMAT_MMDD, month, day);
    if (shown === 'monthDayTime') return StringUtils.format(StringTable.SYS_DATE_FORMAT_MMDDHHmm, month, day, twoDigits(hour), twoDigits(min));
    return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDDHHMMSS, year, month, day, time);
  },

  timeTostring(packed: string | number, format?: PackedDate, shown?: ShownDate): string {
    return TimeUtils.timestampTostring(TimeUtils.millSecondByTimeString(packed, format), shown);
  },

  /** Days since the epoch as a fraction; floored, they number the calendar days of UTC+8. */
  getTotalDays(date: Date | number): number {
    return (Number(date) + DAYS_EAST_MS) / DAY_MS;
  },

  /** The days from the second instant to the first, as a fraction. */
  getBetweenDays(ms1: number, ms2: number): number {
    return TimeUtils.getTotalDays(ms1) - TimeUtils.getTotalDays(ms2);
  },

  // ---- Durations, in seconds

  /** 1 ngày 2 giờ 3 phút 4 giây without what is zero. */
  timeSecTostring(seconds: number, shortMinute = false): string {
    return seconds < 1 ? `${unit(3)} 0`.trimStart() : parts(seconds, 3, shortMinute ? StringTable.MIN : undefined);
  },

  /** Down to hours. */
  timeSecTostring3(seconds: number): string {
    return seconds < 1 ? `0${unit(3)}` : parts(seconds, 1);
  },

  /** How long something still takes: down to minutes, the last one to its end. */
  timeLeft(seconds: number): string {
    return parts(Math.max(seconds, MINUTE), 2);
  },

  /** One number with one word: in the unit asked for (a day, an hour or a minute), below it in the largest that fits. `words`: what the units are called. */
  toOneFormatTime(seconds: number, most = DAY, words: readonly string[] = StringTable.SYS_TIME_TO_DDHHMMSS): string {
    for (let i = Math.max(UNITS.indexOf(most), 0); i < UNITS.length; i++) {
      if (seconds >= UNITS[i]) return `${Math.floor(seconds / UNITS[i])}${words[i]}`.trimEnd();
    }
    return `${Math.floor(seconds)}${words[3]}`;
  },

  /** Minutes and seconds, two digits each: from 100 minutes on the hundreds are lost. */
  formatTimeSec(seconds: number): string {
    return `${twoDigits(Math.floor(seconds / MINUTE) % 100)}:${twoDigits(Math.floor(seconds % MINUTE))}`;
  },

  /** The same with all minutes. */
  formatTimeSec2(seconds: number): string {
    return `${twoDigits(Math.floor(seconds / MINUTE))}:${twoDigits(Math.floor(seconds % MINUTE))}`;
  },

  // ---- Durations, in milliseconds

  /** 01:02:03; hours start again after a day. */
  timeMSTostring(ms: number): string {
    const seconds = Math.floor(ms / 1000);
    return clockText(Math.floor(seconds / HOUR) % 24, Math.floor(seconds / MINUTE) % 60, seconds % 60);
  },

  /** 25:02:03, all hours; 0 is no time. */
  timeMSTostring2(ms: number): string {
    if (!ms) return '--:--:--';
    const seconds = Math.floor(ms / 1000);
    return clockText(Math.floor(seconds / HOUR), Math.floor(seconds / MINUTE) % 60, seconds % 60);
  },

  timeMsTostring3(ms: number): string {
    if (!ms) return `0${unit(3)}`;
    const seconds = Math.floor(ms / 1000);
    return `${Math.floor(seconds / HOUR)}${unit(1)}${Math.floor(seconds / MINUTE) % 60}${unit(2)}${seconds % 60}${unit(3)}`;
  },

  timeMsTostring4(ms: number): string {
    return `${Math.floor((ms || 0) / 1000)}${unit(3)}`;
  },
};

function fieldsAt(ms: number, minutesEast: number): ServerDate {
  const shifted = new Date(ms + minutesEast * 60_000);
  return {
    year: shifted.getUTCFullYear(),
    month: shifted.getUTCMonth() + 1,
    day: shifted.getUTCDate(),
    weekday: shifted.getUTCDay(),
    hour: shifted.getUTCHours(),
    min: shifted.getUTCMinutes(),
    sec: shifted.getUTCSeconds(),
  };
}
