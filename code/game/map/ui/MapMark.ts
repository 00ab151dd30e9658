import type { Sprite } from '#engine/Sprite';
import { MapNode } from '#game/map/MapNode';

/** Something marked on the small map. */
export type MapMark<T extends Sprite = Sprite> = T & { mapNode: MapNode };

/** Gives a mark its node. */
export function markAt<T extends Sprite>(mark: T, column: number, row: number): MapMark<T> {
  return Object.assign(mark, { mapNode: new MapNode(column, row) });
}
