/*
 * Checks the rules that boss families share: whom they lead the player to, why they refuse him,
 * when they remind him and when he has to leave. Family and Ticketed are small concrete classes
 * whose form each test varies, while testGame supplies the tables. Commands and neighbouring
 * logics are replaced on the shared Game, Logics and Common objects by stubs that note their
 * calls, so a test can compare what was done and in which order. Rows, tries, gates and the clock
 * are read through functions or getters, which lets a test change them between two steps of the
 * same family.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import type { BossRow } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import type { RunAim } from '#game/map/MapTravel';
import { ModuleEvent } from '#game/ModuleEvent';
import { tellBossTimes } from '#game/net/commands/FightBoss';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { WorldEvent } from '#game/WorldEvent';
import { BOSS_BOX } from './bossBox';
import { BaseFightBossLogic, type BossForm } from './BaseFightBossLogic';
import { hasFallen } from './bossReturn';
import { TicketBossLogic } from './TicketBossLogic';
import { fitting } from './ui/TipsAwardItemsGroup';

/**
 * The sum is 137,200,003; in the test of special gear only the final 3 gives way to the rank.
 */
const NECKLACE = 37_200_000 + 100_000_003;
const DAY_MS = 86_400_000;

// Each test starts from these tables; one that needs other bosses calls testGame again itself.
beforeEach(() => {
  testGame({
    monstertype: {
      7: { id: 7, name: 'a', level: 1, rid: 1, sort: 101, fightpower: 1000, declineday: 10 },
      8: { id: 8, name: 'b', level: 1, rid: 1, sort: 101, fightpower: 1000, declineday: 10 },
    },
    configboss: { 7: { id: 7 }, 8: { id: 8, ispersonal: 1 } },
    conditionalunlocking: {},
    itemtype: { [NECKLACE]: { id: NECKLACE, name: 'c', equipposition: 372 }, 5000: { id: 5000, name: 'd', equipposition: 0 } },
  });
});

// Power shrinks by 5 % for each day after declineday and is rounded down: 1000, 950, then 902.5 as
// 902. The 214 of day 90 is what 30 such steps give, whereas 80 steps would leave 16, so the
// decline comes to a halt.
test.each([
  { day: 10, power: 1000 },
  { day: 11, power: 950 },
  { day: 12, power: 902 },
  { day: 90, power: 214 },
])('on day $day a boss of power 1000 has $power', ({ day, power }) => {
  const { fightBossLogic } = Logics;
  // As long as openedOn has not been set, the boss has his full power.
  expect(fightBossLogic.getBossFightbPower(7)).toBe(1000);
  fightBossLogic.openedOn = 260_301;
  // Date.UTC counts months from 0, so 2 is March, in line with openedOn; taking off seven hours
  // gives midnight at UTC+7.
  const opened = Date.UTC(2026, 2, 1) - 7 * 3_600_000;
  // The opening day counts as day 1, so half a day less than the number lands at noon: day 10 is
  // 9.5 days after the opening midnight.
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(opened + (day - 0.5) * DAY_MS);
  expect(fightBossLogic.getBossFightbPower(7)).toBe(power);
  vi.restoreAllMocks();
});

test.each([[0, 10], [6, 10], [16, 20], [17, 30], [29, 50]])('with %i rebirths special gear falls in rank %i', (rebirths, rank) => {
  // The step lies between 16 and 17 rebirths: 16 give 137,200,020 and 17 give 137,200,030.
  expect(fitting({ item: NECKLACE, num: 1 }, rebirths).item).toBe(137_200_000 + rank);
  // An item whose equipposition is 0 has no rank to fit, so it comes back unchanged, with its
  // number.
  expect(fitting({ item: 5000, num: 2 }, rebirths)).toEqual({ item: 5000, num: 2 });
});

