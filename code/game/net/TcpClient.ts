import { deviceTime } from '#core/ServerClock';
import { CommonPool } from '#core/CommonPool';
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Socket, SocketEvents } from '#engine/Socket';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { AchmLib } from './AchmLib';
import { ClientControlActionEnum } from './clientTexts';
import type { AnyHandler, Commander } from './Commander';
import { Commands } from './Commands';
import type { DataCommand } from './DataCommand';
import { connectRequest } from './LoginRecords';
import { letOut, onAnswer } from './once';
import { Package } from './Package';
import { CONNECT_LENGTH, HEADER_LENGTH, MAX_RECEIVED, MAX_SENT, RECEIVING, SENDING, writeHead, writeLength } from './protocol';
import { protocolKeysOf } from './protocolKeys';
import { XByteArray } from './XByteArray';

/** How far the connection has come; the reconnect cover tries again at 3 and 4. */
export const SocketStatus = { connecting: 1, open: 2, failed: 3, closed: 4 } as const;

/** A server that does not even take the connection is given up after this time. */
const CONNECT_MS = 30_000;
/** How a server ends a line that it wants no more; others tell that it goes away itself, or that the line broke. */
const NORMAL = 1000;
const NO_REASON = 1005;
/** Above so many waiting bytes the send loop is not waited for. */
const FLUSH_AT = 1024;
const SEND_LOOP_MS = 10;
/**
 * A quiet server is no dead one: after so many seconds of silence it is asked something that it always answers. While nothing
 * comes the player reads why nothing happens, and after half a minute the line has died, though nobody has closed it.
 */
const ASK_S = 10;
const UNUSUAL_S = 15;
const SILENCE_S = 30;
/** A server may go on telling the time and let nobody in: who has asked for that, for a new role or for his first map, waits so long. */
const ENTRY_S = 30;
const CHECK = 'does it know the account, the "verify" of its login, and the same "protocolKeys"?';
/** At least so many ms between two looks at the line mean that the device has slept. */
const SLEPT_MS = 15_000;
/** Then the server is asked at once and has so many seconds. */
const AWAKE_S = 8;
/** What a pause may hold back. Beyond it the client is too far behind, and all that waited is dropped. */
const MOST_PAUSED = 5000;
/** Messages are taken in slices of this size, so that the buffer need not grow with them. */
const SLICE = 16384;

/**
 * The connection to a game server, good for one connection. Received messages are unscrambled and cut into packets,
 * which go to their command handlers or wait while `paused`; requests gather and leave together every 10 ms.
 */
export class TcpClient extends Socket {
  socketStatus = 0;
  /** The server has ended it in due form: that is no broken line, and no server that goes away. */
  isSentAway = false;

  private host = '';
  private port = 0;
  private login: ReturnType<typeof connectRequest.make> | null = null;
  private closing = false;
  private isLost = false;
  private hasHeard = false;
  private sendTask = -1;
  private watchTask = -1;
  private connectTask = -1;
  /** Seconds since the server was heard; those in which the device slept do not count. */
  private silence = 0;
  /** Seconds in which the server has owed the player the next step of his way to the first map. */
  private outside = 0;
  /** By the device's clock: others may stand still while it sleeps. */
  private watchedAt = Infinity;
  /** Seconds that are left for the server to be heard after a sleep. */
  private grace = Infinity;

  private readonly keys = protocolKeysOf(Game.webParam.protocolKeys);
  private readonly scrambler = new AchmLib(this.keys.seeds);
  private readonly pending = new XByteArray();
  private readonly tick = new XByteArray();

  // Received bytes not yet cut into packets. Their place in the stream and in the buffer agree mod 8: the scrambler
  // then takes eight bytes at a time.
  private readonly stream = new Uint8Array(SLICE + MAX_RECEIVED + 8);
  private readonly streamView = new DataView(this.stream.buffer);
  private start = 0;
  private end = 0;
  private command = 0;

  /** The busiest commands by number. */
  private readonly routes: (Route | undefined)[];
  private readonly packages = new CommonPool(Package, 5, 10, 5);
  private readonly buffers = new CommonPool(XByteArray, 5, 10, 5);

  private isPaused = false;
  private draining = false;
  private waiting: Package[] = [];
  /** How many of them have been handed on in the present drain. */
  private drained = 0;
  private lostCount = 0;

