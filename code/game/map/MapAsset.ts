import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { LoadManager } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import { Session } from '#core/Session';
import { Handler, type AnyFunction } from '#engine/Handler';
import type { MapMasks } from './MapMasks';

/** The map that is loaded. Maps may share what they are drawn from: `rid` names that, `mapId` the map's table row. */
export class MapAsset {
  mapId = 0;
  rid = 0;
  maskData: MapMasks | null = null;

  /** The picture of the whole map. */
  get smallMap(): string { return smallMapPath(this.rid); }

  /** Takes over a newly loaded map; the grid of the one before is gone. */
  take(mapId: number, rid: number, masks: MapMasks): void {
    this.maskData?.destroy();
    this.mapId = mapId;
    this.rid = rid;
    this.maskData = masks;
  }
}

export const maskPath = (rid: number): string => `${EnumPath.BP_MAP}${rid}/mask.bin`;
export const smallMapPath = (rid: number): string => `${EnumPath.BP_MAP}${rid}/small.${FileTag.jpg}`;
export const tilePath = (rid: number, column: number, row: number, ending: string = FileTag.jpg): string => `${EnumPath.BP_MAP}${rid}/${column}_${row}.${ending}`;

/**
 * Loads what a map cannot be entered without: its walk grid. The ground comes piece by piece as it is seen. `single`
 * runs on the caller with the task of each file.
 */
export function loadMap(_mapId: number, rid: number, caller: object | null, single: AnyFunction): Session {
  const session = Session.request();
  const task: LoadTask = LoadManager.Inst().getTask(maskPath(rid), '', 'buffer');
  task.initobj = new Handler(caller, single);
  session.addTask(task);
  return session;
}
