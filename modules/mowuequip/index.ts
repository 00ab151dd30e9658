import { GearModule } from '#game/items/GearModule';
import { runes } from './targets';

class MoWuEquipModule extends GearModule {
  override canGrow(position: number): boolean {
    return runes.groups.some(({ id, entries }) => id === position && entries.some(({ rows }) => rows.some((target) => runes.waits(target))));
  }
}

export const module = new MoWuEquipModule('isMoWuEquip', undefined, { up: () => runes.isWaiting });
