/*
 * Adds to a follower the type it was last loaded with, and the numbers that sort it into its pool.
 */
import { EnumActor } from '#core/EnumActor';
import { Follower } from './Follower';
import type { PlayerBase } from './PlayerBase';

/** A blood beast. */
export class BloodSuck extends Follower {
  type = 0;

  constructor() {
    super();
    // Must match the key of this kind's pool in ActorManager.
    this.linkType = 18;
  }

  override get resourceType(): number { return EnumActor.TYPE_BLOODSUCK; }

  reload(type: number, resource: number, owner: PlayerBase | null = null): void {
    this.type = type;
    this.follow(resource, owner);
  }
}