test('a boss within reach at a risk is told apart by his colour', () => {
  const { fightBossLogic } = Logics;
  vi.spyOn(fightBossLogic, 'getConditionValue').mockReturnValue(5);
  expect([0, 1].map((power) => fightBossLogic.getColorByFightPower(power))).toEqual(['#6bff1b', '#ff3d3d']);
  // With the player's value pinned to 5, a demand of 5 is met and one of 6 is not: the bound is
  // inclusive.
  const row = { id: 1, conditiontype: 17, conditionparam: 5 } as never;
  expect([fightBossLogic.checkConditionAchieve(row), fightBossLogic.checkConditionAchieve({ id: 1, conditiontype: 17, conditionparam: 6 } as never)]).toEqual([
    true,
    false,
  ]);
});

/** Three layers of bosses of another table; the id tells layer and place, the last one of each drops the best. */
const strange = [11, 12, 21, 22, 31, 32].map((id) => ({ id, number: 10 * id, refreshmap: 500 + Math.floor(id / 10), bomb: id % 10 }));
/**
 * Builds a lock for one layer: a text closes the layer, undefined leaves it open. With 3, bosses
 * 31 and 32 are out of reach and layer 2 is the highest open one.
 */
const lockedAt = (closed: number) => (layer: number) => (layer === closed ? 'closed' : undefined);
class Family extends BaseFightBossLogic {
  /**
   * The spread is shallow: a form with layers of its own replaces the whole object, so it must
   * bring its lock along, and an empty object opens all three layers.
   */
  constructor(form: Partial<BossForm> = {}) { super({ fun: 1, rows: () => strange as never, layers: { lock: lockedAt(3) }, ...form }); }
}

test('who comes back to a map of bosses that are others each day asks for them once the day is known', () => {
  let rows: readonly object[] = [];
  // The family gets a function and not the array, so it sees the rows that are assigned after it
  // was built.
  const family = new Family({ rows: () => rows as never });
  const asks = (act: () => void): unknown[] => {
    // The log of sent requests is shared, so it is emptied first and each act is judged by its own
    // requests.
    asked.length = 0;
    act();
    return asked.filter(([name]) => name === 'getMonsterInfoByType');
  };
  Common.timMgr.openServerTime = 0;
  const before = asks(() => family.execute(WorldEvent.loginOk, []));
  rows = strange;
  // The first notice finds rows and asks once; the second must not ask again, hence the counts 1
  // and 0.
  const known = [1, 2].map(() => asks(() => Common.evtMgr.dispatch(ModuleEvent.server_time_init)).length);
  expect([before, known]).toEqual([[], [1, 0]]);
});

/**
 * Gives the ids in the order of living(), and the comparison below is strict about that order: the
 * first one is the family's first choice.
 */
const led = (form: Partial<BossForm>): number[] => new Family(form).living().map(({ id }) => id);

// By default one layer is listed, its last boss first: 22, 21. Two layers in order of grade put
// bomb 2 before bomb 1 across both, which gives 22, 12, 21, 11. With each set, closing layer 2
// does not hide layer 3, and even with two lists layer 1 does not move up in its place.
test.each<{ name: string; form: Partial<BossForm>; ids: number[] }>([
  { name: 'the highest open layer', form: {}, ids: [22, 21] },
  { name: 'the two highest', form: { layers: { lists: 2, lock: lockedAt(3) } }, ids: [22, 21, 12, 11] },
  { name: 'by what they drop', form: { layers: { lists: 2, lock: lockedAt(3) }, order: 'grade' }, ids: [22, 12, 21, 11] },
  { name: 'layers that open by themselves', form: { layers: { each: true, lock: lockedAt(2) } }, ids: [32, 31] },
  {
    name: 'the two highest, and nothing in place of a closed one',
    form: { layers: { each: true, lists: 2, lock: lockedAt(2) } },
    ids: [32, 31],
  },
  { name: 'nobody who drops nothing for him', form: { needs: ({ id }) => (id === 22 ? 'nothing' : undefined) }, ids: [21] },
  {
    name: 'nobody who asks for more than the first of his layer',
    form: { layers: {}, rows: () => strange.map((row) => (row.id === 32 ? { ...row, conditiontype: 17, conditionparam: 9999 } : row)) as never },
    ids: [31],
  },
  { name: 'nobody whom he cannot pay for', form: { price: ({ id }) => (id === 21 ? 'too dear' : undefined) }, ids: [22] },
  { name: 'nobody without a try', form: { tries: { left: () => 0 } }, ids: [] },
  { name: 'nobody at night', form: { gate: () => 'night' }, ids: [] },
])('a family leads the player to $name', ({ form, ids }) => expect(led(form)).toEqual(ids));

