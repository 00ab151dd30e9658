/*
 * Plays the swords, their suits, the villa, the soul and the flight against one running play.
 * Cheats bring the player into a state, the proxy or the logic asks for something, and play.until
 * waits until the answer can be read in the client's state. The play is shared, so each test
 * starts from what the ones before left: the three kills with which the suit test opens the
 * villa's second map are what the next test builds on. Windows are not opened but noted in
 * `opened`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { villaMaps } from '#game/map/mapTables';
import { StatusType } from '#game/status/StatusType';
import { WorldEvent } from '#game/WorldEvent';
import * as hxui from '#modules/hxui/index';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { prizesBetween, stagesOf } from './flight';
import * as flysword from './index';
import { FLIES_FROM, lookOf } from './swords';

countsBy('cjszmap');

const { module, proxy } = flysword;
const { flight, soul, swords, villa } = module;
const FIRST = 2;
let play: TestPlay;
const opened: [string, unknown][] = [];

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  // These replacements hold for the whole run, as nothing puts the former methods back.
  Object.assign(Logics.mapLogic, { timeOverSuccussMap: () => true, flyRefusal: () => undefined, cancelAutoRun() {} });
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: unknown) => void opened.push([name, data])) as never;
  play.open(hxui);
  play.open(flysword);
  play.cheat('swords 900');
  // Waiting here keeps the first test from asking to raise a sword before the cheat's answer has
  // come.
  await play.until(() => swords.canRaise(FIRST));
});
afterAll(() => play.stop());

/**
 * Gives the first tip that an ask leads to. mockClear drops the tips of earlier asks, so calls[0]
 * belongs to this one; an ask that is not refused would leave the wait without an end of its own.
 */
const refusal = async (ask: () => void): Promise<string> => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  ask();
  await play.until(() => told.mock.calls.length);
  return told.mock.calls[0][0];
};
/**
 * Raises star by star, and asks again only once the last answer has changed the star. A sword that
 * is not owned counts as -1, so even raising to star 0 takes one step, the one that brings the
 * sword.
 */
const raiseTo = async (sword: number, star: number): Promise<void> => {
  while ((swords.own(sword)?.star ?? -1) < star) {
    const before = swords.own(sword)?.star;
    swords.raise(sword);
    await play.until(() => swords.own(sword)?.star !== before);
  }
};
/** Beats the boss of a map so many times. */
const win = async (place: number, times: number): Promise<void> => {
  // The count is compared with the kill's own number, so this works only for a map on which no
  // boss has fallen yet. Places count from 0 and the rows of villaMaps from 1, hence place + 1.
  for (let kill = 1; kill <= times; kill++) {
    proxy.enterMap(place);
    await play.until(() => play.there.room?.id === villaMaps.row(place + 1)!.map && play.there.room.monsters.some(({ isAlive }) => isAlive));
    play.cheat('win');
    await play.until(() => villa.BossKillNum[place] === kill);
  }
};
const listed = (): number[] => swords.listed().map(({ id }) => id);

test('a sword of five stars carries its owner, and the next one shows itself', async () => {
  // Taken before the first raise, so that the difference further down is what the sword alone has
  // added.
  const { atk } = play.there.strength;
  await raiseTo(FIRST, FLIES_FROM - 1);
  // One star short of flying, only the first sword of each suit is listed, 2 and 6; sword 3 is
  // still hidden and refuses a star.
  expect([listed(), await refusal(() => proxy.toUnReal(FIRST)), await refusal(() => proxy.toUpStar(FIRST + 1))])
    .toEqual([[2, 6], 'Hóa Hình này đạt 5 Sao có thể Ảo Hóa', 'Phi kiếm này chưa lộ diện']);
  await raiseTo(FIRST, FLIES_FROM);
  expect([listed(), play.there.strength.atk - atk]).toEqual([[2, 3, 6], swords.total.atk]);
  swords.wear(FIRST);
  await play.until(() => Logics.statusLogic.getStatus(play.there.id, StatusType.mounted)?.value === 100 * lookOf(FIRST));
  expect(swords.isWorn(FIRST)).toBe(true);
  // On the sword he would rise by the clock.
  play.cheat('mount 0');
});

