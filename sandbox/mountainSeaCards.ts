import type { Emblem } from './art/look/emblems';
import type { Tone } from './art/look/pieces';

/** Beasts of the mountains and seas, five to a book. */
export const mountainSeaCards: readonly (readonly [name: string, emblem: Emblem, tone: Tone])[] = [
  ['Lộc Thục', 'horse-head', 'gold'], ['Cửu Vĩ Hồ', 'fox-tail', 'pink'], ['Quán Quán', 'feather', 'blue'], ['Xích Nhu', 'sea-turtle', 'red'], ['Phượng Hoàng', 'eagle-emblem', 'gold'],
  ['Phì Di', 'snake-totem', 'leaf'], ['Tất Phương', 'paper-crane', 'red'], ['Tranh', 'tiger-head', 'violet'], ['Thiên Cẩu', 'wolf-head', 'steel'], ['Cùng Kỳ', 'daemon-skull', 'red'],
  ['Hoạt Ngư', 'spiral-shell', 'jade'], ['Sơn Huy', 'monkey', 'leaf'], ['Chư Kiền', 'griffin-symbol', 'gold'], ['Tinh Vệ', 'feathered-wing', 'blue'], ['Thao Thiết', 'horned-skull', 'violet'],
  ['Đương Khang', 'buffalo-head', 'leaf'], ['Chu Nhũ', 'fox-head', 'steel'], ['Phỉ', 'bull-horns', 'red'], ['Cáp Dũ', 'hydra', 'jade'], ['Ứng Long', 'dragon-spiral', 'gold'],
  ['Hình Thiên', 'ogre', 'steel'], ['Chúc Âm', 'sea-dragon', 'red'], ['Khoa Phụ', 'sun-radiations', 'gold'], ['Tướng Liễu', 'evil-minion', 'violet'], ['Côn Bằng', 'sperm-whale', 'blue'],
];
export const PER_BOOK = 5;
