import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Art } from './art/Art';
import { HostFiles } from './HostFiles';
import { fontFile } from './http/fonts';
import { isFromHere, readQuestion, sendAnswer, sharing, text, type Answer } from './http/exchange';
import { type ClientOrigin, HostPages } from './http/HostPages';
import { loadFolder, loadParts } from './loadFolder';
import { ferry, grounds, mainCity } from './maps';
import { listDaily } from './server/activeness';
import type { Feature } from './server/Feature';
import { openFunctions } from './server/functions';
import { GameServer } from './server/GameServer';
import type { Habits } from './server/OtherPeer';
import { redeem } from './server/giftCodes';
import { World } from './server/World';
import { openState } from './services/openState';
import { services, type ServiceState } from './services/services';
import { Tables } from './tables/Tables';
import { paintFirstView, planGrounds } from './worldArt';

export interface HostOptions extends ClientOrigin {
  /** 0 takes any free port. */
  port?: number;
  /** Address of another host that serves cross-server play; this one does it when none is named. */
  cross?: string;
  /** Address of a login service in place of its own: the players of its pages are sent to another game server. */
  login?: string;
  /** Its number, where there are several: ids of players begin with it. */
  server?: number;
  /** Where players are kept. */
  data?: string;
  /** Where made art is kept. */
  cache?: string;
  /** Who makes it. */
  art?: typeof Art;
  /** New roles begin with the story; tools and tests want them in the city, with nothing to do. */
  story?: boolean;
  /** Its game server behaves as anybody's might. */
  habits?: Habits;
  /** Its tables are as another publisher might fill them. */
  otherTables?: boolean;
  /** All but these. */
  ownTables?: readonly string[];
  /** Besides those of `sandbox/features/`: a test's own. */
  features?: readonly Feature[];
}

const root = fileURLToPath(new URL('..', import.meta.url));
/** Who has just started the host is in the game by then, and no longer waits for anything. */
const SETTLED_MS = 60_000;

/** The whole game at one loopback address: pages, files, services and the game server. */
export class Host {
  url = '';
  readonly state: ServiceState;
  /** There once the host listens. */
  world!: World;
  private readonly art: Art;
  private readonly http: Server;
  private game: GameServer | undefined;
  private pages: HostPages | undefined;
  private files: HostFiles | undefined;

  private constructor(private readonly options: HostOptions) {
    this.state = assign(openState(options.data ?? join(root, '.data'), options.server), { habits: options.habits, login: options.login });
    this.art = new (options.art ?? Art)(options.cache ?? join(root, '.cache', 'art'));
    // Connections end from the other side: a request that met the host's own end of one would be lost.
    this.http = createServer({ keepAliveTimeout: 0 }, (request, response) => void this.handle(request, response));
  }

  static async start(options: HostOptions = {}): Promise<Host> {
    const host = new Host(options);
    await host.listen();
    return host;
  }

  /** Paints what a new player sees first. It is kept, so that only the very first start takes long. */
  async paintFirstView(): Promise<void> {
    // Where he chooses his figure.
    for (const path of ['unpack/img_cj4_bg.jpg', 'creatorone/img_cj_aj2.png', 'creatorone/img_cj_aj3.png']) this.files!.answer(path).catch(() => undefined);
    // Packed well, which takes a second.
    void this.files!.answer('res.edat');
    await paintFirstView(this.art);
    this.files!.answer(`maps/${ferry.map}/sketch.jpg`).catch(() => undefined);
    setTimeout(() => void this.paintGrounds(), SETTLED_MS).unref();
  }

  /** Soon he comes to the city, an hour later to all the others, and would fight in the dark: one after another, while nobody waits. */
  private async paintGrounds(): Promise<void> {
    for (const map of [mainCity, ...Object.keys(grounds)]) await this.files!.answer(`maps/${map}/small.jpg`).catch(() => undefined);
  }

  async stop(): Promise<void> {
    this.game?.stop();
    this.world?.stop();
    await this.pages?.close();
    this.art.stop();
    this.http.closeAllConnections();
    await new Promise((done) => this.http.close(done));
    this.state.players.close();
  }

  private async listen(): Promise<void> {
    const { port = 8080 } = this.options;
    await new Promise<void>((done, fail) => {
      this.http.once('error', fail);
      this.http.listen(port, '127.0.0.1', done);
    });
    this.url = `http://127.0.0.1:${(this.http.address() as AddressInfo).port}`;
    const planned = planGrounds(this.art);
    // The programs are read meanwhile.
    const found = await loadFolder<{ feature: Feature }>(join(root, 'sandbox/features'));
    const maps = await planned;
    const tables = await Tables.load(maps.map(({ facts }) => facts), this.options.otherTables, this.options.ownTables);
    const features = [...[...found.values()].map(({ feature }) => feature), ...(this.options.features ?? [])];
    openFunctions(tables, features);
    listDaily(tables, features);
    // The game's own rules read them here too.
    Object.assign(Game, { jsons: { ...tables.all('modules'), ...tables.all('res') } });
    for (const part of ['conditions', 'contents']) await loadParts(join(root, 'modules'), part);
    this.files = new HostFiles(root, this.art, tables, maps.map(({ facts }) => facts), features);
    this.state.version = () => this.files!.version;
    this.world = new World(tables, maps, features, this.state.players, this.url, this.options.cross, this.options.story);
    this.state.redeem = (account, code) => {
      const player = this.world.players.get(this.state.players.find(account)?.id ?? 0);
      return player ? redeem(player, code) : { errno: -1, error: 'Hãy vào game rồi đổi Giftcode' };
    };
    // A browser has no shop that would take the money.
    this.state.orders.created = ({ account, money }) => {
      this.world.players.get(this.state.players.find(account)?.id ?? 0)?.tip(`Đơn ${money}K Xu đang chờ: thanh toán tại ${this.url}/host`);
    };
    this.game = new GameServer(this.http, this.world, this.state);
    this.world.start();
    this.pages = await HostPages.open(root, this.state, this.world, this.http, this.options);
  }

  private async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      if (!isFromHere(request)) return await sendAnswer(request, response, text('This host answers its own machine alone.', 403));
      if (request.method === 'OPTIONS') {
        response.writeHead(204, sharing(request)).end();
        return;
      }
      const answer = await this.answer(request);
      if (answer) await sendAnswer(request, response, answer);
      else await this.pages!.source(request, response);
    } catch (error) {
      // Whoever still paints when the host stops is stopped with it.
      if (this.http.listening) console.error(`${request.method} ${request.url}: ${error instanceof Error ? error.message : String(error)}`);
      if (!response.headersSent) await sendAnswer(request, response, text(error instanceof Error ? error.message : 'failed', 500));
    }
  }

  private async answer(request: IncomingMessage): Promise<Answer | undefined> {
    const path = decodeURIComponent(new URL(request.url ?? '/', 'http://host').pathname.slice(1));
    const service = services[path];
    if (service) return service(await readQuestion(request), this.state);
    if (path.startsWith('font/')) return fontFile(root, path.slice(5));
    if (!this.pages || !this.files) return text('The host is still starting.', 503);
    return (await this.pages.answer(path, request)) ?? this.files.answer(path);
  }
}
