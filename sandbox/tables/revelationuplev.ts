/*
 * Writes the recipes that join two equal pieces into a higher one. Each piece yields up to two
 * rows, one for a star more and one for a rank more.
 */
import { numbers } from '#game/data/numbers';
import { ItemResource } from '#game/items/ItemResource';
import { RANKS, type revelations, STARS } from '#modules/shenqiequipment/making';
import { growingPieces } from '../gearLines';
import type { RowFor, Rows } from './Tables';

export const protectionStone = numbers.revelation.item;
const pieces = growingPieces.filter(({ name }) => name === 'isShenQiEquip');
const [first] = pieces;
/**
 * An ordinal packs rank and star, three to a rank: 5 is rank 2 with 2 stars.
 */
const rankOf = (ordinal: number): number => Math.ceil(ordinal / 3);
const starOf = (ordinal: number): number => ((ordinal - 1) % 3) + 1;
const typeOf = (position: number, ordinal: number): number | undefined => pieces.find((piece) => piece.position === position && piece.rank === ordinal)?.type;

/** Two pieces of a kind: the next star, or the next rank with the same stars, which stands among those of that rank. The higher, the less likely. */
export const rows: Rows<RowFor<typeof revelations>> = Object.fromEntries(pieces.flatMap(({ position, rank: ordinal, type }) => {
  // Places count from the first piece listed, so that one must have the lowest position.
  const [rank, star, place] = [rankOf(ordinal), starOf(ordinal), position - first.position + 1];
  const row = (kind: number, targetequip: number | undefined, chance: number) => {
    // Rank 2, place 3, star 1 adds 2061 to 10,000 x kind.
    const id = 10_000 * kind + 1000 * rank + 20 * place + star;
    return targetequip ? [[id, {
      id, ranksheet: kind === RANKS ? rank + 1 : rank, starsheet: star, equippositionsheet: place, needequip1: type, needequipnum1: 1, needequip2: type, needequipnum2: 1,
      needotheritem: ItemResource.SPECIAL_EMONEY2, needotheritemnum: 1000 * rank * star, targetequip, probability: chance, protectionstoneitem: protectionStone, protectionstonenum: rank,
    }] as const] : [];
  };
  // With three stars the next ordinal is already a new rank, so there is no star row. Where no
  // higher piece exists, `row` returns an empty list.
  return [...(star < 3 ? row(STARS, typeOf(position, ordinal + 1), star === 1 ? 8000 : 5000) : []), ...row(RANKS, typeOf(position, ordinal + 3), 7000 - 500 * rank)];
}));
