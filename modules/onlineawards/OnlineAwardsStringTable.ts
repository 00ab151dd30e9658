export const OnlineAwardsStringTable = {
  desc: 'Online đủ thời gian trong khung giờ là có quà. Rớt mạng vào lại vẫn được tính tiếp.',
  /** Drawn with glyphs that have no other colon and dash. */
  hours: '%1：00—%2：00',
  minutes: 'Online %1 phút',
  progress: 'Online %1 phút (%2/%1)',
  taken: 'Hôm nay đã nhận quà này',
  tooShort: 'Cần online đủ %1 phút trong khung giờ',
} as const;
