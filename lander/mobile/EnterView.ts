import { Events } from '#engine/Events';
import { EnterViewUI } from '#layouts/mobile/EnterViewUI';
import { Mobile, type ServerData } from './Mobile';
import { MobileStringTable } from './MobileStringTable';

/** Shows the server that will be entered; raises change when another is wanted. */
export class EnterView extends EnterViewUI {
  protected override onAwake(): void {
    super.onAwake();
    this.reset.on(Events.click, this, () => this.event(Events.change));
    this.enter.on(Events.click, this, this.enterServer);
  }

  private enterServer(): void {
    const mobile = Mobile.Inst();
    if (mobile.selectServerID === undefined) mobile.showSystemTips(MobileStringTable.enter);
    else mobile.requestLogin();
  }

  /** Offers by itself the last server, else a new one, else the first. */
  updateServer(): void {
    const mobile = Mobile.Inst();
    const { serverAll, serverHistory } = mobile;
    mobile.selectServerID ??= serverHistory[0]?.server_id ?? (serverAll.find(({ IsNew }) => IsNew) ?? serverAll[0])?.ServerId;
    const server = mobile.selectServerID === undefined ? undefined : mobile.serverAllById[mobile.selectServerID];
    this.server.text = server?.ServerName ?? '';
    this.status.skin = serverStatus(server);
  }
}

/** Picture of a server's state: new, busy, or neither. */
export function serverStatus(server: ServerData | undefined): string {
  return `mobile/img_xf_bq${server?.IsNew ? 2 : server?.IsHot ? 1 : 3}.png`;
}
