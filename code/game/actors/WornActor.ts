import type { Actor } from './Actor';
import { MotionActor } from './MotionActor';

/** What hangs on a role, at one of its joints. In panels it is shown alone, then without an owner. */
export abstract class WornActor extends MotionActor {
  protected _owner: Actor | null = null;
  /** Name of the joint. */
  protected abstract readonly joint: string;

  protected override get hasGround(): boolean { return false; }

  reload(resource: number, owner: Actor | null = null, skin = 0): void {
    this.resourceId = resource;
    this._owner = owner;
    this.typeId = skin;
    this.load();
  }

  protected override updateReady(): void {
    super.updateReady();
    this._owner?.awardJointPose(this.joint)?.addChild(this.mesh);
  }

  override reset(): void {
    this._owner = null;
    super.reset();
  }
}
