/** Texts around purchases and reminders. */
export const RemindStringTable: {
  readonly STRING: Readonly<Record<number, string>>;
  readonly remindstr: Readonly<Record<number, string>>;
  readonly titileskin: Readonly<Record<number, string>>;
  readonly PACK_FULL: string;
  readonly OUTGROWN: string;
  readonly KEYS: string;
  readonly MAKE_ROOM: readonly [string, string];
  readonly MELT: readonly [string, string];
  readonly UNLOCK: readonly [string, string];
  readonly TIP: Readonly<Record<'keys' | 'gear' | 'other', string>>;
} = {
  STRING: {
    /** What a demon soul waits for. */
    1: 'Kích Hoạt',
    2: 'Nâng Cấp',
    4: 'Đã đạt giới hạn mua',
    5: 'Đã đạt số lượng tối đa',
    /** Purchases that are left, colour. */
    7: "Còn <span style='color:%2'>%1</span> lượt",
  },
  /** A privilege card has run out: the text and the title of each kind. */
  remindstr: {
    1: 'Các tiện ích của Thẻ Bạc đã dừng. Gia hạn để dùng tiếp.',
    2: 'Các tiện ích của Thẻ Vàng đã dừng. Gia hạn để dùng tiếp.',
    3: 'Các tiện ích của Thẻ Chí Tôn đã dừng. Gia hạn để dùng tiếp.',
    9: 'Thời gian dùng thử đã hết. Mua thẻ để dùng tiếp.',
  },
  titileskin: {
    1: 'remind/img_tcbt_tqk1.png',
    2: 'remind/img_tcbt_tqk2.png',
    3: 'remind/img_tcbt_tqk3.png',
    9: 'remind/img_tcbt_tqk9.png',
  },
  PACK_FULL: 'Chỗ trống sắp hết, hãy dọn bớt để nhặt được đồ mới.',
  OUTGROWN: '%1 món kém hơn đồ đang mặc. Luyện hóa lấy đá cường hóa?',
  MAKE_ROOM: ['Nạp KNB', 'Mở ba lô'],
  MELT: ['Xem trước', 'Luyện hóa'],
  /** With keys in the pack. */
  KEYS: 'Trong ba lô có sẵn chìa khóa. Mở thêm %1 ô ngay bây giờ?',
  UNLOCK: ['Mở ba lô', 'Mở ô'],
  /** Beside the pack's icon: what a press does. */
  TIP: { keys: 'Ba lô sắp đầy, <u>mở thêm ô</u>', gear: 'Ba lô sắp đầy, <u>luyện hóa ngay</u>', other: 'Ba lô sắp đầy, <u>mở ra xem</u>' },
};
