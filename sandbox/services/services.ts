import { nameFault } from '#lander/create/roleName';
import { escapeMarkup, json, text, xml, type Answer, type Question } from '../http/exchange';
import type { PlayerFile } from '../players/PlayerFile';
import { dirtyWords } from '../tables/dirtyWords';
import { loginCodes, type Answers } from './Answers';
import type { Launch, Logins } from './Logins';
import type { Orders } from './Orders';
import { publisherOf } from './publisher';
import type { Habits } from '../server/OtherPeer';

export interface ServiceState {
  players: PlayerFile;
  logins: Logins;
  answers: Answers;
  orders: Orders;
  server: number;
  platform: number;
  /** Of the game's files. */
  version: () => string;
  /** Gives an account's player the gift of a code. */
  redeem: (account: string, code: string) => { errno: number; error: string };
  /** Who connects from now on meets anybody's game server, not this one's ways. */
  habits?: Habits;
  /** Address of another login service, whose game server players are sent to. */
  login?: string;
}

type Service = (question: Question, state: ServiceState) => Answer | Promise<Answer>;

/**
 * What a publisher offers the client over HTTP. Forms come by POST; the launch parameters name these addresses.
 *
 *   service/login                HTTP login            service/create                  role creation
 *   service/checkName, postName  names of players      service/checkUnion, postUnion   names and notices of guilds
 *   service/filter               chat text             service/authsubmit              real name
 *   service/cdkey                gift codes
 *   publisher/NAME?account=…     what a publisher does for his players, see `publisherPages`; publisher/bound answers 1 for a bound phone
 *   host/pay?order=ID            what a shop does when the player has paid: once for each order
 *   common/init  game/login  game/select  game/history  game/version  pay/orders/create   the mobile service, JSON
 */
export const services: Record<string, Service> = {
  'service/login': async ({ form, origin }, { players, logins, answers }) => {
    const account = form.get('username') ?? '';
    const { login } = answers.for(account);
    if (login === 'broken') return text('<html>504</html>', 504);
    if (login === 'late') await new Promise((done) => setTimeout(done, 8000));
    if (login && loginCodes[login]) return loginAnswer(loginCodes[login], origin, 0);
    if (!account || !logins.isSigned(account, form.get('server') ?? '', form.get('time') ?? '', form.get('sign') ?? '')) return loginAnswer(-1, origin, 0);
    if (!logins.mayPlay(account, form.get('randomcode') ?? '', form.get('reconnect') === '1')) return loginAnswer(loginCodes.forbidden, origin, 0);
    return loginAnswer(players.find(account) ? 0 : -20, origin, logins.admit(account));
  },

  'service/create': ({ form }, { players, logins, answers }) => {
    const account = form.get('username') ?? '';
    const { create } = answers.for(account);
    if (create === 'broken') return text('', 503);
    if (create === 'refused') return codeAnswer(-3, 'Máy chủ đang tạm dừng tạo nhân vật');
    if (!logins.isSigned(account, form.get('server') ?? '', form.get('time') ?? '', form.get('sign') ?? '')) return codeAnswer(-1, 'Tài khoản chưa đăng nhập');
    const refusal = createRole(players, account, form.get('rolename') ?? '', Number(form.get('sex')));
    return refusal ? codeAnswer(-2, refusal) : codeAnswer(0, 'Tạo nhân vật thành công');
  },

  'service/checkName': ({ form }, { players, answers }) => {
    const { name } = answers.for(form.get('username') ?? '');
    if (name === 'broken') return text('', 503);
    if (name === 'silent') return new Promise<Answer>((done) => setTimeout(() => done(text('1')), 30_000).unref());
    const rolename = form.get('rolename') ?? '';
    // Who has a role reads from the game server that a name is taken: this refusal tells him no reason.
    const refusal = Number(form.get('roleid')) ? nameFault(rolename.trim(), hasDirtyWord) : nameRefusal(players, rolename);
    return text(name === 'taken' || refusal ? '0' : '1');
  },
  'service/postName': () => text('1'),
  'service/checkUnion': ({ form }) => text(hasDirtyWord(form.get('content') ?? '') ? '0' : '1'),
  'service/postUnion': () => text('1'),

  'service/filter': ({ form }) => json({ ret: 0, msg: '', text_result_list_: [{ result_text_: mask(form.get('word') ?? '') }] }),

  'service/cdkey': ({ form }, { logins, redeem }) => {
    const account = form.get('username') ?? '';
    if (!logins.isKnown(account, form.get('server') ?? '', form.get('sign') ?? '')) return json({ errno: -1, error: 'Tài khoản chưa đăng nhập' });
    return json(redeem(account, form.get('cdkey') ?? ''));
  },

  // Numbers that end in 2 belong to a minor who may not play now, those that end in 3 are not known.
  'service/authsubmit': ({ form, query }, { players, logins }) => {
    const account = form.get('username') ?? '';
    if (!logins.isKeyOf(account, 'authsubmit', query.get('key') ?? '')) return json({ errno: -1 });
    const last = (form.get('idcard') ?? '').at(-1);
    const player = players.find(account);
    if (player && last && !'23'.includes(last)) {
      publisherOf(player).isProven = true;
      players.changed(player);
    }
    return json(last === '3' ? { errno: -1, data: { status: 0 } } : { errno: 0, data: { status: last === '2' ? 2 : 1 } });
  },

  'common/init': ({ form, origin }, state) => mobile(state, '', () => ({ version: form.get('version'), resource: `${origin}/` })),
  'game/select': (_question, state) => mobile(state, '', () => ({ servers: servers(state) })),
  'game/history': ({ form }, state) => {
    const account = form.get('user_name') ?? '';
    return mobile(state, account, () => ({ servers: state.players.find(account) ? [{ server_id: state.server }] : [] }));
  },
  'game/version': (_question, state) => mobile(state, '', () => ({ version: '1' })),
  'game/login': ({ form, origin }, state) => {
    const account = form.get('user_name') ?? '';
    const { hostname, port } = new URL(origin);
    return mobile(state, account, () => ({
      ...launchParameters(account, origin, state),
      host: hostname,
      port,
      wss: 0,
      verify: state.logins.admit(account),
      remote: 0,
      role: state.players.find(account) ? 1 : -20,
    }));
  },
  'pay/orders/create': ({ form }, state) => {
    const account = form.get('user_name') ?? '';
    return mobile(state, account, () => ({
      packageId: form.get('product_package') ?? '',
      orderId: state.orders.create({ account, money: Number(form.get('money')), product: Number(form.get('product_id')) }),
      serverId: form.get('server_id') ?? '',
      otherData: '',
    }));
  },
};

