/*
 * Drives the client's command handlers over a fake connection, in both directions. Before each
 * test a new peer is connected, and what the client sends, except its connect command, lands in a
 * shared list; sent() lets the queue go out and empties that list. For the other direction a test
 * queues records at the peer, flushes them and then checks what reached the game. That is seen
 * through stub logics put in with setLogic, through spies, or through hear(), which has to be
 * called before the answer is flushed.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionId } from '#game/net/ActionId';
import { actionAnswer, actionRequest, stringAnswer } from '#game/net/ActionRecords';
import { bossRefresh } from '#game/net/BossRecords';
import { chatLine } from '#game/net/ChatRecords';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { Commands } from '#game/net/Commands';
import { byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { MsgInfoBase } from '#game/net/MsgInfoBase';
import type { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { uint8 } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { StringId } from '#game/net/StringId';
import { TaskAct, taskAction } from '#game/net/TaskRecords';
import { connectFake, setLogic, testConnection } from '#game/net/testClient';
import { clientTextAnswer, clientTextRequest, luckyList } from '#game/net/UtilRecords';
import { itemInView, monsterInView, playerInView, roleAttributes, statusRecord } from '#game/net/WorldRecords';
import { XByteArray } from '#game/net/XByteArray';
import { WorldEvent } from '#game/WorldEvent';
import { GemProxy } from '#modules/forge/GemProxy';
import { HXProxy } from '#modules/hxui/HXProxy';
import { MsgString } from './MsgString';

/** What the server got since the last look: command, whole length and the body as numbers. */
let got: { command: number; length: number; body: XByteArray }[];
/**
 * Tests that lose their line assign the peer of the new connection here, so that what they send
 * afterwards goes over the new one.
 */
let peer: ServerPeer;

beforeEach(() => {
  testConnection();
  got = [];
  ({ peer } = connectFake({
    onPacket: (command, body) => {
      // The body comes without the 8 bytes in front of it, so these are added for the whole
      // length: an int16 action and three int64 values are 26 bytes of body and 34 in all.
      if (command !== Commands.MSG_CONNECT) got.push({ command, length: body.length + 8, body: new XByteArray(body.block) });
    },
  }));
});

function sent() {
  // Requests wait in a queue until this loop runs, so it has to run before the list is looked at.
  // Taking everything out with splice keeps one look from seeing the packets of the look before.
  Game.server.sendLoop();
  return got.splice(0);
}

/** Listens to a notification and collects what it brings. */
function hear(name: string): unknown[][] {
  // The array is handed out at once and goes on filling, one entry with all arguments per
  // notification, so a test compares it after the flush.
  const heard: unknown[][] = [];
  // This has to come before the new listener is added, or that one would be cancelled with the
  // others.
  Common.evtMgr.cancel(name);
  Common.evtMgr.listen(name, null, (...values: unknown[]) => heard.push(values));
  return heard;
}

