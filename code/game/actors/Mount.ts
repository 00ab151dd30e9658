import type { Object3D, Vector3 } from 'three';
import { EnumActor } from '#core/EnumActor';
import type { Node3D } from '#engine/world/Node3D';
import { Common } from '#game/Common';
import { skinunreal } from './actorTables';
import { MoveActor } from './MoveActor';

/** Whom a mount carries. */
export interface Rider {
  readonly id: number;
  readonly mesh: Node3D;
  readonly position: Vector3;
  readonly rotationY: number;
  stopTurn(): void;
  /** It sits on the mount now. */
  onUpMountReady(): void;
  /** It is taken off, and stands where the mount stood. */
  onDownMountReady(parent: Object3D | null, position: Vector3, rotationY: number): void;
}

/** A mount. While it carries a role it stands in the scene in the role's place, and the role hangs on its back. */
export class Mount extends MoveActor {
  protected _owner: Rider | null = null;
  private carries = false;

  constructor() {
    super();
    this.linkType = 12;
    this._needRender = true;
  }

  override get resourceType(): number { return EnumActor.TYPE_MOUNT; }

  reload(resource: number, owner: Rider | null = null, skin = 0): void {
    this.resourceId = resource;
    this._owner = owner;
    this.typeId = skin;
    // So that the sound of the own mount is heard, and no other's.
    this.id = owner?.id ?? 0;
    this.load();
  }

  protected override updateReady(): void {
    super.updateReady();
    this.upRide();
    const row = this.typeId > 0 ? skinunreal.row(this.typeId) : undefined;
    this.playLook(row);
    if (row?.sound && this.id !== 0 && this.id === Common.playerID) Common.soundMgr.playSound(row.sound);
  }

  protected override needPreRemove(): void {
    super.needPreRemove();
    this.downRide();
  }

  /** Puts the owner on its back. A mount without a saddle carries nobody. */
  upRide(): void {
    const owner = this._owner;
    const saddle = this.awardJointPose('back_ride');
    if (!owner || !saddle || this.carries) return;
    owner.stopTurn();
    const parent = owner.mesh.parent;
    if (parent) parent.add(this.mesh);
    this.position = owner.mesh.position;
    this.rotationY = owner.mesh.rotationY;
    owner.mesh.position.set(0, 0, 0);
    owner.mesh.rotationY = 0;
    saddle.addChild(owner.mesh);
    this.carries = true;
    owner.onUpMountReady();
  }

  /** Takes the owner off. */
  downRide(): void {
    if (!this._owner || !this.isReadyOk || !this.carries) return;
    this.carries = false;
    this._owner.onDownMountReady(this.mesh.parent, this.position.clone(), this.rotationY);
  }

  /** Its rider stands on it. */
  isFlySword(): boolean {
    return Boolean(skinunreal.row(this.typeId)?.mountaction);
  }

  override reset(): void {
    this.downRide();
    super.reset();
    this._owner = null;
    this.carries = false;
  }
}
