/** What all boss families say. */
export const FightStringTable = {
  CONDITION: 'Cần %1 đạt %2',
  UNLOCK: 'Chưa đạt: %1',
  EQUIP_TYPE: { 2: 'bậc của 6 trang bị', 10: 'Cảnh Giới', 17: 'cấp nhân vật', 18: 'bậc trang bị', 19: 'bậc trang bị', 20: 'bậc trang bị', 22: 'số trang bị', 23: 'Lực Chiến' } as Readonly<Record<number, string | undefined>>,
  ConditionString: { 2: 'Trang bị bậc %1', 17: 'Cấp %1', 12: '8 món bậc %1', 13: 'Lực Chiến %1' } as Readonly<Record<number, string | undefined>>,
  CommonTip: 'Theo điều kiện của tầng',
  FROM: 'Từ cấp %1',
  ALIVE: 'Đang thức',
  RETURNS: 'Trở lại sau %1',
  POWER: 'Lực Chiến đề nghị: %1',
  TipsDescString: ['Giữ chỗ, ai đánh mới đánh lại', 'Thấy người là đánh'],
  TRIES: 'Còn %1 lượt',
  LAYER_CLOSED: 'Tầng này chưa mở',
  OUTGROWN: 'Bạn đã quá mạnh cho tầng này',
  NO_TRIES: 'Đã hết lượt khiêu chiến hôm nay',
} as const;
