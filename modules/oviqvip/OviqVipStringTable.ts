export const OviqVipStringTable = {
  REMINDETIPS: ['Cấp VIP Vonek của bạn không đủ, không thể Nhận', 'Xác định tốn %1 KNB để Mua?', 'Cấp VIP Vonek của bạn không đủ'],
  VIP_STRING: 'Cấp hội viên nền tảng hiện tại Lv%1',
};
