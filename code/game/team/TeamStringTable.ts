/**
 * Holds the Vietnamese wording of the guild's calls for help, with slots filled by position.
 * TeamLogic picks GONGGAO[1] for a monster of the guild boss sort, otherwise GONGGAO[0], and
 * passes five values to both; only the second uses %5, inside its link.
 */
export const TeamStringTable = {
  STRING: [
    'Lượt giúp hôm nay: %1', 'Đang giúp', 'Xem', 'Đã có %1 người', 'Ở %1', 'Cùng đội', 'Đến giúp', '%1 cần giúp',
    'Thắng trận: người giúp được 10 Hoa Hồng', 'Bị %1 cướp tiêu', 'Lực chiến %1',
  ],
  others: '%1 và %2 người khác',
  HELPSTRING: [
    'Bạn đang ở trong đội',
    'Lời cầu cứu đã hết hạn',
    'Ở đây không có BOSS',
    'Hôm nay bạn đã hết lượt giúp',
    'Đội đã đủ người',
    'Đội trưởng không online',
    'Ở đây không thể đi giúp người khác',
    'Chưa đủ cấp vào Đảo Bốn Mùa',
    'Hai người không cùng Tiên Minh',
    'Đội này không còn nữa',
    'Vui lòng tham gia Bang trước!',
    'Không còn ai cần giúp ở đó',
  ],
  /** Captain, monster, captain's id, map, and what must be open. */
  GONGGAO: ['%1 đang đánh %2, cần người giúp! [[jointeam,,%3,%4]]', '%1 đang đánh BOSS Tiên Minh %2, cần người giúp! [[jointeam,,%3,%4,%5]]'],
} as const;
