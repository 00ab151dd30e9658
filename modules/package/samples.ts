import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { sample } from '#game/ui/screenSamples';

const gift = (): Item => assign(Item.fromTypeId(970011901), { id: 5, amount: 1, position: 1 });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  AutoLiBaoSelectRender: sample(() => ({ item: gift(), isSelected: true })),
  AutoLiBaoShowDialog: sample(() => 970011901),
  ExchangeBuyDialog: sample(() => [{ id: 1, itemType: 980000715, itemNum: 5, scoreNeed: 15, sort: 1 }, { getMax: () => 4, onExchange() {} }]),
  FastUseView: sample(
    () =>
      void Logics.fastUseLogic.fastUseItemInfoArr.push({
        itemLongId: 5,
        data: { item: assign(gift(), { typeData: { batch: '1|1|0|9999' } }), use() {}, autotime: 0 },
      }),
  ),
  GetAndUseView: sample(() => ({ item: gift() })),
  GiftChoiceDialog: sample(gift),
  ItemGuideDialog: sample(() => 980000715),
  ItemGuideRender: sample(() => ({ way: { id: 1 }, typeId: 980000715 })),
  PackTabRender: sample(() => ({ name: 'Trang bị', index: 1 })),
};
