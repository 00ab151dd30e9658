/*
 * Runs TcpClient against a fake WebSocket and checks what reaches the handlers, what leaves for
 * the server and when the line counts as lost. Bytes reach the client in two ways: `deliver`
 * scrambles hand-made packets and cuts them into messages at will, while the `peer` of connectFake
 * frames and scrambles its own. Both keep a scrambler of their own, and no test mixes them on one
 * connection. The texts of two observed commands land in `seen`, by which order, loss and pauses
 * are judged. The connection stands in the global Game.server, so hooks close it after a test and
 * prepare the next.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { AchmLib } from './AchmLib';
import { ActionAnswer } from './ActionAnswer';
import { ActionId } from './ActionId';
import { Commands } from './Commands';
import { DataCommand } from './DataCommand';
import { connectRequest } from './LoginRecords';
import { MagicAction } from './MagicAction';
import { RECEIVING, writeHead, writeLength } from './protocol';
import { TcpClient } from './TcpClient';
import { FakeWebSocket, connectFake, setLogic, testConnection } from './testClient';
import { XByteArray } from './XByteArray';

const { MSG_TEMPORALMINE, MSG_TALK, MSG_TICK, MSG_WALKEX, MSG_ACTION, MSG_CONNECT } = Commands;

let seen: string[];

beforeEach(() => {
  testConnection();
  seen = [];
  // Notes command, body and the buffer's own state.
  Game.commander.initCommands();
  Game.commander.registCommand({
    interectings: () => [MSG_TEMPORALMINE, MSG_TALK],
    isInterecting: () => true,
    execute(command, body) {
      const text = body.readUTFBytes();
      // Noted before the text is acted on, so that 'fail' and 'pause' themselves show up in
      // `seen`.
      seen.push(text);
      if (text === 'fail') throw new Error('a handler that fails');
      // Pauses from within a handler, while the packets behind this one are still being handed on.
      if (text === 'pause') Game.server.paused = true;
      expect(command === MSG_TEMPORALMINE || command === MSG_TALK).toBe(true);
    },
  });
});

afterEach(() => {
  // A line left open would reach into the next test through Game.server; some tests make none,
  // hence the question mark.
  Game.server?.close();
  vi.restoreAllMocks();
});

/**
 * Builds one unscrambled packet: tag at byte 0, length at 2, version at 4, command at 6, text from
 * 8 on. The options forge single header fields; a `length` of 0 means the true one, so 'x' gives
 * 9.
 */
function packet(command: number, text: string, { tag = 0, version = 11, length = 0 } = {}): Uint8Array {
  const made = new XByteArray();
  writeHead(made);
  made.writeInt16(command);
  made.writeUTFBytes(text);
  writeLength(made, length || made.length);
  // The fields are written over in place, after the length was taken, so the packet does not grow.
  made.pos = 0;
  made.writeInt16(tag);
  made.pos = 4;
  made.writeInt16(version);
  return made.block.slice();
}

const join = (...parts: Uint8Array[]) => Uint8Array.from(parts.flatMap((part) => [...part]));

/** Sends a stream as the server would, in messages of the given lengths and a last one with the rest. */
function deliver(socket: { receive(bytes: Uint8Array): void }, stream: Uint8Array, cuts: readonly number[] = []): void {
  // Scrambling changes the bytes in place, and tests send the same stream several times, so the
  // original must stay plain.
  const bytes = stream.slice();
  scrambler.scramble(bytes, RECEIVING, 0, bytes.length);
  let at = 0;
  // Cuts are lengths, not positions: 20 bytes with the cuts 3 and 5 arrive as 3, 5 and 12. The
  // start is evaluated before `at` moves on, which makes the pieces join without a gap.
  for (const cut of cuts) socket.receive(bytes.subarray(at, (at += cut)));
  socket.receive(bytes.subarray(at));
}
/**
 * The sending half of the server's scrambling. It lives through all deliveries of a test, as
 * ServerPeer keeps one scrambler for a whole connection, and is renewed together with the
 * connection.
 */
