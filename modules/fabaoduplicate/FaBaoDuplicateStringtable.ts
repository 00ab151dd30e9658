export const FaBaoDuplicateStringtable = {
  yuanbaoConditionStr: 'Điều kiện đề cử khiêu chiến:',
  tips: [
    'Ải chưa được mở khóa',
    'Ải hiện tại không thể khiêu chiến nhiều lần',
    "<font color='#a6deff'>Hoạt động còn: </font><font color='#6bff1b'>%1</font>",
  ],
  inDunplecateChangeMapError: 'Vui lòng thoát khỏi PB hiện tại!',
  duplicateCondition: 'Lực Chiến không đủ, không thể khiêu chiến!',
  maxDuplicate: 'Đã đạt đến ải cuối cùng!',
  successPanelDescs: [
    "<font color='%1'>%2</font>",
    "Điều kiện khiêu chiến:<font color='%2'> Lực Chiến đạt %1</font>",
    "<font color='%2'>Lực Chiến đạt %1</font>",
    'Còn:',
    'Ải %1',
    'Tự động đóng sau %1 giây',
  ],
  /** The event is over. */
  over: 'Hoạt động đã kết thúc',
  next: 'Ải sau cần Lực Chiến đạt %1',
} as const;