test('of several lands the closed ones lead nobody, and let nobody in', () => {
  // Boss 22 stands in an open layer, so being unlisted is the sole reason that living() omits him
  // and refusal() answers with the text for a closed layer.
  class Land extends Family { override isListed({ id }: BossRow): boolean { return id !== 22; } }
  const family = new Land({ layers: { lists: 2, lock: lockedAt(3) } });
  expect([family.living().map(({ id }) => id), family.refusal(family.getBossInfo(22))]).toEqual([[21, 12, 11], 'Tầng này chưa mở']);
});

class Ticketed extends TicketBossLogic {
  /**
   * Sort 1 has to match the monstertype rows of the next test, and ticket 5000 the item that is
   * put into the pack in the one after it.
   */
  constructor(form: Partial<BossForm> = {}) { super({ fun: 1, ...form }, { sort: 1, ticket: 5000, uses: 'a.B' as never, leaves: 'a.B' as never }); }
}

// The filter keeps whoever shares the bomb of the first candidate, whatever its value. With grades
// at -1 boss 22 has -2 and boss 21 has -1; 22 still comes first, so 22 and 12 remain although they
// drop the worst.
test.each<{ name: string; order?: 'grade'; grades: number }>([
  { name: 'the best drops', order: 'grade', grades: 1 },
  { name: 'what drops as the last one does, be it the worst', grades: -1 },
])('tries are spent on $name alone', ({ order, grades }) => {
  const rows = strange.map((row) => ({ ...row, bomb: grades * row.bomb }));
  // The family finds its rows through bossesOf(1), so both tables are filled before it is built.
  testGame({
    configboss: Object.fromEntries(rows.map((row) => [row.id, row])),
    monstertype: Object.fromEntries(rows.map(({ id }) => [id, { id, name: 'a', level: 1, rid: 1, sort: 1 }])),
  });
  expect(new Ticketed({ order, layers: { lists: 2, lock: lockedAt(3) } }).candidates().map(({ id }) => id)).toEqual([22, 12]);
});

test('six tries a day, and one more for each ticket, of which he uses no more than six', () => {
  const family = new Ticketed();
  // Five tickets are one fewer than the six that may be used in a day, so either limit can be the
  // smaller one below.
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(5000, 5), { id: 1 }));
  // Tries left are 6 plus those bought minus those used: 6 + 4 - 8 = 2. Usable tickets are the
  // smaller of 6 minus those bought and the five held: min(2, 5) = 2 after four, and 0 after six
  // though tickets remain.
  const stands = [[0, 0], [6, 0], [8, 4], [12, 6]].map(([times, recoverTimes]) => {
    Object.assign(family, { times, recoverTimes });
    return [family.left, family.mostTickets];
  });
  expect(stands).toEqual([[6, 5], [0, 5], [2, 2], [0, 0]]);
});

test('others hear how many bosses live, and whom of them he can beat', () => {
  // Gives the test a public way to recount, which a family otherwise calls by itself.
  class Counted extends Family { count(): void { this.recount(); } }
  const family = new Counted({
    needs: ({ id }) => (id === 22 ? 'nothing' : undefined),
    tells: { top: 'artifactbossMaxMap', living: 'artifactbossnum', beatable: 'artbosscanfightnum' },
  });
  family.count();
  const { artifactbossMaxMap, artifactbossnum, artbosscanfightnum } = Logics.commonLogic;
  // Layer 3 is closed, so the top is 2. Both bosses there count as living, even 22, whom living()
  // would leave out because of needs; only 21 counts as beatable.
  expect([artifactbossMaxMap, artifactbossnum, artbosscanfightnum]).toEqual([2, 2, 1]);
});

