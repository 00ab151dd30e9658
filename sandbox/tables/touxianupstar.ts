import type { touxianupstar } from '#game/actors/actorTables';
import { ItemResource } from '#game/items/ItemResource';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const STARS = 300;
/** Every fifty stars the light over the head has another colour. */
const tones = ['lv', 'lan', 'zi', 'cheng', 'jin', 'hong'];

/** So many percent of each blow never reach who bears a title of so many stars. */
export const aweOf = (star: number): number => Math.ceil(star / 10);

/** Stars of the head title; from the hundredth on silver is asked for, too. */
export const rows: Rows<RowFor<typeof touxianupstar>> = Object.fromEntries(Array.from({ length: STARS }, (_, i) => {
  const star = i + 1;
  return [star, {
    effect: `t_touxian_${tones[Math.floor(i / 50)]}`, needitem1: materialOf('isTouXianEquip', 1), neednum1: 1 + Math.floor(i / 5), ...(star > 100 && { needitem2: ItemResource.SPECIAL_EMONEY2, neednum2: 100 * star }),
    atk: 200 * star, def: 100 * star, life: 2000 * star, skilltips: `Uy Phong: sát thương phải chịu giảm ${aweOf(star)}%`,
  }];
}));
