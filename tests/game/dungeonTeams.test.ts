/*
 * Plays team dungeons through one host started on a temporary data folder, with two test clients
 * whose packets are set against what stands in the server's world. The helpers either write one
 * request or wait for one kind of answer, and the tests are chains of such pairs. Host, clients,
 * team and progress are shared, so the order counts: the second test needs mai as captain and both
 * players at three cleared stages, as the first leaves them.
 */
import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { teamFor } from '#game/dungeon/dungeonTables';
import { ActionId } from '#game/net/ActionId';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { TeamAction, TeamRequest } from '#game/net/commands/teamActs';
import { stepFinished, teamUpInfo } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';
import type { Host } from '#sandbox/Host';
import type { Player } from '#sandbox/server/Player';
import { startHost } from '#sandbox/startHost';
import { CHAPTERS } from '#sandbox/tables/duplicate';
import { TestClient } from '../play/TestClient';

let host: Host;
let mai: TestClient;
let nam: TestClient;
const data = mkdtempSync(join(tmpdir(), 'teams-'));

beforeAll(async () => {
  host = await startHost({ data });
  // Promise.all keeps the order of the accounts, so mai is the first client whichever of the two
  // connects sooner.
  [mai, nam] = await Promise.all(['mai', 'nam'].map((account) => TestClient.play(host.url, account)));
});

afterAll(async () => {
  // The host stops first, so the folder is not removed under a running server.
  await host.stop();
  rmSync(data, { recursive: true });
});

/**
 * Looked up at each call, because `mai` and `nam` are replaced by new clients when they reconnect.
 * It needs the player to be in the world at that moment.
 */
const there = ({ role }: TestClient): Player => host.world.players.get(role.id)!;
/**
 * One byte for the act, then each value as an int64: `enter(mai, 2)` writes the enter act,
 * CHAPTERS and 2.
 */
const ask = (client: TestClient, command: number, act: number, ...values: number[]): void => client.write(command, (packet) => {
  packet.writeByte(act);
  for (const value of values) packet.writeInt64(value);
});
const team = (client: TestClient, act: number, value = 0): void => ask(client, Commands.MSG_TEAM, act, value);
const enter = (client: TestClient, stage: number): void => ask(client, Commands.MSG_DUPLICATE, DuplicateRequest.enter, CHAPTERS, stage);
/**
 * The act byte has to be read first, since the record begins behind it. A message with another act
 * gives undefined and so does not count as the answer.
 */
const told = (client: TestClient): Promise<ValueOf<typeof teamUpInfo>> =>
  client.next(Commands.MSG_TEAM, (body) => (body.readUint8() === TeamAction.TEAM_ACT_QUERYSELFTEAM ? teamUpInfo.read(body) : undefined));
/**
 * `|| undefined` turns a false comparison into "not this message"; a plain false would be a value.
 */
const hears = (client: TestClient, act: number): Promise<true> => client.next(Commands.MSG_TEAM, (body) => body.readUint8() === act || undefined);
const won = (client: TestClient): Promise<ValueOf<typeof stepFinished>> =>
  client.next(Commands.MSG_DUPLICATE, (body) => (body.readUint8() === DuplicateAnswer.finished ? stepFinished.read(body) : undefined));
/** What the server says; others chat meanwhile. */
const refusal = (client: TestClient): Promise<string> => client.next(Commands.MSG_TALK, (body) => {
  // A sender id of 0 marks the server's own line.
  const { senderId, message } = chatLine.read(body);
  return senderId ? undefined : message;
});

const chapters = (client: TestClient): number => (there(client).saved.features.attackcity as { cleared: number }).cleared;

/** Every monster that stands there falls. */
function clear(by: TestClient): void {
  // The blow is as large as the life that is left, so one for each monster is enough.
  for (const monster of there(by).room!.monsters) monster.hurt(monster.life, there(by));
}