/** The publisher's pages that the game can open, by the names of its launch parameter. */
const pages = ['member', 'portal', 'download', 'group', 'follow', 'contact'] as const;

/** What a publisher's page hands to the client for an account. `tried`: another channel, or the desktop client. */
export function launchParameters(
  account: string,
  origin: string,
  { logins, server, platform: own, version, login }: Pick<ServiceState, 'logins' | 'server' | 'platform' | 'version' | 'login'>,
  tried: Readonly<Record<string, string>> = {}, client: Launch['client'] = Number(tried.isWeiduan) ? 'desktop' : 'page',
): Record<string, string | number | object> {
  const time = String(Math.floor(Date.now() / 1000));
  const service = (name: string): string => `${origin}/service/${name}`;
  const page = (name: string): string => `${origin}/publisher/${name}?account=${encodeURIComponent(account)}`;
  const platform = Number(tried.platform) || own;
  const pf = Number(tried.pf) || 0;
  const channel = 1000 * platform + pf;
  return {
    platform,
    pf: String(pf),
    isWeiduan: Number(client === 'desktop'),
    server,
    accountId: account,
    adult: 1,
    time,
    sign: logins.sign(account, String(server), time, { channel: channel === 1000 * own ? 0 : channel, client }),
    opendate: 1,
    mergeserver: 0,
    version: version(),
    baseUrl: `${origin}/`,
    baseUrl2: `${origin}/`,
    baseUrl3: `${origin}/`,
    loginUrl: login ?? service('login'),
    // Without one the game server creates roles.
    ...(!login && { creaturl: service('create') }),
    checkName: service('checkName'),
    postName: service('postName'),
    checkUnion: service('checkUnion'),
    postUnion: service('postUnion'),
    filter: service('filter'),
    authsubmit: `${service('authsubmit')}?key=${logins.keyOf(account, 'authsubmit')}`,
    realnameUrl: `${origin}/host#`,
    cdkey: service('cdkey'),
    mobile_host: origin,
    takesOrders: 1,
    website_url: `${origin}/host`,
    bindphone: page('bound'),
    phoneurl: page('phone'),
    weiduanurl: page('download'),
    publisher: Object.fromEntries(pages.map((name) => [name, page(name)])),
  };
}

/** Creates the account's player, or tells why not. */
export function createRole(players: PlayerFile, account: string, name: string, sex: number): string | undefined {
  if (players.find(account)) return 'Tài khoản đã có nhân vật';
  const refusal = nameRefusal(players, name);
  if (refusal) return refusal;
  players.create(account, name, sex === 2 ? 2 : 1);
  return undefined;
}

export function nameRefusal(players: PlayerFile, name: string): string | undefined {
  const fault = nameFault(name.trim(), hasDirtyWord);
  if (fault) return fault === 'empty' ? 'Tên nhân vật không thể trống' : 'Tên nhân vật không hợp lệ';
  return players.isNameTaken(name) ? 'Tên nhân vật đã có người dùng' : undefined;
}

function loginAnswer(code: number, origin: string, verify: number): Answer {
  const { hostname, port } = new URL(origin);
  return xml(`<login><code>${code}</code><server host="${escapeMarkup(hostname)}" port="${port || 80}" wss="0" verify="${verify}" remote="0"/></login>`);
}

const codeAnswer = (code: number, message: string): Answer => xml(`<create><code>${code}</code><message>${escapeMarkup(message)}</message></create>`);

function mobile(state: ServiceState, account: string, data: () => object): Answer {
  const wish = state.answers.for(account).mobile;
  if (wish === 'broken') return text('', 503);
  return json(wish === 'refused' ? { code: 3, message: 'Dịch vụ đang bảo trì' } : { code: 0, message: '', data: data() });
}

function servers({ server }: ServiceState): object[] {
  const names = ['Côn Lôn', 'Bồng Lai', 'Dao Trì', 'Thục Sơn', 'Thiên Sơn', 'Hoa Sơn'];
  return names.map((name, i) => ({
    ServerId: server + i,
    ServerName: `S${server + i} ${name}`,
    IsNew: i === names.length - 1 ? 1 : 0,
    IsHot: i === 0 ? 1 : 0,
  }));
}

const hasDirtyWord = (value: string): boolean => dirtyWords.some((word) => value.toLowerCase().includes(word));

const mask = (value: string): string =>
  dirtyWords.reduce((masked, word) => masked.replace(new RegExp(word, 'giu'), (found) => '*'.repeat(found.length)), value);
