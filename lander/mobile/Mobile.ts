import { WebParam } from '#core/WebParam';
import { EventDispatcher } from '#engine/EventDispatcher';
import { runHandler, type HandlerLike } from '#engine/Handler';
import { NativeBridge } from '#engine/NativeBridge';
import { page } from '../lander';
import { cannotStart } from '../startFiles';
import { LoginBase, type MobileAccount, type MobileAnswer } from './LoginBase';
import { MobileStringTable } from './MobileStringTable';

export interface ServerData {
  ServerId: number;
  ServerName: string;
  IsNew: number;
  IsHot: number;
}

interface ServerHistoryData {
  server_id: number;
}

/** What a mobile login gives: launch parameters, the game line, and whether there is a role (1) or none (-20). */
interface LoginResult extends Record<string, unknown> {
  host: string;
  port: string | number;
  wss: number;
  verify: number;
  remote: number;
  role: number;
}

/** Where the game server is, and the number that lets the account in. */
export type GameLine = Pick<WebParam, 'host' | 'port' | 'wss' | 'verifyId' | 'remote'>;

/**
 * The login of a native shell that nobody hands launch parameters: an account name, a server from the service's lists, then
 * the game. Raises "servers" when the lists have come.
 */
export class Mobile extends EventDispatcher implements MobileAccount {
  private static instance: Mobile | undefined;
  static Inst(): Mobile {
    return (Mobile.instance ??= new Mobile());
  }

  /** A shell that knows no account leaves the login to the client. */
  static get needRequestVars(): boolean {
    return NativeBridge.os !== null && !page.flashvars?.accountId;
  }

  /** Full address of a path on the mobile service. */
  static host(path: string): string {
    return String(page.flashvars?.mobile_host ?? '') + path;
  }

  usename = '';
  platform = WebParam.Inst().platform;
  selectServerID: number | undefined;
  serverAll: readonly ServerData[] = [];
  serverAllById: Readonly<Record<number, ServerData>> = {};
  serverHistory: readonly ServerHistoryData[] = [];
  loginResult: LoginResult | null = null;
  readonly packageName = String(page.flashvars?.package_name ?? '');

  /** Puts a floating tip on the screen; the screens fill this in. */
  tips: (text: string) => void = (text) => console.info(text);
  private ready: HandlerLike = null;
  private requesting = false;
  /** Lists that are on their way: which server to offer depends on both. */
  private awaitedLists = 0;
  private readonly service = new LoginBase(this);

  private constructor() {
    super();
    this.service.on('serverselect', this, this.takeServers);
    this.service.on('serverhistory', this, this.takeHistory);
    this.service.on('login', this, this.takeLogin);
    this.service.on('refused', this, this.refused);
  }

  address(path: string): string {
    return Mobile.host(path);
  }

  /** Registers the application and shows the login screens; the handler runs once an account has logged in. */
  init(handler: HandlerLike): void {
    this.ready = handler;
    this.service.init();
    import('./index').then(({ showMobileLogin }) => showMobileLogin()).catch(cannotStart);
  }

  requestServer(): void {
    if (this.awaitedLists) return;
    this.awaitedLists = 2;
    this.service.serverselect();
    this.service.serverhistory();
  }

  requestLogin(): void {
    // A second login would be left for the first lost line, which it cannot mend.
    if (this.requesting || this.loginResult) return;
    this.requesting = true;
    this.service.login();
  }

  showSystemTips(text: string): void {
    this.tips(text);
  }

  /** Enters the game with the login: hands the launcher what a login over HTTP would have brought. */
  enterGame(accept: (code: number, line: GameLine) => void): void {
    if (!this.loginResult) return;
    const { host, port, wss, verify, remote, role } = this.loginResult;
    // One login opens the game line once. Later ones go over HTTP, with the launch parameters that came with this one.
    this.loginResult = null;
    accept(role === 1 ? 0 : -20, { host, port: String(port), wss: Number(wss) === 1, verifyId: Number(verify), remote: Number(remote) });
  }

  private takeServers(answer: MobileAnswer): void {
    const { servers } = (answer.data ?? {}) as { servers?: ServerData[] };
    this.serverAll = Array.isArray(servers) ? servers : [];
    this.serverAllById = Object.fromEntries(this.serverAll.map((server) => [server.ServerId, server]));
    this.listCame();
  }

  private takeHistory(answer: MobileAnswer): void {
    const { servers } = (answer.data ?? {}) as { servers?: ServerHistoryData[] };
    this.serverHistory = Array.isArray(servers) ? servers : [];
    this.listCame();
  }

  private listCame(): void {
    this.awaitedLists -= 1;
    if (!this.awaitedLists) this.event('servers');
  }

  private takeLogin(answer: MobileAnswer): void {
    const result = answer.data as LoginResult | undefined;
    // Who is let in has to hear where the game server is.
    if (!result?.host) return this.refused('login');
    this.requesting = false;
    this.loginResult = result;
    WebParam.Inst().init(this.loginResult);
    const { ready } = this;
    this.ready = null;
    runHandler(ready);
  }

  private refused(request: string): void {
    if (request === 'login') this.requesting = false;
    else if (request.startsWith('server')) this.listCame();
    if (request !== 'init') this.showSystemTips(MobileStringTable.failed);
  }
}
