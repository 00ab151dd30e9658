/*
 * Plays fights against a sandbox host: two test clients, lan and minh, send blows and wishes to
 * it, while the tests read and set players, monsters and rooms directly in the host's world. The
 * world is stopped and the date is faked, so the fights move on by skip and tick. Host, clients
 * and wolf are shared: beforeEach raises and heals both players, brings them to the spawn of the
 * first field and puts a new wolf beside them. It does not touch teams or the functions of
 * features, so tests that change those put them back themselves.
 */
import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { warningLooks } from '#game/actors/looks/warnings';
import { ActorNameEnum } from '#game/actors/names/ActorNameEnum';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { MagicAct, magicAction, magicEffect } from '#game/net/MagicRecords';
import { StringId } from '#game/net/StringId';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Host } from '#sandbox/Host';
import { firstField, mainCity } from '#sandbox/maps';
import { teach } from '#sandbox/features/fight';
import { damageOf, frozen, heroBlow, heroStatus, mayHurt, setPkMode, stunned } from '#sandbox/server/fighting';
import type { Monster } from '#sandbox/server/Monster';
import { dead, type Player } from '#sandbox/server/Player';
import { startHost } from '#sandbox/startHost';
import { greatBlow } from '#sandbox/tables/magiceffecttype.special';
import { lineBoss } from '#sandbox/tables/monstertype.bosses';
import { beforeEach, test } from '../play/inOrder';
import { TestClient } from '../play/TestClient';

const pill = 960000052;
const data = mkdtempSync(join(tmpdir(), 'fight-'));
let host: Host;
let lan: TestClient;
let minh: TestClient;
let wolf: Monster;

/**
 * Looked up by role id each time, since a client that comes in again gets another player. The
 * exclamation mark hides that the answer is undefined while the role is out of the world, which
 * the test of coming in anew waits for.
 */
const there = ({ role }: TestClient): Player => host.world.players.get(role.id)!;
/**
 * Sends and returns at once, so a test has to await done, or a message, before it looks at the
 * harm. A blow at somebody names targetId; one at the ground leaves it 0 and gives the node in
 * column and row.
 */
const use = (client: TestClient, type: number, targetId = 0, column = 0, row = 0): void =>
  client.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.use, roleId: client.role.id, type, targetId, param1: column, param2: row }));
/** What the client has sent has been dealt with when the answer to this is there. */
const done = async (client: TestClient): Promise<void> => {
  // This also leaves the sender in mode 5, in which he may hurt everybody. A test of another mode
  // must therefore send its blow before it calls done.
  client.act(ActionId.changePkMode, 5);
  await client.answer(ActionId.changePkMode);
};

beforeAll(async () => {
  host = await startHost({ data });
  [lan, minh] = await Promise.all(['lan', 'minh'].map((account) => TestClient.play(host.url, account)));
  // From here on the tests push the world forward themselves. Just Date is faked below: real
  // timers must go on, as the clients still wait for answers from the host.
  host.world.stop();
  // Nothing goes by but what is skipped.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
});
afterAll(async () => {
  vi.useRealTimers();
  // The host works on the data directory, so it is stopped before the directory is deleted.
  await host.stop();
  rmSync(data, { recursive: true });
});

beforeEach(async () => {
  // Twenty seconds outlast what the test before may have left running, such as a stun of 2
  // seconds. They pass before the healing below, so whatever strikes meanwhile is made good.
  host.world.skip(20_000);
  // The one before would still be after them.
  wolf?.remove();
  const room = host.world.room(firstField);
  const { column, row } = room.facts.spawn;
  for (const client of [lan, minh]) {
    const player = there(client);
    // Without further values setStatus takes a status off. The dead are raised first, then brought
    // to the spawn and given their full life.
    if (player.hasStatus(dead)) player.setStatus(dead);
    host.world.bring(player, room, column, row);
    player.setLife(player.strength.life);
    await done(client);
  }
  // It stands on the node of both players, so a blow reaches it without a step.
  wolf = room.addMonster({ type: 20_009, column, row });
  host.world.tick();
});

