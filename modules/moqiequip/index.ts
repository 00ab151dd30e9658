import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';

/** Only from this level on it calls for the player. */
const CALLS_FROM = 1601;

class MoQiEquipModule extends GearModule {
  protected override get callsYet(): boolean { return ownGear.owner.level >= CALLS_FROM; }
}

export const module = new MoQiEquipModule('isMoQiEquip');
