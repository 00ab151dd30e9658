/*
 * Plays the troop module against a sandbox server, with further players as bare clients that send
 * and read the messages themselves. The tests run in order and build on each other: the troop
 * founded in the first one grows, loses members and changes its leader until the player leaves it
 * in the test of the lost line. Waiting times are passed by moving the world's clock. What the
 * player is told is gathered in `tips`, what the server tells others by spying on their `tip`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { teamFor } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { int64, type Field } from '#game/net/record';
import { XByteArray } from '#game/net/XByteArray';
import { TOWER } from '#modules/tongtiantai/tower';
import { FriendAct, friendMessage, Relation } from '#modules/friends/FriendsRecords';
import { allGroups, posedTo } from '#sandbox/server/groups';
import { enter, guilds, othersOf } from '#sandbox/server/guilds';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { mayHurt } from '#sandbox/server/fighting';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as teamup from './index';
import { Choice, Refused, TroopAct, troopAnswer, troopRequest, userPart } from './TeamUpRecords';
import { TeampUpStringTable } from './TeampUpStringTable';

const { module } = teamup;
let play: TestPlay;
/**
 * Replaced by a new client whenever Lan comes back after a lost line.
 */
let lan: TestClient;
let minh: TestClient;
const tips = vi.fn();
const ASKED = 'Đã hỏi, hãy đợi đối phương trả lời';

beforeAll(async () => {
  play = await startPlay();
  [lan, minh] = [await TestClient.play(play.host.url, 'Lan'), await TestClient.play(play.host.url, 'Minh')];
  // Catches the texts the module shows to the player, and is emptied before each test.
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  play.open(teamup);
});
beforeEach(() => tips.mockClear());
afterAll(() => play.stop());

/**
 * Sends the same layout as the proxy, but for a player who has no module behind him.
 */
const asks = (who: TestClient, act: number, value1 = 0, value2 = 0, value3 = 0): void =>
  who.send(Commands.MSG_TEAMUP, troopRequest, { act, value1, value2, value3, value4: 0 });
/**
 * Waits for the next answer with this act. The act is the first byte, so `layout` reads what
 * follows it; undefined passes over other answers.
 */
const told = <T>(who: TestClient, act: number, layout: Field<T>): Promise<T> =>
  who.next(Commands.MSG_TEAMUP, (body) => (body.readUint8() === act ? layout.read(body) : undefined));
const members = (): string[] => module.myTroopListInfo.userListInfoArr.map(({ name }) => name);
/**
 * The server's own object for a player; he has to be connected, as a closed line takes him out of
 * `players`.
 */
const there = (who: TestClient) => play.host.world.players.get(who.role.id)!;

test('a friend is invited into a new troop; its members spare each other and have a channel of their own', async () => {
  const { id } = Game.player;
  // There is no troop yet, so `invite` founds one and keeps Lan in `toInvite`; the invitation goes
  // out from `onCreated`.
  Common.evtMgr.dispatch(ModuleEvent.friendsTeam, lan.role.id);
  expect((await told(lan, TroopAct.invite, userPart)).entries[0]).toMatchObject({ userId: id, name: 'Mai' });
  asks(lan, TroopAct.answer, lan.role.id, Choice.agree, id);
  await play.until(() => members().length === 2);
  expect([members(), module.IamLeader, Logics.commonLogic.myTroopInfoMap]).toEqual([['Mai', 'Đạo hữu Lan'], true, { [id]: true, [lan.role.id]: false }]);

  // All three get the same room and the same mode, so that membership alone tells Lan from Minh in
  // the check below.
  for (const one of [play.there, there(lan), there(minh)]) {
    play.host.world.bring(one, play.host.world.room(31001));
    one.memory('pk', () => ({ mode: 1 })).mode = 5;
  }
  expect([mayHurt(there(lan), play.there), mayHurt(there(minh), play.there)]).toEqual([false, true]);

  lan.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: Channel.team, message: 'đi thôi' }));
  const heard = (who: TestClient) =>
    who.next(Commands.MSG_TALK, (body) => {
      const line = chatLine.read(body);
      return line.channel === Channel.team ? line.message : undefined;
    });
  expect(await heard(lan)).toBe('đi thôi');
  // Minh is in no troop: what he hears on the team channel is the refusal, not his own line.
  minh.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: Channel.team, message: 'cho ta theo' }));
  expect(await heard(minh)).toBe('Không thể chat ở kênh này');
});