// The harm of the ten blows together must equal the harm told in a single effect message. Had two
// of them hit for 40 each, the wolf would have lost 80 while the message said 40.
test('of ten blows sent at once one hits; one out of reach, one of the unlearned and the stunned none', async () => {
  const whole = wolf.life;
  for (let i = 0; i < 10; i++) use(lan, 101, wolf.id);
  await done(lan);
  const once = whole - wolf.life;
  expect(once).toBeGreaterThan(0);
  // Messages without the wolf among their effects give undefined and are passed over; the first
  // that names it is taken with everybody it struck, so a second victim would show up too.
  const hits = await lan.next(Commands.MSG_MAGICEFFECT, (body) => {
    const { effects } = magicEffect.read(body);
    return effects.some(({ roleId }) => roleId === wolf.id) ? effects.map(({ roleId, data1 }) => [roleId, data1]) : undefined;
  });
  expect(hits).toEqual([[wolf.id, once]]);

  host.world.skip(700);
  use(lan, 102, wolf.id);
  there(lan).setStatus(stunned, { keepMs: 2000 });
  use(lan, 101, wolf.id);
  await done(lan);
  // 2100 ms outlast the 2000 ms of the stun, so the last blow is held back by the 12 columns
  // between them and not by the status.
  host.world.skip(2100);
  there(lan).place(wolf.column + 12, wolf.row);
  use(lan, 101, wolf.id);
  await done(lan);
  expect(whole - wolf.life).toBe(once);
});

// The plain blow is measured first, on lan. Then the fight goes on until the boss lifts himself,
// lan steps aside and minh stays, and the loss of minh is set against the plain one.
test("a boss shows where his great blow will fall: who stays there is struck harder, who steps aside is not", async () => {
  const [one, other] = [there(lan), there(minh)];
  wolf.remove();
  const { column, row } = one;
  const boss = one.room!.addMonster({ type: 20_011, column, row });
  one.team = other.team = 1;
  boss.foe = one;
  /** What each of them loses to the next blow. */
  const next = (): number[] => {
    const before = [one, other].map(({ life }) => life);
    // Steps of 100 ms end as soon as one of the two has lost life or the boss has lifted himself,
    // so a result holds one blow at most times, or zeros when he began his great one.
    do host.world.skip(100);
    while (!boss.isLifted && one.life === before[0] && other.life === before[1]);
    return [one, other].map(({ life }, i) => before[i] - life);
  };
  const plain = next()[0];
  // He is healed before each further blow, or the ordinary ones could kill him before the great
  // one comes.
  while (!boss.isLifted) {
    one.setLife(one.strength.life);
    next();
  }
  await done(lan);
  const shown = [await lan.next(Commands.MSG_MAGICEFFECT, (body) => magicEffect.read(body))];
  expect(shown.map(({ type, nodeX, nodeY }) => [type, nodeX, nodeY])).toEqual([[greatBlow.warns, one.column, one.row]]);
  // Both are full again before the blow falls, so what is missing afterwards is the work of the
  // great blow alone.
  for (const player of [one, other]) player.setLife(player.strength.life);
  one.place(column + 12, row);
  let fallsAfterMs = 0;
  // Counts in steps of 100 ms how long he stays lifted, which has to be as long as the warning
  // circle is drawn.
  for (; boss.isLifted; fallsAfterMs += 100) host.world.skip(100);
  // The ground is full as it comes down.
  expect(fallsAfterMs).toBe(warningLooks.warnCircle.duration);
  expect(one.life).toBe(one.strength.life);
  // With a plain blow of 50, minh would have to lose more than 60.
  expect((other.strength.life - other.life) / plain).toBeGreaterThan(1.2);
  one.team = other.team = 0;
  boss.remove();
});

