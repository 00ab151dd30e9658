/*
 * Leads the player from the account name to the server choice, with the server list as a third
 * screen beside the frame. The frame is built when loading ends; from then on the child views
 * report by events, while the state they share sits in Mobile. Fresh lists and a closed server
 * list both end in updateServer, which redraws from that state.
 */
import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { MobileViewUI } from '#layouts/mobile/MobileViewUI';
import { AccountInputView } from './AccountInputView';
import { EnterView } from './EnterView';
import { Mobile } from './Mobile';
import { SelectServerView } from './SelectServerView';

/** The login of phones: the account's name first, then the server with its list. */
export class MobileView extends EngineViewBase {
  private frame: MobileViewUI | null = null;
  private readonly accountInputView = new AccountInputView();
  private readonly enterView = new EnterView();
  private readonly selectServerView = new SelectServerView();

  constructor() {
    super();
    this.size(750, 805);
    this.addLoad(3, 'mobile');
  }

  override hide_loadTotalComplete(): void {
    super.hide_loadTotalComplete();
    // Children and listeners are attached once, however often loading completes.
    if (this.frame) return;
    this.frame = this.addChild(new MobileViewUI());
    this.frame.content.addChild(this.accountInputView);
    this.frame.content.addChild(this.enterView).visible = false;
    this.addChild(this.selectServerView).visible = false;
    this.accountInputView.on(Events.complete, this, this._showEnterView);
    this.enterView.on(Events.change, this, this._showServerView);
    this.selectServerView.on(Events.change, this, this.updateServer);
    // The name lives in Mobile, so a view built after one was given starts at the server.
    if (Mobile.Inst().usename) this._showEnterView();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(Mobile.Inst(), 'servers', this.takeServers);
  }

  private _showEnterView(): void {
    Mobile.Inst().requestServer();
    this.accountInputView.removeSelf();
    this.enterView.visible = true;
  }

  private _showServerView(): void {
    // The lists may have failed to come earlier, so opening asks again; requestServer does nothing
    // while they are on their way.
    if (!Mobile.Inst().serverAll.length) Mobile.Inst().requestServer();
    this.selectServerView.open();
    this.updateServer();
  }

  private takeServers(): void {
    // Whoever had opened an empty list now sees the tab where there is something.
    if (this.selectServerView.visible) this.selectServerView.open();
    this.updateServer();
  }

  private updateServer(): void {
    // The lists may arrive before the frame is built.
    if (!this.frame) return;
    this.frame.visible = !this.selectServerView.visible;
    this.enterView.updateServer();
    this.selectServerView.updateServer();
  }
}
