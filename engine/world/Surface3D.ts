import { OrthographicCamera, Vector3, Vector4 } from 'three';
import { Node3D } from './Node3D';
import { Scene3D } from './Scene3D';

/** Scene units that a view of full design height shows, and that height in stage pixels. */
const UNITS = 7.25;
const FULL_HEIGHT = 1080;

/** All surfaces that are on show; the renderer draws them. */
export const surfaces = new Set<Surface3D>();

/**
 * A small scene of its own, drawn onto a picture that stands in the interface: the figure in a dialog, an effect over
 * an icon. One renderer draws them all; each result is copied to `canvas`.
 */
export class Surface3D {
  readonly scene = new Scene3D();
  /** At rest at (0, 0, 30), looking at the middle. */
  readonly camera = new Node3D('panel camera');
  readonly lens = new OrthographicCamera(-1, 1, 1, -1, -100, 400);
  /** What the interface shows. Made with the first drawing, so that nothing needs a page before. */
  canvas: HTMLCanvasElement | null = null;
  /** Called when `canvas` has been made. */
  onCanvas: ((canvas: HTMLCanvasElement) => void) | null = null;
  /** Asked before each drawing; false leaves it out. */
  beforeDraw: (() => boolean) | null = null;
  width = 0;
  height = 0;
  /** Page pixels of one pixel of the surface: above 1 it is drawn finer. */
  scale = 1;
  /** Where the renderer has drawn it: left, top, width and height in page pixels. */
  readonly tile = new Vector4();
  private readonly aim = new Vector3();
  private blank = true;

  constructor() {
    this.camera.position.set(0, 0, 30);
    this.camera.add(this.lens);
  }

  get shown(): boolean { return surfaces.has(this); }
  set shown(value: boolean) {
    if (value) surfaces.add(this);
    else surfaces.delete(this);
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
  }

  /** Moves the camera by `move`, then turns it to look at `target`. */
  moveAndAim(move: { x: number; y: number; z: number }, target: { x: number; y: number; z: number }): void {
    this.camera.position.x += move.x;
    this.camera.position.y += move.y;
    this.camera.position.z += move.z;
    this.aim.set(target.x, target.y, target.z);
    this.update();
  }

  /** Pixels of the surface that one scene unit takes. */
  get pixelsPerUnit(): number { return FULL_HEIGHT / UNITS; }

  /** Makes the lens fit; the renderer asks before it draws. */
  update(): void {
    const { lens } = this;
    lens.right = this.width / 2 / this.pixelsPerUnit;
    lens.left = -lens.right;
    lens.top = this.height / 2 / this.pixelsPerUnit;
    lens.bottom = -lens.top;
    lens.updateProjectionMatrix();
    this.camera.updateMatrixWorld();
    lens.lookAt(this.aim);
    this.camera.updateMatrixWorld();
  }

  /** Surface pixels of a scene point. */
  project<T extends { x: number; y: number }>(point: { x: number; y: number; z: number }, out: T): T {
    this.update();
    work.set(point.x, point.y, point.z).project(this.lens);
    out.x = ((work.x + 1) / 2) * this.width;
    out.y = ((1 - work.y) / 2) * this.height;
    return out;
  }

  /** The scene point under a surface pixel, in the plane through the middle that faces the camera at rest. */
  unproject(x: number, y: number, out = new Vector3()): Vector3 {
    this.update();
    out.set(this.width ? (x / this.width) * 2 - 1 : 0, this.height ? 1 - (y / this.height) * 2 : 0, 0).unproject(this.lens);
    this.lens.getWorldDirection(work);
    // Along the line of sight to the upright plane z = 0.
    if (Math.abs(work.z) > 1e-6) out.addScaledVector(work, -out.z / work.z);
    return out;
  }

  /** Takes a drawn frame over. Called by the renderer, whose canvas has so many pixels for one of the page. */
  copyFrom(source: HTMLCanvasElement, ratio: number): void {
    const { x: left, y: top, z: width, w: height } = this.tile.multiplyScalar(ratio).round();
    if (!this.canvas) {
      this.canvas = document.createElement('canvas');
      this.onCanvas?.(this.canvas);
    }
    const { canvas } = this;
    if (canvas.width !== width || canvas.height !== height) {
      canvas.width = width;
      canvas.height = height;
    }
    const pen = canvas.getContext('2d')!;
    pen.clearRect(0, 0, width, height);
    pen.drawImage(source, left, top, width, height, 0, 0, width, height);
    this.blank = false;
  }

  /** Nothing to draw. The last figure must not stay behind. */
  clear(): void {
    if (this.blank || !this.canvas) return;
    this.canvas.getContext('2d')!.clearRect(0, 0, this.canvas.width, this.canvas.height);
    this.blank = true;
  }

  destroy(): void {
    this.shown = false;
    this.scene.destroy(false);
    this.onCanvas = null;
    this.beforeDraw = null;
  }
}

const work = new Vector3();
