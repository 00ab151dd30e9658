import { spirits } from '#game/items/lines/isYuanShenEquip';
import { firstPieceOf } from '#game/items/places';
import { sampleWorn } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const [{ id: core }, { id: another }] = spirits;

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  YuanShenEquipUpLevDialog: sample(() => core),
  YuanShenEquipSynDialog: sample(() => core),
};

/** The player wears the core with which a spirit begins. */
function beginner(): number {
  sampleWorn(core, firstPieceOf(core));
  return core;
}

/** How else they may stand. */
export const states: ScreenStates = {
  YuanShenEquipUpLevDialog: { 'another core': () => another },
  YuanShenEquipSynDialog: { 'the first core': beginner },
};