  /** A cross-server connection does not log in and tells nobody of its end but who listens to its socket. */
  constructor(
    private readonly commander: Commander,
    private readonly filter: DataCommand | null,
    private readonly cross = false,
  ) {
    super();
    commander.initCommands();
    const busiest = commander.getUnclearCommand();
    this.routes = listOf(Math.max(...busiest) + 1, () => undefined);
    for (const command of busiest) this.routes[command] = { isFiltered: filtered.includes(command), pack: null, handler: undefined, execute: undefined };
    this.on(SocketEvents.open, this, this.onOpen);
    this.on(SocketEvents.message, this, this.onMessage);
    this.on(SocketEvents.close, this, this.onClosed);
    this.on(SocketEvents.error, this, this.onError);
  }

  /** A packet buffer of one's own, for a packet that may wait. The command comes next, then the body. */
  static createPack(): XByteArray {
    return TcpClient.buildProto(new XByteArray());
  }

  /** The shared packet buffer, for a packet that is queued at once. */
  static buildPack(): XByteArray {
    shared.clear();
    return TcpClient.buildProto(shared);
  }

  /** Begins a packet anew in a buffer that is kept for it. */
  static buildProto(buffer: XByteArray): XByteArray {
    writeHead(buffer);
    return buffer;
  }

  /** Whether the connection is secure is a matter of the launch parameters alone, for other servers too. */
  connectServer(
    host: string, port: number | string, account = '', verify: number | string = 0, serverId: number | string = 0,
    platform: number | string = 0, connectType = 0, _secure?: boolean,
  ): void {
    this.host = host;
    this.port = Number(port);
    this.login = account === '' ? null : connectRequest.make({
      account, verify: Number(verify), serverId: Number(serverId), platform: Number(platform), connectType,
    });
    this.socketStatus = SocketStatus.connecting;
    Game.trace(`connect server(IP:${host}  PORT:${port})`);
    this.track(100018, 'socket 开始链接', `connect server(IP:${host}port = ${port}    isCross:${this.cross}`);
    this.connectTask = Common.timMgr.setTimeout(this, () => super.close(), CONNECT_MS);
    this.connect(host, this.port, Boolean(Game.webParam.wss));
  }

  // ---- sending

  /** Frames a packet and lets it wait for the send loop. Without `needClear` the buffer stays as it is, to be sent again. */
  sendQueue(packet: XByteArray, needClear = true, length = 0): void {
    const count = length || packet.length;
    if (count > MAX_SENT) {
      console.error(`a packet of ${count} bytes cannot be sent`);
    } else if (this.connected) {
      if (packet.actLength >= 0 && packet.actLength !== packet.length) {
        Game.trace('TCPError数据长度错误:', packet.length, packet.actLength);
        this.track(100015, 'TCPError', '数据长度错误', `${packet.length}${packet.actLength}   isCross:${this.cross}`);
      }
      writeLength(packet, count);
      if (letOut(packet.storage.subarray(0, count))) this.pending.append(packet.storage, 0, count);
    }
    if (needClear) packet.clear();
    if (this.pending.length > FLUSH_AT) this.sendLoop();
  }

  /** Sends all that waits as one message. */
  sendLoop(): void {
    const { pending } = this;
    if (pending.length === 0 || !this.connected) return;
    this.scrambler.doEncrypt(pending, SENDING, pending.length);
    this.send(pending.block);
    pending.clear();
  }

  private onOpen(): void {
    Common.timMgr.clearTask(this.connectTask);
    if (this.closing) {
      // Nobody wants it any more; the server must not take it for a login.
      super.close();
      return;
    }
    this.socketStatus = SocketStatus.open;
    Game.trace(`connect server success(IP:${this.host}  PORT:${this.port})`);
    this.track(100017, 'socket 链接成功', `connect server success(IP:${this.host}  PORT:${this.port})`, ` isCross:${this.cross}`);
    if (this.login) this.greet(this.login);
    if (this.sendTask < 0) this.sendTask = Common.timMgr.setInterval(this, this.sendLoop, SEND_LOOP_MS);
    if (this.watchTask >= 0 || this.cross) return;
    this.watchTask = Common.timMgr.setInterval(this, this.watch, 1000);
    stage.on(Events.offline, this, this.onOffline);
    stage.on(Events.online, this, this.onOnline);
  }

