import { deviceTime } from '#core/ServerClock';
import { EnumActor } from '#core/EnumActor';
import type { LoadTask } from '#core/LoadTask';
import { Session } from '#core/Session';
import { StartEvent } from '#core/StartEvent';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { maybeNum, num, table, text } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MouseCursor } from '#game/managers/MouseCursor';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commander } from '#game/net/Commander';
import { DataCommand } from '#game/net/DataCommand';
import { SocketStatus, TcpClient } from '#game/net/TcpClient';
import { twoDigits } from '#game/utils/twoDigits';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';
import { AssetPreLoad } from './AssetPreLoad';
import { trace } from './page';
import { logRoleCreate, logRoleLogin } from './payment';

/** What the second stage reports: its files, the tables, the tables of features, the game scene. */
const SECOND_STAGE = 2 | 8 | 16 | 32;

const ATLAS = 30;
const IMAGE = 50;
/** What a new role sees in its first minute: an id and its kind. */
const firstSights: readonly (readonly [id: string, kind: number])[] = [
  ['15208', EnumActor.TYPE_NPC],
  ['s_bolang', EnumActor.TYPE_EFFECT],
  ['s_longhunchuanci', EnumActor.TYPE_EFFECT],
  ['atlas/uplev.atlas', ATLAS],
  ['atlas/powerupdate.atlas', ATLAS],
];

/** Records for the page's statistics, by type. */
export const reports = table('ClientDataReport', { id: num, englishname: text, isopen: num, conditiontype: maybeNum, param1: maybeNum, param2: maybeNum });

const CHECK_EVERY_MS = 100;

/** How a connection greets the server. */
const Connect = { first: 0, again: 1 } as const;

/** The launcher, as the page knows it. */
interface CreatedRole {
  id: number;
  name: string;
  prof?: number;
  level?: number;
}

/** The hinge between launcher and game: connects, loads the second stage, enters the map, reports to the page. */
export class MainLogic {
  _checkSocket = -1;
  _loadMask = 0;
  /** The game scene has been opened. */
  _enterGame = false;
  readonly _assetPreLoad = new AssetPreLoad();
  private isReported = false;

  constructor() {
    const events = Common.evtMgr;
    events.listen(StartEvent.LUNCH_SOCKET, this, this.launch);
    events.listen(StartEvent.ENTER_XGAME, this, this.enterGame);
    events.listen(StartEvent.REQUEST_CREAT, this, this.sendCreatRole);
  }

  /** Opens the game scene, once in a run. */
  enterGame(): void {
    if (this._enterGame) return;
    this._enterGame = true;
    // The login travels while the game's files do.
    this.launch();
    this.openScene();
  }

  /** Starts the game scene; set by the game's start. */
  openScene: () => void = () => {};

  // ---- connection ----

  launch(kind = 0): void {
    const track = Common.trackMgr;
    if (kind === Connect.first && !Game.server) {
      track.trackEvent(10005, '创建连接，开始登录游戏', `登录时间：${deviceTime()}`);
      Game.commander ??= new Commander();
      this.connect(Connect.first);
    } else if (kind === Connect.again && !Game.server?.connected) {
      track.trackEvent(10007, '重连', `socket对象未链接，新建服务   time =${deviceTime()}`);
      this.connect(Connect.again);
      Logics.errorLogic.checkVersion();
    }
  }

  /** One attempt to come back: closes what still stands, or logs in again over HTTP. */
  reconnect(): void {
    const track = Common.trackMgr;
    if (Game.server?.connected) {
      track.trackEvent(10006, '自动重连', `socket对象已链接，关闭sever,返回的错误码是：${Game.webParam.roleCode}, time =${deviceTime()}`);
      Game.server.close();
      return;
    }
    if (Logics.creatRoleLogic.isInCreating) Logics.errorLogic.onReconnect();
    track.trackEvent(10006, '自动重连', `socket对象未链接，重新请求php登录游戏  time = ${deviceTime()}`);
    Common.evtMgr.dispatch(StartEvent.LOGIN_PHP, 1);
  }

