/*
 * Fights bosses on a running world with one logged-in player and checks what server and client
 * make of it: reminders, owners, spoils, chests, tasks and ways back. Most tests move the player
 * into a room, strike a boss with a blow as large as his life and then wait until the client has
 * heard of it or skip the world's clock. The world, its clock and the player's level carry over
 * from test to test, so their order counts. An added feature with one boss of its own stands for
 * those that follow rules apart from the field bosses.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { ownGear } from '#game/items/gearOf';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { placeRefusal } from '#game/items/places';
import type { Reward } from '#game/items/rewards';
import { TaskState, TaskType } from '#game/task/taskTables';
import { WorldEvent } from '#game/WorldEvent';
import { ROAD } from '#modules/dahuangtower/road';
import { TRIAL } from '#modules/exptest/trial';
import { ladderTypes } from '#modules/fabaoduplicate/ladders';
import { FLIGHT_STAGED } from '#modules/flysword/flight';
import { seaRegions, towerLayers } from '#sandbox/continents';
import { firstField } from '#sandbox/maps';
import { doneToday } from '#sandbox/server/activeness';
import { damageOf } from '#sandbox/server/fighting';
import { bossesOf } from '#sandbox/server/bosses';
import type { Feature } from '#sandbox/server/Feature';
import { tasksOf } from '#sandbox/server/functions';
import type { BossRow } from '#sandbox/tables/configboss';
import type { StepRow } from '#sandbox/tables/duplicate';
import type { ItemRow } from '#sandbox/tables/itemtype';
import { gearType, places, rankFor } from '#sandbox/tables/itemtype.gear';
import { highestLevel } from '#sandbox/tables/levupexp';
import type { MonsterRow } from '#sandbox/tables/monstertype';
import type { TaskRow } from '#sandbox/tables/task';
import { test } from '../play/inOrder';
import { TestClient } from '../play/TestClient';
import { startPlay, type TestPlay } from '../play/startPlay';
import { spiritTemples } from '#sandbox/wilderness';

const DRAGON = 20_010;
/**
 * Key of a field boss in the client's `killBossTime`: his type times 100,000 plus the map, so on a
 * map 7 it would be 2,001,000,007. The boss of the added feature is found there under his bare id
 * instead.
 */
const ROW = 100_000 * DRAGON + firstField;
const [FOX, LORD, THIEF, ARENA, PILLS, STONES] = [20_021, 20_013, 20_041, 9, 960_000_010, 980_000_715];
/**
 * Read at each call of `refusal` below, so a test can close the place while the player stands in
 * it. It has to be set back, as later tests fly there again.
 */
let mayStay = true;
let wins = 0;
/** A family whose bosses stand in a table of its own, with a rule of its own. */
const strangers: Feature = {
  // Builds his row from that of another boss and replaces what makes him this one: ids, map, place
  // and spoils. He stands at the first camp of the arena, so the place surely lies on that map.
  bossRows: (world) =>
    [world.grounds.get(ARENA)!.facts.camps[0]].map((camp) => ({
      ...world.rows<BossRow>('configboss')[FOX],
      id: THIEF,
      monsterid: THIEF,
      refreshmap: ARENA,
      posx: camp.column,
      posy: camp.row,
      conditionparam: 1,
      items: `${PILLS}*5`,
    })),
  bosses: { 1: { refusal: () => (mayStay ? undefined : 'closed'), won: () => void (wins += 1) } },
};
let play: TestPlay;

beforeAll(async () => {
  // The feature is handed over at the start, as its boss has to be part of the world that comes
  // up.
  play = await startPlay('Mai', 2, [strangers]);
  // Nobody watches the map.
  Object.assign(Logics.storyLogic, { getActorById() {}, onMonsterUpdateOwner() {}, setNPCState() {} });
});
afterAll(() => play.stop());

// Follows one death from the blow to the reminder, and then the reminder's button back to the
// boss.
test('the player on the dragon\'s map learns that it is back, and one press leads there', async () => {
  const { host: { world }, there } = play;
  const room = world.room(firstField);
  world.bring(there, room);
  // He calls nobody whom a blow of his would end.
  play.cheat('level 60');
  // Takes the dragon out and shows by the empty rest that there is just one, so the waits below
  // cannot be met by another.
  const [dragon, ...others] = room.monsters.filter(({ table }) => table.id === DRAGON);
  expect(others).toEqual([]);
  const reminds = vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  dragon.hurt(dragon.life, there);
  await play.until(() => Logics.commonLogic.killBossTime[ROW] > 0);
  // At the death itself no reminder may come; it belongs to the return, which the skipped 61
  // seconds bring about.
  expect(reminds.mock.calls.filter(([{ mainID }]) => mainID === DRAGON)).toEqual([]);
  world.skip(60_000);
  world.skip(1000);
  await play.until(() => reminds.mock.calls.some(([{ mainID }]) => mainID === DRAGON));
  const canFly = vi.spyOn(Logics.mapLogic, 'isCanFly').mockReturnValue(true);
  // Measured before the button is pressed, as the player starts to move with the callback.
  const far = Math.hypot(there.column - dragon.column, there.row - dragon.row);
  reminds.mock.calls.find(([{ mainID }]) => mainID === DRAGON)![0].callback?.(undefined as never);
  // Half the way is enough as proof that he goes to the dragon, without waiting for him to arrive.
  await play.until(() => Math.hypot(there.column - dragon.column, there.row - dragon.row) < far / 2);
  expect([there.room, dragon.isAlive]).toEqual([room, true]);
  canFly.mockRestore();
});

