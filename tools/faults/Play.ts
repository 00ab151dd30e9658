import * as crypto from 'node:crypto';
import type { IncomingMessage, Server } from 'node:http';
import type { HostPage } from '#core/page';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { ItemPosition } from '#game/items/ItemPosition';
import { Clock, Program, randomOf } from './Clock';
import { Diary } from './Diary';
import { Disk } from './Disk';
import { calm, Network, type HostSocket, type Weather } from './Network';
import { otherHabits } from '#sandbox/server/OtherPeer';
import type { Player } from '#sandbox/server/Player';
import { packIsFull } from '#sandbox/server/refusals';
import type { Programs } from './Programs';
import type { Reached } from './reached';

const ORIGIN = 'http://127.0.0.1:8080';
const DAY_MINUTES = 1440;
const FRAME_MS = 100;
const HIDDEN_FRAME_MS = 1000;
/** While nothing happens. */
const QUIET_FRAME_MS = 1000;
const ACCOUNT = 'lan';
/** No sentence, but something turns. */
const WHEEL = 'turning wheel';
const NO_GAME = 'Không tải được trò chơi. Hãy kiểm tra kết nối mạng.';
/** What a player presses who wants to go on. */
const waysOn = /^(Thử lại|Tải lại|Cập nhật.*|Đồng ý|.*ấn làm mới tại đây|.*tải lại trang.*)$/i;
/** Each of the three start-up scripts and files in turn may keep him 15 s before a wheel that says nothing. */
const BLANK_MS = 50_000;
/** He has to be let in by then. */
const PATIENCE_MS = 300_000;

/** For each storm that he has lived through. */
const READY_PRESSES = 4;
/** Another server's shop takes its time. */
const ANSWER_MS = 3000;

/** All that still travels has arrived by then, or never will. */
const ARRIVAL_MS = 100_000;
const LAST_BLOWS_MS = 5000;
/** A line that seems to stand may have been lost for so long. */
const LOST_MS = 120_000;
/** Until a new page knows everything. */
const COMPARING_MS = 240_000;
/** Then the publisher has heard of all steps. */
const REPORTS_MS = 12_000;
/** So long a new page goes on asking. */
const SETTLE_MS = 60_000;

/** How wrong the device's clock may be. */
const skews = [0, 0, 86_400_000, -86_400_000];
/** What he begins with besides: each opens some of the plays. */
const outfits: readonly (readonly string[])[] = [
  ...[1, 2, 3, 4].map((line) => [`gear ${line} 1 300`]),
  ['craft 26'], ['gems 3'], ['hunt 20'], ['swords'], ['godbeasts'], ['skins'], ['mounts', 'saddles'], ['umbrella'], ['stones 102 50'], ['gildings'],
  ...['WGCY', 'TREEPLANTDAY', 'HXCARNIVAL', 'CQWXACTIVE', 'LSZLACT', 'MAYDAYACT', 'CSMYACT', 'RECHARGE'].map((event) => [
    `event ${GameFunNumber[event as keyof typeof GameFunNumber]} 60`,
    'recharge 5000000',
  ]),
];
/** Opens all functions, and pays for much of what they sell. */
const riches = [
  'story 0',
  'level 1000',
  'realmlevel 12',
  'rebirth 30',
  'give 4 100000000',
  'give 5 100000000',
  'give 960000403 5000',
  'skins 99',
  'godbeasts 99',
  'umbrella 99',
  'gems 9',
  'titles 9',
  'keys 99',
];
/** These change numbers behind the game's back, or the time, which has troubles of its own. */
const untried: readonly string[] = ['set', 'common', 'clock', 'serverday', 'speskill'];
/** What a login service may say for a while. */
const moods = ['busy', 'forbidden', 'unknown', 'broken', 'late'] as const;

/** Functions of the publisher's page that hear how the game goes. */
const statistics = ['logTrackPV', 'logTrackEvent', 'logTrackRegister', 'logTrackLevelup', 'TALogin', 'TATrackEvent'];

/** Nobody listens here. */
const silence = {
  howler: {
    Howler: {},
    Howl: class {
      play(): void {}
      stop(): void {}
      unload(): void {}
      volume(): void {}
      on(): void {}
      once(): void {}
      playing(): boolean {
        return false;
      }
      state(): string {
        return 'loaded';
      }
    },
  },
};

interface OpenPage {
  program: Program;
  script: ReturnType<Programs['page']>;
  /** The cover of the page itself: a sentence with a button that opens the page again. */
  cover: string;
  /** Only another page leads on. */
  isOver: boolean;
  isGameLoaded: boolean;
  frameMs: number;
  /** He has been in the game on this page. */
  hasPlayed: boolean;
}

