/*
 * Plays a player who presses a button again and again against a fake server, and checks which
 * presses reach it, which system tips appear and how long a chosen item type is still expected. A
 * request built by `ask` goes through `once`, `grow` or `choose` into the game's connection; the
 * fake peer notes its act in `asked`, and helpers such as `answers` and `tells` send packets back.
 * Time is moved by hand, so the expected milliseconds are exact. The list of open requests belongs
 * to the module under test and outlives a single test, so it is emptied after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Channel } from '#game/chat/channels';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { isChosen, loadChosen, noteArrival } from '#game/items/stillWanted';
import { ActionId } from './ActionId';
import { actionAnswer } from './ActionRecords';
import { chatLine } from './ChatRecords';
import { Commands } from './Commands';
import { itemInfo, itemInfoAction } from './ItemRecords';
import { choose, grow, isChosenComing, loseAnswers, once, onSign } from './once';
import type { ServerPeer } from './ServerPeer';
import { TcpClient } from './TcpClient';
import { connectFake, setLogic, testConnection } from './testClient';

// When the next press of the same button counts, and what he reads who presses on: by what has come half a second after the first one.

const WAIT = 'Máy chủ chưa trả lời xong, xin chờ một chút';
/**
 * Both texts must match those in once.ts letter for letter, as they are not exported there.
 */
const SILENCE = 'Máy chủ không trả lời, xin thử lại';
const BOUGHT = 5;

let peer: ServerPeer;
/** The acts that the server has been asked for. */
let asked: number[] = [];
const reads: string[] = [];

beforeEach(() => {
  // The clock is faked before the connection is made, since the waiting times are measured by it.
  vi.useFakeTimers();
  testConnection();
  Game.enterMapOk = true;
  reads.length = 0;
  setLogic('messageLogic', { onMessage() {}, showSystemTips: (text: string) => void reads.push(text) });
  // Their answers are no more than their first bytes.
  vi.spyOn(console, 'error').mockReturnValue();
  peer = connectFake({ onPacket: (_command, body) => void asked.push(body.readInt16()) }).peer;
  pass(20, 20);
  // Whatever has reached the server while connecting is forgotten here, so that the first press
  // makes the length 1.
  asked = [];
});
afterEach(() => {
  Game.server.close();
  loseAnswers();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * The act follows the command directly, where the peer reads it. Requests are compared by their
 * bytes: the same command and act are a repeat, another act is a new request.
 */
const ask = (command: number, act: number) => (): void => {
  const packet = TcpClient.buildPack();
  packet.writeInt16(command);
  packet.writeInt16(act);
  Game.server.sendQueue(packet);
};
const answers = (command: number) => (): void => {
  peer.write(command, (body) => body.writeInt16(3));
  peer.flush();
};
const answersGenerally = (action: number) => (): void => {
  peer.send(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({ action }));
  peer.flush();
};
const tells = (channel: number) => (): void => {
  peer.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel, message: 'x' }));
  peer.flush();
};

/** What he wears has become another piece. */
const grows = (): void => {
  peer.send(MSG_ITEMINFO, itemInfoAction, [itemInfo.make({ id: 3, itemId: 9, type: 7, position: ItemPosition.ITEMPOSITION_WEAPON, ownerId: Game.player.id })]);
  peer.flush();
};

const { MSG_MALL, MSG_EQUIPFORGE, MSG_ACTION, MSG_GANG, MSG_STRING, MSG_ITEM, MSG_ITEMINFO } = Commands;
const never = (): void => {};
const alive = (): void => {
  peer.tick();
  peer.flush();
};

test.each([
  { comes: 'its answer', how: answers(MSG_MALL), ms: 600 },
  { comes: 'a refusal in words', how: tells(Channel.tip), ms: 600 },
  { comes: 'a word that may also mean that it is bought', calls: choose, how: tells(Channel.tip), ms: 1100 },
  { comes: 'what somebody says', how: tells(Channel.world), ms: 8100, reads: [WAIT, SILENCE] },
  { comes: 'only its price leaves him', how: onSign, ms: 1100 },
  { comes: 'nothing', how: never, ms: 8100, reads: [WAIT, SILENCE] },
  {
    comes: 'what he picks up, drinks or melts meanwhile',
    // Neither command is that of the request, MSG_MALL, so the press rests for its full 8000 ms.
    how: () => [MSG_ITEM, MSG_ITEMINFO].forEach((command) => answers(command)()),
    ms: 8100,
    reads: [WAIT, SILENCE],
  },
  { comes: 'the worn piece as another', command: MSG_EQUIPFORGE, how: grows, ms: 600 },
  { comes: 'a generic answer to it', command: MSG_ACTION, how: answersGenerally(3), ms: 600 },
  { comes: 'a generic answer to something else', command: MSG_ACTION, how: answersGenerally(ActionId.killed), ms: 8100, reads: [WAIT, SILENCE] },
  { comes: 'a text to an activity', command: MSG_ACTION, how: answers(MSG_STRING), ms: 600 },
  { comes: 'a text that the request names as its answer', command: MSG_GANG, by: MSG_STRING, how: answers(MSG_STRING), ms: 600 },
  { comes: 'the generic answer that the request names', command: MSG_GANG, by: { action: 3 }, how: answersGenerally(3), ms: 600 },
  { comes: 'its own answer, though it names another', command: MSG_GANG, by: { action: 3 }, how: answers(MSG_GANG), ms: 600 },
])('he presses on, and $comes: it counts again after $ms ms', ({ command = MSG_MALL, calls, by, how, ms: counts, reads: text = [] }) => {
  const press = (): void => (calls ? calls(ask(command, 3)) : once(ask(command, 3), by));
  press();
  let ms = 0;
  // A press that leaves in one step is counted by the server only in the next, so each expected
  // time is the end of the rest plus 100: an answer at 500 gives 600, a mere sign 1000 + 100,
  // silence 8000 + 100. The bound of 20 seconds ends the loop if no second press ever counts.
  while (asked.length < 2 && ms < 20_000) {
    pass(100, 20);
    ms += 100;
    if (ms === 500) how();
    press();
  }
  // From 1000 ms on each refused press brings the waiting text again; the set leaves one of each,
  // in the order of their first appearance.
  expect([ms, [...new Set(reads)]]).toEqual([counts, text]);
});

