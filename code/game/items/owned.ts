import { Logics } from '#game/Logics';
import { heldAmount, WORN } from '#game/shop/costs';
import { ItemPosition as P } from './ItemPosition';
import { homeOf } from './stores';

/** How much of a thing the player has, wherever it lies: with him, in the storage, or in a letter that he has not opened. */
export const ownedAmount = (type: number): number =>
  heldAmount(type, [...new Set([homeOf(type), P.ITEMPOSITION_STORAGE, WORN])]) + (Logics.commonLogic.inLetters[type] ?? 0);
