import { GearModule } from '#game/items/GearModule';

class ShenQiEquipModule extends GearModule {
  /** On some maps nothing rises. */
  override onMapChanged(): void {
    this.dots.dataChanged();
  }
}

export const module = new ShenQiEquipModule('isTigerDragonEquip');
