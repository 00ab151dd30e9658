import type { Sprite } from '#engine/Sprite';
import { MapNode } from '../MapNode';

interface Marked {
  /** Its place when the picture fills the whole area. */
  oriX: number;
  oriY: number;
  mapNode: MapNode;
}

/** Something marked on the small map. */
export type MapMark<T extends Sprite = Sprite> = T & Marked;

/** Gives a mark its node. */
export function markAt<T extends Sprite>(mark: T, column: number, row: number): MapMark<T> {
  return Object.assign(mark, { oriX: 0, oriY: 0, mapNode: new MapNode(column, row) });
}