  /** Creates a role over the game connection; without one the request waits for it. */
  sendCreatRole(request: [name: string, sex: string, inviteCode: string]): void {
    const timers = Common.timMgr;
    timers.clearTask(this._checkSocket);
    this._checkSocket = -1;
    const send = (): void => {
      const [name, sex, inviteCode] = request;
      Game.commander.login.createRole(name, Number(sex), inviteCode);
    };
    if (Game.server?.connected) return send();
    this.launch(Connect.again);
    this._checkSocket = timers.setInterval(this, () => {
      if (!Game.server?.connected) return;
      timers.clearTask(this._checkSocket);
      this._checkSocket = -1;
      send();
    }, CHECK_EVERY_MS);
  }

  private connect(kind: number): void {
    const { host, port, accountId, verifyId, server, platform, wss } = Game.webParam;
    Game.commander ??= new Commander();
    // One that is still being made must not log in beside the new one.
    if (Game.server?.socketStatus === SocketStatus.connecting) Game.server.close();
    Game.server = new TcpClient(Game.commander, new DataCommand());
    Game.server.connectServer(host, port, accountId, verifyId, server, platform, kind, wss);
  }

  // ---- second stage ----

  loadSecond(): void {
    trace('start loadSecond');
    Common.trackMgr.trackPV('mainlogic/loadSecond/star');
    this._loadMask = 0;
    this._assetPreLoad.loadSecond();
    MouseCursor.mouserCursor = 'normal';
  }

  /** Collects what has been loaded; with all of it the game goes on to the server. */
  loadSecondComplete(bits: number): void {
    if (this._loadMask === SECOND_STAGE) return;
    this._loadMask |= bits;
    Common.evtMgr.dispatch(ModuleEvent.shaderloading, [2, 8, 16, 32].filter((bit) => this._loadMask & bit).length / 4);
    if (this._loadMask !== SECOND_STAGE) return;
    trace('loadSecond complete');
    Common.trackMgr.trackPV('mainlogic/loadSecond/end');
    this._assetPreLoad.cancelWorkerEvent();
    if (!Game.server) this.launch();
    else if (Game.server.paused) this.enterMap();
    Logics.errorLogic.noteVersion();
    Logics.progressLogic.afterFirstSteps(() => this.loadLater());
  }

  /** The server has accepted the login. */
  initLogin(): void {
    Game.assetLoad?.expectRole(Game.player.profession % 10);
    if (this._enterGame && this._loadMask === SECOND_STAGE) this.enterMap();
    else {
      // The tables come first: on the map everything that happens there would be told to who cannot read it yet, and his role would stand there meanwhile.
      Game.server.paused = true;
      this.enterGame();
    }
  }

  private enterMap(): void {
    Game.commander.msgAction.enterMap(Game.player.id);
    if (!this.isReported) this.reportLogin();
    beginPlay();
    Game.server.paused = false;
  }

  /** Page and native shell hear once a run who plays, and of a role that has just been created. */
  private reportLogin(): void {
    this.isReported = true;
    const { id, playerName, profession, level } = Game.player;
    const { server } = Game.webParam;
    if (Game.firstLogin) {
      const role = { id, name: playerName, prof: profession, level };
      this.trackCreateSuccess(role);
      this.uploadTARecord(CREATED, [], [role]);
      logRoleCreate(id, playerName, server);
    }
    this.uploadTARecord(LOGGED_IN);
    logRoleLogin(id, playerName, server);
  }

  /** What few see at once, and what a new role sees soon. */
  private loadLater(): void {
    Logics.errorLogic.preload();
    if (Game.firstLogin) this.loadFirstSights();
    this._assetPreLoad.loadHideAssets();
  }

