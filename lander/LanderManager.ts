import { AtlasInfoManager, type AtlasMap } from '#core/AtlasInfoManager';
import { EventManager } from '#core/EventManager';
import { LoadManager, type Manifest } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import type { Session } from '#core/Session';
import { TimerManager } from '#core/TimerManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { WorkerMain } from '#core/WorkerMain';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { postForm } from '#engine/Http';
import { LoadUI } from '#core/LoadUI';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Loader } from '#engine/Loader';
import { Socket } from '#engine/Socket';
import { Sprite } from '#engine/Sprite';
import { Graphics } from '#engine/Graphics';
import { stage } from '#engine/Stage';
import { Text } from '#engine/Text';
import { CreatRoleLogic } from './create/CreatRoleLogic';
import { lander, page } from './lander';
import { LanderEvent } from './LanderEvent';
import { LanderPreloader } from './LanderPreloader';
import { Mobile, type GameLine } from './mobile/Mobile';
import { Loading } from './screens/Loading';
import { readServiceAnswer } from './serviceAnswer';
import { showScene } from './showScene';
import { cannotStart, loadPackage, loadPlain } from './startFiles';

/** First load: the stand-in figure and the word list. */
const FIRST_LOAD = 5;
/** A login that takes longer is told of. */
const LOGIN_MS = 500;
const MAX_LOGINS_WHILE_CREATING = 4;
/** Until the loading screen is up, the page shows no more than a turning wheel. */
const SLOW_MS = 15_000;
const role = { exists: 0, none: -20 };

/** What the statistics hear, by login code; any other code counts as failed. */
const loginReports: Readonly<Record<number, [event: number, action: string, label: (code: number, now: number) => string]>> = {
  0: [10009, '角色已存在', (_code, now) => `    time = ${now}`],
  [-10]: [100010, '服务器真心忙', (code, now) => `服务器真心忙  code = ${code}   time = ${now}`],
  [-20]: [100011, '角色不存在', (code, now) => `code = ${code}   time = ${now}`],
  [-11]: [100012, '禁止登录', (code, now) => ` code = ${code}  time = ${now}`],
};
const failedReport: (typeof loginReports)[number] = [100013, '登录失败', (code, now) => ` code = ${code}  time = ${now}`];

/** Brings the client from a bare page to the point where the main script takes over. */
export class LanderManager {
  /** Scene files of role creation: the page that opens, and the older one. */
  readonly _createSurface = ['CreateRoleOne.scene', 'CreatRole.scene'];
  /** Single pictures and the atlas of the creation screen. */
  readonly _resCreat = [
    'creatorone/btn_ggan_hk3.png', 'creatorone/img_cj_sr.png', 'creatorone/btn_cj_shaizi.png', 'creatorone/img_cj_yqm.png',
    'creatorone/img_cj_aj3.png', 'creatorone/img_cj_aj2.png', 'unpack/img_cj4_bg.jpg',
  ];
  readonly _resAltas = 'atlas/creator.atlas';
  readonly _resLoading = ['loading/jz1_img_jd.png', 'loading/jz1_img_jdbg.png', 'loading/loading.png'];
  readonly _resLoadingAltas = 'atlas/loading.atlas';

  readonly preloader = new LanderPreloader();
  /** A page on a private network is a developer's, too. */
  readonly debugIPRex = /^192\.168\.(25[0-5]|2[0-4]\d|1?\d?\d)\.(25[0-5]|2[0-4]\d|1?\d?\d)(?!\d)/;
  /** Groups of files that the loading and the creation screen still wait for. */
  private _loadNum = 2;
  private _createRoleNum = 3;
  private _isloginPHPing = false;
  private _loadMask = 0;
  private _hasConnected = false;
  private _pageInitCode = -1;
  private _loginTime = 0;
  private _slowTask = -1;
  /** The answer to the first login, which is asked for before there is a screen to tell of it. */
  private _firstLogin: Promise<string> | null = null;
  private _mainScript: Promise<void> | null = null;

  constructor() {
    const { webParam } = lander;
    Loader.formatURL = LoadManager.formatURL;
    EngineViewBase.loadListClass = LoadUI;
    this._registerEvent();
    stage.on(Events.visibility, this, this._changeGameSize);
    if (page.flashvars) webParam.init(page.flashvars);
    if (this.debug || this.debugWeb) alertFaults();
    if (Mobile.needRequestVars) Mobile.Inst().init(() => this._loadVersion());
    else this._loadVersion();
  }

  /** No launch parameters: a developer's page. */
  get debug(): boolean {
    return !page.flashvars;
  }

