/*
 * Each case is run through hoursAt and nextHoursAt with one made-up day, and the two results are
 * compared as hours counted from that day's midnight. Unless a case says otherwise the day is a
 * Wednesday, and its server day is 10, so weekday and server-day lists can be checked by hand.
 */
import { expect, test } from 'vitest';
import { DAY_MS } from '#game/utils/TimeUtils';
import { hoursAt, nextHoursAt } from './eventHours';

const HOUR = 3_600_000;
const [WEDNESDAY, THURSDAY] = [3, 4];

/** Hours of the present day at which it begins and ends: 24 and more are later days. `next`: those that are still to come, where they are others. */
test.each([
  { name: 'ended today, it still counts as today', hours: { time: '12:00:00-12:30:00' }, at: 20, then: [12, 12.5], next: [36, 36.5] },
  { name: 'over midnight it goes on', hours: { time: '23:00:00-01:00:00' }, at: 0.5, then: [-1, 1], next: [23, 25] },
  { name: 'and has then ended until the evening', hours: { time: '23:00:00-01:00:00' }, at: 1, then: [23, 25] },
  {
    name: 'that of a Wednesday goes on into Thursday',
    hours: { time: '23:00:00-01:00:00', weekdays: '1,3' },
    weekday: THURSDAY,
    at: 0.5,
    then: [-1, 1],
    next: [119, 121],
  },
  { name: 'the next day of the week', hours: { time: '12:00:00-12:30:00', weekdays: '1,5-7' }, at: 8, then: [60, 60.5] },
  { name: 'on Sunday', hours: { time: '12:00:00-12:30:00', weekdays: '7' }, at: 8, then: [108, 108.5] },
  { name: 'from a day of the server on', hours: { time: '12:00:00-12:30:00', serverdays: '12-' }, at: 8, then: [60, 60.5] },
  { name: 'no more on this server', hours: { time: '12:00:00-12:30:00', serverdays: '1-9' }, at: 8, then: undefined },
])('$name', ({ hours, weekday = WEDNESDAY, at, then, next = then }) => {
  const midnightMs = 100 * DAY_MS;
  const today = { nowMs: midnightMs + at * HOUR, midnightMs, weekday, serverDay: 10 };
  // Minus 1 is 23:00 of yesterday and 119 is 23:00 four days on, the Monday after a Thursday.
  // Where no time is found, undefined passes through unchanged and can be expected as such.
  const found = [hoursAt(hours, today), nextHoursAt(hours, today)].map((one) => one && [one.startTime, one.endTime].map((ms) => (ms - midnightMs) / HOUR));
  expect(found).toEqual([then, next]);
});
