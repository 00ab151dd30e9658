import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { roleNumbers } from '#game/player/PlayerAttrib';

/** Only from this level on it calls for the player. */
const CALLS_FROM = 1601;

class MoQiEquipModule extends GearModule {
  protected override get callsYet(): boolean {
    roleNumbers.read('level');
    return ownGear.owner.level >= CALLS_FROM;
  }
}

export const module = new MoQiEquipModule('isMoQiEquip');