// Five monsters share one node and the skills name no target, just that node. The first skill has
// to wound all five; the second is then followed over time on one of them.
test('an area skill hits the camp round the node it is aimed at, and a whirl strikes three times where its caster has gone', async () => {
  const { column, row } = wolf;
  const room = there(lan).room!;
  const pack = Array.from({ length: 5 }, () => room.addMonster({ type: 20_009, column, row }));
  use(lan, 104, 0, column, row);
  await done(lan);
  const [first] = pack;
  expect(pack.every(({ life, strength }) => life < strength.life)).toBe(true);
  // Taken after the first skill, so that its harm does not count as a strike of the whirl.
  const before = first.life;
  use(lan, 107, 0, column, row);
  await done(lan);
  // One strike falls with the cast itself. Three waits of 520 ms then bring the second, the third
  // and none, which makes the three of the name.
  const strikes = [before - first.life];
  for (let i = 0; i < 3; i++) {
    const { life } = first;
    host.world.skip(520);
    strikes.push(life - first.life);
  }
  expect(strikes.map((lost) => lost > 0)).toEqual([true, true, true, false]);
  for (const one of pack) one.remove();
});

test('in a crowd an area skill strikes whom it is aimed at, and nobody is reckoned anew for a blow', async () => {
  const { column, row } = wolf;
  const room = there(lan).room!;
  const crowd = Array.from({ length: 30 }, () => room.addMonster({ type: 20_009, column, row }));
  // The last of thirty on the same node: a skill that struck the first ones it found, up to some
  // number, would miss this one.
  const aim = crowd.at(-1)!;
  const strengthens = vi.fn(() => []);
  // The function is swapped for a counting one, as it is asked when somebody's strength is
  // reckoned. Fewer than 3 calls for a blow into a crowd of 30 show that the count does not grow
  // with the crowd.
  const feature = host.world.features[0];
  const before = feature.strengthens;
  feature.strengthens = strengthens;
  use(lan, 104, aim.id);
  await done(lan);
  feature.strengthens = before;
  expect(aim.life).toBeLessThan(aim.strength.life);
  expect(strengthens.mock.calls.length).toBeLessThan(3);
  for (const one of crowd) one.remove();
});

// Both players get the team of the row. Team 7 shields the victim, while 0, which both have in the
// row that hurts, does not count as a common team.
test.each([
  { name: 'peace', mode: 1, hurts: false },
  { name: 'sinners only, and he is none', mode: 2, hurts: false },
  { name: 'everybody', mode: 5, hurts: true },
  { name: 'everybody, but he is of the team', mode: 5, team: 7, hurts: false },
  { name: 'everybody, but the city protects him', mode: 5, map: mainCity, hurts: false },
])('players: $name', async ({ mode, team = 0, map, hurts }) => {
  const [attacker, victim] = [there(lan), there(minh)];
  for (const player of [attacker, victim]) {
    player.looks.teamID = team;
    if (map) host.world.bring(player, host.world.room(map));
  }
  lan.act(ActionId.changePkMode, mode);
  // The mode must be in force before the blow is sent. The done after the blow sets it back to 5.
  await lan.answer(ActionId.changePkMode);
  const { life } = victim;
  use(lan, 101, victim.id);
  await done(lan);
  expect(victim.life < life).toBe(hurts);
  for (const player of [attacker, victim]) player.looks.teamID = 0;
});

