/** What the newbie guide says beside its arrow. */
export const GuideStringTable = {
  STRINGS: {
    0: 'Nhận nhiệm vụ',
    1: 'Trả nhiệm vụ',
    2: 'Làm nhiệm vụ',
    3: 'Đóng lại',
    4: 'Nhấn vào đây',
    5: 'Vào thử sức',
    8: 'Luyện hóa',
    9: 'Nhận thưởng',
    10: 'Tiếp theo',
    11: 'Rời khỏi', 13: 'Tiến vào', 17: 'Điều kiện chưa đạt', 18: 'Pháp bảo', 19: 'Nâng cấp', 21: 'Cách nhanh nhất',
  } as Readonly<Record<number, string>>,
};
