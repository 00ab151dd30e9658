/*
 * A held weapon that adds only its own link type and resource type to HeldActor.
 */
import { EnumActor } from '#core/EnumActor';
import { HeldActor } from './HeldActor';

/** A divine weapon. */
export class GodWeapon extends HeldActor {
  constructor() {
    super();
    this.linkType = 17;
  }

  override get resourceType(): number { return EnumActor.TYPE_GODWEAPON; }
}
