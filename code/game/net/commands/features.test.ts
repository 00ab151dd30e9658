/*
 * Checks feature handlers from end to end against a fake server. A test sends packets through
 * `peer`, flushes them and looks at the events or logic calls that come out; `got` gathers what
 * the client sends the other way. Connection, peer and `got` are renewed before each test, so
 * nothing sent in one is counted in the next. Some tests go without the connection and check that
 * records are written and read back correctly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { ItemPosition } from '#game/items/ItemPosition';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { comboFlags } from '#game/net/FeatureRecords';
import { ItemActionId, equipParts, forgeAction, itemAction, itemInfo, itemInfoAction, itemPackAction } from '#game/net/ItemRecords';
import { magicDamage, magicEffect } from '#game/net/MagicRecords';
import { otherEquipInfo } from '#game/net/OtherRecords';
import type { ServerPeer } from '#game/net/ServerPeer';
import { TaskAct, taskAction, taskInfo } from '#game/net/TaskRecords';
import { connectFake, setLogic, testConnection } from '#game/net/testClient';
import { XByteArray } from '#game/net/XByteArray';
import { EquipForgeAction } from './EquipForgeAction';

let peer: ServerPeer;
/**
 * One entry per packet from the client: the command, then the bytes of its body.
 */
let got: number[][];

beforeEach(() => {
  testConnection();
  got = [];
  // The connect message is left out, so that tests see nothing but the requests they caused.
  ({ peer } = connectFake({ onPacket: (command, body) => command !== Commands.MSG_CONNECT && got.push([command, ...body.block]) }));
});

/**
 * Returns the argument lists of each time the event fired while `send` ran: one inner array per
 * call, and an empty result if it stayed silent.
 */
function heard(name: string, send: () => void): unknown[][] {
  const called = vi.fn();
  Common.evtMgr.listen(name, null, called);
  send();
  // Delivers the packets while the listener is still in place; after `cancel` they would go
  // unheard.
  peer.flush();
  Common.evtMgr.cancel(name, null, called);
  return called.mock.calls;
}

test('god-equipment combinations: the list twice over, the KNB in its own order, and two requests for one question', () => {
  const entries = [{ comboType: 3, flag: 5 }, { comboType: 9, flag: 0 }];
  // Sent once for each event under test, since `heard` listens to one name at a time. The first
  // event carries the entries keyed by type, the second a counted list.
  const send = () => peer.send(Commands.MSG_VALDTEQUAN, comboFlags, { reserved: 0, reserved2: 0, entries }, 1);
  expect(heard(ModuleEvent.queryGodEquipActivation, send)).toEqual([[{ 3: entries[0], 9: entries[1] }]]);
  expect(heard(ModuleEvent.godEquipActivationInfo, send)).toMatchObject([[{ tittleCount: 2, tittleInfoArr: [{ type: 3, tag: 5 }, { type: 9, tag: 0 }] }]]);
  // Written by hand: a leading byte 3, then the numbers 1, 2 and 3. The event swaps the last two,
  // hence 1, 3, 2.
  expect(heard(ModuleEvent.valdYbnum, () => peer.write(Commands.MSG_VALDTEQUAN, (body) => {
    body.writeByte(3);
    for (const value of [1, 2, 3]) body.writeInt32(value);
  }))).toEqual([[1, 3, 2]]);
  Game.commander.godEquipActivation.toQueryAttr();
  // Requests wait in a queue until the loop runs. One `toQueryAttr` has put two there, with acts 4
  // and 6.
  Game.server.sendLoop();
  expect(got).toEqual([[Commands.MSG_VALDTEQUAN, 4], [Commands.MSG_VALDTEQUAN, 6]]);
});

test('items come one by one, with all that they carry', () => {
  // The amount does not fit into 32 bits and one attribute is negative, so a reader with too
  // narrow or unsigned fields would fail here.
  const items = [1, 2].map((itemId) =>
    itemInfo.make({ id: 1, itemId, type: 101_005_003, amount: 6_000_000_000, param1: '12-345', attribtype8: 4, attribvalue8: -7 }),
  );
  // Two items in one packet must fire the event twice, with one item each.
  expect(heard('item_info', () => peer.send(Commands.MSG_ITEMINFO, itemInfoAction, items))).toEqual(items.map((item) => [item]));
  const drop = { id: ItemActionId.drop, itemId: 1, targetId: 0, data: 0 };
  expect(heard('item_action', () => peer.send(Commands.MSG_ITEM, itemAction, drop))).toEqual([[drop]]);
  // A treasure hunt's storage has names of its own.
  const hunt = { npc: 1, kind: 13, itemId: 2, items: [items[1]] };
  // With id 1 the event carries the item itself, with id 2 just the item's id.
  expect(heard(ModuleEvent.onqueryvlxunbaopacket, () => peer.send(Commands.MSG_PACKAGE, itemPackAction, { ...hunt, id: 1 }))).toEqual([[items[1]]]);
  expect(heard(ModuleEvent.outvlxunbaopackageitem, () => peer.send(Commands.MSG_PACKAGE, itemPackAction, { ...hunt, id: 2 }))).toEqual([[2]]);
});

