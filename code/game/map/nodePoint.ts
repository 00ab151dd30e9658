import type { Vector3 } from 'three';
import { Common } from '#game/Common';
import { MapNode } from './MapNode';

/** Scene point in the middle of a node. */
export function nodePoint(column: number, row: number): Vector3 {
  const node = MapNode.fromNode(column, row);
  const point = Common.mapCamera.unprojectXZFromMap(node.mapX, node.mapY);
  MapNode.release(node);
  return point;
}
