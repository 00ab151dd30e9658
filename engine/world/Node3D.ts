import { MathUtils, Object3D, Vector3 } from 'three';

/**
 * A place in a 3D scene that other things hang on. It is one of three.js' own nodes, so everything of that library
 * takes it, with the names and the degrees that the game speaks in.
 */
export class Node3D extends Object3D {
  destroyed = false;
  /** What the node does by itself; ends with it. */
  readonly scripts: { destroy(): void }[] = [];

  constructor(name = '') {
    super();
    this.name = name;
    // Turn about the upright axis first: figures are turned that way, and only panels tilt them besides.
    this.rotation.order = 'YXZ';
  }

  /** Moves the node here, keeping its own position and turn, not its place in the world. */
  addChild<T extends Object3D>(node: T, index = -1): T {
    if (node.parent !== this) this.add(node);
    if (index >= 0) {
      const from = this.children.indexOf(node);
      this.children.splice(from, 1);
      this.children.splice(index, 0, node);
    }
    return node;
  }

  removeChild(node: Object3D): void {
    if (node.parent === this) this.remove(node);
  }

  removeSelf(): void {
    this.removeFromParent();
  }

  get numChildren(): number { return this.children.length; }

  getChildAt(index: number): Object3D | null { return this.children[index] ?? null; }

  /** The first node below with that name, at any depth. */
  find(name: string): Object3D | null { return this.getObjectByName(name) ?? null; }

  /** Whether the node lies below this one, at any depth. */
  contains(node: Object3D | null | undefined): boolean {
    for (let at = node?.parent ?? null; at; at = at.parent) if (at === this) return true;
    return false;
  }

  /** An inactive node is not drawn, cannot be picked and stands still, with all below it. */
  get active(): boolean { return this.visible; }
  set active(value: boolean) { this.visible = value; }

  get localPositionX(): number { return this.position.x; }
  set localPositionX(value: number) { this.position.x = value; }
  get localPositionY(): number { return this.position.y; }
  set localPositionY(value: number) { this.position.y = value; }
  get localPositionZ(): number { return this.position.z; }
  set localPositionZ(value: number) { this.position.z = value; }

  get localScaleX(): number { return this.scale.x; }
  set localScaleX(value: number) { this.scale.x = value; }
  get localScaleY(): number { return this.scale.y; }
  set localScaleY(value: number) { this.scale.y = value; }
  get localScaleZ(): number { return this.scale.z; }
  set localScaleZ(value: number) { this.scale.z = value; }

  /** Degrees. */
  get rotationX(): number { return this.rotation.x * MathUtils.RAD2DEG; }
  set rotationX(value: number) { this.rotation.x = value * MathUtils.DEG2RAD; }
  get rotationY(): number { return this.rotation.y * MathUtils.RAD2DEG; }
  set rotationY(value: number) { this.rotation.y = value * MathUtils.DEG2RAD; }
  get rotationZ(): number { return this.rotation.z * MathUtils.RAD2DEG; }
  set rotationZ(value: number) { this.rotation.z = value * MathUtils.DEG2RAD; }

  /** Where the node is in its scene now, whatever it hangs on and whenever that moved. */
  worldPosition(out = new Vector3()): Vector3 {
    this.updateWorldMatrix(true, false);
    return out.setFromMatrixPosition(this.matrixWorld);
  }

  /** What is inactive is not drawn, so its places in the world need no upkeep either. */
  override updateMatrixWorld(force?: boolean): void {
    if (this.visible) super.updateMatrixWorld(force);
  }

  /** Ends the node for good, and its children unless they are to be kept. Twice is harmless. */
  destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    this.destroyed = true;
    for (const script of this.scripts.splice(0)) script.destroy();
    this.removeFromParent();
    for (const child of this.children.slice()) {
      if (destroyChildren && child instanceof Node3D) child.destroy();
      else child.removeFromParent();
    }
  }
}
