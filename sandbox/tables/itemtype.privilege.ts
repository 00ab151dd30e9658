import { numbers } from '#game/data/numbers';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

export const gmToken = numbers.auction.item + 1;

/** What raises GM levels. */
export const rows: Rows<ItemRow> = {
  [gmToken]: {
    id: gmToken, name: 'Lệnh Bài GM', color: 5, rank: 1, equipposition: 0, equipsetid1: 0, sort: 0, sort1: 2, typeflag: 2,
    desc: 'Giao lệnh bài để nâng đặc quyền GM. BOSS đôi khi đánh rơi, nạp KNB cũng được tặng.', rid: String(gmToken), reqlevel: 1, atk: 0, def: 0, life: 0,
  },
};