test('two players clear a dungeon together, also one whose line is lost, and each has a prize of his own', async () => {
  team(mai, TeamRequest.found, teamFor(1, 1));
  expect(await refusal(mai)).toBe('Phó bản này mỗi người đi một mình');
  team(mai, TeamRequest.found, teamFor(CHAPTERS, 1));
  team(mai, TeamAction.TEAM_ACT_QUERYSELFTEAM);
  expect(await told(mai)).toMatchObject({ captainId: mai.role.id, places: 3, memberInfos: [{ id: mai.role.id, status: 0 }] });
  team(mai, TeamRequest.invite, nam.role.id);
  await hears(nam, TeamRequest.invite);
  expect(await refusal(mai)).toBe('Đã hỏi, hãy đợi đối phương trả lời');
  // He may have said no, which tells nobody anything.
  team(mai, TeamRequest.invite, nam.role.id);
  // Only `rồi` sets this text apart from the first one: the server still knows of the open
  // invitation.
  expect(await refusal(mai)).toBe('Đã hỏi rồi, hãy đợi đối phương trả lời');
  team(nam, TeamRequest.accept, mai.role.id);
  expect((await told(nam)).memberInfos).toHaveLength(2);
  enter(mai, 1);
  expect(await refusal(mai)).toBe(`${nam.role.playerName} chưa sẵn sàng`);
  team(nam, TeamAction.TEAM_ACT_READY, 1);
  await hears(mai, TeamAction.TEAM_ACT_READY);
  // Who has gone meanwhile is not ready any more, and says so anew.
  nam.close();
  // This act is heard both when he gets ready and when he ceases to be; `hears` does not read
  // which. The refusal after his return shows it.
  await hears(mai, TeamAction.TEAM_ACT_READY);
  nam = await TestClient.play(host.url, 'nam');
  enter(mai, 1);
  expect(await refusal(mai)).toBe(`${nam.role.playerName} chưa sẵn sàng`);
  team(nam, TeamAction.TEAM_ACT_READY, 1);
  await hears(mai, TeamAction.TEAM_ACT_READY);
  enter(nam, 1);
  expect(await refusal(nam)).toBe('Đội trưởng sẽ dẫn cả đội đi');
  // Who is in a fight of his own is not called out of it.
  host.world.bring(there(nam), host.world.room(42_701, nam.role.id));
  await nam.answer(ActionId.enterMap);
  enter(mai, 1);
  expect(await refusal(mai)).toBe(`${nam.role.playerName} đang chiến đấu ở nơi khác`);
  // His readiness outlasts the detour: he does not send it again, and the next entry succeeds.
  host.world.bringBack(there(nam));
  await nam.answer(ActionId.enterMap);
  enter(mai, 1);
  await Promise.all([mai, nam].map((one) => one.answer(ActionId.enterMap)));
  // This room is kept for the rest of the test, because stages 2 and 3 are fought in the same
  // object.
  const { room } = there(mai);
  expect([room!.players.size, room === there(nam).room]).toEqual([2, true]);

  clear(nam);
  const prizes = await Promise.all([mai, nam].map(won));
  // Only that each got something is checked, not what.
  expect(prizes.map(({ rewards }) => rewards !== '')).toEqual([true, true]);

  // The next one begins for who stands there. One of them loses the line: what is won meanwhile waits for him, and he joins the third.
  enter(mai, 2);
  // The monsters come some time after the request. Clearing an empty room would hurt nobody, and
  // the wait for the victory would hang.
  await expect.poll(() => room!.monsters.length).toBeGreaterThan(0);
  nam.close();
  await nam.closed;
  // A closed socket is not enough: the server must have taken him out of the room, or he would
  // still be there for the victory.
  await expect.poll(() => room!.players.size).toBe(1);
  clear(mai);
  await won(mai);
  enter(mai, 3);
  await expect.poll(() => room!.monsters.length).toBeGreaterThan(0);
  nam = await TestClient.play(host.url, 'nam');
  // He is back in the very room, and stage 2, won without him, counts for him too.
  expect([there(nam).room, chapters(nam)]).toEqual([room, 2]);
  clear(mai);
  const ends = await Promise.all([mai, nam].map(won));
  expect([ends[0].configId, chapters(mai), chapters(nam)]).toEqual([ends[1].configId, 3, 3]);
  team(nam, TeamAction.TEAM_ACT_QUERYSELFTEAM);
  expect((await told(nam)).captainId).toBe(mai.role.id);
});

test('who may not go keeps all back, a team ends with its captain, and one who stays away leads no more', async () => {
  mai.cheat('chapter 5');
  await expect.poll(() => chapters(mai)).toBe(5);
  // The cheat lifts mai alone to 5 while nam stays at 3, so stage 6 is open to the captain but not
  // to his companion.
  enter(mai, 6);
  expect(await refusal(mai)).toBe(`${nam.role.playerName}: Hãy vượt qua ải trước`);
  mai.close();
  await mai.closed;
  host.world.skip(70_000);
  // No query is sent here; the record that names the new captain has to come unasked.
  await expect.poll(async () => (await told(nam)).captainId).toBe(nam.role.id);
  mai = await TestClient.play(host.url, 'mai');
  team(nam, TeamAction.TEAM_ACT_LEAVE);
  // Nam leads now, so his leaving dissolves the team, and mai, who has only just returned, hears
  // it as well.
  await Promise.all([mai, nam].map((one) => hears(one, TeamAction.TEAM_ACT_DISSMISS)));
  team(nam, TeamRequest.invite, mai.role.id);
  expect(await refusal(nam)).toBe('Chỉ đội trưởng mới có thể mời người');
});
