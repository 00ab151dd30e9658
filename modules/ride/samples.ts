/*
 * Supplies sample data for opening the two dialogs of riding gear.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { sample } from '#game/ui/screenSamples';

export const samples = {
  EquipOptDialog: sample(() => ItemPosition.ITEMPOSITION_RIDING_BEGIN),
  EquipRelatedDialog: sample(() => 15),
};