// The dragon dies while the player is on another map, so no message about the death on his own map
// can supply the time.
test('who comes to a field learns when its dead boss returns', async () => {
  const { host: { world }, there } = play;
  const room = world.room(firstField);
  world.bring(there, world.room(ARENA));
  const dragon = room.monsters.find(({ table }) => table.id === DRAGON)!;
  dragon.hurt(dragon.life, there);
  await play.answered();
  // Emptied after the kill, so that a time found later must have come with his arrival.
  Logics.commonLogic.killBossTime = {};
  world.bring(there, room);
  await play.answered();
  expect(Logics.commonLogic.killBossTime[ROW]).toBe(undefined);
  Object.assign(Logics.mapLogic, { mapId: firstField });
  // Being brought there by the server has not filled in the time. It comes with the client's own
  // change of map, which is raised by hand here.
  Logics.execute(WorldEvent.onMapChanged, firstField, firstField);
  await play.until(() => Logics.commonLogic.killBossTime[ROW] > 0);
});

// Lan strikes first and with one point becomes the owner; the other player then gives the deadly
// blow. Task and spoils must go to Lan all the same.
test('a boss of another table falls to his owner, counts for his task, is told to everybody, and returns as nobody\'s', async () => {
  const { host: { world }, there } = play;
  const client = await TestClient.play(play.host.url, 'Lan');
  const lan = world.players.get(client.role.id)!;
  const room = world.room(ARENA);
  bossesOf(world).fly(lan, THIEF);
  bossesOf(world).fly(there, THIEF);
  const thief = room.monsters.find(({ table }) => table.id === THIEF)!;
  thief.hurt(1, lan);
  await play.until(() => Logics.commonLogic.ownerInfo[THIEF]?.playerId === lan.id);
  const hunt = Object.values(world.rows<TaskRow>('task')).find(({ type }) => type === TaskType.kill)!;
  const hunted = hunt.monster1;
  // The task row is shared by the world. It asks for this boss just for the killing blow and gets
  // its own monster back before anything is expected.
  hunt.monster1 = THIEF;
  tasksOf(lan)[hunt.id] = { id: hunt.id, state: TaskState.accepted, progress1: 0, progress2: 0, progress3: 0, times: 0, remain: 0 };
  thief.hurt(thief.life, there);
  hunt.monster1 = hunted;
  expect(tasksOf(lan)[hunt.id].progress1).toBe(1);
  // Nobody wears his crown any more.
  await play.until(() => !Logics.commonLogic.ownerInfo[THIEF].playerId);
  const drops = [...room.drops.values()];
  // The set of owners holds Lan's id alone, so nothing fell to the one who killed him or lies
  // there for everybody.
  expect([wins, drops.some(({ type }) => type === PILLS), new Set(drops.map(({ owner }) => owner))]).toEqual([1, true, new Set([lan.id])]);
  world.bring(there, world.room(firstField));
  await play.until(() => !Logics.fightBossLogic.isAlive(THIEF));
  // Nobody is there when he returns.
  world.bring(lan, world.room(firstField));
  // Time passes with both players off his map, and still a time of 0, which stands for a boss who
  // is there, must reach the client.
  world.skip(301_000);
  await play.until(() => Logics.commonLogic.killBossTime[THIEF] === 0);
  expect(bossesOf(world).ownerOf(thief)).toBe(undefined);
});

