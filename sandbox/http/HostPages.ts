import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { ViteDevServer } from 'vite';
import type { Wishes } from '../services/Answers';
import { launchParameters, type ServiceState } from '../services/services';
import { escapeMarkup, html, json, readQuestion, scriptValue, sendAnswer, text, type Answer } from './exchange';

/** The pages of the host, and the client's sources behind them. */
export class HostPages {
  private constructor(
    private readonly root: string,
    private readonly state: ServiceState,
    private readonly vite: ViteDevServer | undefined,
  ) {}

  /** With `http`, the sources are served too, and a page loads anew when one of them changes. */
  static async open(root: string, state: ServiceState, http?: Server): Promise<HostPages> {
    if (!http) return new HostPages(root, state, undefined);
    const { createServer } = await import('vite');
    const vite = await createServer({ root, clearScreen: false, cacheDir: join(root, '.cache/vite'), server: { middlewareMode: true, hmr: { server: http } } });
    return new HostPages(root, state, vite);
  }

  async close(): Promise<void> {
    await this.vite?.close();
  }

  async answer(path: string, request: IncomingMessage): Promise<Answer | undefined> {
    switch (path) {
      case '': return html(await this.page('/', this.pageFile('boot')));
      case 'play': {
        const { query, origin } = await readQuestion(request);
        const account = query.get('account') ?? '';
        if (!account) return text('Open /play?account=NAME; any name will do.', 400);
        const parameters = { ...launchParameters(account, origin, this.state), ...Object.fromEntries([...query].filter(([name]) => name !== 'account')) };
        return html(await this.page('/play', this.pageFile('boot'), `<script>window.flashvars = ${scriptValue(parameters)};</script>`));
      }
      case 'host': return this.controlPage(request);
      // Launch parameters of any account, for logins without a publisher's page.
      case 'host/launch.json': {
        const { query, origin } = await readQuestion(request);
        return json(launchParameters(query.get('account') || 'developer', origin, this.state));
      }
      // A folder of sources may have a page of its own, as layouts/index.html.
      default: return this.vite && /^[\w-]+\/?$/.test(path) && existsSync(this.pageFile(path)) ? html(await this.page(`/${path}`, this.pageFile(path))) : undefined;
    }
  }

  /** Everything else: the client's sources. */
  source(request: IncomingMessage, response: ServerResponse): void {
    const missing = (): void => sendAnswer(request, response, text(`There is no ${request.url}.`, 404));
    if (this.vite) this.vite.middlewares(request, response, missing);
    else missing();
  }

  private async page(url: string, file: string, launch = ''): Promise<string> {
    const page = (await readFile(file, 'utf8')).replace('<head>', () => `<head>${launch}`);
    return this.vite ? this.vite.transformIndexHtml(url, page) : page;
  }

  private pageFile(folder: string): string {
    return join(this.root, folder, 'index.html');
  }

  private async controlPage(request: IncomingMessage): Promise<Answer> {
    const { method, form } = await readQuestion(request);
    const { answers, players } = this.state;
    if (method === 'POST') answers.set(form.get('account') ?? '', Object.fromEntries(wishes.map(([name]) => [name, form.get(name) ?? ''])) as Wishes);
    const choice = ([name, label, values]: (typeof wishes)[number]): string =>
      `<label>${label} <select name="${name}"><option value="">như thường</option>${values.map((value) => `<option>${value}</option>`).join('')}</select></label>`;
    const set = answers.all().map(([account, wish]) => `<li><b>${escapeMarkup(account || 'mọi tài khoản')}</b>: ${escapeMarkup(JSON.stringify(wish))}</li>`);
    const known = players.all().map(({ account, name }) => `<li><a href="/play?account=${encodeURIComponent(account)}">${escapeMarkup(account)}</a> ${escapeMarkup(name)}</li>`);
    return html(`<!doctype html><meta charset="utf-8"><title>Máy chủ thử</title><link rel="stylesheet" href="/font/400.css"><link rel="stylesheet" href="/font/700.css">
<style>body{background:#12161f;color:#fff4de;font:17px/1.6 "Be Vietnam Pro";max-width:860px;margin:40px auto}a{color:#a5f0de}label{display:inline-block;margin:6px 18px 6px 0}input,select,button{font:inherit;background:#1f2733;color:inherit;border:1px solid #7d5d2b;padding:4px 10px}h2{color:#f0d596}</style>
<h2>Chơi</h2><form action="/play"><input name="account" placeholder="Tài khoản" required> <button>Vào game</button> <a href="/">Chế độ phát triển</a></form><ul>${known.join('')}</ul>
<h2>Câu trả lời của dịch vụ</h2><form method="post" action="/host"><label>Tài khoản <input name="account" placeholder="mọi tài khoản"></label><br>${wishes.map(choice).join('')}<br><button>Đặt</button></form><ul>${set.join('')}</ul>`);
  }
}

const wishes: readonly [name: keyof Wishes, label: string, values: string[]][] = [
  ['login', 'Đăng nhập', ['busy', 'forbidden', 'unknown', 'broken', 'late']],
  ['create', 'Tạo nhân vật', ['refused', 'broken']],
  ['name', 'Kiểm tra tên', ['taken', 'silent', 'broken']],
  ['mobile', 'Dịch vụ di động', ['refused', 'broken']],
];