  get debugWeb(): boolean {
    return this.debugIPRex.test(globalThis.location?.host ?? '');
  }

  private _registerEvent(): void {
    const bus = EventManager.Inst();
    bus.listen(LanderEvent.PRELOAD_COMPLETE, this, this._handlePreload);
    bus.listen(LanderEvent.LOGIN_PHP, this, this.loginPHP);
    bus.listen(LanderEvent.ENTERGAME, this, this._enterGame);
    bus.listen(LanderEvent.CONNECT_SOCKET, this, this._connectSocket);
  }

  /** A hidden page gets no frames: the worker ticks for it. */
  private _changeGameSize(): void {
    WorkerMain.Inst().minisize();
  }

  /** Versioned address of a scene file; the version record knows it by its data's ending. */
  _setSceneFile(name: string): string {
    return LoadManager.addVersion(name.replace('scene', 'json')).replace('json', 'scene');
  }

  /** How the page compares with the size that screens are designed for. */
  static _getGobalScale(): number {
    return (stage.width * stage.pageScale) / 1920;
  }

  static _getGobalScaleY(): number {
    return (stage.height * stage.pageScale) / 1080;
  }

  static _getGobalScaleUI(): number {
    return Math.min(LanderManager._getGobalScale(), LanderManager._getGobalScaleY());
  }

  // ---- version record, atlas map, loading screen ----

  private async _loadVersion(): Promise<void> {
    this._slowTask = TimerManager.Inst().setTimeout(this, () => page.startFault?.('Mạng chậm, trò chơi vẫn đang tải…', true), SLOW_MS);
    // It needs none of the files, so its answer travels beside them.
    let isLetIn = Promise.resolve(false);
    if (!this.debug && !Mobile.Inst().loginResult) {
      this._firstLogin = this._requestLogin(0);
      isLetIn = this._firstLogin.then(prepareLine, () => false);
    }
    try {
      const plain = this.debug || this.debugWeb;
      const record = plain
        ? await loadPlain('version.json')
        : await loadPackage(`version_v${WebParam.Inst().version}.edat`, 'version');
      this.onVersionLoaded(record, plain);
    } catch (error) {
      TimerManager.Inst().clearTask(this._slowTask);
      cannotStart(error);
      return;
    }
    // Needed after the login; they travel meanwhile.
    this.preloader.loadWords();
    // Not beside the main script, which would come later for it: it has much to do before it needs them.
    void Promise.resolve(page.mainScript).then(() => this.preloader.loadTables());
    void this._showLogin(isLetIn);
    // Nothing waits for the atlas map: a picture that it does not name is loaded by its own address.
    const atlases = this.debug ? loadPlain('fileconfig.json') : loadPackage('fileconfig.edat', 'fileconfig');
    atlases.then((map) => AtlasInfoManager.enableJson(map as AtlasMap)).catch((error: unknown) => console.warn('the atlas map did not arrive:', error));
  }

  private onVersionLoaded(record: unknown, onlyVersion: boolean): void {
    const manifest = record as Manifest;
    if (typeof manifest !== 'object' || manifest === null || !('version' in manifest)) throw new TypeError('the version record names no version');
    const { version } = manifest;
    console.info(`version:${version}`);
    TrackingManager.Inst().trackEvent(10001, `version:${version}`, `当前版本是：${version}`);
    LoadManager.manifest = onlyVersion ? { version } : manifest;
  }

  /** Whoever is let in at once sees the next screen before the loading screen would be there. */
  private async _showLogin(isLetIn: Promise<boolean>): Promise<void> {
    const late = new Promise<boolean>((done) => { TimerManager.Inst().setTimeout(this, () => done(false), LOGIN_MS); });
    if (await Promise.race([isLetIn, late])) this.loginPHP();
    else this._loadResLoading();
  }

  private _loadResLoading(): void {
    const loader = LoadManager.Inst();
    whenDone(loader.load2DTexture(this._resLoading), () => this._openLoadingScene());
    whenDone(loader.loadTextureAtlas(this._resLoadingAltas), () => this._openLoadingScene());
  }

  private _openLoadingScene(): void {
    TrackingManager.Inst().trackPV('/loading/loadingLoad/loadTime');
    this._loadNum -= 1;
    if (this._loadNum > 0) return;
    TimerManager.Inst().clearTask(this._slowTask);
    const loading = new Loading();
    loading.visible = false;
    showScene(loading, true);
    // Who has a role is further in a moment: until then the page's own picture stays.
    TimerManager.Inst().setTimeout(loading, () => {
      loading.visible = true;
      page.hiddenLoadGif?.();
    }, LOGIN_MS);
  }

