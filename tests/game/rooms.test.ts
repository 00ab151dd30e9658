/*
 * Starts a sandbox host and lets test clients play on it over a socket, to check copies of
 * dungeons, fights, waiting lists, stored events and flights between maps. Clients act by
 * messages, while the tests also reach into the server's players and rooms and move its clock on
 * with `world.skip`. One host serves nearly all tests, so its players and rooms live on from one
 * to the next. A feature made for the tests notes kills and midnights in `heard`.
 */
import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { TransferKind, TransferResult } from '#game/map/TransferKind';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction } from '#game/net/MagicRecords';
import { otherBaseInfo, OtherPlayerAct, otherRequest } from '#game/net/OtherRecords';
import type { Host } from '#sandbox/Host';
import { firstField, mainCity } from '#sandbox/maps';
import { activities } from '#sandbox/server/activities';
import { Battle } from '#sandbox/server/battles';
import type { Feature } from '#sandbox/server/Feature';
import { mayHurt } from '#sandbox/server/fighting';
import type { Player } from '#sandbox/server/Player';
import { Rival } from '#sandbox/server/Rival';
import { isOfHere, isRival, rivalsNear } from '#sandbox/server/rivals';
import { powerOf } from '#sandbox/server/strengthOf';
import { Waiting } from '#sandbox/server/waiting';
import { startHost } from '#sandbox/startHost';
import { test } from '../play/inOrder';
import { TestClient } from '../play/TestClient';

const dungeon = 42_701;
const boss = 20_005;
/** A boss that attacks whoever it sees. */
const LOOKS_OUT = 20_010;
let host: Host;
/**
 * A new folder for each run, so no players from earlier runs are found. It is deleted only after
 * the host has stopped.
 */
const data = mkdtempSync(join(tmpdir(), 'rooms-'));
const heard: string[] = [];

/** A small dungeon: three dreams in a copy for each player, and out when they are dead or the time is over. */
const trial: Feature = {
  cheats: {
    dream: {
      about: '',
      run(player) {
        // The copy goes by the player's id, which gives each player his own. Monsters and the
        // closing time of three minutes are in place before he enters.
        const room = player.world.room(dungeon, player.id);
        for (const { column, row } of room.camps.slice(0, 3)) room.addMonster({ type: boss, column, row });
        room.after(180_000, () => player.world.close(room));
        player.world.bring(player, room);
      },
    },
  },
  killed(killer, { room }) {
    // Closes the copy a second after its last monster has fallen. `every` also holds for a room
    // without monsters. Kills in other maps are noted, but close nothing.
    if (room?.id === dungeon && room.monsters.every(({ isAlive }) => !isAlive)) room.after(1000, () => room.world.close(room));
    heard.push(`${killer.name} in ${room?.copy}`);
  },
  midnight: () => void heard.push('midnight'),
};

beforeAll(async () => {
  host = await startHost({ data });
  (host.world.features as Feature[]).push(trial);
});

afterAll(async () => {
  await host.stop();
  rmSync(data, { recursive: true });
});

/**
 * The server's own player behind a client. Tests read and set his state here directly, without a
 * message.
 */
const there = ({ role }: TestClient): Player => host.world.players.get(role.id)!;