let scrambler = new AchmLib();
beforeEach(() => (scrambler = new AchmLib()));

test('the connection begins with the login, 96 bytes scrambled by the first key', () => {
  const { socket } = connectFake();
  // A copy, because unscrambling works in place and `sent` should keep what went out.
  const login = socket.sent[0].slice();
  new AchmLib().scramble(login, 0, 0, 96);
  // Little-endian pairs: tag 0, length 0x60 = 96, version 11. The command in bytes 6 and 7 is left
  // out here and compared by name below.
  expect([...login.subarray(0, 6)]).toEqual([0, 0, 0x60, 0, 0x0b, 0]);
  // The last five bytes are the account '12345' in ASCII.
  expect([...login.subarray(8, 25)]).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 7, 0, 0, 0, 49, 50, 51, 52, 53]);
  expect([...login.subarray(84)]).toEqual([3, 0, 0, 0, 2, 0, 0, 0, 1, 0, 0, 0]);
  const body = new XByteArray(login);
  body.pos = 6;
  expect(body.readInt16()).toBe(MSG_CONNECT);
  expect(connectRequest.read(body).account).toBe('12345');
});

test('packets arrive whole and in order, wherever the messages are cut', () => {
  const { socket } = connectFake();
  const texts = ['one', 'two', 'a text of some length that is easily cut', 'four', 'five'];
  // The packet with an empty text has no body and is not handed to the handler, so `seen` goes
  // from 'five' straight to 'end'.
  const stream = join(...texts.map((text) => packet(MSG_TEMPORALMINE, text)), packet(MSG_TEMPORALMINE, ''), packet(MSG_TEMPORALMINE, 'end'));
  // Both ends are included: a cut of 0 or of the whole length makes one of the two messages empty,
  // which must do no harm.
  for (let cut = 0; cut <= stream.length; cut++) {
    seen = [];
    deliver(socket, stream, [cut]);
    expect(seen).toEqual([...texts, 'end']);
  }
  seen = [];
  // One byte per message, so that each header and each body arrives in pieces.
  deliver(socket, stream, Array.from({ length: stream.length - 1 }, () => 1));
  expect(seen).toEqual([...texts, 'end']);
  seen = [];
  // The longest that there is: with its header 1024 bytes.
  const longest = 'x'.repeat(1016);
  deliver(socket, join(packet(MSG_TEMPORALMINE, longest), packet(MSG_TEMPORALMINE, 'behind')));
  expect(seen).toEqual([longest, 'behind']);
});

// Only the first four break the rules of the header. The smallest legal length is the header's own
// 8 and the largest 1024, so 7 and 1025 lie just outside; a version is refused only when negative.
test.each([
  { name: 'another tag', head: { tag: 1 }, closes: true },
  { name: 'a negative version', head: { version: -1 }, closes: true },
  { name: 'a length below the header', head: { length: 7 }, closes: true },
  { name: 'a length above the limit', head: { length: 1025 }, closes: true },
  { name: 'version 0', head: { version: 0 }, closes: false },
  { name: 'a later version', head: { version: 99 }, closes: false },
])('a header with $name: connection closed $closes', ({ head, closes }) => {
  const { client, socket } = connectFake();
  const lost = vi.fn();
  Common.evtMgr.listen('systemEVTFatalError', null, lost);
  deliver(socket, join(packet(MSG_TEMPORALMINE, 'x', head), packet(MSG_TEMPORALMINE, 'behind')));
  Common.evtMgr.cancel('systemEVTFatalError', null, lost);
  // Status 4 is a closed connection, 2 one that stands. After an illegal header the packet behind
  // it is not read either, since its beginning can no longer be trusted.
  expect(client.socketStatus).toBe(closes ? 4 : 2);
  expect(lost.mock.calls).toEqual(closes ? [['Disconnect']] : []);
  expect(seen).toEqual(closes ? [] : ['x', 'behind']);
});

