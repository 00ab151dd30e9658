/*
 * Supplies the data with which the package's screens can be shown without playing, and the further
 * states in which they may stand. Entries are keyed by the name of the screen and given as
 * functions, so logic and player are read when one is called. Some return what the screen is
 * opened with; others return nothing and change shared state that the screen reads, such as the
 * queue of fast uses.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemLogic } from '#game/items/ItemLogic';
import { Logics } from '#game/Logics';
import { sampleOnPhone, samplePack, sampleStorage } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/**
 * Each call makes a new item, so a sample that changes its amount or type data does not change
 * another's.
 */
const gift = (): Item => assign(Item.fromTypeId(970011901), { id: 5, amount: 1, position: 1 });
/** One that is offered as it comes. */
const fresh = (): Item => assign(gift(), { typeData: { batch: '1|1|0|9999' } });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  // What awakens a place.
  AutoLiBaoSelectRender: sample(() => ({ item: Item.fromTypeId(Number(Object.keys(Logics.gEquipActLogic.getItemIdInfo)[0])), isSelected: true })),
  AutoLiBaoShowDialog: sample(() => 970011901),
  ExchangeBuyDialog: sample(() => [{ id: 1, itemType: 980000715, itemNum: 5, scoreNeed: 15, sort: 1 }, { getMax: () => 4, onExchange() {} }]),
  FastUseView: sample(
    () =>
      void Logics.fastUseLogic.fastUseItemInfoArr.push({
        itemLongId: 5,
        data: { item: fresh(), use() {}, autotime: 0 },
      }),
  ),
  GetAndUseView: sample(() => ({ item: gift() })),
  GiftChoiceDialog: sample(gift),
  ItemGuideDialog: sample(() => 980000715),
  ItemGuideRender: sample(() => ({ way: { id: 1 }, typeId: 980000715 })),
  PackTabRender: sample(() => ({ name: 'Trang bị', index: 1 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ItemGuideDialog: { 'for another thing': () => 960000010 },
  GiftChoiceDialog: { 'he has five of them': () => assign(gift(), { amount: 5 }) },
  ExchangeBuyDialog: {
    'so many a day': () => [{ id: 1, itemType: 980000715, itemNum: 5, scoreNeed: 15, sort: 9, maxBuyNum: 6 }, { getMax: () => 4, onExchange() {} }],
  },
  FastUseView: {
    'it is used by itself': () => {
      // The whole queue is replaced, not added to, so this offer stands first, and the first is
      // the one that the view takes. An `autotime` of 7 is above 0 and starts the countdown; `use`
      // does nothing here.
      Reflect.set(Logics.fastUseLogic, 'fastUseItemInfoArr', [{ itemLongId: 5, data: { item: fresh(), use() {}, autotime: 7 } }]);
    },
  },
  PackageDialog: { 'on a phone, with a gift to choose from': () => sampleOnPhone(() => samplePack(Item.fromTypeId(136_500_050), gift())) },
  StorageDialog: {
    'only its first cell is open': () => void assign(Game.player, { boughtStorageCells: 1 - ItemLogic.STORAGE_INITIAL_ITEMS }),
    'three things lie there': () => sampleStorage(Item.fromTypeId(980_000_715, 8), Item.fromTypeId(136_500_050), Item.fromTypeId(960_000_010, 3)),
  },
};
