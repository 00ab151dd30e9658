export const PrivilegeStringTable = {
  activationItem: '<font color="%1">Vật phẩm kích hoạt</font>',
  activateByItem: 'Kích Hoạt',
  orByGold: '<font color="%1">Hoặc dùng KNB</font>',
  goldProgress: '<font color="%1">%2</font>/%3',
  recharge: 'Đi nạp',
  activateByGold: 'Kích Hoạt',
  /** Before KNB are spent, by level. */
  yuanbaoRemind: ['', ...[1, 2, 3].map((level) => `Dùng %1 KNB kích hoạt đặc quyền GM ${level}?`)],
  tooLittleGold: 'Chưa đủ KNB',
  enoughGold: 'Đã đủ KNB',
  VIP: { reached: 'VIP hiện tại: %1', take: 'Kích Hoạt', recharge: 'Đi nạp' },
  /** Below the icon. */
  canRaise: 'Có thể kích hoạt đặc quyền GM cấp tiếp theo',
  /** Pictures beside a line, by its tag. */
  skintagname: ['', 'gmprivilege/img_tag_1.png', 'gmprivilege/img_tag_2.png'],
  gm: 'Đặc quyền GM',
  vip: 'Cấp VIP',
  owned: 'Đang có',
};
