/*
 * Plays the arena through against a running sandbox server, from parsing and points to battles,
 * queues, groups and the mails of a season. One session and one module serve the whole run, and
 * tests lean on what earlier ones left: the six kill counts of the first battle, or the camps of
 * Mai and Lan. Their order therefore matters. Time is moved with world.skip instead of waited for,
 * and further clients join where a test needs more players. Some tests stub the client's logics
 * and call the module directly.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { StatusAct } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import type { SavedPlayer } from '#sandbox/players/PlayerFile';
import { activities } from '#sandbox/server/activities';
import { battleOf } from '#sandbox/server/battles';
import { found, groupOf, join } from '#sandbox/server/groups';
import type { Rival } from '#sandbox/server/Rival';
import { isRival } from '#sandbox/server/rivals';
import { powerOf } from '#sandbox/server/strengthOf';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { BattlePhase, readCamps, TeamArenaAct } from './Crossserver3v3Records';
import * as feature from './index';
import { BATTLE_MS, battleRewards, pointsFor, starts } from './rules';
import { camps } from './ui/Crossserver3v3RoleRender';

const { module, proxy } = feature;
const ARENA = 9301;
/** The first of its two hours, by its row in the hall of events. */
const AT_NOON = 9;
/**
 * Set once in beforeAll and shared by the tests; its player is the one whom module and proxy
 * belong to.
 */
let play: TestPlay;
/**
 * Counts the results the module has taken in. It is not set back, so the first battle waits for 1
 * and the reconnect after it for 2.
 */
let results = 0;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  // With this whenSeen, whatever is put off until the map is seen does not run. The test of the
  // page loaded anew puts in one that runs at once, and then this one again.
  Object.assign(Logics.mapLogic, { mapId: 1103, whenSeen() {} });
  Object.assign(Logics.storyLogic, { getAllActor: () => new Map() });
  // The count goes up only after the real onResult has run, so whoever waits for results finds
  // resultData filled. The wrapper is reached because the proxy looks up onResult on the module at
  // each message.
  const { onResult } = module;
  module.onResult = (...result) => {
    onResult.apply(module, result);
    results += 1;
  };
  // The queue's window is no business of these tests.
  Object.assign(module, { leaveQueue() {} });
  play.open(feature);
  await play.until(() => module.levNum === 0);
});
afterAll(() => play.stop());

test('a record that names nobody ends the camps; one without a grade or looks is known by name', () => {
  // The third record is ">2>Hoa": its id is empty and reads as 0, which ends the list, so An
  // behind it is not read either. Lan has only three fields, and her score becomes 0.
  expect(readCamps('7>1>Mai>22>150>3>4<8>2>Lan<>2>Hoa<9>1>An').map(({ name, campId, score }) => [name, campId, score])).toEqual([
    ['Mai', 1, 150],
    ['Lan', 2, 0],
  ]);
  expect([pointsFor(true, true), pointsFor(true, false), pointsFor(false, false)]).toEqual([45, 30, 10]);
  // Six battles still bring prizes, two before day 25 and three from it on; the seventh brings
  // none.
  expect([[6, 24], [6, 25], [7, 25]].map(([battles, day]) => battleRewards(battles, day).length)).toEqual([2, 3, 0]);
});

