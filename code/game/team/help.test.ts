/*
 * Plays the guild's calls for help from end to end: a real client talks to a sandbox server, and a
 * second client, Lan, joins the same guild. Most steps change the server by cheat or directly,
 * wait until the news reaches teamLogic, then check its lists and counters; the rules of refusal
 * and of unknown callers are tested on teamLogic alone. Both players, the guild and the two
 * message mocks are shared by all tests, and calls, levels and maps carry over, so the order of
 * the tests matters and each has to put back what it replaces.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Channel } from '#game/chat/channels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { FightTarget } from '#game/fight/FightTarget';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { JOINSEEKHELPRESULT as Result, MSGSEEKHELP } from '#game/net/commands/teamActs';
import { int64, record, uint8 } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WorldEvent } from '#game/WorldEvent';
import * as xianmeng from '#modules/xianmeng/index';
import { GangAct } from '#modules/xianmeng/XianmengRecords';
import * as westernheaven from '#modules/westernheaven/index';
import { EscortAct, escortRequest } from '#modules/westernheaven/WesternHeavenRecords';
import { bossesOf, fieldSort } from '#sandbox/server/bosses';
import { found, join } from '#sandbox/server/groups';
import { dead, type Player } from '#sandbox/server/Player';
import { Rival } from '#sandbox/server/Rival';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { isEscort } from './TeamLogic';
import { TeamStringTable as T } from './TeamStringTable';
import { CommonHelpRender } from './ui/TeamHelpDialog';

let play: TestPlay;
let lan: TestClient;
let member: Player;
const tips = vi.fn();
const post = vi.fn();

// The guild must exist before Lan can ask to join it, and the test waits until the player's client
// lists her. A caller found in xianmengMember is announced at once, while for others onAddHelp
// first asks for a record.
beforeAll(async () => {
  play = await startPlay();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  vi.spyOn(Logics.messageLogic, 'post').mockImplementation(post);
  Object.assign(Common.dlgMgr, { openByName() {}, getDialogByName() {} });
  // Here mapId is a plain value that no flight updates, so each test moves the client's map by
  // hand. Zero differs from the map of any boss called for.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, mapId: 0 });
  // The level is written on both sides: the server judges by its saved attributes, canJoinTeam by
  // Game.player.level.
  play.there.saved.attributes[PlayerAttrib.ATTRIB_LEV] = Game.player.level = 90;
  play.open(xianmeng);
  xianmeng.module.proxy.toCreateGang('LạcHồng');
  await play.until(() => xianmeng.module.myMemberInfo);
  play.cheat('guild 10');
  // Of members the game knows by itself who calls.
  await play.until(() => Object.keys(Logics.commonLogic.xianmengMember).length > 10);
  // One of them plays.
  lan = await TestClient.play(play.host.url, 'Lan');
  member = play.host.world.players.get(lan.role.id)!;
  member.saved.attributes[PlayerAttrib.ATTRIB_LEV] = 90;
  asks(Commands.MSG_GANG, GangAct.join, xianmeng.module.myXianmengId);
  await play.until(() => xianmeng.module.myXianmengMembers[lan.role.id]);
});
const asks = (command: number, act: number, value: number): void => lan.send(command, record({ act: uint8, value: int64 }), { act, value });
afterAll(() => play.stop());

test('a member calls from a boss, who helps stands beside him, fights and is thanked', async () => {
  const { teamLogic } = Logics;
  const { world } = play.host;
  // Nobody is called to where he may not go.
  play.cheat(`callhelp ${bossesOf(world).rows.find((row) => bossesOf(world).refusal(play.there, row))!.id}`);
  // An absence cannot be awaited with until, so the list is read only after the server has
  // answered.
  await play.answered();
  expect(teamLogic.helpInfo).toEqual([]);
  play.cheat('callhelp');
  // Both are needed before the press: with no helps left, helpRefusal would turn the player away.
  await play.until(() => teamLogic.helpInfo.length && teamLogic.helpTimes);
  const [call] = teamLogic.helpInfo;
  // The link must close right after the map, which proves the ordinary wording: the one for guild
  // bosses has a further value before the brackets.
  expect(post).toHaveBeenCalledWith(
    expect.objectContaining({
      channel: Channel.guild,
      senderName: call.name,
      text: expect.stringContaining(`[[jointeam,,${call.captainId},${call.mapId}]]`) as string,
    }),
  );

  // The fight itself is replaced, so that only its beginning is counted and the boss keeps his
  // life until the test strikes.
  const fights = vi.spyOn(Logics.autoFightLogic, 'meet').mockReturnValue();
  const cell = new CommonHelpRender();
  stage.addChild(cell);
  cell.dataSource = call;
  cell.__btn.event(Events.click);
  cell.destroy();
  // Joining brings two answers: onJoinHelp sets teamPower and then asks for the number of helps,
  // which comes later. One help is spent, so nine remain.
  await play.until(() => teamLogic.teamPower === call.captainId && teamLogic.helpTimes === 9);
  expect(play.there.room?.id).toBe(call.mapId);
  // A slow phone leaves strangers out of the picture: he is seen as one of the guild.
  const send = vi.fn();
  [...play.there.room!.roamers].find((one) => one instanceof Rival)!.introduce({ send } as never);
  expect(send.mock.calls[0][2]).toMatchObject({ id: call.captainId, idgang: xianmeng.module.myXianmengId, gangName: 'LạcHồng' });
  // The client has to stand on the boss's map before the event tells of the arrival, since the
  // waiting fight is meant for that map.
  Object.assign(Logics.mapLogic, { mapId: call.mapId });
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  await play.until(() => fights.mock.calls.length);
  fights.mockRestore();
  const won = vi.spyOn(teamLogic, 'onHelpWon');
  const rests = vi.spyOn(Logics.autoFightLogic, 'stop');
  // onHelpWon stops the fight only for a captain whom the player came to from another map, and
  // only while leadsOn is true. The first held when the button was pressed on map 0; the second is
  // forced here.
  const leadsOn = vi.spyOn(Logics.autoTaskLogic, 'leadsOn', 'get').mockReturnValue(true);
  const boss = play.there.room!.monsters.find((monster) => bossesOf(world).rowOf(monster))!;
  // A blow as strong as all the life he has left fells the boss at once.
  boss.hurt(boss.life, play.there);
  await play.until(() => won.mock.calls.length);
  expect([teamLogic.helpInfo, teamLogic.teamPower]).toEqual([[], 0]);
  // He does not stay for a boss who was not his, where his story leads him on.
  expect(rests).toHaveBeenCalledOnce();
  // By then he may have gone on to a boss of his own.
  Object.assign(Logics.mapLogic, { mapId: 0 });
  // onHelpWon has removed the call and cleared teamPower, so both are put back; cameFor still
  // names this captain. As the player is now on map 0, isThere is false and stop must not be
  // called a second time.
  Object.assign(teamLogic, { helpInfo: [call], teamPower: call.teamId });
  teamLogic.onHelpWon(call.captainId);
  expect(rests).toHaveBeenCalledOnce();
  // Where the others are done before he can strike he begins no fight, either.
  const begins = vi.spyOn(Logics.autoFightLogic, 'meet').mockReturnValue();
  Object.assign(Logics.mapLogic, { mapId: call.mapId });
  Object.assign(teamLogic, { helpInfo: [call], teamPower: call.teamId });
  // The fight is set to await the arrival, and the win comes right behind the arrival, before the
  // fight has begun.
  Logics.autoTaskLogic.fightOnArrival(FightTarget.anybody, { map: call.mapId });
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  teamLogic.onHelpWon(call.captainId);
  let isLater = false;
  // A fight that begins late would slip past an immediate check, so a second goes by first.
  Common.timMgr.setTimeout(teamLogic, () => (isLater = true), 1000);
  await play.until(() => isLater);
  expect(begins).not.toHaveBeenCalled();
  expect(Logics.driverLogic.isDone).toBe(true);
  for (const spy of [rests, leadsOn, begins]) spy.mockRestore();
});

test('nobody is called to a boss before whom he falls at once, or who is beaten already', async () => {
  const { teamLogic } = Logics;
  const { world } = play.host;
  // A boss of the field who is not waiting to return, so that he stands in his room and can be
  // beaten below.
  const field = bossesOf(world).rows.find((row) => bossesOf(world).sortOf(row) === fieldSort && !bossesOf(world).returnsAtMs(row))!;
  const { attributes } = play.there.saved;
  attributes[PlayerAttrib.ATTRIB_LEV] = 29;
  play.cheat(`callhelp ${field.id}`);
  await play.answered();
  // The first value matters as much as the second: at level 29 the boss does not refuse the
  // player, so the call is held back for another reason than his entry level.
  expect([bossesOf(world).refusal(play.there, field), teamLogic.helpInfo]).toEqual([undefined, []]);
  attributes[PlayerAttrib.ATTRIB_LEV] = 90;
  // The call itself exists on the server; at level 90 the same question brings it.
  Game.commander.team.queryHelp();
  await play.until(() => teamLogic.helpInfo.length);
  // Somebody else beats the boss: there is nobody left to help.
  const prey = world.room(field.refreshmap!).monsters.find(({ table }) => table.id === field.monsterid)!;
  // Lan strikes the blow, so the call has to end without the player taking part.
  prey.hurt(prey.life, member);
  await play.until(() => !teamLogic.helpInfo.length);
});

test('the player calls from a boss, and a member who hears it comes, also one of his own troop', async () => {
  const { world } = play.host;
  join(world, found(world, Game.player.id), lan.role.id);
  const row = bossesOf(world).rows.find((one) => !bossesOf(world).refusal(play.there, one) && !bossesOf(world).returnsAtMs(one))!;
  bossesOf(world).fly(play.there, row.id);
  // seekHelp looks for a boss on the client's map, which has to follow the server's by hand.
  Object.assign(Logics.mapLogic, { mapId: row.refreshmap });
  const told = vi.spyOn(play.there, 'tip');
  // Returns how many tips the caller has read so far, not how many this call brought. The result
  // [1, 1] therefore means one tip while Lan is at level 1 and none more at level 90.
  const call = async (memberLevel: number): Promise<number> => {
    member.saved.attributes[PlayerAttrib.ATTRIB_LEV] = memberLevel;
    Logics.teamLogic.seekHelp();
    await play.answered();
    return told.mock.calls.length;
  };
  // Somebody for whom the boss is too strong does not hear it: whoever calls reads that nobody comes.
  expect([await call(1), await call(90)]).toEqual([1, 1]);
  // For the player's own call teamPower takes the team's id, which is the captain's id here.
  expect(Logics.teamLogic.teamPower).toBe(Game.player.id);
  asks(Commands.MSG_SEEKHELP, MSGSEEKHELP.MSGSEEKHELP_JoinHelp, Game.player.id);
  const called = () => Logics.teamLogic.helpInfo.find(({ captainId }) => captainId === Game.player.id);
  // The count includes whoever calls: 1 alone, 2 with Lan.
  await play.until(() => called()?.count === 2);
  expect(member.room === play.there.room).toBe(true);
  bossesOf(world).leave(play.there);
  await play.until(() => !called());
});

test('he also calls from bosses who stand in a table of their family', () => {
  const { fightBossLogic, mapLogic, teamLogic } = Logics;
  // An existing monster is taken because seekHelp also needs his row in monstertype; the map is
  // one that no boss is expected on.
  const [map, boss] = [999_999, Number(Object.keys(Game.jsons.monstertype)[0])];
  const called = vi.spyOn(Game.commander.team, 'seekHelp').mockReturnValue();
  const before = mapLogic.mapId;
  Object.assign(mapLogic, { mapId: map });
  teamLogic.seekHelp();
  // This family answers with its boss for every map, so it must be deleted again or later calls
  // would name him everywhere. Of the two wishes only the one made while it is registered reaches
  // the server.
  fightBossLogic.families.set(-1, { bossesOn: () => [{ id: boss }] } as never);
  teamLogic.seekHelp();
  fightBossLogic.families.delete(-1);
  Object.assign(mapLogic, { mapId: before });
  expect(called.mock.calls).toEqual([[map]]);
  called.mockRestore();
});

test('a member was robbed on the way, and who wins it back is thanked', async () => {
  const { host: { world }, there } = play;
  play.open(westernheaven);
  // The boss may have struck him down.
  there.setStatus(dead);
  there.setLife(there.strength.life);
  lan.send(Commands.MSG_WesternHeaven, escortRequest, { act: EscortAct.escort, data1: 0, data2: 0, data3: 0, data4: 0 });
  // There is nothing to rob until the carriage is under way.
  await play.until(() => (member.saved.features.escort as { carriage?: object } | undefined)?.carriage);
  world.cheat(member, 'escort 1');
  const { teamLogic } = Logics;
  await play.until(() => teamLogic.getHelpArray().some(isEscort));
  const call = teamLogic.getHelpArray().find(isEscort)!;
  expect(call.name).toBe(member.name);
  const lost = vi.spyOn(Common.dlgMgr, 'openByName');
  teamLogic.helpEscort(call);
  // No wait is needed: helpEscort dispatches westernHelpDelete itself, and that drops the call
  // before the server answers. The list is empty only if the earlier tests left no calls behind,
  // either.
  expect(teamLogic.getHelpArray()).toEqual([]);
  await play.until(() => there.room?.copy);
  const [thief] = there.room!.roamers;
  expect(thief.name).toBe(call.szrTargetName);
  thief.hurt(thief.life, there);
  await play.until(() => lost.mock.calls.some(([, name]) => name === 'WesternDupoverSuccessPanel'));
});

test('why one may not go is told in order, and a call that is over does not come back', () => {
  const { teamLogic } = Logics;
  const call = { captainId: 7, teamId: 7, teamType: 0, name: 'Lan', sex: 2, mapId: 44001, count: 1 };
  const refusal = (): unknown => (teamLogic.canJoinTeam(7, 44001) ? undefined : tips.mock.lastCall?.[0]);
  const told = [refusal()];
  // A copy, since teamLogic writes later news into the record it holds and the original is used
  // again below.
  teamLogic.helpInfo = [{ ...call }];
  teamLogic.helpTimes = 0;
  told.push(refusal());
  teamLogic.helpTimes = 3;
  told.push(refusal());
  // Team 9 is not the caller's, but isInTeam asks only whether teamPower is above 0.
  teamLogic.teamPower = 9;
  told.push(refusal());
  expect(told).toEqual([T.callExpired, T.noHelpLeft, undefined, T.inTeam]);
  teamLogic.teamPower = 0;
  // From a troop he goes only to one of his companions, whose call is shown to him.
  const fromTroop = [8, 7].map((other) => {
    // isMate looks only for the id as a key, so empty objects will do. With 8 as companion the
    // player counts as taken when 7 calls; with 7 himself in the troop he may go.
    Logics.commonLogic.myTroopInfoMap = { [Game.player.id]: {}, [other]: {} } as never;
    return [refusal(), teamLogic.isCalled];
  });
  Logics.commonLogic.myTroopInfoMap = {};
  expect(fromTroop).toEqual([[T.inTeam, false], [undefined, true]]);
  const { level } = Game.player;
  const least = functionTable.row(GameFunNumber.FOURSEASON)!.openparam!;
  const isTooLow = [least - 1, least].map((reached) => {
    Game.player.level = reached;
    // Without this the second pass, which is not refused for its level, could still read the tip
    // of the first.
    tips.mockClear();
    teamLogic.canJoinTeam(7, MapIdConst.FOURSEASON_BAIHU_START);
    return tips.mock.lastCall?.[0] === T.tooLowForSeasons;
  });
  Game.player.level = level;
  expect(isTooLow).toEqual([true, false]);
  teamLogic.onJoinHelp(7, Result.JOINSEEKHELPRESULT_NoSeekHelp);
  expect(teamLogic.helpInfo).toEqual([]);

  // The question is silenced, so a caller's record arrives only when the test hands it over
  // through heard.
  vi.spyOn(Logics.profileLogic, 'requestOtherPlayerInfo').mockReturnValue(undefined as never);
  teamLogic.onAddHelp(call);
  const heard = (playerId: number, gangName = 'LạcHồng'): number => {
    teamLogic._onOtherPlayerInfo({ playerId, gangName } as never);
    return teamLogic.helpInfo.length;
  };
  // Caller 7 waits in pending. The record of 8 matches nobody and leaves the list empty; that of 7
  // moves his call into it.
  const counts = [heard(8), heard(7)];
  teamLogic.onDeleteHelp(7);
  // The last 0 shows that a record heard again does not revive a call: its entry in pending went
  // with the first hearing.
  expect([...counts, heard(7)]).toEqual([0, 1, 0]);
  // Of three who call at once, one is done before it is known who he is.
  for (const captainId of [7, 8, 9]) teamLogic.onAddHelp({ ...call, captainId });
  teamLogic.onDeleteHelp(8);
  // 8 was deleted while still pending, so his record adds nothing between those of 7 and 9.
  expect([heard(7), heard(8), heard(9)]).toEqual([1, 1, 2]);
  // After a lost line the list tells who still calls.
  teamLogic.onAddHelp({ ...call, captainId: 6 });
  // A login clears pending at once and asks for the whole list. That answer has not come when 6 is
  // heard, so the count stays at 2.
  teamLogic.execute(WorldEvent.loginOk, []);
  expect(heard(6)).toBe(2);
});

test('a dozen who call are all heard, though one packet does not hold them', async () => {
  const { teamLogic } = Logics;
  play.cheat('guild 4');
  teamLogic.onHelpList([]);
  for (let i = 0; i < 12; i++) play.cheat('callhelp');
  await play.until(() => teamLogic.helpInfo.length === 12);
  // Single calls are pushed into this same array, while onHelpList puts a new one in its place
  // once the last part has come. A changed reference therefore shows that the whole list has
  // arrived.
  const all = teamLogic.helpInfo;
  Game.commander.team.queryHelp();
  await play.until(() => teamLogic.helpInfo !== all);
  expect(teamLogic.helpInfo.length).toBeGreaterThanOrEqual(12);
});

test('a new day brings new helps', async () => {
  const { world } = play.host;
  // From 0, the value 10 can only come from the server's answer.
  Logics.teamLogic.helpTimes = 0;
  // The server's clock moves first, so that what the client asks at midnight is answered for the
  // new day.
  world.skip(world.midnightMs - world.nowMs);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => Logics.teamLogic.helpTimes === 10);
});
