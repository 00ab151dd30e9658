/*
 * Checks which events are listed or told, and how their times read, on a handful of made-up events
 * that differ in their seconds until opening and in whether they run.
 */
import { expect, test } from 'vitest';
import { barTime, endsAt, nextEvent, nextEvents, type Noticed, opensAt, tellable } from './notices';

/**
 * Only `time` is filled in of the config, since nothing else of it is read here.
 */
const event = (openOverTime: number, isOpen = false): Noticed => ({
  isOpen,
  openOverTime,
  endOverTime: 4354,
  config: { time: '20:00:00-20:30:00' } as Noticed['config'],
});
const [evening, soon, later, ended, tomorrow, runs] = [event(9000), event(600), event(601), event(-5), event(50_000), event(-60, true)];
const LEFT_TODAY = 20_000;

// Ended (-5) and tomorrow (50000, beyond the 20000 left) drop out. The running one moves to the
// front, the others keep their order, and `later` is cut as the fourth.
test('what runs, then what comes today is listed, three at most; the bar tells of what runs, or comes first', () => {
  expect(nextEvents([ended, tomorrow, evening, soon, later, runs], LEFT_TODAY)).toEqual([runs, evening, soon]);
  expect([nextEvent([evening, soon, runs], LEFT_TODAY), nextEvent([evening, soon], LEFT_TODAY), nextEvent([ended, tomorrow], LEFT_TODAY)]).toEqual([
    runs,
    soon,
    undefined,
  ]);
});

// With evening still to come, the player's own list stands although another event runs. With only
// an ended one left, all events are searched and the running one is found.
test('while any event runs nobody reads that the day is over', () => {
  const own = (...mine: Noticed[]) => nextEvent(tellable([ended, runs, evening], (one) => mine.includes(one), LEFT_TODAY), LEFT_TODAY);
  expect([own(ended, evening), own(ended)]).toEqual([evening, runs]);
});

// The limit is inclusive: 600 seconds read as a countdown, 601 as the opening hour. The 4354
// seconds to the end are 1 hour, 12 minutes and 34 seconds.
test('ten minutes before an event its seconds are counted; of one that runs the end is told', () => {
  expect([opensAt(soon), opensAt(later), barTime(runs), endsAt(runs)]).toEqual(['10:00', '20:00', '01:12:34 kết thúc', 'Kết thúc 20:30']);
});
