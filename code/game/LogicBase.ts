import {
  WorldEvent,
  type MapChangedInfo,
  type PlayerMovingInfo,
  type PreChangeMapInfo,
  type PreEnterMapInfo,
  type StatusChangedInfo,
  type WorldEventValues,
} from './WorldEvent';

/** Base of the one object that holds a domain's state. It hears the world events whose operations it overrides. */
export class LogicBase {
  /** The bits of the world events that reach it. */
  readonly interesting = LogicBase.heardBy(this);
  /** False during the first login, true at each later one: one-time set-up asks them. */
  protected _isInitLogin = false;
  protected _isLoginOk = false;

  /** What each world event comes to. */
  private static readonly deliver: { [Mask in keyof WorldEventValues]: (to: LogicBase, ...values: WorldEventValues[Mask]) => void } = {
    [WorldEvent.initLogin](to) {
      to.initLogin();
      to._isInitLogin = true;
    },
    [WorldEvent.loginOk](to) {
      to.loginOk();
      to.newDay();
      to._isLoginOk = true;
    },
    [WorldEvent.midNight](to) {
      to.midNight();
      to.newDay();
    },
    [WorldEvent.preEnterMap]: (to, userId, mapId, resId, nodeX, nodeY, direction, pMapId) =>
      to.preEnterMap({ userId, mapId, resId, nodeX, nodeY, direction, pMapId }),
    [WorldEvent.preChangeMap]: (to, mapId, resId, nodeX, nodeY, lastMapID, pMapId) => to.preChangeMap({ mapId, resId, nodeX, nodeY, lastMapID, pMapId }),
    [WorldEvent.onMapChanged]: (to, mapId, pMapId) => to.onMapChanged({ mapId, pMapId }),
    [WorldEvent.playerMoving]: (to, position) => to.playerMoving({ position }),
    [WorldEvent.onStatusChanged]: (to, roleID, changedIDs) => to.onStatusChanged({ roleID, changedIDs }),
    [WorldEvent.onServerClose]: (to) => to.onServerClose(),
    [WorldEvent.timeHoursChange]: (to) => to.timeHoursChange(),
    [WorldEvent.onCrossUserReady]: (to, isCross) => to.onCrossUserReady(isCross),
    [WorldEvent.onClientMinisize]: (to, isMinisize) => to.onClientMinisize(isMinisize),
  };

  /** Hands one world event to its operation. A mask that is no single event does nothing. */
  execute<Mask extends keyof WorldEventValues>(mask: Mask, values: WorldEventValues[Mask]): void {
    LogicBase.deliver[mask]?.(this, ...values);
  }

  /** The connection has logged in. */
  initLogin(): void {}
  /** The login is complete. Runs again after every reconnect: all it does must be repeatable. */
  loginOk(): void {}
  midNight(): void {}
  /** Runs after `loginOk` and after `midNight`: what counts by the day is asked for here. */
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

  private static heardBy(logic: LogicBase): number {
    const { prototype } = LogicBase;
    // Each remembers the login.
    let heard = WorldEvent.initLogin + WorldEvent.loginOk;
    if (logic.newDay !== prototype.newDay) heard |= WorldEvent.midNight;
    for (const name of Object.keys(WorldEvent) as (keyof typeof WorldEvent)[]) if (logic[name] !== prototype[name]) heard |= WorldEvent[name];
    return heard;
  }
}
