import { EProperty } from '#game/data/attributes';
import { allAttributes, mainAttribute } from '#game/data/equipLines';
import type { Item } from '#game/data/Item';
import { EquipProperty } from './EquipProperty';
import { PackItems } from './PackItems';
import { WornItems } from './WornItems';

/** The player's items. */
export class ItemLogic {
  static readonly MAX_RANDOM_PROPERTY_COUNT = 7;
  static readonly PACKAGE_INITIAL_ITEMS = 100;
  static readonly STORAGE_INITIAL_ITEMS = 50;

  readonly itemEquip = new WornItems();
  readonly itemPack = new PackItems();
  readonly equipProperty = new EquipProperty(this.itemEquip);

  checkItemCountInPackage(typeId: number): number {
    return this.itemPack.countOf(typeId);
  }

  /** Whether a piece is better than the one worn in its place; anything is better than nothing. */
  checkIsBatter(item: Item): boolean {
    const worn = this.itemEquip.get(item.equipposition);
    return item.isEquip && (!worn || item.calcBaseFromProperty() > worn.calcBaseFromProperty());
  }

  getItemPropertyTypeByEquipPosition(position: number): number {
    return mainAttribute(position);
  }

  getItemPropertyNameByEquipPosition(position: number): string {
    return EProperty[mainAttribute(position)];
  }

  getItemAllPropertyTypeByEquipPosition(position: number): readonly number[] {
    return allAttributes(position);
  }
}
