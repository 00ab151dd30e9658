import { ItemPosition as P } from '#game/items/ItemPosition';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { lineMelting } from './equipmelting';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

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
}

/** By the sets' ids; the items of a set come in the order of its words. */
export const gearSets: Readonly<Record<number, GearSet>> = {
  169: { first: P.ITEMPOSITION_RAREANIMALSEQUIPB, name: 'Sơ Linh', words: 'Lạc Yếm Giáp Trảo Linh Sừng', color: 4, about: 'Dị thú đeo thử, gãi ba cái rồi cũng quen.', more: { param1: 10 } },
  170: { first: P.ITEMPOSITION_RAREANIMALSEQUIPB, name: 'Thanh Linh', words: 'Lạc Yếm Giáp Trảo Linh Sừng', color: 4, rank: 2, about: 'Kêu leng keng, kẻ địch nghe thấy từ xa.', more: { param1: 14 } },
  201: { first: P.ITEMPOSITION_FABAOEQUIP_START, name: 'Càn Khôn', words: 'Kính Đỉnh Chung Phiên Tháp Ấn Bình Châu', color: 5, about: 'Úp lại là trời, ngửa ra là đất.', more: { param1: 5 } },
  202: { first: P.ITEMPOSITION_FABAOEQUIP_START, name: 'Thái Hư', words: 'Kính Đỉnh Chung Phiên Tháp Ấn Bình Châu', color: 5, rank: 2, about: 'Nhìn vào chỉ thấy chỗ trống, mà chỗ trống cũng nhìn lại.', more: { param1: 10 } },
  1003: { first: P.ITEMPOSITION_GODWEAPONEQUIP_START, name: 'Phục Hy', words: 'Cầm Kiếm Phủ Đỉnh Kính Thạch', color: 5, rank: 3, about: 'Dây thứ bảy đứt từ thời thượng cổ, đến nay vẫn chưa ai dám thay.' },
  1004: { first: P.ITEMPOSITION_GODREVELATIONEOUIPB, name: 'Thiên Khải', words: 'Quan Uyển Nhẫn Đai Hài Quần', color: 6, rank: 11, about: 'Chữ trên đó mỗi đêm trăng lại đổi.', more: { attrtype: A.ROLE_PROPERTY_CRIT, attrnum: 250 } },
  1005: { first: P.ITEMPOSITION_THERIONEQUIPB, name: 'Tứ Tượng', words: 'Lân Trảo Vũ Giáp Giác Linh', color: 6, rank: 3, about: 'Còn nghe được tiếng thở rất khẽ của thánh thú.' },
  1006: { first: P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, name: 'Dần Hổ', words: 'Ấn Trảo Nha Bì Vĩ Cốt', color: 5, rank: 2, about: 'Năm Dần đeo thì hợp tuổi, năm khác đeo thì hợp mắt.' },
  1008: { first: P.ITEMPOSITION_GODBEASTSTAMPEQUIPB, name: 'Viễn Cổ', words: 'Long Phụng Quy Lân Hạc Bằng', color: 6, rank: 1, about: 'Con dấu của một triều đình đã quên mất tên mình.' },
  1009: { first: P.ITEMPOSITION_LORDEQUIPB, name: 'Bá Vương', words: 'Quan Bào Giáp Đai Hài Kích', color: 5, rank: 4, about: 'Ai mặc vào cũng thấy mình cao thêm nửa thước.', more: { param1: 120 } },
  1011: { first: P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL1, name: 'Xuất Khiếu', words: 'Hồn Phách Ý Niệm Thần Thức', color: 5, rank: 3, about: 'Nhẹ đến nỗi phải ghi vào sổ mới nhớ là đang mang.' },
  1012: { first: P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, name: 'Giới Linh', words: 'Kim Mộc Thủy Hỏa Thổ Phong Lôi', color: 6, about: 'Trong nhẫn có người ở. Xin gõ nhẹ.', more: { param1: 500 } },
  1015: { first: P.ITEMPOSITION_FIRE_BEGIN, name: 'Liệt Hỏa', words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn', color: 6, rank: 5, about: 'Cất trong rương gỗ thì nhớ mua thêm rương.', more: { attrtype: A.ROLE_PROPERTY_BURN, attrnum: 450, attrtype2: A.PROPERTY_ATK_PER, attrnum2: 200 } },
  1016: { first: P.ITEMPOSITION_ICEANDSNOWEQUIPB, name: 'Băng Tuyết', words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn Phiến', color: 6, rank: 2, about: 'Tan một nửa rồi vẫn còn nguyên.', more: { attrtype: A.ROLE_PROPERTY_FROZEN, attrnum: 300 } },
  1017: { first: P.ITEMPOSITION_SNAKE_BEGIN, name: 'Linh Xà', words: 'Lân Nha Mục Đởm Thoát Châu', color: 5, rank: 4, about: 'Lột ra một lần là thêm một tuổi.', more: { attrtype: A.PROPERTY_LIFE_PER, attrnum: 500 } },
  1018: { first: P.ITEMPOSITION_SHANHAI_GOD_ONEB, name: 'Côn Bằng', words: 'Vũ Lân Trảo Mỏ Nhãn Tâm Cốt Hồn', color: 6, rank: 3, about: 'Dưới nước là cá, lên trời là chim, trên người là giáp.', more: { attrtype: A.ROLE_PROPERTY_SACRED, attrnum: 900 } },
  1019: { first: P.ITEMPOSITION_FENGSHENEQUIP_BEGIN, name: 'Na Tra', words: 'Thương Luân Lăng Khuyên Liên Bào Phù', color: 6, rank: 11, about: 'Mượn của một đứa trẻ, trả lại thì nó đã lớn.', more: { attrtype: A.ROLE_PROPERTY_CRITADDDMG, attrnum: 600 } },
  1020: { first: P.ITEMPOSITION_TOUXIANEQUIP_START, name: 'Thượng Khanh', words: 'Mão Đới Hốt Ấn', color: 5, rank: 2, about: 'Đội lệch là mất chức.' },
  1021: { first: P.ITEMPOSITION_REALMEQUIPB1, name: 'Luyện Khí', words: 'Uyển Mão Vòng Hài Nhẫn Quần Găng Đai Dây Phù Kiếm Bào', color: 4, rank: 1, about: 'Hít vào ba năm, thở ra một chiếc áo.', more: { param1: 800, realm: 1 } },
  1022: { first: P.ITEMPOSITION_MINIKERUN2_SPE1, name: 'Tiểu Linh', words: 'Chuông Yếm Nơ Vòng Túi Gối', color: 6, rank: 1, about: 'Dị thú bé rất ghét đeo nơ. Vẫn đeo.', more: { skill: '7103001', param1: 2 } },
  1023: { first: P.ITEMPOSITION_PUTI_BEGIN, name: 'Bồ Đề', words: 'Diệp Căn Hoa Quả Chi Hạt', color: 6, rank: 2, about: 'Ngồi dưới gốc cây đủ lâu thì cây tặng cho.', more: { attrtype: A.ROLE_PROPERTY_PARRY, attrnum: 350 } },
  1024: { first: P.ITEMPOSITION_WUKUSYSTEM_START, name: 'Trấn Khố', words: 'Đao Thương Kiếm Kích Phủ Việt', color: 5, rank: 5, about: 'Khóa kho có ba lớp, lớp nào cũng kêu.' },
};

const shares = [[4, 1, 0], [0, 3, 1], [1, 1, 1]] as const;

export const lineType = (position: number, color: number, rank = 1): number => 100_000_000 + 100_000 * position + 1000 * color + rank;
export const piecesOf = ({ first, words, color, rank = 1 }: GearSet): number[] => words.split(' ').map((_, i) => lineType(first + i, color, rank));

/** The place on the body whose picture goes with a piece's word. */
const lookalikes: Readonly<Record<string, number>> = {
  Uyển: 0, Quan: 1, Mão: 1, Hoàn: 2, Vòng: 2, Hài: 3, Nhẫn: 4, Quần: 5, Găng: 6, Trảo: 6, Đai: 7, Đới: 7, Dây: 8, Châu: 8, Ấn: 9, Phù: 9, Kiếm: 10, Bào: 11, Giáp: 11,
};
/** A picture of body gear, in the colour of one of its families. */
export const pictureOf = (word: string, position: number, family = position % 10): string => String(3000 + 20 * family + (lookalikes[word] ?? position % 12));

export function piece(id: number, name: string, place: string, position: number, color: number, rank: number, desc: string, more: Partial<ItemRow> = {}): ItemRow {
  const [atk, def, life] = shares[position % shares.length];
  const worth = 120 * color * (1 + rank);
  return {
    id, name, color, rank, desc, equipposition: position, equippositionname: place, equipsetid1: 0, typeflag: 0, sort: 1, sort1: 1, reqlevel: 1,
    rid: pictureOf(place, position), resolveid: lineMelting(color, rank), resolvetype: color > 6 ? 2 : 0, atk: worth * atk, def: worth * def, life: 10 * worth * life, ...more,
  };
}

/** Pieces that belong to no set. */
const single: readonly ItemRow[] = [
  piece(lineType(P.ITEMPOSITION_LINGSHOUEQUIPB, 5), 'Cửu Vĩ Linh Hồ', 'Linh Thú', P.ITEMPOSITION_LINGSHOUEQUIPB, 5, 1, 'Chín đuôi, mỗi đuôi một ý kiến.', { atk: 0, def: 0, life: 0 }),
  piece(lineType(P.ITEMPOSITION_YUANSHENEQUIP1_SPE, 7), 'Nguyên Thần Chân Thân', 'Chân Thân', P.ITEMPOSITION_YUANSHENEQUIP1_SPE, 7, 1, 'Gặp chính mình ở ngã ba đường, nhớ chào trước.', {
    skill: 'Khi ra trận, hóa thành @{[Chân Thân]-#ff5da5||COLOR} trong 10 giây.',
  }),
  piece(lineType(P.ITEMPOSITION_WUKUSPECIAL_START, 6), 'Vạn Binh Lệnh', 'Vũ Khố', P.ITEMPOSITION_WUKUSPECIAL_START, 6, 1, 'Giơ lên là cả kho vũ khí đứng nghiêm.'),
];

/** The pieces of sets. */
export const rowsOf = (sets: Readonly<Record<number, GearSet>>): ItemRow[] => Object.entries(sets).flatMap(([set, gear]) =>
  gear.words.split(' ').map((word, i) =>
    piece(piecesOf(gear)[i], `${word} ${gear.name}`, word, gear.first + i, gear.color, gear.rank ?? 1, gear.about, { equipsetid1: Number(set), ...gear.more })));

/** The gear of every line besides the body's. */
export const rows: Rows<ItemRow> = Object.fromEntries([...rowsOf(gearSets), ...single].map((row) => [row.id, row]));
