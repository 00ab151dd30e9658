/*
 * Drives `Common.crossServerActionMgr` by hand: a test gives it packets, plays the answer that
 * names host and port, then opens, fails or closes the fake line itself. `lines` collects the
 * WebSockets in the order they are made, and `log` the questions for the way, so both can be
 * compared as a whole. Both begin empty for each test. Timers are fake and no network is involved.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Commands } from './Commands';
import { TcpClient } from './TcpClient';
import { FakeWebSocket, setLogic, testConnection } from './testClient';
import type { XByteArray } from './XByteArray';

// Questions for servers of other worlds: who is asked for the way there, and which lines are made.

let lines: FakeWebSocket[];
let log: unknown[];

beforeEach(() => {
  vi.useFakeTimers();
  testConnection();
  [lines, log] = [[], []];
  // Stubbed before a test can make a line, so an index in `lines` is the order of making.
  vi.stubGlobal('WebSocket', class extends FakeWebSocket {
    constructor(url: string) {
      super(url);
      lines.push(this);
    }
  });
  setLogic('crossServerLogic', {
    toQueryServerbyActType: (type: number) => log.push(`where is ${type}`),
    toQueryServerUrlandPortbyPlayerID: (id: number) => log.push(`where is player ${id}`),
  });
  Object.assign(Game, { server: { sendQueue: () => log.push('asks his own server') } });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const question = (): XByteArray => {
  const packet = TcpClient.createPack();
  packet.writeInt16(Commands.MSG_RANK);
  return packet;
};

test('the way to another world is asked for once in ten seconds; whatever was asked meanwhile leaves as one message', () => {
  const { crossServerActionMgr: others } = Common;
  // Asked at 0, 9000 and 11000 ms: the second falls within ten seconds of the first and is not
  // passed on, the third is. Hence two entries for type 5.
  for (const ms of [0, 9000, 2000]) {
    pass(ms, 500);
    others.sendActTypeForSever(question(), 5);
  }
  others.sendByPlayerID(question(), 77);
  expect(log).toEqual(['where is 5', 'where is 5', 'where is player 77']);
  // The repeated answer must neither open a second line nor send anything twice.
  for (let i = 0; i < 2; i++) others.onActTypeForSever('far', 1, 5);
  lines[0].open();
  expect([lines.map(({ url }) => url), lines[0].sent.length]).toEqual([['ws://far:1'], 1]);
});

test('a line that was lost is made anew for the next question', () => {
  const { crossServerActionMgr: others } = Common;
  for (const isAgain of [false, true]) {
    others.sendActTypeForSever(question(), 5);
    others.onActTypeForSever('far', 1, 5);
    const last = lines.at(-1)!;
    last.open();
    expect([lines.length, last.sent.length]).toEqual([isAgain ? 2 : 1, 1]);
    last.close();
    pass(11_000, 500);
  }
});

test('his own server is asked at once, also while he plays on another one', () => {
  const { crossServerActionMgr: others } = Common;
  others.sendActTypeForSever(question(), 1);
  others.onActTypeForSever('own', 9000, 1);
  // From here far:2 is the server he plays on, so an answer that names it leads to `Game.server`
  // and makes no line.
  Object.assign(Game.webParam, { isRemoted: true, remotehost: 'far', remoteport: '2' });
  others.sendActTypeForSever(question(), 2);
  others.onActTypeForSever('far', 2, 2);
  expect([log, lines.length]).toEqual([['where is 1', 'asks his own server', 'where is 2', 'asks his own server'], 0]);
});

test('what waits for a line goes over it in turn and once; there are five lines, and one that fails makes room for the next', () => {
  const { crossServerActionMgr: others } = Common;
  const packets: XByteArray[] = [];
  const sent: string[] = [];
  // Notes host and packet index, so `a1` is the second packet, gone to host a. Packets that `ask`
  // did not make are left out.
  vi.spyOn(TcpClient.prototype, 'sendQueue').mockImplementation(function (this: TcpClient, packet) {
    if (packets.includes(packet)) sent.push(`${this['host']}${packets.indexOf(packet)}`);
  });
  const ask = (host: string): void => {
    // `push` returns the new length, so the types run 11, 12 and so on. A repeated type would fall
    // under the ten-second limit.
    const type = 10 + packets.push(question());
    others.sendActTypeForSever(packets.at(-1)!, type);
    others.onActTypeForSever(host, 1, type);
  };
  const urls = (): string => lines.map(({ url }) => url[5]).join('');
  for (const host of 'aabcdefgh') ask(host);
  expect(urls()).toBe('abcde');
  lines[0].open();
  ask('a');
  // A browser may tell of the failure alone.
  lines[1].onerror?.({});
  lines[2].close();
  lines[5].open();
  lines[6].open();
  // Packets 2 and 3 are missing because the lines to b and c failed before they opened. Their
  // places went to f and g.
  expect([urls(), sent]).toEqual(['abcdefg', ['a0', 'a1', 'a9', 'f6', 'g7']]);
  others.close('a', 1);
  lines[7].open();
  lines[3].onerror?.({});
  ask('b');
  lines[8].open();
  expect([urls(), sent.slice(5)]).toEqual(['abcdefghb', ['h8', 'b10']]);
});

test('questions that wait for the way to another world stay as they were asked, whoever asks next', () => {
  const { crossServerActionMgr: others } = Common;
  const sent: string[] = [];
  Object.assign(Game, { server: { sendQueue: (packet: XByteArray) => sent.push(packet.block.join()) } });
  Game.commander.initCommands();
  const { msgAction, rankCommand, crossServerUtilAction, otherAction } = Game.commander;
  for (const number of [1, 2]) {
    msgAction.requestMyRank(number, 5);
    rankCommand.quertyRankList(number, 1, 10, 5);
    crossServerUtilAction.queryRankInfo(number, 1, 5);
    otherAction.requestOtherPlayerInfo(number, 78, 0, true);
  }
  // Answered only after all eight questions were made: if they shared a buffer, later ones would
  // have overwritten earlier ones and the set would be smaller.
  others.onActTypeForSever('own', 9000, 5);
  others.onUrlandPortbyPlayerID('own', 9000, 78);
  expect([sent.length, new Set(sent).size]).toEqual([8, 8]);
});
