/** Texts of what opens next. */
export const FunOpenStringTable = {
  STRING: [
    "<span style='color:#f7cd91;'>%1</span>",
    "<font style='color:#FF0000;'>Lv%1</font> mở",
    "(<font style='color:%1;'>Lv%2</font> và ngày <font style='color:%3;'>%4</font> mở)",
    '(%1s)',
    'Ấn chỗ trống để đóng',
    "<font style='color:%1;'>Lv%2</font>",
    "<font style='color:%1;'>Lv%2</font> và ngày <font style='color:%3;'>%4</font> mở",
    'hoặc',
    "<font style='color:%1;'>%2 ngày</font>",
    'Mở',
    'Hệ thống kích hoạt xong rồi',
    "<font style='color:%1;'>%2</font>",
    "<font style='color:#FF0000;'>%1</font> mở",
  ],
  STRING2: ["<font style='color:#6bff1b;'>Server mới ngày <font style='color:%1;'>%2</font> mở</font>"],
  FUN_OPEN_STRIGN: ['lv %1 mở %2', 'Đạo Hạnh %1 mở %2', 'Sau khi tạo tài khoản %1 ngày mới được mở', 'Sau khi Mở SV %1 ngày mới được mở'],
  TAB_NAMES: ['Thông Báo Tính Năng'],
} as const;