test.each([
  { what: 'has cost something', counts: 250 },
  { what: 'has cost something, and another thing lies under his finger by then', next: 4, counts: 250 },
  { what: 'was free', isFree: true, counts: 150 },
  { what: 'has let a piece grow', calls: grow, counts: 150 },
  { what: 'goes on by itself', isSamePress: true, counts: 150 },
  { what: 'was none, but the role himself', isOfRole: true, counts: 150 },
])('he presses every 50 ms, the answer comes after 100, and the first press $what: the next that counts is after $counts ms', (of) => {
  const { next = 3, calls = once, counts } = of;
  // For the role acting by himself the last real press lies 1000 ms back, so a later one is more
  // than 250 ms away from it and is not held for trembling.
  stage.pressedAtMs = performance.now() - (of.isOfRole ? 1000 : 0);
  calls(ask(MSG_MALL, 3));
  let ms = 0;
  while (asked.length < 2 && ms < 1000) {
    pass(50, 10);
    ms += 50;
    if (ms === 100) {
      answers(MSG_MALL)();
      if (!of.isFree) onSign();
      // These 10 ms are not added to `ms`, so the clock runs ahead from here: at 200 it shows 210,
      // still within 250, and at 250 it shows 260, when the press counts.
      pass(10, 10);
      continue;
    }
    // Left unchanged, the press time is equal for both requests; a distance of 0 marks them as one
    // press that goes on asking.
    if (!of.isSamePress) stage.pressedAtMs = performance.now();
    calls(ask(MSG_MALL, ms > 100 ? next : 3));
    // Sending and flushing at once lets a press be counted in its own step, without the delay of
    // the test above.
    Game.server.sendLoop();
    peer.flush();
  }
  expect(ms).toBe(counts);
});

test('an answer is for the press that has waited longest, and for none that was refused', () => {
  const press = (...acts: number[]): number[] => {
    // A new array each time keeps the results returned earlier from growing.
    asked = [];
    for (const act of acts) choose(ask(MSG_MALL, act));
    pass(20, 20);
    return asked;
  };
  // The second 1 is refused, so the first answer frees 1 while 2 still rests. The words then turn
  // 2 and the new 1 into signs, so the next answer goes to 3, the only one still unheard; 1 is
  // refused once more and 3 leaves.
  const counts = [press(1, 1, 2)];
  answers(MSG_MALL)();
  counts.push(press(2, 1));
  tells(Channel.tip)();
  counts.push(press(3));
  answers(MSG_MALL)();
  counts.push(press(1, 3));
  expect(counts).toEqual([[1, 2], [1], [3], [3]]);
});

test.each([
  { comes: 'its answer', how: answers(MSG_MALL), untilMs: 2500 },
  { comes: 'a refusal in words', how: tells(Channel.tip), untilMs: 8000 },
  { comes: 'nothing', how: never, untilMs: 90_000 },
  { comes: 'nothing, and nobody knows what it brings', how: never, brings: [], untilMs: 8000 },
])('what he has bought is known for his own as long as it may come: $comes', ({ how, brings = [BOUGHT], untilMs }) => {
  choose(ask(MSG_MALL, 3), brings);
  let ms = 0;
  // An answer at 500 leaves 2000 ms more, hence 2500. Words do not restart the count, so their
  // 8000 run from the press.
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
  choose(ask(MSG_MALL, 3), [BOUGHT]);
  noteArrival({ id: 999, itemTypeId: BOUGHT } as Item);
  // With 300 remembered already, the arrival pushes out the oldest, 1, while 2 stays.
  expect([1, 2, 999].map((id) => isChosen({ id } as Item))).toEqual([false, true, true]);
});
