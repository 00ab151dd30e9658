import { StringUtils } from '#game/utils/StringUtils';

const STRINGS: Readonly<Record<number, string>> = {
  0: '<font color="#ffd76a">%1</font> đổi lì xì được <font color="#6bff1b">%2 KNB</font>',
  1: 'Chưa có lì xì nào để đổi',
  2: 'Hôm nay: %1 KNB',
  3: 'Tất cả: %1 KNB',
  4: 'Thẻ đã dùng hôm nay: %1/%2',
  5: 'Đang tăng %1%, còn %2',
  6: 'Dùng thẻ để đổi được nhiều KNB hơn',
  7: 'Tự đóng sau %1 giây',
  8: 'Có lì xì KNB trong ba lô, đổi ngay?',
  9: '%1 KNB',
};

/** A text by its number, with its values; empty where there is none. */
export const concat = (index: number, ...values: unknown[]): string => StringUtils.format(STRINGS[index] ?? '', ...values);
