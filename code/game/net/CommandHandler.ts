import { Game } from '#game/Game';
import { TcpClient } from './TcpClient';
import type { XByteArray } from './XByteArray';

/** Reads the answers of some commands and sends their requests. Features bring their own and register them. */
export abstract class CommandHandler {
  /** The commands whose packets come to `execute`. */
  abstract readonly INTERESTING: readonly number[];

  /** Reads one body, from its first byte, within the call: the buffer is filled again right after. */
  abstract execute(command: number, body: XByteArray): void;

  interectings(): readonly number[] {
    return this.INTERESTING;
  }

  isInterecting(command: number): boolean {
    return this.INTERESTING.includes(command);
  }

  /** Queues a request on the game connection; `fill` writes what follows the command. */
  protected send(command: number, fill?: (packet: XByteArray) => void): void {
    const packet = TcpClient.buildPack();
    packet.writeInt16(command);
    fill?.(packet);
    Game.server?.sendQueue(packet);
  }

  /** The usual request: an act, then 64-bit values. */
  protected ask(command: number, act: number, ...values: number[]): void {
    this.send(command, (packet) => {
      packet.writeByte(act);
      for (const value of values) packet.writeInt64(value);
    });
  }
}