test('two players fight in copies of one dungeon, each with monsters of its own, and come back to where they were', async () => {
  const [mai, nam] = await Promise.all(['mai', 'nam'].map((account) => TestClient.play(host.url, account)));
  const before = [there(mai).column, there(mai).row];
  for (const player of [mai, nam]) player.cheat('dream');
  // The cheat travels over the socket, so his room may be read only after the answer that he has
  // entered.
  for (const player of [mai, nam]) expect((await player.answer(ActionId.enterMap)).param1).toBe(dungeon);
  const [his, hers] = [there(nam).room!, there(mai).room!];
  expect([his === hers, his.monsters.length, hers.monsters.length]).toEqual([false, 3, 3]);

  // She fights hers; his know nothing of it.
  for (const monster of hers.monsters) {
    there(mai).place(monster.column, monster.row);
    // With one point of life left a single blow that lands is enough, whatever his strength.
    monster.life = 1;
    host.world.tick();
    await mai.seen(monster.id);
    // Blows at what stands in the other copy hit nothing.
    mai.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.use, roleId: mai.role.id, type: 101, targetId: his.monsters[0].id }));
    mai.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.use, roleId: mai.role.id, type: 101, targetId: monster.id }));
    // The blow arrives in real time and not by the world's clock, hence the polling.
    await expect.poll(() => monster.isAlive).toBe(false);
    host.world.skip(1000);
  }
  expect(heard).toEqual(Array(3).fill(`${mai.role.playerName} in ${mai.role.id}`));
  expect(his.monsters.map(({ life, strength }) => life === strength.life)).toEqual([true, true, true]);
  host.world.skip(1000);
  const back = await mai.answer(ActionId.enterMap);
  expect([back.param1, back.param3, back.param4]).toEqual([mainCity, ...before]);

  // A reload finds the same copy again, with the time that is left.
  nam.close();
  await nam.closed;
  host.world.skip(60_000);
  const again = await TestClient.play(host.url, 'nam');
  expect(there(again).room).toBe(his);
  // By now 3 + 1 + 60 + 115 seconds have been skipped, 179 of the 180 that the dream lasts. The
  // minute he was away counts as well.
  host.world.skip(115_000);
  expect((await again.answer(ActionId.enterMap)).param1).toBe(mainCity);

  // Who stays away too long finds it closed.
  again.cheat('dream');
  await again.answer(ActionId.enterMap);
  again.close();
  await again.closed;
  // 130 seconds are less than the dream's own 180, so it is his absence that ends it. The 60
  // seconds of the first time were not too long.
  host.world.skip(130_000);
  const late = await TestClient.play(host.url, 'nam');
  expect(there(late).room!.id).toBe(mainCity);
  for (const client of [mai, late]) client.close();
});

test('a stored player can be fought while he is away, and strikes back', async () => {
  const lan = await TestClient.play(host.url, 'lan');
  const room = host.world.room(dungeon, 'arena');
  // Built from what is stored of Mai, whose line was closed at the end of the test before.
  const rival = room.addRival(host.state.players.find('mai')!, room.facts.spawn);
  host.world.bring(there(lan), room);
  host.world.tick();
  expect(await lan.seen(rival.id)).toMatchObject({ name: rival.name, life: rival.strength.life });
  // A single point of harm gives the rival a foe to strike back at.
  rival.hurt(1, there(lan));
  const whole = there(lan).life;
  host.world.skip(2000);
  expect(there(lan).life).toBeLessThan(whole);
  // Harm equal to all the life he has left kills him, which `heard` then reports for the arena.
  rival.hurt(rival.life, there(lan));
  expect(heard.at(-1)).toBe(`${lan.role.playerName} in arena`);
  lan.close();
});

test('two short breaks of a line lose no fight', async () => {
  // The skips below come to 105 seconds, well within the 300 for getting ready, so neither that
  // time nor the length of the fight can end it. Only absence can.
  const battle = new Battle(host.world, {
    map: dungeon,
    sides: [[there(await TestClient.play(host.url, 'hoa'))], [host.world.file.all().find(isRival)!]],
    readyMs: 300_000,
    lastsMs: 60_000,
    over() {},
  });
  for (let i = 0; i < 2; i++) {
    battle.players()[0].disconnect();
    await expect.poll(() => battle.players()).toEqual([]);
    host.world.skip(15_000);
    await TestClient.play(host.url, 'hoa');
    // Fifteen seconds of presence after the first break. Each break is as long, and together they
    // make 30 seconds; they must not be added up, nor may the first go on counting after his
    // return.
    if (!i) host.world.skip(15_000);
  }
  host.world.skip(15_000);
  expect([battle.isOver, battle.players().length]).toEqual([false, 1]);
  battle.players()[0].disconnect();
  await expect.poll(() => battle.players()).toEqual([]);
  // One absence of 45 seconds is too long and ends the battle.
  host.world.skip(45_000);
  expect(battle.isOver).toBe(true);
});

test('who waits for a fight is not called out of a dungeon', async () => {
  const called = vi.fn();
  const hoa = there(await TestClient.play(host.url, 'hoa'));
  // With a size of 1 and no time to wait he would be called at once, so only his stay in the
  // dungeon can hold this back.
  const waiting = new Waiting(host.world, { size: 1, longestMs: 0, isOpen: () => true, begin: called });
  waiting.join(hoa);
  host.world.bring(hoa, host.world.room(dungeon, hoa.id));
  host.world.skip(3000);
  expect(called).not.toHaveBeenCalled();
  // Back from the dungeon he is called without joining again: his place in the list was kept.
  host.world.bringBack(hoa);
  host.world.skip(3000);
  expect(called).toHaveBeenCalledWith([hoa]);
});

