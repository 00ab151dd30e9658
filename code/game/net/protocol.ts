/**
 * The frame around every packet: tag 0, total length, protocol version and command, an int16 each, then the body.
 * What a game server needs of it is ready in `ServerPeer`, one for each connection:
 *
 *   const peer = new ServerPeer((bytes) => socket.send(bytes), (command, body, peer) => { ... });
 *   socket.on('message', (message) => peer.receive(message));
 *   peer.send(Commands.MSG_WALKEX, walkAnswer, { id, nodeX, nodeY, direction });
 *   peer.write(Commands.MSG_TEMPORALMINE, (body) => { body.writeByte(11); ... });
 *
 * The peer unscrambles, cuts and re-keys by itself, also for cross-server connections, which begin without
 * MSG_CONNECT. Body layouts stand beside the command handlers (`LoginRecords`, `WorldRecords`, ...). An answer has at
 * most 1016 body bytes: longer lists go out in several packets.
 */
import type { XByteArray } from './XByteArray';

export const PROTO_VER = 11;
export const HEADER_LENGTH = 8;
/** The longest packet that the client accepts, header included. */
export const MAX_RECEIVED = 1024;
/** The longest packet that the length field can tell. */
export const MAX_SENT = 32767;
export const CONNECT_LENGTH = 96;

/** The scrambler's channels, named as the client sees them. */
export const SENDING = 0;
export const RECEIVING = 1;

/** Begins a packet at the start of the buffer; the command comes next. */
export function writeHead(packet: XByteArray): void {
  packet.pos = 0;
  packet.writeInt16(0);
  packet.writeInt16(6);
  packet.writeInt16(PROTO_VER);
}

/** Writes the packet's length into its head, wherever the buffer stands. */
export function writeLength(packet: XByteArray, length: number): void {
  const at = packet.pos;
  packet.pos = 2;
  packet.writeInt16(length);
  packet.pos = at;
}