// The second suit is made of the swords 6, 7 and 8. Each needs the one before it at five stars to
// show itself, and sword 8 also needs two open maps.
test('a suit teaches its skill once all its swords have the star', async () => {
  await raiseTo(6, FLIES_FROM);
  await raiseTo(7, FLIES_FROM);
  expect(await refusal(() => proxy.toUpStar(8))).toBe('Cần mở 2 bản đồ Kiếm Trang');
  // Three kills on the first map open the second one, which meets what sword 8 asks for.
  await win(0, 3);
  for (const sword of [6, 7, 8]) {
    // Asked before each of the three swords is raised, so the skill is seen to be refused even
    // when two of them already have ten stars.
    expect(typeof module.skillRefusal(2)).toBe('string');
    await raiseTo(sword, 10);
  }
  proxy.toUpSkill(2);
  await play.until(() => module.hasSkill(2));
});

test('the road to a map opens once enough bosses fell on the one before', async () => {
  // Two maps are open, so the lock of place 2 tells of the kills at index 1, where none has been
  // made. The call through the proxy passes by lockOf and is refused with another text.
  expect([villa.open, villa.lockOf(2), await refusal(() => proxy.enterMap(2))]).toEqual([
    2,
    'Lò Nguội: đã hạ 0/3 BOSS, đủ số thì đường kế tiếp mới mở',
    'Đường tới đây chưa mở',
  ]);
  await win(1, 3);
  expect(villa.open).toBe(3);
});

test('parts of the soul wait for the great evolution at level 10, and go on after it', async () => {
  // A part is raised only after its last level has arrived, so no two asks overlap.
  const raise = async (part: number, level: number): Promise<void> => {
    while (soul.level(part) < level) {
      const before = soul.level(part);
      soul.parts.raise(part);
      await play.until(() => soul.level(part) > before);
    }
  };
  expect(soul.parts.raiseRefusal(1)).toBe('Kiếm hồn còn đang ngủ, hãy đánh thức trước');
  // The same call first wakes the soul and later makes it evolve.
  soul.evolve();
  await play.until(() => soul.active);
  for (const part of [1, 2, 3]) {
    // While one of the three parts is below level 10 the evolution stays refused; the check runs
    // before each part is raised, the last one included.
    expect(soul.evolveRefusal()).toBeDefined();
    await raise(part, 10);
  }
  expect([soul.parts.raiseRefusal(1), await refusal(() => proxy.toEvolution(1))]).toEqual(['Đang chờ Đại Tiến Hóa', 'Đang chờ Đại Tiến Hóa']);
  // The percentage of a part raises what the whole soul gives of its attribute.
  expect([soul.parts.total.life, soul.parts.total.def, soul.parts.total.atk]).toEqual([4080, 408, 408]);
  // With one evolution the limit moves from 10 x (0 + 1) = 10 to 10 x (1 + 1) = 20, so level 11
  // can be reached.
  soul.evolve();
  await play.until(() => soul.bigLv === 1);
  await raise(3, 11);
});

test('what he meets in the air is told one after the other, when he has nothing else before him, and not on his way to a fight', async () => {
  const busy = vi.spyOn(Logics.driverLogic, 'isHeld').mockReturnValue(true);
  const enter = vi.spyOn(proxy, 'toEnterDup').mockReturnValue();
  const fights = vi.spyOn(Logics.commonduplicateLogic, 'isRunning', 'get').mockReturnValue(false);
  // Three flights of one metre each: 0 to 1, 1 to 2 and 2 to 3.
  const events = [1, 2, 3].map((eventH) => ({ eventH, beforeH: eventH - 1 }));
  opened.length = 0;
  const told = (): unknown[] => opened.filter(([name]) => name === 'FlySwordAwardDialog').map(([, event]) => event);
  for (const event of events) flight.onReached(event);
  await play.answered();
  // While the driver is held, all three events wait and no window is asked for.
  expect(told()).toEqual([]);
  busy.mockReturnValue(false);
  await play.until(() => told().length > 0);
  // He presses "Khiêu chiến" there.
  flight.go(flight.events.find(({ row }) => stagesOf(row))!.row);
  // He has closed the window after choosing the fight. The way into it is taken once, and the
  // second event stays untold until cameBack.
  flight.onTold();
  expect(enter).toHaveBeenCalledTimes(1);
  await play.answered();
  expect(told().length).toBe(1);
  flight.cameBack();
  await play.until(() => told().length > 1);
  flight.onTold();
  await play.until(() => told().length > 2);
  flight.onTold();
  expect(told()).toEqual(events);
  for (const one of [busy, enter, fights]) one.mockRestore();
});