describe('requests have the length that the server expects', () => {
  // A function, because the table below is built while the tests are collected, before beforeEach
  // has run; the commander is looked up when a case asks.
  const c = () => Game.commander;
  const gems = new GemProxy(undefined as never);
  const looks = new HXProxy(undefined as never);
  // Each length is 8 bytes in front plus the body. A generic request takes 8 + 2 + 8n for n
  // values: 34 for three, 66 for seven. The forge has 11 int64 values behind one byte, 8 + 1 + 88
  // = 97. A gem request is 9 bytes bare and 8 + 1 + 16 = 25 with two values.
  test.each([
    { name: 'generic, 3 values', ask: () => c().msgAction._sendAction3(9), length: 34 },
    { name: 'generic, 4 values', ask: () => c().msgAction._sendAction4(9), length: 42 },
    { name: 'generic, 5 values', ask: () => c().msgAction._sendAction5(9), length: 50 },
    { name: 'generic, 6 values', ask: () => c().msgAction._sendAction6(9), length: 58 },
    { name: 'generic, 7 values', ask: () => c().msgAction._sendAction7(9), length: 66 },
    { name: 'forge', ask: () => c().item.sendMsgEquip11Params(2), length: 97 },
    { name: 'gem without values', ask: () => gems.queryGemData(), length: 9 },
    { name: 'gem with two', ask: () => gems.toGemInlay(1, 2), length: 25 },
    { name: 'star of a look', ask: () => looks.toUpStar(102), length: 25 },
    { name: 'walk', ask: () => c().world.movePlayer(77, 1, 2, 3, 1), length: 24 },
    { name: 'dialogue', ask: () => c().task.talkToNPC(300), length: 66 },
    { name: 'other player', ask: () => c().otherAction.requestOtherPlayerInfo(1, 5), length: 41 },
    { name: 'intellect task', ask: () => c().interLectEquipAchiTask.toQueryList(), length: 27 },
    { name: 'chat', ask: () => c().message.talkTo(0, 2000, 0, 77, 'me', 0, 'hi', 0), length: 8 + 194 },
  ])('$name: $length', ({ ask, length }) => {
    ask();
    // Comparing the list, not a single number, also demands that exactly one packet goes out.
    expect(sent().map((packet) => packet.length)).toEqual([length]);
  });
});

test('generic requests in a row share a buffer and arrive unchanged', () => {
  const { msgAction } = Game.commander;
  // All seven values are filled first, so that anything left over in the buffer would show up in
  // the shorter requests after it. The last value needs more than 32 bits: a writer that dropped
  // the high half would deliver 7.
  msgAction._sendAction7(5, 1, 2, 3, 4, 5, 6, 4294967296 + 7);
  msgAction.enterMap(77);
  msgAction.toGain(3188, 297, 4, 2, 10);
  const [all, enter, gain] = sent().map(({ body }) => actionRequest.read(body));
  expect(all).toEqual({ action: 5, values: [1, 2, 3, 4, 5, 6, 4294967296 + 7] });
  // Six zeros have to follow the map, although the request before it put 2 to 6 and a large number
  // in these places.
  expect(enter).toEqual({ action: ActionId.enterMap, values: [77, 0, 0, 0, 0, 0, 0] });
  expect([gain.action, ...gain.values.slice(0, 4)]).toEqual([3188, 297, 4, 2, 10]);
});

test.each([
  { npc: 300, line: 2, id: 1_200_000 + 3000 + 2 },
  { npc: 300, line: 1, id: 300 },
  { npc: 5, line: 2, id: 5 },
  { npc: 1_203_002, line: 2, id: 1_203_002 },
])('NPC $npc on line $line is spoken to as $id', ({ npc, line, id }) => {
  setLogic('mapLogic', { lineID: line });
  Game.commander.task.talkToNPC(npc);
  const [{ body }] = sent();
  // The actor's number is an int64 that begins behind the first five bytes of the body.
  body.pos = 5;
  expect(body.readInt64()).toBe(id);
});

test('a chat line comes back as it was said; one of the client itself waits out a pause like the others', () => {
  const onMessage = vi.fn();
  const post = vi.fn();
  setLogic('messageLogic', { onMessage, post });
  const { message } = Game.commander;
  // Nearly every argument has a value of its own, so that swapped fields are noticed. The name and
  // the text need more bytes than letters in UTF-8, 6,000,000,000 does not fit into 32 bits, and
  // the 70 letters are more than their field holds: 64 come back.
  message.talkTo(1, 2001, 2, 77, 'Nguyễn', 9, 'xin chào', 1, false, 3, 11, 120, 4, 1, 5, 6_000_000_000, 'b'.repeat(70), 7, 8, 10);
  const [{ body }] = sent();
  // Request and answer share one layout, so what the client has sent is read with it and goes back
  // as the server's line.
  peer.send(Commands.MSG_TALK, chatLine, chatLine.read(body));
  peer.flush();
  expect(onMessage.mock.calls[0]).toEqual([
    1, 2001, 2, 0, 77, 3, 11, 120, 4, 1, 'Nguyễn', 9, 1, 'xin chào', true, 5, 6_000_000_000, 'b'.repeat(64), 5, 7, 8, 10, 3,
  ]);
  // Both lines are said while the server is paused, and the check comes after the pause: they must
  // have been kept and shown in the order in which they were said.
  Game.server.paused = true;
  for (const text of ['one', 'two']) message.talkTo(0, 2000, 0, 77, 'me', 0, text, 0, true);
  Game.server.paused = false;
  message.talkToLite('three', 2000);
  // The echo from above is call 0 and is skipped. Argument 10 is the sender's name and argument 13
  // the text.
  expect(onMessage.mock.calls.slice(1).map((call) => [call[10], call[13]])).toEqual([['me', 'one'], ['me', 'two']]);
  expect(post.mock.calls).toEqual([[{ channel: 2000, text: 'three', senderName: 'SYSTEM' }]]);
});

