import { EnumActor } from '#core/EnumActor';
import type { ActName } from './names/ActName';
import { ActorName } from './names/ActorName';
import { PlayerBase } from './PlayerBase';

/** A monster, or a companion that a role has summoned. */
export class NpcMonster extends PlayerBase {
  /** The role that has summoned it, or the owner of what it drops. */
  owner: unknown = null;
  /** What its record carries besides: of a tombstone, the boss it stands for. */
  param: unknown = 0;

  constructor() {
    super();
    this.linkType = 3;
    this._needRender = true;
    this._mouseCursor = 'img_jtsj_gj';
  }

  override get resourceType(): number { return EnumActor.TYPE_NPC; }

  protected override makePlate(holder: ActName): ActorName {
    return new ActorName(holder, this.id);
  }

  override reset(): void {
    this.owner = null;
    this.param = 0;
    super.reset();
  }
}
