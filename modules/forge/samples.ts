import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { getGemId } from '#game/items/gemPlaces';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { forgeModule } from './ForgeModule';
import { firstOf, gemOf, gemPages, kindAt, PLACES } from './gems';

const sword = (): Item => Item.fromTypeId(137_400_010);
/** Two places of a piece: the first stays without a gem. */
const [POOR, RICH] = [getGemId(1, 3, 2), getGemId(1, 3, 3)];

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ForgeBlessDialog: sample(sword),
  ForgeBlessNeedDialog: sample(() => ({ item: sword(), showLev: 1 })),
  GemTabRender: sample(() => ({ id: 2, name: 'Thái Âm Ngọc', isOpen: false, waits: false })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ForgeBlessDialog: { 'seven times blessed': () => forged(13, 7) },
  ForgeBlessNeedDialog: {
    'the next level': () => ({ item: forged(13, 7), showLev: 8 }),
    'one that is reached': () => ({ item: forged(13, 7), showLev: 6 }),
    'one that is far': () => ({ item: forged(13, 7), showLev: 10 }),
  },
  ForgeBlessView: { 'seven times blessed': () => ({ data: { slot: forged(13, 7).equipposition } }) },
  ForgeGemView: { 'the first page is whole': wholePage },
  GemPackDialog: { 'for a place with a gem': () => { wholePage(); return RICH; }, 'for an empty one': () => { wholePage(); return POOR; } },
};

/** The place of the player's sword is strengthened and blessed so many times. */
function forged(param1: number, param2: number): Item {
  const { partLogic } = Logics;
  const { equipposition: place } = sword();
  Reflect.set(partLogic, 'equipPart', { ...partLogic.equipPart, [place]: assign(new EquipPartInfo(place), { param1, param2 }) });
  return sword();
}

/** All pieces have the first page's gem, and small ones. */
function wholePage(): void {
  const own = firstOf(gemPages.row(1)!.gemtype)!.id;
  const gems = listOf(PLACES, (i) => {
    const [center, ...small] = [1, 2, 3, 4].map((slot) => getGemId(1, i + 1, slot));
    return [[center, { id: own, level: 2 + (i % 2) }], ...small.map((place, n) => [place, gemOf(10_000 * kindAt(place) + (n ? 3 * n + 1 : 15))])];
  });
  const equipGems = Object.fromEntries(gems.flat()) as object;
  assign(forgeModule.gems, { equipGems: { ...equipGems, [POOR]: undefined }, maskArr: listOf(PLACES, () => 0b1100) } as object);
}
