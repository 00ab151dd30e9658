/**
 * Vietnamese texts of the ladders, looked up by key. Values replace %1 and %2 by number, so a
 * changed text must keep the numbers its caller fills; the font tags are markup for colour.
 */
export const FaBaoDuplicateStringtable = {
  yuanbaoConditionStr: 'Điều kiện đề cử khiêu chiến:',
  stageLocked: 'Ải chưa được mở khóa',
  stageDone: 'Ải hiện tại không thể khiêu chiến nhiều lần',
  timeLeft: "<font color='#a6deff'>Hoạt động còn: </font><font color='#6bff1b'>%1</font>",
  inDunplecateChangeMapError: 'Vui lòng thoát khỏi PB hiện tại!',
  duplicateCondition: 'Lực Chiến không đủ, không thể khiêu chiến!',
  maxDuplicate: 'Đã đạt đến ải cuối cùng!',
  needsPower: "<font color='%2'>Lực Chiến đạt %1</font>",
  stage: 'Ải %1',
  /** The event is over. */
  over: 'Hoạt động đã kết thúc',
  next: 'Điều kiện khiêu chiến: %1',
} as const;