test('a forge answer goes out once: as numbers, or as the list that it is', () => {
  const forged = forgeAction.make({ act: EquipForgeAction.EquiprorgeAction_PublicEquipUpLevel, data0: 21, data1: 3 });
  const timed = forgeAction.make({ act: EquipForgeAction.EquipForgeAction_TimedWuKuEquip, data0: 8 });
  const send = () => {
    peer.send(Commands.MSG_EQUIPFORGE, forgeAction, forged);
    peer.send(Commands.MSG_EQUIPFORGE, forgeAction, timed);
  };
  // Both answers were sent, but the timed one must not appear under this event.
  expect(heard('item_other', send)).toEqual([[forged]]);
  const lists: number[] = [];
  const read = (body: XByteArray) => lists.push(body.readInt64());
  Common.evtMgr.listen('wukuequip_item_other', null, read, 1);
  send();
  peer.flush();
  // The listener gets a body to read from, and its first 64-bit number is the `data0` of the timed
  // answer.
  expect(lists).toEqual([8]);
});

test('lines of revelation gear gather in the record of their place', () => {
  const part = ItemPosition.ITEMPOSITION_GODREVELATIONEOUIPB;
  const body = new XByteArray();
  equipParts.fields.parts.write(body, [
    { ucPlay: 1, part, param1: 120, param2: 231, param3: 0 },
    { ucPlay: 2, part, param1: 51, param2: 60, param3: 9 },
  ]);
  // Writing has left the position at the end; reading has to start at the front.
  body.pos = 0;
  const parts = EquipPartInfo.fromBytes(body);
  // Both lines name the same place, so they yield the same object twice, and the later line's
  // `ucPlay` remains.
  expect([parts.length, parts[0] === parts[1], parts[0].ucPlay]).toEqual([2, true, 2]);
  expect(parts[0].shenqipro).toEqual({ 1: 12, 2: 23, 3: 0, 4: 5, 5: 6, 6: 0 });
  expect(parts[0].shenqiproisMax).toEqual({ 1: 0, 2: 1, 3: 0, 4: 1, 5: 0, 6: 9 });
});

test("another player's line skills fill 199 bytes", () => {
  const body = new XByteArray();
  otherEquipInfo.write(body, otherEquipInfo.make({
    qLevel: 1, xLevel: 4, zodiacSkill: [{ index: 2, reserved: 0, value: 50 }, { index: 5, reserved: 0, value: 60 }], minikerunpellet: [7, 8, 9],
  }));
  // Fixes the size on the wire, which a changed field width would alter even if writing and
  // reading still agreed with each other.
  expect(body.length).toBe(199);
  body.pos = 0;
  expect(otherEquipInfo.read(body)).toMatchObject({
    qLevel: 1,
    xLevel: 4,
    zodiacSkill: [
      { index: 2, value: 50 },
      { index: 5, value: 60 },
    ],
    minikerunpellet: [7, 8, 9],
  });
});

test('a played skill arrives with its damages, whose cells are unpacked', () => {
  // The role id is 2^32 + 1, so it survives only if read as 64 bits. `data2` packs a cell as x *
  // 1000 + y: 12034 becomes 12 and 34.
  const effects = [{ data2: 12034, data1: 90_000 }, { data2: 0 }].map((damage) => magicDamage.make({ type: 2, roleId: 4294967297, ...damage }));
  const seen: unknown[] = [];
  setLogic('magicLogic', {
    onSplitMagicEffect: (effect: { effects: { posX: number; posY: number; data1: number }[] }) =>
      seen.push(...effect.effects.map(({ posX, posY, data1 }) => [posX, posY, data1])),
  });
  peer.send(Commands.MSG_MAGICEFFECT, magicEffect, magicEffect.make({ type: 101, effects }));
  peer.flush();
  // The second damage was made without `data1`, which therefore arrives as 0.
  expect(seen).toEqual([[12, 34, 90_000], [0, 0, 0]]);
});

test('a long list of tasks reaches the task book in one piece', () => {
  const onTaskAction = vi.fn();
  setLogic('taskLogic', { onTaskAction });
  const part = (id: number, more: boolean) => taskAction.make({ id: TaskAct.all, more, infos: [taskInfo.make({ id, state: 1 })] });
  // The first two pieces announce more and are held back; the third ends the list.
  for (const [id, more] of [[10, true], [11, true], [12, false]] as const) peer.send(Commands.MSG_TASK, taskAction, part(id, more));
  peer.flush();
  // A single inner array shows that the logic was called once, with the tasks in the order they
  // were sent.
  expect(onTaskAction.mock.calls.map(([{ infos }]) => infos.map(({ id }: { id: number }) => id))).toEqual([[10, 11, 12]]);
});
