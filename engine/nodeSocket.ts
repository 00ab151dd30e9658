/** Import this first in programs that use `Socket` outside a page: Node 20 has no sockets of its own of that kind. */
import { WebSocket } from 'ws';

globalThis.WebSocket ??= WebSocket as unknown as typeof globalThis.WebSocket;
