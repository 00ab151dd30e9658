import type { LineName, SkinRow, StarRow } from '#modules/skin/lines';
import type { Rows } from './tables/Tables';

type Skin = readonly [name: string, type: number, maxstar?: number];

/** The skins of each line, from number 101 on: name, group, last star. */
const skins: Readonly<Record<LineName, readonly Skin[]>> = {
  wing: [['Lam Điệp Dực', 2], ['Băng Tinh Dực', 1], ['Kim Ô Dực', 3]],
  godArms: [['Hàn Sương Kiếm', 2], ['Liệt Diễm Đao', 1], ['Cửu U Phiến', 3]],
  fashion: [['Vân Du Y', 2], ['Mặc Trúc Bào', 1], ['Hoàng Kim Giáp', 3]],
  halo: [['Nguyệt Hoa', 2], ['Liên Hoa', 1], ['Thái Cực', 3]],
  hxWing: [['Thanh Loan Thần Dực', 1], ['Huyền Vũ Thần Dực', 1], ['Đại Bằng Thần Dực', 1, 5]],
  hxZhanjia: [['Bạch Hổ Chiến Giáp', 1], ['Huyền Vũ Chiến Giáp', 1], ['Đại Bằng Chiến Giáp', 1, 5]],
  hxShenbin: [['Bạch Hổ Thần Binh', 1], ['Huyền Vũ Thần Binh', 1], ['Đại Bằng Thần Binh', 1, 5]],
};
const names = Object.keys(skins) as LineName[];
const isSecond = (line: LineName): boolean => line.startsWith('hx');
const FIRST = 101;
/** In the second window five stars are for those that begin with two. */
const tops = { first: 5, second: 4 };

/** What owning and raising the skins of a line costs. */
export const skinStone = (line: LineName): number => 970_021_001 + names.indexOf(line);
const numberOf = (line: LineName, id: number): number => 1000 * names.indexOf(line) + (id % 1000);
/** The number by which the world knows a skin that somebody wears. */
export const skinSeen = (line: LineName, id: number): number => 10_000 + numberOf(line, id);
export const skinLines = names;
/** Below 10000, above which clothes would be another sex's. Halos are effects, numbered by themselves. */
const modelOf = (line: LineName, id: number, place: number): number => (line === 'halo' ? 1 + place : numberOf(line, id));

export function skinRows(line: LineName): Rows<SkinRow> {
  return Object.fromEntries(skins[line].map(([name, type, maxstar = tops[isSecond(line) ? 'second' : 'first']], i) => {
    const id = 1000 * Number(isSecond(line)) + FIRST + i;
    return [id, { id, name, rid3d: modelOf(line, id, i), type, color: 3 + i, maxstar }];
  }));
}

/** Stars of the lines that share a table; `skills` come with the second and the last star. */
export function starRows(lines: readonly LineName[], skills: readonly number[]): Rows<StarRow> {
  return Object.fromEntries(
    lines.flatMap((line) =>
      Object.values(skinRows(line)).flatMap(({ id, maxstar = 0 }, i) =>
        Array.from({ length: maxstar + 1 }, (_, star) => {
          const worth = (isSecond(line) ? 60 : 40) * (i + 1) * (star + 1);
          const row = {
            id: 100 * id + star,
            item1: skinStone(line),
            num1: 2 * (star + 1),
            atk: worth,
            def: worth,
            life: 10 * worth,
            skill1: skills[0],
            skill2: maxstar === tops.first ? skills[1] : undefined,
          };
          return [row.id, row as unknown as StarRow];
        }),
      ),
    ),
  );
}