describe('statuses', () => {
  // The values 5 to 9 differ, so the expected row [type, 5, 6, 7, 8, 9] also proves the order in
  // which the fields are handed on.
  const status = (type: number) => ({ type, value: 5, keep: 6, times: 7, level: 8, param: 9 });
  // Somebody unknown to the map gets nothing, but a hidden player and the own role, 77, get all
  // three statuses without an actor. Where statuses are ignored only the serious one, 20, is
  // passed on, while the count stays at the 3 that the record held.
  test.each([
    { name: 'an actor out of view', roleId: 5, hasActor: false, isIgnored: false, count: 0, types: [] },
    { name: 'a player who is not drawn yet', roleId: 6, hasActor: false, isIgnored: false, count: 3, types: [151, 20, 30] },
    { name: 'the own role before it stands in a map', roleId: 77, hasActor: false, isIgnored: false, count: 3, types: [151, 20, 30] },
    { name: 'an actor whose statuses do not matter', roleId: 5, hasActor: true, isIgnored: true, count: 3, types: [20] },
  ])('of $name', ({ roleId, hasActor, isIgnored, count, types }) => {
    const taken: unknown[] = [];
    setLogic('storyLogic', { hasActor: () => hasActor, isHidePlayerRole: (id: number) => id === 6, ignoreTargetStatus: () => isIgnored });
    setLogic('statusLogic', {
      isSeriousStatus: (type: number) => type === 20,
      // The rows are cloned during the call, so that the comparison is with what was handed over
      // then, even if the handler uses its arrays again.
      onStatusAction: (action: { statusCount: number; infos: number[][] }) => taken.push(action.statusCount, structuredClone(action.infos)),
    });
    peer.send(Commands.MSG_STATUS, statusRecord, { id: 1, roleId, infos: [151, 20, 30].map(status) });
    peer.flush();
    expect(taken).toEqual([count, types.map((type) => [type, 5, 6, 7, 8, 9])]);
  });

  test('a record may take all of the own role away first', () => {
    const calls: string[] = [];
    setLogic('statusLogic', { clearAllMyselfStatus: () => calls.push('clear'), onStatusAction: () => calls.push('take') });
    // Act 5 for the own role clears before it takes. The other way round, the statuses that the
    // same record brings would be lost at once.
    peer.send(Commands.MSG_STATUS, statusRecord, { id: 5, roleId: 77, infos: [] });
    peer.flush();
    expect(calls).toEqual(['clear', 'take']);
  });
});

test('the record that all who come into view share begins empty each time', () => {
  // Every field of the shared record is soiled with its own name. The next access to instance has
  // to give a record equal to a new one; a field that is not reset would show up by its name in
  // the failure.
  const used = MsgInfoBase.instance as unknown as Record<string, unknown>;
  for (const name of Object.keys(used)) used[name] = name;
  expect({ ...MsgInfoBase.instance }).toEqual({ ...new MsgInfoBase() });
});

