import { EventDispatcher } from './EventDispatcher';

/** What a socket raises. A message carries its bytes, a close and an error what the host says of them. */
export const SocketEvents = { open: 'open', message: 'message', close: 'close', error: 'error' } as const;

/** A connection that exchanges messages of raw bytes. Each object connects once; after its close nobody listens to it any more. */
export class Socket extends EventDispatcher {
  private socket: WebSocket | null = null;

  get connected(): boolean {
    return this.socket?.readyState === OPEN;
  }

  /** Opens the way to a server while whoever will speak there is still being loaded. The next `connect` to it takes it. */
  static prepare(host: string, port: number, secure = false): void {
    const address = addressOf(host, port, secure);
    if (prepared?.address === address && prepared.socket.readyState <= OPEN) return;
    prepared?.socket.close();
    try {
      const socket = new WebSocket(address);
      const held: MessageEvent[] = [];
      socket.binaryType = 'arraybuffer';
      // The server may speak first: whoever takes the line hears all of it.
      socket.onmessage = (message) => held.push(message);
      prepared = { address, socket, held };
    } catch {
      // `connect` will tell.
    }
  }

  connect(host: string, port: number, secure = false): void {
    let socket: WebSocket;
    const ready = takePrepared(addressOf(host, port, secure));
    try {
      socket = ready?.socket ?? new WebSocket(addressOf(host, port, secure));
    } catch (error) {
      // An address that cannot be one fails like a server that is not there.
      queueMicrotask(() => this.event(SocketEvents.error, error));
      return;
    }
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => this.event(SocketEvents.open);
    const hear = (message: MessageEvent): void => {
      // Texts are none of ours.
      if (message.data instanceof ArrayBuffer) this.event(SocketEvents.message, new Uint8Array(message.data));
    };
    socket.onmessage = hear;
    socket.onerror = (error) => this.event(SocketEvents.error, error);
    socket.onclose = (close) => {
      this.event(SocketEvents.close, close);
      this.offAll();
      // The browser's console keeps the events that were written to it, and with them the socket and all that hangs on it.
      socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null;
    };
    this.socket = socket;
    if (socket.readyState !== OPEN) return;
    queueMicrotask(() => {
      this.event(SocketEvents.open);
      ready?.held.forEach(hear);
    });
  }

  /** Sends the block as one message. It may be written over as soon as this returns. */
  send(block: Uint8Array<ArrayBuffer>): void {
    this.socket?.send(block);
  }

  close(): void {
    this.socket?.close();
  }
}

const OPEN = 1;

interface Prepared {
  address: string;
  socket: WebSocket;
  /** What has come before anybody took the line. */
  held: MessageEvent[];
}
let prepared: Prepared | null = null;

const addressOf = (host: string, port: number, secure: boolean): string => `${secure ? 'wss' : 'ws'}://${host}:${port}`;

/** Nothing when there is none, or the server has closed it in the meantime. */
function takePrepared(address: string): Prepared | null {
  const taken = prepared;
  prepared = null;
  if (taken?.address === address && taken.socket.readyState <= OPEN) return taken;
  taken?.socket.close();
  return null;
}
