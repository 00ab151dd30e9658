/**
 * Player-facing texts for the wilderness; %1 and %2 are places for values, and the two coloured
 * ones show progress.
 */
export const DaHuangStringTable = {
  noDrop: 'Không có quà rơi',
  needs: 'Đề cử Điểm Bá Thể: %1',
  hours: '9h sáng đến 1h hôm sau mở',
  left: 'Còn %1',
  locked: 'Tr.Bị Bá Vương đạt Điểm Bá Thể %1 sẽ mở',
  reached: "<font color='#6bff1b'>(%1/%2)</font>",
  missing: "<font color='#ff3d3d'>(%1/%2)</font>",
  notYet: 'Không đạt điều kiện nhận',
  tasks: 'Nhiệm Vụ',
} as const;
