/**
 * Holds the Vietnamese texts of the Dravo gifts; `%1` marks where a value goes, such as the VIP
 * level a gift needs.
 */
export const DravoAwardStringTable = {
  needsVip: 'Cần VIP%1 mới được nhận',
  levelTooLow: 'Chưa đạt cấp, không thể nhận!',
  myVip: 'Hiện tại Dravo VIP Lv%1',
  seeHomepage: 'Nhiều ĐQ phúc lợi Vonek, hãy theo dõi trang chủ',
  downloadBox: 'Hộp Tải',
  takeGift: 'Nhận quà',
  noConnection: 'Không có kết nối',
  vipColumn: '_Cấp VIP',
  giftColumn: '_Cấp Quà',
  vipGifts: 'Quà VIP',
  phoneGifts: 'Quà Điện Thoại',
  identity: 'Xác thực danh tính',
};
