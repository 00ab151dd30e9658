/*
 * Sets the blessings to chosen stars, so the view can be drawn past ten stars and at the top.
 */
import { growthSteps, grownTo } from '#game/items/growthSteps';
import { ownGear } from '#game/items/gearOf';
import { blessedPlace } from '#game/items/lines/isZodiacEquip';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';

/** So many stars have the tiger and the dragon. */
const blessed = (...stars: readonly number[]) => (): void => {
  const { partLogic } = Logics;
  // Stars are given in the order of the beasts: blessed(12, 23) means 12 for beast 1 and 23 for
  // beast 2.
  const grown = stars.map((star, i) => {
    const place = blessedPlace(i + 1);
    return [place, { ...partLogic.getEquipPart(place), ...grownTo(growthSteps.zodiacBlessing, ownGear.growth(place), star) }];
  });
  Reflect.set(partLogic, 'equipPart', { ...partLogic.equipPart, ...Object.fromEntries(grown) });
};

/** How else they may stand. */
export const states: ScreenStates = { ZodiacBlessUpView: { 'beyond ten stars': blessed(12, 23), 'at the top': blessed(30, 29) } };