test('two ask to join within a second: each answer is for its own player, and a late one lets nobody in', async () => {
  const an = await TestClient.play(play.host.url, 'An');
  module.proxy.queryTroopList();
  // `troopId` is 0 until the list of troops has come, as it is looked up there by the leader.
  await play.until(() => module.troopId);
  for (const who of [minh, an]) asks(who, TroopAct.join, module.troopId);
  // `requestJoinUserInfo` may hold just the latest of the two; the map keeps both, by their ids.
  await play.until(() => module.requestJoinUserInfoMap.size === 2);
  module.answerRequest(minh.role.id, Choice.refuse);
  expect(await told(minh, TroopAct.answer, troopAnswer)).toEqual({ userId: minh.role.id, result: Refused.declined });
  expect([...module.requestJoinUserInfoMap.keys()]).toEqual([an.role.id]);

  // Thirteen seconds are more than the ten a question lasts, so the server meets the agreement
  // with code 6, `late`, and the members stay two.
  play.host.world.skip(13_000);
  module.answerRequest(an.role.id, Choice.agree);
  await play.until(() => tips.mock.calls.length);
  expect([tips.mock.calls, members().length]).toEqual([[[TeampUpStringTable.ERRORS[Refused.late]]], 2]);

  // Now `onRequest` agrees by itself, without a card, as long as the message names exactly one
  // player.
  module.agreeAllJoinReqeuset = true;
  const tipped = vi.spyOn(there(an), 'tip');
  asks(an, TroopAct.join, module.troopId);
  await play.until(() => members().length === 3);
  expect(tipped.mock.calls).toEqual([[ASKED], ['Bạn đã vào đội của Mai']]);
  module.agreeAllJoinReqeuset = false;
});

test('the sixth finds no room, and only the leader sends somebody away', async () => {
  const [binh, cuc] = [await TestClient.play(play.host.url, 'Bình'), await TestClient.play(play.host.url, 'Cúc')];
  // Stays on for the tests that follow: the one of the lost line needs it to let Dũng in.
  module.agreeAllJoinReqeuset = true;
  // The player, Lan and An are in already, so these two fill the five places and Cúc is the sixth.
  for (const who of [minh, binh]) asks(who, TroopAct.join, module.troopId);
  await play.until(() => members().length === 5);
  asks(cuc, TroopAct.join, module.troopId);
  expect(await told(cuc, TroopAct.refused, int64)).toBe(Refused.full);
  // Lan does not lead, so her kick must change nothing; the player's own takes the five members to
  // four, with Bình still among them.
  asks(lan, TroopAct.kick, binh.role.id);
  module.proxy.kickOutTroop(minh.role.id);
  expect(await told(minh, TroopAct.kick, int64)).toBe(minh.role.id);
  await play.until(() => members().length === 4);
  expect(members()).toContain('Đạo hữu Bình');
});

test('a guildmate who is said to play, though nobody plays him, declines', async () => {
  const { world } = play.host;
  const quy = await TestClient.play(play.host.url, 'Quý');
  const guild = guilds(world).all.at(-1)!;
  const [mate] = othersOf(world, guild);
  enter(world, guild, quy.role.id);
  asks(quy, TroopAct.create);
  asks(quy, TroopAct.invite, mate.id);
  // The answer carries the id of the inviter, not of the one who declined. `answerText` relies on
  // this when it shows `DECLINED` to the player himself.
  expect(await told(quy, TroopAct.answer, troopAnswer)).toEqual({ userId: quy.role.id, result: Refused.declined });
});

