/** What plays round whoever wears a page that shines, by page: small in windows, large in the world. */
const lights = [
  'yujian_zi',
  'san_jinse',
  'fenghuang_jin',
  'yujian_cheng',
  'san_hongse',
  'fenghuang_hong',
  'yujian_jin',
  'san_fense',
  'fenghuang_caise',
  'san_hongse',
];

export const RealmEquipStringTable = {
  gearToActivate: "<font color='%2'>Trang bị đủ %1 Trang Bị để kích hoạt (%3/%4)</font>",
  skillToActivate: "<font color='%2'>Cần kích hoạt KN %1</font><br/>",
  beastActivated: "Chúc mừng bạn đã kích hoạt thành công Linh Thú <font color='#6bff1b'>%1</font>",
  time: 'Thời gian: %1s',
  wearFirst: 'Vui lòng trang bị %1 Trang Bị Linh Thú trước',
  atTopLevel: 'Đã đạt cấp tối đa',
  /** 1000 x colour + rank of the pieces that a page's skill asks for. */
  realmEquipType: { 5002: 'Mạ Vàng 2 Sao', 5005: 'Mạ Vàng 5 Sao', 6000: 'Đỏ Thẫm', 7000: 'Hồng Mơ', 8000: 'Sắc Màu' } as Readonly<
    Record<number, string | undefined>
  >,
  effectUi: lights.map((name) => `s_${name}_xiao`),
  effectName: lights.map((name) => `s_${name}_da`),
} as const;