test('at 13 metres lies what was between 10 and 13, and a fight whose prize is given once', async () => {
  // Ids of two events: 2 is won in a single fight, 3 has six stages.
  const [HERON, WINDS] = [2, 3];
  const event = (id: number) => flight.events.find(({ row }) => row.id === id)!;
  // The progress is read before entering, so the wait ends only when this very win has been
  // counted.
  const fight = async (id: number): Promise<void> => {
    const { progress } = event(id);
    proxy.toEnterDup(id);
    await play.until(() => play.there.room?.monsters.some(({ isAlive }) => isAlive) && play.there.room.copy);
    play.cheat('win');
    await play.until(() => event(id).progress > progress);
  };
  expect(await refusal(() => proxy.toEnterDup(HERON))).toBe('Chưa bay tới độ cao này');
  // The villa's fight from the earlier test is left first, since the flight's windows are to come
  // up outside a dungeon.
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  Logics.commonduplicateLogic.onMapChanged({} as never);
  opened.length = 0;
  proxy.toQueryInfo();
  await play.answered();
  // Flies just the metres that are missing, whatever height the player has, so that the next
  // flight starts at exactly 10.
  play.cheat(`fly ${10 - flight.height}`);
  await play.until(() => flight.height === 10);
  // What lies at 13, 12 and 11 metres; the lower end, 10, does not count, as it belongs to the
  // flight before.
  const found = prizesBetween(10, 13);
  const before = found.map(({ item }) => Logics.itemLogic.itemPack.countOf(item));
  play.cheat('fly 3');
  await play.until(() => flight.height === 13);
  // Compared with the counts from before the flight, as the pack may already hold such items.
  await play.until(() => found.every(({ item, num }, i) => Logics.itemLogic.itemPack.countOf(item) === before[i] + num));
  // The player first reads of what happened at 10 metres.
  flight.onTold();
  await play.until(() => opened.length > 1);
  expect([found.length > 0, opened]).toEqual([
    true,
    [
      ['FlySwordAwardDialog', { eventH: 10, beforeH: 0 }],
      ['FlySwordAwardDialog', { eventH: 13, beforeH: 10 }],
    ],
  ]);
  expect(await refusal(() => proxy.toGetAward(HERON))).toBe('Hãy thắng trước đã');
  await fight(HERON);
  proxy.toGetAward(HERON);
  await play.until(() => event(HERON).isTaken);
  expect(await refusal(() => proxy.toGetAward(HERON))).toBe('Đã nhận rồi');
  // From 13 metres this would lead to 113, yet the height is expected to end at 100.
  play.cheat('fly 100');
  await play.until(() => flight.height === 100);
  for (let stage = 1; stage <= 6; stage++) {
    // Checked before each of the six fights, so five won stages are still not enough.
    expect(flight.isCompelete(event(WINDS))).toBe(false);
    await fight(WINDS);
  }
  expect([stagesOf(event(WINDS).row), flight.isCompelete(event(WINDS))]).toEqual([6, true]);
  // What he has not taken by midnight comes by mail.
  const { world } = play.host;
  const won = event(WINDS).row;
  const happened = vi.spyOn(world, 'happens');
  // Counts the calls by their first argument and their fifth, which carries the title.
  const mailed = (title: string) => happened.mock.calls.filter(([name, , , , about]) => name === 'earned' && about === title).length;
  // One second past midnight. Event 3 has been won but its prize not taken, so it is sent once.
  world.skip(world.midnightMs - world.nowMs + 1000);
  expect(mailed(won.eventname)).toBe(1);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => flight.height === 0);
  // So does that of a fight over which midnight passes: the new day has its own.
  world.skip(world.midnightMs - world.nowMs - 5000);
  play.cheat('fly 13');
  proxy.toEnterDup(HERON);
  await play.until(() => play.there.room?.copy && play.there.room.monsters.some(({ isAlive }) => isAlive));
  // The clock stood five seconds before midnight, so ten more put the win five seconds into the
  // new day, with the fight begun on the old one.
  world.skip(10_000);
  play.cheat('win');
  proxy.toQueryInfo();
  await play.answered();
  // The prize is mailed for the old day, while the new day's event has no progress and is not
  // taken.
  expect([mailed(event(HERON).row.eventname), event(HERON).progress, event(HERON).isTaken]).toEqual([1, 0, false]);
  happened.mockRestore();
  // A day without a flight leaves nothing behind.
  const failed = vi.spyOn(console, 'error');
  for (let day = 0; day < 2; day++) world.skip(world.midnightMs - world.nowMs + 1000);
  expect(failed.mock.calls).toEqual([]);
});