test('a press tells why a boss cannot be fought', () => {
  const family = new Family({ layers: { enter: 1, lock: lockedAt(3) }, needs: () => 'nothing', price: ({ id }) => (id === 22 ? 'too dear' : undefined) });
  // The checks are told apart by boss: 11 lies below the layers that may still be entered, 22
  // fails on the price and 31 on the lock. Boss 21 passes although needs objects to him, so needs
  // keeps the family from leading there but does not forbid the fight.
  expect([11, 21, 22, 31].map((id) => family.refusal(family.getBossInfo(id)))).toEqual(['Bạn đã quá mạnh cho tầng này', undefined, 'too dear', 'closed']);
});

// On the same map the task is stopped before the player sets out; to another map it is stopped
// only after the flight was accepted, so a refusal would leave it running. A boss without a
// configboss row cannot be flown to, and there the automatic fight is started instead.
test.each([
  { name: 'runs to a boss whose place is known', place: { mapid: 502, posx: 30, posy: 40 }, flown: true, done: ['stopAutoTask', 'run 21'] },
  { name: 'is taken to others, away from where he fought', place: {}, flown: true, done: ['stopAutoTask', 'fly 21', 'stop', 'fights 21 on arrival'] },
  { name: 'is taken to another map', from: 501, place: {}, flown: true, done: ['fly 21', 'stopAutoTask', 'fights 21 on arrival'] },
  { name: 'looks for those whom the flight does not know', place: {}, flown: false, done: ['stopAutoTask', 'star'] },
])('from the panel the player $name, and fights', ({ from = 502, place, flown, done }) => {
  testGame({ configboss: flown ? { 21: { id: 21 } } : {}, monstertype: { 21: { id: 21, name: 'a', level: 1, rid: 1, sort: 101, ...place } } });
  const did: string[] = [];
  const note = (name: string) => () => void did.push(name);
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(from);
  Object.assign(Logics.mapLogic, { autoRunToMpos: (_map: number, _x: number, _y: number, { fights }: RunAim) => void did.push(`run ${fights}`) });
  Object.assign(Logics.taskLogic, { stopAutoTask: note('stopAutoTask') });
  Object.assign(Logics.autoFightLogic, { stop: note('stop'), star: note('star') });
  Object.assign(Logics.autoTaskLogic, { fightOnArrival: (type: number) => void did.push(`fights ${type} on arrival`) });
  // push returns the new length, which is above 0, so this notes the flight and accepts it in one
  // expression.
  const fly = (id: number): boolean => did.push(`fly ${id}`) > 0;
  // Both commands write the same note: the test cares that a flight was made, not which of the two
  // made it.
  Object.assign(Game.commander, { fightboss: { toFight: fly, wildBoss_SameLayerFly: fly } });
  const family = new Family();
  family.goTo(family.getBossInfo(21)!);
  expect(did).toEqual(done);
  vi.restoreAllMocks();
});

test('who has no try left and loses the line as he is taken out is taken out after it', () => {
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(502);
  const family = new Family({ tries: { left: () => 0 }, exit: { seconds: 30, view: 'a.B' as never } });
  family.onMapChanged();
  // The deadline is read before the clock is pinned, and the new time lies one second past it, as
  // if the player had been offline when it ran out.
  const over = family.leavesAtMs + 1000;
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(over);
  family.execute(WorldEvent.loginOk, []);
  // The old deadline is not kept: the full 30 seconds start again at the login, 31 seconds after
  // the former one.
  expect(family.leavesAtMs).toBe(over + 30_000);
  vi.restoreAllMocks();
});