  /** The server owes the player an answer: nothing goes on. */
  get isSilent(): boolean { return this.connected && this.silence >= UNUSUAL_S; }

  /** The device has no network. Often it has soon found another, and the line may still live. */
  private onOffline(): void {
    this.silence = Math.max(this.silence, UNUSUAL_S - 1);
    this.watch();
    this.ask();
  }

  /** As after a sleep: whether the line has outlived it the server tells, or nobody. */
  private onOnline(): void {
    this.watchedAt = -Infinity;
    this.watch();
  }

  private watch(): void {
    const now = deviceTime();
    const hasSlept = now - this.watchedAt > SLEPT_MS;
    this.watchedAt = now;
    // While the player chooses a name, the server has nothing to say.
    if (Logics.creatRoleLogic.isIdle) {
      this.outside = 0;
      return;
    }
    this.silence += 1;
    this.outside = Game.enterMapOk || this.isPaused ? 0 : this.outside + 1;
    this.grace = hasSlept ? AWAKE_S : this.grace - 1;
    // After a sleep twice: the first answer cannot be told from what has lain in the device since before it.
    if (this.silence === ASK_S || hasSlept || this.grace === AWAKE_S - 2) this.ask();
    if (this.silence === UNUSUAL_S) Logics.errorLogic.tellSilence();
    if (this.outside === ENTRY_S) console.warn(`the game server ${this.host}:${this.port} has let nobody in for ${ENTRY_S} s: ${CHECK}`);
    else if (this.grace > 0 && this.silence < SILENCE_S) return;
    Game.trace(`the server has been silent for ${this.silence} s`);
    this.close();
    // The browser would first wait for the other end's farewell.
    this.tellLoss('Disconnect');
  }

