import { mountItems, steps } from './itemtype.mounts';
import { rows as mounts } from './ridingtype';

/** Steps of mounts. Owning one is step 0; every fifth raises the skill that they have together. */
export const rows = Object.fromEntries(Object.values(mounts).flatMap(({ id, type = 1 }) => Array.from({ length: steps + 1 }, (_, step) => {
  const worth = 12 * type * (step + 1);
  const price = step ? { item: mountItems.step, num: step } : { item: mountItems.own, num: type };
  return [100 * id + step, { id: 100 * id + step, ...price, atk: worth, def: worth, life: 10 * worth, addlev: Math.floor(step / 5) }];
})));