test('six fight in two camps until one has no lives left; the best of the winners reads 45 points', async () => {
  play.cheat('battle');
  await play.until(() => play.there.room?.id === ARENA && module.campInfoArrs.length === 6);
  expect([module.isMyCamp(1), play.there.hasStatus(StatusType.countdown)]).toEqual([true, true]);
  // The clock is the server's, whenever somebody comes; some tell none.
  const endsAtMs = battleOf(play.there)!.beginsAtMs + BATTLE_MS;
  // Where no end has been told, endsAtMs is 0 and the expected value stands in for it, so the
  // difference is 0. A told end is written in whole seconds, hence the leeway of one second.
  expect(Math.abs((module.endsAtMs || endsAtMs) - endsAtMs)).toBeLessThan(1000);
  // Reads the lives over the player's head as the client knows them, undefined while he has no
  // such status.
  const own = (): number | undefined => Logics.statusLogic.getStatus(Game.player.id, StatusType.lives)?.value;
  await play.until(() => own() === 3);
  // This one costs the player himself a life, from 3 to 2; the rounds further down make his camp
  // win.
  play.cheat('beat 1');
  await play.until(() => own() === 2);
  // He gets up again by himself.
  play.host.world.skip(6000);
  await play.until(() => play.there.isAlive);
  // Each round skips six seconds, so that the fallen are up again before the next blow. At most 20
  // rounds are played: a battle that does not end fails at the count of results instead of running
  // on.
  for (let round = 0; round < 20 && !results; round++) {
    play.cheat('beat');
    await play.answered();
    play.host.world.skip(6000);
    await play.answered();
  }
  // Three foes with three lives each make nine kills, at 100 points each 900.
  expect([results, module.leftNum]).toEqual([1, 900]);
  const won = { isWin: true, num: 45, mvpId: Game.player.id };
  // He began with no points, so the 45 of the best winner are all he has, with one battle and one
  // win today.
  expect([module.resultData, module.integral, module.dayTimes, module.dayWimTimes]).toEqual([won, 45, 1, 1]);
  // Whose page was still loading when it ended reads it all the same.
  Object.assign(module, { resultData: {} });
  await play.reconnect();
  await play.until(() => results === 2);
  expect(module.resultData).toEqual(won);
  module.toExit();
  await play.until(() => !play.there.room?.copy);
  // The next battle begins with all lives, over his head as well.
  expect([play.there.team, ...[StatusType.quietDeath, StatusType.lives].map((type) => play.there.hasStatus(type))]).toEqual([0, false, false]);
});

test('before the next battle nobody reads how many he has brought down in the last one', () => {
  // Read before onCamps, which empties the map: six entries are left of the battle fought above.
  const known = module.crossserver3v3Kill.size;
  module.onCamps(`${Game.player.id}>1>Mai<8>2>Lan`);
  expect([known, module.crossserver3v3Kill.size]).toEqual([6, 0]);
});

test('scores that come before the camps stand on their sides as soon as it is known who is where', () => {
  // The scores are those of camp 1 and camp 2. Only the camps tell that the player is in camp 1,
  // so his 3 becomes 300 on the left and the 2 of the others 200 on the right.
  module.onScores(3, 2);
  module.onCamps(`${Game.player.id}>1>Mai<8>2>Lan`);
  expect([module.leftNum, module.rightNum]).toEqual([300, 200]);
});

test('a battle that began at the end of the hours goes on behind them, and long after them nobody stays', () => {
  // Replaced so that the calls can be counted without his really leaving.
  const left = vi.spyOn(module, 'toExit').mockReturnValue();
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  const [, endsMs] = Logics.actHallLogic.actDataMap[AT_NOON]!.window;
  // For each time he enters the arena and comes out again. One minute after the end of the hours
  // he is left alone, an hour after it he is sent out once. The count is cleared between the two.
  const leaves = [1, 60].map((minutes) => {
    now.mockReturnValue(endsMs + minutes * 60_000);
    left.mockClear();
    for (const mapId of [MapIdConst.CROSSSERVER3V3, 1103]) {
      Object.assign(Logics.mapLogic, { mapId });
      module.onMapChanged();
    }
    return left.mock.calls.length;
  });
  now.mockRestore();
  left.mockRestore();
  expect(leaves).toEqual([0, 1]);
  // The window of its result may come behind it, where the page was still loading: all who fought stand there.
  expect(camps().map((camp) => camp.map(({ name }) => name))).toEqual([['Mai'], ['Lan']]);
});

