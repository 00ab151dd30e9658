/**
 * Holds the texts of the recharge bosses; %1 takes a tier's recharge.
 */
export const RechargeGiftTabStringTable = {
  offer: 'Trợ Lực %1K Xu',
  activate: 'Đến kích hoạt',
  today: 'Hôm nay đã nạp:',
  unit: 'K Xu',
  fight: 'Khiêu Chiến',
  sweep: 'Càn Quét',
  over: 'HĐ đã kết thúc',
  notYet: 'Chưa đủ điều kiện!',
  done: 'Hôm nay đã gặp kẻ này rồi',
} as const;
