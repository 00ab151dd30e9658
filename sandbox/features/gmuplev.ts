/*
 * Sells GM levels for money, one step at a time or as a bundle. Sold pack rows become products
 * keyed by buyid, and each looks up the buyer's present gm to refuse him or to work out his items.
 * Once paid, bought finds the pack again by its buyid, writes the new level and answers the
 * client.
 */
import { ALL_LEVELS, allFor, GM_PACKS, gmPacks, GMUplevStringTable, isSold, jadeBack, levelPacks } from '#modules/gmuplev/contents';
import { PrivilegeAction } from '#modules/privilege/PrivilegeProxy';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import { levelsOf, setLevels } from '../server/levels';
import type { Product } from '../server/purchases';

const refusalOf = (id: number, gm: number): string | undefined => {
  // The bundle counts as the highest level. Pack 3 passes only at gm 2: from gm 3 on it is already
  // active, and at gm 0 or 1 an earlier pack is still due.
  if (gm >= (id === ALL_LEVELS ? levelPacks().length : id)) return 'Cấp GM này đã kích hoạt';
  return id !== ALL_LEVELS && gm < id - 1 ? GMUplevStringTable.buyEarlierFirst : undefined;
};

/** GM levels for money: one after the other, or all together. */
export const feature: Feature = {
  functions: { GMUPLEV: { name: 'Lên Thẳng GM', place: 'offers', level: 20, icon: ['queen-crown', 'gold'], activitytime: 1 } },
  products: () => Object.fromEntries(gmPacks.rows().filter(isSold).map(({ id, recharge, buyid, items }): [number, Product] => [buyid, {
    price: recharge, runs: (world) => activities.runs(world, GM_PACKS), refuses: ({ saved }) => refusalOf(id, levelsOf(saved).gm),
    gives(_before, { saved }) {
      if (id !== ALL_LEVELS) return items;
      const { back, prizes } = allFor(levelsOf(saved).gm);
      return [...(back ? [jadeBack(back)] : []), ...prizes].map(({ item, num }) => `${item}*${num}`).join(',');
    },
  }])),
  bought(player, product) {
    const pack = gmPacks.rows().find(({ buyid }) => buyid === product);
    if (!pack) return;
    const gm = pack.id === ALL_LEVELS ? levelPacks().length : pack.id;
    setLevels(player, { gm });
    player.answer(PrivilegeAction.activate, [gm]);
  },
};
