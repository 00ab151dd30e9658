import { AchmLib } from '#game/net/AchmLib';
import { HEADER_LENGTH, RECEIVING } from '#game/net/protocol';
import type { Clock, Program } from './Clock';
import type { RunningHost } from './host';

/** How often something goes wrong, from 0 to 1 for each request, connection and packet. */
export interface Weather {
  request: number;
  connect: number;
  packet: number;
  /** Packets that come twice beside those. */
  twice: number;
  /** Packets that the host never sent. */
  lie: number;
}

export const calm: Weather = { request: 0, connect: 0, packet: 0, twice: 0, lie: 0 };

export interface Served {
  status?: number;
  body: string | Uint8Array;
}

/** One running host with its ends of all connections. */
interface HostEnd {
  program: Program;
  running: RunningHost;
  accept: (socket: HostSocket) => void;
}

type Listener = (value?: unknown) => void;

/** What a browser does with a connection that nobody answers. */
const NO_ANSWER_MS = 240_000;
const NO_FAREWELL_MS = 2000;

/** Lies between the page and the host, and makes faults: the same ones for the same seed. */
export class Network {
  weather = calm;
  planned: [about: string, fault: string][] = [];
  host: HostEnd | null = null;
  /** Pages to which the host was misquoted on their present connection. */
  private readonly misled = new Set<Program>();
  /** The same for any line: a page that waits for its map reads late what an earlier one has brought. */
  hasEverLied = false;
  /** What no page should do, whatever befalls it. */
  readonly wrong: string[] = [];
  /** Somebody has asked for a role, and nobody has told yet whether there is one. */
  private isRoleOpen = false;
  private readonly lines = new Set<Line>();

  constructor(
    readonly clock: Clock,
    readonly random: () => number,
    readonly log: (event: string) => void,
    private readonly file: (path: string) => Promise<Served>,
    private readonly origin: string,
  ) {}

  below(limit: number): number {
    return Math.floor(this.random() * limit);
  }

  get hasLied(): boolean {
    return this.misled.size > 0;
  }

  /** What a page was told wrongly holds until it has another connection. */
  mislead(page: Program, isMisled: boolean): void {
    if (isMisled) this.misled.add(page);
    else this.misled.delete(page);
  }

  happens(chance: number): boolean {
    return chance > 0 && this.random() < chance;
  }

  /** What goes wrong with a request or a connection: as planned, once each, or by chance. */
  fault(what: string, chance: number, faults: readonly string[]): string {
    const planned = this.planned.findIndex(([about]) => what.includes(about));
    const fault = planned >= 0 ? this.planned.splice(planned, 1)[0][1] : this.happens(chance) ? faults[this.below(faults.length)] : '';
    if (fault) this.log(`${what}: ${fault}`);
    return fault;
  }

  get latencyMs(): number {
    return 5 + this.below(60);
  }

  /** All connections break; where nobody is told of it, they fall silent. */
  cut(isTold = true): void {
    for (const line of this.lines) if (isTold) line.cut();
    else line.isSilent = true;
  }

  /** The page was closed or loaded anew. */
  left(page: Program): void {
    this.misled.delete(page);
    for (const line of this.lines) if (line.page === page) line.drop();
  }

  // ---- HTTP

  fetchFor(page: Program): (url: string, options?: { body?: unknown; signal?: AbortSignal }) => Promise<unknown> {
    return (url, { body, signal } = {}) =>
      new Promise((done, fail) => {
        const path = url.replace(`${this.origin}/`, '');
        signal?.addEventListener('abort', () => fail(signal.reason as Error));
        const fault = this.fault(path, this.weather.request, requestFaults);
        const refuse = (): void => fail(new TypeError('fetch failed'));
        if (path === 'service/create') {
          if (this.isRoleOpen) this.wrong.push('a role is asked for twice, and nobody has looked whether it is there');
          this.isRoleOpen = true;
        }
        const answer = ({ status = 200, body: given }: Served): void =>
{
          // The answer to a creation or to a login tells it; an unreadable one does not, nor does one that lets nobody in.
          const tells = path === 'service/create' ? '<code>' : path === 'service/login' ? 'host=' : undefined;
          if (tells && String(given).includes(tells)) this.isRoleOpen = false;
          done(response(status, typeof given === 'string' ? new TextEncoder().encode(given) : given));
        };
        page.after(this.latencyMs, () => {
          if (!this.host || fault === 'refused') return refuse();
          if (fault === 'no answer') return void page.after(NO_ANSWER_MS, refuse);
          if (fault === 'status 502') return answer({ status: 502, body: '<html>502 Bad Gateway</html>' });
          if (fault === 'missing') return answer({ status: 404, body: '' });
          if (fault === 'empty') return answer({ body: '' });
          if (fault === 'another page') return answer({ body: '<html><body>Đăng nhập Wi-Fi</body></html>' });
          if (fault.startsWith('code')) return answer({ body: `<r><${fault.replace(' ', '>')}</code><message>Chưa được, xin thử lại</message></r>` });
          if (fault === 'breaks the line') this.cut();
          const { host } = this;
          const served = this.serve(path, body);
          // The form arrives a second time, as browsers do when a kept connection breaks.
          if (fault === 'sent twice') void this.serve(path, body);
          served.then((found) => {
            const late = fault === 'late' ? 1000 + this.below(30_000) : 0;
            page.after(this.latencyMs + late, () => {
              if (fault === 'answer lost' || (host !== this.host && !late)) refuse();
              else if (fault === 'cut short') answer({ ...found, body: found.body.slice(0, this.below(found.body.length)) });
              else answer(found);
            });
          }, refuse);
        });
      });
  }

