/** Said of magic treasures. */
export const FabaoStringTable = {
  notOwned: 'Hãy kích hoạt Pháp Bảo này trước',
  stepsClosed: 'Cần cảnh giới %1 hoặc Pháp Bảo đạt %2 sao để luyện cấp',
  skillTop: 'Kỹ năng đã đạt cấp cao nhất',
  stepTooLow: '%1 cần đạt bậc %2', stepAsked: '%1 đạt bậc %2 (%3/%4)',
  realmTooLow: 'Cần đạt cảnh giới %1',
  fourFirst: 'Bốn kỹ năng hàng trên phải đạt cấp 2',
  oneBefore: 'Hãy học kỹ năng trước đó',
  starTooLow: 'Pháp Bảo chưa đủ sao để kích hoạt kỹ năng này',
  comesByItself: 'Đủ sao và cấp là kỹ năng tự thức tỉnh',
  needsStar: '%1 sao', starAsked: '%1 đạt %2 sao', levelAsked: '%1 đạt cấp %2',
  pelletTop: 'Đã dùng tối đa Pháp Bảo Đan, hãy nâng trang bị Pháp Bảo', noPellet: 'Trong ba lô không có Pháp Bảo Đan',
  auto: 'Tự Động',
  stop: 'Dừng Lại',
  level: 'Cấp %1',
  nextLevel: 'Lên cấp %1: Công\u00a0+%2, Thủ\u00a0+%3, HP\u00a0+%4',
  step: 'Bậc %1',
  top: 'Đã đạt cấp cao nhất',
  damage: 'Sát thương Pháp Bảo %1', petrify: 'Hóa đá %1 (quái đến cấp %2)', more: " <font color='#6bff1b'>+%1</font>",
  show: 'Mang Theo', shown: 'Đang Mang',
  fragments: '%1 đã thắp <font color=\'#ff3d3d\'>%2/6</font> mảnh',
  light: 'Thắp sáng',
  /** All of its fragments are. */
  lit: 'Đã đủ',
  /** What each gives once it is whole. */
  whole: {
    1: 'Đủ sáu mảnh: đỉnh đếm giúp bạn từng đồng bạc kiếm được.', 2: 'Đủ sáu mảnh: mỗi ngày thắp đèn, sát thương Pháp Bảo tăng thêm 25.',
    3: 'Đủ sáu mảnh: mưa to đến đâu cũng không ướt áo.', 4: 'Đủ sáu mảnh: ấn đóng dấu lên từng KNB kiếm được.',
  } as Readonly<Record<number, string | undefined>>,
  notItsTurn: 'Hãy hoàn thành Pháp Bảo truyền thế trước đó',
  newStep: 'Pháp Bảo Tăng Bậc', wholeTitle: 'Truyền Thế Hoàn Chỉnh',
  /** What whole heirlooms have counted. */
  bonus: {
    1: "<img src='common/img_djtb_sc2.png' width='22' height='22'/> %2 kiếm được đến nay: <font color='#6bff1b'>%1</font>",
    2: "Đèn đã thắp, tính theo ngày: <font color='#6bff1b'>%1</font>",
    4: "<img src='common/yuanbao.png' width='22' height='22'/> KNB kiếm được đến nay: <font color='#6bff1b'>%1</font>",
  } as Readonly<Record<number, string | undefined>>,
};
