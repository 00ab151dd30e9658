/*
 * Derives a made-up player from the id alone, builds the record at the first request and hands out
 * that same object afterwards.
 */
import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { freshRole } from './freshRole';
import type { SavedPlayer } from './PlayerFile';

const families = ['Đinh', 'Lê', 'Phùng', 'Khúc', 'Trịnh', 'Hồ', 'Mạc', 'Dương', 'Tô', 'Vũ', 'Phan', 'Lương', 'Cao'];
const given = [
  'Hạ Vũ',
  'An Nhiên',
  'Bách',
  'Thu Thủy',
  'Minh Triết',
  'Khuê',
  'Đông Quân',
  'Ngọc Lan',
  'Hải Đăng',
  'Tịnh',
  'Nam Phong',
  'Diệu',
  'Kiên',
  'Mộc Miên',
  'Sơn Ca',
  'Lam',
  'Tường Vi',
  'Trúc',
  'Hoài',
];
export const firstStranger = 5_000_001;
/**
 * 13 and 19 share no factor, so stepping through both lists at once meets each of the 247 pairs
 * once, and no two full names are alike.
 */
export const strangerCount = families.length * given.length;

const known = new Map<number, SavedPlayer>();

/** People who fill the guilds. Each is the same at every start of the host, so nobody needs to save them. */
export function stranger(id: number): SavedPlayer | undefined {
  const n = id - firstStranger;
  // Put as a negation so that NaN is turned away too.
  if (!(n >= 0 && n < strangerCount)) return undefined;
  let one = known.get(id);
  if (!one) {
    // From 30 to 119: n = 2 gives 30 + 94 % 90 = 34.
    const level = 30 + ((n * 47) % 90);
    known.set(
      id,
      (one = {
        id,
        account: '',
        name: `${families[n % families.length]} ${given[n % given.length]}`,
        sex: 1 + (n % 2),
        createdMs: 0,
        map: 0,
        column: 0,
        row: 0,
        payments: [],
        features: {},
        attributes: { ...freshRole, [Key.ATTRIB_LEV]: level },
      }),
    );
  }
  return one;
}
