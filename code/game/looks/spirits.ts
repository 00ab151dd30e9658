import { maybeNum, num, table } from '#game/data/table';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';

/** Statuses of roles that have turned into a primordial spirit, one for each spirit. */
export const spiritStatuses: readonly number[] = [781, 782, 783, 784, 785, 786];

/** The place of a spirit's core: its figure and its skills stand in `makeovertype` by 10 x place + rank. */
export const coreOf = (status: number): number => (status - spiritStatuses[0]) * ItemConst.YUANSHEN_EQUIP + ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;
/** The spirit whose core a place holds, counted from 0. */
export const spiritAt = (core: number): number => (core - ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE) / ItemConst.YUANSHEN_EQUIP;

/** Degrees of the spirits, by 1000 x the place of the core + degree. */
export const spiritDegrees = table('yuanshen', {
  id: num,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  attrtype1: maybeNum,
  attrvalue1: maybeNum,
  attrtype2: maybeNum,
  attrvalue2: maybeNum,
  attrtype3: maybeNum,
  attrvalue3: maybeNum,
  needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum,
});
