import { execFile } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { ViteDevServer } from 'vite';
import { scripts } from '../../tools/scripts';
import { otherHabits } from '../server/OtherPeer';
import type { Wishes } from '../services/Answers';
import { launchParameters, type ServiceState } from '../services/services';
import type { World } from '../server/World';
import { channels, wayOf } from '../channels';
import { escapeMarkup, html, json, readQuestion, scriptValue, sendAnswer, text, type Answer } from './exchange';
import { pageStyle, publisherPage } from './publisherPages';

/**
 * Where the client comes from: its sources, compiled on the way, or a folder that the build has written. With both, pages come
 * built, which is quicker, until a source has changed. A build that is still at it is waited for; one that failed gives nothing.
 */
export interface ClientOrigin {
  sources?: boolean;
  built?: string | Promise<string | undefined>;
}

/** Where the client's sources lie. */
const sourceFolders = ['boot', 'engine', 'core', 'lander', 'code', 'modules', 'layouts', 'libs'];

/** The pages of the host, and the client behind them. */
export class HostPages {
  private hasChanged = false;
  private vite: Promise<ViteDevServer> | undefined;

  private constructor(
    private readonly root: string,
    private readonly state: ServiceState,
    private readonly world: World,
    private readonly http: Server,
    private readonly origin: ClientOrigin,
  ) {}

  static async open(root: string, state: ServiceState, world: World, http: Server, origin: ClientOrigin): Promise<HostPages> {
    const pages = new HostPages(root, state, world, http, origin);
    // What a page needs first is translated while the browser opens.
    if (origin.sources && !origin.built) for (const { source } of [scripts.core, scripts.lander]) void (await pages.sources()).warmupRequest(`/${source}`);
    return pages;
  }

  async close(): Promise<void> {
    await (await this.vite)?.close();
  }

  /** What compiles the sources. Their pages load anew when one of them changes; they hear of it on the host's own port. */
  private sources(): Promise<ViteDevServer> {
    return (this.vite ??= import('vite').then(({ createServer }) => createServer({
      root: this.root, clearScreen: false, cacheDir: join(this.root, '.cache/vite'), server: { middlewareMode: true, hmr: { server: this.http } },
    })));
  }

  /** The folder of the built client, if that is what a page gets. */
  private async built(): Promise<string | undefined> {
    const { sources, built } = this.origin;
    if (sources && built && !this.hasChanged && sourceFolders.some((folder) => changedSince(join(this.root, folder), performance.timeOrigin))) {
      this.hasChanged = true;
      // From now on whoever watches the sources does it.
      await promisify(execFile)(process.execPath, ['--import', 'tsx', 'tools/layouts/compile.ts'], { cwd: this.root }).catch(({ stderr }) =>
        console.error(stderr),
      );
    }
    return this.hasChanged ? undefined : built;
  }

  async answer(path: string, request: IncomingMessage): Promise<Answer | undefined> {
    switch (path) {
      // A developer's page gets no launch parameters, only somebody to log in as.
      case '': {
        const { query, origin } = await readQuestion(request);
        // Pages know a developer by this address alone.
        const { hostname, port } = new URL(origin);
        if (hostname === 'localhost') return html(`<meta http-equiv="refresh" content="0;url=http://127.0.0.1:${port || 80}/">`);
        const { accountId, server, platform, adult, time, sign, loginUrl } = launchParameters(query.get('account') || 'developer', origin, this.state);
        return html(
          await this.gamePage('/', `<script>window.developerLogin = ${scriptValue({ accountId, server, platform, adult, time, sign, loginUrl })};</script>`),
        );
      }
      case 'play': {
        const { query, origin } = await readQuestion(request);
        const account = query.get('account') ?? '';
        if (!account) return text('Open /play?account=NAME; any name will do.', 400);
        // "&adult=2&opendate=3" tries other launch parameters. Addresses stay the host's, whoever wrote the link.
        const tried = triedIn(query);
        const parameters = { ...launchParameters(account, origin, this.state, tried), ...tried };
        const vote = `window.feedbackApp = () => open(${scriptValue(`/publisher/rating?account=${encodeURIComponent(account)}`)}, '_blank', 'noopener');`;
        return html(await this.gamePage('/play', `<script>window.flashvars = ${scriptValue(parameters)};${vote}</script>`));
      }
      // The game inside a native shell. With an account the shell hands over launch parameters, else the game logs in itself.
      case 'shell': {
        const { query, origin } = await readQuestion(request);
        const account = query.get('account');
        const tried = triedIn(query);
        const info = {
          mobile_host: origin,
          ...(account && { ...launchParameters(account, origin, this.state, tried, 'phone'), ...tried }),
          package_name: 'local.shell',
          dev_status: '1',
        };
        return html(await this.gamePage('/shell', playedShell(query.get('os') === 'iOS' ? 'iOS' : 'Android', info)));
      }
      case 'host': return this.controlPage(request);
      // Launch parameters of any account, for logins without a publisher's page.
      case 'host/launch.json': {
        const { query, origin } = await readQuestion(request);
        return json(launchParameters(query.get('account') || 'developer', origin, this.state, triedIn(query)));
      }
      case 'host/pay': {
        const { query } = await readQuestion(request);
        const order = this.state.orders.pay(query.get('order') ?? '');
        if (order) this.world.pay(order.account, order.money, order.product);
        return text(order ? 'Đã thanh toán.' : 'Đơn này đã thanh toán hoặc không tồn tại.', order ? 200 : 409);
      }
      case 'host/cheat': {
        const { form } = await readQuestion(request);
        const saved = this.state.players.find(form.get('account') ?? '');
        const player = saved && this.world.players.get(saved.id);
        if (!player) return text('Người chơi này không ở trong game.', 409);
        return this.world.cheat(player, form.get('cheat') ?? '') ? text('Xong.') : text('Không có lệnh này.', 400);
      }
      default: {
        const [, publishers] = /^publisher\/(\w+)$/.exec(path) ?? [];
        if (publishers) return publisherPage(publishers, request, this.world);
        // Pages that were built before a source changed go on with their own scripts.
        const built = await this.origin.built;
        return (built && (await builtFile(built, path))) || this.sourcePage(path);
      }
    }
  }