test('two who wait meet on opposite sides, companions on one, with four others; whoever leaves at once waits before the next', async () => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  proxy.sendMatching();
  // Asked before the clock is moved: a single tip means that the arena was closed at that hour.
  await play.answered();
  const isClosed = told.mock.calls.length === 1;
  // Into the hours of the arena, whatever the clock says now: 13:00, by the server.
  const { world } = play.host;
  // Skips forward to 13:01, adding a day so that the result is not negative. From 12:00 that is 61
  // minutes; from 14:00 it is -59 + 1440 = 1381 minutes, into the next day.
  world.skip(((13 * 60 + 1) * 60_000 - world.dayTimeMs + 86_400_000) % 86_400_000);
  expect(isClosed || world.hour === 13).toBe(true);
  // Lets the player and one other look for a battle and gives the camps of both, his own first. A
  // camp is undefined for somebody who is not among the six.
  const meet = async (account: string, isCompanion = false): Promise<(number | undefined)[]> => {
    const other = await TestClient.play(play.host.url, account);
    world.cheat(world.players.get(other.role.id)!, 'level 60');
    const elsewhere = world.room(1104);
    if (isCompanion) {
      join(world, found(world, Game.player.id), other.role.id);
      // Something holds him where he is; he leaves it when he is called.
      world.bring(world.players.get(other.role.id)!, elsewhere);
      elsewhere.goesOn = () => true;
    }
    proxy.sendMatching();
    // The player has to be waiting before the other asks, since it is his waiting that calls the
    // companion.
    await play.until(() => module.isMatching);
    // He needs a while to read that he is called, and to come: the call stands in his chat, and leads there.
    if (isCompanion) {
      await other.next(Commands.MSG_TALK, (body) => chatLine.read(body).message.includes(`[[dlg,,${GameFunNumber.CROSSSERVER3v3}]]`) || undefined);
      elsewhere.goesOn = () => false;
      world.skip(20_000);
    }
    // The second request is only there to be answered: once its answer comes, the server has dealt
    // with the first as well.
    for (const act of [TeamArenaAct.match, TeamArenaAct.matching]) other.write(Commands.MSG_CROSSSERVER3V3, (packet) => packet.writeByte(act));
    await other.next(Commands.MSG_CROSSSERVER3V3, (body) => body.readUint8() === TeamArenaAct.matching || undefined);
    // Emptied before time moves on. The six of the last battle would otherwise satisfy the wait
    // below before the new camps have come.
    module.campInfoArrs = [];
    world.skip(9000);
    await play.until(() => play.there.room?.id === ARENA && module.campInfoArrs.length === 6);
    return [Game.player.id, other.role.id].map((id) => module.campInfoArrs.find(({ playerId }) => playerId === id)?.campId);
  };
  // Sorted, because it does not matter who gets which camp as long as they differ.
  expect((await meet('Lan')).sort()).toEqual([1, 2]);
  module.toExit();
  // Leaving is answered with the time from which he may ask again; without waiting for it the next
  // request could go out before the client knows.
  await play.until(() => module.nextMatchingTime > 0);
  proxy.sendMatching();
  await play.answered();
  // The last tip names between 50 and 69 seconds, and he has not been put in the queue.
  expect([told.mock.calls.at(-1), module.isMatching]).toEqual([[expect.stringMatching(/^Vừa rời trận, [56]\d giây/)], false]);
  // Just before nobody may look for a battle any more; his companion comes when that is over.
  world.skip(activities.running(world, GameFunNumber.CROSSSERVER3v3)!.to - 65_000 - world.nowMs);
  // About 65 seconds of the hours are left as this begins. The companion is held up for 20 of
  // them, so he asks with about 45 left and is still let in beside the player.
  const [own, companion] = await meet('Hoa', true);
  expect(own).toBe(companion);
  const battle = battleOf(play.there)!;
  // Brings the number of wins up to date before he leaves, to compare with the number after the
  // battle.
  module.askAll();
  await play.answered();
  const wins = module.dayWimTimes;
  const mate = battle.players().find(({ id }) => id !== Game.player.id)!;
  module.toExit();
  await play.until(() => play.there.room?.id !== ARENA);
  // His side wins without him: he has been told that he loses.
  for (let round = 0; round < 20 && !battle.isOver; round++) {
    world.cheat(mate, 'beat');
    world.skip(6000);
  }
  module.askAll();
  await play.answered();
  // The winner is the camp he stood in, yet his own wins have not grown.
  expect([battle.winner, module.dayWimTimes]).toEqual([own, wins]);
});

/** He asks the arena for something, and it has heard him. */
async function request(client: TestClient, what: number): Promise<void> {
  // Act matching follows what is asked for, since it is sure to be answered; its answer shows that
  // the request before it has been handled.
  for (const act of [what, TeamArenaAct.matching]) client.write(Commands.MSG_CROSSSERVER3V3, (packet) => packet.writeByte(act));
  await client.next(Commands.MSG_CROSSSERVER3V3, (body) => body.readUint8() === TeamArenaAct.matching || undefined);
}