/** What the page was told: steps of the way in, and the records of who has come. */
function wordsOf(name: string, told: unknown): string[] {
  const short = (value: unknown): string => String(value).replaceAll(/\d{7,}/g, '…').trim();
  const line = (value: unknown): string => (typeof value === 'object' ? Object.values(value as object).map(short).join(' | ') : short(value));
  if (Array.isArray(told)) return told.map((one) => `${name} ${line(one)}`);
  // When a server opened is of each day another.
  const record = (facts: object): string =>
    Object.entries(facts).map(([fact, value]) => `${fact}:${fact.endsWith('time') ? '…' : short(value)}`).join(' ');
  return [`${name} ${typeof told === 'object' ? record(told as object) : line(told)}`];
}

type Counts = Record<string, number>;

function add(sum: Counts, more: Readonly<Counts>): Counts {
  for (const [name, count] of Object.entries(more)) sum[name] = (sum[name] ?? 0) + count;
  return sum;
}

/** By the bytes of the request. */
const requestsOf = ({ isGameLoaded, script }: OpenPage): Counts => (isGameLoaded ? script.player.requests : {});

/** One player with his page, the host, and what goes wrong between them. Everything follows from the seed. */
export class Play {
  /** What happened, for whoever looks into a failure. */
  readonly events: string[] = [];
  readonly wrong: string[] = [];
  reloads = 0;
  page: OpenPage | null = null;
  /** Older windows, which he has left open. */
  readonly otherPages: OpenPage[] = [];
  /** What his browser keeps for all of them. */
  private readonly kept = new Map<string, string>();
  private readonly clock = new Clock();
  private readonly startedAt = this.clock.now;
  private readonly diary = new Diary(() => this.clock.now);
  private readonly random: () => number;
  /** His neighbour's. */
  private readonly chance: () => number;
  private readonly network: Network;
  private readonly disk = new Disk();
  private readonly hands: Program;
  private readonly isShell: boolean;
  private isCreatedOverHttp: boolean;
  /** By which channel he comes; most by the host's own. */
  private readonly way: number;
  private version = 1;
  private leastVersion = 1;
  private isOutfitted = false;
  /** He only waits. */
  private isTired = false;
  /** What all his pages have asked, by the bytes of the request. */
  private readonly requests: Counts = {};
  /** Features and screens of pages that he has closed. */
  private readonly seen = { features: new Set<string>(), screens: new Set<string>() };
  /** What hosts have taken for requests. */
  private readonly deals: Counts = {};
  /** The game on his page is too old, or his login: only another page leads on. */
  private needsNewPage = false;
  /** No request fails in this run but those to a host that is away. */
  private areRequestsSafe = true;
  private payments = 0;
  private patienceMs = PATIENCE_MS;
  private streams = 0;
  private comparedAt = 0;
  private blankSince = this.clock.now;

  constructor(private readonly programs: Programs, readonly seed: number) {
    this.random = this.chances();
    this.chance = randomOf(-1 - this.seed);
    this.network = new Network(this.clock, this.chances(), (event) => this.note(event), (path) => programs.file(path, this.version), ORIGIN);
    this.hands = this.program('hands');
    this.isShell = this.below(2) === 0;
    this.isCreatedOverHttp = this.below(3) > 0;
    this.way = Math.max(0, this.below(10) - 5);
  }

  private below(limit: number): number {
    return Math.floor(this.random() * limit);
  }

  note(event: string): void {
    this.events.push(`${((this.clock.now - this.startedAt) / 1000).toFixed(2)} ${event}`);
  }

  fail(what: string): void {
    this.note(`WRONG: ${what}`);
    this.wrong.push(what);
  }

  // ---- the programs

  /** Chances of its own for everybody: a change of the client leaves the faults as they are. */
  private chances(): () => number {
    this.streams += 1;
    return randomOf(this.seed * 1_000_003 + this.streams);
  }

  private program(name: string, skewMs = 0): Program {
    return new Program(this.clock, this.chances(), (error) => this.fail(`${name}: ${String((error as Error).stack)}`), skewMs);
  }

  private consoleOf(name: string): object {
    const quiet = (): void => undefined;
    return {
      log: quiet, info: quiet, debug: quiet,
      warn: (...values: unknown[]) => {
        const text = values.map(String).join(' ');
        // Pictures and figures, which nobody sees here.
        if (!/status 404|there is no ground/.test(text)) this.note(`${name} warns: ${text.slice(0, 200)}`);
      },
      error: (...values: unknown[]) => {
        const text = `${name}: ${values.map((value) => (value instanceof Error ? value.stack : String(value))).join(' ')}`;
        // Reports of what failed outside are as they should be; a program that stumbles is not.
        const hasStumbled =
          !text.includes('cannot be read') &&
          values.some((value) => value instanceof TypeError || value instanceof ReferenceError || value instanceof RangeError);
        const mayBeLie = this.network.hasLied || (this.network.hasEverLied && /MSG_\w+ failed/.test(text));
        if (hasStumbled && !text.includes('fetch failed') && !mayBeLie) this.fail(text);
        else this.note(text.split('\n', 1)[0]);
      },
    };
  }

