/*
 * Plays the part of a remote player, from the HTTP login to packets on a WebSocket. The login
 * yields a verify number that the connect request hands back, so the login has to come first, then
 * connect(), then enterMap(), as play() does it. Whatever arrives is unscrambled, cut into packets
 * and kept in one queue; next() searches that queue or sleeps until more comes, and the methods
 * that wait for an answer are built on it. Whatever is sent goes through write(), apart from bytes
 * given straight to sendRaw().
 */
import { WebSocket } from 'ws';
import { AchmLib } from '#game/net/AchmLib';
import { actionAnswer, actionRequest } from '#game/net/ActionRecords';
import { ActionId } from '#game/net/ActionId';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { itemInfoAction, type ItemInfo } from '#game/net/ItemRecords';
import { connectRequest, LoginAct, roleRecord } from '#game/net/LoginRecords';
import { HEADER_LENGTH, RECEIVING, SENDING, writeHead, writeLength } from '#game/net/protocol';
import { protocolKeys } from '#game/net/protocolKeys';
import type { Field, ValueOf } from '#game/net/record';
import { ActorKind, monsterInView, playerInView, roleAttributes, walkAnswer, walkRequest } from '#game/net/WorldRecords';
import { XByteArray } from '#game/net/XByteArray';
import type { launchParameters } from '#sandbox/services/services';

interface Packet {
  command: number;
  body: XByteArray;
}

/** A bare client for tests of the host: logs in over HTTP, then speaks the game's protocol over a real socket. */
export class TestClient {
  /**
   * The login's own result. play() takes -20 as the sign that a role must be created, and
   * createRole() leaves this field as it was.
   */
  code = 0;
  verify = 0;
  /** Of the game server that the login has named. */
  port = 0;
  role = roleRecord.zero;
  /**
   * As the map answered on entering; walk() does not change it.
   */
  place = { column: 0, row: 0 };
  /**
   * Resolved until connect() replaces it, so a next() with nothing queued before then fails at
   * once instead of waiting forever.
   */
  closed: Promise<void> = Promise.resolve();
  private socket!: WebSocket;
  private readonly scrambler = new AchmLib(protocolKeys.seeds);
  private readonly packets: Packet[] = [];
  private readonly waiting = new Set<() => void>();

  private constructor(
    private readonly url: string,
    private readonly parameters: ReturnType<typeof launchParameters>,
  ) {}

  /** The HTTP login. `page`: the code that a page draws for itself. */
  static async open(url: string, account: string, reconnect = 0, page = 1): Promise<TestClient> {
    const launch = await fetch(`${url}/host/launch.json?account=${encodeURIComponent(account)}`);
    const client = new TestClient(url, (await launch.json()) as ReturnType<typeof launchParameters>);
    await client.login(reconnect, page);
    return client;
  }

  /** A player on a map, with a new role if the account has none. */
  static async play(url: string, account: string): Promise<TestClient> {
    const client = await TestClient.open(url, account);
    if (client.code === -20) await client.createRole(`Đạo hữu ${account}`, 1);
    await client.connect();
    await client.enterMap();
    return client;
  }

  async createRole(rolename: string, sex: number): Promise<number> {
    const answer = await this.post('creaturl', { rolename, profession: 1, sex, invate: '' });
    return Number(/<code>(-?\d+)/.exec(answer)![1]);
  }

  async connect(connectType = 0): Promise<void> {
    this.socket = new WebSocket(this.url.replace('http', 'ws'));
    this.closed = new Promise((done) => this.socket.once('close', () => done()));
    this.socket.on('message', (message: Buffer) => this.take(message));
    await new Promise((done, fail) => this.socket.once('open', done).once('error', fail));
    this.send(Commands.MSG_CONNECT, connectRequest, {
      reserved: 0,
      verify: this.verify,
      account: String(this.parameters.accountId),
      serverId: Number(this.parameters.server),
      platform: Number(this.parameters.platform),
      connectType,
    });
    // Has to follow the connect request. That packet was already scrambled with the first keys
    // inside send(), and only later ones fall under the changed key.
    this.scrambler.encryptChangeCode(protocolKeys.rekey, SENDING);
    this.role = await this.next(Commands.MSG_LOGIN, (body) => (body.readUint8() === LoginAct.role ? roleRecord.read(body) : undefined));
    // A false has to become undefined, because next() accepts any other value as found. This waits
    // for a packet after the role's: one that came earlier would have been dropped while the role
    // was sought.
    await this.next(Commands.MSG_LOGIN, (body) => body.readUint8() === LoginAct.accepted || undefined);
  }

  async enterMap(): Promise<ValueOf<typeof actionAnswer>> {
    this.act(ActionId.enterMap, this.role.id);
    const entered = await this.answer(ActionId.enterMap);
    this.place = { column: entered.param3, row: entered.param4 };
    return entered;
  }

  act(action: number, ...values: number[]): void {
    this.send(Commands.MSG_ACTION, actionRequest, { action, values });
  }

  walk(column: number, row: number): void {
    this.send(Commands.MSG_WALK, walkRequest, { roleId: this.role.id, column, row, direction: 0, updateMode: 2, reserved: 0 });
  }

