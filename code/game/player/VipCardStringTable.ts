import { GameFunNumber } from '#game/data/GameFunNumber';

/** Texts and pictures of the card screens. */
export const VipCardStringTable = {
  ERRORS: ["Không đủ <font color='#FF0000'> %1</font> KNB, không thể mua", 'Chỗ này sẽ đến trang nạp tiền, nhưng hiện tại không có trang tương ứng để đến'],
  BUY_VIP_CARD_CONFIRM: "Trong ngày nạp <font color='#6bff1b'>%1 KNB</font> được mua\nHiện tại đã nạp <font color='#6bff1b'>%2 KNB</font>",
  TAB_NAMES: {
    [GameFunNumber.VIP_CARD]: 'Thẻ Đặc Quyền',
    [GameFunNumber.MONTHANDSEASONCARD]: 'Thẻ Tháng',
    [GameFunNumber.HELPER]: 'Trợ Thủ',
  } as Readonly<Record<number, string>>,
  notActive: 'Chưa k.hoạt',
  takeSupport: 'Nhận Trợ Lực',
  buyFor: '%1K Xu mua',
  take: 'Nhận',
  daysLeft: 'Còn %1 ngày',
  eachDay: 'Mỗi ngày được nhận',
  eachDayFor: 'Trong %1 ngày, mỗi ngày được nhận',
  monthCard: 'Thẻ Tháng',
  gloryCard: 'Thẻ Tháng Vinh Diệu',
  buyNow: '138K Xu Mua Ngay',
  buyBoth: 'Mua cùng lúc hai Thẻ Tháng',
  buyRibbon: 'Mua Dải Ruy Băng Vàng',
  timeLeft: 'HĐ còn:',
  left: 'Còn: %1',
  freeskin: ['vipcard/img_tqk_zz10.png', 'vipcard/img_tqk_zz20.png', 'vipcard/img_tqk_zz100.png'],
  freeskinpos: [[71, 440], [381, 440], [691, 440]],
  yongjiuskin: ['vipcard/img_tqk_zz20_0.png', 'vipcard/img_tqk_zz50_0.png', 'vipcard/img_tqk_zz328_0.png'],
  yongjiuskinpos: [[191, 513], [513, 513], [824, 513]],
  JIHUOKATIPS: 'Lần đầu kích hoạt cần sử dụng Thẻ Kích Hoạt',
  SOURCENAME: 'KNB',
  TIPSREMIND:
    "Xác định gia hạn ĐQ với <font color='#fc9010'>giá gốc %1 KNB</font> chứ?<br/>Tiếp tục <font color='#6bff1b'>nạp %2 KNB</font><br> được gia hạn <font color='#6bff1b'>KM 60 p.trăm %3 KNB</font>",
  TIYANREMIND: "Buff Nhanh Nhẹn đã kết thúc, bạn có muốn kích hoạt <font color='#FFFF00'>Thẻ Vàng</font> để tiếp tục sử dụng tính năng này không?",
  takeGift: 'Nhận quà',
  activate: 'Kích Hoạt',
  renewFor: '%1K Xu gia hạn',
  renewDays: 'Gia hạn %1 ngày',
  BUTTON_PRICE_LABEL: ['Kích Hoạt', 'Kích hoạt Thẻ Hai Tuần', 'Kích hoạt Thẻ Tháng'],
  BUTTON_PRICE_LABEL1: ['%1K Xu gia hạn Thẻ Tuần Đôi', '%1K Xu gia hạn Thẻ Tuần Đôi', '%1K Xu gia hạn Thẻ Tháng'],
  /** By card kind. */
  BUYCARDNAME: ['', 'Thẻ Song Tuần Bạc', 'Thẻ Song Tuần Vàng', 'Thẻ Tháng Chí Tôn'],
  BUY_VIP_CARD_STRING: 'Mua thành công,  bắt đầu nhận phúc lợi đặc quyền của bạn nào!',
  GAIN_VIP_GRAND_REWARD_STRING: 'Nhận thành công',
  VIP_CARD_HAS_GAIN: 'Quà đã nhận, ngày mai lại đến nha',
  /** By card kind - 1. */
  VIP_CARD_REMIND: ['Bạn chưa kích hoạt Thẻ ĐQ Bạc', 'Bạn chưa kích hoạt Thẻ ĐQ Vàng', 'Bạn chưa kích hoạt Thẻ ĐQ Vương Giả'],
  tabIDS: [GameFunNumber.VIP_CARD, GameFunNumber.WEEKCARD, GameFunNumber.MONTHANDSEASONCARD],
};