/** All ask for a battle, within the hours of the arena, and have it. */
async function lookForFoes(clients: readonly TestClient[]): Promise<void> {
  const { world } = play.host;
  // Always forward to 13:01: a call at 13:05 lands on the next day, 23 hours and 56 minutes later.
  world.skip(((13 * 60 + 1) * 60_000 - world.dayTimeMs + 86_400_000) % 86_400_000);
  // One after another, so that they enter the queue in the order of the list.
  for (const one of clients) await request(one, TeamArenaAct.match);
  world.skip(9000);
}

test('nobody waits for a companion who has just left a battle and may not come yet', async () => {
  const { world } = play.host;
  const [stays, leaves] = await Promise.all(['Mận', 'Đào'].map((name) => TestClient.play(play.host.url, name)));
  const [player, companion] = [stays, leaves].map(({ role }) => world.players.get(role.id)!);
  for (const one of [player, companion]) world.cheat(one, 'level 60');
  // He goes into a battle alone, before there is a group, so that nobody is called along with him.
  await lookForFoes([leaves]);
  expect(battleOf(companion)).toBeDefined();
  join(world, found(world, player.id), companion.id);
  // He leaves first and the other asks after it: at that moment the companion is still kept from
  // the next battle, and nine seconds have to be enough without him.
  await request(leaves, TeamArenaAct.exit);
  await request(stays, TeamArenaAct.match);
  world.skip(9000);
  expect(battleOf(player)).toBeDefined();
});

/** How many of each party stand on a side, by battle. */
test.each([
  { who: 'three of four', parties: [[0, 3, 4, 5]], expected: [[[3], [1]]] },
  { who: 'three pairs', parties: [[0, 3], [1, 4], [2, 5]], expected: [[[2]], [[2]], [[2]]] },
])('companions fight side by side and never against each other: $who', async ({ parties, expected }) => {
  const { world } = play.host;
  // The number of parties is added to the names, which gives each of the two cases accounts of its
  // own: Sen1 and Sen3.
  const six = await Promise.all(['Sen', 'Vân', 'Tú', 'Liên', 'Cúc', 'Trúc'].map((name) => TestClient.play(play.host.url, name + parties.length)));
  const players = six.map(({ role }) => world.players.get(role.id)!);
  for (const player of players) world.cheat(player, 'level 60');
  // The numbers are places in the list of six, and the first of a party founds the group. In the
  // first case players 1 and 2 belong to nobody.
  for (const [leader, ...others] of parties) {
    const group = found(world, players[leader].id);
    for (const one of others) join(world, group, players[one].id);
  }
  await lookForFoes(six);
  // For each party its battles are gathered without repeats, and its people counted on both sides.
  // A side without any is dropped, so three together read [3]; companions set against each other
  // would show as two numbers, such as [2, 1].
  const stands = parties.map((party) => {
    const ours = party.map((i) => players[i]);
    const ids = new Set(ours.map(({ id }) => id));
    return [...new Set(ours.map((one) => battleOf(one)!))].map(({ members }) =>
      [1, 2].map((camp) => members.filter(({ id, side }) => side === camp && ids.has(id)).length).filter(Boolean),
    );
  });
  expect(stands).toEqual(expected);
});