  startHost(): void {
    const { network, programs } = this;
    if (network.host) return;
    this.note('the host starts');
    const program = this.program('host');
    let accept: (request: IncomingMessage, socket: HostSocket, head: null) => void;
    const http = { on: (_event: string, listener: typeof accept) => { accept = listener; } };
    class WebSocketServer {
      handleUpgrade(_request: unknown, socket: HostSocket, _head: unknown, opened: (socket: HostSocket) => void): void {
        opened(socket);
      }
    }
    const bytes = (count: number): Buffer => Buffer.from(Array.from({ length: count }, () => this.below(256)));
    const { startHost } = programs.host({ ...program.surroundings(), console: this.consoleOf('host') }, {
      'node:fs': this.disk.fs,
      'node:crypto': { ...crypto, randomBytes: bytes, randomInt: (from: number, to: number) => from + this.below(to - from) },
      ws: { WebSocketServer },
    });
    const running = startHost(
      http as unknown as Server,
      ORIGIN,
      programs.tables,
      programs.grounds,
      programs.worths,
      this.seed % 2 ? { ...otherHabits, seed: this.seed, retellsMs: LOST_MS } : undefined,
    );
    network.host = { program, running, accept: (socket) => accept({ headers: { host: '127.0.0.1' } } as IncomingMessage, socket, null) };
  }

  /** The process is killed; its connections end with it. */
  killHost(): void {
    const { host } = this.network;
    if (!host) return;
    this.note('the host is killed');
    add(this.deals, this.dealsNow());
    host.program.kill();
    this.network.host = null;
    this.network.cut();
  }

  openPage(): void {
    this.closePage();
    const { host } = this.network;
    // The browser's own error page; the player tries again.
    if (!host) return void this.hands.after(5000, () => this.openPage());
    this.note('the page opens');
    const program = this.program('page', this.oneOf(skews));
    const { diary } = this;
    const load = this.network.fetchFor(program);
    const fetch: typeof load = (url, options) => {
      diary.asks(url.replace(`${ORIGIN}/`, ''));
      return load(url, options);
    };
    const page: OpenPage = { program, script: undefined as never, cover: WHEEL, isOver: false, isGameLoaded: false, frameMs: FRAME_MS, hasPlayed: false };
    this.page = page;
    this.blankSince = this.clock.now;
    const cover = (sentence: string, mayPass = false): void => {
      if (page.isOver && mayPass) return;
      page.isOver ||= !mayPass;
      this.note(`the page is covered: ${sentence}`);
      page.cover = sentence;
    };
    const loadLib = (path: string, loaded?: () => void): void => {
      const slow = program.after(15_000, () => cover('Mạng chậm, trò chơi vẫn đang tải…', true));
      fetch(`${ORIGIN}/${path}`).then(async (answer) => {
        const isWhole = (answer as Response).ok && (await (answer as Response).text()) === 'script';
        if (!isWhole) throw new Error(`${path} is broken`);
        this.clock.drop(slow);
        if (page.cover && !page.isOver) page.cover = path === 'js/core' || path === 'js/lander' ? WHEEL : '';
        if (path === 'js/G') {
          await page.script.loadGame();
          page.isGameLoaded = true;
        }
        if (program.isRunning) program.guard(() => loaded?.());
      }).catch((error: unknown) => {
        this.clock.drop(slow);
        if (error instanceof TypeError && !error.message.includes('fetch failed')) this.fail(String(error.stack));
        cover(NO_GAME);
      });
    };
    class Socket extends (this.network.socketsFor(program) as new () => object) {
      constructor() {
        super();
        diary.tells('connects');
      }
    }
    const global: HostPage & { gameversion: object; localStorage: object } = {
      localStorage: {
        getItem: (key: string) => this.kept.get(key) ?? null,
        setItem: (key: string, value: string) => void this.kept.set(key, value),
        removeItem: (key: string) => void this.kept.delete(key),
      },
      debug: false,
      debugWeb: false,
      flashvars: { ...host.running.launch(ACCOUNT, this.way), mobile_host: ORIGIN, ...(!this.isCreatedOverHttp && { creaturl: '' }) },
      bundle: 'js/G',
      gameversion: {},
      loadLib,
      startFault: cover,
      hiddenLoadGif: () => {
        if (!page.isOver) page.cover = '';
      },
      ...(this.isShell && { nativeRuntime: this.shell }),
      ...Object.fromEntries(statistics.map((name) => [name, (told: unknown) => diary.hears(wordsOf(name, told))])),
      forceReload: () => void this.hands.after(0, () => this.reload()),
    };
    page.script = this.programs.page(
      { ...program.surroundings(), console: this.consoleOf('page'), globalThis: global, fetch, WebSocket: Socket },
      silence,
    );
    const { frames } = page.script;
    const frame = (): void => {
      program.after(page.frameMs, frame);
      frames.step(page.frameMs);
      this.look();
    };
    loadLib('js/core', () => loadLib('js/lander', () => {
      frame();
      page.script.startLauncher();
    }));
  }

