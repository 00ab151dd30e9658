/*
 * Follows an owner as an enlarged figure with a name plate of its own kind. reload starts the
 * following, and updateReady plays the effects of a table row derived from the resource id.
 */
import { EnumActor } from '#core/EnumActor';
import { demongodtype } from './actorTables';
import { Follower } from './Follower';
import type { ActName } from './names/ActName';
import { MoshenName } from './names/MoshenName';
import type { PlayerBase } from './PlayerBase';

/** They are larger than others. */
export const MOSHEN_SCALE = 1.2;

/** A demon god. */
export class Moshen extends Follower {
  constructor() {
    super();
    this.linkType = 15;
    this.scale = MOSHEN_SCALE;
  }

  override get resourceType(): number { return EnumActor.TYPE_MOSHEN; }

  protected override get hidesRed(): boolean { return true; }

  /**
   * The cast holds because makePlate below creates a MoshenName.
   */
  override get actor2dName(): MoshenName | null { return super.actor2dName as MoshenName | null; }

  protected override makePlate(holder: ActName): MoshenName {
    return new MoshenName(holder, this.id);
  }

  reload(resource: number, owner: PlayerBase | null = null): void {
    this.follow(resource, owner);
  }

  protected override updateReady(): void {
    super.updateReady();
    // Only the last two digits choose the row: a resource id of 1203 gives row 3.
    this.playLook(demongodtype.row(Number(this.resourceId) % 100));
  }

  /** Puts the name over the head. */
  refreshNamePostion(): void {
    this.refreshPosbyHeight();
  }
}
