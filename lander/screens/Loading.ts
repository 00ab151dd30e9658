/*
 * Sends off the login once the screen awakes and turns the codes that come back into one line of
 * text. They arrive as server_error events, heard only while the screen is enabled. showLine()
 * writes the text and decides whether a press on it reloads the page.
 */
import { EventManager } from '#core/EventManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { REG } from '#engine/ClassRegistry';
import { stage } from '#engine/Stage';
import { LoadingUI } from '#layouts/lander/LoadingUI';
import { developerLogin } from '../developerLogin';
import { page } from '../lander';
import { LanderEvent } from '../LanderEvent';

const STARTING = 'Đang khởi tạo game…';
const statusLines: Readonly<Record<number, string>> = {
  [-10]: 'SV bận, ấn làm mới tại đây',
  [-11]: 'Nhân vật đã bị cấm sử dụng, ấn làm mới tại đây',
};
const NO_ROLE = -20;

/** First screen of the launcher. It starts the login and tells how that went. */
export class Loading extends LoadingUI {
  protected override onAwake(): void {
    super.onAwake();
    if (stage.onMobile) this.message.fontSize = 36;
    stage.on(Events.resize, this, this.onResize);
    this.onResize();
    this.ani1.play(0, true);
    // The developer's values must be in WebParam before the login event goes out.
    if (page.debug) assign(WebParam.Inst(), developerLogin());
    EventManager.Inst().dispatch(LanderEvent.LOGIN_PHP);
  }

  protected override onEnable(): void {
    super.onEnable();
    TrackingManager.Inst().trackPV('loading/show');
    this.showLine(STARTING, false);
    EventManager.Inst().listen(LanderEvent.server_error, this, this._onServerError);
  }

  protected override onDisable(): void {
    EventManager.Inst().cancel(LanderEvent.server_error, this, this._onServerError);
    this.showLine(STARTING, false);
    super.onDisable();
  }

  /**
   * NO_ROLE is no failure, so its line cannot be pressed. -10 has a sentence of its own; a code
   * without one, such as 3, gets the general one.
   */
  _onServerError(code: number): void {
    if (code === NO_ROLE) this.showLine('Đang tải giao diện tạo…', false);
    else this.showLine(statusLines[code] ?? 'Đăng nhập thất bại, ấn làm mới tại đây', true);
  }

  /** A line that can be pressed opens the page again. */
  private showLine(text: string, pressable: boolean): void {
    this.message.text = text;
    this.message.underline = pressable;
    this.message.mouseEnabled = pressable;
    this.message.cursor = pressable ? 'pointer' : '';
    // Taken off first, so that two failures in a row do not add up handlers, and a plain line
    // keeps none.
    this.message.off(Events.click, this, this._forceRefresh);
    if (pressable) this.message.on(Events.click, this, this._forceRefresh);
  }

  private _forceRefresh(): void {
    page.forceReload?.();
  }

  private onResize(): void {
    this.size(stage.width, stage.height);
    this.__box.pos(stage.width / 2, stage.height / 2);
    // Reckoned from the box just placed: on a stage of 1440 by 720 that is at 720, 360, which puts
    // the message at x 710.
    this.message.pos(this.__box.x - 10, this.__box.y + 25 + this.__imgC.height / 2);
  }

  override destroy(destroyChildren = true): void {
    // The stage outlives this screen and must not go on calling onResize().
    stage.offAllCaller(this);
    super.destroy(destroyChildren);
  }
}

REG('lander.Loading', Loading);
