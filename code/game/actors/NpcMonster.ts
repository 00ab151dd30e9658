import { EnumActor } from '#core/EnumActor';
import { Logics } from '#game/Logics';
import { isBossSort } from '#game/story/MonsterSort';
import { monstertype } from './actorTables';
import { BESIDE, isNamedBeside } from './isNamedBeside';
import type { ActName } from './names/ActName';
import { MonsterName } from './names/MonsterName';
import { PlayerBase } from './PlayerBase';

/** Nearer than other figures, farther than whoever speaks and the player's own. */
const BOSS = 5e4;

/** A monster, or a companion that a role has summoned. */
export class NpcMonster extends PlayerBase {
  /** The role that has summoned it, or the owner of what it drops. */
  owner: unknown = null;
  /** It walks beside its owner. */
  isSummoned = false;
  /** The server has led it somewhere: statues and their like stay where they are. */
  walks = false;
  /** What its record carries besides: of a tombstone, the boss it stands for. */
  param: unknown = 0;
  private nameLead = 0;

  constructor() {
    super();
    this.linkType = 3;
    this._needRender = true;
    this._mouseCursor = 'img_jtsj_gj';
  }

  override get resourceType(): number { return EnumActor.TYPE_NPC; }

  override get actor2dName(): MonsterName | null { return super.actor2dName as MonsterName | null; }

  /** In the crowd around a boss the boss's name stays. */
  protected override get nameDepth(): number { return super.nameDepth + (this.isSummoned ? -BESIDE : this.nameLead); }

  protected override get isNamed(): boolean {
    // The fallen are in nobody's way. Of a boss that the player fights the frame at the upper edge tells the name.
    if (!this.isSummoned) return !this.hasFallen && !(this.isChosen && monstertype.row(this.typeId)?.showtube);
    const owner = typeof this.owner === 'number' ? Logics.storyLogic.getActorById(this.owner) : this.owner;
    return owner instanceof PlayerBase && isNamedBeside(owner);
  }

  protected override makePlate(holder: ActName): MonsterName {
    this.nameLead = isBossSort(monstertype.row(this.typeId)?.sort ?? 0) ? BOSS : 0;
    return new MonsterName(holder, this.id, this.typeId);
  }

  override reset(): void {
    this.owner = null;
    this.isSummoned = false;
    this.param = 0;
    super.reset();
  }
}