test('when another land opens at midnight, who stands in the former one may stay, and who had to go still has to', () => {
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(502);
  // The rows and the tries read these variables anew at each recount, so assigning them changes
  // the day under a family that already exists.
  let [map, tries] = [502, 1];
  class Counted extends Family { count(): void { this.recount(); } }
  const family = new Counted({
    rows: () => [{ id: 21, number: 100, refreshmap: map }] as never,
    tries: { left: () => tries },
    exit: { seconds: 10, view: 'a.B' as never },
  });
  family.onMapChanged();
  const leaves = (): boolean => {
    family.count();
    return family.leavesAtMs > 0;
  };
  const seen = [leaves()];
  // The loop head assigns the outer variables instead of declaring new ones; otherwise the family
  // would not notice. With tries left there is no deadline on either map; once the tries are gone
  // on 502 there is one, and it outlasts the move of the rows to 503.
  for ([map, tries] of [[503, 1], [502, 0], [503, 0]]) seen.push(leaves());
  expect(seen).toEqual([false, false, true, true]);
  vi.restoreAllMocks();
});

// The return time minus the refresh time of an hour is the moment of the fall, and the 15 seconds
// run from there: -10 means that he fell ten seconds ago, so five remain.
test.each([[10, 25], [-10, 5], [-15, 0]])('returning %i seconds after an hour, a boss who has fallen leaves %i seconds', (since, left) => {
  const now = Date.UTC(2026, 2, 1);
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(501);
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(now);
  const family = new Family({ rows: () => [{ id: 11, refreshmap: 501, refreshtime: 3600 }] as never, exit: { seconds: 15, fallen: true } });
  vi.spyOn(family, 'returnOf').mockReturnValue(now + 3_600_000 + 1000 * since);
  family.onMapChanged();
  // A left of 0 makes the whole expression 0, the value for no deadline, instead of a deadline
  // that is due right now.
  expect(family.leavesAtMs).toBe(left && now + 1000 * left);
  vi.restoreAllMocks();
});

test.each([
  [1, true, ['open']],
  [5, true, ['walk']],
  [5, false, ['Vật phẩm này thuộc về người khác']],
])('a chest %i nodes away, his own %s: %j', (away, isSelfItem, done) => {
  const did: string[] = [];
  const player = { nodeX: 10, nodeY: 10, rangeTrigger() {} };
  // Only nodeX differs from the player's place, so away is the distance in nodes. One node is near
  // enough to open; at five he walks, and another's chest is refused before a step is taken.
  Object.assign(Logics, { storyLogic: { player, getAllMapItem: () => new Map([[3, { isSelfItem, nodeX: 10 + away, nodeY: 10, mapX: 1, mapY: 1 }]]) } });
  Object.assign(Game.commander, { fightboss: { openBox: () => void did.push('open') } });
  Object.assign(Logics.walkLogic, { runPlayerTo: () => void did.push('walk') });
  // The refusal goes into the same list as the actions, which proves that nothing else was done
  // along with it.
  vi.spyOn(Logics.messageLogic, 'showMouseTips').mockImplementation((text) => void did.push(text));
  Logics.fightBossLogic.toGatherBox(3);
  expect(did).toEqual(done);
});

test('who leaves by himself opens his own chest first, and waits for it no longer than 5 s', () => {
  const openBox = vi.fn();
  const now = vi.spyOn(performance, 'now');
  // as const keeps the pair a tuple, which both the Map constructor and the spread into set need.
  const chest = (id: number, isSelfItem: boolean) => [id, { id, typeId: BOSS_BOX, isSelfItem, nodeX: 10, nodeY: 10 }] as const;
  const items = new Map([chest(3, false)]);
  Object.assign(Logics, { storyLogic: { player: { nodeX: 10, nodeY: 10 }, getAllMapItem: () => items } });
  Object.assign(Game.commander, { fightboss: { openBox } });
  const stays = (ms: number): boolean => {
    now.mockReturnValue(ms);
    return Logics.fightBossLogic.opensBox();
  };
  const beside = stays(1000);
  items.set(...chest(4, true));
  // The elements are evaluated from left to right, so the calls are read after the last stay.
  // Waiting starts with the first attempt at 1000 and is over at 6000, and in that time the chest
  // is asked for once, not at each call.
  expect([beside, stays(1000), stays(5000), stays(6000), openBox.mock.calls]).toEqual([false, true, true, false, [[4]]]);
  now.mockRestore();
});

