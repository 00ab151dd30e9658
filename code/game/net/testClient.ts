/*
 * Gives tests a client connection without a network: a fake socket, a game with stubbed managers
 * and a server peer at the far end. testConnection comes before connectFake, which hands
 * Game.commander to the client. What the client sends passes through onsend to the peer, and the
 * peer's bytes return through receive and onmessage.
 */
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { type LogicName, Logics } from '#game/Logics';
import { Commander } from './Commander';
import { CrossServerActionManager } from './CrossServerActionManager';
import { DataCommand } from './DataCommand';
import { protocolKeys } from './protocolKeys';
import { type PacketListener, ServerPeer } from './ServerPeer';
import { TcpClient } from './TcpClient';

/** Stands in for the browser's socket: the test holds the other end. */
export class FakeWebSocket {
  /**
   * The newest socket, set by the constructor. connectFake picks it up here because the client
   * makes its socket itself inside connectServer.
   */
  static last: FakeWebSocket;
  binaryType = '';
  readyState = 0;
  readonly sent: Uint8Array[] = [];
  onopen: (() => void) | null = null;
  onmessage: ((message: { data: ArrayBuffer }) => void) | null = null;
  onerror: ((error: unknown) => void) | null = null;
  onclose: ((event: unknown) => void) | null = null;
  onsend: ((bytes: Uint8Array) => void) | null = null;

  constructor(readonly url: string) {
    FakeWebSocket.last = this;
  }

  open(): void {
    this.readyState = 1;
    this.onopen?.();
  }

  receive(bytes: Uint8Array): void {
    // The copy's buffer holds exactly these bytes; the buffer of a view into a larger array would
    // bring its neighbours along.
    this.onmessage?.({ data: bytes.slice().buffer as ArrayBuffer });
  }

  send(bytes: Uint8Array): void {
    // Both the record and the listener get copies, so a sender that reuses its array cannot change
    // what was already sent.
    this.sent.push(bytes.slice());
    this.onsend?.(bytes.slice());
  }

  close(): void {
    // 3 is the closed state: closing a closed socket does not run onclose again.
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onclose?.({});
  }
}

/** For tests: the game with a connection's surroundings, silent managers and logics that a test may replace one by one. */
export function testConnection(): void {
  testGame();
  Common.trackMgr = { trackEvent() {} } as unknown as typeof Common.trackMgr;
  Common.crossServerActionMgr = new CrossServerActionManager();
  Object.assign(Common, { hotKeyMgr: { disableAll() {}, enableAll() {} } });
  Object.assign(Game, {
    trace() {},
    webParam: { host: 'own', port: '9000', wss: false, isRemoted: false, pf: '3' },
    player: { id: 77, nIp: 5, totalExp: 0, oldPlayer: { totalExp: 0 }, updateFromArray() {} },
    commander: new Commander(),
    enterMapOk: false,
  });
  setLogic('storyLogic', { hasActor: () => true, keepStep() {}, hasPlayerRole: () => false, isHidePlayerRole: () => false, ignoreTargetStatus: () => false });
}

/** Replaces one logic by what the test needs of it. */
export function setLogic(name: LogicName, operations: object): void {
  Object.assign(Logics, { [name]: operations });
}

/** A connected client, its socket and the server's end of it. */
export function connectFake({ account = '12345', cross = false, onPacket = (() => {}) as PacketListener, filter = true, keys = protocolKeys } = {}) {
  Object.assign(globalThis, { WebSocket: FakeWebSocket });
  const client = new TcpClient(Game.commander, filter ? new DataCommand() : null, cross);
  // A cross-server client leaves Game.server alone, so a test can hold both connections.
  if (!cross) Game.server = client;
  client.connectServer('own', 9000, account, 7, 3, 2, 1);
  const socket = FakeWebSocket.last;
  const peer = new ServerPeer((bytes) => socket.receive(bytes), onPacket, keys);
  // Wired before open, since what the client sends as it opens would otherwise reach only `sent`,
  // not the peer.
  socket.onsend = (bytes) => peer.receive(bytes);
  socket.open();
  return { client, socket, peer };
}