  private reload(): void {
    this.diary.tells('loads the page anew');
    this.reloads += 1;
    // Nonsense may also say that somebody else plays his role now.
    if (this.page?.hasPlayed && !this.needsNewPage && this.areRequestsSafe && !this.network.hasLied) this.fail('he had to load the page anew');
    this.openPage();
  }

  private closePage(): void {
    if (this.page) this.close(this.page);
    this.page = null;
  }

  private close(page: OpenPage): void {
    if (page.isGameLoaded) page.program.guard(() => page.script.player.leaveHere());
    page.program.kill();
    this.network.left(page.program);
    add(this.requests, requestsOf(page));
    this.see(page);
  }

  private see({ isGameLoaded, script: { player } }: OpenPage): void {
    if (!isGameLoaded) return;
    for (const [name] of player.openFeatures()) this.seen.features.add(name);
    for (const name of player.screens) this.seen.screens.add(name);
  }

  /** How far he has come: closes his pages. */
  end(): Reached {
    for (const page of this.otherPages.splice(0)) this.close(page);
    this.closePage();
    return { requests: Object.keys(this.requests), features: [...this.seen.features], screens: [...this.seen.screens] };
  }

  // ---- the player

  get isInGame(): boolean {
    const { page } = this;
    return Boolean(page?.isGameLoaded && !page.cover && page.script.isInGame());
  }

  /** For the diary of his way into the game. */
  private look(): void {
    const { diary, page } = this;
    if (diary.isOpen && page) diary.reads(page.cover || page.script.readCovers());
  }

  /** Looks at the page, presses what leads on, and plays when he can. */
  private act(): void {
    // Now and then before the server can have answered.
    this.hands.after(this.below(4) ? 200 + this.below(1200) : this.below(60), () => this.act());
    const { page } = this;
    if (!page || page.program.sleepsUntil > this.clock.now) return void (this.blankSince = this.clock.now);
    if (this.isInGame) {
      this.blankSince = this.clock.now;
      if (!page.script.player.isReady()) return;
      if (this.isTired) return;
      for (const text of page.script.oddTexts()) this.fail(`he reads: ${text}`);
      if (!this.isOutfitted) return this.outfit();
      const { deeds: plays, deals, windowDeeds } = page.script.player;
      const deeds = this.oneOf([plays, deals, windowDeeds]);
      const names = Object.keys(deeds);
      const name = names[this.below(names.length)];
      this.note(`he does: ${name}`);
      page.program.guard(() => deeds[name]((limit) => this.below(limit)));
      page.hasPlayed = true;
      return;
    }
    const texts = page.cover ? [] : page.script.read();
    if ((page.cover && page.cover !== WHEEL) || texts.length) this.blankSince = this.clock.now;
    else if (this.clock.now - this.blankSince > BLANK_MS) {
      this.fail('he looks at a page that says nothing');
      this.blankSince = Infinity;
    }
    if (this.below(4)) return;
    if (page.cover && page.cover !== WHEEL) return this.reload();
    const ways = texts.filter(([text, on]) => waysOn.test(text) && page.script.canPress(on));
    const way = ways.findLast(([text]) => text === 'Thử lại') ?? ways.at(-1);
    if (!way) return;
    this.note(`he presses: ${way[0]}`);
    this.diary.tells(`presses ${way[0]}`);
    page.program.guard(() => page.script.press(way[1]));
  }

  /** Something to spend and to use. */
  private outfit(): void {
    const outfit = Array.from({ length: 3 }, () => this.oneOf(outfits)).flat();
    // Half of them can do whatever there is, some with all that there is.
    if (this.below(2))
      outfit.push(...(this.below(2) ? riches : ['everything 150']), ...Array.from({ length: 8 }, () => `event ${this.oneOf(this.festivals)} 60`));
    this.note(`he is given: ${outfit.join(', ')}`);
    this.isOutfitted = this.cheat(
      `level ${this.oneOf([65, 65, 300])}`,
      'vip 4',
      'give 980001500 5',
      'give 980001071 2',
      'give 980001072 2',
      'card 3 30',
      ...outfit,
    );
  }

  /** The functions of all timed events and sales. */
  private get festivals(): number[] {
    const rows = Object.values(this.network.host!.running.world.rows<{ fun?: number }>('sevendaylateron'));
    return [...new Set(rows.flatMap(({ fun }) => fun ?? []))];
  }

  /** Himself, as the host knows him while he plays. */
  private get there(): Player | undefined {
    const { state, world } = this.network.host?.running ?? {};
    return world?.players.get(state!.players.find(ACCOUNT)?.id ?? 0);
  }

  /** Tells whether he was there to get it. */
  private cheat(...cheats: string[]): boolean {
    const player = this.there;
    if (player) this.network.host!.running.give(player, cheats);
    return player !== undefined;
  }

