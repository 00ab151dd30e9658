/*
 * Puts the same questions to the client's logic and to the server's functions and demands the same
 * answers: which conditions are met, which functions are open, which events run and at what hours.
 * Cheats change the player or the day on the server and the client hears of it a little later, so
 * what follows a cheat waits until the client has caught up. The tests share one play, started
 * once, so levels, days and added table rows are still there for the tests that come after.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { OpenType } from '#game/activity/activityKinds';
import { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { ItemPosition } from '#game/items/ItemPosition';
import { activities } from '#sandbox/server/activities';
import { isMet } from '#sandbox/server/conditions';
import { isOpenFor } from '#sandbox/server/functions';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { activity } from '#sandbox/tables/sevendaylateron';
import { test } from '../play/inOrder';
import { openFeatures, startEvents } from '../play/startEvents';
import type { TestPlay } from '../play/startPlay';
import { testPatienceMs } from '../../tools/testPatience';

let play: TestPlay;

beforeAll(async () => { play = await openFeatures(await startEvents()); });
afterAll(() => play.stop());

const [LEVEL_80, REALM_3, REBIRTH_2] = [104, 203, 402];
/**
 * Unlike the numbers above, which are ids of condition rows, these are values of a row's type.
 */
const [POWER, LINE_POWER] = [9, 11];
const WORN = 15_999;

test('client and server judge by the same line: level, realm, rebirth, worn gear', async () => {
  const { there } = play;
  // The row has to be there before anything is judged. Its param2 holds the weapon's position
  // twice, once in the thousands: a position of 3 would give 3003. The 4 in param3 is the rank of
  // the sword made below.
  Object.assign(there.world.rows('conditionalunlocking'), {
    [WORN]: { id: WORN, type: 2, param1: 1, param2: 1000 * ItemPosition.ITEMPOSITION_WEAPON + ItemPosition.ITEMPOSITION_WEAPON, param3: 4, desc: '' },
  });
  const ids = [LEVEL_80, REALM_3, REBIRTH_2, WORN];
  // Gives two lists in the order of ids, the server's verdicts first and the client's second.
  const judged = (): unknown => [ids.map((id) => isMet(there, id)), ids.map((id) => Logics.commonLogic.isCompeletVL(id))];
  // All eight verdicts start as false, so the later true ones can only come from the cheats and
  // the sword.
  expect([conditionRows.row(REALM_3)?.type, judged()]).toEqual([6, [[false, false, false, false], [false, false, false, false]]]);
  for (const cheat of ['level 80', 'realmlevel 3', 'rebirth 20']) play.cheat(cheat);
  const sword = gearType(ItemPosition.ITEMPOSITION_WEAPON, 4);
  there.bag.give(sword);
  there.bag.wear(there.bag.items.find(({ type }) => type === sword)!, ItemPosition.ITEMPOSITION_WEAPON);
  // Level and rebirth are waited for on the client, then the gear on its own, for judged() reads
  // the client's state as it is at that moment.
  await play.until(() => Logics.commonLogic.reincarnationLevel === 20 && Logics.commonLogic.level === 80);
  await play.until(() => Logics.commonLogic.isCompeletVL(WORN));
  expect(judged()).toEqual([[true, true, true, true], [true, true, true, true]]);
  expect([isMet(there, 0), isMet(there, 99_999)]).toEqual([true, false]);
});

