/**
 * Words for the bar and its dialog; `endsAt` takes hours, minutes and seconds in its three places.
 */
export const ActNoticeStringTable = {
  over: 'Kết thúc',
  join: 'Vào H.Động',
  seeAllDay: 'Xem HĐ cả ngày',
  overToday: 'HĐ hôm nay đã kết thúc',
  opens: 'Mở',
  endsAt: '%1:%2:%3 kết thúc',
} as const;
