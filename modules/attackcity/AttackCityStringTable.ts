/**
 * Texts about the stages that the player reads; `%1` marks the place where a caller puts its
 * value.
 */
export const AttackCityStringTable = {
  perHour: 'Mỗi %1 phút chín thêm một phần',
  most: 'Tối đa %1 phần',
  notYet: 'Hãy vượt qua ải trước',
  remindstr: 'Lực Chiến của bạn thấp hơn mức đề cử, vẫn muốn khiêu chiến?',
  remindOther: '%1, vẫn muốn khiêu chiến?',
  chapter: 'Chương %1',
  ready: 'Nhận %1 phần',
  passed: 'Đã vượt qua',
  next: 'Đang chờ bạn',
} as const;
