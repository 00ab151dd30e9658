import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';

/** Statuses of roles that have turned into a primordial spirit, one for each spirit. */
export const spiritStatuses: readonly number[] = [781, 782, 783, 784, 785, 786];

/** The place of a spirit's core: its figure and its skills stand in `makeovertype` by 10 x place + rank. */
export const coreOf = (status: number): number => (status - spiritStatuses[0]) * ItemConst.YUANSHEN_EQUIP + ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;
/** The spirit whose core a place holds, counted from 0. */
export const spiritAt = (core: number): number => (core - ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE) / ItemConst.YUANSHEN_EQUIP;
