import { Item } from '#game/items/Item';

const SWORD = 137400010;

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ForgeBlessDialog: () => Item.fromTypeId(SWORD),
  ForgeBlessNeedDialog: () => ({ item: Item.fromTypeId(SWORD), showLev: 1 }),
};
