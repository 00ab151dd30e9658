import { ItemPosition } from '#game/items/ItemPosition';
import { bodyGear } from '#game/items/recipes';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

/** The places of the body from the wristbands on: what they are called, the word that begins a piece's name, and shares of attack, defence and life. */
export const places: readonly [place: string, word: string, atk: number, def: number, life: number][] = [
  ['Hộ Uyển', 'Uyển', 1, 1, 0], ['Mũ', 'Mũ', 0, 1, 1], ['Vòng Tay', 'Vòng', 1, 0, 1], ['Giày', 'Giày', 0, 1, 1], ['Nhẫn', 'Nhẫn', 2, 0, 0], ['Quần', 'Quần', 0, 2, 1],
  ['Găng', 'Găng', 1, 1, 0], ['Đai', 'Đai', 0, 1, 2], ['Dây Chuyền', 'Dây', 2, 0, 1], ['Hộ Phù', 'Phù', 1, 1, 1], ['Kiếm', 'Kiếm', 4, 0, 0], ['Bào', 'Bào', 0, 3, 2],
];

const families: readonly [word: string, about: string][] = [
  ['Tân', 'Vải thô, sắt mới. Ai cũng bắt đầu từ đây, kể cả người hay khoe.'],
  ['Thanh', 'Nhuộm bằng cỏ ở Thanh Vân Dã, giặt mấy cũng còn mùi đồng.'],
  ['Nhật', 'Phơi đúng lúc mặt trời xuống, nên mặc buổi chiều là đẹp nhất.'],
  ['Huyền', 'Sắt đen chìm đáy nước, nặng mà không chịu gỉ.'],
  ['Dương', 'Giữ được hơi nắng. Mùa đông bán chạy, mùa hè thì không.'],
  ['Băng', 'Mặc vào thấy mát, nói câu nào cũng bớt nóng.'],
  ['Xích', 'Còn ấm từ lò. Đừng gấp khi đang giận.'],
  ['Long', 'Vảy rụng lúc rồng trở mình. Rồng bảo cứ lấy.'],
  ['Thiên', 'Rèn vào đêm nhiều sao nhất trong năm.'],
  ['Thái', 'Có từ trước khi người ta biết đặt tên cho đồ vật.'],
];
/** Within a family the water grows: dew, rain, brook, river, sea. */
const steps = ['Lộ', 'Vũ', 'Khê', 'Hà', 'Hải'];

export const highestRank = families.length * steps.length;

export const gearType = bodyGear;

/** The best rank that a role of a level can wear. */
export function rankFor(level: number): number {
  return Math.min(highestRank, 1 + Math.floor(level / 10));
}

/** One piece for each place and rank. */
export const rows: Rows<ItemRow> = Object.fromEntries(
  places.flatMap(([place, word, atk, def, life], i) =>
    Array.from({ length: highestRank }, (_, index): [number, ItemRow] => {
      const position = ItemPosition.ITEMPOSITION_WRISTBANDS + i;
      const rank = index + 1;
      const family = Math.floor(index / steps.length);
      const worth = 10 + 10 * rank;
      const id = gearType(position, rank);
      return [id, {
        id, rank, name: `${word} ${families[family][0]} ${steps[index % steps.length]}`, color: colorOf(rank), desc: families[family][1], rid: String(3000 + 20 * family + i),
        equipposition: position, equippositionname: place, equipsetid1: family + 1, flag: 0, sort: 1, sort1: 1, reqlevel: Math.max(1, 10 * index), resolveid: rank,
        atk: worth * atk, def: Math.round(worth * def * 0.5), life: worth * life * 10,
      }];
    }),
  ),
);

function colorOf(rank: number): number {
  if (rank >= 30) return 6;
  if (rank >= 20) return 5;
  if (rank >= 10) return 4;
  return rank >= 5 ? 3 : 2;
}
