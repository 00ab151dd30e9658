/**
 * Holds the module's texts; StringUtils.format puts a value for %1.
 */
export const OviqVipStringTable = {
  vipTooLowToTake: 'Cấp VIP Vonek của bạn không đủ, không thể Nhận',
  buyQuestion: 'Xác định tốn %1 KNB để Mua?',
  vipTooLow: 'Cấp VIP Vonek của bạn không đủ',
  VIP_STRING: 'Cấp hội viên nền tảng hiện tại Lv%1',
};