  /** From the server's yes to the login on: while the first map loads, its answers wait, but they are heard. */
  private ask(): void {
    if (!Game.loginOK && !this.isPaused) return;
    // Not every server answers for a text that was never kept.
    Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_SHENGDIANMOSHI);
    Logics.daBaoBiLogic.askFirsts();
  }

  /** The login goes out alone; from then on this direction has another key. */
  private greet(login: NonNullable<TcpClient['login']>): void {
    const packet = TcpClient.buildPack();
    packet.writeInt16(Commands.MSG_CONNECT);
    connectRequest.write(packet, login);
    writeLength(packet, CONNECT_LENGTH);
    this.scrambler.doEncrypt(packet, SENDING, CONNECT_LENGTH);
    this.send(packet.block);
    packet.clear();
    this.scrambler.encryptChangeCode(this.keys.rekey, SENDING);
  }

  // ---- receiving

  private onMessage(message: Uint8Array): void {
    this.silence = 0;
    this.hasHeard = true;
    if (this.grace < AWAKE_S) this.grace = Infinity;
    for (let at = 0; at < message.length && !this.closing; at += SLICE) {
      this.take(at === 0 && message.length <= SLICE ? message : message.subarray(at, at + SLICE));
    }
  }

  /** Adds a slice to what is held of the last one, and hands on every packet that is whole. */
  private take(slice: Uint8Array): void {
    const { stream } = this;
    const home = this.start & 7;
    if (this.start !== home) {
      stream.copyWithin(home, this.start, this.end);
      this.end -= this.start - home;
      this.start = home;
    }
    stream.set(slice, this.end);
    this.scrambler.scramble(stream, RECEIVING, this.end, this.end + slice.length);
    this.end += slice.length;
    this.cut();
  }

  private cut(): void {
    const view = this.streamView;
    const { end } = this;
    while (end - this.start >= HEADER_LENGTH) {
      const at = this.start;
      // Tag and length, then version and command, two at a time.
      const tagLength = view.getInt32(at, true);
      const versionCommand = view.getInt32(at + 4, true);
      const length = tagLength >> 16;
      const command = versionCommand >> 16;
      this.command = command;
      if ((tagLength & 0xffff) !== 0 || (versionCommand & 0x8000) !== 0 || length < HEADER_LENGTH || length > MAX_RECEIVED) {
        Game.trace('#### illegal pack ####pacj length', length, this.cross);
        this.start = end;
        this.close();
        return;
      }
      if (command === Commands.MSG_TICK) {
        // Four bytes follow, whatever the length says.
        if (end - at < HEADER_LENGTH + 4) return;
        this.start = at + HEADER_LENGTH + 4;
        this.onTick(view.getUint32(at + HEADER_LENGTH, true));
        continue;
      }
      if (end - at < length) return;
      this.start = at + length;
      onAnswer(command);
      if (length > HEADER_LENGTH) this.receive(command, at + HEADER_LENGTH, length - HEADER_LENGTH);
    }
  }

  /** The busiest commands take a short way: no copy, no pool, nothing new. */
  private receive(command: number, at: number, count: number): void {
    const { stream, streamView } = this;
    const route = this.routes[command];
    if (this.isPaused || route === undefined) {
      const body = this.buffers.request();
      body.show(stream, streamView, at, count);
      this.enqueue(body, command);
      return;
    }
    const pack = (route.pack ??= this.wrap(this.buffers.request(), command));
    const body = pack.data!;
    body.show(stream, streamView, at, count);
    try {
      if (route.isFiltered && this.filter !== null && this.filter.execute(command, body)) return;
      body.pos = 0;
      const handler = this.commander.appoint(pack);
      if (handler !== route.handler) {
        route.handler = handler;
        route.execute = handler?.execute;
      }
      if (route.execute) route.execute.call(handler, command, body);
    } catch (error) {
      report(command, error);
    }
  }

  /** The package whose buffer takes every packet of a busy command; none before its first. */
  getRecvPack(command: number): Package | undefined {
    return this.routes[command]?.pack ?? undefined;
  }

  /** Hands one body on: past the filter to its handler, or into the pause queue. */
  enqueue(body: XByteArray, command = this.command): void {
    if (this.filter !== null && this.routes[command]?.isFiltered && this.isConsumed(this.filter, command, body)) this.giveBack(body, command);
    else if (this.isPaused) this.hold(body, command);
    else this.dispatch(body, command);
  }

  private isConsumed(filter: DataCommand, command: number, body: XByteArray): boolean {
    try {
      return filter.execute(command, body);
    } catch (error) {
      report(command, error);
      return true;
    } finally {
      body.pos = 0;
    }
  }

  private dispatch(body: XByteArray, command: number): void {
    const route = this.routes[command];
    if (route?.pack?.data === body) {
      this.execute(route.pack);
      return;
    }
    const pack = this.wrap(body, command);
    this.execute(pack);
    // The first buffer of a busy command stays with it.
    if (route && route.pack === null) route.pack = pack;
    else this.release(pack);
  }

  /** An error costs this one packet: what follows it in the stream must be read in any case. */
  private execute(pack: Package): void {
    const body = pack.data!;
    body.pos = 0;
    try {
      this.commander.appoint(pack)?.execute(pack.command, body);
    } catch (error) {
      report(pack.command, error);
    }
  }

  private wrap(body: XByteArray, command: number): Package {
    const pack = this.packages.request();
    pack.command = command;
    pack.data = body;
    return pack;
  }

  private release(pack: Package): void {
    const body = pack.data!;
    pack.clear();
    this.packages.release(pack);
    body.clear();
    this.buffers.release(body);
  }

  private giveBack(body: XByteArray, command: number): void {
    if (this.routes[command]?.pack?.data === body) return;
    body.clear();
    this.buffers.release(body);
  }

  private onTick(seconds: number): void {
    const { timMgr } = Common;
    timMgr.serverTime = seconds * 1000;
    Game.trace('Time synchronized[TICK],', new Date(seconds * 1000).toString(), this.cross);
    const { tick } = this;
    TcpClient.buildProto(tick);
    tick.writeInt16(Commands.MSG_TICK);
    tick.writeUint32(deviceTime());
    this.sendQueue(tick);
  }

  // ---- the pause

  get paused(): boolean {
    return this.isPaused;
  }

  /** While true, packets wait in order; ticks are still answered. Set to false, it hands on what waited. */
  set paused(value: boolean) {
    this.isPaused = value;
    if (!value && !this.draining) this.drain();
  }

  private hold(body: XByteArray, command: number): void {
    if (this.lostCount > 0 || this.waiting.length - this.drained >= MOST_PAUSED) {
      // The end of the pause would drop them all, so none need be kept.
      this.lostCount += this.waiting.length - this.drained + 1;
      for (const pack of this.waiting.splice(this.drained)) this.release(pack);
      this.giveBack(body, command);
      return;
    }
    // It waits in a buffer of its own: the one it came in takes other packets before it is read.
    const copy = this.buffers.request();
    copy.append(body.storage, 0, body.actLength < 0 ? body.length : body.actLength);
    copy.pos = 0;
    this.giveBack(body, command);
    const pack = this.wrap(copy, command);
    this.waiting.push(pack);
  }

  private drain(): void {
    if (this.lostCount > 0) {
      console.warn(`the client fell behind: ${this.lostCount} packets dropped`);
      this.lostCount = 0;
      // The player's own things may have been among them: whoever logs in again is told everything anew.
      Common.timMgr.setTimeout(this, () => {
        this.close();
        this.tellLoss('IOError');
      }, 1);
      return;
    }
    this.draining = true;
    const { waiting } = this;
    // A handler may begin another pause; what is left then stays ahead of all that comes later.
    while (this.drained < waiting.length && !this.isPaused) {
      const pack = waiting[this.drained++];
      pack.hasRead = true;
      this.execute(pack);
      this.release(pack);
    }
    waiting.splice(0, this.drained);
    this.drained = 0;
    this.draining = false;
  }

  // ---- the end

  override close(): void {
    this.socketStatus = SocketStatus.closed;
    this.track(100019, 'socket链接主动断开', `    isCross:${this.cross}`);
    this.closing = true;
    this.stopSending();
    if (this.connected) super.close();
  }

  private onClosed(event: { wasClean?: boolean; code?: number } | undefined): void {
    if (this.login && this.socketStatus === SocketStatus.open && !this.hasHeard) {
      // Who runs the servers finds nothing else of it.
      console.warn(`the game server ${this.host}:${this.port} ended the line without an answer: ${CHECK}`);
    }
    this.socketStatus = SocketStatus.closed;
    this.isSentAway ||= !this.closing && event?.wasClean === true && (event.code === NORMAL || event.code === NO_REASON);
    Game.trace('server onClosed:', event);
    this.track(100019, 'socket链接断开', `    isCross:${this.cross}`);
    this.forget();
    this.stopSending();
    this.tellLoss('Disconnect');
  }

  private onError(error: unknown): void {
    Game.trace('TCPClient onError', error);
    this.track(100016, 'socket链接失败', 'TCPClient onError', `IOError:${error}host = ${this.host}port = ${this.port}    isCross:${this.cross}`);
    this.socketStatus = SocketStatus.failed;
    // A connection that stood reports its close next.
    if (this.connected) return;
    this.forget();
    this.tellLoss('IOError');
  }

  /** Once. A connection that has been replaced ends without a word: the game would take it for the loss of the new one. */
  private tellLoss(cause: 'Disconnect' | 'IOError'): void {
    if (this.isLost || this.cross || (Game.server && Game.server !== this)) return;
    this.isLost = true;
    Common.evtMgr.dispatch(ModuleEvent.systemEVTFatalError, cause);
  }

  private forget(): void {
    this.pending.clear();
    this.start = this.end;
  }

  private stopSending(): void {
    Common.timMgr.clearTask(this.connectTask);
    Common.timMgr.clearTask(this.sendTask);
    Common.timMgr.clearTask(this.watchTask);
    stage.offAllCaller(this);
    this.sendTask = this.watchTask = -1;
  }

  private track(event: number, action: string, label: string, value?: string): void {
    Common.trackMgr.trackEvent(event, action, label, value);
  }
}

const shared = new XByteArray();

interface Route {
  /** The filter looks at it before anybody else. */
  isFiltered: boolean;
  /** The one package of all its packets. */
  pack: Package | null;
  handler: AnyHandler | undefined;
  execute: AnyHandler['execute'] | undefined;
}

const filtered: readonly number[] = [Commands.MSG_ACTION, Commands.MSG_ROLEATTRIB, Commands.MSG_WALKEX];

function report(command: number, error: unknown): void {
  const name = Object.entries(Commands).find(([, id]) => id === command)?.[0] ?? command;
  console.error(`${name} failed`, error);
}