// Both stand in mode 5 from beforeEach. The victim is raised before each killing and left with 1
// life, so that a blow of 1 is enough.
test('who kills the innocent twice has a red name, and whoever hunts sinners may attack him; it is forgotten with time', () => {
  const [killer, victim] = [there(lan), there(minh)];
  const sins = (): number => killer.attribute(PlayerAttrib.ATTRIB_PK_VALUE);
  for (let i = 0; i < 2; i++) {
    victim.setStatus(dead);
    victim.setLife(1);
    victim.hurt(1, killer);
  }
  expect([sins(), victim.attribute(PlayerAttrib.ATTRIB_PK_VALUE)]).toEqual([ActorNameEnum.TO_RED_PKVALUE, 0]);
  victim.setStatus(dead);
  // In mode 2 just sinners may be attacked, so the first answer rests on the red name of the
  // killer. The second rests on his own mode 5, as the victim has no sins.
  setPkMode(victim, 2);
  expect([mayHurt(victim, killer), mayHurt(killer, victim)]).toEqual([true, true]);
  // Who kills him does not sin.
  killer.hurt(killer.life, victim);
  expect(victim.attribute(PlayerAttrib.ATTRIB_PK_VALUE)).toBe(0);
  // Twenty skips of a minute make 20 minutes, enough to bring the red value down to 0.
  for (let i = 0; i < 20; i++) host.world.skip(60_000);
  expect(sins()).toBe(0);
});

// Kind 2 is refused right after a death, while kind 1 works at once, though not without end: three
// times free, then for pills.
test('who dies learns by whom; the way back is shut longer each time, three revivals are free, the next cost pills', async () => {
  const player = there(lan);
  const die = async (): Promise<number> => {
    player.hurt(player.life, wolf);
    return (await lan.answer(ActionId.killed)).param1;
  };
  const revive = async (kind: number): Promise<boolean> => {
    lan.act(ActionId.quickReborn, kind);
    await done(lan);
    return player.isAlive;
  };
  expect(await die()).toBe(5);
  expect(await revive(2)).toBe(false);
  const shut: number[] = [];
  // Each round ends with another death, so he lies dead when the price is tried. The waits told
  // are 5 for the first death and then 10, 15 and 20.
  for (let i = 0; i < 3; i++) {
    expect(await revive(1)).toBe(true);
    shut.push(await die());
  }
  expect(shut).toEqual([10, 15, 20]);
  player.bag.give(pill, 4);
  player.bag.take(pill, 1);
  // With three pills he stays dead. One more makes four and he rises, and the take that follows
  // finds none left, so the price is exactly four.
  expect(await revive(1)).toBe(false);
  player.bag.give(pill, 1);
  expect([await revive(1), player.bag.take(pill, 1)]).toEqual([true, false]);
  // Nobody has killed him.
  const told = vi.spyOn(player, 'answerText');
  player.hurt(player.life, player);
  expect(told.mock.calls).toEqual([[StringId.killed, '|||1']]);
  told.mockRestore();
});

test('who falls in a dungeon goes on from its entrance when he has waited, and gives it up for the city', async () => {
  const player = there(lan);
  const room = host.world.room(firstField, 'dungeon');
  room.goesOn = () => true;
  // Gives false for one who is still dead, 'entrance' for one who is alive in the dungeon, and
  // otherwise the id of the room where he has come to life.
  const rises = async (rise: () => unknown): Promise<number | string | false> => {
    host.world.bring(player, room, undefined, undefined, true);
    player.hurt(player.life, player);
    // Kind 2 is refused while the way back is shut, so these 50 seconds pass before anything is
    // asked.
    host.world.skip(50_000);
    await rise();
    return player.isAlive && (player.room === room ? 'entrance' : player.room!.id);
  };
  const asks = async (): Promise<void> => {
    lan.act(ActionId.quickReborn, 2);
    await done(lan);
  };
  expect([await rises(() => host.world.skip(60_000)), await rises(asks)]).toEqual(['entrance', mainCity]);
  // It ends as he lies there: he leaves on his feet, and nobody asks him how.
  const ends = (): void => {
    room.goesOn = () => false;
    host.world.skip(1000);
  };
  expect(await rises(ends)).toBe('entrance');
});

