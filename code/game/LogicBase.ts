import { WorldEvent, type MapChangedInfo, type PlayerMovingInfo, type PreChangeMapInfo, type PreEnterMapInfo, type StatusChangedInfo } from './WorldEvent';

/**
 * Base of the one object that holds a domain's state. Declares in `interesting` which world events it hears and overrides
 * their operations.
 */
export class LogicBase {
  interesting = 0;
  /** False during the first login, true at each later one: one-time set-up asks them. */
  protected _isInitLogin = false;
  protected _isLoginOk = false;

  /** Hands one world event to its operation. A mask that is no single event does nothing. */
  execute(mask: number, args: readonly unknown[]): void {
    const a = args as never[];
    switch (mask) {
      case WorldEvent.initLogin:
        this.initLogin();
        this._isInitLogin = true;
        break;
      case WorldEvent.loginOk:
        this.loginOk();
        this._isLoginOk = true;
        break;
      case WorldEvent.midNight: this.midNight(); break;
      case WorldEvent.preEnterMap:
        this.preEnterMap({ userId: a[0], mapId: a[1], resId: a[2], nodeX: a[3], nodeY: a[4], direction: a[5], pMapId: a[6] });
        break;
      case WorldEvent.preChangeMap:
        this.preChangeMap({ mapId: a[0], resId: a[1], nodeX: a[2], nodeY: a[3], lastMapID: a[4], pMapId: a[5] });
        break;
      case WorldEvent.onMapChanged: this.onMapChanged({ mapId: a[0], pMapId: a[1] }); break;
      case WorldEvent.playerMoving: this.playerMoving({ position: a[0] }); break;
      case WorldEvent.onStatusChanged: this.onStatusChanged({ roleID: a[0], changedIDs: a[1] }); break;
      case WorldEvent.onServerClose: this.onServerClose(); break;
      case WorldEvent.timeHoursChange: this.timeHoursChange(); break;
      case WorldEvent.onCrossUserReady: this.onCrossUserReady(a[0]); break;
      case WorldEvent.onClientMinisize: this.onClientMinisize(a[0]); break;
    }
  }

  /** The connection has logged in. */
  initLogin(): void {}
  /** The login is complete. Runs again after every reconnect: all it does must be repeatable. */
  loginOk(): void { this.newDay(); }
  midNight(): void { this.newDay(); }
  /** Runs at login and at midnight: what counts by the day is asked for here. */
  protected newDay(): void {}
  /** The first map of the run is about to be entered. */
  preEnterMap(_info: PreEnterMapInfo): void {}
  preChangeMap(_info: PreChangeMapInfo): void {}
  onMapChanged(_info: MapChangedInfo): void {}
  playerMoving(_info: PlayerMovingInfo): void {}
  onStatusChanged(_info: StatusChangedInfo): void {}
  onServerClose(): void {}
  timeHoursChange(): void {}
  onCrossUserReady(_isCross: boolean): void {}
  onClientMinisize(_isMinisize: boolean): void {}
}
