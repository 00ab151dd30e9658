import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'OVERLORDEQUIP', isMade: true, words: 'Quan Bào Giáp Đai Hài Kích Uyển Quần Găng Dây Nhẫn Vòng Ấn Phù Châu Kiếm',
  ranks: 'Đồng, Bạc, Vàng, Bạch Kim, Kim Cương, Tinh Diệu, Vương Giả, Bá Vương, Chí Thánh, Vô Song', about: 'Ai mặc vào cũng thấy mình cao thêm nửa thước.',
  materials: ['Bá Vương Thiết', 'Bá Vương Tinh'], family: 3,
  numbers: { material: 980_006_909, set: 34_000 },
};
