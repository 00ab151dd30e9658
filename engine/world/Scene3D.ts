import { Scene } from 'three';
import { Node3D } from './Node3D';

/** A scene of its own: the world, a layer over the interface, or the inside of a panel. */
export class Scene3D extends Node3D {
  /** What the renderer draws. Lights and what belongs to no actor hang here beside the scene's own children. */
  readonly stage = new Scene();

  constructor(name = '') {
    super(name);
    this.stage.add(this);
  }

  override destroy(destroyChildren = true): void {
    super.destroy(destroyChildren);
    this.stage.clear();
  }
}
