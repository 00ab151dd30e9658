/** Texts of what opens next. */
export const FunOpenStringTable = {
  coloured: "<font style='color:%1;'>%2</font>",
  STRING2: ["<font style='color:#6bff1b;'>Server mới ngày <font style='color:%1;'>%2</font> mở</font>"],
  FUN_OPEN_STRIGN: ['lv %1 mở %2', 'Đạo Hạnh %1 mở %2', 'Sau khi tạo tài khoản %1 ngày mới được mở', 'Sau khi Mở SV %1 ngày mới được mở'],
  TAB_NAMES: ['Thông Báo Tính Năng'],
} as const;
