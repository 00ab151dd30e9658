import { listOf } from '#engine/counts';
import { maybeText, num, table } from '#game/data/table';
import { ItemPosition } from '#game/items/ItemPosition';

/** What each level of the overlord's pool shows, and what the player reads of his gear there. */
export const overlordPools = table('lordequipshow', { id: num, showitem: maybeText, desc: maybeText });

export const NOT_RAISED = 'Trang Bị Bá Vương chưa đạt cấp kho báu này';

const { ITEMPOSITION_LORDEQUIPB: FIRST, ITEMPOSITION_PUTONGEND: LAST } = ItemPosition;

/** The ranks of what is worn in the overlord's places; nothing where one is empty. */
export function overlordRanks(worn: (position: number) => { rank?: number } | undefined): (number | undefined)[] {
  return listOf(LAST - FIRST + 1, (i) => {
    const piece = worn(FIRST + i);
    return piece && (piece.rank ?? 0);
  });
}

/** Whether gear has come so far that the pool can be raised: all places are filled, by pieces of its level at least. Pieces without a rank do not count. */
export function raisesPool(ranks: readonly (number | undefined)[], level: number): boolean {
  const ranked = ranks.filter((rank) => rank);
  return !ranks.includes(undefined) && ranked.length > 0 && ranked.every((rank) => rank! >= level);
}
