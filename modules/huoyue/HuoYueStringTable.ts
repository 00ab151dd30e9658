/**
 * Texts of the feature; `format` fills %1, %2 and %3 by argument order, so the colour's number
 * differs between the two `timesLeft` texts.
 */
export const HuoYueStringTable = {
  tooLittleActivity: 'Thiếu Sôi Nổi, không thể nhận',
  taken: 'Quà đã nhận',
  progress: '%1/%2',
  needsActivity: 'Sôi Nổi hôm nay đạt %1 được nhận',
  activityEach: "Sôi Nổi nhận được: <font color='#6bff1b'>%1/lần</font>",
  timesLeftOf: "Lượt còn: <font color='%3'>%1/%2</font>",
  timesLeft: "Lượt còn: <font color='%2'>%1</font>",
  chest: 'Rương Sôi Nổi %1',
} as const;
