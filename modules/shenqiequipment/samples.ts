/*
 * Brings the module and the player's data into the states in which the pages are to be seen: after
 * failures, with privileges, with enchanted slots, with some gifts taken. The states are
 * functions, so building the table changes nothing until one of them is run.
 */
import { assign } from '#engine/assign';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { samplePublished } from '#game/ui/sampleRole';
import { FREE, LUCKY, RANKS, recipesOf, STARS } from './making';
import { module } from './ShenQiEquipmentModule';

const privileged = (): void => samplePublished({ godPrivilege: [FREE, LUCKY] });
/**
 * A bonus of 700 in 1/10000 reads as +7% on each recipe of the kind. The whole record is replaced,
 * so bonuses of the other kind are gone.
 */
const failed = (kind: number) => (): void => void assign(module, { bonus: Object.fromEntries(recipesOf(kind).map(({ id }) => [id, 700])) } as object);

/** The first place has been enchanted: how far each slot is, and which of them are perfect. */
const enchanted = (shenqipro: Record<number, number>, shenqiproisMax: Record<number, number>) => (): void => {
  const [place] = module.positions;
  const { partLogic } = Logics;
  // The other places keep their entries, while the first gets a fresh one without its earlier
  // growth. With slot 1 perfect, `openSlot` then answers 2.
  assign(partLogic, { equipPart: { ...partLogic.equipPart, [place]: assign(new EquipPartInfo(place), { shenqipro, shenqiproisMax }) } });
};

/** A slot that opens with a better piece. */
export const samples = { ShenQiEnchantingRender: sample(() => ({ id: 4, position: module.positions[0] })) };

/** How else they may stand. */
export const states: ScreenStates = {
  ShenQiEnchantingView: {
    'a slot is perfect': enchanted({ 1: 10, 2: 8, 3: 5 }, { 1: 1 }),
    'all slots are perfect': enchanted({}, { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1, 6: 1, 7: 1, 8: 1, 9: 1 }),
    'a slot is full': enchanted({ 1: 10, 2: 2 }, {}),
  },
  ShenQiEquipStarView: { 'after failures': failed(STARS) },
  ShenQiEquipRankView: { 'after failures': failed(RANKS), 'with privileges': privileged },
  ShenQiEquipmentDialog: { 'two gifts are taken': () => module['onServerInfo']('0|468|0|0|1 0 1 0') },
};