test.each([
  { Kind: ActionAnswer, lengths: [58, 34] },
  { Kind: MagicAction, lengths: [37, 29] },
])('$Kind.name keeps nothing of what it has read before', ({ Kind, lengths }) => {
  const body = (length: number, byte: number): XByteArray => assign(new XByteArray(new Uint8Array(length).fill(byte)), { pos: 0 });
  // All that there may be, then less.
  for (const length of lengths) expect(new Kind().read(body(90, 3)).read(body(length, 0))).toEqual(new Kind().read(body(length, 0)));
});

test('of whom nobody sees nothing is read; what he hears of himself counts before his figure stands', () => {
  setLogic('storyLogic', { ...Logics.storyLogic, hasActor: () => false });
  const isRead = (id: number): boolean => {
    const body = new XByteArray();
    body.writeInt64(id);
    body.pos = 0;
    // The command answers with something truthy when it skips the packet. With hasActor saying no
    // to everybody, the own id is still read and the stranger 78 is not.
    return !new DataCommand().execute(Commands.MSG_ROLEATTRIB, body);
  };
  expect([Game.player.id, 78].map(isRead)).toEqual([true, false]);
});

test('a handler that fails costs its own packet alone, and its command is named', () => {
  const { socket } = connectFake();
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const stream = join(packet(MSG_TEMPORALMINE, 'fail'), packet(MSG_TEMPORALMINE, 'next'), packet(MSG_TEMPORALMINE, 'cut in two'));
  // The cut lies four bytes before the end, inside the third packet. The failure thus happens in
  // the first message, and the unfinished rest must survive it.
  deliver(socket, stream, [stream.length - 4]);
  expect(seen).toEqual(['fail', 'next', 'cut in two']);
  expect(logged.mock.calls[0][0]).toContain('MSG_TEMPORALMINE');
});

test('a request that fails on the server costs neither the line nor what came with it', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const taken: string[] = [];
  const { client } = connectFake({ onPacket: (command, body) => {
    // The login arrives here as well and must not count as the first request.
    if (command !== MSG_TEMPORALMINE) return;
    taken.push(body.readUTFBytes());
    if (taken.length === 1) throw new Error('none');
  } });
  for (const text of ['fails', 'next']) client.sendQueue(new XByteArray(packet(MSG_TEMPORALMINE, text)));
  client.sendLoop();
  // ServerPeer catches what the listener throws and logs it once, then goes on to the next packet
  // of the same message.
  expect([taken, logged.mock.calls.length]).toEqual([['fails', 'next'], 1]);
});

test('a tick sets the clock and is answered, during a pause too', () => {
  const answers: number[] = [];
  const { client, socket } = connectFake({
    onPacket: (command, body) => {
      if (command === MSG_TICK) answers.push(body.bytesAvailable, body.readUint32());
    },
  });
  // The four blanks only reserve room for a body of four bytes, which the number of seconds then
  // fills from byte 8 on.
  const tick = new XByteArray(packet(MSG_TICK, '    '));
  tick.pos = 8;
  tick.writeUint32(1_800_000_000);
  // The answer carries the client's clock in 32 bits: 4294967296 + 9 wraps round to 9.
  vi.spyOn(Date, 'now').mockReturnValue(4294967296 + 9);
  // With this clock standing still the server time cannot run on between the tick and the check,
  // so it can be compared exactly.
  vi.spyOn(performance, 'now').mockReturnValue(performance.now());
  client.paused = true;
  // The tick is 12 bytes long, so a cut at 10 splits its body.
  deliver(socket, join(tick.block, packet(MSG_TEMPORALMINE, 'x')), [10]);
  client.sendLoop();
  expect(Common.timMgr.serverTime).toBe(1_800_000_000_000);
  expect(answers).toEqual([4, 9]);
  expect(seen).toEqual([]);
  client.paused = false;
  expect(seen).toEqual(['x']);
});

