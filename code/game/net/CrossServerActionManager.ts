import { SocketEvents } from '#engine/Socket';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isAsked } from '#game/module/tellIfLate';
import { Commands } from './Commands';
import { CrossServerActionInfo } from './CrossServerActionInfo';
import { batchEnd } from './CrossServerRecords';
import { DataCommand } from './DataCommand';
import { TcpClient } from './TcpClient';
import { XByteArray } from './XByteArray';

const CLOSE_AFTER_MS = 2000;
/** The own server may leave a question for a host unanswered. */
const ASK_AGAIN_MS = 10_000;
const AWAY = 'Không kết nối được máy chủ liên server, hãy thử lại sau';

interface Host {
  client: TcpClient;
  url: string;
  port: number;
  /** Requests that wait for the connection. */
  batches: CrossServerActionInfo[];
}

/**
 * Delivers requests to other game servers: asks the own server for the host, connects to it for the purpose and closes
 * the connection soon after the host has served the batch. What joins a batch is built in a buffer of its own.
 */
export class CrossServerActionManager {
  static readonly MAX_CROSSSERVER_SOCKET = 5;

  /** Requests whose host is not known yet. */
  private readonly byActType = new Map<number, CrossServerActionInfo>();
  private readonly byPlayer = new Map<number, CrossServerActionInfo>();
  /** Connections by address. */
  private readonly hosts = new Map<string, Host>();
  /** Requests for which there are too many connections. */
  private readonly waiting: CrossServerActionInfo[] = [];
  /** Hosts that owe an answer: the timer that closes the connection, -1 before there is one. */
  private readonly closeMarks = new Map<string, number>();
  private readonly ending = new XByteArray();

  sendActTypeForSever(packet: XByteArray, actType: number): void {
    if (this.join(this.byActType, actType, packet)) Logics.crossServerLogic.toQueryServerbyActType(actType);
  }

  sendByPlayerID(packet: XByteArray, playerId: number): void {
    if (this.join(this.byPlayer, playerId, packet)) Logics.crossServerLogic.toQueryServerUrlandPortbyPlayerID(playerId);
  }

  onActTypeForSever(url: string, port: number, actType: number): void {
    this.onHostKnown(this.byActType, actType, url, port);
  }

  onUrlandPortbyPlayerID(url: string, port: number, playerId: number): void {
    this.onHostKnown(this.byPlayer, playerId, url, port);
  }

  /** A host has served a batch: its connection closes in a while unless it serves another. */
  delayclose(url: string, port: number): void {
    const key = address(url, port);
    const mark = this.closeMarks.get(key);
    if (mark === undefined) return;
    Common.timMgr.clearTask(mark);
    this.closeMarks.set(key, Common.timMgr.setTimeout(this, this.close, CLOSE_AFTER_MS, url, port));
  }

  close(url: string, port: number): void {
    const key = address(url, port);
    Common.timMgr.clearTask(this.closeMarks.get(key) ?? -1);
    this.closeMarks.delete(key);
    const host = this.hosts.get(key);
    if (host) {
      host.client.offAllCaller(this);
      host.client.close();
      this.hosts.delete(key);
      Game.trace(`[CrossServer Action][DEL][path:${url}:${port}][Count:${this.hosts.size}]`);
    }
    this.startWaiting();
  }

  clearCrossServerMsg(): void {
    this.byActType.clear();
    this.byPlayer.clear();
  }

  /** Tells whether the host of the packet's batch must be asked for: the batch is new, or has waited for an answer too long. */
  private join(batches: Map<number, CrossServerActionInfo>, key: number, packet: XByteArray): boolean {
    const known = batches.get(key);
    const batch = known ?? new CrossServerActionInfo();
    batch.bins.push(packet);
    batches.set(key, batch);
    const now = performance.now();
    if (known && now - known.askedAtMs < ASK_AGAIN_MS) return false;
    batch.askedAtMs = now;
    return true;
  }

  private onHostKnown(batches: Map<number, CrossServerActionInfo>, key: number, url: string, port: number): void {
    const batch = batches.get(key);
    if (!batch) return;
    batches.delete(key);
    batch.url = url;
    batch.port = port;
    if (isOwnServer(url, port)) {
      for (const packet of batch.bins) Game.server.sendQueue(packet);
    } else {
      this.deliver(batch);
    }
  }

  private deliver(batch: CrossServerActionInfo): void {
    const key = address(batch.url, batch.port);
    if (!this.hosts.has(key) && this.hosts.size >= CrossServerActionManager.MAX_CROSSSERVER_SOCKET) {
      this.waiting.push(batch);
      return;
    }
    const host = this.hosts.get(key) ?? this.connect(key, batch);
    host.batches.push(batch);
    if (host.client.connected) this.flush(host);
  }

  private connect(key: string, { url, port }: CrossServerActionInfo): Host {
    const client = new TcpClient(Game.commander, new DataCommand(), true);
    const host: Host = { client, url, port, batches: [] };
    this.hosts.set(key, host);
    Game.trace(`[CrossServer Action][ADD][path:${url}:${port}][Count:${this.hosts.size}]`);
    client.on(SocketEvents.close, this, this.onLost, [host, '[Close]']);
    client.on(SocketEvents.error, this, this.onLost, [host, '[Error]']);
    client.on(SocketEvents.open, this, this.flush, [host]);
    client.connectServer(url, port);
    return host;
  }

  private flush(host: Host): void {
    const { client, url, port } = host;
    const key = address(url, port);
    for (const batch of host.batches.splice(0)) {
      for (const packet of batch.bins) client.sendQueue(packet);
      // Open until this batch is served too.
      Common.timMgr.clearTask(this.closeMarks.get(key) ?? -1);
      this.closeMarks.set(key, -1);
      const ending = TcpClient.buildProto(this.ending);
      ending.writeInt16(Commands.MSG_CROSSSERVER_UTILACTION);
      batchEnd.write(ending, { act: 1, playerId: Game.player.id, port, reserved: 0, reserved2: 0, url });
      client.sendQueue(ending);
      client.sendLoop();
    }
  }

  /** The host is gone, with all that waited for it. */
  private onLost(host: Host, what: string): void {
    const key = address(host.url, host.port);
    Game.trace(`[CrossServer Action]${what}:`, key);
    if (this.hosts.get(key) !== host) return;
    if (host.batches.length) {
      console.warn(
        `no line to ${host.url}:${host.port}, a server for play across servers: what was asked there is lost. Does it stand in the policy's "connect-src", and speak TLS?`,
      );
      if (isAsked()) Logics.messageLogic.showSystemTips(AWAY);
    }
    host.client.offAllCaller(this);
    this.hosts.delete(key);
    Common.timMgr.clearTask(this.closeMarks.get(key) ?? -1);
    this.closeMarks.delete(key);
    Game.trace('[CrossServer Action][DEL]', key, this.hosts.size);
    this.startWaiting();
  }

  private startWaiting(): void {
    const batch = this.waiting.shift();
    if (batch) this.deliver(batch);
  }
}

function address(url: string, port: number): string {
  return `ws://${url}:${port}`;
}

function isOwnServer(url: string, port: number): boolean {
  const { isRemoted, remotehost, remoteport, host, port: ownPort } = Game.webParam;
  return isRemoted ? url === remotehost && port === Number(remoteport) : url === host && port === Number(ownPort);
}