  private async serve(path: string, body: unknown): Promise<Served> {
    const text = String(body ?? '');
    const form = new URLSearchParams(text.startsWith('{') ? Object.entries(JSON.parse(text) as Record<string, string>) : text);
    return (await this.host!.running.answer(path, form)) ?? this.clock.waitFor(this.file(path));
  }

  // ---- connections

  socketsFor(page: Program): unknown {
    const open = (socket: PageSocket): Line => {
      const line = new Line(this, page, socket);
      this.lines.add(line);
      return line;
    };
    return class extends PageSocket {
      protected readonly line = open(this);
    };
  }

  ended(line: Line): void {
    this.lines.delete(line);
  }
}

const connectFaults = ['refused', 'no answer', 'silent'];
const requestFaults = ['refused', 'no answer', 'status 502', 'missing', 'empty', 'another page', 'late', 'answer lost', 'sent twice', 'cut short'];

function response(status: number, bytes: Uint8Array): unknown {
  const text = async (): Promise<string> => new TextDecoder().decode(bytes);
  return {
    ok: status === 200, status, body: null, headers: new Headers(), text,
    json: async () => JSON.parse(await text()) as unknown,
    arrayBuffer: async () => bytes.slice().buffer,
  };
}

/** The browser's socket. */
abstract class PageSocket {
  binaryType = '';
  readyState = 0;
  onopen: Listener | null = null;
  onmessage: Listener | null = null;
  onerror: Listener | null = null;
  onclose: Listener | null = null;
  protected abstract readonly line: Line;

  send(bytes: Uint8Array): void {
    if (this.readyState === 1) this.line.toHost(bytes.slice());
  }

  close(): void {
    if (this.readyState > 1) return;
    this.readyState = 2;
    this.line.leave();
  }
}

/** The host's end. */
export interface HostSocket {
  readonly OPEN: 1;
  readyState: number;
  on(event: string, listener: Listener): void;
  send(bytes: Uint8Array): void;
  close(): void;
  terminate(): void;
}

/** One connection with all that travels on it, in order both ways. */
class Line {
  /** Nothing arrives any more, and nobody is told. */
  isSilent = false;
  private hostSocket: HostSocket | null = null;
  private readonly hostListeners: Record<string, Listener> = {};
  private host: HostEnd | null = null;
  private isOver = false;
  private arrivesAt = { host: 0, page: 0 };
  // What the host says is opened here and closed again, so that packets can be lost, doubled or made up.
  private readonly opener = new AchmLib();
  private readonly closer = new AchmLib();
  private readonly said: Uint8Array[] = [];

  constructor(private readonly network: Network, readonly page: Program, private readonly socket: PageSocket) {
    const fault = network.fault('connection', network.weather.connect, connectFaults);
    page.after(network.latencyMs, () => {
      if (fault === 'no answer') page.after(NO_ANSWER_MS, () => this.fail());
      else if (!network.host || fault === 'refused') this.fail();
      else {
        if (socket.readyState !== 0) return this.end();
        network.mislead(page, false);
        this.isSilent = fault === 'silent';
        this.connect(network.host);
      }
    });
  }

  private connect(host: HostEnd): void {
    this.host = host;
    const end = (): void => {
      if (this.hostSocket!.readyState === 3) return;
      this.hostSocket!.readyState = 3;
      host.program.after(0, () => this.hostListeners.close?.());
      this.arrive('page', () => this.end());
    };
    this.hostSocket = {
      OPEN: 1,
      readyState: 1,
      on: (event, listener) => {
        this.hostListeners[event] = listener;
      },
      send: (bytes) => this.toPage(bytes),
      close: end,
      terminate: end,
    };
    host.program.guard(() => host.accept(this.hostSocket!));
    this.socket.readyState = 1;
    this.socket.onopen?.();
  }

