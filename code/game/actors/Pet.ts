/*
 * A follower that runs at 1.2 times RUN_SPEED and goes by its owner's id.
 */
import { EnumActor } from '#core/EnumActor';
import { Follower } from './Follower';
import { RUN_SPEED } from './MoveActor';
import type { PlayerBase } from './PlayerBase';

export class Pet extends Follower {
  constructor() {
    super();
    this.linkType = 11;
    this._needRender = false;
    this.runSpeed = RUN_SPEED * 1.2;
  }

  override get resourceType(): number { return EnumActor.TYPE_PET; }

  /**
   * Without an owner the pet keeps the id it had, and follow receives null.
   */
  reload(resource: number, owner: PlayerBase | null = null): void {
    if (owner) this.id = owner.id;
    this.follow(resource, owner);
  }
}