test('of those who wait for a fight the equals meet first; who has none fights alone after a while', async () => {
  const called = vi.fn();
  const all: Player[] = [];
  for (const name of ['hoa', 'hue', 'ha']) all.push(there(await TestClient.play(host.url, name)));
  const [strong, weak, alsoStrong] = all;
  // 9 and 8 are 1 apart, while 1 is 8 and 7 away from them. So the first and the third are paired,
  // although the weak one joined before the third.
  const power = new Map([[strong, 9], [weak, 1], [alsoStrong, 8]]);
  const waiting = new Waiting(host.world, {
    size: 2,
    longestMs: 10_000,
    isOpen: () => true,
    apart: (a, b) => Math.abs(power.get(a)! - power.get(b)!),
    begin: called,
  });
  for (const one of all) waiting.join(one);
  host.world.skip(2000);
  expect(called.mock.calls).toEqual([[[strong, alsoStrong]]]);
  // Now the weak one has waited longer than `longestMs` and begins with a group of one.
  host.world.skip(10_000);
  expect(called.mock.lastCall).toEqual([[weak]]);
});

test('a monster spares its team, and what it kills its master has killed', async () => {
  const binh = await TestClient.play(host.url, 'binh');
  const room = host.world.room(firstField, 'team');
  const [wolf, fox, snake] = [{ team: 1, owner: binh.role.id }, { team: 1 }, { team: 2 }].map((facts) =>
    room.addMonster({ type: boss, ...room.facts.spawn, ...facts }),
  );
  fox.life = snake.life = 1;
  for (const foe of [fox, snake]) {
    // Each foe hurts the wolf once and so gives it a reason to strike; within 1.6 seconds it may
    // do so. The fox, of its own team, keeps its one point of life.
    wolf.hurt(1, foe);
    host.world.skip(1600);
  }
  expect([fox, snake].map(({ isAlive }) => isAlive)).toEqual([true, false]);
  // The wolf struck, but the kill is reported under the name of its owner.
  expect(heard.at(-1)).toBe(`${binh.role.playerName} in team`);
  wolf.remove();
  host.world.skip(2000);
  // The dead snake has gone from the room as well, not just the wolf that was removed.
  expect(room.monsters).toEqual([fox]);
  binh.close();
});

test('what counts for a day begins anew at midnight, and an older file gets what it lacks', async () => {
  const an = await TestClient.play(host.url, 'an');
  const player = there(an);
  player.daily('gift', () => ({ taken: 0 })).taken = 3;
  player.saved.features.old = { stars: 2 };
  // What is stored wins over the default, and only missing fields are filled: `stars` stays 2 and
  // `suits` is added.
  expect(player.memory('old', () => ({ stars: 0, suits: [1] }))).toEqual({ stars: 2, suits: [1] });
  heard.length = 0;
  // Stops one second before midnight, so nothing may have been reset yet.
  host.world.skip(host.world.midnightMs - host.world.nowMs - 1000);
  expect([heard, player.daily('gift', () => ({ taken: 0, seen: 1 }))]).toEqual([[], { taken: 3, seen: 1 }]);
  host.world.skip(1000);
  // A second step past midnight, to show that it is announced once and not at each step.
  host.world.skip(1000);
  expect([heard, player.daily('gift', () => ({ taken: 0 }))]).toEqual([['midnight'], { taken: 0 }]);
  an.close();
});

test('an event that was begun goes on when the host starts anew', async () => {
  // A folder of its own, as the shared host is still at work in the outer one.
  const place = join(data, 'events');
  const [event, span] = [565, 600_000];
  const first = await startHost({ data: place });
  activities.begin(first.world, event, span);
  const begun = activities.window(first.world, event);
  await first.stop();
  const second = await startHost({ data: place });
  // The window is the same as before the restart, so the span does not begin anew.
  expect([activities.runs(second.world, event), activities.window(second.world, event)]).toEqual([true, begun]);
  await second.stop();
});

test('who flies to somebody lands beside him', async () => {
  const [em, vy] = await Promise.all(['em', 'vy'].map((account) => TestClient.play(host.url, account)));
  const [mine, other] = [there(em), there(vy)];
  host.world.bring(other, host.world.room(firstField));
  em.act(ActionId.requestTrans, TransferKind.fly, firstField, other.column, other.row);
  await em.answer(ActionId.requestTrans);
  // Distance counts as the larger of the two differences, so steps across corners are as long as
  // straight ones. Three cells are expected.
  const apart = Math.max(Math.abs(mine.column - other.column), Math.abs(mine.row - other.row));
  expect([mine.room, apart]).toEqual([other.room, 3]);
});

