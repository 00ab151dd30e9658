import { guardianBook } from './itemtype.zodiac';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

/** Their figures turn and strike by themselves: the role that leads them does not. */
const steady = 13;

const list: readonly (Partial<SkillRow> & { type: number; name: string })[] = [
  { type: 5000, name: 'Pháp Bảo Linh Quang', cooldownsecs: 2000, distance: 16, damage: 60, hurteffect: 'hitHeavy', otherdesc: 'Pháp bảo bên người bắn ra một tia sáng.' },
  { type: 2900, name: 'Dị Thú Vồ Mồi', cooldownsecs: 2000, distance: 16, damage: 50, action: 'magic0', hurteffect: 'hitHeavy', otherdesc: 'Dị thú nhảy tới trước cả chủ nhân.' },
  { type: 5901, name: 'Huyết Thú Hút Máu', cooldownsecs: 2000, distance: 16, damage: 40, action: 'magic0', hurteffect: 'hitCritical', otherdesc: 'Cắn một miếng rồi liếm mép.' },
  { type: 4040, name: 'Triệu Hộ Vệ Sinh Tiếu', sort: steady, otherdesc: 'Hộ vệ đi theo và đánh kẻ mà chủ nhân đang đánh.' },
  { type: 4038, name: 'Long Uy', generality: 1, otherdesc: 'Rồng chỉ cúi đầu trước mười hai món cùng màu.' },
  { type: 4039, name: 'Hộ Vệ Sinh Tiếu', generality: 1, cooldownsecs: 1000, distance: 16, damage: 30, sort: steady, hurteffect: 'hitHeavy', otherdesc: 'Mười hai con giáp thay phiên nhau trực.' },
  { type: 6050, name: 'Thần Tướng Trợ Chiến', generality: 1, cooldownsecs: 1500, distance: 16, damage: 70, sort: steady, hurteffect: 'hitHeavy', otherdesc: 'Người được phong thần đi cạnh, đánh kẻ mà chủ nhân đang đánh.' },
  // As everybody sees them: each hero strikes in his own way.
  ...['Hỏa Tiêm Thương', 'Long Vương Ấn', 'Như Ý Bổng', 'Tam Tiêm Đao'].map((name, i) => ({ type: 6051 + i, name, distance: 16, action: 'magic0', hurteffect: i % 2 ? 'hitCritical' : 'hitHeavy', otherdesc: 'Một chiêu đã có tên trên bảng Phong Thần.' })),
  { type: 2639, name: 'Mặc Long Phà Hơi', cooldownsecs: 6000, distance: 16, radius: 5, damage: 180, sort: steady, effect: 'dragon-levelUp', effectspot: 'root-root', hurteffect: 'hitHeavy', otherdesc: 'Rồng dưới yên há miệng, kẻ địch nên ngậm miệng.' },
  { type: 2051, name: 'Ảo Ảnh Xung Phong', cooldownsecs: 6000, distance: 12, radius: 5, damage: 150, action: 'magic1', hurteffect: 'hitHeavy', otherdesc: 'Ba bóng thú cưỡi lao thẳng về phía trước.' },
];

/** What the skills of the zodiac ask for: books, and the dragon's pieces of a colour from gold on. */
const zodiac = (type: number, level: number): object => (type === 4038 || type === 4039 ? { needitemtype: guardianBook, needitemcount: 5 * level, ...(type === 4038 && { needlevel: 4 + level, atk: 3000 * level }) } : {});

/** Skills of those who fight beside the role, and of his mounts. */
export const rows: Rows<SkillRow> = Object.fromEntries(list.flatMap((row) => [1, 2, 3].map((level): [number, SkillRow] => {
  const id = 1000 * row.type + level;
  return [id, { id, level, rid: row.type, maxlev: 3, phase: 1, usetype: 1, hurtframe: 8, ...zodiac(row.type, level), ...row }];
})));
