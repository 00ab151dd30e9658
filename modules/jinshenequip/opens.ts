/*
 * Registers the page of each body under the profile, opening at its first place.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import type { GearOpening } from '#game/items/GearModule';
import { pagesOf } from '#game/items/places';
import type { FeatureOpens } from '#game/module/FeatureOpens';

const line = equipLines.isJinShenSpecialEquip;

/**
 * Only the first number is listed as a function; the pages count on from it, so the body at index
 * 1 has `JINSHENEQUIP + 1`.
 */
export const opens: FeatureOpens = {
  functions: [F.JINSHENEQUIP],
  pages: {
    [F.PROFILE_BASE]: pagesOf(line).map(({ first }, body) => ({
      fun: F.JINSHENEQUIP + body,
      name: line.pages.titles[body],
      page: 'jinshenequip.JinShenEquipView',
      data: { slot: first } satisfies GearOpening,
    })),
  },
};