test('some monsters attack whoever comes near and is no child to them; they remember who has struck first, and how much each has taken', async () => {
  const room = there(lan).room!;
  const { column, row } = there(lan);
  const ghost = room.addMonster({ type: 20_006, column, row });
  host.world.skip(1000);
  expect(ghost.foe).toBeUndefined();
  // At first the ghost leaves them alone as too low for it. Raised to its level, they are attacked
  // within a second, without having struck.
  for (const client of [lan, minh]) there(client).rise(ghost.level, 0);
  const life = there(lan).life + there(minh).life;
  host.world.skip(1000);
  expect(there(lan).life + there(minh).life).toBeLessThan(life);
  ghost.hurt(30, there(minh));
  ghost.hurt(20, there(lan));
  ghost.hurt(1e9, there(minh));
  // Harm counts the life really taken, not the size of the blow. Of 1000 life, minh takes 30, lan
  // 20 and minh the last 950 with her blow of 1e9, which gives 980 and 20. Minh comes first
  // because she struck first.
  expect([...ghost.harm]).toEqual([[minh.role.id, ghost.strength.life - 20], [lan.role.id, 20]]);
});

test('who has followed somebody round a corner is soon found where he lives again, wounded as he was', () => {
  const room = host.world.room(firstField);
  const strayed = room.monsters.find(({ facts }) => facts.radius)!;
  const { column, row } = strayed.facts;
  // A camp more than 40 away to which no clear line leads from his home, so that walking straight
  // back would not do.
  const corner = room.camps.find((camp) => Math.hypot(camp.column - column, camp.row - row) > 40 && !room.isClear(column, row, camp.column, camp.row))!;
  strayed.hurt(1, there(lan));
  strayed.place(corner.column, corner.row);
  // First he lets go of her.
  host.world.skip(1000);
  host.world.skip(30_000);
  expect(Math.hypot(strayed.column - column, strayed.row - row)).toBeLessThan(15);
  // He is one life short and still knows who took it: going home neither heals him nor clears his
  // harm.
  expect([strayed.life, ...strayed.harm]).toEqual([strayed.strength.life - 1, [lan.role.id, 1]]);
});

test('those whom he had hurt are after him at another place of their map, and no more once he has left it', () => {
  const { world } = host;
  const player = there(lan);
  const wounded = world.room(firstField).monsters.find(({ isAlive }) => isAlive)!;
  wounded.hurt(1, player);
  world.move(player, firstField, wounded.column, wounded.row);
  // Read before the next move, because foe changes as soon as the player has left the map.
  const isAfterHim = wounded.foe === player;
  world.bring(player, world.room(mainCity));
  expect([isAfterHim, wounded.foe]).toEqual([true, undefined]);
});

test('who fights him stands at arm\'s length, each at a place of its own, and none before him', () => {
  const room = there(lan).room!;
  const { column, row } = there(lan);
  // Seven have room around somebody: those of other tests make way.
  for (const other of room.monsters) other.remove();
  const foes = [0, 0, 0, 0, 0, 0].map(() => room.addMonster({ type: 20_006, column, row }));
  // Both outlive them all.
  const blows = [lan, minh].map((client) => vi.spyOn(there(client), 'hurt').mockReturnValue(undefined));
  for (let i = 0; i < 6; i++) host.world.skip(1500);
  for (const blow of blows) blow.mockRestore();
  const apart = (a: { column: number; row: number }, b: { column: number; row: number }): number => Math.hypot(a.column - b.column, a.row - b.row);
  // Each foe is measured against the player and the foes before it, so no pair is counted twice: 6
  // distances to him and 15 among themselves.
  const gaps = foes.flatMap((foe, i) => [there(lan), ...foes.slice(0, i)].map((other) => apart(foe, other)));
  for (const foe of foes) foe.remove();
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(2);
  expect(Math.max(...foes.map((foe) => apart(foe, there(lan))))).toBeLessThanOrEqual(4);
  // The strip less than 2 columns to either side of him, on the rows beyond his own, has to stay
  // free.
  expect(foes.filter((foe) => Math.abs(foe.column - column) < 2 && foe.row > row)).toEqual([]);
});

