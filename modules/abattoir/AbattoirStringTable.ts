/** Texts of the slaughter field. `%1` and on are filled in. */
export const AbattoirTabString = {
  meritToday: 'Chiến Tích hôm nay: <font color="#6bff1b">%1</font>/%2',
  merit: 'Chiến Tích: %1/%2',
  leave: 'Rời khỏi (%1)',
  sweep: 'Càn Quét',
  enter: 'Vào Bãi',
  sweptToday: 'Hôm nay đã càn quét',
  COMMON_TIPS: 'Hạ quái và đối thủ trong bãi để lập Chiến Tích. Cứ 100 Chiến Tích đổi thành 1 %1. Thẻ Chí Tôn tăng gấp đôi giới hạn mỗi ngày.',
  RULE_TXT: [
    '<font color="#fc9010">Giờ mở</font>',
    'Mỗi ngày %1.',
    '<font color="#fc9010">Chiến Tích</font>',
    'Mỗi quái hoặc đối thủ bị hạ mang lại Chiến Tích. Người còn đứng trong bãi cứ %2 giây lại được thêm. Cứ 100 Chiến Tích đổi ngay thành 1 %5.',
    '<font color="#fc9010">Giới hạn</font>',
    'Mỗi ngày tối đa %3 Chiến Tích; có Thẻ Chí Tôn: %4.',
    '<font color="#fc9010">Càn quét</font>',
    'Khi Trận Chiến Phe đã mở, mỗi ngày được càn quét một lần thay cho vào bãi.',
  ].join('<br/>'),
  kills: 'Tổng số đã hạ: %1',
  killsToday: 'Hôm nay đã hạ',
  over: 'Hôm nay hạ %1, lập %2 Chiến Tích.',
  standing: 'Đứng trong bãi cũng có Chiến Tích',
  bonus: 'Thẻ Chí Tôn: giới hạn x2',
} as const;

/** The day's cap without and with the third card, and the seconds after which those who stand there gain again. */
export const AbattoirCount = { novipnum: 100_000, vipnum: 200_000, timebuff: 5 } as const;
