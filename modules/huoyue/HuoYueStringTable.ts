export const HuoYueStringTable = {
  TIPS: ['Thiếu Sôi Nổi, không thể nhận', 'Quà đã nhận', 'Thiếu EXP, không thể tăng cấp', 'Chưa mở', 'Tạm max cấp', 'Vui lòng tham gia Bang trước'],
  STRING: [
    '%1/%2', '%1/%2', 'Sôi Nổi hôm nay đạt %1 được nhận', "Sôi Nổi nhận được: <font color='#6bff1b'>%1/lần</font>", "Lượt còn: <font color='%3'>%1/%2</font>",
    "Lượt còn: <font color='%2'>%1</font>",
  ],
  chest: 'Rương Sôi Nổi %1',
} as const;
