/*
 * Holds the texts of the continents and fills their numbered patterns with values.
 */
import { StringUtils } from '#game/utils/StringUtils';

/**
 * Position matters in both lists: callers pick strs by number, as concat(2) does for a closed
 * continent, and islandNamse is read by continent from 0. Its length also tells the window which
 * continent is last.
 */
export const GodIslandStringTable = {
  strs: [
    "<font color = '%1'>%2(%3/%4)</font>",
    "Cấp Bay của Quái vật trong Bản Đồ: <font color = '%1'>Lv%2</font>",
    'Điều kiện chưa đạt, không thể vào!',
    "<font color = '%1'>Thể lực còn lại: %2</font>",
  ],
  islandNamse: [
    'Đại Lục Thái Nhất',
    'Đại Lục Lưỡng Nghi',
    'Đại Lục Tam Tài',
    'Đại Lục Tứ Phân',
    'Đại Lục Ngũ Hành',
    'Đại Lục Lục Hợp',
    'Đại Lục Thất Tinh',
    'Đại Lục Bát Quái',
    'Đại Lục Cửu Cung',
  ],
  living: 'Đang thức: %1/%2',
  tower: 'Tháp Thần Giới',
  enter: 'Vào',
  climb: 'Lên tháp',
  lands1to5: 'Đại Lục 1 - 5',
  lands5to9: 'Đại Lục 5 - 9',
} as const;

/** Fills one of the texts. */
export const concat = (index: number, ...values: (string | number)[]): string => StringUtils.format(GodIslandStringTable.strs[index] ?? '', ...values);
