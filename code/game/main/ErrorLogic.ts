import { LoadManager } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import { page } from '#core/page';
import { StartEvent } from '#core/StartEvent';
import { Events } from '#engine/Events';
import { isGone } from '#engine/Http';
import { Socket } from '#engine/Socket';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { loseAnswers, takeLostChoice } from '#game/net/once';
import { WorldEvent } from '#game/WorldEvent';
import { centerOnPage, veil } from './cover';
import { DisconnectView } from './DisconnectView';
import { fetchLook } from './fetchLook';
import { isPlayedElsewhere } from './otherWindows';
import { forceReload, trace } from './page';
import { ReConnectView } from './ReConnectView';
import { SilenceView } from './SilenceView';
import { VersionTip } from './VersionTip';

const VERSION_RECORD = 'version.json';
/** Where the record could not be fetched. */
const NOTE_AGAIN_MS = 10_000;
const ENDED = 'Kết nối với máy chủ đã kết thúc. Hãy tải lại trò chơi để tiếp tục, hoặc đến trang chủ để xem thông báo.';
const ELSEWHERE = 'Nhân vật của bạn đang chơi ở một cửa sổ khác. Muốn chơi tiếp ở đây, hãy tải lại trò chơi.';
const PUSHED_OUT =
  'Bạn vừa vào lại thì kết nối lại bị ngắt: mạng yếu, hoặc nhân vật đang được chơi trên thiết bị khác. Muốn chơi tiếp ở đây, hãy nhấn Thử lại.';
const KEPT_OUT =
  'Máy chủ không cho vào lại: nhân vật đang được chơi trên thiết bị khác, hoặc tài khoản đang bị khóa. Muốn chơi tiếp ở đây, hãy tải lại trò chơi.';
const CUT_SHORT = 'Mất kết nối giữa chừng: món chưa có trong ba lô là chưa mua, chưa nhận, bạn không mất gì.';
/** The player reads it when he sees the map again. */
const SEEN_MS = 10_000;

/**
 * Who is sent away again so soon after his return is so for somebody else who has come in with his account, and tries just as he does.
 * Not every server says that it sends somebody away: a line may also break by chance, but hardly so often in a row, and at once.
 */
const SENT_AWAY_MS = 60_000;
const BROKEN_MS = 15_000;
const NO_CHANCE = 3;
/** A server that takes a line and holds it for so long has not failed. */
const LIVES_MS = 2000;

/** What a minor may play in a row, in seconds. */
const MINOR_LIMIT_S = 18_000;

/** Answers of the login service: all is well, too many players at once, not today. */
const NO_ROLE = -20;
const BUSY = -10;
const FORBIDDEN = -11;
/** So many refusals in a row may be no passing trouble: the login has run out, as after a night in a closed laptop. Or the servers are away for longer, and the service says so in its own way. */
const MANY_REFUSALS = 5;

