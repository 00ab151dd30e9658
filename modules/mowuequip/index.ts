/*
 * Links rune gear to its list of targets: a place can grow while a rune in its group waits.
 */
import { GearModule } from '#game/items/GearModule';
import { runes } from './targets';

class MoWuEquipModule extends GearModule {
  /**
   * The group id is the position itself, as `targets` sets it.
   */
  override canGrow(position: number): boolean {
    return runes.groups.some((group) => group.id === position && runes.waitsIn(group));
  }
}

export const module = new MoWuEquipModule('isMoWuEquip', undefined, { up: () => runes.isWaiting });
