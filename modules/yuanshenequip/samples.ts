import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { firstPieceOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const [{ id: core }, { id: another }] = spirits;

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  YuanShenEquipUpLevDialog: sample(() => core),
  YuanShenEquipSynDialog: sample(() => core),
};

/** He wears the core with which a spirit begins. */
function beginner(): number {
  const { itemEquip } = Logics.itemLogic;
  const first = Item.fromTypeId(firstPieceOf(core), 1);
  const worn: typeof itemEquip = Object.create(itemEquip);
  worn.get = (position) => (position === core ? first : itemEquip.get(position));
  worn.typeAt = (position) => (position === core ? first.typeData : itemEquip.typeAt(position));
  assign(Logics.itemLogic, { itemEquip: worn });
  return core;
}

/** How else they may stand. */
export const states: ScreenStates = {
  YuanShenEquipUpLevDialog: { 'another core': () => another },
  YuanShenEquipSynDialog: { 'the first core': beginner },
};