test('actors come into view as players, monsters or things on the ground', () => {
  const seen: Record<string, unknown>[] = [];
  setLogic('storyLogic', { hasPlayerRole: () => false, onActorIn: (record: MsgInfoBase) => {
    const { clothesId, weaponId } = record as Partial<MsgPlayerInfo>;
    // The record is copied, since the next actor may fill the same one again. A spread takes own
    // properties only, so clothesId and weaponId are read by name and are there even if a getter
    // supplies them.
    seen.push({ is: record.constructor.name, ...record, clothesId, weaponId });
  } });
  // The sort of a monster type decides between a monster and a thing on the ground: type 10 has
  // sort 1, type 21 has sort 21. Look 6 leads to the model 600 that is expected as clothesId.
  Object.assign(Game, { jsons: { monstertype: { 10: { sort: 1 }, 21: { sort: 21 } }, skinunreal: { 6: { rid3d: 600 } } } });
  // Two fields hold two numbers each. The old node 123045 is split at the thousands into x 123 and
  // y 45, and fabaoInfo 1205 at the hundreds into step 12 and type 5.
  const player = playerInView.make({
    kind: 4097, id: 9, prof: 15, name: 'Nguyễn Văn', nodeX: 3, nodeY: 4, oldNode: 123045, fabaoInfo: 1205, clothesTypeId: 6, dwShanHaiKun: 8, level: 1700,
  });
  peer.send(Commands.MSG_PLAYER, playerInView, player);
  peer.send(Commands.MSG_PLAYER, playerInView, { ...player, prof: 25 });
  peer.send(Commands.MSG_PLAYER, monsterInView, monsterInView.make({ kind: 4098, id: 10, prof: 10, life: 5, maxLife: 6, name: 'Sói' }));
  // The kind is 4098 as for the monster before it; only the type 21 in prof makes this a thing.
  // Its owners come as one text with a space between and are expected as a list.
  peer.send(Commands.MSG_PLAYER, itemInView, itemInView.make({ kind: 4098, id: 11, prof: 21, itemtype: 980, amount: 2, itemOwner: 77, ownerlist: '77 78' }));
  peer.flush();
  expect(seen[0]).toMatchObject({
    is: 'MsgPlayerInfo', type: 4097, id: 9, name: 'Nguyễn Văn', nodeX: 3, nodeY: 4, oldNodeX: 123, oldNodeY: 45, fabaoType: 5, fabaoStep: 12,
    clothesId: 600, weaponId: 100, dwShanHaiKun: 8, level: 1700,
  });
  // Nothing but prof has changed from 15 to 25, and the weapon goes from 100 to 200.
  expect(seen[1].weaponId).toBe(200);
  expect(seen[2]).toMatchObject({ is: 'MsgMonsterInfo', prof: 10, life: 5, maxLife: 6, name: 'Sói' });
  expect(seen[3]).toMatchObject({ is: 'MsgItemInfo', itemtype: 980, amount: 2, owner: 77, ownerlist: ['77', '78'], sort: 21 });
});

test('whoever comes into view is shown with all that is told of him, and nothing in another place', () => {
  const shown: Record<string, unknown>[] = [];
  setLogic('storyLogic', { hasPlayerRole: () => false, onActorIn: (record: MsgInfoBase) => shown.push({ ...record }) });
  Object.assign(Game, { jsons: { monstertype: { 10: { sort: 1 }, 21: { sort: 21 } } } });
  const kinds = [[playerInView, 4097, 15], [monsterInView, 4098, 10], [itemInView, 4098, 21]] as const;
  for (const [record, kind, prof] of kinds) {
    // Kind and prof stay as given when the numbers are filled in below, because they decide which
    // layout the client reads.
    const told: Record<string, unknown> = record.make({ kind, prof });
    // No two numbers are alike, and each has room in a byte.
    Object.keys(told).forEach((name, i) => { if (typeof told[name] === 'number' && name !== 'kind' && name !== 'prof') told[name] = 100 + i; });
    peer.send(Commands.MSG_PLAYER, record as typeof playerInView, told as never);
    peer.flush();
    const taken = shown.at(-1)!;
    // What lies on the ground is whose it is to take.
    if (told.itemOwner) told.owner = told.itemOwner;
    // Only fields that both sides call by the same name and that arrive as numbers are compared.
    // The name stands beside the value so that a failure tells which field went astray.
    for (const name of Object.keys(told)) if (name in taken && typeof taken[name] === 'number') expect([name, taken[name]]).toEqual([name, told[name]]);
  }
});