test('who accepts an invitation into a troop that is no more joins nobody', async () => {
  const [em, phuc] = [await TestClient.play(play.host.url, 'Em'), await TestClient.play(play.host.url, 'Phúc')];
  asks(em, TroopAct.create);
  // This answer is waited for by its act alone; `|| undefined` turns false into "not yet".
  await em.next(Commands.MSG_TEAMUP, (body) => body.readUint8() === TroopAct.create || undefined);
  asks(em, TroopAct.invite, phuc.role.id);
  await told(phuc, TroopAct.invite, userPart);
  asks(em, TroopAct.leave);
  // Em and Phúc have separate lines, so the leave must be confirmed before Phúc agrees, or his
  // answer could arrive first.
  await em.next(Commands.MSG_TEAMUP, (body) => body.readUint8() === TroopAct.leave || undefined);
  asks(phuc, TroopAct.answer, phuc.role.id, Choice.agree, em.role.id);
  expect(await told(phuc, TroopAct.refused, int64)).toBe(Refused.late);
  expect(there(phuc).looks.teamID).toBe(0);
});

test('of two friends who have each founded a troop, the one invites the other', async () => {
  const ids: number[] = [];
  const [son, thu] = await Promise.all(['Sơn', 'Thu'].map((name) => TestClient.play(play.host.url, name)));
  for (const who of [son, thu]) {
    ids.push(who.role.id);
    asks(who, TroopAct.create);
  }
  asks(son, TroopAct.invite, thu.role.id);
  await told(thu, TroopAct.invite, userPart);
  asks(thu, TroopAct.answer, thu.role.id, Choice.agree, son.role.id);
  await told(son, TroopAct.answer, troopAnswer);
  // One group is left of the two, with Sơn, who invited, before Thu: the order in which `ids` was
  // filled.
  expect(allGroups(play.host.world, 0).map(({ members: all }) => all).filter((all) => all.some((id) => ids.includes(id)))).toEqual([ids]);
});

test('whoever invites hears that he is to wait, and when nobody answers; of whom has banished him he hears no more', async () => {
  const [giang, hoa, kim] = await Promise.all(['Giang', 'Hoa', 'Kim'].map((name) => TestClient.play(play.host.url, name)));
  hoa.send(Commands.MSG_FRIENDS, friendMessage, { act: FriendAct.change, value1: giang.role.id, value2: Relation.blacklist, name: '' });
  // The banishment has to stand before the invitation is sent, which goes over another line.
  await hoa.next(Commands.MSG_FRIENDS, () => true);
  const tipped = vi.spyOn(there(giang), 'tip');
  asks(giang, TroopAct.create);
  asks(giang, TroopAct.invite, hoa.role.id);
  // Hoa is sent nothing that could be waited for. The list of members is asked for after the
  // invitation on the same line, so its answer shows that the invitation has been dealt with.
  asks(giang, TroopAct.members);
  await told(giang, TroopAct.members, userPart);
  // Hoa has no question before her, yet Giang reads the same text as for anybody else.
  expect([posedTo(play.host.world, hoa.role.id), tipped.mock.calls]).toEqual([[], [[ASKED]]]);
  asks(giang, TroopAct.invite, kim.role.id);
  await told(kim, TroopAct.invite, userPart);
  tipped.mockClear();
  play.host.world.skip(13_000);
  // Hoa was never asked and Kim did not answer, but Giang reads the same of both, so he cannot
  // tell that he is banished.
  expect(tipped.mock.calls).toEqual([hoa, kim].map(({ role }) => [`${role.playerName} không nhận lời mời vào đội`]));
});

