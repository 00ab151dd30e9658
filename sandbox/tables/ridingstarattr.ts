import { mountItems } from './itemtype.mounts';
import { rows as mounts } from './ridingtype';

/** Stars of mounts. The first that one has costs what owning it does. */
export const rows = Object.fromEntries(Object.values(mounts).flatMap(({ id, type = 1, maxstar = 0 }) => Array.from({ length: maxstar + 1 }, (_, star) => {
  const worth = 30 * type * (star + 1);
  const price = star > (maxstar === 5 ? 2 : 0) ? { item1: mountItems.star, num1: 2 * star } : { item1: mountItems.own, num1: type };
  return [100 * id + star, { id: 100 * id + star, ...price, atk: worth, def: worth, life: 10 * worth }];
})));