test('where the server stands is known before anything that waited for the map is read', () => {
  const { client, peer } = connectFake();
  const east = 60 * 11;
  client.paused = true;
  peer.write(MSG_TEMPORALMINE, (body) => body.writeUTFBytes('ends at 21:40'));
  peer.write(MSG_ACTION, (body) => {
    // Of the seven numbers the fourth, 60 x 11 = 660, must end up in serverTimeZone. The packet is
    // sent behind another one and still takes effect first, because it does not wait for the pause
    // to end.
    body.writeUint16(ActionId.serverTimes);
    for (const value of [0, 2601010000, 0, east, 0, 0, 0]) body.writeInt64(value);
  });
  peer.flush();
  expect([seen, Common.timMgr.serverTimeZone]).toEqual([[], east]);
});

test('a pause holds packets in order, those of the busiest commands too', () => {
  const { client, socket } = connectFake();
  const talk = (...texts: string[]) => deliver(socket, join(...texts.map((text) => packet(MSG_TALK, text))));
  talk('first');
  client.paused = true;
  talk('a', 'pause', 'b', 'c');
  // Setting `paused` to false hands on what waits at once. The text 'pause' sets it again midway,
  // so 'b' and 'c' stay in the queue, and 'later' has to line up behind them.
  expect(seen).toEqual(['first']);
  client.paused = false;
  expect(seen).toEqual(['first', 'a', 'pause']);
  talk('later');
  client.paused = false;
  expect(seen).toEqual(['first', 'a', 'pause', 'b', 'c', 'later']);
});

// The queue holds 5000 packets. One more and the whole queue is given up, not just the surplus;
// the line itself goes on, as the packet sent afterwards shows.
test.each([{ count: 5000, kept: 5000 }, { count: 5001, kept: 0 }])('of $count waiting packets $kept are read', ({ count, kept }) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { client, socket } = connectFake();
  client.paused = true;
  const one = packet(MSG_TEMPORALMINE, 'x');
  const stream = new Uint8Array(one.length * count);
  for (let i = 0; i < count; i++) stream.set(one, i * one.length);
  deliver(socket, stream);
  client.paused = false;
  expect(seen.length).toBe(kept);
  deliver(socket, one);
  expect(seen.length).toBe(kept + 1);
});

test('requests gather until more than 1024 bytes wait, and are lost without a connection', () => {
  const lengths: number[] = [];
  const { client, socket } = connectFake({ onPacket: (command, body) => command === MSG_TEMPORALMINE && lengths.push(body.bytesAvailable + 8) });
  // The 8 bytes of the header count as part of the length.
  const request = (length: number) => new XByteArray(packet(MSG_TEMPORALMINE, 'x'.repeat(length - 8)));
  client.sendQueue(request(1000));
  // Only the login has left so far; 1000 bytes are not enough to send.
  expect(socket.sent.length).toBe(1);
  const kept = request(100);
  // 1000 + 100 = 1100 exceeds 1024, so both leave as one message without sendLoop. The `false`
  // leaves the packet as it is for its owner, who still finds 100 bytes in it.
  client.sendQueue(kept, false);
  expect(socket.sent[1].length).toBe(1100);
  expect(kept.length).toBe(100);
  socket.close();
  client.sendQueue(request(2000));
  expect(lengths).toEqual([1000, 100]);
});

test('a packet too long for its length field is not sent: the server could not find the next one', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const commands: number[] = [];
  const { client } = connectFake({ onPacket: (command) => command !== MSG_CONNECT && commands.push(command) });
  // With its header this makes 40008 bytes, while the length is a signed 16-bit number that ends
  // at 32767. The packet is dropped alone; the short one behind it still goes out.
  client.sendQueue(new XByteArray(packet(MSG_TALK, 'x'.repeat(40000))));
  client.sendQueue(new XByteArray(packet(MSG_TEMPORALMINE, 'x')));
  client.sendLoop();
  expect(commands).toEqual([MSG_TEMPORALMINE]);
});