  // ---- login ----

  loginPHP(reconnect = 0): void {
    if (Mobile.Inst().loginResult) return Mobile.Inst().enterGame((code, line) => this.acceptLogin(code, line));
    if (this._isloginPHPing) return;
    this._isloginPHPing = true;
    if (this._loginTime > MAX_LOGINS_WHILE_CREATING && CreatRoleLogic.Inst().isInCreating) return this._showRefreshTip();
    this._loginTime += 1;
    const { platform, server, accountId, adult } = WebParam.Inst();
    TrackingManager.Inst().trackEvent(
      10005, '向php请求端口和ip 登陆游戏',
      `loginPHP: platform:${platform}, server:${server}, accountId:${accountId}, adult:${adult}, reconnect:${reconnect}    time = ${Date.now()}`,
    );
    const answer = this._firstLogin ?? this._requestLogin(reconnect);
    this._firstLogin = null;
    answer.then((text) => this.completeHandler(reconnect, text), (error) => this.errorHandler(error));
  }

  private _requestLogin(reconnect: number): Promise<string> {
    if (this._pageInitCode === -1) this._pageInitCode = Math.floor(Math.random() * 100_000);
    const { platform, server, accountId, adult, time, sign, loginUrl } = WebParam.Inst();
    if (!loginUrl) return Promise.reject(new Error('the launch parameters name no "loginUrl"'));
    return postForm(loginUrl, { platform, server, username: accountId, adult, time, sign, reconnect, randomcode: this._pageInitCode });
  }

  private completeHandler(reconnect: number, text: string): void {
    this._isloginPHPing = false;
    const answer = readServiceAnswer(text);
    const admitted = answer?.code === role.exists || answer?.code === role.none;
    // Who is let in has to hear where the game server is.
    const code = !answer || (admitted && !answer.detail.attributes.host) ? NaN : answer.code;
    const track = TrackingManager.Inst();
    track.trackEvent(10008, 'php 登录完成', `登录完成 返回相关错误码为：${code}    time = ${Date.now()}`);
    const [event, action, label] = loginReports[code] ?? failedReport;
    track.trackEvent(event, action, label(code, Date.now()));
    if (!admitted || Number.isNaN(code)) console.warn(`nobody is logged in: ${whyRefused(answer, text)}`);
    if (code !== role.exists) EventManager.Inst().dispatch(LanderEvent.server_error, code);
    if (!answer || !admitted || Number.isNaN(code)) return;
    const { host, port, wss, verify, remote } = answer.detail.attributes;
    this.acceptLogin(code, { host, port, wss: wss === '1', verifyId: Number(verify) || 0, remote: Number(remote) || 0 }, reconnect);
  }

  /** Takes a login over, however it was made, and goes on with it. */
  acceptLogin(code: number, line: GameLine, reconnect = 0): void {
    const exists = code === role.exists;
    assign(WebParam.Inst(), line, { roleCode: exists ? 1 : role.none });
    if (exists && reconnect) this._connectSocket(1);
    else if (!exists && CreatRoleLogic.Inst().isInCreating) CreatRoleLogic.Inst().onNoRole();
    // The role is gone from under a running game: a fresh page leads to a new one.
    else if (reconnect) page.forceReload?.();
    // Also from role creation, when that got through and only its answer did not.
    else if (exists) {
      // Nothing is left to load for who has a role; the statistics of the way in count that step for him, too.
      if (this._loadMask !== FIRST_LOAD) this._reportLoaded();
      this._enterGame();
    } else {
      this.preloader.loadFirst();
      this._loadResCreat();
    }
  }

  private errorHandler(error: unknown): void {
    this._isloginPHPing = false;
    const { loginUrl } = WebParam.Inst();
    console.error('the login service did not answer', error);
    TrackingManager.Inst().trackEvent(100014, 'php请求端口失败', `请求失败登录地址:${loginUrl}   time  =${Date.now()}`);
    EventManager.Inst().dispatch(LanderEvent.server_error, NaN);
  }