  /** Never got through. */
  private fail(): void {
    if (this.isOver) return;
    this.socket.readyState = 3;
    this.socket.onerror?.(new Error('no connection'));
    this.end();
  }

  /** The page is told that it is over. */
  private end(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.network.ended(this);
    this.socket.readyState = 3;
    this.page.after(0, () => this.socket.onclose?.({ code: 1006 }));
  }

  /** Broken somewhere between the two; what travels is lost. */
  cut(): void {
    this.isSilent = true;
    this.end();
    this.farewell();
  }

  /** The page is gone, with nobody left to tell. */
  drop(): void {
    this.isOver = true;
    this.network.ended(this);
    this.farewell();
  }

  /** The page closes. */
  leave(): void {
    if (!this.host?.program.isRunning || this.isSilent) this.page.after(NO_FAREWELL_MS, () => this.end());
    else this.arrive('host', () => {
      this.farewell();
      this.page.after(this.network.latencyMs, () => this.end());
    });
  }

  /** The host learns that the page has gone, later where the line is broken. */
  farewell(): void {
    const { host, hostSocket } = this;
    if (!host || !hostSocket) return;
    host.program.after(this.isSilent ? this.network.below(20_000) : 0, () => {
      if (hostSocket.readyState === 3) return;
      hostSocket.readyState = 3;
      this.hostListeners.close?.();
    });
  }

  toHost(bytes: Uint8Array): void {
    this.arrive('host', () => {
      if (this.hostSocket?.readyState === 1) this.hostListeners.message?.(Buffer.from(bytes));
    });
  }

  private toPage(bytes: Uint8Array): void {
    const message = bytes.slice();
    const { network, opener, said } = this;
    opener.scramble(message, RECEIVING, 0, message.length);
    const packets: Uint8Array[] = [];
    const view = new DataView(message.buffer);
    for (let at = 0; at < message.length; ) {
      const packet = message.subarray(at, (at += view.getInt16(at + 2, true)));
      packets.push(packet);
      const { packet: chance, twice, lie } = network.weather;
      if (network.happens(twice)) packets.push(packet);
      if (network.happens(chance)) {
        const fault = packetFaults[network.below(packetFaults.length)];
        network.log(`command ${new DataView(packet.buffer, packet.byteOffset).getInt16(6, true)}: ${fault}`);
        if (fault === 'twice') packets.push(packet);
        else if (fault === 'stalls') this.arrivesAt.page = Math.max(this.arrivesAt.page, network.clock.now + network.below(90_000));
        else if (fault === 'late') this.arrivesAt.page = Math.max(this.arrivesAt.page, network.clock.now + network.below(5000));
        else {
          // What came before it still arrives.
          this.deliver(packets.slice(0, -1));
          this.arrive('page', () => this.cut());
          return;
        }
      }
      if (network.happens(lie) && said.length) {
        network.hasEverLied = true;
        network.mislead(this.page, true);
        // The page may have a newer line by then.
        this.arrive('page', () => network.mislead(this.page, true));
        const old = said[network.below(said.length)];
        const isNonsense = network.below(2) === 0;
        network.log(`command ${new DataView(old.buffer, old.byteOffset).getInt16(6, true)}: ${isNonsense ? 'nonsense' : 'again, much later'}`);
        packets.push(isNonsense ? old.map((byte, i) => (i < HEADER_LENGTH ? byte : network.below(256))) : old);
      }
      if (lie > 0) said.push(packet);
    }
    this.deliver(packets);
  }

  private deliver(packets: readonly Uint8Array[]): void {
    const message = new Uint8Array(Buffer.concat(packets));
    if (!message.length) return;
    this.closer.scramble(message, RECEIVING, 0, message.length);
    this.arrive('page', () => {
      if (this.socket.readyState === 1) this.socket.onmessage?.({ data: message.buffer });
    });
  }

  private arrive(where: 'host' | 'page', call: () => void): void {
    const { clock, latencyMs } = this.network;
    const at = Math.max(this.arrivesAt[where], clock.now + latencyMs);
    this.arrivesAt[where] = at;
    const program = where === 'page' ? this.page : this.host!.program;
    program.after(at - clock.now, () => {
      if (!this.isSilent && !this.isOver) call();
    });
  }
}

const packetFaults = ['twice', 'late', 'stalls', 'cut'];
