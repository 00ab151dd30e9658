import { EnumActor } from '#core/EnumActor';
import { Follower } from './Follower';
import type { PlayerBase } from './PlayerBase';
import { yinyangwinglevel } from './actorTables';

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
    if (!this.isReadyOk || !this.realVisible) return;
    const row = yinyangwinglevel.row(level);
    if (!row) return;
    this.effectPlay.reset();
    if (row.effectstreamer) this.effectStreamer.reset();
    if (level <= 0) return;
    this.effectPlay.playList(row.effectid, row.effectspot);
    if (row.effectstreamer) this.effectStreamer.playStreamer(row.effectstreamer);
  }
}
