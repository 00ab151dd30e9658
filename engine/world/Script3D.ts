import { frames } from '../frames';
import type { Node3D } from './Node3D';

/** Something that a node of a 3D scene does by itself, each frame from its start to its end. */
export abstract class Script3D {
  owner!: Node3D;
  destroyed = false;

  /** Puts the script on a node. */
  attach(owner: Node3D): this {
    this.owner = owner;
    owner.scripts.push(this);
    this.onAwake();
    frames.loop(this, this.onUpdate);
    return this;
  }

  protected onAwake(): void {}
  protected onUpdate(_elapsedMs: number): void {}
  protected onDestroy(): void {}

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    frames.clear(this, this.onUpdate);
    this.onDestroy();
  }
}