test('what was in a chest that the role has opened by itself keeps nobody who only looks on; what the player has opened stays', () => {
  // The clock behind performance is faked too, so that it moves together with the timers.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  const { fightBossLogic } = Logics;
  const [openByName, close] = [vi.fn(), vi.fn()];
  const box = { id: 4, typeId: BOSS_BOX, isSelfItem: true, nodeX: 10, nodeY: 10 };
  Object.assign(Logics, { storyLogic: { player: { nodeX: 10, nodeY: 10 }, getAllMapItem: () => new Map([[4, box]]) } });
  Object.assign(Game.commander, { fightboss: { openBox() {}, getXiuXianTime() {}, toQueryOpenServerDay() {} } });
  Object.assign(Common, {
    dlgMgr: { openByName, close, getDialogByName: () => ({}) },
    moduleMgr: { getScreen: (_feature: string, _name: string, use: (screen: object) => void) => use({}) },
  });
  fightBossLogic.loginOk();
  // The rounds differ only in opensBox() being called first. close is not cleared between them, so
  // 0 and then 1 means that the dialog was closed in the second round alone.
  const closes = [false, true].map((byItself) => {
    if (byItself) fightBossLogic.opensBox();
    Common.evtMgr.dispatch(FightBossNotify.BOSSPRIZE, { text: '5000-1|' } as never);
    pass(9000);
    return close.mock.calls.length;
  });
  // The closing bar of the prize text yields no empty award: '5000-1|' becomes a list of one.
  expect([closes, openByName.mock.lastCall]).toEqual([[0, 1], ['common', 'CommonAwardDialog', ['5000-1']]]);
  vi.useRealTimers();
});

test('a flight that is refused calls nobody away from his task, counts as no visit, and can be asked for again at once', () => {
  const [stopAutoTask, toFight] = [vi.fn(), vi.fn(() => false)];
  const rememberVisit = vi.spyOn(Logics.fightBossLogic, 'rememberVisit').mockReturnValue(undefined);
  Object.assign(Logics.taskLogic, { stopAutoTask });
  Object.assign(Game.commander, { fightboss: { toFight } });
  // With remembers set an accepted flight would be noted as a visit, so the missing call is due to
  // the refusal and not to the form.
  const family = new Family({ remembers: true });
  for (let i = 0; i < 2; i++) family.toFight(21);
  // Both presses reach the command: a refused flight does not start the pause that holds back a
  // second press after an accepted one.
  expect([toFight.mock.calls.length, stopAutoTask.mock.calls.length, rememberVisit.mock.calls.length]).toEqual([2, 0, 0]);
  rememberVisit.mockRestore();
});

test('who leaves a boss by himself is not led back there by his task; whose time or tries have ended is', () => {
  const leaveUndone = vi.fn();
  Object.assign(Logics.taskLogic, { leaveUndone });
  Object.assign(Game.commander, { fightboss: { toLeave() {} } });
  const leads = [false, true].map((isForced) => {
    // Both rounds share one mock, so without this the call of the first would count in the second
    // as well.
    leaveUndone.mockClear();
    new Family().leave(isForced);
    return leaveUndone.mock.calls.length === 0;
  });
  expect(leads).toEqual([false, true]);
});

