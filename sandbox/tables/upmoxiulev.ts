import type { realms } from '#game/actors/actorTables';
import { demandOf } from './conditionalunlocking.realm';
import type { RowFor, Rows } from './Tables';

const names = ['Luyện Khí', 'Trúc Cơ', 'Kim Đan', 'Nguyên Anh', 'Hóa Thần', 'Luyện Hư', 'Hợp Thể', 'Đại Thừa', 'Độ Kiếp', 'Phi Thăng', 'Chân Tiên'];
/** With the time before the first. */
export const realmNames = ['Phàm Nhân', ...names];
const highestLevel = 145;
export type RealmRow = RowFor<typeof realms> & { id: number };

/** What the first condition of each realm asks of a role's level. */
const roleLevels = [30, 50, 80, 100, 150, 200, 250, 300];
/** To leave a realm takes a little more. */
const beyond = 5;

/** What each level asks for before the next: the role's level, combat power that falls by the day, and rebirths. */
const tasks = (level: number): Partial<RowFor<typeof realms>> => {
  const realm = Math.floor(level / 3);
  const step = Math.min(roleLevels.length - 1, realm);
  return {
    cond1: 102 + step, cond2: demandOf(level), cond3: realm > 1 ? 401 + Math.min(4, realm - 2) : 0,
    needlev: level && level % 3 === 0 ? Math.min(300, roleLevels[step] + beyond) : 0,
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