test('a lost line keeps the place in the troop; the lead passes on after a minute, and who leaves is a stranger', async () => {
  const { id } = lan.role;
  module.proxy.changeLeader(id);
  await play.until(() => !module.IamLeader);
  lan.close();
  await play.until(() => !play.host.world.players.has(id));
  // After 59 seconds Lan still leads; the 2 seconds below make it 61, past the minute, and the
  // lead goes to the player.
  play.host.world.skip(59_000);
  expect(Logics.commonLogic.myTroopInfoMap[id]).toBe(true);
  play.host.world.skip(2000);
  await play.until(() => module.IamLeader);
  // `onMembers` gives this tip when the player was a member without the lead before and has it
  // now.
  expect(tips.mock.calls).toEqual([[TeampUpStringTable.LEADS]]);
  lan = await TestClient.play(play.host.url, 'Lan');
  expect(there(lan).looks.teamID).toBe(play.there.looks.teamID);

  // Two short breaks are no long one.
  module.proxy.changeLeader(id);
  await play.until(() => !module.IamLeader);
  // Lan is away twice for 40 seconds. Together that is 80, more than a minute, but she comes back
  // in between, so she must still lead when checked during the second break.
  for (let line = 0; line < 2; line++) {
    lan.close();
    await play.until(() => !play.host.world.players.has(id));
    play.host.world.skip(40_000);
    if (!line) lan = await TestClient.play(play.host.url, 'Lan');
  }
  expect(Logics.commonLogic.myTroopInfoMap[id]).toBe(true);
  lan = await TestClient.play(play.host.url, 'Lan');

  // Who asks meanwhile waits for whoever leads next.
  const dung = await TestClient.play(play.host.url, 'Dũng');
  // The troop's number is also the `teamID` in its members' looks. Four are in it, so Dũng gets
  // the last place.
  asks(dung, TroopAct.join, there(lan).looks.teamID);
  await told(lan, TroopAct.join, userPart);
  // Lan leaves the request unanswered and gives the lead away, so the question has to reach the
  // player as the new leader.
  asks(lan, TroopAct.lead, Game.player.id);
  // He lets in whoever asks.
  await play.until(() => Logics.commonLogic.myTroopInfoMap[dung.role.id] !== undefined);

  module.proxy.exitTroop();
  await play.until(() => !module.myTroopCreated);
  expect([Logics.commonLogic.myTroopInfoMap, mayHurt(there(lan), play.there)]).toEqual([{}, true]);
});

test('who could not found a troop for a friend does not invite him into a later one', async () => {
  // Swallows the first founding only, as if it had failed; the one from `found` below goes
  // through.
  vi.spyOn(module.proxy, 'createTroop').mockImplementationOnce(() => {});
  const invites = vi.spyOn(module.proxy, 'inviteJoinTroop');
  module.invite(lan.role.id);
  module.found();
  // `onCreated` sets this flag and would invite in the same run, so the check below does not come
  // too early.
  await play.until(() => module.myTroopCreated);
  expect(invites).not.toHaveBeenCalled();
});

test('a troop goes into a dungeon together, as the team for it', async () => {
  const hien = await TestClient.play(play.host.url, 'Hiền');
  // The player still has the troop from the test before, so this invites at once without founding
  // one.
  module.invite(hien.role.id);
  await told(hien, TroopAct.invite, userPart);
  asks(hien, TroopAct.answer, hien.role.id, Choice.agree, Game.player.id);
  await play.until(() => members().length === 2);
  Game.commander.team.found(teamFor(TOWER, 1));
  // The team for the dungeon takes the place of the troop, so both changes have to arrive before
  // the check.
  await play.until(() => Logics.teamUpLogic.teamUpInfo && !module.myTroopCreated);
  expect([Logics.teamUpLogic.teamUpInfo!.memberInfos.map(({ name }) => name), Logics.commonLogic.myTroopInfoMap]).toEqual([['Mai', 'Đạo hữu Hiền'], {}]);
});

test.each([
  { what: 'is full', result: Refused.full, text: TeampUpStringTable.NO_ROOM },
  { what: 'has another troop already', result: Refused.busy, text: TeampUpStringTable.ERRORS[Refused.busy] },
  { what: 'agrees', result: Choice.agree, text: undefined },
])('of who $what he reads so', ({ result, text }) => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear().mockReturnValue();
  const body = new XByteArray();
  body.writeByte(TroopAct.answer);
  troopAnswer.write(body, { userId: 5, result });
  // The body is written by hand as the server would send it, so reading must start again at the
  // act.
  body.pos = 0;
  // Takes the way of a real answer, from the proxy through `onMsg` to `answerText`. An agreement
  // gives no text; it makes the module ask for the members again.
  module.proxy['answers'][Commands.MSG_TEAMUP](body);
  expect(tips.mock.calls).toEqual(text ? [[text]] : []);
});