/** The first is strong, all others are weak. */
test.each([
  { who: 'three friends', parties: [['Mạnh', 'Non', 'Nớt']] },
  { who: 'two pairs', parties: [['Hùng', 'Tơ'], ['Măng', 'Mầm']] },
  { who: 'one pair', parties: [['Dũng', 'Nhỏ']] },
  { who: 'two who do not know each other', parties: [['Cường'], ['Yếu']] },
  { who: 'three friends who would stand against a strong one', parties: [['Khỏe'], ['Na', 'Nụ', 'Nở']] },
])('everybody runs towards his like, however strong somebody is: $who', async ({ parties }) => {
  const { world } = play.host;
  const clients = await Promise.all(parties.flat().map((name) => TestClient.play(play.host.url, name)));
  const players = clients.map(({ role }) => world.players.get(role.id)!);
  // Only the first player is of level 300. He has to be the first name of the first party in each
  // case, for the checks below take players[0] as the strong one and players[1] as a weak one.
  for (const [i, player] of players.entries()) world.cheat(player, i ? 'level 60' : 'level 300');
  for (const party of parties) {
    const [leader, ...others] = party.map((name) => players[parties.flat().indexOf(name)].id);
    const group = found(world, leader);
    for (const id of others) join(world, group, id);
  }
  await lookForFoes(clients);
  const { members } = battleOf(players[0])!;
  // For each starting cell, whether whoever begins there has more than three times the power of a
  // weak player.
  const strong = starts.map(({ column, row }) =>
    powerOf(members.find(({ place }) => place.column === column && place.row === row)!.saved, world) > 3 * powerOf(players[1].saved, world),
  );
  // The first three cells belong to one camp, the last three to the other. Equal halves mean that
  // a strong one at place 0 has a strong one at place 3 against him, and the weak have the weak.
  expect(strong.slice(0, 3)).toEqual(strong.slice(3));
  // Nobody far stronger than he and his friends strikes him down, whoever else has waited.
  const most = (all: readonly { saved: SavedPlayer }[]): number => Math.max(...all.map(({ saved }) => powerOf(saved, world)));
  // The strongest in a battle is measured against the strongest of the party, not against each
  // member. A weak player may therefore meet somebody far above him if a friend of his is as
  // strong.
  const worst = parties.map((party) => {
    const ours = party.map((name) => players[parties.flat().indexOf(name)]);
    return most(battleOf(ours[0])!.members) / most(ours);
  });
  expect(Math.max(...worst)).toBeLessThan(3);
});

test('whose like nobody is meets foes and companions of his own strength', async () => {
  const { world } = play.host;
  const { role } = await TestClient.play(play.host.url, 'Trội');
  const player = world.players.get(role.id)!;
  // The order counts: he gets his full strength first, and the battle is then made up to suit it.
  for (const cheat of ['everything', 'battle']) world.cheat(player, cheat);
  const battle = battleOf(player)!;
  // The life of all six as a share of his own, himself included with 1. The others have to lie
  // between half and double.
  const lives = battle.members.map((member) => battle.fighter(member)!.strength.life / player.strength.life);
  expect([Math.min(...lives) > 0.5, Math.max(...lives) < 2]).toEqual([true, true]);
});

test('nobody meets the faces of the last battle at once again', async () => {
  const { world } = play.host;
  const clients = await Promise.all(['Sớm', 'Muộn'].map((name) => TestClient.play(play.host.url, name)));
  // The battles are made one after the other, so the second can know the faces of the first. Only
  // made-up fighters are counted, which leaves five of six.
  const [early, late] = clients.map(({ role }) => {
    const player = world.players.get(role.id)!;
    for (const cheat of ['level 60', 'battle']) world.cheat(player, cheat);
    return battleOf(player)!.members.flatMap(({ saved }) => (isRival(saved) ? [saved.name] : []));
  });
  expect([early.length, late.length]).toEqual([5, 5]);
  // Two of the five may still be the same, three may not.
  expect(late.filter((name) => early.includes(name)).length).toBeLessThan(3);
});

test('who is made up rises where he fell, as players do: no side is nearer to the fight', async () => {
  const { world } = play.host;
  const { role } = await TestClient.play(play.host.url, 'Gần');
  const player = world.players.get(role.id)!;
  world.cheat(player, 'battle');
  const battle = battleOf(player)!;
  // Longer than the eight seconds of the show, so the fight has begun.
  world.skip(9000);
  const foe = battle.fighter(battle.members[5]) as Rival;
  // None of the starting cells is 105, 106. If he were set back to his camp, the check at the end
  // would see it.
  foe.place(105, 106);
  // A blow as great as his whole life fells him at once, and six seconds later he has to stand on
  // the same cell.
  foe.hurt(foe.life, player);
  world.skip(6000);
  expect([foe.isAlive, foe.column, foe.row]).toEqual([true, 105, 106]);
});

