/** Texts around statuses. */
export const BuffStringTable = {
  BUFF_TIPS: [
    "<span style='color:#f0d596;font-weight:600'>%1</span>",
    '%1',
    "<span style='color:#6bff1b'>Còn %1</span>",
    'Vĩnh viễn',
    /** Colour of what one has, grey of what one lacks. */
    "<span style='color:%1'>EXP +5%</span>",
    "<span style='color:%1'>EXP +5%</span>",
    'Đăng nhập Mini Client',
    'Đặc quyền nền tảng',
    "<span style='color:%1'>EXP +8%</span>",
    "<span style='color:%1'>EXP +10%</span>",
  ],
  /** Four elixirs: without effect, with it; the title stands at 4. */
  ELIXIR: [
    "<span style='color:#a4a4a4'>Công: chưa dùng Tiên Đan</span>",
    "<span style='color:#a4a4a4'>HP: chưa dùng Tiên Đan</span>",
    'Công +%1%',
    'HP +%1%',
    'Hiệu quả Tiên Đan',
    "<span style='color:#a4a4a4'>Sát thương Pháp Bảo: chưa dùng Tiên Đan</span>",
    "<span style='color:#a4a4a4'>Bạo kích Pháp Bảo: chưa dùng Tiên Đan</span>",
    'Sát thương Pháp Bảo +%1%',
    'Bạo kích Pháp Bảo +%1%',
  ],
  /** Red packets: with their bonus, without. */
  RED_PACKETS: ["Lì xì KNB: <span style='color:#6bff1b'>EXP +%1%</span>", "<span style='color:#a4a4a4'>Lì xì KNB: hôm nay chưa mở</span>"],
  EMPTY: 'Không có trạng thái nào',
} as const;
