import type { realms } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

const names = ['Luyện Khí', 'Trúc Cơ', 'Kim Đan', 'Nguyên Anh', 'Hóa Thần', 'Luyện Hư', 'Hợp Thể', 'Đại Thừa', 'Độ Kiếp', 'Phi Thăng', 'Chân Tiên'];
const highestLevel = 145;

/** What each realm asks for before the next: levels, power, rebirths and the realm itself. */
const conditions = (level: number): Partial<RowFor<typeof realms>> => {
  const realm = Math.floor(level / 3);
  return { cond1: 102 + Math.min(7, realm), cond2: 301 + Math.min(4, Math.floor(realm / 2)), cond3: realm > 1 ? 401 + Math.min(4, realm - 2) : 0 };
};

/** Levels of the realms, three to each and all others to the last; before the first one is a mortal. */
export const rows: Rows<RowFor<typeof realms> & { id: number }> = {
  0: { id: 0, realm: 0, realmname: 'Phàm Nhân', ...conditions(0) },
  ...Object.fromEntries(Array.from({ length: highestLevel }, (_, i) => {
    const realm = Math.min(names.length, Math.floor(i / 3) + 1);
    return [i + 1, { id: i + 1, realm, realmname: `${names[realm - 1]} tầng ${i - 3 * realm + 4}`, ...conditions(i + 1) }];
  })),
};