test('a server that takes the line late is waited for, half a minute long', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  Object.assign(globalThis, { WebSocket: FakeWebSocket });
  new TcpClient(Game.commander, null).connectServer('own', 9000, '12345');
  const { last } = FakeWebSocket;
  // The socket is never opened. After 29 seconds it is still connecting (0), after 31 it has been
  // closed (3).
  const states = [29, 2].map((seconds) => (pass(1000 * seconds, 1000), last.readyState));
  // Before the check, so that a failing one does not leave the faked clock to later tests.
  vi.useRealTimers();
  expect(states).toEqual([0, 3]);
});

test('the server reads what players write as they have written it', () => {
  const read: string[] = [];
  const { client } = connectFake({ onPacket: (command, body) => command === MSG_TALK && read.push(body.readText()) });
  const words = TcpClient.createPack();
  words.writeInt16(MSG_TALK);
  words.writeUTFBytes('<b>Mai</b>');
  client.sendQueue(words);
  client.sendLoop();
  // Markup must arrive unescaped, because the server's body overrides readText to give the plain
  // text.
  expect(read).toEqual(['<b>Mai</b>']);
});

test('a connection given up while it was being made does not log in after all', () => {
  Object.assign(globalThis, { WebSocket: FakeWebSocket });
  const client = new TcpClient(Game.commander, null);
  client.connectServer('own', 9000, '12345');
  client.close();
  const socket = FakeWebSocket.last;
  // Opening after close() imitates a network that answers late. The client must stay closed (4)
  // and send no login.
  socket.open();
  expect([client.socketStatus, socket.readyState, socket.sent.length]).toEqual([4, 3, 0]);
});

test('the publisher hears that a line is being made, stands and ends', () => {
  // Set up before connecting, since the first report comes while the line is still being made. One
  // close then brings two reports with the number 100019.
  const tracked = vi.spyOn(Common.trackMgr, 'trackEvent');
  connectFake().socket.close();
  expect(tracked.mock.calls.map(([event, action]) => `${event} ${action}`)).toEqual([
    '100018 socket 开始链接', '100017 socket 链接成功', '100019 socket链接断开', '100019 socket链接主动断开',
  ]);
});

test('a connection that was replaced does not end the new one', () => {
  const lost = vi.fn();
  const { socket } = connectFake();
  connectFake();
  Common.evtMgr.listen('systemEVTFatalError', null, lost);
  // This is the socket of the first client, which Game.server no longer holds, so its end must
  // stay unheard. Closing the present one is told exactly once.
  socket.close();
  expect(lost).not.toHaveBeenCalled();
  Game.server.close();
  expect(lost.mock.calls).toEqual([['Disconnect']]);
  Common.evtMgr.cancel('systemEVTFatalError', null, lost);
});

