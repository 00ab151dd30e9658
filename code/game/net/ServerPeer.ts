import { AchmLib } from './AchmLib';
import { Commands } from './Commands';
import { CONNECT_LENGTH, HEADER_LENGTH, MAX_RECEIVED, RECEIVING, SENDING, writeHead, writeLength } from './protocol';
import { protocolKeys, type ProtocolKeys } from './protocolKeys';
import type { Field } from './record';
import { XByteArray } from './XByteArray';

/** The body of a message. Texts stay as they were written: the server compares and keeps them, and what shows them escapes them. */
class RawBody extends XByteArray {
  override readText(count?: number): string { return this.readUTFBytes(count); }
}

export type PacketListener = (command: number, body: XByteArray, peer: ServerPeer) => void;

/** The game server's end of one connection: takes the client's messages apart and frames the answers. */
export class ServerPeer {
  private readonly scrambler: AchmLib;
  /** Unscrambled bytes whose packet has not arrived whole. */
  private readonly held = new XByteArray();
  private readonly packet = new XByteArray();
  private readonly pending = new XByteArray();
  private greeted = false;
  private flushing = false;

  /** The body that `onPacket` gets is valid during the call only. */
  constructor(
    private readonly deliver: (message: Uint8Array<ArrayBuffer>) => void,
    private readonly onPacket: PacketListener,
    private readonly keys: ProtocolKeys = protocolKeys,
  ) {
    this.scrambler = new AchmLib(keys.seeds);
  }

  /** Takes one message of the socket. Throws when the stream is none of the game's; close the socket then. */
  receive(message: Uint8Array): void {
    const { held } = this;
    const start = held.length;
    held.pos = start;
    held.append(message);
    if (this.greeted) this.scrambler.scramble(held.storage, SENDING, start, held.length);
    else if (!this.greet(start)) return;
    let at = 0;
    while (held.length - at >= HEADER_LENGTH) {
      held.pos = at;
      const tag = held.readInt16();
      const length = held.readInt16();
      held.pos += 2;
      const command = held.readInt16();
      if (tag !== 0 || length < HEADER_LENGTH) throw new Error(`illegal packet: tag ${tag}, length ${length}`);
      if (held.length - at < length) break;
      const body = new RawBody(held.storage.subarray(at + HEADER_LENGTH, at + length));
      at += length;
      try {
        this.onPacket(command, body, this);
      } catch (error) {
        console.error(`command ${command} failed`, error);
      }
    }
    const rest = held.storage.slice(at, held.length);
    held.clear();
    held.append(rest);
  }

  /** Sends a record under a command, after its act byte where the command has acts. */
  send<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    this.write(command, (body) => {
      if (act !== undefined) body.writeByte(act);
      layout.write(body, values);
    });
  }

  /** Sends a packet whose body `fill` writes. All packets of one turn leave as one message. */
  write(command: number, fill?: (body: XByteArray) => void): void {
    const { packet, pending } = this;
    packet.clear();
    writeHead(packet);
    packet.writeInt16(command);
    fill?.(packet);
    if (packet.length > MAX_RECEIVED) {
      throw new RangeError(`a packet of ${packet.length} bytes for command ${command}; the client takes ${MAX_RECEIVED}`);
    }
    writeLength(packet, packet.length);
    pending.append(packet.block);
    if (this.flushing) return;
    this.flushing = true;
    queueMicrotask(() => this.flush());
  }

  tick(nowMs = Date.now()): void {
    this.write(Commands.MSG_TICK, (body) => body.writeUint32(Math.floor(nowMs / 1000)));
  }

  /** Sends what waits now, not at the end of the turn. */
  flush(): void {
    this.flushing = false;
    const { pending } = this;
    if (pending.length === 0) return;
    const message = pending.block.slice();
    pending.clear();
    this.scrambler.scramble(message, RECEIVING, 0, message.length);
    this.deliver(message);
  }

  /**
   * A player's connection begins with MSG_CONNECT, after which the client changes its key; a cross-server connection
   * begins with any other packet and keeps it. Answers whether that is settled.
   */
  private greet(start: number): boolean {
    const { held, scrambler } = this;
    const head = Math.min(held.length, HEADER_LENGTH);
    if (start < head) scrambler.scramble(held.storage, SENDING, start, head);
    if (held.length < HEADER_LENGTH) return false;
    held.pos = 6;
    const from = Math.max(start, HEADER_LENGTH);
    if (held.readInt16() !== Commands.MSG_CONNECT) {
      scrambler.scramble(held.storage, SENDING, from, held.length);
      this.greeted = true;
      return true;
    }
    const end = Math.min(held.length, CONNECT_LENGTH);
    scrambler.scramble(held.storage, SENDING, from, end);
    if (end < CONNECT_LENGTH) return false;
    scrambler.encryptChangeCode(this.keys.rekey, SENDING);
    scrambler.scramble(held.storage, SENDING, CONNECT_LENGTH, held.length);
    this.greeted = true;
    return true;
  }
}
