/*
 * A held actor that reports the weapon resource type under link type 10.
 */
import { EnumActor } from '#core/EnumActor';
import { HeldActor } from './HeldActor';

export class Weapon extends HeldActor {
  constructor() {
    super();
    this.linkType = 10;
  }

  override get resourceType(): number { return EnumActor.TYPE_WEAPON; }
}