test('a companion who looks for a battle brings the event before the player again', async () => {
  const calls = vi.spyOn(Logics.actHallLogic, 'callAgain').mockReturnValue();
  const { world } = play.host;
  const friend = await TestClient.play(play.host.url, 'Thảo');
  world.cheat(world.players.get(friend.role.id)!, 'level 60');
  // The player may still be in a group from an earlier test, and then the friend joins that one.
  join(world, groupOf(world, Game.player.id) ?? found(world, Game.player.id), friend.role.id);
  await lookForFoes([friend]);
  await play.until(() => calls.mock.calls.length > 0);
  // Exactly one call: the event is not brought up twice for one request.
  expect(calls.mock.calls).toEqual([[GameFunNumber.CROSSSERVER3v3]]);
  calls.mockRestore();
});

test('from elsewhere he comes to town first', () => {
  const sent = vi.spyOn(proxy, 'sendMatching').mockReturnValue();
  let arrive: (() => void) | undefined;
  // Puts the player on a map and then finishes a flight under way. Its callback is taken out
  // before onMapChanged runs, so a flight begun in there is kept for the next landing.
  const land = (mapId: number): void => {
    Object.assign(Logics.mapLogic, {
      mapId,
      isMainCity: () => mapId === 1103,
      flyTo: (_map: number, _column: number, _row: number, then: () => void) => { arrive = then; },
      isCanFly: () => true,
      flyRefusal() {},
      cancelAutoRun() {},
    });
    const then = arrive;
    arrive = undefined;
    module.onMapChanged();
    then?.();
  };
  // Neither the wait nor the hours may hold him back here, so that only the map decides.
  Object.assign(module, { nextMatchingTime: 0, isActivityTime: () => true });
  land(1104);
  module.match();
  expect(sent).not.toHaveBeenCalled();
  land(1103);
  expect(sent).toHaveBeenCalledTimes(1);
  // Who wants the next battle at once comes out of the last one somewhere else, and may have fallen in it.
  land(ARENA);
  // The server says that he waits, but whoever stands in the arena does not count as waiting.
  module.onMatching(0, 20_260_101_130_000);
  expect(module.isMatching).toBe(false);
  // With this set, coming out of the arena goes on into the next search. The first landing is not
  // in town, so the request goes out only after the second, even though he is dead.
  module.exitMatching = true;
  Logics.statusLogic.onStatusAction({ id: StatusAct.add, roleId: Game.player.id, infos: [[StatusType.dead, 0, 0, 0, 0, 0]] });
  land(1104);
  land(1103);
  expect(sent).toHaveBeenCalledTimes(2);
  // The tenth battle of a day is the last.
  for (const dayTimes of [10, 9]) {
    Object.assign(module, { dayTimes });
    module.match();
  }
  // With ten battles behind him nothing is sent, with nine one more request is.
  expect(sent).toHaveBeenCalledTimes(3);
});

test('who stands in a battle fights, unless the player has stopped him; with nobody in reach he looks round elsewhere', () => {
  const { autoFightLogic, fightersLogic, storyLogic } = Logics;
  // Nobody is in reach throughout this test; whether he is fighting already is set for each case
  // below.
  const [autoFighting, near] = [vi.spyOn(autoFightLogic, 'autoFighting', 'get'), vi.spyOn(fightersLogic, 'getFighterInRange').mockReturnValue(null)];
  const [walks, timers] = [vi.spyOn(autoFightLogic, 'onMapClick').mockReturnValue(), vi.spyOn(Common.timMgr, 'setInterval')];
  const begins = vi.spyOn(autoFightLogic, 'star').mockReturnValue();
  const { player } = storyLogic;
  Object.assign(storyLogic, { player: { moving: false } });
  Object.assign(Logics.mapLogic, { mapId: ARENA });
  // Stopped before it, he fights here all the same.
  autoFightLogic.strikesBack = false;
  module.onMapChanged();
  expect(autoFightLogic.strikesBack).toBe(true);
  // Picks out what the module itself has set going on a timer, so that the test can run it by hand
  // without waiting.
  const looks = timers.mock.calls.filter(([caller]) => caller === module).map(([, look]) => look as () => void);
  const { fight, show } = BattlePhase;
  // Each case gives whether he fights already, the phase, and whether he may strike back, which is
  // true if left out.
  const begun = (
    [
      [true, fight],
      [false, fight],
      [false, fight, false],
      [false, show],
      [true, show],
    ] as const
  ).map(([isFighting, phase, strikesBack = true]) => {
    autoFighting.mockReturnValue(isFighting);
    Object.assign(autoFightLogic, { strikesBack });
    module.phase = phase;
    begins.mockClear();
    for (let i = 0; i < 2; i++) for (const look of looks) look.call(module);
    return begins.mock.calls.length;
  });
  // Every timer runs twice in a case. Only the second case begins a fight, once in each run: he is
  // not fighting yet, the battle is on and the player has not stopped him.
  expect(begun).toEqual([0, 2, 0, 0, 0]);
  // Over all cases he walks twice, and to two different cells.
  expect(new Set(walks.mock.calls.map(([, , column, row]) => `${column} ${row}`)).size).toBe(2);
  expect(walks).toHaveBeenCalledTimes(2);
  Object.assign(storyLogic, { player });
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  // Coming out of the arena while the spies are still in place ends the test's stay there; they
  // are taken away only after it.
  module.onMapChanged();
  Object.assign(autoFightLogic, { strikesBack: true });
  for (const spy of [autoFighting, near, walks, timers, begins]) spy.mockRestore();
});

