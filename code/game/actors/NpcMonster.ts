import { EnumActor } from '#core/EnumActor';
import type { ActName } from './names/ActName';
import { MonsterName } from './names/MonsterName';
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

  override get actor2dName(): MonsterName | null { return super.actor2dName as MonsterName | null; }

  protected override makePlate(holder: ActName): MonsterName {
    return new MonsterName(holder, this.id, this.typeId);
  }

  override reset(): void {
    this.owner = null;
    this.param = 0;
    super.reset();
  }
}
