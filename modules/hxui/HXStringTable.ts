import { GameFunNumber } from '#game/data/GameFunNumber';

/** The window's pages in their order; `part` is that of the looks they list. */
export const TAB_NAMES = [
  { funId: GameFunNumber.HXZQ, name: 'Hóa Hình Chiến Kỵ', part: 1 },
  { funId: GameFunNumber.HXSB, name: 'Hóa Hình Thần Binh', part: 2 },
  { funId: GameFunNumber.HXZJ, name: 'Hóa Hình Chiến Giáp', part: 4 },
  { funId: GameFunNumber.HXSY, name: 'Hóa Hình Thần Dực', part: 3 },
  { funId: GameFunNumber.HXSUIT, name: 'Bộ Hóa Hình', part: 0 },
] as const;

export const HXTabString = {
  cost: "<font color='%1'>Yêu cầu: %2*%3 (Có: %4)</font>",
  needStar: "<font color='%1'>Hóa Hình này đạt %2 Sao</font>",
  /** What the next level of a look's skill brings: there is none. */
  noNext: 'Không cần',
  star: '%1 Sao',
  suitProgress: '(%1/4)',
  suitNotAtTop: 'Vui lòng đạt Max Sao cho tất cả Hóa Hình trong Bộ',
  suitNotWearable: 'Một số Hóa Hình trong Bộ chưa đạt yêu cầu Ảo Hóa',
  suitNeed: 'Tất Cả Hóa Hình trong Bộ đã đạt Max Sao',
  noWay: 'Hãy cùng chờ đón',
  notOpen: 'Hóa Hình này chưa mở',
  veinNeed: '%1 Linh Mạch đạt %2/%3 Sao',
  onceActive: 'Sau khi kích hoạt',
  veinRaised: '%1 Thuộc tính phần trăm Hóa Hình tăng %2%',
  veinFast: 'Tăng Sao Nhanh',
  veinStop: 'Dừng Lại',
  veinAtTop: 'Linh Mạch đã đạt cấp cao nhất',
} as const;

/** Short names of attack, defence and life. */
export const shuXingNames = ['Công', 'Thủ', 'HP'] as const;