test('a boss to whom one steps up again and again fights on around his place', () => {
  const player = there(lan);
  const { column, row } = player;
  const boss = player.room!.addMonster({ type: 20_013, column, row });
  const blows = vi.spyOn(player, 'hurt').mockReturnValue(undefined);
  boss.foe = player;
  let furthest = 0;
  for (let i = 0; i < 40; i++) {
    // The player steps up anew each round, always 2 rows beyond the boss. If that moved the boss
    // by a single row a round, 40 rounds would take him 40 rows off, far over the 12 allowed.
    player.place(boss.column, boss.row + 2);
    host.world.skip(1500);
    furthest = Math.max(furthest, Math.hypot(boss.column - column, boss.row - row));
  }
  blows.mockRestore();
  boss.remove();
  player.place(column, row);
  expect(furthest).toBeLessThan(12);
});

// Both start 3 rows from the player and get 6 seconds. The fox may stay at 3, while the boss has
// to back off to 5. The distance is rounded, so 4.6 passes as 5.
test.each([
  { beast: 'a fox', type: 20_001, away: 3 },
  { beast: 'a boss of that figure', type: lineBoss(1, 1), away: 5 },
])('$beast reaches over nobody whom it fights: the larger, the more room it makes', ({ type, away }) => {
  const player = there(lan);
  const { column, row } = player;
  const foe = player.room!.addMonster({ type, column, row: row - 3 });
  const blows = vi.spyOn(player, 'hurt').mockReturnValue(undefined);
  foe.foe = player;
  for (let i = 0; i < 4; i++) host.world.skip(1500);
  blows.mockRestore();
  foe.remove();
  expect(Math.round(Math.hypot(foe.column - column, foe.row - row))).toBe(away);
});

test('nobody lives again by coming in anew; who waits is revived after 30 seconds', async () => {
  host.world.skip(70_000);
  there(minh).hurt(there(minh).life, wolf);
  minh.close();
  // The new login waits until the old player has left the world, so that what is read afterwards
  // belongs to one who came in anew.
  await expect.poll(() => there(minh)).toBeUndefined();
  minh = await TestClient.play(host.url, 'minh');
  expect((await minh.answer(ActionId.killed)).param2).toBe(1);
  expect(there(minh).isAlive).toBe(false);
  // Dead after 34 seconds and alive after 35.1: this fits the 5 for which the way is shut after a
  // first death and the 30 of waiting.
  host.world.skip(34_000);
  expect(there(minh).isAlive).toBe(false);
  host.world.skip(1100);
  expect([there(minh).isAlive, there(minh).room?.id, there(minh).life > 0]).toEqual([true, mainCity, true]);
});

test('skills that nobody casts do what they promise: one sends blows back, one heals, one lets him rise once a fight', () => {
  const player = there(lan);
  const { life } = player.strength;
  const [feature] = host.world.features;
  const { skills } = feature;
  // The skills are handed to him as if he had learned them, and the feature gets its own function
  // back at the end.
  feature.skills = () => [2_085_001, 2_086_001, 4_131_001];
  const fall = (): number => {
    player.hurt(2 * life, there(minh));
    return player.isAlive ? player.life : 0;
  };
  player.hurt(100, wolf);
  expect(wolf.strength.life - wolf.life).toBe(50);
  wolf.room!.clear();
  // He rises with a fifth of his full life, rounded up: 201 of 1001.
  const risen = Math.ceil(life / 5);
  expect(fall()).toBe(risen);
  // These 15 seconds serve twice: they let the healing show, and they end the fight, so that he
  // may rise once more. The two falls after them come without a pause, and the second is final.
  host.world.skip(15_000);
  expect(player.life).toBeGreaterThan(risen);
  // Another fight.
  expect([fall(), fall()]).toEqual([risen, 0]);
  feature.skills = skills;
});