  /** Everything else: the client's sources. */
  async source(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const missing = (): void => void sendAnswer(request, response, text(`There is no ${request.url}.`, 404));
    if (this.origin.sources && !isHidden(request.url)) (await this.sources()).middlewares(request, response, missing);
    else missing();
  }

  private async gamePage(url: string, launch: string): Promise<string> {
    const built = await this.built();
    const page = (await readFile(built ? join(built, 'index.html') : join(this.root, 'boot/index.html'), 'utf8')).replace('<head>', () => `<head>${launch}`);
    return built || !this.origin.sources ? page : (await this.sources()).transformIndexHtml(url, page);
  }

  /** A folder of sources may have a page of its own, as layouts/index.html. */
  private async sourcePage(path: string): Promise<Answer | undefined> {
    const file = join(this.root, path, 'index.html');
    if (!this.origin.sources || !/^[\w-]+\/?$/.test(path) || !existsSync(file)) return undefined;
    return html(await (await this.sources()).transformIndexHtml(`/${path}`, await readFile(file, 'utf8')));
  }

  private async controlPage(request: IncomingMessage): Promise<Answer> {
    const { method, form } = await readQuestion(request);
    const { answers, players, orders } = this.state;
    if (form.has('server')) this.state.habits = form.get('server') ? otherHabits : undefined;
    else if (method === 'POST') answers.set(form.get('account') ?? '', Object.fromEntries(wishes.map(([name]) => [name, form.get(name) ?? ''])) as Wishes);
    const lines = (items: string[]): string => `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`;
    const account = (value: string): string => `<a href="/play?account=${encodeURIComponent(value)}">${escapeMarkup(value)}</a>`;
    const cheats = this.world.features.flatMap((feature) => Object.entries(feature.cheats ?? {}));
    const body = [
      '<h2>Chơi</h2><form action="/play"><input name="account" placeholder="Tài khoản" required> <button>Vào game</button> <a href="/">Chế độ phát triển</a> · <a href="/shell">Ứng dụng di động</a></form>',
      `<p>Theo kênh, với tài khoản "Mai": ${Object.entries(channels)
        .map(([key, name]) => `<a href="/play?account=Mai&amp;${escapeMarkup(wayOf(Number(key)))}">${escapeMarkup(name)}</a>`)
        .join(' · ')}</p>`,
      lines(players.all().filter((player) => player.account).map((player) => `${account(player.account)} ${escapeMarkup(player.name)}`)),
      '<h2>Máy chủ game</h2><form method="post" action="/host"><p>Ai vào game từ bây giờ sẽ gặp:</p>',
      ...[
        ['', 'máy chủ này'],
        ['1', 'máy chủ của nhà phát hành khác: chỉ nói điều đã thỏa thuận, chậm và theo thứ tự riêng'],
      ].map(
        ([value, label]) =>
          `<label><input type="radio" name="server" value="${value}"${Boolean(value) === Boolean(this.state.habits) ? ' checked' : ''}> ${label}</label><br>`,
      ),
      '<button>Đặt</button></form>',
      `<h2>Thử nhanh</h2><p>Gõ trong khung chat, hoặc ở đây cho người đang chơi:</p>
<form method="post" action="/host/cheat"><input name="account" placeholder="Tài khoản" required> <input name="cheat" placeholder="level 100" required> <button>Làm</button></form>`,
      lines(cheats.map(([name, { about }]) => `<b>/${name}</b> ${escapeMarkup(about)}`)),
      `<h2>Câu trả lời của dịch vụ</h2><form method="post" action="/host"><label>Tài khoản <input name="account" placeholder="mọi tài khoản"></label><br>`,
      ...wishes.map(
        ([name, label, values]) =>
          `<label>${label} <select name="${name}"><option value="">như thường</option>${values.map((value) => `<option>${value}</option>`).join('')}</select></label>`,
      ),
      '<br><button>Đặt</button></form>',
      lines(answers.all().map(([name, wish]) => `<b>${escapeMarkup(name || 'mọi tài khoản')}</b>: ${escapeMarkup(JSON.stringify(wish))}`)),
      '<h2>Đơn nạp đang chờ</h2>',
      lines(orders.all().map(([id, order]) => `${escapeMarkup(order.account)}: ${order.money} <a href="/host/pay?order=${id}">Thanh toán</a>`)),
    ];
    return html(
      `<!doctype html><meta charset="utf-8"><title>Máy chủ thử</title><link rel="icon" href="data:,"><link rel="stylesheet" href="/font/400.css"><link rel="stylesheet" href="/font/700.css"><style>${pageStyle}</style>${body.join('')}`,
    );
  }
}

