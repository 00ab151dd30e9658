/** Beasts of the mountains and seas, five to a book, and the figures whose heads their cards show. */
export const mountainSeaCards: readonly (readonly [name: string, head: string])[] = [
  ['Lộc Thục', 'mount/3/deer'], ['Cửu Vĩ Hồ', 'monster/1/foxlord'], ['Quán Quán', 'mount/8/crane'], ['Xích Nhu', 'monster/7/turtle'], ['Phượng Hoàng', 'monster/1/vermilionbird'],
  ['Phì Di', 'monster/1/snake'], ['Tất Phương', 'mount/2/crane'], ['Tranh', 'monster/4/tiger'], ['Thiên Cẩu', 'monster/1/frostwolf'], ['Cùng Kỳ', 'monster/1/whitetiger'],
  ['Hoạt Ngư', 'monster/1/toad'], ['Sơn Huy', 'monster/1/stoneape'], ['Chư Kiền', 'monster/1/qilinlord'], ['Tinh Vệ', 'monster/1/thunderroc'], ['Thao Thiết', 'monster/5/demonlord'],
  ['Đương Khang', 'monster/3/buffalo'], ['Chu Nhũ', 'monster/6/fox'], ['Phỉ', 'monster/1/fireox'], ['Cáp Dũ', 'monster/2/dragon'], ['Ứng Long', 'monster/1/azuredragon'],
  ['Hình Thiên', 'monster/1/ghostgeneral'], ['Chúc Âm', 'monster/1/seaserpent'], ['Khoa Phụ', 'monster/1/mountaingiant'], ['Tướng Liễu', 'monster/1/scorpionqueen'], ['Côn Bằng', 'monster/1/kun'],
];
/**
 * The list is laid out by this number: each of its rows in the source is one book, so the 25 cards
 * make five, and index 7, 'Tranh', is the third card of the second. A card put in the middle moves
 * all later ones by a place, and the last of each later book into the next.
 */
export const PER_BOOK = 5;
