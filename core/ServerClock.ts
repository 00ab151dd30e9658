import { CoreEvent } from './CoreEvent';
import { EventManager } from './EventManager';

const DAY = 86_400_000;
const HOUR = 3_600_000;
const MINUTE = 60_000;

/** What the device's own clock says: for what is told to others, or compared with nothing else. */
export const deviceTime = (): number => Date.now();

/** The server's time, whatever the device shows: features take "now", days and hours from here. */
export class ServerClock {
  /** The device's zone as the host gives it: minutes, positive west of Greenwich. */
  localTimeZone = new Date().getTimezoneOffset();
  private givenTime = Date.now();
  private givenAt = performance.now();
  private clockSeen = false;
  private zone = -new Date().getTimezoneOffset();
  private hourTime = 0;
  private openDay = 0;
  private mixDay = 0;
  /** Of opening and merge, which do not change, for rules that ask for their day all the time. */
  private readonly midnights = new Map<number, { zone: number; time: number }>();
  /** The last day, hour and minute that were told, since the epoch. */
  private day = -1;
  private hour = -1;
  private minute = -1;
  private toldUntil = 0;

  /** When the server opened, packed YYMMDDhhmm; 0 while unknown. */
  openServerTime = 0;
  /** When servers were merged, packed YYMMDDhhmm; 0 when they were not. */
  mixServerTime = 0;
  /** Called before a new hour or day is announced: owners of daily state put it right before anybody looks. */
  beforeTick: (tick: 'hour' | 'day') => void = () => {};

  /** Ms since the epoch. Before the server's first tick it is the device's. */
  get serverTime(): number {
    return this.givenTime + (performance.now() - this.givenAt);
  }
  set serverTime(ms: number) {
    this.givenTime = ms;
    this.givenAt = performance.now();
    // The jump from the device's clock is no change of day; a day that ended while the connection was lost is one.
    if (!this.clockSeen) this.forgetTicks();
    this.clockSeen = true;
  }

  /** Minutes, positive east of Greenwich. */
  get serverTimeZone(): number {
    return this.zone;
  }
  set serverTimeZone(minutes: number) {
    if (minutes !== this.zone) this.forgetTicks();
    this.zone = minutes;
  }

  /** The opening time with its hour and minute. */
  get openServerHourTime(): number {
    return this.hourTime || this.openServerTime;
  }
  set openServerHourTime(packed: number) {
    this.hourTime = packed;
  }

  /** Day of the server's life, 1 on its opening day. */
  get openServerDay(): number {
    if (this.openServerTime) this.openDay = this.dayCount(this.openServerTime);
    return this.openDay;
  }

  /** Day since the merge, 1 on its day. */
  get mixServerDay(): number {
    if (this.mixServerTime) this.mixDay = this.dayCount(this.mixServerTime);
    return this.mixDay;
  }

  get todayIndex(): number {
    return this.openServerDay;
  }

  /** The midnight that begins the day `days` days after today. */
  getTargetTime(days: number): number {
    return this.midnight(this.serverTime) + days * DAY;
  }

  /** The midnight that begins the day `days` days after the opening day. */
  getCurToServerTime(days: number): number {
    return this.packedMidnight(this.openServerTime) + days * DAY;
  }

  getTomorrowTime(): number {
    return this.getTargetTime(1);
  }

  /** The instant of a packed YYYYMMDDhhmm text. */
  millSecondByTimeString(packed: string | number, inServerZone = true): number {
    const value = Number(packed);
    if (value === 0) return 0;
    const civil = Date.UTC(
      Math.floor(value / 1e8), (Math.floor(value / 1e6) % 100) - 1, Math.floor((value % 1e6) / 1e4),
      Math.floor((value % 1e4) / 100), value % 100,
    );
    return civil - (inServerZone ? this.zone : -this.localTimeZone) * MINUTE;
  }

  private midnight(time: number): number {
    const offset = this.zone * MINUTE;
    return Math.floor((time + offset) / DAY) * DAY - offset;
  }

  private packedMidnight(packed: number): number {
    const known = this.midnights.get(packed);
    if (known?.zone === this.zone) return known.time;
    const time = this.midnight(this.millSecondByTimeString(2000 * 1e8 + packed));
    this.midnights.set(packed, { zone: this.zone, time });
    return time;
  }

  private dayCount(packed: number): number {
    return Math.ceil((this.serverTime - this.packedMidnight(packed)) / DAY);
  }

  // ---- ticks of the server's clock ----

  private forgetTicks(): void {
    this.day = -1;
    this.hour = -1;
    this.minute = -1;
    this.toldUntil = 0;
  }

  /** Announces new hours, tens of minutes and days. Called once a second. */
  protected tick(): void {
    const events = EventManager.Inst();
    const time = this.serverTime;
    // The server gives whole seconds, and a slow line brings them late: a clock put back over midnight must not begin the day again.
    if (time < this.toldUntil && time > this.toldUntil - HOUR) return;
    this.toldUntil = time;
    // Counted since the epoch: a page that wakes after a month to the minute has missed as much as any other.
    const [day, hour, minute] = [DAY, HOUR, MINUTE].map((length) => Math.floor((time + this.zone * MINUTE) / length));
    const first = this.day === -1;
    const [newDay, newHour, newMinute] = [day !== this.day, hour !== this.hour, minute !== this.minute];
    this.day = day;
    this.hour = hour;
    this.minute = minute;
    if (first) return;
    if (newHour) {
      this.beforeTick('hour');
      events.dispatch(CoreEvent.time_hours_change, hour % 24);
    }
    if (newMinute && minute % 10 === 0) events.dispatch(CoreEvent.time_mins_change, [hour % 24, minute % 60]);
    if (newDay) {
      this.beforeTick('day');
      events.dispatch(CoreEvent.gameMidNight);
    }
  }
}