describe('a server that falls silent is gone, though the connection stands', () => {
  const lost = vi.fn();
  // Lets time pass as on a device that is awake: clock and frames advance together, second by
  // second. Advancing the clock alone, as some tests below do, looks like a device that has slept.
  const wait = (seconds: number): void => {
    for (let at = 0; at < seconds; at++) {
      vi.advanceTimersByTime(1000);
      frames.step(1000);
    }
  };
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['performance', 'Date'] });
    Common.evtMgr.listen('systemEVTFatalError', null, lost);
    // Vitest runs the returned function after each test. `lost` is shared by the whole group, so
    // its calls must be cleared or they would add up.
    return () => {
      Common.evtMgr.cancel('systemEVTFatalError', null, lost);
      lost.mockClear();
      vi.useRealTimers();
    };
  });

  test.each([
    { server: 'has nothing to say but answers', answers: true, losses: 0, told: 0 },
    { server: 'does so while the first map still loads', answers: true, isLoading: true, losses: 0, told: 0 },
    { server: 'does not answer', answers: false, losses: 1, told: 1 },
  ])('after half a minute when it $server', ({ answers, isLoading = false, losses, told }) => {
    const { client, socket } = connectFake();
    Game.loginOK = Game.enterMapOk = !isLoading;
    // What arrives during the pause waits unread, yet it must count as a sign of life.
    client.paused = isLoading;
    // The text that it is asked for was never kept.
    setLogic('sysClientControlLogic', { query() {} });
    setLogic('daBaoBiLogic', { askFirsts: () => answers && deliver(socket, packet(MSG_TEMPORALMINE, 'x')) });
    const tellSilence = vi.fn();
    setLogic('errorLogic', { tellSilence });
    // Ten minutes hold many stretches of half a minute, so the counts also show that an answering
    // server is kept each time and that a silent one is reported only once.
    for (let minute = 0; minute < 10; minute++) wait(60);
    // A device that sleeps now and then changes nothing.
    vi.advanceTimersByTime(3_600_000);
    wait(60);
    expect([lost.mock.calls.length, tellSilence.mock.calls.length]).toEqual([losses, told]);
  });

  test('after as many seconds as whoever writes a server reads in the paper', () => {
    const paper = readFileSync(new URL('../../../docs/server.md', import.meta.url), 'utf8');
    // The numbers come from a sentence in docs/server.md, so its wording is part of the test:
    // without a match this line throws.
    const [asksAt, leavesAt] = /After (\d+) silent seconds .* after (\d+)/.exec(paper)!.slice(1).map(Number);
    connectFake();
    Game.loginOK = Game.enterMapOk = true;
    const query = vi.fn();
    setLogic('sysClientControlLogic', { query });
    setLogic('errorLogic', { tellSilence() {} });
    // Stops one second before and exactly at both limits. Were they 10 and 30, the waits would be
    // 9, 1, 19 and 1, which ends at the seconds 9, 10, 29 and 30.
    const heard = [asksAt - 1, 1, leavesAt - asksAt - 1, 1].map((seconds) => {
      wait(seconds);
      return [query.mock.calls.length, lost.mock.calls.length];
    });
    expect(heard).toEqual([[0, 0], [1, 0], [1, 0], [1, 1]]);
  });

  test('after half a minute when it tells the time, and does not let him in', () => {
    const { peer } = connectFake();
    vi.spyOn(console, 'warn').mockReturnValue();
    const losses = [29, 3].map((seconds) => {
      for (let second = 0; second < seconds; second++) {
        peer.tick();
        // The loop is synchronous, so the microtask that would send the tick could not run before
        // the time passes.
        peer.flush();
        wait(1);
      }
      return lost.mock.calls.length;
    });
    // Ticks arrive each second and still do not save the line: it stands at 29 seconds and is gone
    // at 32.
    expect(losses).toEqual([0, 1]);
  });

  test.each([
    { line: 'lives on', isHeard: true, losses: 0 },
    { line: 'has not outlived it', isHeard: false, losses: 1 },
  ])('who loses his network reads at once that nothing goes on; with the next one he comes back within seconds where the line $line', ({ isHeard, losses }) => {
    setLogic('errorLogic', { tellSilence() {} });
    const { client, socket } = connectFake();
    wait(3);
    stage.event(Events.offline);
    // No frame has passed since the event, so the silence is known at once and not only after a
    // check.
    expect(client.isSilent).toBe(true);
    wait(3);
    stage.event(Events.online);
    wait(1);
    if (isHeard) deliver(socket, packet(MSG_TEMPORALMINE, 'x'));
    expect(client.isSilent).toBe(!isHeard);
    // Nine seconds after the network is back, a line without a word is given up; one packet in the
    // first second keeps it.
    wait(8);
    expect(lost).toHaveBeenCalledTimes(losses);
  });

  test('who loses his network and hears of no other one keeps a quiet line that lives on', () => {
    const { socket } = connectFake();
    Game.loginOK = Game.enterMapOk = true;
    setLogic('errorLogic', { tellSilence() {} });
    setLogic('sysClientControlLogic', { query() {} });
    setLogic('daBaoBiLogic', { askFirsts: () => deliver(socket, packet(MSG_TEMPORALMINE, 'x')) });
    wait(3);
    stage.event(Events.offline);
    // Being offline alone does not end the line. Without the online event the usual questions go
    // on, and the answers to them keep it.
    wait(60);
    expect(lost).not.toHaveBeenCalled();
  });

  test.each([
    { heard: 'nothing more', afterS: Infinity, losses: 1 },
    { heard: 'only what had come before', afterS: 0, losses: 1 },
    { heard: 'the server again', afterS: 2, losses: 0 },
  ])('within seconds when the device has slept and hears $heard', ({ afterS, losses }) => {
    const { socket } = connectFake();
    wait(3);
    vi.advanceTimersByTime(3_600_000);
    for (let second = 0; second < 9; second++) {
      // Second 0 comes before the first frame after the sleep, so a packet there may have been
      // lying in wait and proves nothing. At second 2 the client has noticed the sleep, and a
      // packet shows that the server still speaks.
      if (second === afterS) deliver(socket, packet(MSG_TEMPORALMINE, 'x'));
      wait(1);
    }
    expect(lost).toHaveBeenCalledTimes(losses);
  });
});

