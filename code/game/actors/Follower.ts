import { Common } from '#game/Common';
import { BESIDE, isNamedBeside } from './isNamedBeside';
import type { ActName } from './names/ActName';
import { ActorName } from './names/ActorName';
import { PlayerBase } from './PlayerBase';

/** While the owner moves, the follower is looked after this often; while the owner rests, it strolls this often. */
const FOLLOW_MS = 1000;
const STROLL_MS = 3000;

/** A companion that walks beside its owner. In panels it has none, and stays where it is put. */
export class Follower extends PlayerBase {
  protected _owner: PlayerBase | null = null;
  protected _hasTimer = -1;
  /** How far from the owner it stands, and from how far it is fetched at once; map units. */
  protected readonly followDistance: number = 1.5;
  protected readonly jumpDistance: number = 10;

  constructor() {
    super();
    this._needRender = true;
    this.needRedBar = false;
  }

  get owner(): PlayerBase | null { return this._owner; }

  protected override get isNamed(): boolean { return !this._owner || isNamedBeside(this._owner); }

  protected override get nameDepth(): number { return super.nameDepth - BESIDE; }

  /** Shows it beside an owner, at once. */
  protected follow(resource: number, owner: PlayerBase | null): void {
    this.resourceId = resource;
    this._owner = owner;
    this.load();
    if (!owner) return;
    Common.scene3D.addChild(this.mesh);
    this.updatePosition(true);
  }

  protected override makePlate(holder: ActName): ActorName {
    return new ActorName(holder, this.id);
  }

  /** The owner has moved. However often he does, one look a second is enough. */
  changePosition(rightNow = false): void {
    if (!this._owner) return;
    if (rightNow) {
      this.clearTimer();
      this.updatePosition(true);
    } else if (this._hasTimer === -1) this._hasTimer = Common.timMgr.setTimeout(this, this.updatePosition, FOLLOW_MS);
  }

  updatePosition(rightNow = false): void {
    this._hasTimer = -1;
    const owner = this._owner;
    if (!owner || owner.jumping || this.destroyed) return;
    const angle = Math.random() * Math.PI * 2;
    const { mapX, mapY } = owner;
    const x = mapX + Math.cos(angle) * this.followDistance;
    const y = mapY + Math.sin(angle) * this.followDistance;
    if (rightNow || Math.hypot(this.mapX - mapX, this.mapY - mapY) > this.jumpDistance) {
      this.flashTo(Common.mapCamera.unprojectXZFromMap(x, y));
    } else this.runTo(x, y);
  }

  protected override onMoveToEnd(): void {
    super.onMoveToEnd();
    if (this._owner && this._hasTimer === -1) this._hasTimer = Common.timMgr.setTimeout(this, this.updatePosition, STROLL_MS);
  }

  private clearTimer(): void {
    Common.timMgr.clearTask(this._hasTimer);
    this._hasTimer = -1;
  }

  override reset(): void {
    super.reset();
    this.clearTimer();
    this._owner = null;
    this.needRedBar = false;
  }
}
