import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { freshRole } from './freshRole';
import type { SavedPlayer } from './PlayerFile';

const families = ['Lục', 'Tiêu', 'Bạch', 'Hàn', 'Mộ', 'Liễu', 'Tạ', 'Ôn', 'Nhạc', 'Đường'];
const given = ['Vân Phi', 'Thanh Dao', 'Tử Hàn', 'Nguyệt Ảnh', 'Trường Ca', 'Tuyết Kiến'];
const firstId = 9001;

/** Those whom everybody has heard of and nobody has met: they fill the rankings of a young server, and are never saved. */
export const legends: readonly SavedPlayer[] = families.flatMap((family, i) => given.map((name, j): SavedPlayer => {
  const n = i * given.length + j;
  // Spread over the levels, each a little apart from the next.
  const level = 12 + ((n * 37) % 60) * 3;
  return {
    id: firstId + n, account: '', name: `${family} ${name}`, sex: 1 + (j % 2), createdMs: 0, map: 0, column: 0, row: 0, payments: [],
    attributes: { ...freshRole, [Key.ATTRIB_LEV]: level, [Key.ATTRIB_EMONEY]: level * (400 + ((n * 53) % 90)), [Key.ATTRIB_JUNGONG]: level * ((n * 29) % 70) },
    features: {},
  };
}));