test('what gear gives beside attack, defence and life counts in each blow; no boss is held', () => {
  const { column, row, room, world } = there(lan);
  const [feature] = world.features;
  const { strengthens } = feature;
  // On this scale 10 000 is a full hundred percent, so the outcome does not hang on luck.
  const certain = 10_000;
  const gear = (...gains: Gain[]): void => {
    feature.strengthens = () => gains;
    // Strength is kept between blows, so new gains count once the player is told that something
    // has changed.
    there(lan).changed();
  };
  gear([P.ROLE_PROPERTY_FROZEN, certain], [P.ROLE_PROPERTY_BURN, certain], [P.ROLE_PROPERTY_BLOODSUCKING, certain / 10]);
  const [buffalo, dragon] = [20_009, 20_010].map((type) => room!.addMonster({ type, column, row }));
  there(lan).setLife(100);
  for (const one of [buffalo, dragon]) one.hurt(100, there(lan));
  // Each loses the 100 of the blow and 50 more by burning. The boss burns as well, but is not
  // frozen.
  expect([buffalo, dragon].map((one) => [one.strength.life - one.life, one.hasStatus(frozen)])).toEqual([[150, true], [150, false]]);
  // A tenth of each blow of 100 comes back to him: 100 + 10 + 10. The burning gives nothing, or it
  // would be 130.
  expect(there(lan).life).toBe(120);

  // What burns to death has fallen once.
  const [other] = world.features.slice(1);
  const { killed } = other;
  other.killed = vi.fn();
  // The blow leaves 20 of these 120, and the 50 of burning finish it, which must still count as
  // one death.
  buffalo.setLife(120);
  buffalo.hurt(100, there(lan));
  expect([buffalo.isAlive, vi.mocked(other.killed).mock.calls.length]).toEqual([false, 1]);
  other.killed = killed;

  gear([P.ROLE_PROPERTY_SACRED, 100_000], [P.ROLE_PROPERTY_CRIT, 2500]);
  expect(damageOf(there(lan), dragon)).toBeGreaterThan(8 * there(lan).strength.atk);
  expect(there(lan).passive('criticals')).toBe(25);
  gear([P.ROLE_PROPERTY_PARRY, certain]);
  // Even with 100 000 given as the third value, a parried blow does 1 and not 0.
  expect(damageOf(there(minh), there(lan), 100_000)).toBe(1);
  feature.strengthens = strengthens;
  // With the old function back he has to be reckoned once more, or he would keep the gear of this
  // test.
  there(lan).changed();
  for (const one of [buffalo, dragon]) one.remove();
});

test('a hero of the investiture strikes for his owner, and everybody sees that it was he', async () => {
  there(lan).setStatus(heroStatus, { value: 2 });
  teach(there(lan), heroBlow, 1);
  const whole = wolf.life;
  use(lan, heroBlow, wolf.id);
  // Minh listens, not the caster, which shows that others are told. Effects up to heroBlow itself
  // are passed over; the one awaited is heroBlow plus the value 2 of the status.
  const blow = await minh.next(Commands.MSG_MAGICEFFECT, (body) => { const seen = magicEffect.read(body); return seen.type > heroBlow ? seen : undefined; });
  expect([blow.type, blow.roleId, wolf.life < whole]).toEqual([heroBlow + 2, lan.role.id, true]);
  there(lan).setStatus(heroStatus);
});

test('a great skill is lent in the first fields, and only while the role is new', async () => {
  const player = there(lan);
  const castLent = async (): Promise<boolean> => {
    const { life } = wolf;
    use(lan, 5742, wolf.id);
    await done(lan);
    host.world.skip(16_000);
    return wolf.life < life;
  };
  // The role is made 1700 seconds old. The first cast still works; 16 and 100 seconds later, at
  // 1816, the second does nothing.
  player.saved.createdMs = host.world.nowMs - 1_700_000;
  host.world.bring(player, host.world.room(mainCity));
  expect((await lan.answer(ActionId.specialSkill)).param1).toBe(0);
  host.world.bring(player, wolf.room!, wolf.column, wolf.row);
  expect((await lan.answer(ActionId.specialSkill)).param1).toBe(5_742_001);
  expect(await castLent()).toBe(true);
  host.world.skip(100_000);
  expect(await castLent()).toBe(false);
});
