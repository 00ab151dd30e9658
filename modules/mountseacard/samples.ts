/*
 * Sets up two further states of the card page: one overrides what the collection says is owned and
 * comes next, the other fills the pack.
 */
import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { samplePack } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { cardStars } from './cards';
import { module } from './MountSeaCardModule';

/** Of the first card the player has all stars, of the second eleven. */
const stars: Readonly<Record<number, number | undefined>> = { 1: 35, 2: 11 };
const grown = {
  own: (id: number) => (stars[id] === undefined ? undefined : { star: stars[id] }),
  // Card 2 has 11 stars, so row 212 comes next; card 3 is not had, so -1 + 1 gives row 300, its
  // star 0.
  next: (id: number) => (id === 1 ? undefined : cardStars.row(100 * id + (stars[id] ?? -1) + 1)),
};

/** How its screens may stand besides. */
export const states: ScreenStates = {
  MountcardView: {
    'one has all its stars, one the first of a new colour': () => void assign(module.cards, grown),
    'just as much jade as he lacks stones': () => {
      // Row 102 is star 2 of card 1.
      const { needitem = 0, needitemnum = 0, replaceitem = 0, replaceitemnum = 1 } = cardStars.row(102) ?? {};
      samplePack(Item.fromTypeId(needitem, needitemnum - 1), Item.fromTypeId(replaceitem, replaceitemnum));
    },
  },
};
