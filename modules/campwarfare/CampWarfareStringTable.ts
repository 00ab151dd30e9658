/** Texts of the war of the camps. `%1` and on are filled in. */
export const CampWarfareStringTable = {
  rankTabs: { all: 'Bảng Điểm', best: 'Tam Kiệt' },
  noBestYet: 'Tam Kiệt được công bố sau 15 phút',
  time: 'Mở lúc <font color="%1">%2</font>',
  notThere: 'Không thấy người này, hoặc không thể tấn công',
  ownCamp: 'Người này cùng phe với bạn',
  soon: 'Tam Kiệt được công bố sau %1 giây',
  announced: 'đang dẫn đầu, hãy tìm họ!',
  toBattle: 'Ra Trận',
  camps: ['', 'Phe Trăng', 'Phe Trời'],
  mine: 'Bạn thuộc <font color="#6bff1b">%1</font>',
  phases: { 2: 'Hỗn Chiến', 3: 'Công Bố Tam Kiệt', 4: 'Quyết Chiến' } as Readonly<Record<number, string>>,
  seconds: '%1 giây',
  result: 'Hạng %1 · %2 điểm',
  unranked: 'Chưa xếp hạng · %1 điểm',
} as const;
