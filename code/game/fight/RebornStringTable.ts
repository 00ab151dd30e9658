/** What death and return say. */
export const RebornStringTable = {
  KILLER_NAME_MODEL: "Bạn bị <font color='#6bff1b'>[%1]</font> hạ gục",
  REBORN_FREE_TIMES: "<font color= '#fc9010'> Lượt hồi sinh miễn phí: </font><font color= '#6bff1b'>%1</font>",
  LIANXUDEATH: "Lượt tử vong liên tiếp: <font color='#fb9129'>%1 lần</font>",
  Reborn_daojishi: 'Sau khi thời gian kết thúc ấn Hồi Sinh',
  REBORN_PANEL_AUTO_REBORN_MODEL: 'Tự động hồi sinh sau %1 giây',
  BTNWORD: ['Về Thành Hồi Sinh', 'Hồi sinh tại điểm hồi sinh', 'Hồi sinh ngẫu nhiên'],
  TIPS: 'Nhắc: <br/>1. Mỗi lần tử vong hồi sinh có 1 phút thời gian Suy Yếu, tử vong trong thời gian Suy Yếu được xem là tử vong liên tục, sẽ bị trừng phạt bằng thời gian hồi sinh lâu hơn và cái giá hồi sinh tại chỗ cao hơn<br/>2.Lượt tử vong liên tiếp càng nhiều, thời gian hồi sinh càng dài, giá hồi sinh cũng càng lớn. Sau khi qua thời gian Suy Yếu sẽ tính lại lượt tử vong liên tiếp',
  KILLED_STRING: 'Bạn bị @{[%1]-#FF0000||COLOR} đánh bại',
  KILLED_TIME_MODEL: "Thời gian hạ gục: <font color='#FF0000'>%1</font>",
  REBORN_PANEL_PUNISH_MODEL: '%1 giây sau mới được hồi sinh',
  REBORN_PANEL_CLICK_TO_CLOSE: 'Ấn để đóng giao diện',
  REBORN_ITEM_NOTENOUGH: "<font color='%1'>[%2]</font> không đủ",
  REBORN_ITEM_TIPS: 'Trạng thái Hồi HP tại chỗ',
  REBORN_HPJY_STR1: 'Tử vong lần này rơi [%1], tổn thất HP*1',
  REBORN_HPJY_STR2: 'Tử vong này này tồn thất HP*1',
  REBORNTEXT: ['Tốn: KNBx100', 'Có: %1 KNB'],
} as const;