/**
 * Files that begin with a dot are not for pages, players' own among them; but for what is made of the sources. Nor does any page start the
 * developer's editor, which the compiler of the sources offers: a link of another site could do so, too.
 */
const isHidden = (url = ''): boolean =>
  /(^|[\\/])(\.|__open-in-editor)/i.test(decodeURIComponent(url.split('?')[0]).replace(/\/(layouts\/\.made|\.cache\/vite)(?=\/(?!\.))/, ''));

/** Launch parameters that the link tries. */
const triedIn = (query: URLSearchParams): Record<string, string> =>
  Object.fromEntries([...query].filter(([name, value]) => name !== 'account' && name !== 'os' && /^[\w.-]*$/.test(value)));

/** Stands where a native shell puts its runtime. Calls are kept in `shellCalls`; a payment is paid at once. */
const playedShell = (os: string, info: object): string => `<script>
window.shellCalls = [];
window.nativeRuntime = {
  os: ${scriptValue(os)},
  create: () => ({
    call(method, ...values) {
      shellCalls.push([method, ...values.flat()]);
      if (method.startsWith('payment')) fetch('/host/pay?order=' + encodeURIComponent(values.flat()[1]));
      if (method === 'loginout' || method === 'logindelete') location.assign('/shell?os=' + nativeRuntime.os);
    },
    callWithBack(answer, method) {
      shellCalls.push([method]);
      setTimeout(answer, 0, method === 'getGameInfo' ? ${scriptValue(JSON.stringify(info))} : '');
    },
  }),
};
</script>`;

/** Whether a file in a folder is newer than a moment. */
const changedSince = (folder: string, ms: number): boolean =>
  readdirSync(folder, { recursive: true, withFileTypes: true }).some((entry) => entry.isFile() && statSync(join(entry.parentPath, entry.name)).mtimeMs > ms);

const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', json: 'application/json', png: 'image/png', woff2: 'font/woff2' };

async function builtFile(folder: string, path: string): Promise<Answer | undefined> {
  if (!/^[\w-]+(\/[\w.-]+)+\.\w+$/.test(path) || path.includes('..')) return undefined;
  const [body, packed] = await Promise.all([path, `${path}.br`].map((name) => readFile(join(folder, name)).catch(() => undefined)));
  return (
    body && {
      type: types[path.slice(path.lastIndexOf('.') + 1)] ?? 'application/octet-stream',
      body,
      packed,
      isLocal: !packed,
      lasting: /_v\d+\.\w+$/.test(path),
    }
  );
}

const wishes: readonly [name: keyof Wishes, label: string, values: string[]][] = [
  ['login', 'Đăng nhập', ['busy', 'forbidden', 'unknown', 'broken', 'late']],
  ['create', 'Tạo nhân vật', ['refused', 'broken']],
  ['name', 'Kiểm tra tên', ['taken', 'silent', 'broken']],
  ['mobile', 'Dịch vụ di động', ['refused', 'broken']],
];