test('who loads the page anew in the middle of a battle fights on, though he has nobody near', () => {
  const { autoFightLogic, mapLogic } = Logics;
  const fights = vi.spyOn(autoFightLogic, 'star').mockReturnValue();
  const { whenSeen } = mapLogic;
  // Here the map counts as seen at once, as it does when the page is loaded into a running battle.
  Object.assign(mapLogic, { whenSeen: (then: () => void) => then() });
  const begun = [BattlePhase.show, BattlePhase.fight].map((phase) => {
    module.phase = phase;
    fights.mockClear();
    // He goes back to town after each phase, so that the next round is a new arrival. During the
    // show nothing begins; during the fight it begins once.
    for (const mapId of [ARENA, 1103]) {
      Object.assign(mapLogic, { mapId });
      module.onMapChanged();
    }
    return fights.mock.calls.length;
  });
  Object.assign(mapLogic, { whenSeen });
  fights.mockRestore();
  expect(begun).toEqual([0, 1]);
});

test('a grade that a battle has brought is told before the window of the arena, not behind it', async () => {
  const opened = vi.fn();
  Object.assign(Common.dlgMgr, { openByName: opened });
  Object.assign(Logics.mapLogic, { mapId: ARENA });
  module.onMapChanged();
  // The points at which the next grade starts, just enough to rise by one while he is still in the
  // arena.
  const { lev1 } = module.grades.rows()[module.levNum + 1];
  module.onInfo({ points: lev1, gradeMask: 0, suit: 1 });
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  module.onMapChanged();
  await play.until(() => opened.mock.calls.length >= 2);
  // The window of the grade is opened second, and so comes to stand in front of the other.
  expect(opened.mock.calls.map(([, name]) => name)).toEqual(['Crossserver3v3Dialog', 'Crossserver3v3UpDialog']);
});

test('what a day and a season have brought, and nobody has taken, comes by mail; the next season begins anew', async () => {
  const { there, host: { world } } = play;
  play.cheat('battle 5000');
  await play.until(() => module.integral === 5000);
  // Far more battles than a day allows, so that every goal of the day is reached and none of its
  // prizes taken.
  there.daily('teamarena', () => ({ battles: 0, wins: 0, mask: 0 })).battles = 99;
  // A season has four weeks, 28 days, so day 29 is the first of the next and his points go back to
  // 0.
  world.beginServerDay(29);
  await play.until(() => module.integral === 0);
  const { mails } = there.saved.features.email as { mails: { title: string }[] };
  const titles = mails.map(({ title }) => title).filter((title) => title.startsWith('Luận Kiếm'));
  const goals = Object.keys(world.rows('acrossmpareaday')).length;
  expect(titles).toEqual(expect.arrayContaining(['Luận Kiếm mùa 1: hạng 1', 'Luận Kiếm: hạng Đồng Kiếm']));
  // One mail title for each goal of the day; repeats count once.
  expect(new Set(titles.filter((title) => / đấu \d+ trận/.test(title))).size).toBe(goals);
});
