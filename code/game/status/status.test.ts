/*
 * Checks how statuses are kept, announced and ended, and what they forbid. Messages go straight
 * into statusLogic, with id 1 to add and 3 to remove; the results are read from its queries and
 * from `changes`, which the replaced Logics.execute fills with the arguments of onStatusChanged.
 * Statuses that the client makes up go through statusSimulatorLogic, whose check is called by hand
 * on a faked clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { StatusType } from './StatusType';
import { WorldEvent } from '#game/WorldEvent';
import { describe as describeStatus } from '#game/buff/statusLine';

const ME = 7001;
let changes: unknown[][];

beforeEach(() => {
  // Only these two clocks are faked; setInterval stays real, so advancing the time does not run a
  // check.
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
  testGame().id = ME;
  changes = [];
  vi.spyOn(Logics, 'execute').mockImplementation((mask, ...args) => {
    if (mask === WorldEvent.onStatusChanged) changes.push(args);
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('statuses are told when something changes, and leave with their actor; the own ones stay', () => {
  const { statusLogic } = Logics;
  const mount = [7, 10000, 0, 1, 1, 0];
  for (const roleId of [ME, 8]) statusLogic.onStatusAction({ id: 1, roleId, infos: [mount] });
  statusLogic.onStatusAction({ id: 2, roleId: 8, infos: [mount] });
  statusLogic.onStatusAction({ id: 3, roleId: 8, infos: [[12, 0, 0, 0, 0, 0]] });
  // The repeated mount of 8 alters nothing and there was no type 12 to remove, so only the first
  // two messages are news.
  expect(changes).toEqual([[ME, [7]], [8, [7]]]);
  statusLogic.onActorDisppear(8);
  statusLogic.onActorDisppear(ME);
  // Beams and companions that hang on a status let go only here. A late end must not bring the actor's place back.
  statusLogic.onStatusAction({ id: 3, roleId: 8, infos: [mount] });
  expect([changes.slice(2), statusLogic.statusByActorId[8], statusLogic.getStatus(ME, 7)?.value]).toEqual([[[8, [7]]], undefined, 10000]);
  statusLogic.clearAllMyselfStatus();
  expect([statusLogic.hasStatus(ME, 7), changes.at(-1)]).toEqual([false, [ME, [7]]]);
});

test('a login tells the own statuses anew: what ended while the line was lost is gone, and what lasts is no news', () => {
  const { statusLogic } = Logics;
  for (const type of [3, 7, 201]) statusLogic.onStatusAction({ id: 1, roleId: ME, infos: [[type, 1, 0, 1, 1, 0]] });
  changes = [];
  statusLogic.expectAll();
  statusLogic.onStatusAction({ id: 1, roleId: ME, infos: [[201, 1, 0, 1, 1, 0]] });
  statusLogic.onMapChanged();
  statusLogic.onMapChanged();
  // 3 and 7 were not told again and leave in one event; the second onMapChanged adds none. Moving
  // stays forbidden through 201.
  expect([changes, statusLogic.hasCannotMoveStatus(ME), statusLogic.isOnMonutStatus(ME)]).toEqual([[[ME, [3, 7]]], true, false]);
});

test('a status of the client runs its periods, can be renewed, and ends by itself, also when the device\'s clock is put back', () => {
  const { statusLogic, statusSimulatorLogic } = Logics;
  const check = (ms: number): boolean => {
    vi.advanceTimersByTime(ms);
    // Puts back Date alone: periods are measured by performance.now(), which keeps the advance.
    vi.setSystemTime(0);
    (statusSimulatorLogic as unknown as { check(): void }).check();
    return statusLogic.hasStatus(ME, 10009);
  };
  statusSimulatorLogic.addStatus(ME, 10009, 1000, 2);
  // Counted from the start, the first period ends at 1000 ms: the check at 1100 renews it until
  // 2100, so 2000 still finds it.
  expect([check(900), check(200), check(900)]).toEqual([true, true, true]);
  statusSimulatorLogic.addStatus(ME, 10009, 1000);
  // Renewed at 2000 with a single period, it ends at 3000: 2900 keeps it, 3100 does not.
  expect([check(900), check(200)]).toEqual([true, false]);
});

test('each status forbids what it must: the dead do nothing, a stun leaves auto-fight waiting, a cast in progress still lets blink through', () => {
  const { statusLogic } = Logics;
  const forbidden = (type: number): boolean[] => {
    statusLogic.onStatusAction({ id: 1, roleId: ME, infos: [[type, 1, 2000, 1, 1, 0]] });
    const asked = [
      statusLogic.hasCannotMoveStatus(ME),
      statusLogic.hasCannotPlayMagicStatus(ME),
      statusLogic.hasCannotAutoFightStatus(ME),
      statusLogic.hasCannotShowTimerBarStatus(ME),
    ];
    // Taken off again, so that the next type is judged alone.
    statusLogic.onStatusAction({ id: 3, roleId: ME, infos: [[type, 0, 0, 0, 0, 0]] });
    return asked;
  };
  // In the order moving, casting, auto-fight, timer bar; 10012 has no entry in `forbids`.
  expect([201, 3, 10012].map(forbidden)).toEqual([[true, true, true, true], [true, true, false, true], [false, false, false, false]]);
});

test.each([[1, '5000'], [2, '50%'], [3, '5000%']])('a status whose value is of type %i tells it as %s', (valuetype, told) => {
  testGame({ buff: { 77: { id: 77, desc: 'Công +%1', valuetype } } });
  // Type 2 counts in hundredths of a percent: 5000 / 100 gives 50%.
  expect(describeStatus({ id: 77, value: 5000, nick: '' })).toContain(`+${told}`);
});

test('who is frozen casts on, who is stunned does not; in a fight one may do all but gather', () => {
  const { statusLogic } = Logics;
  const may = ({ frozen, stunned, inFight }: typeof StatusType) => [frozen, stunned, inFight].map((type) => {
    statusLogic.onStatusAction({ id: 1, roleId: 9, infos: [[type, 1, 0, 1, 1, 0]] });
    const kept = [statusLogic.hasCannotMoveStatus(9), statusLogic.hasCannotPlayMagicStatus(9), statusLogic.hasCannotShowTimerBarStatus(9)];
    // 9 is not the own role, so leaving drops his status before the next type comes.
    statusLogic.onActorDisppear(9);
    return kept.map((one) => !one);
  });
  expect(may(StatusType)).toEqual([[false, true, true], [false, false, false], [true, true, false]]);
});
