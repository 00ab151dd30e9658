/**
 * Holds the Vietnamese texts for leaving, finishing and counting down in dungeons, with %1 to %3
 * as slots for values; EXIT_COSTS is asked where a step's row has needitem.
 */
export const DuplicateStringTable = {
  DUPLICATE_EXIT_CONFIRM_STRING: 'Phó bản chưa hoàn thành, rời đi ngay?',
  EXIT_COSTS: 'Phó bản chưa hoàn thành. Rời đi bây giờ, lượt và vé đã dùng không được trả lại. Vẫn đi?',
  nextStage: 'Ải tiếp theo',
  again: 'Khiêu chiến lại',
  DUPLICATE_CLOSE_MODEL: 'Tự rời sau %1 giây',
  DUPLICATE_NEXT_MODEL: 'Vào ải tiếp theo sau %1 giây',
  DUPLICATE_AGAIN_MODEL: 'Khiêu chiến lại sau %1 giây',
  CLOSE_MODEL: 'Tự đóng sau %1 giây',
  TIME_LEFT: 'Còn lại: %1',
  KILLED: '%1: %2/%3',
  STAGE: 'Ải %1',
  DONE: 'Đã hoàn thành',
} as const;