test('two quick presses are one flight; whoever has come somewhere and left again sets out anew at once', () => {
  const toFight = vi.fn(() => true);
  Object.assign(Game.commander, { fightboss: { toFight, getMonsterInfo() {} } });
  const family = new Family();
  for (let i = 0; i < 2; i++) family.toFight(21);
  family.onMapChanged();
  for (let i = 0; i < 2; i++) family.toFight(21);
  // Four presses make two flights: the second of each pair is swallowed, and the change of map
  // between the pairs lifts the pause.
  expect(toFight.mock.calls.length).toBe(2);
});

test('a bounty leads to a boss by the rules of his family, and the task under way does not call back', () => {
  const { fightBossLogic, messageLogic, taskLogic } = Logics;
  const told = vi.spyOn(messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const stopAutoTask = vi.fn();
  const toFight = vi.fn(() => true);
  Object.assign(taskLogic, { stopAutoTask });
  Object.assign(Game.commander, { fightboss: { toFight } });
  // Registering the family is what puts boss 31 under its rules; the lock of layer 3 then answers
  // for him.
  fightBossLogic.families.set(1, new Family());
  fightBossLogic.goTo(31);
  expect([told.mock.calls[0][0], toFight.mock.calls]).toEqual(['closed', []]);
  fightBossLogic.goTo(99);
  // Boss 99 belongs to no family, so no rule stands in the way and he is flown to directly. The
  // single stop covers both calls.
  expect([toFight.mock.calls, stopAutoTask.mock.calls.length]).toEqual([[[99]], 1]);
  fightBossLogic.families.clear();
  vi.restoreAllMocks();
});

// Of the layers that are open, the second is the highest, so only 22 and 21 come up. Map 501
// belongs to the family as well, yet only standing on 502, the map of these two, silences the
// reminders.
test.each<{ name: string; form: Partial<BossForm>; level?: number; map?: number; told: number[] }>([
  { name: 'who has returned, though a better one lives', form: {}, told: [22, 21] },
  { name: 'the best one alone', form: { reminds: { bestOnly: true } }, told: [22] },
  { name: 'nobody before his tries are told', form: { tries: { left: () => undefined } }, told: [] },
  { name: 'nobody below level 200', form: {}, level: 199, told: [] },
  { name: 'those whose family does not wait for that', form: { reminds: { from: 0 } }, level: 120, told: [22, 21] },
  { name: 'those of other maps, while he is on one of theirs', form: {}, map: 501, told: [22, 21] },
  { name: 'nobody on his own map', form: {}, map: 502, told: [] },
])('the player is reminded of $name', ({ form, level = 200, map = 1103, told }) => {
  Object.assign(Game.player, { level });
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(map);
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const reminded: (() => void)[] = [];
  // The callback is kept and not run, so that the reminders are counted first and followed later,
  // when each one names its boss through enterMap.
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(({ callback }) => void reminded.push(callback as () => void));
  const dead = new Set<number>();
  class Counted extends Family {
    override isAlive({ id }: BossRow): boolean { return !dead.has(id); }
    /**
     * seen is declared further down; that works because enterMap runs only once the callbacks are
     * followed, when seen has its value.
     */
    override enterMap(id: number): void { seen.push(id); }
    count(): void { this.recount(); }
  }
  const seen: number[] = [];
  const family = new Counted(form);
  family.onMapChanged();
  // Nobody has told yet who lives.
  family.count();
  expect(reminded).toEqual([]);
  for (const { id } of strange) Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, id, 0);
  family.count();
  // Boss 21 falls and returns while 22 lives on throughout. The two equal counts at the end must
  // add nothing, since each boss is expected once at most.
  dead.add(21);
  family.count();
  dead.clear();
  for (let i = 0; i < 2; i++) family.count();
  reminded.forEach((go) => go());
  expect(seen).toEqual(told);
  vi.restoreAllMocks();
});

