/** Said of the sponsors. */
export const QuanMinZanZhuStringTable = {
  strs: ['Trợ Lực %1K Xu', '%1K Xu Trợ Lực Kích Hoạt', '%1K Xu Trợ Lực Tăng Cấp', 'Kích Hoạt', 'Tăng Cấp', 'Vui lòng kích hoạt Kerun Hút HP cấp trước', 'Cấp'],
  tabs: ['Trợ Lực Toàn Dân', 'Kerun Hút HP'],
  adverts: ['', 'Ba lô đầy rồi! Nhà trợ lực có ba lô rộng hơn.', 'Lên cấp 500 mau hơn với Trợ Lực Toàn Dân.', 'Sắp ngã rồi! Kerun Hút HP sẽ giữ mạng cho bạn.'],
} as const;
