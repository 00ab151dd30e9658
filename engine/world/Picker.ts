import { Vector3, type Object3D } from 'three';
import { isShown } from './live';
import type { MapCamera } from './MapCamera';
import type { Node3D } from './Node3D';
import { COS, SIN } from './units';

/** What can be clicked in the world: an upright box standing on a node, and whom it belongs to. */
export interface Pickable<Owner> {
  readonly node: Node3D;
  /** Sizes in the node's own scale. */
  width: number;
  height: number;
  depth: number;
  readonly owner: Owner;
}

/** Behind everything that a map holds. */
const LAST = 1e6;

/** Finds whom the pointer is on. */
export class Picker<Owner = unknown> {
  private readonly boxes = new Set<Pickable<Owner>>();

  constructor(private readonly camera: MapCamera, private readonly scene: Object3D | null = null) {}

  add(box: Pickable<Owner>): void { this.boxes.add(box); }

  remove(box: Pickable<Owner>): void { this.boxes.delete(box); }

  get size(): number { return this.boxes.size; }

  /** The nearest owner under a stage pixel, or null. Who `yields` is found only where nobody else stands. `boxes`: others than those that were added. */
  pick(screenX: number, screenY: number, yields?: (owner: Owner) => boolean, boxes: Iterable<Pickable<Owner>> = this.boxes): Owner | null {
    const from = this.camera.unprojectXZFromScreen(screenX, screenY, ground);
    let nearest = Infinity;
    let found: Owner | null = null;
    for (const box of boxes) {
      const way = entry(box, from);
      if (way === Infinity || !isShown(box.node, this.scene)) continue;
      const rank = yields?.(box.owner) ? way + LAST : way;
      if (rank >= nearest) continue;
      nearest = rank;
      found = box.owner;
    }
    return found;
  }

  /** The owner of that box whose picture on the stage is nearest to a point, not farther away than `reach`; or null. */
  nearest<One>(screenX: number, screenY: number, reach: number, boxes: Iterable<Pickable<One>>): One | null {
    let least = reach;
    let aside = Infinity;
    let found: One | null = null;
    for (const { node, width, height, owner } of boxes) {
      if (!isShown(node, this.scene)) continue;
      node.worldPosition(place);
      size.setFromMatrixScale(node.matrixWorld);
      const foot = this.camera.projectToScreen(place, low);
      place.x += (width * size.x) / 2;
      place.y += height * size.y;
      const edge = this.camera.projectToScreen(place, high);
      const fromMiddle = Math.abs(screenX - foot.x);
      const away = Math.hypot(Math.max(0, fromMiddle - (edge.x - foot.x)), Math.max(0, edge.y - screenY, screenY - foot.y));
      if (away > least || (away === least && fromMiddle >= aside)) continue;
      least = away;
      aside = fromMiddle;
      found = owner;
    }
    return found;
  }
}

const low = { x: 0, y: 0 };
const high = { x: 0, y: 0 };
const ground = new Vector3();
const place = new Vector3();
const size = new Vector3();

/**
 * How far behind the eye, counted from the ground, the line of sight enters a box; Infinity when it misses. All lines
 * of sight run alike: up and towards the viewer.
 */
function entry(box: Pickable<unknown>, from: Vector3): number {
  box.node.worldPosition(place);
  size.setFromMatrixScale(box.node.matrixWorld);
  const halfWidth = (box.width * size.x) / 2;
  if (Math.abs(from.x - place.x) > halfWidth) return Infinity;
  const halfDepth = (box.depth * size.z) / 2;
  // Point at way t: height t * SIN, depth from.z + t * COS.
  const low = Math.max(place.y / SIN, (place.z - halfDepth - from.z) / COS);
  const high = Math.min((place.y + box.height * size.y) / SIN, (place.z + halfDepth - from.z) / COS);
  return low > high ? Infinity : -high;
}