  /** The native shell around the page: it leads to the shop, where he pays, now and then twice. */
  private readonly shell = {
    os: 'Android',
    create: () => ({
      callWithBack: () => undefined,
      call: (method: string, ...values: unknown[]) => {
        this.diary.hears(wordsOf(method, [values]));
        if (method !== 'payment') return;
        const order = String(values[1]);
        const pay = (): void => {
          const { host } = this.network;
          if (!host?.running.pay(order)) return;
          this.payments += 1;
          this.note(`he has paid for order ${order}`);
        };
        this.hands.after(this.below(20_000), pay);
        if (!this.below(4)) this.hands.after(this.below(20_000), pay);
      },
    }),
  };

  // ---- a run

  private restartHost(): void {
    this.killHost();
    this.hands.after(this.below(60_000), () => this.startHost());
  }

  /** Whatever can be tried out on the local server, with small numbers. */
  private tryOut(): void {
    const names = this.network.host?.running.world.features.flatMap(({ cheats }) => Object.keys(cheats ?? {})) ?? [];
    const cheat = [this.oneOf(names.filter((name) => !untried.includes(name))), ...Array.from({ length: this.below(3) }, () => 1 + this.below(6))].join(' ');
    this.note(`he tries out: ${cheat}`);
    this.cheat(cheat);
  }

  /** What befalls him at some moment. */
  private readonly troubles: Record<string, () => void> = {
    'midnight comes': () => void this.cheat('clock'),
    'days or weeks pass': () => {
      const days = 1 + this.below(40);
      this.note(`${days} of them`);
      this.cheat(`clock ${DAY_MINUTES * days}`);
    },
    'his pack is full': () => void (this.there && this.network.host!.running.fillPack(this.there, this.below(3))),
    'he has another level': () => void this.cheat(`level ${(this.there?.level ?? 0) + this.below(200)}`),
    'he tries something out': () => this.tryOut(),
    'the line breaks': () => this.network.cut(),
    'the line falls silent': () => this.network.cut(false),
    'he closes the device': () => {
      const program = this.page?.program;
      if (program) program.sleepsUntil = Math.max(program.sleepsUntil, this.clock.now + this.below(600_000));
    },
    'he looks at another page': () => {
      const { page } = this;
      if (!page) return;
      page.frameMs = HIDDEN_FRAME_MS;
      this.hands.after(this.below(200_000), () => { page.frameMs = FRAME_MS; });
    },
    'he opens a second window': () => {
      const { page } = this;
      if (!page) return;
      this.otherPages.push(page);
      // Whichever comes in last has the role.
      this.needsNewPage = true;
      this.page = null;
      this.openPage();
    },
    'the device\'s clock is set': () => {
      const { page } = this;
      if (page) page.program.skewMs = this.oneOf(skews);
    },
    'the login service has troubles of its own': () => {
      const answers = this.network.host?.running.state.answers;
      const login = this.oneOf(moods);
      answers?.set('', { login });
      if (login === 'forbidden' || login === 'unknown') this.needsNewPage = true;
      this.hands.after(this.below(60_000), () => answers?.set('', {}));
      this.network.cut();
    },
    'the host starts anew': () => this.restartHost(),
    'the host dies before it has written down what it gave': () => {
      this.cheat('give 137400003');
      this.hands.after(200, () => this.restartHost());
    },
    'a newer game is out': () => {
      this.version += 1;
      // A page that is still loading then may come to play what it has begun with.
      if (this.page?.hasPlayed) this.leastVersion = this.version;
      this.needsNewPage = true;
      this.restartHost();
    },
    'old signatures hold no more': () => {
      this.disk.remove('data/login.key');
      this.needsNewPage = true;
      this.restartHost();
    },
  };

  private oneOf<T>(list: readonly T[]): T {
    return list[this.below(list.length)];
  }

  /** One trouble in an otherwise quiet game, with certain faults. */
  async runTrouble(name: string, faults: readonly [what: string, fault: string][] = []): Promise<void> {
    this.open();
    await this.comesBack();
    this.network.planned = [...faults];
    this.patienceMs = 60_000;
    this.troubles[name]();
    if (await this.play(calm, 30_000)) await this.rest();
  }

  /** Certain faults and no others. `what` is part of an address, or "connection". */
  async runPlanned(faults: readonly [what: string, fault: string][], isCreatedOverHttp: boolean, patienceMs = 100_000): Promise<void> {
    this.network.planned = [...faults];
    this.isCreatedOverHttp = isCreatedOverHttp;
    this.patienceMs = patienceMs;
    if (await this.play(calm, 30_000)) await this.rest();
    for (const [what, fault] of this.network.planned) this.fail(`it never came to this: ${what}, ${fault}`);
  }

