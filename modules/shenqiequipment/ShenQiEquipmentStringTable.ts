/**
 * Holds the Vietnamese texts of the revelation gear, some of them HTML with numbered places such
 * as `%1` for values. Order matters in `TABSTRINGS1` and `TABSTRINGS2`: `recipesOf` reads them at
 * `starsheet - 1`, so a star recipe with `starsheet` 2 is named by the second entry, and one past
 * the end gets an empty name.
 */
export const ShenQiEquipmentStringTable = {
  TAB_NAMES: ['Trang Bị Thần Khởi', 'Trang Bị Thần Khởi', 'Tăng Sao Thần Khởi', 'Tăng Bậc Thần Khởi', 'Thần Khởi Phụ Linh', 'Phi Kỵ', 'Thần Vũ'],
  STRINGS: [
    "<font color='#838375'>Trang Bị đạt Thần %1 sẽ mở</font>", 'Thuộc Tính Phụ Linh', '%1+%2', 'Tỷ lệ %1 +%2', "<font style='color:#01FF00'>Tỷ lệ thành công %1%</font>",
    "<font style='color:#01FF00'>TL Thành Công %1%</font><font style='color:#f9da5f'>+%2%</font>",
    "<font style='color:#01FF00'>Lần Tăng Sao này sử dụng</font><font style='color:#f9da5f'><span style='text-decoration:underline;'>Đá Bảo Vệ Ghép</span></font><font style='color:%1'>(%2/%3)</font>",
    'Chưa đeo Trang Bị Thần Khởi', 'Trang Bị đạt Thần %1 sẽ mở', 'Tiến Độ Phụ Linh +%1', '<br/>hoặc', 'Chưa mở Hệ Thống Thần Khởi hoặc chưa nhận hết quà dự báo',
  ],
  TABSTRINGS1: ['Tăng Sao từ 1 Sao lên 2 Sao', 'Tăng Sao từ 2 Sao lên 3 Sao'],
  TABSTRINGS2: ['1 Sao Tăng Bậc', '2 Sao Tăng Bậc', '3 Sao Tăng Bậc'],
  BTNSTRING: ['Tăng Sao Thần Khởi', 'Tăng Bậc Thần Khởi'],
  rule: '1. Mỗi lần phụ linh sẽ tăng các thuộc tính đã mở nhưng chưa hoàn mỹ ở phía trước<br/>2. Thuộc tính hoàn mỹ sẽ tăng thuộc tính phần trăm, thuộc tính phần trăm là thuộc tính mạnh nhất',
} as const;
