import { OrthographicCamera, Vector3 } from 'three';
import { Node3D } from './Node3D';
import { COS, SIN, UNIT } from './units';

/** Height at which the camera stands. Shakes put it back there, so it never rests anywhere else. */
const HEIGHT = 10.6;
/** Shakes leave an axis alone that rests at 0, so the camera stands a little aside in a rig set back as far. */
const ASIDE = 5;
const BACK = (HEIGHT / SIN) * COS;

/** So much counts as seen in the smallest window too: whoever is that close is told of once. In pixels. */
const LEAST = { width: 1344, height: 704 } as const;

/**
 * Looks down on the map. Its answers follow at once when it has moved: they need no frame in between.
 *
 * `rig` follows the role, `camera` stands in the rig and may be shaken or panned there.
 */
export class MapCamera {
  readonly rig = new Node3D('map camera rig');
  readonly camera = new Node3D('map camera');
  readonly lens = new OrthographicCamera(-1, 1, 1, -1, -100, 200);

  private _zoom = 1;

  /** Shows the world larger (above 1) or smaller than it is painted. */
  get zoom(): number { return this._zoom; }
  set zoom(value: number) {
    if (value === this._zoom) return;
    this._zoom = value;
    this.place();
  }

  /** Where the walk grid begins and how large its nodes are, in map units. */
  readonly grid = { x: 0, y: 0, nodeWidth: 0.32, nodeHeight: 0.32 };

  private width = 1920;
  private height = 1080;
  private mapWidth = Infinity;
  private mapHeight = Infinity;
  private readonly focus = new Vector3();

  /** What shakes the camera. Combat brings it; without it nothing shakes. */
  shaker: { startQuake(ms: number, target: Node3D, axes: string, strength: number, sx: number, sy: number, sz: number): void; forceComplete(): void } | null =
    null;

  constructor() {
    this.rig.addChild(this.camera);
    this.camera.add(this.lens);
    this.camera.position.set(ASIDE, HEIGHT, BACK);
    this.lens.rotation.x = -Math.asin(SIN);
    this.place();
  }

  /** Size of the stage in its own pixels. */
  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.place();
  }

  get viewWidth(): number { return this.width; }
  get viewHeight(): number { return this.height; }

  /** Size of the map in map units: the view does not leave it. Nothing given: it may. */
  setMapSize(width = Infinity, height = Infinity): void {
    this.mapWidth = width;
    this.mapHeight = height;
    this.place();
  }

  /** Looks at a scene point from now on, without easing. */
  synchCamera(point: { x: number; y: number; z: number }): void {
    this.focus.set(point.x, 0, point.z);
    this.place();
  }

  /** Scene point on the ground of a map position. */
  unprojectXZFromMap(mapX: number, mapY: number, out = new Vector3()): Vector3 {
    return out.set(mapX, 0, mapY / SIN);
  }

  /** Map position of a scene point, whatever its height. */
  projectXZToMap<T extends { x: number; y: number }>(point: { x: number; z: number }, out: T = { x: 0, y: 0 } as T): T {
    const { x, z } = point;
    out.x = x;
    out.y = z * SIN;
    return out;
  }

  /** Stage pixels of a scene point. */
  projectToScreen<T extends { x: number; y: number }>(point: { x: number; y: number; z: number }, out: T = new Vector3() as unknown as T): T {
    const scale = this.scale;
    const { x, y, z } = point;
    out.x = this.width / 2 + (x - this.eyeX) * scale;
    out.y = this.height / 2 + ((z - this.eyeZ) * SIN - (y - this.eyeY) * COS) * scale;
    return out;
  }

  /** Scene point on the ground under a stage pixel. */
  unprojectXZFromScreen(x: number, y: number, out = new Vector3()): Vector3 {
    const scale = this.scale;
    return out.set(
      this.eyeX + (x - this.width / 2) / scale,
      0,
      this.eyeZ + ((y - this.height / 2) / scale - this.eyeY * COS) / SIN,
    );
  }

  /** Whether a scene point is seen. The margin, in map units, lets what is about to come in count already. */
  inViewportPoint(point: { x: number; y: number; z: number }, margin = 0): boolean {
    const at = this.projectToScreen(point, seen);
    return this.within(at.x, at.y, margin * UNIT);
  }

  /** Whether what stands on a node of the walk grid is seen, with a margin for figures that reach into the view. */
  inViewportNode(column: number, row: number, margin = 2): boolean {
    const { x, y, nodeWidth, nodeHeight } = this.grid;
    node.x = x + (column + 0.5) * nodeWidth;
    node.z = (y + (row + 0.5) * nodeHeight) / SIN;
    return this.inViewportPoint(node, margin);
  }

  shake(strength = 15, ms = 150, axes = 'xy', scaleX = 0.1, scaleY = 0.1, scaleZ = 0.1): void {
    this.shaker?.startQuake(ms, this.camera, axes, strength, scaleX, scaleY, scaleZ);
  }

  shakeStop(): void {
    this.shaker?.forceComplete();
  }

  /** Makes the lens fit what was changed since; the renderer asks before it draws. */
  update(pixelRatio = 1): void {
    const scale = this.scale;
    const { lens } = this;
    lens.right = this.width / 2 / scale;
    lens.left = -lens.right;
    lens.top = this.height / 2 / scale;
    lens.bottom = -lens.top;
    // On whole pixels the painted ground stays sharp while the view moves.
    const step = 1 / (scale * pixelRatio);
    lens.position.x = Math.round(this.eyeX / step) * step - this.eyeX;
    const up = this.eyeY * COS - this.eyeZ * SIN;
    const off = Math.round(up / step) * step - up;
    lens.position.y = off * COS;
    lens.position.z = -off * SIN;
    lens.updateProjectionMatrix();
    this.rig.updateMatrixWorld();
  }

  private get scale(): number { return UNIT * this.zoom * this.camera.scale.x; }
  private get eyeX(): number { return this.rig.position.x + this.camera.position.x; }
  private get eyeY(): number { return this.camera.position.y; }
  private get eyeZ(): number { return this.rig.position.z + this.camera.position.z; }

  private within(x: number, y: number, margin: number): boolean {
    const across = Math.max(margin, (LEAST.width - this.width) / 2);
    const down = Math.max(margin, (LEAST.height - this.height) / 2);
    return x >= -across && y >= -down && x <= this.width + across && y <= this.height + down;
  }

  private place(): void {
    const halfWidth = this.width / 2 / UNIT / this.zoom;
    const halfHeight = this.height / 2 / UNIT / this.zoom;
    this.rig.position.set(
      keepInside(this.focus.x, halfWidth, this.mapWidth) - ASIDE,
      0,
      keepInside(this.focus.z * SIN, halfHeight, this.mapHeight) / SIN,
    );
  }
}

const seen = { x: 0, y: 0 };
const node = { x: 0, y: 0, z: 0 };

/** The middle of the view, kept so far from both edges that nothing beyond them shows. */
function keepInside(middle: number, half: number, size: number): number {
  if (size === Infinity) return middle;
  if (size <= half * 2) return size / 2;
  return Math.min(size - half, Math.max(half, middle));
}
