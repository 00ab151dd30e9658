import type { realms } from '#game/actors/actorTables';
import { demandOf, growthOf, roleLevelFor } from './conditionalunlocking.realm';
import type { RowFor, Rows } from './Tables';

const names = ['Luyện Khí', 'Trúc Cơ', 'Kim Đan', 'Nguyên Anh', 'Hóa Thần', 'Luyện Hư', 'Hợp Thể', 'Đại Thừa', 'Độ Kiếp', 'Phi Thăng', 'Chân Tiên'];
/** With the time before the first. */
export const realmNames = ['Phàm Nhân', ...names];
const highestLevel = 145;
export type RealmRow = RowFor<typeof realms> & { id: number };

/** To leave a realm takes a little more than it has asked for. */
const beyond = 5;

/** What each level asks for before the next: the role's level, combat power that falls by the day, and rebirths, once in each realm. */
const tasks = (level: number): Partial<RowFor<typeof realms>> => {
  const realm = Math.floor(level / 3);
  const isFirst = level % 3 === 0;
  return {
    cond1: growthOf(level), cond2: demandOf(level), cond3: isFirst && realm > 1 ? 401 + Math.min(4, realm - 2) : 0,
    needlev: level && isFirst ? Math.min(300, roleLevelFor(level) + beyond) : 0,
  };
};

/** Levels of the realms, three to each and all others to the last; before the first one is a mortal. */
export const rows: Rows<RealmRow> = {
  0: { id: 0, realm: 0, realmname: 'Phàm Nhân', ...tasks(0) },
  ...Object.fromEntries(Array.from({ length: highestLevel }, (_, i) => {
    const realm = Math.min(names.length, Math.floor(i / 3) + 1);
    return [i + 1, { id: i + 1, realm, titlename: `img_jj_ch${realm}`, realmname: `${names[realm - 1]} tầng ${i - 3 * realm + 4}`, ...(i + 1 < highestLevel && tasks(i + 1)) }];
  })),
};

/** A level of the realms as players read it. */
export const realmName = (level: number): string => rows[level].realmname!;
