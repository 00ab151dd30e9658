/*
 * Drives the client's shared services by hand: pools that lend objects, the event bus, calls put
 * off to the end of a frame, the clock and the developer's figures. Fake timers stand in for the
 * machine's clock and `frames.step` plays a frame, so nothing waits for real time. The bus and the
 * clock that come from `Inst()` live on from test to test, with their listeners, server time and
 * frame counts. That is why tests restart the count of frames or cancel a name before the next one
 * begins.
 */
import { afterAll, describe, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { CallLater } from './CallLater';
import { CommonPool } from './CommonPool';
import { Dictionary } from './Dictionary';
import { DStatUI } from './DStatUI';
import { named } from './EName';
import { EventManager } from './EventManager';
import { LinkListPool } from './LinkListPool';
import { PerformanceParam } from './PerformanceParam';
import { TimerManager } from './TimerManager';

// Before the game's own clock is made: it would begin with the time that the machine took to come here.
vi.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
afterAll(() => void vi.useRealTimers());

class Record {
  /**
   * The pool throws for a class whose objects lack this field. Within this module the class also
   * hides TypeScript's own `Record` type.
   */
  cacheStatus = 0;
}

test('scripts of a page find each service under its name', async () => {
  // Loading the index has the side effect that is checked here: it puts `core` on `globalThis`.
  await import('./index');
  const { core } = globalThis as unknown as { core: object };
  // Sorting goes by character code, so `DStatUI` stands before `Dictionary`, and the lower-case
  // `named` comes last. A value that the services newly export has to be added to this text.
  expect(Object.keys(core).sort().join(' ')).toBe(
    'AtlasInfoManager CallLater CommonPool CoreEName DStatUI Dictionary Dictionary1 Dictionary2 Dictionary3 EnumActor EnumPath EventManager FileTag HTMLDivCustom ' +
      'LinkListPool LoadManager LoadTask LoadUI PerformanceParam Session TimerManager TrackingManager WebParam WordFilter WorkerMain named',
  );
});

test('who fails stops nobody, not even where the failure cannot be told', () => {
  const [timers, bus, heard] = [TimerManager.Inst(), EventManager.Inst(), [] as string[]];
  // Reporting a failure can fail as well, so whoever calls the handlers has to survive both
  // errors.
  vi.spyOn(console, 'error').mockImplementation(() => {
    throw new Error('a console that fails');
  });
  // Without a prototype it has no name to report.
  const nobody = Object.create(null) as object;
  const fail = (): void => {
    throw new Error('fail');
  };
  bus.listen(named('told'), heard, () => heard.push('bus'));
  // The bus calls the newest first, so the failing handler, registered second, runs before the
  // good one and could stop it.
  bus.listen(named('told'), nobody, fail);
  timers.setTimeout(heard, () => heard.push('timer'), 100);
  timers.setTimeout(nobody, fail, 100);
  timers.frameOnce(heard, () => heard.push('frame'), 1);
  timers.frameOnce(nobody, fail, 1);
  frames.once(1, nobody, fail);
  frames.once(1, heard, () => heard.push('frames'));
  bus.dispatch(named('told'));
  // Twenty frames of 20 ms make 400 ms, enough for the timers of 100 ms and for the calls after
  // one frame.
  for (let i = 0; i < 20; i++) {
    vi.advanceTimersByTime(20);
    frames.step(20);
  }
  // Sorted, because the order among the four services is of no concern; a handler that ran twice
  // or not at all would still show.
  expect(heard.sort()).toEqual(['bus', 'frame', 'frames', 'timer']);
  bus.cancel('told');
  vi.restoreAllMocks();
});

describe('pools', () => {
  test('a ring fills first, hands back in order, grows, and never holds more than it lent', () => {
    const pool = new CommonPool(Record, 2, 3, 1);
    const first = pool.request();
    pool.release(first);
    // `first` is back already, yet the pool makes a second object before it lends one again; the
    // request after this one gets `first`.
    const second = pool.request();
    expect(second).not.toBe(first);
    expect(pool.request()).toBe(first);
    const third = pool.request();
    // The fourth request finds nothing to lend, so the pool grows from 2 to 3, and three objects
    // are out.
    expect([pool.size, pool.count]).toEqual([3, 3]);
    const extra = pool.request();
    // At its limit of 3 the pool still serves the caller, but the count of lent objects stays at
    // 3.
    expect([extra.cacheStatus, pool.count]).toEqual([1, 3]);
    // `extra` comes back twice and counts once: 3 falls to 2, then to 1 with `third` and to 0 with
    // `second`. The next two requests get `extra` and `third`, in the order of their return.
    for (const record of [extra, extra, third, second]) pool.release(record);
    expect([pool.count, pool.request(), pool.request()]).toEqual([0, extra, third]);
    for (const record of [extra, third, first]) pool.release(record);
    // `second`, `extra` and `third` are back by now, so `first` is one more than the three that
    // were counted as lent.
    expect(first.cacheStatus).toBe(3);
    expect(() => new CommonPool(Object as never).request()).toThrow('result not has property cacheStatus which ts use CommonPool');
  });

  test('heavy objects: strangers and surplus are destroyed, unused ones age away', () => {
    let destroyed = 0;
    class Actor {
      destroy(): void { destroyed += 1; }
    }
    const pool = new LinkListPool<Actor>(Actor, 1, 5000);
    pool.release(new Actor());
    // This actor was not lent by the pool, so it is destroyed at once instead of being taken in.
    expect(destroyed).toBe(1);
    const [a, b] = [pool.request(), pool.request()];
    pool.release(a);
    pool.release(a);
    pool.release(b);
    // The second return of `a` changes nothing. `b` finds the single place taken and is destroyed,
    // which makes two with the stranger.
    expect([destroyed, pool.size]).toEqual([2, 1]);
    const empty = vi.fn();
    pool.on('ClearComplete', null, empty);
    pass(5000);
    // After 5000 ms unused `a` goes too. The pool is then empty and says so once.
    expect([destroyed, pool.size, empty.mock.calls.length]).toEqual([3, 0, 1]);
    pool.destroy();
    // What came back is lent to one alone.
    const large = new LinkListPool<Actor>(Actor, 5);
    const lent = [large.request(), large.request()];
    for (const actor of lent) large.release(actor);
    // A set drops duplicates: had the pool lent one actor to both callers, it would hold one
    // member and not two.
    expect([new Set([large.request(), large.request()]), large.size]).toEqual([new Set(lent), 0]);
    // One that has changed on loan is counted where it belongs now.
    const [before, after] = [new LinkListPool<Actor>(Actor, 5), new LinkListPool<Actor>(Actor, 5)];
    const changed = before.request();
    after.adopt(changed, before);
    // Read now, because the release below changes the answer. The loan has moved, so `before`
    // waits for nothing while `after` still has one object out.
    const isCounted = [before.clearComplete, after.clearComplete];
    after.release(changed);
    // The values are read from left to right: the request lends `changed` again, therefore `after`
    // is not clear at the end.
    expect([isCounted, after.request(), after.clearComplete]).toEqual([[true, false], changed, false]);
  });

  test('objects are keys by identity, and a value of 0 is still one entry', () => {
    const dictionary = new Dictionary<object | string, number>();
    const key = { id: 1 };
    dictionary.set(key, 0);
    dictionary.set(key, 5);
    dictionary.set({ ...key }, 6);
    dictionary.set('constructor', 7);
    // Three entries: `key`, whose second value replaced the 0; its copy, equal in content but
    // another object; and 'constructor'. Names that plain objects inherit, such as 'toString',
    // must not pass for entries.
    expect([dictionary.count, dictionary.get(key), dictionary.has('toString')]).toEqual([3, 5, false]);
    dictionary.remove(key);
    expect([dictionary.count, dictionary.has(key)]).toEqual([2, false]);
    const numbers = new Dictionary<number | string, string>();
    for (const id of [5, 6]) numbers.set(id, 'kept');
    numbers.remove('5');
    // The text '5' removes the number 5, and the key that is left comes back as a number, not as a
    // text.
    expect(numbers.keys).toEqual([6]);
  });
});

describe('event bus', () => {
  // A bus of its own, so that `listenerCount` can be expected to return to 0.
  const bus = new EventManager();

  test('newest first; who comes during a dispatch waits, who leaves is not called, who fails stops nobody', () => {
    const heard: string[] = [];
    const say = (word: string) => () => void heard.push(word);
    const [a, b, late] = [say('a'), say('b'), say('late')];
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    bus.listen('x', null, a);
    bus.listen('x', null, b);
    bus.listen('x', null, () => { throw new Error('broken'); });
    bus.listen('x', null, function self(): void {
      heard.push('self');
      bus.cancel('x', null, self);
      bus.cancel('x', null, b);
      bus.listen('x', null, late);
    });
    bus.dispatch('x');
    // `self` runs first as the newest, removes itself and `b`, and adds `late`. The broken handler
    // fails, `b` is skipped although it was there when the dispatch began, and `a` still hears.
    expect(heard).toEqual(['self', 'a']);
    bus.dispatch('x');
    // In the second dispatch `late` is the newest; `self` and `b` are gone.
    expect(heard).toEqual(['self', 'a', 'late', 'a']);
    bus.cancel('x');
    expect(bus.listenerCount).toBe(0);
    vi.restoreAllMocks();
  });

  test('who is cancelled goes alone: one of his handlers, all of his, or all of the name', () => {
    const heard: string[] = [];
    const people = ['Lan', 'Minh'].map((name) => ({ name }));
    function first(this: { name: string }): void { heard.push(`${this.name} 1`); }
    function second(this: { name: string }): void { heard.push(`${this.name} 2`); }
    // Registers all four pairs of person and handler, cancels as given, and returns who still
    // hears. Registering again restores what the call before removed and doubles nothing, so the
    // calls below don't depend on one another.
    const hears = (...given: [caller?: object, handler?: unknown]): string => {
      for (const one of people) for (const handler of [first, second]) bus.listen('x', one, handler);
      bus.cancel('x', ...given);
      heard.length = 0;
      bus.dispatch('x');
      return [...heard].sort().join();
    };
    const [lan] = people;
    // An omitted caller or handler matches anyone: `undefined` with `first` takes that handler
    // from both people, and no argument at all empties the name. A caller who never listened
    // removes nobody.
    expect([hears(lan, first), hears(lan), hears(undefined, first), hears({}), hears()]).toEqual([
      'Lan 2,Minh 1,Minh 2', 'Minh 1,Minh 2', 'Lan 2,Minh 2', 'Lan 1,Lan 2,Minh 1,Minh 2', '',
    ]);
  });

  test('one registration per caller and handler, for as many calls as asked, also across nested dispatches', () => {
    const level = named<[level: number]>('level');
    const handler = vi.fn((value: number) => { if (value < 3) bus.dispatch(level, value + 1); });
    bus.listen(level, null, handler, 2);
    // The same pair without a number must not become a second, unlimited registration; otherwise
    // the 9 below would be heard.
    bus.listen(level, null, handler);
    bus.dispatch(level, 1);
    bus.dispatch(level, 9);
    // The handler dispatches from within itself: 1 leads to 2 and 2 to 3. These nested calls use
    // up the registration, so 9 reaches nobody.
    expect(handler.mock.calls.map(([value]) => value)).toEqual([1, 2, 3]);
    // @ts-expect-error what a notification carries is checked
    bus.listen(level, null, (_text: string) => undefined);
    // The handler of the wrong type was really registered, since types are gone at run time;
    // cancelling the name removes it too.
    bus.cancel(level);
    expect(bus.listenerCount).toBe(0);
  });
});

/**
 * Lets time pass as a single frame, however long. The timers and the date move first, so the
 * frame's work already finds the new time.
 */
function pass(ms: number): void {
  vi.advanceTimersByTime(ms);
  frames.step(ms);
}

test('calls for the end of the frame all run, those asked for meanwhile too; one can be brought forward', () => {
  const heard: string[] = [];
  const say = (word: string): void => void heard.push(word);
  CallLater.callLater(null, say, ['a']);
  CallLater.callLater(null, say, ['b']);
  CallLater.callLater(null, () => CallLater.callLater(null, say, ['late']));
  CallLater.runCallLater(null, say);
  // The entry brought forward is the later one, with 'b'. It also stays in the queue, which is why
  // 'b' is heard again at the end of the frame.
  expect(heard).toEqual(['b']);
  // 'late' is asked for while the queue is being worked off. Two frames leave open in which of
  // them it runs; what counts is that it is not lost and comes last.
  frames.step(16);
  frames.step(16);
  expect(heard).toEqual(['b', 'a', 'b', 'late']);
});

describe('clock', () => {
  const timers = TimerManager.Inst();

  test('tasks run in passes, end by themselves and by hand, and get their values one by one', () => {
    const calls: unknown[][] = [];
    const note = (...values: unknown[]): void => void calls.push(values);
    // The array is one value: `note` gets [1, 2] as its single argument, hence the double brackets
    // in the expected list.
    timers.setTimeout(null, note, 0, [1, 2]);
    // The interval ends itself from within its own call. The second pass of 500 ms shows that it
    // does not come back.
    const id = timers.setInterval(null, () => { note('tick'); timers.clearTask(id); }, 100);
    // An unknown number is allowed and must end none of the waiting tasks.
    timers.clearTask(-1);
    expect(calls).toEqual([]);
    pass(16);
    pass(500);
    pass(500);
    expect(calls).toEqual([[[1, 2]], ['tick']]);
    timers.frameOnce(null, note, 2, 'frame');
    pass(16);
    expect(calls).toHaveLength(2);
    pass(16);
    pass(16);
    expect(calls[2]).toEqual(['frame']);
    timers.setTimeout(timers, note, 10);
    // Removes by caller: the task of 10 ms registered for `timers` would otherwise run in the next
    // pass of 16 ms.
    timers.clearAll(timers);
    pass(16);
    expect(calls).toHaveLength(3);
  });

  test('who ends a timer that ran long ago ends nobody else\'s', () => {
    const due = vi.fn();
    const begin = (): number[] => Array.from({ length: 2000 }, () => timers.setTimeout(null, due, 0));
    const ended = begin();
    pass(16);
    begin();
    // These numbers belong to timers that have run. If the second 2000 had been given the same
    // numbers, they would be cancelled here and fewer than 4000 calls would arrive.
    for (const id of ended) timers.clearTask(id);
    pass(16);
    expect(due).toHaveBeenCalledTimes(4000);
  });

  test('a moment of the server comes when its clock says so', () => {
    const due = vi.fn();
    timers.serverTime = Date.UTC(2026, 0, 1, 10);
    timers.setMoment(null, due, Date.UTC(2026, 0, 1, 11));
    pass(60_000);
    expect(due).not.toHaveBeenCalled();
    // The clock jumps from 10:01 to 11:00. A wait worked out at the start would still have 59
    // minutes to go, so the moment has to be compared with the server's time itself. The second
    // pass shows that it comes once.
    timers.serverTime = Date.UTC(2026, 0, 1, 11);
    pass(16);
    pass(16);
    expect(due).toHaveBeenCalledTimes(1);
  });

  test('days, hours and midnights are the server\'s, whatever the device shows', () => {
    // In minutes east of UTC: 17:00 UTC is midnight on this server.
    timers.serverTimeZone = 7 * 60;
    // The digits are year, month, day, hour and minute in the server's own zone: 1 March 2026,
    // 15:30.
    timers.openServerTime = 26_03_01_15_30;
    timers.mixServerTime = 26_03_03_09_00;
    // Months count from 0, so this is 28 February 17:00 UTC, on the server the first moment of 1
    // March. The day number follows with the next pass and counts the opening day as 1.
    timers.serverTime = Date.UTC(2026, 1, 28, 17);
    expect(timers.openServerDay).toBe(0);
    pass(1000);
    expect(timers.openServerDay).toBe(1);
    expect(timers.getTargetTime(1)).toBe(Date.UTC(2026, 2, 1, 17));
    expect(timers.getCurToServerTime(2)).toBe(Date.UTC(2026, 2, 2, 17));
    expect(timers.millSecondByTimeString('202603011530')).toBe(Date.UTC(2026, 2, 1, 8, 30));
    const heard: unknown[] = [];
    const events = EventManager.Inst();
    for (const name of ['time_hours_change', 'time_mins_change', 'gameMidNight']) events.listen(name, heard, (value?: unknown) => heard.push(name, value));
    // 23:59:58 on the server. The first second brings it to 23:59:59, and what was heard until
    // then is thrown away; the next one crosses midnight.
    timers.serverTime = Date.UTC(2026, 2, 1, 16, 59, 58);
    pass(1000);
    heard.length = 0;
    pass(1000);
    // The server's clock shows whole seconds only.
    timers.serverTime = Date.UTC(2026, 2, 1, 16, 59, 59);
    // The clock was set back by a second and crosses the same midnight again, which must not be
    // announced twice.
    pass(2000);
    expect(heard).toEqual(['time_hours_change', 0, 'time_mins_change', [0, 0], 'gameMidNight', undefined]);
    // The device was closed for a month.
    timers.serverTime += 31 * 86_400_000;
    pass(1000);
    // One midnight from before and one for the whole month, not one for each day missed.
    expect(heard.filter((name) => name === 'gameMidNight')).toHaveLength(2);
    // The server now shows 2 April. Counted from 1 March as day 1 that is day 33, and from 3 March
    // day 31. Tomorrow begins on 2 April at 17:00 UTC.
    expect([timers.openServerDay, timers.mixServerDay, timers.getTomorrowTime()]).toEqual([33, 31, Date.UTC(2026, 3, 2, 17)]);
    events.cancel('gameMidNight', heard);
  });

  test('a steady frame rate is announced once in ten seconds', () => {
    const heard: unknown[] = [];
    EventManager.Inst().listen('gamequality', heard, (quality: number) => heard.push(quality));
    timers.resetQulityCount();
    // Sixty a second, in whole milliseconds.
    for (let frame = 0; frame < 60 * 19; frame++) pass(frame % 3 ? 17 : 16);
    // Three frames take 16 + 17 + 17 = 50 ms, so 1140 frames last 19 seconds: long enough for one
    // announcement, too short for a second.
    expect(heard).toEqual([2]);
  });

  test.each([
    { rate: 25, seconds: 10, quality: PerformanceParam.NormalQulity },
    { rate: 10, seconds: 30, quality: PerformanceParam.LowQulity },
  ])('$rate frames a second call for another picture quality after $seconds seconds', ({ rate, seconds, quality }) => {
    const heard: unknown[] = [];
    EventManager.Inst().listen('gamequality', heard, (announced: number) => heard.push(announced));
    timers.resetQulityCount();
    // Looks shortly before and shortly after the limit: for 25 frames a second after 8 and 12
    // seconds, for 10 frames after 28 and 32. The list is copied because it goes on growing.
    const times = [seconds - 2, 4].map((some) => {
      for (let frame = 0; frame < rate * some; frame++) pass(1000 / rate);
      return [...heard];
    });
    EventManager.Inst().cancel('gamequality', heard);
    expect(times).toEqual([[], [quality]]);
  });

  test('slow seconds call for a simpler picture only when they follow one another', () => {
    const heard: unknown[] = [];
    EventManager.Inst().listen('gamequality', heard, (announced: number) => heard.push(announced));
    timers.resetQulityCount();
    // Forty slow seconds in all, more than the thirty that call for a change, but two better ones
    // in the middle break the row. Those two are too few for a change of their own.
    for (const [rate, seconds] of [[10, 20], [25, 2], [10, 20]]) for (let frame = 0; frame < rate * seconds; frame++) pass(1000 / rate);
    EventManager.Inst().cancel('gamequality', heard);
    expect(heard).toEqual([]);
  });
});

test("a developer's figures go on while he sees them, and no longer", () => {
  const figures = new DStatUI();
  const told = vi.spyOn(figures, 'text', 'get');
  // Counts how often the text is read in 100 frames of 50 ms. Five seconds give five readings
  // while the figures are shown, thus one a second, and none once they are hidden.
  const count = (): number => {
    told.mockClear();
    for (let i = 0; i < 100; i++) pass(50);
    return told.mock.calls.length;
  };
  figures.show();
  const seen = count();
  figures.hide();
  expect([seen, count()]).toEqual([5, 0]);
});
