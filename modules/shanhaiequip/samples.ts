import { assign } from '#engine/assign';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ItemPackContainer } from '#game/items/ItemPackContainer';
import { Logics } from '#game/Logics';
import { theirGear } from '#game/player/samplePlayer';
import type { ScreenStates } from '#game/ui/screenSamples';

/** The player has no piece yet, and the season has come so far. */
const begins = (shanhaiProLevel: number) => (): void => {
  assign(Logics.itemLogic, { itemEquip: new ItemEquipContainer(), itemPack: new ItemPackContainer() });
  assign(Logics.commonLogic, { shanhaiProLevel });
};

/** How its screens may stand besides. */
export const states: ScreenStates = {
  ShanHaiEquipView: { ...theirGear, 'the season opens two sets': begins(10), 'it opens all sets': begins(30) },
};
