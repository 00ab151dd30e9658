import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DisConnectViewUI } from '#layouts/loading/DisConnectViewUI';
import { centerOnPage, veil } from './cover';
import { forceReload, gotoURL } from './page';

/** The end of the line: load the page anew, or read on the web site why. Who may only have a bad line tries again on the same page. */
export class DisconnectView extends DisConnectViewUI {
  private readonly sheet = new Sprite();
  private mayReturn = false;

  show(why: string, mayReturn: boolean): void {
    this.__why.text = why;
    this.mayReturn = mayReturn;
    this.__btnUpdate.label = mayReturn ? 'Thử lại' : 'Tải lại';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.addChildAt(this.sheet, 0);
    this.layOut();
    this.__btnUpdate.on(Events.click, this, this.goOn);
    this.__btnUrl.on(Events.click, this, this.openSite);
    this.__btnUrl.visible = Game.webParam.website_url !== '';
    stage.on(Events.resize, this, this.layOut);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.sheet.removeSelf();
    this.__btnUpdate.off(Events.click, this, this.goOn);
    this.__btnUrl.off(Events.click, this, this.openSite);
    stage.off(Events.resize, this, this.layOut);
  }

  private goOn(): void {
    this.removeSelf();
    if (this.mayReturn) Logics.errorLogic.tryAgain();
    else forceReload();
  }

  /** The site opens beside the game. The game is as dead as before: its way back stays. */
  private openSite(): void {
    gotoURL(Game.webParam.website_url);
  }

  private layOut(): void {
    this.size(stage.width, stage.height);
    veil(this.sheet, 0.65);
    centerOnPage(this._container);
  }
}
