/**
 * Holds the texts of the ascension page, with %1 and %2 as places for format to fill. Attributes
 * are numbered from 1, so attrName has an empty entry at 0, while entry i of tipscontent belongs
 * to attribute i + 1.
 */
export const RealmflyStringTable = {
  attrName: ['', 'Sức mạnh', 'Thể chất', 'Thể lực', 'Tinh thần', 'Nhanh nhẹn'],
  attack: 'Công:   %1',
  defence: 'Thủ:   %1',
  health: 'HP:   %1',
  pointsLeft: "Điểm Phi Thăng có thể phân phối: <font color = '%1'>%2</font>",
  tooFewPoints: 'Không đủ điểm để phân phối, không thể phân phối',
  tipscontent: [
    "1 Sức Mạnh <font color='#6bff1b'>= %1 Công nhân vật</font>",
    "1 Thể Chất <font color='#6bff1b'>= %1 Thủ nhân vật</font>",
    "1 Nhẫn Nại <font color='#6bff1b'>= %1 HP nhân vật</font>",
    "1000 Tinh Thần <font color='#6bff1b'>= %1% Tỷ lệ kích hoạt Phi Thăng Nhất Kích</font>",
    "1000 Nhanh nhẹn <font color ='#6bff1b'>= %1% Tỷ lệ kháng Phi Thăng Nhất Kích</font>",
  ],
} as const;
