/*
 * Builds a core for each spirit in turned at each rank, with stats that grow by the square of the
 * rank.
 */
import { mainAttribute } from '#game/items/equipLines';
import { EProperty } from '#game/data/attributes';
import { piece } from '../pieces';
import { coreColour, CORE_RANKS, coreType, skillsAt, turned } from '../spirits';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

const ranks = ['Phôi Thai', 'Sơ Hình', 'Thành Hình', 'Hiển Linh', 'Hóa Thần', 'Chân Thân'];

/** The cores of the spirits; what stands before the first "|" of their skills is not shown. */
export const rows: Rows<ItemRow> = Object.fromEntries(turned.flatMap(({ id: spirit, name, skills }) => Array.from({ length: CORE_RANKS }, (_, i) => {
  const rank = i + 1;
  // Rank 3 gives 2700 atk and def and 27000 life.
  const worth = { atk: 300 * rank * rank, def: 300 * rank * rank, life: 3000 * rank * rank };
  // The computed key comes after worth, so the spirit's main attribute is replaced by its double:
  // 5400 at rank 3 if that is atk. The leading 0 fills the hidden first slot of skill; type 12
  // would become 12001.
  return piece(coreType(spirit, rank), `${name.replace('Nguyên Thần ', '')} · ${ranks[i]}`, 'Cốt Lõi', spirit, coreColour(rank), rank, 'Gặp chính mình ở ngã ba đường, nhớ chào trước.', {
    ...worth, [EProperty[mainAttribute(spirit)]]: 2 * worth[EProperty[mainAttribute(spirit)] as 'atk'], skill: [0, ...skills.slice(0, skillsAt(rank)).map((type) => 1000 * type + 1)].join('|'),
  });
})).map((row) => [row.id, row]));
