/*
 * Turns WebSocket connections into players and hands their packets to the features. What a packet
 * may do depends on the session its connection carries: without an account it reaches only the
 * `visitors` answers, with an account but no player it can only create a role, and with a player
 * it goes to `actions` or `commands`. `connect` sets the account; it and `create` both end in
 * `welcome`, which puts the player into the world. From then on the closing of the socket takes
 * him out again.
 */
import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { Commands } from '#game/net/Commands';
import { actionRequest } from '#game/net/ActionRecords';
import { connectRequest, createRefused, createRoleRequest, LoginAct, loginAccepted, roleRecord } from '#game/net/LoginRecords';
import { type PacketListener, ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import { isFromHere } from '../http/exchange';
import type { SavedPlayer } from '../players/PlayerFile';
import { publisherOf } from '../services/publisher';
import { createRole, type ServiceState } from '../services/services';
import { Player } from './Player';
import { roleOf } from './roleOf';
import { OtherPeer } from './OtherPeer';
import type { World } from './World';

/** Bytes that may wait for a client. */
const MOST_UNREAD = 4 << 20;

/** One connection: first it logs in, then its packets go to the features. */
interface Session {
  /**
   * Empty until `connect` has admitted the client; `take` tells by it who is a mere visitor.
   */
  account: string;
  player: Player | undefined;
}

/** The game's server on the host's own port; pages that watch their sources use the same port under another protocol. */
export class GameServer {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: 1 << 20 });

  constructor(
    http: Server,
    private readonly world: World,
    private readonly state: ServiceState,
  ) {
    http.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      if (!isFromHere(request)) return void socket.destroy();
      // Left open on purpose: another listener on the same HTTP server answers this upgrade, and
      // destroying the socket would cut it off.
      if (request.headers['sec-websocket-protocol']?.startsWith('vite')) return;
      this.sockets.handleUpgrade(request, socket, head, (opened) => this.accept(opened));
    });
  }

  /** All lines close, and everybody has left the game. */
  stop(): void {
    for (const player of this.world.players.values()) this.world.leave(player);
    for (const socket of this.sockets.clients) socket.terminate();
    this.sockets.close();
  }

  private accept(socket: WebSocket): void {
    const session: Session = { account: '', player: undefined };
    const { habits } = this.state;
    const deliver = (message: Uint8Array<ArrayBuffer>): void => {
      // The game may still send while a line is closing; such messages are dropped.
      if (socket.readyState !== socket.OPEN) return;
      // A page that sleeps takes nothing. It comes back by itself.
      if (socket.bufferedAmount > MOST_UNREAD) socket.terminate();
      else socket.send(message);
    };
    // `peer` is declared below, which works because this runs only once a packet arrives.
    const take: PacketListener = (command, body) => this.take(session, peer, socket, command, body);
    const peer: ServerPeer = habits ? new OtherPeer(deliver, take, habits) : new ServerPeer(deliver, take);
    socket.on('message', (message: Buffer) => {
      // Whatever `receive` throws costs this one connection; uncaught in an event listener, it
      // would end the whole process.
      try {
        peer.receive(message);
      } catch (error) {
        console.error(`A connection is closed: ${(error as Error).message}`);
        socket.close();
      }
    });
    // Node throws an `error` event that nobody listens to, so this listener is needed even though
    // it only logs.
    socket.on('error', (error) => console.error(`A connection failed: ${error.message}`));
    socket.on('close', () => session.player && this.world.leave(session.player));
  }

  private take(session: Session, peer: ServerPeer, socket: WebSocket, command: number, body: XByteArray): void {
    const { player } = session;
    if (command === Commands.MSG_CONNECT) return this.connect(session, peer, socket, body);
    if (!player) {
      if (!session.account) {
        for (const { visitors } of this.world.features) {
          // All features share one body, so it is rewound before each: an earlier one may have
          // read it to the end.
          body.pos = 0;
          visitors?.[command]?.(peer, body, this.world);
        }
      } else if (command === Commands.MSG_LOGIN) this.create(session, peer, socket, body);
      return;
    }
    // What was still on its way when he left.
    if (this.world.players.get(player.id) !== player) return;
    const { features } = this.world;
    if (command === Commands.MSG_ACTION) {
      const { action, values } = actionRequest.read(body);
      // Each feature with this action gets the same `values` array, so one that changed it would
      // change it for the next.
      for (const feature of features) feature.actions?.[action]?.(player, values, action);
      return;
    }
    // The search does not stop at the first answer: several features may serve one command.
    for (const feature of features) {
      const answer = feature.commands?.[command];
      if (!answer) continue;
      body.pos = 0;
      answer(player, body, this.world);
    }
  }

  private connect(session: Session, peer: ServerPeer, socket: WebSocket, body: XByteArray): void {
    const { account, verify, serverId } = connectRequest.read(body);
    if (serverId !== this.state.server || !this.state.logins.isAdmitted(account, verify)) {
      console.error(`The account "${account}" did not log in over HTTP before it connected.`);
      socket.close();
      return;
    }
    session.account = account;
    const saved = this.state.players.find(account);
    if (saved) this.welcome(session, peer, socket, saved);
    else peer.write(Commands.MSG_LOGIN, (answer) => answer.writeByte(LoginAct.noRole));
  }

  private create(session: Session, peer: ServerPeer, socket: WebSocket, body: XByteArray): void {
    // This reads the first byte, so the request below starts at the second.
    if (body.readUint8() !== LoginAct.create) return;
    const { name, sex } = createRoleRequest.read(body);
    const refusal = createRole(this.state.players, session.account, name, sex);
    if (refusal) peer.send(Commands.MSG_LOGIN, createRefused, { code: -2, reason: refusal }, LoginAct.refused);
    else this.welcome(session, peer, socket, this.state.players.find(session.account)!);
  }

  private welcome(session: Session, peer: ServerPeer, socket: WebSocket, saved: SavedPlayer): void {
    const { players } = this.state;
    // Whoever logs in again takes the place of his older connection.
    const older = this.world.players.get(saved.id);
    // The older player leaves before the new one joins, as both have the same id. Packets still
    // coming over the old line then fail the identity check in `take`.
    if (older) {
      this.world.leave(older);
      older.disconnect();
    }
    const player = new Player(saved, peer, this.world, players, () => socket.close());
    const launch = this.state.logins.launchOf(session.account);
    // A channel of 0 or none is replaced: platform 3 gives 3000.
    player.launch = { ...launch, channel: launch.channel || 1000 * this.state.platform };
    publisherOf(saved).channel = player.launch.channel;
    session.player = player;
    this.world.join(player);
    // Map 0 marks a role that has never played. The answer is kept because `greet` and the last
    // message both need it.
    const isFirst = saved.map === 0;
    if (isFirst) saved.createdMs = this.world.nowMs;
    // The role goes out before `greet`, since `login` listeners count on the client knowing it.
    peer.send(Commands.MSG_LOGIN, roleRecord, roleOf(saved), LoginAct.role);
    peer.tick(this.world.nowMs);
    this.world.greet(player, isFirst);
    peer.send(Commands.MSG_LOGIN, loginAccepted, { firstLogin: isFirst }, LoginAct.accepted);
  }
}