test('the console names once what of an actor the game does not know', () => {
  setLogic('storyLogic', { onActorIn() {} });
  const warned = vi.spyOn(console, 'warn').mockReturnValue();
  // Two monsters of the unknown type 555 come in, yet one warning is expected for it; the unknown
  // kind 7 has a warning of its own.
  for (const id of [10, 11]) peer.send(Commands.MSG_PLAYER, monsterInView, monsterInView.make({ kind: 4098, id, prof: 555 }));
  peer.send(Commands.MSG_PLAYER, playerInView, playerInView.make({ kind: 7, id: 12 }));
  peer.flush();
  expect(warned.mock.calls).toEqual([[expect.stringContaining('monster type 555')], [expect.stringContaining('7 is no kind')]]);
});

describe('role attributes', () => {
  // Key 5 is the experience. The value in the message is 130 each time, so the gain that is told
  // has to come from the player's total before and after the update: 100 to 130 gives 30, 100 to
  // 70 gives -30, and no difference gives no notification.
  test.each([
    { name: 'experience gained', roleId: 77, key: 5, gain: 30, told: 1 },
    { name: 'experience that begins anew behind a new level', roleId: 77, key: 5, gain: -30, told: 1 },
    { name: 'experience unchanged', roleId: 77, key: 5, gain: 0, told: 0 },
    { name: 'a change without experience', roleId: 77, key: 1, gain: 30, told: 0 },
    { name: 'another role', roleId: 5, key: 5, gain: 30, told: 0 },
  ])('$name', ({ roleId, key, gain, told }) => {
    const applied: unknown[] = [];
    Object.assign(Game.player, {
      totalExp: 100,
      oldPlayer: { totalExp: 100 },
      // Stands in for the real update and sets the total to 100 + gain, which the handler can only
      // notice if it compares after this call.
      updateFromArray(changes: unknown[]) {
        applied.push(...structuredClone(changes));
        Object.assign(Game.player, { totalExp: 100 + gain });
      },
    });
    const lines = vi.spyOn(Logics.messageLogic, 'vItemConsumeShow').mockReturnValue();
    const gains = hear('player_exp_change');
    const changes = hear('player_attribute_change_from_server');
    peer.send(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId, changes: [{ key, value: 130 }] });
    peer.flush();
    expect(gains).toEqual(told ? [[gain]] : []);
    // A total that falls is still notified, but no line about consumed or gained things is shown
    // for it.
    expect(lines).toHaveBeenCalledTimes(told && gain > 0 ? 1 : 0);
    // The general notification goes out for other roles as well, whereas only the own role, 77,
    // has the changes applied to the player.
    expect(changes).toEqual([[roleId, [{ key, value: 130 }]]]);
    expect(applied).toEqual(roleId === 77 ? [{ key, value: 130 }] : []);
  });
});

test('entering a map, by the server\'s word', () => {
  const onPreEnterMap = vi.fn();
  setLogic('mapLogic', { onPreEnterMap });
  const entered = hear(ModuleEvent.toqueryrealmboss);
  const tracked = vi.spyOn(Common.trackMgr, 'trackEvent');
  peer.send(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({
    action: ActionId.enterMap, userID: 77, param1: 1000, param2: 1001, param3: 50, param4: 60, param5: 2, param6: 0,
  }));
  peer.flush();
  // The handler is expected to pass the user and then param1 to param6 on in their order;
  // different values would betray a swap.
  expect(onPreEnterMap.mock.calls).toEqual([[77, 1000, 1001, 50, 60, 2, 0]]);
  expect([Game.enterMapOk, entered.length]).toEqual([true, 1]);
  expect(tracked.mock.calls).toEqual([[100_027, '进入地图成功', 'userid = 77mapId = 1000resId = 1001nodex = 50nodey = 60direction = 2pMapId = 0']]);
});

