/*
 * Puts together what can be bought for money: direct offers, two activities of doubled offers, and
 * the jade tiers of a world table. The purchase records decide what a jade tier brings and also
 * make up the mask that tells the client which tiers were bought before.
 */
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { doubledOffers } from '#modules/doublerecharge/offers';
import { dailyOffers, helpOffers } from '#modules/rechargedirect/offers';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import { type Product, purchases, sold } from '../server/purchases';
import type { World } from '../server/World';

/**
 * Product number of the tier with id 1; tier 3 is therefore 703. The mask and the product list
 * must use the same sum.
 */
const firstJade = 701;
/** Tiers of spirit jade. */
const jade = (world: World): { id: number; awarditem: string }[] => Object.values(world.rows('lysponsor'));

/** What is sold for money, and what it brings. What can no longer be had is worth its KNB. */
export const feature: Feature = {
  functions: {
    YUANBAOMONEY: { name: 'Nạp KNB', place: 'activities', icon: ['coins-pile', 'gold'] },
    RECHARGEENTRANCE: { name: 'Nạp KNB' },
    RECHARGEDIRECT: { name: 'Trợ Lực GM' },
    DAYDAYBUY: { name: 'Nạp Trợ Lực' },
    PRERECHARGE: { name: 'Trợ Lực Linh Ngọc' },
    DOUBLERECHARGE: { name: 'Nạp Đầu x2', place: 'offers', icon: ['gold-bar', 'red'], activitytime: 1 },
  },
  pictures: {
    'rechargedirect/img_cz_nv.png': { w: 180, h: 440 },
    'rechargedirect/img_cz_nv2.png': { w: 180, h: 440 },
    ...Object.fromEntries(['two-coins', 'coins', 'coins-pile', 'gold-bar', 'present', 'open-treasure-chest', 'locked-chest', 'dragon-orb'].map((emblem, i) => (
      [`doublerecharge/img_sbcz_yb${i + 1}.png`, { w: 90, h: 90, emblem, tone: 'gold' as const }]
    ))),
  },
  actions: {
    // Who has bought which tier of jade before, the first one in the lowest bit.
    [ActionId.toDaBaoBi]: (player, [act]) => {
      // Tier ids count from 1, so tiers 1 and 3 bought give 1 + 4 = 5.
      const firsts = jade(player.world).reduce((mask, { id }) => mask + (purchases(player, firstJade + id - 1).ever ? 2 ** (id - 1) : 0), 0);
      if (act === 2) player.answer(ActionId.toDaBaoBi, [act, firsts]);
    },
  },
  // The doubled offers carry a check of their activity that is made when asked, not when this list
  // is built.
  products: (world) => ({
    ...sold([...helpOffers(), ...dailyOffers()]),
    ...sold(doubledOffers[677](), { runs: () => activities.runs(world, 677) }),
    ...sold(doubledOffers[678](), { runs: () => activities.runs(world, 678) }),
    ...Object.fromEntries(jade(world).map(({ id, awarditem }): [number, Product] => {
      // The first reward in the list serves twice: its amount is the price, and it is all that a
      // repeated purchase brings. The first purchase brings the whole list.
      const [bought] = rewardsOf(awarditem);
      return [firstJade + id - 1, { price: bought.num, isPrepaid: true, gives: ({ ever }) => (ever ? awarditem.split(',')[0] : awarditem) }];
    })),
  }),
};
