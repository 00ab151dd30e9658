/*
 * Runs the client's `TcpClient` against small servers on the loopback address, so framing,
 * scrambling and connection handling are tested together over real sockets. A test starts servers
 * with `serve`, logs in with `connect`, and waits with `until` for what a server got or what the
 * client shows. Packets are compared as `command:first byte`. `Game`, `Common` and `servers` are
 * shared state, so the client is closed and the servers are stopped after each test.
 */
import '#engine/nodeSocket';
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocketServer } from 'ws';
import { frames } from '#engine/frames';
import { Socket } from '#engine/Socket';
import { stage } from '#engine/Stage';
import { pass, runFrames } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Commands } from './Commands';
import { CrossServerAct, batchEnd, hostAnswer, hostByActType } from './CrossServerRecords';
import { DataCommand } from './DataCommand';
import { LoginAct, connectRequest, loginAccepted, roleRecord } from './LoginRecords';
import { type PacketListener, ServerPeer } from './ServerPeer';
import { TcpClient } from './TcpClient';
import { setLogic, testConnection } from './testClient';

/** A small game server on a port of its own; notes what it gets, as command and first byte. */
class SmallServer {
  readonly got: string[] = [];
  readonly peers: ServerPeer[] = [];
  closed = 0;
  /**
   * Port 0 lets the system choose a free port, so several servers can run side by side.
   */
  private readonly server = new WebSocketServer({ port: 0, host: '127.0.0.1' });

  constructor(private readonly answer: PacketListener) {
    this.server.on('connection', (socket) => {
      const peer = new ServerPeer((bytes) => socket.send(bytes), (command, body, from) => {
        this.got.push(`${command}:${body.readByte()}`);
        // Reading the first byte moved the position; the answering function must find the body at
        // its start.
        body.pos = 0;
        this.answer(command, body, from);
      });
      this.peers.push(peer);
      socket.on('message', (message: Buffer) => peer.receive(message));
      socket.on('close', () => (this.closed += 1));
    });
  }

  /** The port is known once it listens. */
  async listening(): Promise<this> {
    // The event comes once only, so waiting for it when the server already listens would never
    // end.
    if (!this.server.address()) await once(this.server, 'listening');
    return this;
  }

  get port(): number {
    return (this.server.address() as AddressInfo).port;
  }

  drop(): void {
    // `terminate` cuts the connection without a closing handshake, as a lost line would.
    for (const socket of this.server.clients) socket.terminate();
  }

  stop(): void {
    this.drop();
    this.server.close();
  }
}

let servers: SmallServer[];
beforeAll(() => runFrames());
beforeEach(() => {
  testConnection();
  servers = [];
});
afterEach(() => {
  // Its close must not be heard in the next test.
  Game.server.offAll();
  Game.server.close();
  for (const server of servers) server.stop();
});

/**
 * Registers the server before waiting, so that it is stopped afterwards even if the test fails.
 */
function serve(answer: PacketListener = () => {}): Promise<SmallServer> {
  const server = new SmallServer(answer);
  servers.push(server);
  return server.listening();
}

/**
 * Looks every 5 ms in real time and returns as soon as the condition is truthy. After five seconds
 * it throws, with the source text of the condition in the message.
 */
async function until(what: () => unknown): Promise<void> {
  for (const end = Date.now() + 5000; !what(); ) {
    if (Date.now() > end) throw new Error(`never came: ${what}`);
    await new Promise((go) => setTimeout(go, 5));
  }
}

/**
 * Returns before the connection stands; callers wait for `connected` or for a packet. The client
 * becomes `Game.server`, which is what gets closed after the test. The account name has letters
 * beyond ASCII, to show that text survives the way.
 */
function connect(port: number): TcpClient {
  const client = new TcpClient(Game.commander, new DataCommand());
  Game.server = client;
  Game.webParam.host = '127.0.0.1';
  Game.webParam.port = String(port);
  client.connectServer('127.0.0.1', port, 'người chơi', 99, 1, 2, 0);
  return client;
}