describe('death', () => {
  // param1 is the punishment time and param2 the deaths in a row; if both are 0, no panel opens.
  // With a time the panel also gets the map's autorevive of 30, with deaths alone it gets none. On
  // map 9301 a player without lives gets no panel in spite of both values.
  test.each([
    { name: 'without a time', param1: 0, param2: 0, lives: 1, map: 10, panels: [] },
    { name: 'in the 3v3 arena without lives', param1: 5, param2: 1, lives: 0, map: 9301, panels: [] },
    { name: 'with a punishment', param1: 5, param2: 1, lives: 1, map: 10, panels: [[{ punishtime: 5, autoreborntime: 30 }]] },
    { name: 'with deaths in a row alone', param1: 0, param2: 3, lives: 1, map: 10, panels: [[{ punishtime: 0, autoreborntime: undefined }]] },
  ])('$name', ({ param1, param2, lives, map, panels }) => {
    const fuhuo = vi.fn();
    Object.assign(Game, { jsons: { map: { 10: { autorevive: 30 }, 9301: { autorevive: 30 } } } });
    setLogic('commonLogic', { fuhuo, onlianxuDeathTime() {} });
    setLogic('mapLogic', { mapId: map });
    setLogic('storyLogic', { player: { actor2dName: { crossServer3v3Life: lives } } });
    peer.send(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({ action: ActionId.killed, param1, param2 }));
    peer.flush();
    expect(fuhuo.mock.calls).toEqual(panels);
  });
});

test('a killer who calls himself like a list brings no boss to life', () => {
  const times = hear(ModuleEvent.setBossRefreshTime);
  // The killer's name contains characters that could separate list entries. If the name were
  // joined into a text and split again, a second boss, 9, would appear beside boss 7.
  peer.send(Commands.MSG_FIGHTBOSS, bossRefresh, [{ monsterId: 7, refreshTime: 1000, killerId: 5, killerName: 'a|9-0-1' }], 4);
  peer.flush();
  expect(times).toEqual([[7, 1000]]);
});

test('a dead player flies to no boss, though the chessboard stops', () => {
  const tips = vi.fn();
  setLogic('mapLogic', { isCanFly: () => true, isFightBossMap: () => false });
  // Any status that is asked for is there, so the player counts as dead although the map would let
  // him fly.
  setLogic('statusLogic', { hasStatus: () => true });
  setLogic('messageLogic', { showSystemTips: tips });
  const stopped = hear(ModuleEvent.chessboard_autotask);
  expect(Game.commander.fightboss.toFight(100000)).toBe(false);
  // No packet goes out, one tip is shown, and the chessboard is told false exactly once.
  expect([sent().length, tips.mock.calls.length, stopped]).toEqual([0, 1, [[false]]]);
});

test('who may not fly hears why, unless a boss map leads to the next', () => {
  const isCanFly = vi.fn((_isTold: boolean) => false);
  // The stub below reads this variable at each call, so the same logic can answer differently in
  // the second half of the test.
  let isFightBossMap = false;
  setLogic('mapLogic', { isCanFly, isFightBossMap: () => isFightBossMap });
  setLogic('statusLogic', { hasStatus: () => false });
  setLogic('commonduplicateLogic', { toExit() {} });
  Object.assign(Game, { jsons: { configboss: {} } });
  // The elements are evaluated from left to right: toFight runs before its calls and packets are
  // counted. The true that isCanFly gets asks it to tell the player the reason.
  expect([Game.commander.fightboss.toFight(100000), isCanFly.mock.calls, sent().length]).toEqual([false, [[true]], 0]);
  isFightBossMap = true;
  expect([Game.commander.fightboss.toFight(100000), sent().length]).toEqual([true, 1]);
});

