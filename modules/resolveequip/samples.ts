/*
 * Gives the melting screens something to show: the argument for a settings row, and two packs of
 * spare gear for the dialog. Each state overwrites `items`, `isChosenFirst` and `isBetter` on the
 * shared `resolveEquipModule`, so it must run before the dialog reads its list.
 */
import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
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
    'precious pieces': () => {
      const all = itemTypes.rows();
      // One type for each question the dialog can ask before it ticks a piece.
      const types = [
        all.find(({ resolvetype }) => resolvetype === 2),
        all.find(({ id, color }) => color === 5 && Item.fromTypeId(id).isWaiGuanUpLevelEquip()),
        all.find(({ id, color }) => color === 5 && Item.fromTypeId(id).isTouXianEquip()),
      ];
      // A type that was not found is dropped, but the ids keep its gap: without the second, 71 and
      // 73 remain.
      const spare = types.flatMap((row, i) => (row ? assign(Item.fromTypeId(row.id, 1), { id: 71 + i, position: ItemPosition.ITEMPOSITION_NORMALPACK }) : []));
      assign(resolveEquipModule, { items: () => spare, isChosenFirst: () => false, isBetter: () => false });
    },
    'two pieces to spare': () => {
      const spare = [136_400_005, 136_500_012].map((type, i) =>
        assign(Item.fromTypeId(type, 1), { id: 71 + i, position: ItemPosition.ITEMPOSITION_NORMALPACK }),
      );
      // Piece 72 starts ticked, and 71 carries the upward tag.
      assign(resolveEquipModule, { items: () => spare, isChosenFirst: ({ id }: Item) => id === 72, isBetter: ({ id }: Item) => id === 71 });
    },
  },
};
