/** World events, one bit each. Each has the name of the operation that a logic or a feature's module overrides to hear it. */
export const WorldEvent = {
  initLogin: 1,
  loginOk: 2,
  midNight: 4,
  preEnterMap: 8,
  preChangeMap: 16,
  onMapChanged: 32,
  playerMoving: 64,
  onStatusChanged: 128,
  onServerClose: 256,
  timeHoursChange: 512,
  onCrossUserReady: 1024,
  onClientMinisize: 2048,
} as const;

/** `resId` is the map's resource, `nodeX`, `nodeY` the grid place, `pMapId` the parent of an instanced map. */
export interface PreEnterMapInfo {
  userId: number;
  mapId: number;
  resId: number;
  nodeX: number;
  nodeY: number;
  direction: number;
  pMapId: number;
}

export interface PreChangeMapInfo {
  mapId: number;
  resId: number;
  nodeX: number;
  nodeY: number;
  /** The map being left. */
  lastMapID: number;
  pMapId: number;
}

export interface MapChangedInfo {
  /** A line or a copy of a map may have a number of its own; rows go by `Logics.mapLogic.mapId`. */
  mapId: number;
  pMapId: number;
}

export interface PlayerMovingInfo {
  position: unknown;
}

export interface StatusChangedInfo {
  roleID: number;
  changedIDs: readonly number[];
}

/** What each world event is raised with. */
export interface WorldEventValues {
  1: [];
  2: [];
  4: [];
  8: [userId: number, mapId: number, resId: number, nodeX: number, nodeY: number, direction: number, pMapId: number];
  16: [mapId: number, resId: number, nodeX: number, nodeY: number, lastMapID: number, pMapId: number];
  32: [mapId: number, pMapId: number];
  64: [position: unknown];
  128: [roleID: number, changedIDs: readonly number[]];
  256: [];
  512: [];
  1024: [isCross: boolean];
  2048: [isMinisize: boolean];
}
