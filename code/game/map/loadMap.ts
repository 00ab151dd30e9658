import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { Session } from '#core/Session';
import { Events } from '#engine/Events';
import { Handler, type AnyFunction } from '#engine/Handler';
import { Loader } from '#engine/Loader';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';

const maskPath = (rid: number): string => `${EnumPath.BP_MAP}${rid}/mask.bin`;
export const smallMapPath = (rid: number): string => `${EnumPath.BP_MAP}${rid}/small.${FileTag.jpg}`;
/** The same picture, small enough to be there before the ground. */
export const sketchPath = (rid: number): string => `${EnumPath.BP_MAP}${rid}/sketch.${FileTag.jpg}`;
export const tilePath = (rid: number, column: number, row: number, ending: string = FileTag.jpg): string =>
  `${EnumPath.BP_MAP}${rid}/${column}_${row}.${ending}`;

/** A map begins with its walk grid, and with the sketch that lies under the ground: on a slow line all else lets them pass. */
export function fetchFirst(rid: number): void {
  for (const path of [maskPath(rid), sketchPath(rid)]) {
    Loader.urgent.add(path);
    Loader.fetchAhead(path);
  }
}

/**
 * Loads what a map cannot be entered without: its walk grid. The ground comes piece by piece as it is seen. `single`
 * runs on the caller with the task of each file; the map logic hears of one that does not come.
 */
export function loadMap(_mapId: number, rid: number, caller: object | null, single: AnyFunction | null): Session {
  fetchFirst(rid);
  const session = Session.request();
  const task = Common.ldrMgr.getTask(maskPath(rid), '', 'buffer');
  task.initobj = single && new Handler(caller, single);
  session.on(Events.error, null, () => Logics.mapLogic.onLoadFailed());
  session.addTask(task);
  return session;
}