  /** The next answer under this action, from anybody or about one actor. */
  answer(action: number, userID?: number): Promise<ValueOf<typeof actionAnswer>> {
    return this.next(Commands.MSG_ACTION, (body) => {
      const answer = actionAnswer.read(body);
      // Without a userID the answer's own is compared with itself, so anybody's passes.
      return answer.action === action && (userID ?? answer.userID) === answer.userID ? answer : undefined;
    });
  }

  /** Somebody comes into view. */
  seen(id: number): Promise<{ name: string; prof: number; life: number }> {
    return this.next(Commands.MSG_PLAYER, (body) => {
      const kind = body.readUint32();
      // The kind was read only to choose the layout; both layouts start at the beginning of the
      // body again.
      body.pos = 0;
      const actor = kind === ActorKind.player ? playerInView.read(body) : monsterInView.read(body);
      return actor.id === id ? actor : undefined;
    });
  }

  walked(id: number): Promise<ValueOf<typeof walkAnswer>> {
    return this.next(Commands.MSG_WALKEX, (body) => {
      const step = walkAnswer.read(body);
      return step.id === id ? step : undefined;
    });
  }

  /** The first item told of that `take` accepts. */
  item(take: (item: ItemInfo) => boolean): Promise<ItemInfo> {
    return this.next(Commands.MSG_ITEMINFO, (body) => itemInfoAction.read(body).find(take));
  }

  /** The own role's next value of an attribute. */
  attribute(key: number): Promise<number> {
    return this.next(Commands.MSG_ROLEATTRIB, (body) => {
      const { roleId, changes } = roleAttributes.read(body);
      return roleId === this.role.id ? changes.find((change) => change.key === key)?.value : undefined;
    });
  }

  cheat(text: string): void {
    this.send(Commands.MSG_TALK, chatLine, chatLine.make({ message: `/${text}` }));
  }

  send<T>(command: number, layout: Field<T>, values: T): void {
    this.write(command, (packet) => layout.write(packet, values));
  }

  /**
   * The head goes in first, and writeLength() fills in the length once the whole packet is there.
   * Without `fill` the packet is the head and the command alone. Scrambling comes last, over the
   * head too.
   */
  write(command: number, fill?: (packet: XByteArray) => void): void {
    const packet = new XByteArray();
    writeHead(packet);
    packet.writeInt16(command);
    fill?.(packet);
    writeLength(packet, packet.length);
    const bytes = packet.block.slice();
    this.scrambler.scramble(bytes, SENDING, 0, bytes.length);
    this.sendRaw(bytes);
  }

  sendRaw(bytes: Uint8Array): void {
    this.socket.send(bytes);
  }

  close(): void {
    this.socket.close();
  }

  /** The next packet of a command that `read` takes; those before it are dropped. */
  async next<T>(command: number, read: (body: XByteArray) => T | undefined): Promise<T> {
    for (;;) {
      for (let i = 0; i < this.packets.length; i++) {
        if (this.packets[i].command !== command) continue;
        // Only packets of this command leave the queue, others wait for their own reader. Taking
        // one out moves the next into its place, hence the step back of the index.
        const [{ body }] = this.packets.splice(i--, 1);
        body.pos = 0;
        const found = read(body);
        if (found !== undefined) return found;
      }
      // Nothing is awaited between the search and this line, so no packet can slip in unseen.
      const arrived = new Promise<void>((done) => this.waiting.add(done));
      // The search comes first in each round, so packets that came before the close can still be
      // read.
      const closed = this.closed.then(() => {
        throw new Error(`the connection closed before command ${command} came`);
      });
      await Promise.race([arrived, closed]);
    }
  }

  private async login(reconnect: number, page: number): Promise<void> {
    const answer = await this.post('loginUrl', { reconnect, randomcode: page });
    // A code, a verify number and a port must be in the answer, even with a negative code; without
    // one of them the match is null and the login rejects.
    this.code = Number(/<code>(-?\d+)/.exec(answer)![1]);
    this.verify = Number(/verify="(\d+)"/.exec(answer)![1]);
    this.port = Number(/port="(\d+)"/.exec(answer)![1]);
  }

  private async post(service: string, more: Record<string, string | number>): Promise<string> {
    const { platform, server, accountId, adult, time, sign } = this.parameters;
    const fields = Object.entries({ platform, server, username: accountId, adult, time, sign, ...more }).map(([name, value]) => [name, String(value)]);
    const answer = await fetch(String(this.parameters[service]), { method: 'POST', body: new URLSearchParams(fields) });
    return answer.text();
  }

  private take(message: Buffer): void {
    this.scrambler.scramble(message, RECEIVING, 0, message.length);
    // The host sends whole packets.
    for (let at = 0; at < message.length; ) {
      // The length counts the header: packets of 20 and 12 bytes are cut at 0 and 20, and the loop
      // ends at 32. The body is a copy, independent of the socket's buffer.
      const length = message.readInt16LE(at + 2);
      this.packets.push({ command: message.readInt16LE(at + 6), body: new XByteArray(new Uint8Array(message.subarray(at + HEADER_LENGTH, at + length))) });
      at += length;
    }
    // Everybody is woken and searches anew; who still finds nothing registers again. Those
    // searches run after this method has ended, so clearing the set loses nobody.
    for (const done of this.waiting) done();
    this.waiting.clear();
  }
}
