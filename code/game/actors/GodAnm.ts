/*
 * Follows an owner as a beast that takes its effects from a table. reload hands resource and owner
 * to follow, and updateReady then plays the row found under the resource id.
 */
import { EnumActor } from '#core/EnumActor';
import { rareanimalstype } from './actorTables';
import { Follower } from './Follower';
import type { PlayerBase } from './PlayerBase';

/** A god beast. */
export class GodAnm extends Follower {
  constructor() {
    super();
    this.linkType = 13;
  }

  override get resourceType(): number { return EnumActor.TYPE_GOD_ANM; }

  reload(resource: number, owner: PlayerBase | null = null): void {
    this.follow(resource, owner);
  }

  protected override updateReady(): void {
    super.updateReady();
    this.changeEffect();
  }

  /** Plays the effects of its kind. */
  changeEffect(): void {
    this.playLook(rareanimalstype.row(this.resourceId));
  }
}
