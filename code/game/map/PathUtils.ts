import type { MapMasks } from './MapMasks';
import { MapNode } from './MapNode';

interface Place {
  x: number;
  y: number;
}

interface Point3D extends Place {
  z: number;
}

/** Steps in the eight directions, counted from the one that faces the viewer towards the right. */
const steps = [[0, 1], [1, 1], [1, 0], [1, -1], [0, -1], [-1, -1], [-1, 0], [-1, 1]] as const;

/** Ways and places on the walk grid. */
export const PathUtils = {
  /**
   * Makes a way of steps run straight wherever the ground between lets it, and gives back the nodes it no longer needs.
   * The list is changed; start and end stay.
   */
  compact(path: MapNode[], grid: MapMasks): MapNode[] {
    if (path.length < 3) return path;
    const bends = path.filter((node, i) => {
      if (i === 0 || i === path.length - 1) return true;
      const before = path[i - 1];
      const after = path[i + 1];
      return node.column - before.column !== after.column - node.column || node.row - before.row !== after.row - node.row;
    });
    const kept = new Set([bends[0], bends[bends.length - 1]]);
    let from = bends[0];
    for (let i = 2; i < bends.length; i++) {
      if (PathUtils.isStraight(grid, from.column, from.row, bends[i].column, bends[i].row)) continue;
      from = bends[i - 1];
      kept.add(from);
    }
    let count = 0;
    for (const node of path) {
      if (kept.has(node)) path[count++] = node;
      else MapNode.release(node);
    }
    path.length = count;
    return path;
  },

  /** Whether one can walk in a straight line from the middle of one node to that of another without touching a blocked one. */
  isStraight(grid: MapMasks, fromX: number, fromY: number, toX: number, toY: number): boolean {
    const countX = Math.abs(toX - fromX);
    const countY = Math.abs(toY - fromY);
    const stepX = Math.sign(toX - fromX);
    const stepY = Math.sign(toY - fromY);
    let x = fromX;
    let y = fromY;
    let doneX = 0;
    let doneY = 0;
    while (doneX < countX || doneY < countY) {
      // Which edge of the node the line leaves by: beside it, above or below, or exactly through the corner.
      const edge = (1 + 2 * doneX) * countY - (1 + 2 * doneY) * countX;
      if (edge === 0 && !(grid.isWalkable(x + stepX, y) && grid.isWalkable(x, y + stepY))) return false;
      if (edge <= 0) {
        x += stepX;
        doneX += 1;
      }
      if (edge >= 0) {
        y += stepY;
        doneY += 1;
      }
      if (!grid.isWalkable(x, y)) return false;
    }
    return true;
  },

  /** The node `range` nodes before someone who stands on (x, y) and looks in one of eight directions. */
  getFaceTowardPoint(x: number, y: number, direction: number, range: number): Place {
    const [stepX, stepY] = steps[((Math.round(direction) % 8) + 8) % 8];
    return { x: x + stepX * range, y: y + stepY * range };
  },

  /** The same for whoever wants to stand there: the nearest free node to it from which one can walk up to him. */
  getNearFollowPoint(grid: MapMasks | null, x: number, y: number, direction: number, range: number): Place {
    const wanted = PathUtils.getFaceTowardPoint(x, y, direction, range);
    if (!grid) return wanted;
    const isGood = (place: Place) => grid.isWalkable(place.x, place.y) && (!grid.isWalkable(x, y) || PathUtils.isStraight(grid, place.x, place.y, x, y));
    for (let near = range; near > 0; near--) {
      for (const turn of [0, 1, -1, 2, -2, 3, -3, 4]) {
        const place = PathUtils.getFaceTowardPoint(x, y, direction + turn, near);
        if (isGood(place)) return place;
      }
    }
    return grid.isWalkable(x, y) ? { x, y } : wanted;
  },

  /** The node itself when it is free, else the nearest free one at most `most` nodes away; nothing when there is none. */
  nearestFree(grid: MapMasks | null, x: number, y: number, most: number): Place | null {
    if (!grid) return null;
    let nearest = Infinity;
    let found: Place | null = null;
    for (let range = 0; range <= most && range < nearest; range++) {
      for (let row = y - range; row <= y + range; row++) {
        const isEdge = Math.abs(row - y) === range;
        for (let column = x - range; column <= x + range; column += isEdge || range === 0 ? 1 : range * 2) {
          const distance = Math.hypot(column - x, row - y);
          if (distance >= nearest || !grid.isWalkable(column, row)) continue;
          nearest = distance;
          found = { x: column, y: row };
        }
      }
    }
    return found;
  },

  /** The point at `t`, from 0 to 1, of a curve that a third point draws to itself. */
  creatBezierVector3<T extends Point3D>(start: Point3D, end: Point3D, control: Point3D, t: number, out: T): T {
    const a = (1 - t) * (1 - t);
    const b = 2 * t * (1 - t);
    const c = t * t;
    out.x = start.x * a + control.x * b + end.x * c;
    out.y = start.y * a + control.y * b + end.y * c;
    out.z = start.z * a + control.z * b + end.z * c;
    return out;
  },
};
