/*
 * A follower with shorter distances of its own: reload hands model and owner to the following
 * code, and changeEffect plays the look that a level's row describes.
 */
import { EnumActor } from '#core/EnumActor';
import { yinyangwinglevel } from './actorTables';
import { Follower } from './Follower';
import type { PlayerBase } from './PlayerBase';

/** A war soul. It keeps closer than the others. */
export class WuHun extends Follower {
  protected override readonly followDistance = 0.8;
  protected override readonly jumpDistance = 6;

  constructor() {
    super();
    this.linkType = 16;
  }

  override get resourceType(): number { return EnumActor.TYPE_WUHUN; }

  protected override get hidesRed(): boolean { return true; }

  reload(resource: number, owner: PlayerBase | null = null): void {
    this.follow(resource, owner);
  }

  /** Shows the effects of a level. */
  changeEffect(level: number): void {
    // A level told while the model is not ready or not visible is dropped, not kept for later.
    if (!this.isReadyOk || !this.realVisible) return;
    const row = yinyangwinglevel.row(level);
    if (row) this.playLook(level > 0 ? row : undefined);
  }
}
