import { Item } from '#game/items/Item';
import { sample } from '#game/ui/screenSamples';

const beast = 173206001;

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  XianMengCorralAwardDialog: sample(() => ({ id: 1 })),
  XianMengCorralRender: sample(() => ({ number: 1, pen: { playerId: 7, itemTypeId: beast, position: 1 }, menu: { open() {}, close() {} } })),
  XmCorralListDialog: sample(() => ({ number: 1, pen: undefined })),
  XmCorralListRander: sample(() => ({ item: Item.fromTypeId(beast), isBest: true, take() {} })),
};
