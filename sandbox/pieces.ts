import { lineMelting } from './tables/equipmelting';
import type { ItemRow } from './tables/itemtype';

/** A set of a gear line: what its pieces are called, by the places from the first on. */
export interface GearSet {
  first: number;
  /** Stands behind each piece's own word. */
  name: string;
  words: string;
  color: number;
  rank?: number;
  about: string;
  more?: Partial<ItemRow>;
  /** Skills that the whole set gives. */
  skills?: { magic1_1?: number; magic1_2?: number; magic2_1?: number; showskill?: number };
}

const shares = [[4, 1, 0], [0, 3, 1], [1, 1, 1]] as const;

export const lineType = (position: number, color: number, rank = 1): number => 100_000_000 + 100_000 * position + 1000 * color + rank;
export const piecesOf = ({ first, words, color, rank = 1 }: GearSet): number[] => words.split(' ').map((_, i) => lineType(first + i, color, rank));

/** The place on the body whose picture goes with a piece's word. */
const lookalikes: Readonly<Record<string, number>> = {
  Uyển: 0,
  Quan: 1,
  Mão: 1,
  Hoàn: 2,
  Vòng: 2,
  Hài: 3,
  Nhẫn: 4,
  Quần: 5,
  Găng: 6,
  Trảo: 6,
  Đai: 7,
  Đới: 7,
  Dây: 8,
  Châu: 8,
  Ấn: 9,
  Phù: 9,
  Kiếm: 10,
  Bào: 11,
  Giáp: 11,
};
/** A picture of body gear, in the colour of one of its families. */
export const pictureOf = (word: string, position: number, family = position % 10): string => String(3000 + 20 * family + (lookalikes[word] ?? position % 12));

export function piece(
  id: number,
  name: string,
  place: string,
  position: number,
  color: number,
  rank: number,
  desc: string,
  more: Partial<ItemRow> = {},
): ItemRow {
  const [atk, def, life] = shares[position % shares.length];
  const worth = 120 * color * (1 + rank);
  return {
    id, name, color, rank, desc, equipposition: position, equippositionname: place, equipsetid1: 0, flag: 0, sort: 1, sort1: 1, reqlevel: 1,
    rid: pictureOf(place, position),
    resolveid: lineMelting(color, rank),
    resolvetype: color > 6 ? 2 : 0,
    atk: worth * atk,
    def: worth * def,
    life: 10 * worth * life,
    ...more,
  };
}

/** The pieces of sets. */
export const rowsOf = (sets: Readonly<Record<number, GearSet>>): ItemRow[] =>
  Object.entries(sets).flatMap(([set, gear]) =>
    gear.words
      .split(' ')
      .map((word, i) =>
        piece(piecesOf(gear)[i], `${word} ${gear.name}`, word, gear.first + i, gear.color, gear.rank ?? 1, gear.about, {
          equipsetid1: Number(set),
          ...gear.more,
        }),
      ),
  );