test('winners go out under the common name and that of their list', () => {
  const all = hear('msgLuckyListAction');
  const own = hear(ModuleEvent.treeplantdayluckall);
  // Type 129 has a name of its own and is heard twice, type 999 only under the common name: two
  // notifications there and one here.
  for (const type of [129, 999])
    peer.send(Commands.MSG_LUCKYLIST, luckyList, { type, isFinish: 1, infos: [{ id: 1, name: 'Lan', data1: 2, data2: 3, data3: 0 }] });
  peer.flush();
  expect([all.length, own.length]).toEqual([2, 1]);
  expect(own[0][0]).toMatchObject({ type: 129, infos: [{ name: 'Lan', data2: 3 }] });
});

test('a long text arrives whole, and texts of activities under their common name', () => {
  const heard = hear('actinfostring');
  // Registers 5000 as the action of an activity, so that its texts go out under the common name.
  // 5001 is not registered, and its text must not be heard.
  MsgString.stringHandlerbyActionID.push(5000);
  // The two halves of actInfo enclose a whole text of 5000, so parts have to be collected per id.
  // The text 1|2 is complete first and is heard first; 297| and 3|4 then arrive as 297|3|4.
  const parts: [number, boolean, string][] = [
    [StringId.actInfo, true, '297|'],
    [5000, false, '1|2'],
    [StringId.actInfo, false, '3|4'],
    [5001, false, 'x'],
    [5000, false, ''],
  ];
  for (const [id, more, text] of parts) peer.send(Commands.MSG_STRING, stringAnswer, { id, more, text });
  peer.flush();
  // Nothing is an answer, too.
  expect(heard).toEqual([['1|2'], ['297|3|4'], ['']]);
});

test('a long text that was cut off with its line is told anew on the next one', () => {
  const heard = hear('actinfostring');
  peer.send(Commands.MSG_STRING, stringAnswer, { id: StringId.actInfo, more: true, text: '297|' });
  peer.flush();
  // The new connection has to drop the half that was received before. If it were kept, the text
  // would arrive as 297|297|3|4.
  ({ peer } = connectFake());
  for (const [more, text] of [[true, '297|'], [false, '3|4']] as const) peer.send(Commands.MSG_STRING, stringAnswer, { id: StringId.actInfo, more, text });
  peer.flush();
  expect(heard).toEqual([['297|3|4']]);
});

test('so are tasks', () => {
  const told = vi.spyOn(Logics.taskLogic, 'onTaskAction').mockReturnValue();
  // Each part is flushed by itself, so task 1 has surely been read before the line changes.
  const tell = (more: boolean, id: number) => {
    const info = { id, state: 1, progress1: 0, progress2: 0, progress3: 0, times: 0, remain: 0 };
    peer.send(Commands.MSG_TASK, taskAction, { id: TaskAct.all, data: 0, target: 0, num: 0, more, infos: [info] });
    peer.flush();
  };
  tell(true, 1);
  ({ peer } = connectFake());
  Game.commander.task.queryAllTask();
  tell(true, 2);
  tell(false, 3);
  tell(true, 4);
  tell(false, 5);
  // Task 1 came over the old line and is gone. Parts are joined until one says that no more
  // follow, and the next list begins empty: 2 with 3, then 4 with 5.
  expect(told.mock.calls.map(([{ infos }]) => infos.map(({ id }) => id))).toEqual([[2, 3], [4, 5]]);
});

test('a host is asked for once, and again when the connection was lost before the answer', () => {
  const ask = () => {
    Game.commander.crossServerUtilAction.toQueryRankFamedData(1, 10);
    return sent().length;
  };
  // The second request sends nothing, because the first one is still waiting for its answer.
  expect([ask(), ask()]).toEqual([1, 0]);
  // With the connection the pending answer is lost too. If closing did not forget the request, the
  // host could not be asked for again.
  Logics.execute(WorldEvent.onServerClose);
  expect(ask()).toBe(1);
});