test('a login over a real socket: greeting, role, the way into the map, and the clock', async () => {
  let account = '';
  const server = await serve((command, body, peer) => {
    if (command === Commands.MSG_CONNECT) {
      account = connectRequest.read(body).account;
      peer.tick(1_800_000_000_000);
      // The role goes out before the acceptance, because `initLogin` below needs `Game.player.id`.
      // The id is 2^32 + 3: cut to 32 bits it would arrive as 3.
      peer.send(Commands.MSG_LOGIN, roleRecord, roleRecord.make({ id: 4294967299, playerName: 'Lan' }), LoginAct.role);
      peer.send(Commands.MSG_LOGIN, loginAccepted, { firstLogin: true }, LoginAct.accepted);
    }
  });
  // Without a player from before, the id checked below can only come from the role record.
  Object.assign(Game, { player: undefined });
  setLogic('mainLogic', { initLogin: () => Game.commander.msgAction.enterMap(Game.player.id) });
  // What he had before is his no more unless he is told of it again.
  const told = [vi.spyOn(Logics.itemLogic, 'expectAll'), vi.spyOn(Logics.statusLogic, 'expectAll')];
  connect(server.port);
  await until(() => server.got.some((packet) => packet.startsWith(`${Commands.MSG_ACTION}`)));
  expect(told.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect([account, Game.player.id, Game.firstLogin]).toEqual(['người chơi', 4294967299, true]);
  // Rounded to ten seconds, since the clock runs on after the tick: 1,800,000,000,000 / 10,000 =
  // 180,000,000.
  expect(Math.round(Common.timMgr.serverTime / 10000)).toBe(180_000_000);
  expect(server.got.some((packet) => packet.startsWith(`${Commands.MSG_TICK}`))).toBe(true);
});

test('a line that was opened ahead is taken, unless the server has closed it meanwhile', async () => {
  const server = await serve();
  let line!: WebSocket;
  const { WebSocket: Real } = globalThis;
  // Keeps hold of the socket made last, so the test can see when the client's side has noticed the
  // loss.
  vi.stubGlobal('WebSocket', class extends Real {
    constructor(address: string) {
      super(address);
      line = this;
    }
  });
  // First round: the prepared line is used, so one connection and one greeting. Second round: the
  // prepared one is connection 2 and gets dropped, so the client needs a third, yet only the
  // second greeting arrives.
  for (const [greetings, lines] of [[1, 1], [2, 3]]) {
    Socket.prepare('127.0.0.1', server.port);
    await until(() => server.peers.length === greetings);
    if (greetings === 2) {
      server.drop();
      // Above 1 means closing or closed. Connecting earlier could still find the line seemingly
      // open.
      await until(() => line.readyState > 1);
    }
    const client = connect(server.port);
    await until(() => server.got.length === greetings);
    expect(server.peers).toHaveLength(lines);
    client.offAll();
    client.close();
  }
  vi.unstubAllGlobals();
});

test('what a server says first on a line that was opened ahead is heard', async () => {
  const server = await serve();
  Socket.prepare('127.0.0.1', server.port);
  await until(() => server.peers.length === 1);
  server.peers[0].tick(1_900_000_000_000);
  // Gives the tick time to arrive while no client has taken the line yet.
  await new Promise((go) => setTimeout(go, 50));
  connect(server.port);
  await until(() => server.got.some((packet) => packet.startsWith(`${Commands.MSG_TICK}`)));
  // Each byte that got lost would leave all later ones scrambled.
  server.peers[0].tick(2_000_000_000_000);
  await until(() => Math.round(Common.timMgr.serverTime / 10000) === 200_000_000);
});

test('requests for another server go there in order, and its connection closes when it has served them', async () => {
  const hosts = await Promise.all(Array.from({ length: 6 }, () => serve()));
  // The type needs writing out because the function refers to `own` itself. Its port is read only
  // when a question comes, after `own` is set.
  const own: SmallServer = await serve((command, body, peer) => {
    if (command !== Commands.MSG_CROSSSERVER) return;
    const { actType } = hostByActType.read(body);
    // Type 0 leads to the own server, type n to `hosts[n - 1]`.
    const port = actType === 0 ? own.port : hosts[actType - 1].port;
    peer.send(Commands.MSG_CROSSSERVER, hostAnswer, { act: CrossServerAct.byActType, actType, playerId: 0, port: port, securePort: 1, url: '127.0.0.1' });
  });
  const client = connect(own.port);
  await until(() => client.connected);
  const { crossServerUtilAction } = Game.commander;
  const packet = (act: number) => `${Commands.MSG_CROSSSERVER_UTILACTION}:${act}`;

  // Two for the first host, one for each of the others; five connections are the most at once.
  crossServerUtilAction.toQueryRankFamedData(1, 10);
  // Act 20 for type 1, thus for `hosts[0]`; act 21 joins it in the same batch.
  crossServerUtilAction._sendAction2(20, 1, 2, 1);
  crossServerUtilAction._sendAction2(21, 1, 2, 1);
  for (const actType of [2, 4, 5, 6]) crossServerUtilAction._sendAction2(20 + actType, 0, 0, actType);
  await until(() => hosts.filter((host) => host.got.length >= 2).length === 5);
  // Act 1 closes a batch: one for both requests together, not one behind each.
  expect(hosts[0].got).toEqual([packet(20), packet(21), packet(1)]);
  expect(hosts[2].got).toEqual([packet(7), packet(1)]);
  // Type 6 was asked last and is the sixth host, so it waits for a free connection.
  expect(hosts[5].got).toEqual([]);

  // One more batch for a host that is connected, then its word that all is served.
  crossServerUtilAction._sendAction2(30, 0, 0, 1);
  // Three packets from before, then act 30 and another batch end, over the same connection.
  await until(() => hosts[0].got.length === 5);
  expect(hosts[0].peers.length).toBe(1);
  const { port } = hosts[0];
  const done = { act: 1, playerId: 77, port, reserved: 0, reserved2: 0, url: '127.0.0.1' };
  const closesSoon = vi.spyOn(Common.crossServerActionMgr, 'delayclose');
  const endBatch = () => hosts[0].peers[0].send(Commands.MSG_CROSSSERVER_UTILACTION, batchEnd, done);
  endBatch();
  await until(() => closesSoon.mock.calls.length);

  // What goes there before the end keeps the connection, however long it takes to serve.
  crossServerUtilAction._sendAction2(31, 0, 0, 1);
  // Seven is five plus act 31 and its batch end; act 32 below makes it nine in the same way.
  await until(() => hosts[0].got.length === 7);
  pass(3000);
  crossServerUtilAction._sendAction2(32, 0, 0, 1);
  await until(() => hosts[0].got.length === 9);
  expect(hosts[0].peers.length).toBe(1);
  const servedAt = performance.now();
  endBatch();
  await until(() => hosts[0].closed === 1);
  // The connection closes only some two seconds after the server's word, which leaves time for
  // another request to keep it.
  expect(performance.now() - servedAt).toBeGreaterThan(1900);
  // The closed connection made room: the waiting host now gets its request and the batch end.
  await until(() => hosts[5].got.length === 2);

  // What the own server hosts needs no other connection and no word at the end.
  own.got.length = 0;
  crossServerUtilAction._sendAction2(40, 0, 0, 0);
  await until(() => own.got.includes(packet(40)));
  expect(own.got).not.toContain(packet(1));
  Common.crossServerActionMgr.clearCrossServerMsg();
  // The manager outlives the test, so what it still holds would carry over into the next.
  for (const host of hosts) Common.crossServerActionMgr.close('127.0.0.1', host.port);
});

test('who has pressed something reads that its server cannot be reached, and the console names that', async () => {
  const own: SmallServer = await serve((command, _body, peer) => {
    if (command === Commands.MSG_CROSSSERVER) {
      // Names port 1, where nothing is expected to listen, so the connection fails.
      peer.send(Commands.MSG_CROSSSERVER, hostAnswer, { act: CrossServerAct.byActType, actType: 3, playerId: 0, port: 1, securePort: 1, url: '127.0.0.1' });
    }
  });
  const client = connect(own.port);
  await until(() => client.connected);
  const warned = vi.spyOn(console, 'warn').mockReturnValue();
  const told = vi.fn();
  setLogic('messageLogic', { showSystemTips: told });
  // Makes it look as if something was pressed just now; the message is meant for somebody who did.
  stage.pressedAtMs = frames.time;
  Game.commander.crossServerUtilAction._sendAction2(20, 0, 0, 3);
  await until(() => told.mock.calls.length);
  // One message and one warning, no more. The comma behind the port makes sure that it is exactly
  // 1 and not the beginning of a longer number.
  expect([told.mock.calls, warned.mock.calls]).toEqual([[[expect.stringContaining('liên server')]], [[expect.stringContaining('127.0.0.1:1,')]]]);
});

test('a host that the own server did not name is asked for again, and gets all that waited', async () => {
  // Read at every packet, so the server can begin to answer in the middle of the test.
  let isDeaf = true;
  const own: SmallServer = await serve((command, _body, peer) => {
    if (command !== Commands.MSG_CROSSSERVER || isDeaf) return;
    peer.send(Commands.MSG_CROSSSERVER, hostAnswer, {
      act: CrossServerAct.byActType,
      actType: 3,
      playerId: 0,
      port: own.port,
      securePort: 1,
      url: '127.0.0.1',
    });
  });
  const client = connect(own.port);
  await until(() => client.connected);
  const { crossServerUtilAction } = Game.commander;
  // The colon belongs to the pattern: without it, a longer command number with the same first
  // digits would count too.
  const questions = () => own.got.filter((packet) => packet.startsWith(`${Commands.MSG_CROSSSERVER}:`)).length;
  for (const act of [20, 21]) crossServerUtilAction._sendAction2(act, 0, 0, 3);
  await until(questions);
  pass(10_000);
  // Two requests made one question, and the passing of time alone does not repeat it.
  expect(questions()).toBe(1);
  isDeaf = false;
  // The next request after the ten seconds brings the second question. Its answer releases 20 and
  // 21 ahead of 22, in the order they were made.
  crossServerUtilAction._sendAction2(22, 0, 0, 3);
  await until(() => own.got.includes(`${Commands.MSG_CROSSSERVER_UTILACTION}:22`));
  expect(own.got.filter((packet) => packet.startsWith(`${Commands.MSG_CROSSSERVER_UTILACTION}:`)).map((packet) => packet.split(':')[1])).toEqual([
    '20',
    '21',
    '22',
  ]);
});

test('only the main connection tells the game that it was lost', async () => {
  const lost: unknown[] = [];
  const listen = (cause: unknown) => lost.push(cause);
  Common.evtMgr.listen('systemEVTFatalError', null, listen);
  const server = await serve();
  const client = connect(server.port);
  // A second connection that is not `Game.server`; its loss must stay out of `lost`.
  const other = new TcpClient(Game.commander, null, true);
  other.connectServer('127.0.0.1', server.port);
  await until(() => client.connected && other.connected);
  server.stop();
  // Both must have noticed the loss before counting, or a late second event would be missed.
  await until(() => client.socketStatus === 4 && other.socketStatus === 4);
  expect(lost).toEqual(['Disconnect']);
  // Nobody else can take this port meanwhile.
  const failing = connect(1);
  await until(() => failing.socketStatus === 4);
  // Taken off before the last check, so a failure there leaves no listener behind on the shared
  // event manager.
  Common.evtMgr.cancel('systemEVTFatalError', null, listen);
  expect(lost[1]).toBe('IOError');
});