  private loadFirstSights(): void {
    const loader = Common.ldrMgr;
    const session = Session.request();
    for (const [id, kind] of firstSights) {
      if (kind === ATLAS) loader.loadTextureAtlas(id, session);
      else if (kind === IMAGE) loader.load2DTexture(id, session);
      else Game.assetLoad?.loadActor(id, kind);
    }
    session.on(Events.error, this, (task: LoadTask) => session.skip(task));
    session.on(Events.complete, this, () => session.destroy(true, false));
  }

  // ---- statistics of the page ----

  /** One record of a type, if the tables want it; `properties` names the extra fields whose values follow. */
  uploadTARecord(type: number, properties: readonly string[] = [], values: readonly unknown[] = [], isNeedDelay = false): void {
    if (isNeedDelay) Common.timMgr.setTimeout(this, () => this.sendRecord(type, properties, values), 2000);
    else this.sendRecord(type, properties, values);
  }

  trackUpLev(): void {
    const { id, playerName, fightPower, level } = Game.player;
    Common.trackMgr.dataStatistics('logTrackLevelup', { role_id: id, role_name: playerName, fight_power: fightPower, level });
  }

  trackCreateSuccess(role: CreatedRole): void {
    Common.trackMgr.dataStatistics('logTrackRegister', { role_id: role.id, role_name: role.name, fight_power: '0', level: role.level });
  }

  private sendRecord(type: number, properties: readonly string[], values: readonly unknown[]): void {
    if (type !== CREATED && type !== LOGGED_IN && !isWanted(type)) return;
    const { accountId, platform, server, roleselectType } = Game.webParam;
    const record: Record<string, unknown> = { account_id: accountId, platform_id: platform, server_id: server };
    if (type === CREATED) {
      const role = values[0] as CreatedRole;
      assign(record, {
        role_id: role.id, role_name: role.name, total_yuanbao: 0, fight_power: 0, level: 1, realm: 0, emoney_amount: 0, emoney2_amount: 0,
        event_name: 'create_role', role_prof: role.prof, page_type: roleselectType,
      });
    } else {
      const { player } = Game;
      const { id, playerName, level, baseemoney, emoney2 } = player;
      assign(record, {
        role_id: id, role_name: playerName, fight_power: type === LOGGED_IN ? -1 : player.fightPower, level, emoney_amount: baseemoney, emoney2_amount: emoney2,
        event_name: type === LOGGED_IN ? 'login' : reports.row(type)!.englishname,
      });
      properties.forEach((name, index) => { record[name] = values[index]; });
    }
    const opened = openingTime();
    if (opened) record.server_opentime = opened;
    if (type === LOGGED_IN) Common.trackMgr.dataStatistics('TALogin', record);
    Common.trackMgr.dataStatistics('TATrackEvent', record);
  }
}

const CREATED = 1;
const LOGGED_IN = 2;

/** After every login, once the map has been asked for: first what the player has, then what features ask. */
export function beginPlay(): void {
  Logics.execute(WorldEvent.initLogin);
  Game.commander.msgAction.loginOK();
  Game.loginOK = true;
  Logics.execute(WorldEvent.loginOk);
  if (Game.webParam.isRemoted) Logics.execute(WorldEvent.onCrossUserReady, true);
}

/** Whether the tables ask for a record of this type from a player of this level. */
function isWanted(type: number): boolean {
  const row = reports.row(type);
  if (row?.isopen !== 1) return false;
  const value = row.conditiontype === 1 ? (Game.player?.level ?? 0) : 0;
  return (!row.param1 || value >= row.param1) && (!row.param2 || value <= row.param2);
}

/** When the server opened, as "2026-03-01 15:30:00" of the device's clock; empty while unknown. */
function openingTime(): string {
  const packed = Common.timMgr.openServerTime;
  if (!packed) return '';
  const date = new Date(TimeUtils.millSecondByTimeString(String(packed)));
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`;
}
