import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { LocalDate, twoDigits } from './LocalDate';
import { StringUtils } from './StringUtils';

/** An instant as the server's calendar and clock show it. */
export interface ServerDate {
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
const UNITS = [DAY, HOUR, MINUTE];

const unit = (index: number) => StringTable.SYS_TIME_TO_DDHHMMSS[index];
const clockText = (hour: number, minute: number, second: number) => `${twoDigits(hour)}:${twoDigits(minute)}:${twoDigits(second)}`;

// One record serves every parse and format; nothing is kept in it beyond a call.
const shared = new LocalDate();

/** Cuts a packed decimal date into its fields. */
function unpack(value: number, format: number): LocalDate {
  const digits = (from: number, size = 100) => Math.floor(value / from) % size;
  const today = format === 3 ? TimeUtils.timesToZone() : undefined;
  const [year, month, day, hour, min, sec] =
    format === 6 ? [digits(1e10, 1e4), digits(1e8), digits(1e6), digits(1e4), digits(100), digits(1)]
    : format === 4 ? [2000 + digits(1e6), digits(1e4), digits(100), digits(1), 0, 0]
    : format === 2 ? [digits(1e4, 1e4), digits(100), digits(1), 0, 0, 0]
    : format === 1 ? [2000 + digits(1e4), digits(100), digits(1), 0, 0, 0]
    : today ? [today.year, today.month, today.day, Math.floor(value / 1e4), digits(100), digits(1)]
    : [2000 + digits(1e8), digits(1e6), digits(1e4), digits(100), digits(1), 0];
  return assign(shared, { year, month, day, hour, min, sec });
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
 *
 * Packed dates: 6 YYYYMMDDhhmmss, 5 YYMMDDhhmm, 4 YYMMDDhh, 2 YYYYMMDD, 1 YYMMDD, 3 hhmmss of today.
 */
export const TimeUtils = {
  /** The zone of the day counts below, in hours, positive west of Greenwich. */
  localTimeZone: -8,

  /** The instant of a packed date; "0" is no date and gives 0. */
  millSecondByTimeString(text: string | number, format = 5, inServerZone = true): number {
    if (String(text) === '0') return 0;
    const { year, month, day, hour, min, sec } = unpack(Number(text), format);
    const clock = Common.timMgr;
    const minutesEast = inServerZone ? clock.serverTimeZone : -clock.localTimeZone;
    return Date.UTC(year, month - 1, day, hour, min, sec) - minutesEast * 60_000;
  },

  /** The server's calendar and clock at an instant, by default now. */
  timesToZone(ms?: number): ServerDate {
    const clock = Common.timMgr;
    return fieldsAt(Number.isFinite(ms) ? (ms as number) : clock.serverTime, clock.serverTimeZone);
  },

  /** A date text: 5 date and time, 4 date and hour, 1 date, 3 time, 7 month and day, 8 the same with hour and minute. */
  timestampTostring(ms: number, format = 5, inServerZone = true): string {
    if (!ms) return '--:--:--';
    const clock = Common.timMgr;
    const { year, month, day, hour, min, sec } = fieldsAt(ms, inServerZone ? clock.serverTimeZone : -clock.localTimeZone);
    const time = clockText(hour, min, sec);
    if (format === 3) return time;
    if (format === 4) return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDDHH, year, month, day, hour);
    if (format === 1) return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDD, year, month, day);
    if (format === 7) return StringUtils.format(StringTable.SYS_DATE_FORMAT_MMDD, month, day);
    if (format === 8) return StringUtils.format(StringTable.SYS_DATE_FORMAT_MMDDHHmm, month, day, twoDigits(hour), twoDigits(min));
    return StringUtils.format(StringTable.SYS_DATE_FORMAT_YYYYMMDDHHMMSS, year, month, day, time);
  },

  timeTostring(packed: string | number, inFormat = 5, outFormat = 5): string {
    return TimeUtils.timestampTostring(TimeUtils.millSecondByTimeString(packed, inFormat), outFormat);
  },

  /** A packed date read as the device's wall clock. */
  timeToDate(packed: string | number, format = 5): Date {
    return new Date(TimeUtils.millSecondByTimeString(packed, format, false));
  },

  /** Milliseconds since midnight of an hhmmss text. */
  timeToNumber(packed: string | number, format = 3): number {
    if (format !== 3) return 0;
    const value = Number(packed);
    return (Math.floor(value / 1e4) * HOUR + (Math.floor(value / 100) % 100) * MINUTE + (value % 100)) * 1000;
  },

  /** A YYYYMMDDhhmmss number as 2024/3/5 07:04:09. */
  timeTostring1(packed: string | number): string {
    return unpack(Number(packed), 6).tostring();
  },

  /** Days since the epoch as a fraction; floored, they number the calendar days of UTC+8. */
  getTotalDays(date: Date | number): number {
    return (Number(date) - TimeUtils.localTimeZone * HOUR * 1000) / DAY_MS;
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

  /** Down to minutes. */
  timeSecTostring2(seconds: number): string {
    return seconds < 1 ? `0${unit(3)}` : parts(seconds, 2);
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

  /** An instant on the device's clock: [7 giờ 4 phút 9 giây]. */
  timeMsTostring2(ms: number): string {
    if (!ms) return `0${unit(3)}`;
    const { hour, min, sec } = shared.init(ms);
    return `[${hour}${unit(1)}${min}${unit(2)}${sec}${unit(3)}]`;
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