  /** Comes into the game under certain faults, and tells his way; `isWhole`: after a lost line and on a new page as well, with all that is asked and heard. */
  async comeIn(faults: readonly [what: string, fault: string][], hasRole: boolean, isCreatedOverHttp: boolean, isWhole: boolean): Promise<string> {
    const { diary, network } = this;
    network.planned = [...faults];
    this.isCreatedOverHttp = isCreatedOverHttp;
    // What he does in the game is no part of it.
    this.isTired = true;
    this.startHost();
    if (hasRole) network.host!.running.state.players.create(ACCOUNT, 'Lan', 2);
    this.act();
    const come = async (how: string, begin: () => void): Promise<void> => {
      diary.begin(how);
      begin();
      diary.end((await this.clock.run(PATIENCE_MS, () => this.isInGame)) ? 'he plays' : 'he waits in vain');
      if (isWhole) await this.clock.run(REPORTS_MS);
    };
    await come('he opens the page', () => this.openPage());
    if (isWhole) {
      await come('he opens it anew', () => this.openPage());
      await this.clock.run(SETTLE_MS);
      await come('the line breaks', () => network.cut());
    }
    // His name is drawn by lot.
    return diary.write(isWhole).replaceAll(this.there!.name, 'NAME');
  }

  /** An evening on one page, as `evening` tells it. Behind each thing that he has done the line breaks, and he loses nothing by it. */
  async spendEvening(): Promise<void> {
    this.isTired = true;
    this.open();
    if (!(await this.comesBack())) return;
    this.cheat('everything 150');
    for (const [name, deed] of Object.entries(this.page!.script.evening)) {
      this.note(`he ${name}`);
      const steps = deed();
      for (let step = steps.next(); !step.done; step = steps.next())
        if (!(await this.clock.run(PATIENCE_MS, step.value))) return this.fail(`he ${name}, and waits in vain: ${String(step.value)}`);
      this.network.cut();
      if (!(await this.comesBack())) return;
      await this.clock.run(ARRIVAL_MS, () => this.isSecond() && !this.differences().length);
      this.compare();
    }
    await this.compareWithNewPage();
  }

  /** A life with some storms: faults for a while, then a quiet line, where he has to be in the game again with all that is his. */
  async run(storms: number): Promise<void> {
    const requests = this.oneOf([0, 0.05, 0.2, 0.5]);
    // In most lives it begins when he has long been at play.
    if (this.below(4)) {
      this.open();
      if (!(await this.comesBack())) return;
    }
    this.areRequestsSafe = !requests;
    for (let left = storms; left > 0 && !this.wrong.length; left--) await this.storm(requests);
    if (!this.wrong.length) await this.rest();
    if (!this.wrong.length) await this.pressWhatIsReady(READY_PRESSES * storms);
    if (!this.wrong.length) await this.compareWithNewPage();
  }

  /** What a button promises the host gives: nothing is refused that is ready, and of nothing comes nothing. */
  private async pressWhatIsReady(times: number): Promise<void> {
    const { script, program } = this.page!;
    // Some have waited for the others to go.
    let staying = script.stays();
    for (let tries = 0; tries < 3 && staying.length; tries++) {
      program.guard(() => script.closeWindows());
      await this.clock.run(ANSWER_MS);
      const still = script.stays();
      staying = staying.filter((window) => still.includes(window));
    }
    for (const window of staying) this.fail(`it stays before him: ${window}`);
    for (let presses = 0; presses < times; presses++) {
      const { page, there } = this;
      if (!page || !there || !this.isInGame) return;
      const { running } = this.network.host!;
      running.outcome(there);
      const asked = (): number => Object.values(requestsOf(page)).reduce((sum, times) => sum + times, 0);
      const before = asked();
      let what: string | undefined;
      page.program.guard(() => { what = page.script.player.pressReady((limit) => this.below(limit)); });
      // He may be asked first whether he really wants it.
      const isAsked = asked() > before;
      if (!what) continue;
      this.note(`he presses what is ready: ${what}`);
      await this.clock.run(ANSWER_MS);
      const { told, hasChanged } = running.outcome(there);
      // Of that he is told either way.
      if (told.includes(packIsFull)) continue;
      if (told.length) this.fail(`${what} is ready, and refused: ${told.join(', ')}`);
      else if (isAsked && !hasChanged) this.fail(`${what} is ready, and nothing comes of it`);
    }
  }

  private async storm(request: number): Promise<void> {
    const forMs = 5000 + this.below(40_000);
    const weather: Weather = {
      request,
      connect: this.oneOf([0, 0.1, 0.4]),
      packet: this.oneOf([0, 0.002, 0.01, 0.05]),
      twice: this.oneOf([0, 0, 0.1, 1]),
      lie: this.oneOf([0, 0, 0, 0.01]),
    };
    this.note(JSON.stringify(weather));
    for (let left = this.below(4); left > 0; left--) {
      const trouble = this.oneOf(Object.keys(this.troubles));
      this.hands.after(this.below(forMs), () => {
        this.note(trouble);
        this.troubles[trouble]();
      });
    }
    if (!(await this.play(weather, forMs))) return;
    // A change of map may have waited for a file all that time: then he is still on his way.
    await this.clock.run(2 * ARRIVAL_MS, () => this.isSecond() && this.isInGame && !this.differences().length);
    this.compare();
    for (const page of this.otherPages.splice(0)) this.close(page);
    this.needsNewPage = false;
    this.isTired = false;
  }

