/*
 * Holds the sign-in texts, where %1 is filled in by the caller and the make-up price comes from
 * the constant in days, so texts and price check agree.
 */
import { MAKE_UP_PRICE } from './days';

/**
 * In lateHint the view splits at the bar, so the order of its two rules matters.
 */
export const DailySignStringTable = {
  signedDays: 'Điểm danh %1 ngày',
  day: 'Ngày %1',
  sign: 'Điểm Danh',
  signLate: 'Điểm danh bù',
  lateHint: `Điểm danh bù tốn ${MAKE_UP_PRICE} KNB, ĐQ Chí Tôn: Điểm danh bù miễn phí 5 lần|ĐQ Vàng: Điểm danh bù miễn phí 2 lần>>`,
  payForLate: `Tốn ${MAKE_UP_PRICE} KNB điểm danh bù 1 lần chứ?`,
  freeLateNow: "Hiện tại còn có thể điểm danh bù miễn phí <font color='#6bff1b'>%1 lần</font>",
  tooLittleGold: 'Thiếu KNB, không thể điểm danh bù!',
  freeLate: 'Lượt điểm danh bù miễn phí: %1',
  done: 'Hôm nay đã điểm danh',
  notMissed: 'Không thể điểm danh bù ngày này',
} as const;
