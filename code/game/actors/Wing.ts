import { EnumActor } from '#core/EnumActor';
import type { Actor } from './Actor';
import { MotionActor } from './MotionActor';
import { skinunreal } from './tables';

/** Wings on a role's back, or alone in a panel. */
export class Wing extends MotionActor {
  private _owner: Actor | null = null;

  constructor() {
    super();
    this.linkType = 9;
  }

  override get resourceType(): number { return EnumActor.TYPE_WING; }

  protected override get hasGround(): boolean { return false; }

  reload(resource: number, owner: Actor | null = null, skin = 0): void {
    this.resourceId = resource;
    this._owner = owner;
    this.typeId = skin;
    this.load();
  }

  protected override updateReady(): void {
    super.updateReady();
    // Panels turn wings that are shown alone by a quarter, because the pictures they were made for lay on their side.
    if (this._mesh) this._mesh.rotationZ = this._owner ? 0 : -90;
    this._owner?.awardJointPose('back_wings')?.addChild(this.mesh);
    const row = this.typeId > 0 ? skinunreal.row(this.typeId) : undefined;
    this.effectPlay.playList(row?.effectid, row?.effectspot);
    if (row?.effectstreamer) this.effectStreamer.playStreamer(row.effectstreamer);
    else this.effectStreamer.reset();
  }

  override reset(): void {
    this._owner = null;
    super.reset();
  }
}
