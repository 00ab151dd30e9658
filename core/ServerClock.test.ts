/*
 * Drives ServerClock through midnights, sleeps, corrections and a zone change, and compares what
 * it announces. Each case brings a new clock from the device's time to 23:59:58 server time, makes
 * its own change, then checks the collected list. The hook and the shared event manager's
 * listeners write to that one list, so their order is tested too.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from './EventManager';
import { ServerClock } from './ServerClock';

const [SECOND, HOUR, DAY] = [1000, 3_600_000, 86_400_000];
/**
 * With ZONE added this is 23:59:58, so the second tick from here lands on 00:00:00.
 */
const EVENING = Date.UTC(2026, 2, 1, 16, 59, 58);
const ZONE = 7 * 60;

beforeEach(() => vi.useFakeTimers({ toFake: ['performance', 'Date'], now: Date.UTC(2030, 0, 1) }));
afterEach(() => vi.useRealTimers());

const announced = ['time_hours_change', 'time_mins_change', 'gameMidNight'];

/** It looks at itself once a second, as long as the device is awake. */
class Clock extends ServerClock {
  readonly heard: string[] = [];

  constructor() {
    super();
    this.beforeTick = (what) => void this.heard.push(`first ${what}`);
    // Flattening spreads an hour and minute pair; trimming drops the space that a missing value
    // leaves behind gameMidNight.
    for (const name of announced) EventManager.Inst().listen(name, this, (value: unknown) => this.heard.push([name, value].flat().join(' ').trim()));
  }

  run(seconds: number): void {
    for (let i = 0; i < seconds; i++) {
      vi.advanceTimersByTime(SECOND);
      this.tick();
    }
  }
}

const midnight = ['first hour', 'time_hours_change 0', 'time_mins_change 0 0', 'first day', 'gameMidNight'];

/** From two seconds before midnight on. */
test.each<[string, (clock: Clock) => void, string[]]>([
  ['a second before midnight nothing is new', (clock) => clock.run(1), []],
  ['midnight comes once, whatever keeps daily state before all others', (clock) => clock.run(60), midnight],
  ['a clock that the server puts back over midnight does not begin the day again', (clock) => {
    clock.run(3);
    // Three ticks had reached 00:00:01. The next one reads 00:00:00, less than an hour back, and
    // is skipped.
    clock.serverTime = EVENING + SECOND;
    clock.run(5);
  }, midnight],
  ['the device slept over midnight, and its own clock with it: the server tells', (clock) => {
    clock.serverTime = EVENING + 8.5 * HOUR;
    clock.run(1);
  }, ['first hour', 'time_hours_change 8', 'first day', 'gameMidNight']],
  ['the device slept, but its clock went on', (clock) => {
    vi.advanceTimersByTime(8.5 * HOUR);
    clock.run(1);
  }, ['first hour', 'time_hours_change 8', 'first day', 'gameMidNight']],
  ['a device that wakes a month later to the minute has missed a midnight, too', (clock) => {
    // The tick reads 23:59:58 again, so only counts since the epoch can differ.
    clock.serverTime = EVENING + 31 * DAY - SECOND;
    clock.run(1);
  }, ['first hour', 'time_hours_change 23', 'first day', 'gameMidNight']],
  ['it slept within the evening', (clock) => {
    // More than an hour back, so the tick is accepted and 20:59:59 becomes the new base.
    clock.serverTime = EVENING - 3 * HOUR;
    clock.run(1);
    clock.heard.length = 0;
    clock.serverTime = EVENING - 1.9 * HOUR;
    clock.run(1);
  }, ['first hour', 'time_hours_change 22']],
  ['each ten minutes are told', (clock) => {
    clock.run(2);
    clock.heard.length = 0;
    clock.run(1250);
  }, ['time_mins_change 0 10', 'time_mins_change 0 20']],
  ['another zone is no new day', (clock) => {
    clock.serverTimeZone = 9 * 60;
    clock.run(1);
  }, []],
])('%s', (_name, happens, heard) => {
  const clock = new Clock();
  // The device is years ahead: that the server corrects it is no new day.
  clock.run(1);
  clock.serverTimeZone = ZONE;
  clock.serverTime = EVENING - SECOND;
  // Lands on EVENING and announces nothing: the first server time cleared the earlier ticks, so
  // this one only records.
  clock.run(1);
  happens(clock);
  expect(clock.heard).toEqual(heard);
  for (const name of announced) EventManager.Inst().cancel(name, clock);
});
