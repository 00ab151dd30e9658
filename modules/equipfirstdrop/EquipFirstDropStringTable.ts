/** Texts of the collection. */
export const EquipFirstDropStringTable = {
  title: 'Thần Trang Thiên Tứ',
  /** A colour, and how many of how many. */
  set: "Thu thập trọn bộ: <font color='%1'>%2/12</font>",
  skill: "Kích hoạt kỹ năng: <font color='%1'>%2/6</font>",
  claim: 'Nhận',
  hunt: 'Săn BOSS',
  notYet: 'Hãy thu thập đủ trang bị để nhận kỹ năng',
  wholeSet: 'Đã thu thập trọn bộ thần trang!',
  /** A skill, and what it does. */
  learned: "Đã lĩnh ngộ <font color='#e477ff'>%1</font><br/>%2",
  /** A piece, and how many of how many. */
  counted: "Chúc mừng bạn đã Kích Hoạt Thành Công <font color='#fc9010'>%1</font> (%2/%3)",
  leftTime: 'Kết thúc sau %1',
} as const;
