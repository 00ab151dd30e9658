/**
 * Throws random and half-true streams at the connection, cut at random places, and compares what reaches the command
 * handlers with a plain reading of the same bytes. `npx tsx tools/fuzz/packets.ts [packets] [seed]`; a failure names
 * the seed that repeats it.
 */
import { pathToFileURL } from 'node:url';
import { frames } from '#engine/frames';
import { Game } from '#game/Game';
import { AchmLib } from '#game/net/AchmLib';
import { Commander } from '#game/net/Commander';
import type { AnyHandler } from '#game/net/Commander';
import { Commands } from '#game/net/Commands';
import type { Package } from '#game/net/Package';
import { HEADER_LENGTH, MAX_RECEIVED, RECEIVING } from '#game/net/protocol';
import { connectFake, testConnection } from '#game/net/testClient';

interface FuzzResult {
  /** Packets read by the plain reader, and those of them that a handler refused. */
  packets: number;
  refused: number;
  sessions: number;
}

/** Runs whole connections, one seed each, until so many packets have been read. */
export function fuzzPackets(packets: number, seed: number): FuzzResult {
  const result: FuzzResult = { packets: 0, refused: 0, sessions: 0 };
  testConnection();
  for (; result.packets < packets; seed++) {
    session(seed, result);
    result.sessions += 1;
  }
  return result;
}

const commands: readonly number[] = Object.values(Commands).filter((command) => command !== Commands.MSG_CONNECT);

function session(seed: number, result: FuzzResult): void {
  const random = randomOf(seed);
  const below = (limit: number) => Math.floor(random() * limit);
  const stream = makeStream(random);
  const expected = plainRead(stream);
  const fail = (what: string) => {
    throw new Error(`seed ${seed}, packet ${next}: ${what}`);
  };

  Game.commander = new Commander();
  // The filter takes packets away, so those connections are only watched for errors and their end.
  const isFiltered = below(4) === 0;
  const { client, socket } = connectFake({ filter: isFiltered });
  // Stands between connection and handlers: every packet must be the next one, whole and without anything behind it.
  let next = 0;
  let wrong = '';
  const real = Game.commander.appoint.bind(Game.commander);
  Game.commander.appoint = (pack: Package): AnyHandler => ({
    interectings: () => [],
    isInterecting: () => true,
    execute(command, body) {
      if (!isFiltered) {
        const packet = expected.packets[next++];
        if (!packet || packet.command !== command || !isSame(body.storage, body.bytesAvailable, stream, packet))
          wrong ||= `another body under command ${command}`;
      }
      try {
        real(pack)?.execute(command, body);
      } catch {
        result.refused += 1;
      }
      if (body.bytesAvailable < 0) wrong ||= `command ${command} was read past its end`;
    },
  });

  const scrambled = stream.slice();
  new AchmLib().scramble(scrambled, RECEIVING, 0, scrambled.length);
  for (let at = 0; at < scrambled.length; ) {
    const cut = below(3) === 0 ? below(12) : below(3000);
    socket.receive(scrambled.subarray(at, at + cut));
    at += cut;
    client.paused = below(3) === 0;
  }
  // A change of map begins another pause.
  do client.paused = false;
  while (client.paused);
  if (wrong) fail(wrong);
  if (!isFiltered && next !== expected.packets.length) fail(`${expected.packets.length} packets sent, ${next} read`);
  if ((client.socketStatus === 4) !== expected.isIllegal) fail(`the connection is ${client.socketStatus === 4 ? 'closed' : 'open'}`);
  client.close();
  // The timers let go of it.
  frames.step(16);
  result.packets += expected.packets.length;
}

interface Packet {
  command: number;
  from: number;
  to: number;
}

/** Packets with random bodies, ticks, empty ones, now and then a false header, and something unfinished at the end. */
function makeStream(random: () => number): Uint8Array {
  const below = (limit: number) => Math.floor(random() * limit);
  const stream = new Uint8Array(60_000);
  const view = new DataView(stream.buffer);
  let at = 0;
  while (at < stream.length - MAX_RECEIVED - 4) {
    const command = below(50) === 0 ? below(65536) : commands[below(commands.length)];
    const length = HEADER_LENGTH + (below(20) === 0 ? 0 : below(8) === 0 ? below(MAX_RECEIVED - HEADER_LENGTH + 1) : below(60));
    view.setInt16(at + 2, below(3000) === 0 ? below(65536) : length, true);
    view.setInt16(at + 4, below(5000) === 0 ? -1 : 11, true);
    view.setInt16(at + 6, command, true);
    if (below(5000) === 0) view.setInt16(at, 1, true);
    // Small bytes make likely acts, counts and ids; all bytes make everything else.
    const limit = below(3) === 0 ? 256 : 4;
    const end = at + (command === Commands.MSG_TICK ? HEADER_LENGTH + 4 : length);
    for (let i = at + HEADER_LENGTH; i < end; i++) stream[i] = below(limit);
    at = end;
  }
  return stream.slice(0, at - below(20));
}

/** The same stream read in one piece, the plain way. */
function plainRead(stream: Uint8Array): { packets: Packet[]; isIllegal: boolean } {
  const view = new DataView(stream.buffer, 0, stream.length);
  const packets: Packet[] = [];
  for (let at = 0; at + HEADER_LENGTH <= stream.length; ) {
    const [tag, length, version, command] = [0, 2, 4, 6].map((offset) => view.getInt16(at + offset, true));
    if (tag !== 0 || version < 0 || length < HEADER_LENGTH || length > MAX_RECEIVED) return { packets, isIllegal: true };
    const end = at + (command === Commands.MSG_TICK ? HEADER_LENGTH + 4 : length);
    if (end > stream.length) break;
    if (command !== Commands.MSG_TICK && length > HEADER_LENGTH) packets.push({ command, from: at + HEADER_LENGTH, to: end });
    at = end;
  }
  return { packets, isIllegal: false };
}

function isSame(body: Uint8Array, length: number, stream: Uint8Array, { from, to }: Packet): boolean {
  if (length !== to - from) return false;
  for (let i = 0; i < length; i++) if (body[i] !== stream[from + i]) return false;
  return true;
}

function randomOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

if (process.argv[1] && import.meta.url === pathToFileURL(process.argv[1]).href) {
  const [packets = 3_000_000, seed = 1] = process.argv.slice(2).map(Number);
  const { log } = console;
  Object.assign(console, { error() {}, info() {}, log() {}, warn() {} });
  const startedAt = performance.now();
  const result = fuzzPackets(packets, seed);
  globalThis.gc?.();
  const { heapUsed } = process.memoryUsage();
  log(
    `${result.packets} packets in ${result.sessions} connections, ${result.refused} refused by their handlers, ${Math.round((performance.now() - startedAt) / 1000)} s, heap ${Math.round(heapUsed / 1e6)} MB`,
  );
}
