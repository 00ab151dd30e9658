/**
 * Words of the season's page; `format` fills %1 and %2, and those with tags go into innerHTML.
 */
export const ShanHaiProcessStringTable = {
  points: "Hoàn thành nhận Tiến Độ: <font color = '#45E100'>%1</font>",
  go: 'Đến',
  take: 'Hoàn thành',
  fromDay: '<br/>Từ ngày %1',
  left: 'Còn: %1 cho Mùa Giải này',
  tooFew: 'Tiến độ chưa đạt',
  note: 'Khi mùa giải kết thúc, cấp Tiến Độ Sơn Hải và LC Sơn Hải sẽ được reset',
  count: "<font color = '%1'>(%2)</font>",
} as const;