// All bosses of the map are felled, yet exactly one of the things left may hold something: the
// chest.
test('the greatest boss of a map leaves a chest, which opens from near by and once', async () => {
  const { host: { world }, there } = play;
  const isle = world.room(42_701);
  const prizes: string[] = [];
  Common.evtMgr.listen(FightBossNotify.BOSSPRIZE, prizes, ({ text }) => void prizes.push(text));
  world.bring(there, isle);
  for (const boss of isle.monsters) boss.hurt(boss.life, there);
  const [chest, ...others] = [...isle.drops.values()].filter(({ holds }) => holds);
  expect(others).toEqual([]);
  const stones = (): number => there.bag.count(STONES);
  const before = stones();
  const { fightboss } = Game.commander;
  // Nine columns away is too far: the request must neither pay nor use up the chest.
  there.place(chest.column + 9, chest.row);
  fightboss.openBox(chest.id);
  await play.answered();
  expect([stones(), isle.drops.has(chest.id)]).toEqual([before, true]);
  there.place(chest.column, chest.row);
  fightboss.openBox(chest.id);
  // Sent before the first request is answered, so the server meets both. The 15 stones and the
  // single prize below show that the second brought nothing.
  fightboss.openBox(chest.id);
  await play.until(() => prizes.length);
  // The first prize alone would end the wait too early; a second one still on its way must have
  // its chance to show.
  await play.answered();
  expect([stones() - before, prizes.length, isle.drops.has(chest.id)]).toEqual([15, 1, false]);
});

test('spoils that their owner leaves behind come to him by mail: those that fade, and those of a map that he leaves', async () => {
  const { host: { world }, there } = play;
  const [isle, field] = [world.room(42_701), world.room(firstField)];
  const left: Reward[] = [];
  // Replaces the world's events altogether while it stands, so what was left behind is caught here
  // and goes no further. The third value of that event carries the rewards.
  const happens = vi.spyOn(world, 'happens').mockImplementation((name, ...what) => {
    if (name === 'leftBehind') left.push(...(what[2] as unknown as Reward[]));
  });
  world.bring(there, isle);
  isle.clear();
  // Entering and clearing the map may already have reported something; counting starts from here.
  left.length = 0;
  isle.drop(there, STONES, 3, there.id);
  // These pills have no owner. They must not turn up in the list when he leaves.
  isle.drop(there, PILLS, 1);
  world.bring(there, field);
  expect(left).toEqual([{ item: STONES, num: 3 }]);
  field.drop(there, PILLS, 2, there.id);
  // Now he stays, and the 81 seconds are what takes the pills from him. The list still begins with
  // the stones from before, hence the `slice(1)`.
  world.skip(81_000);
  happens.mockRestore();
  expect(left.slice(1)).toEqual([{ item: PILLS, num: 2 }]);
});

// Each row pairs a cheat with a map where its limit counts. The boss must die as usual, but leave
// nothing on the ground.
test.each([
  ['temples 0', spiritTemples[0].map], ['stamina 0', towerLayers[0].map], ['regions 10', seaRegions[0].map], ['tries 6', 42_701],
])('after "%s" whoever fells a boss there wins nothing', (cheat, map) => {
  const { host: { world }, there } = play;
  play.cheat(cheat);
  const room = world.room(map);
  world.bring(there, room);
  // The ground is emptied first, so that the number of drops speaks of this boss alone.
  room.clear();
  const [{ monsterid, posx, posy }] = bossesOf(world).on(map);
  // Put there anew from the first row of the map, so the test does not depend on whether the
  // regular one is alive at the moment.
  const boss = room.addMonster({ type: monsterid, column: posx, row: posy });
  boss.hurt(boss.life, there);
  expect([boss.isAlive, room.drops.size]).toEqual([false, 0]);
});

/** What a lord of the fields leaves, so many times. */
function spoilsOfLords(times: number): ItemRow[][] {
  const { host: { world }, there } = play;
  const field = world.room(firstField);
  world.bring(there, field);
  // Noted before the first kill: what he learns by killing must not shift the level that the later
  // rounds are reset to.
  const { level } = there;
  return Array.from({ length: times }, () => {
    // Without this the spoils of one round would be counted again in the next.
    field.clear();
    // What he learns by it would open more to him.
    play.cheat(`level ${level}`);
    const lord = field.addMonster({ type: LORD, column: there.column, row: there.row });
    lord.hurt(lord.life, there);
    return [...field.drops.values()].flatMap(({ type }) => itemTypes.row(type) ?? []) as ItemRow[];
  });
}

test('the gear that a boss leaves is for places that are open to whom it falls', async () => {
  play.cheat('level 60');
  play.cheat('realmlevel 3');
  const gear = spoilsOfLords(30).map((spoils) => spoils.filter(({ equipposition }) => equipposition));
  // Each of the 30 lords has to leave at least one piece of gear; otherwise the check of the
  // places could pass with nothing to check.
  expect(gear.filter((pieces) => !pieces.length)).toEqual([]);
  // `ownGear` is the client's view of the player, and it must have caught up with both cheats
  // before the places are judged.
  await play.answered();
  expect(gear.flat().filter((piece) => placeRefusal(piece.equipposition!, ownGear, piece))).toEqual([]);
});

