import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { resolveEquipModule } from './ResolveEquipModule';
import { ResolveEquipStringTable } from './ResolveEquipStringTable';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ResolveSetRender: sample(() => ({ entry: ResolveEquipStringTable.RESOLVE_SET[2], changed() {} })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ResolveEquipDialog: {
    'two pieces to spare': () => {
      const spare = [136_400_005, 136_500_012].map((type, i) =>
        assign(Item.fromTypeId(type, 1), { id: 71 + i, position: ItemPosition.ITEMPOSITION_NORMALPACK }),
      );
      assign(resolveEquipModule, { items: () => spare, isChosenFirst: ({ id }: Item) => id === 72, isBetter: ({ id }: Item) => id === 71 });
    },
  },
};