/** What happens when the connection is lost: the way back, or the end of the session. */
export class ErrorLogic extends LogicBase {
  isReConnect = false;
  /** The server lets this account in no more today: the next attempt is the last. */
  nomoreReconnect = false;
  /** Logins in a row that the service has refused. */
  refusals = 0;
  /** When the last lost line was found again. */
  private backAt = -Infinity;
  /** So often in a row it was lost again at once. */
  private quickLosses = 0;
  /** The player was sent away soon after his return: by the server, or because it has failed behind a proxy that ends lines in due form. */
  private isInDoubt = false;
  /** A newer game is out, and the player has been told. */
  isOutdated = false;
  /** What the published record said when the game began: it need not be the page's own version. */
  private published = '';
  private reconnectView: ReConnectView | null = null;
  private disconnectView: DisconnectView | null = null;
  private silence: SilenceView | undefined;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.systemEVTFatalError, this, this.onFatalError);
    Common.evtMgr.listen(StartEvent.server_error, this, this.onLoginRefused);
  }

  /** Something lies over the whole game: the way back, or that only a fresh page goes on. Behind it the role does nothing by himself. */
  get isCovered(): boolean { return this.isReConnect || this.isOutdated || this.disconnectView?.onStage === true; }

  /** A minor who has played longer than allowed. */
  get isProtectedTime(): boolean {
    const { player } = Game;
    return Boolean(player?.id) && player.adult === 0 && player.onLineTime > MINOR_LIMIT_S;
  }

  /** Trying on may be in vain: the player can also open the page again. */
  get isRefused(): boolean { return this.refusals >= MANY_REFUSALS; }

  onFatalError(cause: string): void {
    Game.server?.close();
    loseAnswers();
    Logics.execute(WorldEvent.onServerClose);
    if (cause === 'Disconnect') trace(`Server Disconnect: ${Game.webParam.isRemoting}`);
    else Common.trackMgr.trackInTime('fatal', cause);
    if (this.isProtectedTime) {
      this.showDisconnect();
      return;
    }
    if (this.isReConnect || this.disconnectView?.parent) return;
    const isSentAway = Game.server?.isSentAway;
    const playedMs = performance.now() - this.backAt;
    this.quickLosses = cause === 'Disconnect' && playedMs < (isSentAway ? SENT_AWAY_MS : BROKEN_MS) ? this.quickLosses + 1 : 0;
    if (this.quickLosses >= NO_CHANCE) {
      this.showDisconnect(PUSHED_OUT, true);
      return;
    }
    this.isInDoubt = isSentAway === true && this.quickLosses > 0;
    this.comeBack();
  }

  /** A line that may have died. */
  tellSilence(): void { Game.tipsSprite?.addChild((this.silence ??= new SilenceView())); }

  private comeBack(): void {
    this.isReConnect = true;
    this.reconnectView ??= new ReConnectView();
    stage.addChild(this.reconnectView);
  }

  /** The player wants the role here, or knows that his line is bad. */
  tryAgain(): void {
    this.quickLosses = 0;
    this.comeBack();
  }

  /** The login service lets the account in no more: trying on would be in vain. */
  private onLoginRefused(code: number): void {
    if (!this.isReConnect || code === NO_ROLE) return;
    // No readable answer is none: the service may be starting.
    this.refusals = Number.isNaN(code) || code === BUSY ? 0 : this.refusals + 1;
    if (code === FORBIDDEN) this.nomoreReconnect = true;
  }

  /** Fetches what is shown while the line is lost: then it is too late. */
  preload(): void {
    this.reconnectView ??= new ReConnectView();
    fetchLook(this.reconnectView);
  }

  /** The player has come in: a line that is lost from now on may lead to a newer game. */
  noteVersion(tries = 5): void {
    askVersion((version) => { this.published ||= version; }, () => {
      if (tries > 1) Common.timMgr.setTimeout(this, () => this.noteVersion(tries - 1), NOTE_AGAIN_MS);
    });
  }

  /** One attempt to come back. */
  lastConnect(): void {
    if (isPlayedElsewhere()) this.showDisconnect(ELSEWHERE);
    else if (this.nomoreReconnect) {
      this.showDisconnect(Game.player?.adult === 0 ? ENDED : KEPT_OUT);
      Common.trackMgr.trackInTime('reconnect', '防沉迷状态下，服务器禁止登录');
    } else if (this.isInDoubt) this.askServer();
    else if (this.isReConnect) Logics.mainLogic.reconnect();
  }

  /** Whom a living server has sent away is asked before he comes back; from one that has failed he comes back by himself. */
  private askServer(): void {
    this.isInDoubt = false;
    const { host, port, wss } = Game.webParam;
    const line = new Socket();
    line.connect(host, Number(port), wss);
    Common.timMgr.setTimeout(this, () => {
      if (line.connected && this.isReConnect) this.showDisconnect(PUSHED_OUT, true);
      line.close();
    }, LIVES_MS);
  }

  /** The player stands on a map again. */
  onReconnect(): void {
    // What a lost connection had still told is read later: nobody is back by that.
    if (!Game.server?.connected && !Logics.creatRoleLogic.isInCreating) return;
    if (this.isReConnect) this.backAt = performance.now();
    this.isReConnect = false;
    this.refusals = 0;
    this.removeReconnectPanel();
    if (takeLostChoice()) Logics.mapLogic.whenSeen(() => Logics.messageLogic.showSystemTips(CUT_SHORT), SEEN_MS);
  }

  /** A server that was away may be back with another version of the game: what this page holds of it no longer fits. */
  checkVersion(): void {
    askVersion((version) => {
      this.published ||= version;
      if (version !== this.published && version !== String(LoadManager.manifest.version)) this.showRefreshTip();
    });
  }

  /** A script did not arrive. Where the main one is gone as well, a newer game has taken their place. */
  async checkScripts(): Promise<void> {
    const { baseurl = '', bundle } = page;
    if (bundle && !this.isOutdated && await isGone(baseurl + bundle)) this.showRefreshTip();
  }

  removeReconnectPanel(): void {
    this.reconnectView?.removeSelf();
  }

  forceReConnect(): void {
    forceReload();
  }

  /** Covers the game: only a fresh page goes on. */
  showRefreshTip(): void {
    if (this.isOutdated) return;
    this.isOutdated = true;
    const cover = new Sprite();
    const tip = new VersionTip();
    cover.addChild(tip);
    const layOut = (): void => {
      veil(cover, 0.65);
      centerOnPage(tip);
    };
    layOut();
    stage.on(Events.resize, cover, layOut);
    stage.addChild(cover);
  }

  /** `mayReturn`: this page can still go on. */
  private showDisconnect(why = ENDED, mayReturn = false): void {
    this.removeReconnectPanel();
    this.disconnectView ??= new DisconnectView();
    this.disconnectView.show(why, mayReturn);
    stage.addChild(this.disconnectView);
    Game.server?.close();
    this.isReConnect = false;
  }
}

/** Nothing is told where no record is published. */
function askVersion(told: (version: string) => void, failed?: () => void): void {
  const session = LoadManager.Inst().loadJson(VERSION_RECORD, null, ({ content }: LoadTask) => {
    const { version } = content as { version?: unknown };
    if (version) told(String(version));
  });
  // The next time it may be another.
  session.on(Events.complete, null, () => session.destroy());
  session.on(Events.error, null, () => {
    session.destroy();
    failed?.();
  });
}
