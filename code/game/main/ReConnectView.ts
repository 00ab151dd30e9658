import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { SocketStatus } from '#game/net/TcpClient';
import { StringUtils } from '#game/utils/StringUtils';
import { ReConnectViewUI } from '#layouts/loading/ReConnectViewUI';
import { centerOnPage } from './cover';
import { forceReload } from './page';

const RETURNING = 'Đang kết nối lại, xin đừng đóng trò chơi.';
const REFUSED = 'Máy chủ chưa nhận đăng nhập: có thể đang bảo trì, hoặc phiên đăng nhập đã hết hạn.';
const FIRST_TRY_S = 3;
/** So much longer at most are later pauses: who was lost together does not come back together for ever. */
const SPREAD_S = 3;
/** An attempt that neither fails nor succeeds is given up after this time. */
const PATIENCE_MS = 120_000;
const FIGHT_AGAIN_MS = 2000;
/** What makes a try worth while: a network after a tunnel, a player who turns the screen on again. */
const HOPES = [Events.online, Events.visibility];

/** Covers the game while the connection is lost, counts down and tries again. */
export class ReConnectView extends ReConnectViewUI {
  private interval = -1;
  private fightTask = -1;
  /** Long ago: the first try comes with the end of the first countdown. */
  private lastTryMs = -Infinity;
  private countdown = 0;
  /** An attempt is on its way; the countdown is how long it may take. */
  private isTrying = false;

  constructor() {
    super();
    this.mouseThrough = false;
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.hotKeyMgr.disableAll();
    stage.on(Events.resize, this, this.layOut);
    for (const hope of HOPES) stage.on(hope, this, this.trySoon);
    this.layOut();
    this.countdown = FIRST_TRY_S;
    this.isTrying = false;
    this.showSeconds();
    this.showWay();
    this.__btnUpdate.on(Events.click, this, forceReload);
    const timers = Common.timMgr;
    if (this.interval < 0) this.interval = timers.setInterval(this, this.onSecond, 1000);
    Logics.storyLogic.player?.stopMoving();
    Logics.autoFightLogic.stop();
    timers.clearTask(this.fightTask);
    this.fightTask = -1;
  }

  protected override onDisable(): void {
    this.stopCounting();
    this.__btnUpdate.off(Events.click, this, forceReload);
    Common.hotKeyMgr.enableAll();
    stage.off(Events.resize, this, this.layOut);
    for (const hope of HOPES) stage.off(hope, this, this.trySoon);
    this.lastTryMs = -Infinity;
    if (!Logics.creatRoleLogic.isInCreating) this.fightTask = Common.timMgr.setTimeout(this, this.fightAgain, FIGHT_AGAIN_MS);
    super.onDisable();
  }

  protected override onDestroy(): void {
    Common.timMgr.clearTask(this.fightTask);
    super.onDestroy();
  }

  private onSecond(): void {
    this.countdown -= 1;
    this.run.rotation += 5;
    this.showSeconds();
    const status = Game.server?.socketStatus;
    const hasFailed = !Game.server || status === SocketStatus.closed || status === SocketStatus.failed;
    if (this.countdown > 0 && !(this.isTrying && hasFailed)) return;
    if (!Logics.errorLogic.isReConnect) {
      this.stopCounting();
      this.removeSelf();
      return;
    }
    const now = performance.now();
    const waited = now - this.lastTryMs;
    this.isTrying = !hasFailed && waited <= PATIENCE_MS;
    if (!this.isTrying) {
      this.showWay();
      this.countdown = FIRST_TRY_S + Math.floor(Math.random() * (SPREAD_S + 1));
      this.lastTryMs = now;
      Logics.errorLogic.lastConnect();
    } else this.countdown = Math.floor((PATIENCE_MS - waited) / 1000);
    this.showSeconds();
  }

  private trySoon(): void {
    if (this.isTrying || !stage.isVisible) return;
    this.countdown = Math.min(this.countdown, 1);
    this.showSeconds();
  }

  private stopCounting(): void {
    Common.timMgr.clearTask(this.interval);
    this.interval = -1;
  }

  private fightAgain(): void {
    this.fightTask = -1;
    const { autoFightLogic, mapLogic, npcLogic, storyLogic: { player } } = Logics;
    // Before the map stands a fight would end with its coming. From somebody who speaks to the player it would lead him away.
    if (!player || mapLogic.changeMaping || npcLogic.isTalking) this.fightTask = Common.timMgr.setTimeout(this, this.fightAgain, FIGHT_AGAIN_MS);
    else if (!player.jumping && !player.moving && (autoFightLogic.isBrokenOff || mapLogic.mapId !== MapIdConst.MAINCITY_MAPID) && autoFightLogic.strikesBack)
      autoFightLogic.autoStart();
  }

  /** Behind a refusal that stays may be a login that has run out: only a fresh page brings a new one. */
  private showWay(): void {
    const { isRefused } = Logics.errorLogic;
    this.__why.text = isRefused ? REFUSED : RETURNING;
    this.__btnUpdate.visible = isRefused;
  }

  private showSeconds(): void {
    this.__labeltime.text = StringUtils.format(StringTable.SYS_TIME_UINT_SECOND_CN, Math.max(0, this.countdown));
  }

  private layOut(): void {
    this.size(stage.width, stage.height);
    this.bg.size(stage.width, stage.height);
    centerOnPage(this.container);
  }
}
