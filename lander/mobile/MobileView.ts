import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { MobileViewUI } from '#layouts/mobile/MobileViewUI';
import { AccountInputView } from './AccountInputView';
import { EnterView } from './EnterView';
import { Mobile } from './Mobile';
import { SelectServerView } from './SelectServerView';

/** The login of phones: the account's name first, then the server with its list. */
export class MobileView extends EngineViewBase {
  private readonly frame = this.addChild(new MobileViewUI());
  private readonly accountInputView = new AccountInputView();
  private readonly enterView = new EnterView();
  private readonly selectServerView = new SelectServerView();

  constructor() {
    super();
    this.size(this.frame.width, this.frame.height);
    const { content } = this.frame;
    content.addChild(this.accountInputView);
    content.addChild(this.enterView).visible = false;
    content.addChild(this.selectServerView).visible = false;
    this.accountInputView.on(Events.complete, this, this._showEnterView);
    this.enterView.on(Events.change, this, this._showServerView);
    this.selectServerView.on(Events.change, this, this.updateServer);
  }

  protected override onEnable(): void {
    super.onEnable();
    Mobile.Inst().on('servers', this, this.updateServer);
    if (Mobile.Inst().usename) this._showEnterView();
  }

  protected override onDisable(): void {
    Mobile.Inst().offAllCaller(this);
    super.onDisable();
  }

  private _showEnterView(): void {
    Mobile.Inst().requestServer();
    this.accountInputView.removeSelf();
    this.enterView.visible = true;
  }

  private _showServerView(): void {
    this.selectServerView.visible = !this.selectServerView.visible;
    this.selectServerView.updateServer();
  }

  private updateServer(): void {
    this.enterView.updateServer();
    this.selectServerView.updateServer();
  }
}
