/**
 * Holds the texts for boss refresh tickets, used by the module's refusals and answers, the button
 * and the question dialog. `StringUtils.format` fills %1 and %2 in argument order: `ticketsLeft`
 * with 3 reads 'Còn: 3 lần'.
 */
export const refreshTicketStr = {
  ticketsLeft: 'Còn: %1 lần',
  tooFewTickets: 'Không đủ Lệnh Làm Mới BOSS',
  tickets: '%1/%2',
  alreadyBack: 'Quái vật hiện tại đã được làm mới',
  nothingToRefresh: 'Hiện tại không có quái vật nào có thể làm mới, bạn có thể đến BOSS để làm mới ngay',
  refreshing: 'BOSS đang làm mới',
  refreshQuestion:
    "<font color='#6bff1b'>Bạn có muốn tốn</font> <font color='#ffea00'>%1 Lệnh Làm Mới BOSS</font> để làm mới ngay không?<br><font color='#ffea00'>%2</font>",
  serverUnknown: 'Thông tin LSV bị lỗi, vui lòng vào lại PB',
  noRealmBosses: 'BOSS Cảnh Giới không thể dùng Lệnh Làm Mới để làm mới',
  notThisBoss: 'BOSS này không thể dùng Lệnh Làm Mới để làm mới',
  noRefreshesLeft: 'Lượt làm mới không đủ!',
} as const;
