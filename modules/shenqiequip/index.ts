import { GearModule } from '#game/items/GearModule';
import { WorldEvent } from '#game/WorldEvent';

class ShenQiEquipModule extends GearModule {
  override interesting = WorldEvent.loginOk + WorldEvent.onMapChanged;

  /** On some maps nothing rises. */
  override onMapChanged(): void {
    this.dots.dataChanged();
  }
}

export const module = new ShenQiEquipModule('isTigerDragonEquip');
