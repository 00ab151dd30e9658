export const JinShenEquipStringTable = {
  /** Rows of the mall that help the bodies: two for the first, one for each other. */
  item_buy_dlg: [79_600_002_580, 79_600_002_581, 79_600_002_590, 79_600_002_600, 79_600_002_610],
  /** The skill of each body. */
  skill_type: [5634, 5635, 5636, 5637],
  effects: ['qinglongjinshen', 'baihujinshen', 'zhuquejinshen', 'xuanwujinshen'],
  progress: "<font color='%1'>(%2/%3)</font>",
  stars: "Để Dung Hợp lên %1 cần thắp sáng <font color='%2'>%3</font> sao",
  grade: "<font color='%3'>Dung Hợp %1 TT Cơ Bản +%2%</font>",
  help: 'Tăng TL Chuyển Hóa giúp tăng TT Cơ Bản',
  further: "<font color='#838375'>(Kích Hoạt Kim Thân Bậc 6)</font>",
  closed: 'Kim Thân này chưa mở khóa',
} as const;