test('the same boss on two maps returns to each at its own time', () => {
  // The ids join type and map: 7 * 100,000 + 501 is 700,501. A time told for type 7 on map 501
  // thus belongs to that boss alone, and his twin on 502 stays alive.
  const [here, there] = [700_501, 700_502];
  testGame({ monstertype: {}, configboss: { [here]: { id: here }, [there]: { id: there } } });
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(501);
  // The list of the map where the player stands names him by his type.
  Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, 7, 20_990_101_000_000);
  expect([Logics.fightBossLogic.isAlive(here), Logics.fightBossLogic.isAlive(there)]).toEqual([false, true]);
});

test('a boss who was brought back before his time is alive', () => {
  // Both times are told of the same boss in turn. The 0 wins over the earlier time although that
  // still lies ahead.
  const told = [20_990_101_000_000, 0].map((refreshTime) => {
    tellBossTimes([{ monsterId: 7, refreshTime }] as never);
    return Logics.fightBossLogic.isAlive(7);
  });
  expect(told).toEqual([false, true]);
});

test('whoever follows a list of bosses can compare it with what was known before', () => {
  Logics.commonLogic.killBossTime = { 7: 0 };
  const fallen: boolean[] = [];
  const listener = {};
  // Listeners hear the list before its times are stored, so hasFallen can still compare with the
  // former ones. If the times were stored first, both answers would be false.
  Common.evtMgr.listen(FightBossNotify.MONSTERINFO, listener, (bosses) => fallen.push(...bosses.map(hasFallen)));
  // AHEAD is declared below, but it has its value by the time the test runs. The first round
  // stores it, so the second finds the boss already away.
  for (let i = 0; i < 2; i++) tellBossTimes([{ monsterId: 7, refreshTime: AHEAD }] as never);
  Common.evtMgr.cancel(FightBossNotify.MONSTERINFO, listener);
  expect(fallen).toEqual([true, false]);
});

/**
 * A fall takes both sides: the known time is 0 or past, and the told one lies ahead. If he was
 * already away, a later time, AHEAD + 1, is no new fall.
 */
const [GONE_BY, AHEAD] = [20_200_101_000_000, 20_990_101_000_000];
test.each([
  { name: 'nobody has told of him', told: AHEAD, falls: false },
  { name: 'he lives', known: 0, told: AHEAD, falls: true },
  { name: 'he has come back without a word', known: GONE_BY, told: AHEAD, falls: true },
  { name: 'he is named again', known: GONE_BY, told: GONE_BY, falls: false },
  { name: 'he is still away', known: AHEAD, told: AHEAD + 1, falls: false },
  { name: 'he returns', known: AHEAD, told: 0, falls: false },
])('a boss has fallen ($falls) by a list when $name', ({ known, told, falls }) => {
  // An unknown boss needs an empty record, since a 0 would say that he lives.
  Logics.commonLogic.killBossTime = known === undefined ? {} : { 7: known };
  expect(hasFallen({ monsterId: 7, refreshTime: told })).toBe(falls);
  Logics.commonLogic.killBossTime = {};
});

test('a flight to bosses ends what kills by itself, but for its own', () => {
  const toFight = vi.fn(() => true);
  Object.assign(Game.commander, { fightboss: { toFight } });
  for (const driver of ['story', 'hunt'] as const) {
    Logics.driverLogic.take(driver);
    Logics.fightBossLogic.leadTo(7);
  }
  // The calls differ only in who drives at that moment: the second argument is true for the hunt
  // and false for the story.
  expect(toFight.mock.calls).toEqual([[7, false], [7, true]]);
});

test('bosses whose land closes for the night call nobody from that hour on', () => {
  vi.useFakeTimers();
  let isNight = false;
  const family = new Family({ gate: () => (isNight ? 'closed' : undefined) });
  const layers = [false, true, false].map((night) => {
    // The gate reads this variable when it is asked, so it has to change before the hour event is
    // sent. The third round shows that layer 2 calls again once the night is over.
    isNight = night;
    family.execute(WorldEvent.timeHoursChange, []);
    pass(1000);
    return family.waitingLayers();
  });
  expect(layers).toEqual([[2], [], [2]]);
  vi.useRealTimers();
});