  /** Ends the logins of this page: only a fresh page goes on. */
  private _showRefreshTip(): void {
    const cover = new Sprite().size(4000, 4000).pos((stage.width - 4000) / 2, (stage.height - 4000) / 2);
    cover.mouseEnabled = true;
    Graphics.of(cover).drawRect(0, 0, 4000, 4000, '#000000', 0.8);
    const line = new Text('道友请刷新页面');
    line.fontSize = 30;
    line.color = '#ffffff';
    cover.addChild(line).pos(1895, 1985);
    const way = new Text('Nhấn vào đây để tải lại trang');
    assign(way, { fontSize: 30, color: '#a5f0de', underline: true });
    cover.addChild(way).pos(2000 - way.width / 2, 2040);
    cover.on(Events.click, this, () => page.forceReload?.());
    stage.addChild(cover);
  }

  // ---- hand-over ----

  private _handlePreload(bits: number): void {
    this._loadMask |= bits;
    if (this._loadMask !== FIRST_LOAD) return;
    this._reportLoaded();
    void this._openCreatRole();
  }

  private _reportLoaded(): void {
    TrackingManager.Inst().trackEvent(100030, '首次加载完成', 'loadFirst complete');
  }

  private _loadResCreat(): void {
    const loader = LoadManager.Inst();
    const groupDone = (): void => {
      TrackingManager.Inst().trackPV('/creatRole/creatRoleLoad/loadTime');
      void this._openCreatRole();
    };
    whenDone(loader.loadTextureAtlas(this._resAltas), groupDone);
    whenDone(loader.load2DTexture(this._resCreat), groupDone);
    // Its script travels beside them.
    import('./create').catch(() => {});
  }

  private async _openCreatRole(): Promise<void> {
    this._createRoleNum -= 1;
    if (this._createRoleNum > 0) return;
    const track = TrackingManager.Inst();
    WebParam.Inst().roleselectType = 0;
    track.uploadTARecord(13, [], []);
    track.trackPV('/creatRole/creatRoleName/selectpageone');
    const create = await import('./create').catch(cannotStart);
    if (!create) return;
    const { CreateRoleone, figures } = create;
    if (this.preloader.standIn) await figures.takeStandIn(this.preloader.standIn).catch((error) => console.warn('the stand-in figure cannot be read:', error));
    TimerManager.Inst().clearTask(this._slowTask);
    showScene(new CreateRoleone());
  }

  private _enterGame(): void {
    TimerManager.Inst().clearTask(this._slowTask);
    const { host, port, wss } = WebParam.Inst();
    Socket.prepare(host, Number(port), wss);
    void this._loadMainScript().then(() => EventManager.Inst().dispatch(LanderEvent.ENTER_XGAME));
  }

  private _connectSocket(reconnect = 0): void {
    const bus = EventManager.Inst();
    if (reconnect) bus.dispatch(LanderEvent.LUNCH_SOCKET, reconnect);
    else if (this._hasConnected) CreatRoleLogic.Inst().createRoleToServer();
    else {
      this._hasConnected = true;
      void this._loadMainScript().then(() => bus.dispatch(LanderEvent.LUNCH_SOCKET));
    }
  }

  private _loadMainScript(): Promise<void> {
    return (this._mainScript ??= new Promise((done) => {
      if (!page.loadLib || !page.bundle) throw new Error('the boot loader has not named the main script');
      page.loadLib(page.bundle, done);
    }));
  }
}

/** A role that exists goes straight to the game server. False for whoever is not let in. */
function prepareLine(login: string): boolean {
  const answer = readServiceAnswer(login);
  if (answer?.code !== role.exists && answer?.code !== role.none) return false;
  const { host, port, wss } = answer.detail.attributes;
  if (host && answer.code === role.exists) Socket.prepare(host, Number(port), wss === '1');
  return Boolean(host);
}

/** For who runs the login service. The answer may name what only the game server should read: its beginning tells enough. */
function whyRefused(answer: ReturnType<typeof readServiceAnswer>, text: string): string {
  if (!answer)
    return `the login service's answer is not of the form <login><code>0</code><server host="…" …/></login>: it begins with ${JSON.stringify(text.slice(0, 40))}`;
  if (answer.code !== role.exists && answer.code !== role.none) return `the login service refuses with code ${answer.code}`;
  return `the login service answers ${answer.code}, but its second element names no "host" of a game server`;
}

/** Developers without an open console hear of uncaught errors, of each once. */
function alertFaults(): void {
  const told = new Set<string>();
  globalThis.addEventListener?.('error', ({ message }) => {
    if (!message || told.has(message)) return;
    told.add(message);
    globalThis.alert?.(message);
  });
}

/** Runs when all files of a session have come or have been given up: a missing picture keeps nobody from playing. */
function whenDone(session: Session, done: () => void): void {
  session.on(Events.complete, null, done);
  session.on(Events.error, null, (task: LoadTask) => session.skip(task));
}
