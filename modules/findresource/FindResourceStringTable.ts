/**
 * Holds the texts that this feature's windows and refusals show; %1 and %2 are filled in by
 * StringUtils.format in order.
 */
export const FindResourceStringTable = {
  double: 'Gấp đôi (%1 KNB)',
  doubleTicket: 'Gấp đôi (%1 Vé + %2 KNB)',
  left: 'Còn %1 lần',
  nothing: 'Không có gì để tìm lại',
  free: 'Tìm lại',
  ticket: 'Tìm lại (%1 Vé)',
  allDouble: 'Tất cả gấp đôi (%1 KNB)',
  away: 'Mộng vẫn trôi khi bạn vắng mặt: EXP của <font color="#ffea00">%1</font> đã đọng lại.',
  closes: 'Tự đóng sau %1 giây',
} as const;