  /** What is late may still upset what is right by now. */
  private async rest(): Promise<void> {
    this.isTired = true;
    this.page!.frameMs = QUIET_FRAME_MS;
    await this.clock.run(ARRIVAL_MS);
    // His tasks may lead him through a gate just then.
    if (!(await this.clock.run(30_000, () => this.isInGame))) return this.fail(`he is out of the game again: ${this.page?.script.state()}`);
    // Who fights by himself goes on meanwhile, and hears of it a moment later. He may also have loaded a newer game just now.
    await this.clock.run(ARRIVAL_MS, () => this.isSecond() && !this.differences().length);
    this.compare();
  }

  private open(): void {
    this.startHost();
    this.openPage();
    this.act();
    this.meet();
  }

  /** Another player deals with him, whenever there is a host. */
  private meet(): void {
    const below = (limit: number): number => Math.floor(this.chance() * limit);
    this.hands.after(3000 + below(12_000), () => this.meet());
    const deed = this.isTired ? undefined : this.network.host?.running.meet(ACCOUNT, below);
    if (deed) this.note(`his neighbour ${deed}`);
    // He looks what she has, and offers something of his own.
    const { page } = this;
    if (!deed || !this.isInGame || !page) return;
    const { people, deals } = page.script.player;
    if (!people.length) people.push(...this.network.host!.running.people());
    page.program.guard(() => deals.trade(below));
  }

  /** Tells whether he is back in the game. */
  private async play(weather: Weather, forMs: number): Promise<boolean> {
    const { clock, network } = this;
    network.weather = weather;
    if (!this.page) this.open();
    await clock.run(forMs);
    await clock.run((this.page?.program.sleepsUntil ?? 0) - clock.now);
    this.note('all is quiet');
    network.weather = calm;
    this.startHost();
    if (!(await this.comesBack())) return false;
    // What he was told wrongly is put right at the next login.
    if (network.hasLied) {
      network.cut();
      if (!(await this.comesBack())) return false;
    }
    this.isTired = true;
    this.page!.script.player.deeds['fly a little and walk on']((limit) => this.below(limit));
    return true;
  }

  /** Comparing takes longer than most of what happens meanwhile. */
  private isSecond(): boolean {
    const second = Math.floor(this.clock.now / 1000);
    if (second === this.comparedAt) return false;
    this.comparedAt = second;
    return true;
  }

  private async comesBack(): Promise<boolean> {
    const isBack = await this.clock.run(this.patienceMs, () => this.isInGame && this.page!.script.player.isReady());
    for (const wrong of this.network.wrong.splice(0)) this.fail(wrong);
    if (!isBack)
      this.fail(
        `he does not get back into the game; he reads: ${
          this.page?.cover ||
          this.page?.script
            .read()
            .map(([text]) => text)
            .join(' | ')
        } ${this.page?.isGameLoaded ? this.page.script.state() : ''}`,
      );
    return isBack;
  }

  /** The page has to show what the host has. */
  private differences(): string[] {
    if (this.otherPages.some(({ isGameLoaded, program, script }) => isGameLoaded && program.sleepsUntil < this.clock.now && script.isComingBack()))
      return ['an older window takes the role away again and again'];
    const shown = this.page!.script.player.figures();
    return Object.entries(this.owned()).flatMap(([name, owned]) => {
      const [page, host] = [JSON.stringify(shown[name]), JSON.stringify(owned)];
      return page === host ? [] : [`${name}: the page shows ${page}, the host has ${host}`];
    });
  }

  private compare(): void {
    this.compareDeals();
    const surplus = this.network.host!.running.surplus();
    if (surplus > 0) this.fail(`${surplus} wares too many after trades`);
    for (const difference of this.differences()) this.fail(difference);
    const { arrivals = { money: 0 } } = this.network.host!.running.state.players.find(ACCOUNT)!.features as { arrivals?: { money: number } };
    if (arrivals.money !== this.payments) this.fail(`${this.payments} payments made, ${arrivals.money} arrived`);
    const version = Number(this.page!.script.player.figures().version);
    if (this.areRequestsSafe && version < this.leastVersion) this.fail(`he plays version ${version}, ${this.version} is out`);
  }

  /** What the running host has taken, by request. */
  private dealsNow(): Counts {
    const deals = Object.entries(this.network.host?.running.deals ?? {});
    for (const [request, made] of deals) for (const { price, isFair } of made) if (!isFair) this.fail(`${price} paid for nothing, asked by ${request}`);
    return Object.fromEntries(deals.map(([request, { length }]) => [request, length]));
  }

  /** Nobody pays twice for one request. */
  private compareDeals(): void {
    const asked = [this.page!, ...this.otherPages].reduce((sum, page) => add(sum, requestsOf(page)), { ...this.requests });
    for (const [request, times] of Object.entries(add({ ...this.deals }, this.dealsNow()))) {
      if (times > (asked[request] ?? 0)) this.fail(`paid ${times} times, asked ${asked[request] ?? 0} times: ${request}`);
    }
  }