test('a boss brings few kinds of spoils, also to who has a use for everything', () => {
  play.cheat('everything 0');
  // Counts different kinds, not pieces: several drops of one type share one row and make one. Each
  // of the ten kills must lie between 6 and 14.
  const kinds = spoilsOfLords(10).map((spoils) => new Set(spoils).size);
  expect([Math.min(...kinds) > 5, Math.max(...kinds) < 15]).toEqual([true, true]);
});

test('who may fight nobody on a boss\'s map any more is taken out, whatever his client does', () => {
  const { host: { world }, there } = play;
  world.bring(there, world.room(ARENA));
  mayStay = false;
  // Gives the world up to a minute in steps of five seconds and stops as soon as he is out.
  // Nothing is sent by the client in between.
  for (let i = 0; i < 12 && there.room?.id === ARENA; i++) world.skip(5000);
  // Opened again before the expectation, so that a failure here does not close the place for the
  // tests that follow.
  mayStay = true;
  expect(there.room?.id).not.toBe(ARENA);
});

// Works out for each boss how many blows a player of the same level in plain gear would need. The
// player's level and strength are replaced for this, so what earlier tests gave him has no
// influence.
test('whoever wears the plain gear of a boss\'s level needs some thirty blows for any, but for those who stand one behind the other', () => {
  const { host: { world }, there } = play;
  const rows = <Row extends object>(table: string): Row[] => Object.values(world.rows<Row>(table));
  const inRow = new Set<number | undefined>([TRIAL, ROAD, FLIGHT_STAGED, ...Object.values(ladderTypes)]);
  // Monsters of the staged dungeons stand one behind the other and may fall sooner, so their ids
  // are collected to be left out.
  const climbed = new Set(rows<StepRow>('duplicate').flatMap(({ duplicateid, monstertype1 }) => (inRow.has(duplicateid) ? monstertype1 : [])));
  const bosses = rows<MonsterRow>('monstertype').filter(({ id, level, showtube, isLord }) => showtube && level > 1 && !isLord && !climbed.has(id));
  const field = world.room(firstField);
  let level = 1;
  // The getter reads the variable at each call, so setting `level` in the loop changes both the
  // player's level and the gear reckoned from it.
  const ofLevel = vi.spyOn(there, 'level', 'get').mockImplementation(() => level);
  const inGear = vi.spyOn(there, 'strength', 'get').mockImplementation(() => {
    const worn = places.map((_, i) => world.rows<ItemRow>('itemtype')[gearType(P.ITEMPOSITION_WRISTBANDS + i, rankFor(level))]);
    // The attack of the level plus that of one plain piece for each place; a piece without attack
    // adds 0.
    return { life: 1, def: 0, atk: worn.reduce((sum, { atk = 0 }) => sum + atk, world.rows<{ atk: number }>('levupexp')[level].atk) };
  });
  const short = bosses.flatMap(({ id, name, level: his }) => {
    // A boss may stand above the highest level a player can reach. He is then met with the gear of
    // that highest level.
    level = Math.min(his, highestLevel);
    const boss = field.addMonster({ type: id, column: 1, row: 1 });
    // With 3000 life and 100 damage a blow this is 30. Anything under 29 is reported with its name
    // and the rounded number.
    const blows = boss.life / damageOf(there, boss, 150);
    // Taken away at once, so that the bosses tried do not pile up on the field.
    boss.remove();
    return blows < 29 ? `${name} ${Math.round(blows)}` : [];
  });
  for (const mock of [ofLevel, inGear]) mock.mockRestore();
  expect(bosses.length).toBeGreaterThan(200);
  expect(short).toEqual([]);
});

test('from a boss the way leads back to where one was before, also behind a lost line', async () => {
  const { world } = play.host;
  world.bring(play.there, world.room(firstField));
  bossesOf(world).fly(play.there, THIEF);
  // The line is lost while he is at the boss. The way back must have outlived it, since `leave` is
  // told no destination.
  await play.reconnect();
  expect(play.there.room?.id).toBe(ARENA);
  bossesOf(world).leave(play.there);
  expect(play.there.room?.id).toBe(firstField);
});

test('a boss counts for the day wherever he falls, what lives beside him does not', () => {
  const { host: { world }, there } = play;
  // One second past midnight a new day has begun, so that the kills of earlier tests are not in
  // the count.
  world.skip(world.midnightMs - world.nowMs + 1000);
  const dungeon = world.room(firstField, there.id);
  // Two deaths are announced without a fight, in a room bound to his id and not on the open field.
  // The count of 1 shows that just the dragon was taken for a boss.
  for (const type of [DRAGON, 20_001]) world.happens('killed', there, dungeon.addMonster({ type, column: there.column, row: there.row }));
  expect(doneToday(there).find(({ id }) => id === GameFunNumber.FIGHTBOSS)!.times).toBe(1);
});
