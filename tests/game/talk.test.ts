/*
 * Lets bare clients, without the game around them, talk to each other through a real host and
 * checks who hears what, under which name, and whether the line is marked as arrived. Host,
 * clients and the world's clock are shared by the tests, so a speaker must first let the pause
 * between lines pass. What a client heard but has not yet read stays in line for it, and some
 * checks rest on exactly this order.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Channel } from '#game/chat/channels';
import { ActionId } from '#game/net/ActionId';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { FriendAct, friendMessage, Relation } from '#modules/friends/FriendsRecords';
import type { Host } from '#sandbox/Host';
import { guilds, othersOf } from '#sandbox/server/guilds';
import { startHost } from '#sandbox/startHost';
import { TestClient } from '../play/TestClient';

const data = mkdtempSync(join(tmpdir(), 'talk-'));
let host: Host;
let an: TestClient;
let lan: TestClient;

beforeAll(async () => {
  host = await startHost({ data });
  [an, lan] = [await TestClient.play(host.url, 'An'), await TestClient.play(host.url, 'Lan')];
});
afterAll(async () => {
  await host.stop();
  rmSync(data, { recursive: true });
});

/**
 * Every line claims a false sender, so each name that is checked below must have been put in by
 * the server.
 */
const say = (who: TestClient, channel: number, message: string, receiverId = 0): void =>
  who.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel, message, receiverId, senderName: 'Kẻ mạo danh' }));
/** The next line that he hears on a channel: who says what, and whether it arrived. */
const hears = (who: TestClient, channel: number): Promise<unknown[]> => who.next(Commands.MSG_TALK, (body) => {
  const line = chatLine.read(body);
  return line.channel === channel ? [line.senderName, line.message, line.online] : undefined;
});
/** Who has spoken may speak again, also when the line was quicker this time. */
const wait = (): void => host.world.skip(2800);

test('lines reach whom they are for, under their speaker\'s own name; what may not be said is refused by name', async () => {
  const name = host.world.players.get(an.role.id)!.name;
  say(an, Channel.world, 'chào');
  expect([await hears(lan, Channel.world), await hears(an, Channel.world)]).toEqual([[name, 'chào', 1], [name, 'chào', 1]]);
  // No wait comes before this one: it must be refused for its haste, and the refusal is marked
  // with 0 as not arrived.
  say(an, Channel.world, 'nữa');
  expect(await hears(an, Channel.world)).toEqual(['SYSTEM', 'Bạn chat quá nhanh, hãy chờ một lát', 0]);
  // Without the pause the next line would be refused for haste, and the check of the channel would
  // show nothing.
  wait();
  say(an, 2009, 'tin giả trên toàn màn hình');
  expect(await hears(an, 2009)).toEqual(['SYSTEM', 'Không thể chat ở kênh này', 0]);

  // The blacklist holds, but the speaker does not learn of it.
  lan.send(Commands.MSG_FRIENDS, friendMessage, { act: FriendAct.change, value1: an.role.id, value2: Relation.blacklist, name: '' });
  // The server's answer shows that the blacklist is in force before An speaks.
  await lan.next(Commands.MSG_FRIENDS, () => true);
  say(an, Channel.whisper, 'nghe không', lan.role.id);
  expect(await hears(an, Channel.whisper)).toEqual([name, 'nghe không', 1]);
  wait();
  say(lan, Channel.whisper, 'của ta', an.role.id);
  // Had An's line been delivered, it would be the first whisper that Lan reads here, ahead of her
  // own.
  expect((await hears(lan, Channel.whisper))[1]).toBe('của ta');

  lan.close();
  // A player stays in the world for a while after the line closes; only when he is gone may a
  // whisper count as not arrived.
  await expect.poll(() => host.world.players.has(lan.role.id), { timeout: 60_000 }).toBe(false);
  wait();
  say(an, Channel.whisper, 'còn đó không', lan.role.id);
  // Lan's earlier whisper still lies unread at An and comes out first; An's own copy, now marked
  // 0, follows.
  expect((await hears(an, Channel.whisper)).slice(1)).toEqual(['của ta', 1]);
  expect(await hears(an, Channel.whisper)).toEqual([name, 'còn đó không', 0]);
});

test('a line reaches whom his guild shows as there, also where nobody plays him', async () => {
  const [guild] = guilds(host.world).all;
  const there = othersOf(host.world, guild);
  const away = guild.members.find((member) => !there.includes(member))!;
  // A pause is needed before the first line too, as An spoke at the end of the test before.
  for (const [{ id }, arrives] of [[there[0], 1], [away, 0]] as const) {
    wait();
    say(an, Channel.whisper, `chào ${id}`, id);
    expect((await hears(an, Channel.whisper)).slice(1)).toEqual([`chào ${id}`, arrives]);
  }
});

test('what was written in private to somebody whose connection had broken unnoticed he reads when he comes back, once', async () => {
  // Each call opens another connection for the same player and leaves the old one open, just as
  // after a break that nobody noticed.
  const comes = async (): Promise<TestClient> => {
    const client = await TestClient.play(host.url, 'Hoa');
    client.act(ActionId.loginOK);
    return client;
  };
  const { id } = (await comes()).role;
  wait();
  say(an, Channel.whisper, 'mai gặp nhé', id);
  // The line is marked as arrived, because the server still takes the first connection for a
  // living one.
  expect((await hears(an, Channel.whisper)).slice(1)).toEqual(['mai gặp nhé', 1]);
  const back = await comes();
  expect((await hears(back, Channel.whisper))[1]).toBe('mai gặp nhé');
  // Her page answers the clock, as all do.
  back.write(Commands.MSG_TICK, (packet) => packet.writeUint32(0));
  say(back, Channel.whisper, 'ừ', an.role.id);
  // Once An hears this, the server has also handled the clock's answer, which was sent before it
  // on the same line.
  expect((await hears(an, Channel.whisper))[1]).toBe('ừ');
  const again = await comes();
  wait();
  say(an, Channel.whisper, 'đến chưa', id);
  // This must be the first whisper on the third connection; had the old one been delivered again,
  // it would stand before it.
  expect((await hears(again, Channel.whisper))[1]).toBe('đến chưa');
});