test('client and server open the same functions and judge all conditions alike, whatever the player has reached', async () => {
  // Others ask for worn gear or a second thing, of which the server takes no notice.
  const known = [1, 2, 3, 6];
  // A row without an opentype counts as 0, which is not among the known ones, and so falls out.
  const plain = functionTable
    .rows()
    .filter(
      ({ opentype = 0, openstring, opentype1, opentype2, seasontime, system }) =>
        known.includes(opentype) && !openstring && !opentype1 && !opentype2 && !seasontime && !system,
    );
  // How strong he is, alone or with a line of gear, the client knows.
  const judged = conditionRows.rows().filter(({ type }) => type !== POWER && type !== LINE_POWER);
  const isOpenHere = ({ id }: { id: number }): boolean => Logics.distributeLogic.isFunctionOpen(id);
  // Collects the ids on which the two sides disagree, so a failure names the rows. Functions and
  // conditions share the list, and an id alone does not tell from which table it is.
  const differ = (): number[] => [
    ...plain.filter((row) => isOpenHere(row) !== isOpenFor(play.there, row.id)),
    ...judged.filter(({ id }) => Logics.commonLogic.isCompeletVL(id) !== isMet(play.there, id)),
  ].map(({ id }) => id);
  const counts: number[] = [];
  // The steps build on each other, since nothing is taken back between them. Levels 17 and 18, 59
  // and 60 stand on both sides of a step, where a wrong comparison would show.
  for (const reached of ['level 17', 'level 18', 'level 59', 'level 60', 'realmlevel 1', 'realmlevel 5', 'rebirth 10', 'rebirth 50', 'level 1600', 'story 0']) {
    play.cheat(reached);
    // Some of it is told a moment later.
    await vi.waitFor(() => expect([reached, differ()]).toEqual([reached, []]), { timeout: testPatienceMs / 4 });
    counts.push(plain.filter(isOpenHere).length);
  }
  // Two sides that keep everything shut would agree as well; this shows that functions did open on
  // the way.
  expect(counts.at(-1)! - counts[0]).toBeGreaterThan(100);
});

test('an event by the days of the server runs on them, as its client is told', async () => {
  const { world } = play.host;
  const [FIRST_DAYS, LATER] = [15_801, 15_802];
  // The first runs on days 1 and 2, the second from day 3 with no end, so exactly one of them is
  // due on each day tried.
  Object.assign(
    world.rows('sevendaylateron'),
    activity('CSMYACT', FIRST_DAYS, { opentype: OpenType.serverDays, openvalue: '1-2' }, []),
    activity('CSMYACT', LATER, { opentype: OpenType.serverDays, openvalue: '3-' }, []),
  );
  const running: unknown[] = [];
  for (const day of [1, 2, 3, 9]) {
    play.cheat(`serverday ${day}`);
    await play.until(() => Common.timMgr.openServerDay === day);
    running.push([world.serverDay, ...[FIRST_DAYS, LATER].map((id) => activities.runs(world, id))]);
  }
  // Both ends of a range count: day 2 still belongs to '1-2', day 3 already to '3-', and so does
  // day 9.
  expect(running).toEqual([[1, true, false], [2, true, false], [3, false, true], [9, false, true]]);
});

test('client and server agree when events of the day take place', async () => {
  const { world } = play.host;
  // The index gives the ids 98 and 99, the keys under which the rows are stored below. Both last
  // from 23:00 to 01:00, so their end lies on the day after their start.
  const [WEEKLY, OPENING] = [
    { weekdays: '1-3', serverdays: undefined },
    { weekdays: undefined, serverdays: '4' },
  ].map((days, i) => ({ id: 98 + i, name: 'Đấu', time: '23:00:00-01:00:00', type: 1, functionid: 1, distributeid: 1, distribute: 1, uisuffix: '', ...days }));
  Object.assign(world.rows('dailyactivities'), { 98: WEEKLY, 99: OPENING });
  for (const [day, count] of [[3, 2], [4, 2], [6, 1]]) {
    play.cheat(`serverday ${day}`);
    await play.until(() => Common.timMgr.openServerDay === day);
    // An event without a start has no window and is dropped. The count, 2 on days 3 and 4 but 1 on
    // day 6, keeps two empty lists from passing as agreement.
    const here = [WEEKLY, OPENING].map((row) => new HallEvent(row).window).filter(([from]) => from);
    expect([here.length, activities.hours(world, 1).map(({ from, to }) => [from, to])]).toEqual([count, here]);
  }
});
