export const refreshTicketStr = [
  'Còn: %1 lần',
  'Không đủ Lệnh Làm Mới BOSS',
  '%1/%2',
  'Quái vật hiện tại đã được làm mới',
  'Hiện tại không có quái vật nào có thể làm mới, bạn có thể đến BOSS để làm mới ngay',
  'BOSS đang làm mới',
  "<font color='#6bff1b'>Bạn có muốn tốn</font><font color='#ffea00'>%1 Lệnh Làm Mới BOSS</font> để làm mới ngay không?<br><font color='#ffea00'>%2</font>",
  'Thông tin LSV bị lỗi, vui lòng vào lại PB',
  'BOSS Cảnh Giới không thể dùng Lệnh Làm Mới để làm mới',
  'BOSS này không thể dùng Lệnh Làm Mới để làm mới',
  'Lượt làm mới không đủ!',
] as const;
