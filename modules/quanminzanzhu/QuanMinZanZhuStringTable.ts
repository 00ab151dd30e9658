/** Said of the sponsors. */
export const QuanMinZanZhuStringTable = {
  support: 'Trợ Lực %1K Xu',
  supportToActivate: '%1K Xu Trợ Lực Kích Hoạt',
  supportToRaise: '%1K Xu Trợ Lực Tăng Cấp',
  activate: 'Kích Hoạt',
  raise: 'Tăng Cấp',
  earlierFirst: 'Vui lòng kích hoạt Kerun Hút HP cấp trước',
  level: 'Cấp',
  tabs: ['Trợ Lực Toàn Dân', 'Kerun Hút HP'],
  /** A publisher's pictures of the same. */
  pictures: ['', 'img_tc_jszdsq', 'img_tc_djzs50', 'img_tc_xxkr'],
  adverts: ['', 'Ba lô đầy rồi! Nhà trợ lực có ba lô rộng hơn.', 'Lên cấp 500 mau hơn với Trợ Lực Toàn Dân.', 'Sắp ngã rồi! Kerun Hút HP sẽ giữ mạng cho bạn.'],
} as const;
