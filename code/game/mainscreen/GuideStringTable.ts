/** What the newbie guide says beside its arrow. */
export const GuideStringTable = {
  acceptTask: 'Nhận nhiệm vụ',
  finishTask: 'Trả nhiệm vụ',
  doTask: 'Làm nhiệm vụ',
  close: 'Đóng lại',
  pressHere: 'Nhấn vào đây',
  tryIt: 'Vào thử sức',
  smelt: 'Luyện hóa',
  takeReward: 'Nhận thưởng',
  enter: 'Tiến vào',
  notReached: 'Điều kiện chưa đạt',
  treasure: 'Pháp bảo',
  raise: 'Nâng Cấp',
  fastest: 'Cách nhanh nhất',
};
