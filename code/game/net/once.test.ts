import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Channel } from '#game/chat/channels';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { isChosen, loadChosen, noteArrival } from '#game/items/stillWanted';
import { ActionId } from './ActionId';
import { chatLine } from './ChatRecords';
import { Commands } from './Commands';
import { ItemCommand } from './commands/ItemCommand';
import { MsgAction } from './commands/MsgAction';
import { itemAction, ItemActionId } from './ItemRecords';
import { choose, isChosenComing, loseAnswers, once, onOutcome, onPickUp, onWornChanged } from './once';
import type { ServerPeer } from './ServerPeer';
import { TcpClient } from './TcpClient';
import { connectFake, setLogic, testConnection } from './testClient';

// When the next press of the same button counts, and what he reads who presses on: by what has come half a second after the first one.

const WAIT = 'Máy chủ chưa trả lời xong, xin chờ một chút.';
const SILENCE = 'Máy chủ không trả lời, xin thử lại.';
const BOUGHT = 5;

let peer: ServerPeer;
let asked = 0;
const reads: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  testConnection();
  Game.enterMapOk = true;
  asked = 0;
  reads.length = 0;
  setLogic('messageLogic', { onMessage() {}, showSystemTips: (text: string) => void reads.push(text) });
  // Their answers are no more than their first bytes.
  vi.spyOn(console, 'error').mockReturnValue();
  peer = connectFake({ onPacket: () => { asked += 1; } }).peer;
  pass(20, 20);
  asked = 0;
});
afterEach(() => {
  Game.server.close();
  loseAnswers();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const ask = (command: number, act: number): void => {
  const packet = TcpClient.buildPack();
  packet.writeInt16(command);
  packet.writeInt16(act);
  Game.server.sendQueue(packet);
};
const answers = (command: number, word = 3) => (): void => {
  peer.write(command, (body) => body.writeInt16(word));
  peer.flush();
};
const tells = (channel: number) => (): void => {
  peer.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel, message: 'x' }));
  peer.flush();
};

const { MSG_MALL, MSG_EQUIPFORGE, MSG_ACTION, MSG_GANG, MSG_STRING, MSG_ITEM } = Commands;
const never = (): void => {};
const alive = (): void => {
  peer.tick();
  peer.flush();
};

/** The server takes both out of the pack, as it was asked to. */
const goByThemselves = (): void => {
  const [potion, gear] = [1000, 2000];
  setLogic('itemLogic', { itemPack: { get: (id: number) => (id === potion ? { itemTypeId: ItemConst.BUY_MEDIC_NEED } : undefined) } });
  new MsgAction().queryBankRelife();
  new ItemCommand().extraction([gear], 1);
  for (const itemId of [potion, gear]) {
    peer.send(MSG_ITEM, itemAction, { id: ItemActionId.drop, itemId, targetId: 0, data: 0 });
    peer.flush();
    onOutcome(itemId);
  }
  asked -= 2;
};

test.each([
  { comes: 'its answer', command: MSG_MALL, how: answers(MSG_MALL), taken: 600, bought: 600 },
  { comes: 'a refusal in words', command: MSG_MALL, how: tells(Channel.tip), taken: 600, bought: 2100 },
  { comes: 'what somebody says', command: MSG_MALL, how: tells(Channel.world), taken: 8100, bought: 8100, silence: true },
  { comes: 'only its price leaves him', command: MSG_MALL, how: onOutcome, taken: 2100, bought: 2100 },
  { comes: 'nothing', command: MSG_MALL, how: never, taken: 8100, bought: 8100, silence: true },
  { comes: 'another item than before', command: MSG_MALL, how: answers(MSG_ITEM), taken: 8100, bought: 8100 },
  { comes: 'what he picks up meanwhile', command: MSG_MALL, how: () => { onPickUp(); answers(MSG_ITEM)(); }, taken: 8100, bought: 8100, silence: true },
  {
    comes: 'word of a potion that is drunk and gear that melts by themselves',
    command: MSG_MALL,
    how: goByThemselves,
    taken: 8100,
    bought: 8100,
    silence: true,
  },
  { comes: 'the same', command: MSG_ITEM, how: goByThemselves, taken: 8100, bought: 8100, silence: true },
  { comes: 'the answer of the forge to it', command: MSG_EQUIPFORGE, how: answers(MSG_EQUIPFORGE), taken: 600, bought: 600 },
  { comes: 'its answer to something else', command: MSG_EQUIPFORGE, how: answers(MSG_EQUIPFORGE, 4), taken: 8100, bought: 8100, silence: true },
  { comes: 'the worn piece as another', command: MSG_EQUIPFORGE, how: onWornChanged, taken: 600, bought: 600 },
  { comes: 'a text to an activity', command: MSG_ACTION, how: answers(MSG_STRING), taken: 600, bought: 600 },
  { comes: 'a text to the guild', command: MSG_GANG, how: answers(MSG_STRING), taken: 600, bought: 2100 },
  { comes: 'an answer of another part of the guild', command: MSG_GANG, how: answers(MSG_ACTION, ActionId.toVipAward), taken: 600, bought: 2100 },
  { comes: 'news that nobody has asked the guild for', command: MSG_GANG, how: answers(MSG_ACTION, ActionId.killed), taken: 8100, bought: 8100, silence: true },
])('he presses on, and $comes: it counts again after so many ms', ({ command, how, taken, bought, silence = false }) => {
  const again = [once, choose].map((call, n) => {
    const press = (): void => call(() => ask(command, 3), undefined as never);
    const before = asked;
    press();
    let ms = 0;
    while (asked < before + 2 && ms < 20_000) {
      pass(100, 20);
      ms += 100;
      if (ms === 500) how();
      press();
    }
    if (!n) {
      expect([reads.includes(WAIT), reads.includes(SILENCE)]).toEqual([taken > 1100, silence]);
      loseAnswers();
      pass(10_000, 1000);
    }
    return ms;
  });
  expect(again).toEqual([taken, bought]);
});

test.each([
  { comes: 'its answer', how: answers(MSG_MALL), untilMs: 2500 },
  { comes: 'a refusal in words', how: tells(Channel.tip), untilMs: 8000 },
  { comes: 'nothing', how: never, untilMs: 90_000 },
])('what he has bought is known for his own as long as it may come: $comes', ({ how, untilMs }) => {
  choose(() => ask(MSG_MALL, 3), [BOUGHT]);
  let ms = 0;
  while (isChosenComing(BOUGHT) && ms < 200_000) {
    if (ms === 500) how();
    // The line lives.
    if (ms % 10_000 === 0) alive();
    pass(100, 20);
    ms += 100;
  }
  expect([isChosenComing(BOUGHT + 1), ms]).toEqual([false, untilMs]);
});

test('of all that he has chosen the latest things are known for his own', () => {
  setLogic('sysClientControlLogic', { save() {} });
  loadChosen(Array.from({ length: 300 }, (_, i) => i + 1).join());
  choose(() => ask(MSG_MALL, 3), [BOUGHT]);
  noteArrival({ id: 999, itemTypeId: BOUGHT } as Item);
  expect([1, 2, 999].map((id) => isChosen({ id } as Item))).toEqual([false, true, true]);
});
