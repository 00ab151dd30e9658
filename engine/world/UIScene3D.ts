import type { Object3D, Vector3 } from 'three';
import { CanvasNode } from '../CanvasNode';
import { REG } from '../ClassRegistry';
import { stage } from '../Stage';
import { Sprite } from '../Sprite';
import { Surface3D } from './Surface3D';

/**
 * A 3D scene inside the interface: a node like any other, with its place between its siblings.
 *
 * A view of full design height shows 7.25 units, so one unit is some 149 pixels. The camera rests at (0, 0, 30) and
 * looks at the middle.
 */
export class UIScene3D extends CanvasNode {
  readonly surface = new Surface3D();
  /** The owner puts the panel on top of its other children by itself. */
  addToTop = true;
  inDlg = true;

  constructor(_debug = false) {
    super();
    this.surface.onCanvas = (canvas) => { this.canvas = canvas; };
    this.surface.beforeDraw = () => this.matchScreen();
  }

  /** At a point of the panel, when one is given; else where the node stands. */
  addChild3D(node: Object3D, panelX = 0, panelY = 0): void {
    if (panelX && panelY) this.surface.unproject(panelX, panelY, node.position);
    this.surface.scene.addChild(node);
  }

  removeChild3D(node: Object3D): void {
    this.surface.scene.removeChild(node);
  }

  /** Whether a figure, or another node of the interface, is inside. */
  override contains(node: Sprite | Object3D | null): boolean {
    return node instanceof Sprite || node === null ? super.contains(node) : this.surface.scene.contains(node);
  }

  /** Fits the view to the panel. Only values that are given and not 0 change. */
  updateViewport(width = 0, height = 0, x = 0, y = 0): void {
    if (width) this.width = width;
    if (height) this.height = height;
    if (x) this.x = x;
    if (y) this.y = y;
    this.surface.resize(this.width, this.height);
  }

  /** Moves the camera BY `move`, then turns it to the point `target`. */
  setPosAndRatate(move: { x: number; y: number; z: number }, target: { x: number; y: number; z: number }): void {
    this.surface.moveAndAim(move, target);
  }

  /** Panel pixels of a scene point. */
  projectToScreen<T extends { x: number; y: number }>(point: { x: number; y: number; z: number }, out: T = { x: 0, y: 0 } as T): T {
    return this.surface.project(point, out);
  }

  /** The scene point under a panel pixel. */
  unprojectXZFromScreen(x: number, y: number, out?: Vector3): Vector3 {
    return this.surface.unproject(x, y, out);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.surface?.resize(this.width, this.height);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.surface.shown = true;
  }

  protected override onDisable(): void {
    super.onDisable();
    this.surface.shown = false;
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.surface.destroy();
  }

  /** Drawn as fine as the page shows it, and not at all while something above is invisible. */
  private matchScreen(): boolean {
    let scale = stage.pageScale;
    for (let node: Sprite | null = this; node; node = node.parent) {
      if (!node.visible) return false;
      scale *= Math.abs(node.scaleX);
    }
    this.surface.scale = scale;
    return scale > 0;
  }
}

REG('UIScene3D', UIScene3D);