test('another server may have keys of its own', () => {
  // Nine numbers: two seeds of four, then the rekey. The peer below gets the same ones, and 0, 255
  // and 65535 are the outermost values that pass.
  Game.webParam.protocolKeys = '2,3,5,0,4,5,9,255,65535';
  const texts: string[] = [];
  const { client, peer } = connectFake({
    keys: { seeds: [[2, 3, 5, 0], [4, 5, 9, 255]], rekey: 65_535 },
    onPacket: (command, body) => command === MSG_TALK && texts.push(body.readUTFBytes()),
  });
  client.sendQueue(new XByteArray(packet(MSG_TALK, 'out')));
  client.sendLoop();
  peer.write(MSG_TEMPORALMINE, (body) => body.writeUTFBytes('in'));
  peer.flush();
  expect([texts, seen]).toEqual([['out'], ['in']]);
  // Each breaks one rule: a seed number above 255, a rekey above 65535, a negative number, and
  // only eight numbers in all.
  for (const wrong of ['2,3,5,256,4,5,9,11,40000', '2,3,5,7,4,5,9,11,65536', '2,3,5,7,4,5,9,-1,40000', '2,3,5,7,4,5,9,11']) {
    Game.webParam.protocolKeys = wrong;
    expect(() => connectFake()).toThrow(`protocolKeys is "${wrong}"`);
  }
});

test('walking about: the filter keeps away actors that nobody sees', () => {
  const walked: number[][] = [];
  setLogic('walkLogic', { onActorWalking: (...values: number[]) => walked.push(values) });
  setLogic('storyLogic', {
    hasActor: (id: number) => id === 5,
    // Even with everybody taken for a hidden player, the steps of 6 are dropped: for walking only
    // hasActor counts.
    isHidePlayerRole: () => true,
    keepStep: () => undefined,
    onActorOut: (id: number) => walked.push([id]),
  });
  const { peer } = connectFake();
  for (const id of [5, 6]) {
    peer.write(MSG_WALKEX, (body) => {
      body.writeInt64(id);
      body.writeUint16(100);
      body.writeUint16(200);
      body.writeUint32(3);
    });
  }
  peer.write(MSG_ACTION, (body) => {
    // This action ends in onActorOut for 8, although hasActor knows only 5, so leaving is not
    // filtered.
    body.writeUint16(13);
    body.writeInt64(8);
  });
  peer.flush();
  expect(walked).toEqual([[5, 100, 200, 3], [8]]);
});

test.each([
  { end: 'the server closes it in due form', event: { wasClean: true, code: 1005 }, isSentAway: true },
  { end: 'the server goes away itself', event: { wasClean: true, code: 1001 }, isSentAway: false },
  { end: 'the line breaks', event: { wasClean: false, code: 1006 }, isSentAway: false },
])('a player is sent away where $end: $isSentAway', ({ event, isSentAway }) => {
  const { client, socket } = connectFake();
  // Called directly, so that the test decides on the code and `wasClean`. Only a clean close
  // counts as being sent away, and 1001, a server going away, is excepted though clean.
  socket.onclose?.(event);
  expect(client.isSentAway).toBe(isSentAway);
});