test('a kept text whose answer was lost with the line is asked for again, and nothing is saved over it before', () => {
  const { hookLogic } = Logics;
  // Other kept texts may be asked for at login as well, so only those of the autoplay type are
  // counted.
  const texts = () =>
    sent()
      .map(({ body }) => clientTextRequest.read(body))
      .filter(({ type }) => type === ClientControlActionEnum.TYPE_AUTOPLAY)
      .map(({ isSave }) => (isSave ? 'saved' : 'asked'));
  const login = () => hookLogic.execute(WorldEvent.loginOk, []);
  login();
  // No answer has come yet, so the client holds its defaults; saving now would overwrite what the
  // server keeps. That is why no saved stands between the two requests.
  hookLogic.save();
  login();
  expect(texts()).toEqual(['asked', 'asked']);
  peer.send(Commands.MSG_CLIENTCTRLBUF, clientTextAnswer, { type: ClientControlActionEnum.TYPE_AUTOPLAY, more: false, text: '{"hookRange":44}' });
  peer.flush();
  login();
  hookLogic.save();
  // Once the answer is there, a further login asks for nothing and the save goes out. The range of
  // 44 comes from the text that the server sent.
  expect([hookLogic.hookRange, texts()]).toEqual([44, ['saved']]);
});

test('a feature takes a command over for good', () => {
  const execute = vi.fn();
  // The feature registers before the commander sets up its own handlers, and must still be the one
  // that gets the command.
  Game.commander.registCommand({ interectings: () => [Commands.MSG_RIDING], isInterecting: () => true, execute });
  Game.commander.initCommands();
  peer.write(Commands.MSG_RIDING, (body) => body.writeByte(9));
  peer.flush();
  expect(execute).toHaveBeenCalledTimes(1);
});

test('features share a command, each its own acts; an act that two read is told', () => {
  const told: string[] = [];
  // Makes a feature that reads the given acts of one command and notes its name, the act and the
  // byte behind it.
  const part = (name: string, ...acts: number[]) =>
    new (class extends FeatureHandler {
      protected readonly answers = {
        [Commands.MSG_GANG]: byAct(Object.fromEntries(acts.map((act) => [act, gives(uint8, (value) => told.push(`${name} ${act} ${value}`))]))),
      };
    })();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const boxes = part('boxes', 40, 41);
  for (const handler of [boxes, part('boss', 50), boxes]) Game.commander.registCommand(handler);
  const answer = (...acts: number[]) => {
    // Two bytes in one number, the lower one first: 40 + 7 * 256 puts the act 40 on the wire and
    // then the value 7.
    for (const act of acts) peer.write(Commands.MSG_GANG, (body) => body.writeUint16(act + 7 * 256));
    peer.flush();
    return told.splice(0);
  };
  // Registering boxes twice is no conflict, and act 60, which nobody reads, passes without a
  // sound.
  expect(answer(40, 50, 41, 60)).toEqual(['boxes 40 7', 'boss 50 7', 'boxes 41 7']);
  // Nor does who reads a whole answer by itself mind an act that it does not know.
  byAct({})(new XByteArray(new Uint8Array([60])));
  expect(log).not.toHaveBeenCalled();
  Game.commander.registCommand(part('market', 41, 70));
  // Act 41 now belongs to the feature that came last, while act 40 stays where it was. The shared
  // act is reported by a single error.
  expect(answer(40, 41)).toEqual(['boxes 40 7', 'market 41 7']);
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
});

test('a feature asks with some numbers and reads the answer to its own action', () => {
  const told: number[] = [];
  class VaseProxy extends FeatureHandler {
    protected readonly answers = {};
    override readonly actions = { 7001: ({ param1 }: { param1: number }) => void told.push(param1) };
    open(kind: number): void { this.act(7001, kind); }
  }
  const proxy = new VaseProxy();
  Game.commander.registCommand(proxy);
  proxy.open(5);
  const [{ length, body }] = sent();
  // One number given still makes a generic request of three values: 8 + 2 + 3 * 8 = 34 bytes.
  expect([length, actionRequest.read(body)]).toMatchObject([34, { action: 7001 }]);
  peer.send(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({ action: 7001, param1: 9 }));
  peer.flush();
  expect(told).toEqual([9]);
});