  /** A new page knows nothing but what the host tells it. */
  private async compareWithNewPage(): Promise<void> {
    const { page } = this;
    // A page that he has just opened still loads its features.
    if (!page!.script.player.hasFeatures()) await this.settle();
    // What falls between the two would count on the new page alone.
    this.page!.script.player.stopFighting();
    await this.clock.run(LAST_BLOWS_MS);
    const nextHour = (): number => this.network.host!.running.nextHourMs();
    for (let ms = nextHour(); ms < COMPARING_MS; ms = nextHour()) await this.clock.run(ms + LAST_BLOWS_MS);
    // The last of them may have won one.
    if (this.page === page) page!.script.player.askDungeons();
    await this.clock.run(LAST_BLOWS_MS);
    // He has heard only now that there is a newer game.
    if (this.page !== page) {
      if (await this.comesBack()) await this.compareWithNewPage();
      return;
    }
    const { player: older } = page!.script;
    await this.clock.run(LAST_BLOWS_MS, older.hasCounted);
    const [before, features] = [older.holdings(), older.openFeatures().map(([name]) => name)];
    this.openPage();
    if (!(await this.comesBack())) return;
    const { player } = this.page!.script;
    const hasForgotten = player.loadClosed(features);
    await this.settle();
    const now = player.holdings();
    const [isDressedAnew, hasRisen, hasOthers] = ['worn', 'level', 'pack'].map((name) => JSON.stringify(before[name]) !== JSON.stringify(now[name]));
    for (const name in { ...before, ...now }) {
      // The page puts better pieces on by itself, and he may strike back at once, and rise by it. An event may end between the two.
      if (
        (name.startsWith('event ') && !(name in now)) ||
        name === 'worn' ||
        name === 'level' ||
        ((isDressedAnew || hasRisen) && /^(strength |dot |event (dot )?\d)/.test(name)) ||
        (/^event (dot )?\d+$/.test(name) && Number(before[name]) < Number(now[name]))
      )
        continue;
      // Of what is closed again nobody is told any more.
      if (hasForgotten && /^(look|event dot) /.test(name)) continue;
      // Whom he has struck back may have left something that can be used, and the page takes some medicines by itself.
      if (name === 'pack' || (hasOthers && name.startsWith('dot '))) continue;
      // Others empty the guild's red packets, and slay the boss of the first days.
      if (
        ([`dot ${GameFunNumber.TIPS_BANGREDPACK}`, `icon ${GameFunNumber.TIPS_BANGREDPACK}`].includes(name) ||
          name === `event dot ${GameFunNumber.OPENBAOBOSS}`) &&
        !now[name]
      )
        continue;
      const [old, fresh] = [JSON.stringify(before[name]), JSON.stringify(now[name])];
      if (old !== fresh) this.fail(`${name}: the old page shows ${old}, a new one ${fresh}`);
    }
  }

  /** Until the page has loaded all features, and they have heard what they ask for. */
  private async settle(): Promise<void> {
    const { script: { player } } = Object.assign(this.page!, { frameMs: FRAME_MS });
    await this.clock.run(SETTLE_MS, player.hasFeatures);
    player.askDungeons();
    await this.clock.run(SETTLE_MS);
  }

  private owned(): Record<string, unknown> {
    const { state, world } = this.network.host!.running;
    const { id: own, name, attributes, features, map, column, row } = state.players.find(ACCOUNT)!;
    const { bag, email, account } = features as {
      bag: { items: Record<'id' | 'type' | 'amount' | 'position', number>[] };
      email: { mails: { id: number; isHaveAttach: number }[] };
      account: { vip: number; vipAwards: number; cards: Record<number, number>; recharged: number };
    };
    const { ITEMPOSITION_NORMALPACK: pack, ITEMPOSITION_XIANMENG_EXCHANGE: lastContainer } = ItemPosition;
    const of = (key: number): number => attributes[key] ?? 0;
    return {
      name,
      life: [of(Key.ATTRIB_LIFE), world.players.get(own)!.strength.life],
      level: of(Key.ATTRIB_LEV),
      exp: of(Key.ATTRIB_EXP),
      money2: of(Key.ATTRIB_MONEY2),
      baseemoney: of(Key.ATTRIB_EMONEY),
      emoney2: of(Key.ATTRIB_EMONEY2),
      tongbao: of(Key.ATTRIB_TONGBAO),
      cells: of(Key.ATTRIB_PACKAGECOUNT),
      pack: bag.items.filter(({ position }) => position === pack).map(({ id, amount, type }) => `${id}: ${amount} x ${type}`).sort(),
      worn: bag.items.filter(({ position }) => position > lastContainer).map(({ id, position }) => `${position}: ${id}`).sort(),
      mails: email.mails.map(({ id, isHaveAttach }) => `${id}${isHaveAttach ? ' full' : ''}`).sort(),
      vip: [account.vip, account.vipAwards],
      cards: [1, 2, 3].map((kind) => (account.cards[kind] ?? 0) > world.nowMs),
      recharged: account.recharged,
      place: [map, column, row],
    };
  }
}