test('nobody flies to a map that is above his level, or does not exist', async () => {
  const ha = await TestClient.play(host.url, 'ha');
  // Asks the first map for its spawn, so the place itself is good there and only the level stands
  // in the way. The second map does not exist; both get the same answer.
  const { spawn } = host.world.room(31_001).facts;
  for (const map of [31_001, 77_777]) {
    ha.act(ActionId.requestTrans, TransferKind.fly, map, spawn.column, spawn.row);
    expect((await ha.answer(ActionId.requestTrans)).param2).toBe(TransferResult.badPlace);
  }
  expect(there(ha).room!.id).toBe(mainCity);
  ha.cheat('level 20');
  ha.act(ActionId.requestTrans, TransferKind.fly, 31_001, spawn.column, spawn.row);
  expect((await ha.answer(ActionId.enterMap)).param1).toBe(31_001);
  ha.close();
});

test.each([
  { name: 'a boss leaves whoever has just come to a map in peace', steps: false, seconds: 12, isHurt: false },
  { name: 'it turns on who stands there for longer than a map takes to load', steps: false, seconds: 20, isHurt: true },
  { name: 'it turns on who takes a step', steps: true, seconds: 12, isHurt: true },
])('$name', async ({ steps, seconds, isHurt }) => {
  const tu = await TestClient.play(host.url, 'tu');
  const [player, { world }] = [there(tu), host];
  world.cheat(player, 'level 60');
  // Each case gets a copy of its own ('false12', 'false20', 'true12'), so no boss is left from the
  // one before.
  const room = world.room(dungeon, `${steps}${seconds}`);
  room.addMonster({ type: LOOKS_OUT, ...room.facts.spawn });
  world.bring(player, room);
  // Putting him on the cell where he stands already counts as a step.
  if (steps) player.place(player.column, player.row);
  for (let i = 0; i < seconds; i++) world.skip(1000);
  expect(player.life < player.strength.life).toBe(isHurt);
  world.bringBack(player);
  tu.close();
});

test('made-up players stand in the city, answer who looks at them, and of one strength come when they are called', async () => {
  const { world } = host;
  const { monsters, roamers } = world.room(mainCity);
  const inCity = [...roamers].filter((one) => one instanceof Rival);
  // Rivals are among the roamers and not among the monsters, of which the city has none.
  expect([monsters.length, inCity.length > 10, inCity.every(({ saved }) => isOfHere(saved))]).toEqual([0, true, true]);
  const khoa = await TestClient.play(host.url, 'khoa');
  khoa.send(Commands.MSG_QUERYOTHER, otherRequest, otherRequest.make({ act: OtherPlayerAct.base, playerId: inCity[0].id }));
  const told = await khoa.next(Commands.MSG_QUERYOTHER, (body) => (body.readUint8() === OtherPlayerAct.base ? otherBaseInfo.read(body) : undefined));
  expect(told).toMatchObject({ szName: inCity[0].name, level: inCity[0].level });
  expect(mayHurt(there(khoa), inCity[0])).toBe(false);

  const strong = world.file.all().filter(isRival).sort((a, b) => powerOf(b, world) - powerOf(a, world));
  // Asked for two near the power of the sixth strongest, it gives him first, as he is no distance
  // away. The second is a neighbour in the sorted list, above or below.
  const near = rivalsNear(world, powerOf(strong[5], world), 2);
  expect(near[0]).toBe(strong[5]);
  expect([strong[4], strong[6]]).toContain(near[1]);

  // Two teams of them fight it out, and nobody is the worse for it afterwards.
  const room = world.room(dungeon, 'duel');
  world.bring(there(khoa), room);
  const [one, other] = near.map((rival, i) => room.addRival(rival, { ...room.facts.spawn, team: 1 + i, sight: 10 }));
  there(khoa).team = 1;
  // Ends after 200 rounds of 1.6 seconds at the latest, so a fight without a winner fails below
  // instead of running on.
  for (let i = 0; i < 200 && one.isAlive && other.isAlive; i++) world.skip(1600);
  // Just one of the two is left. Khoa stood by in the first team and has neither done harm nor
  // died.
  expect([one.isAlive !== other.isAlive, [...one.harm.keys(), ...other.harm.keys()].includes(khoa.role.id), there(khoa).isAlive]).toEqual([true, false, true]);
  khoa.close();
});
