/*
 * Supplies two samples of the cart screen by writing lines straight into the shared cart, one of
 * them with a coupon.
 */
import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { samplePack } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { couponIds } from './cart';
import { carShop, type ItemInfo } from './LinLangCarShopModule';

/**
 * Of a limit of 10 there are 8 left, so 8 is the most a line can ask for.
 */
const line = (index: number, id: number, num: number, money: number): ItemInfo => ({ index, id, num, money, maxnum: 10, hasnum: 8 });

/** How else its screens may stand. */
export const states: ScreenStates = {
  LinLangCarShop: {
    'all that can still be had': () => void assign(carShop, { shopcararr: [line(1, 980_000_715, 8, 40)] }),
    'two things with a coupon': () => {
      const [coupon] = couponIds();
      // The coupon has to lie in the bag, since the cart treats one that is not held as no coupon
      // at all.
      samplePack(Item.fromTypeId(coupon, 2));
      assign(carShop, { shopcararr: [line(1, 980_000_715, 3, 40), line(2, 980_000_761, 2, 90)], coupon } as object);
    },
  },
};
