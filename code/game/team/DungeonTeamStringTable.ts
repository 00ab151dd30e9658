export const DungeonTeamStringTable = {
  INVITES: '%1 mời bạn cùng vào %2',
  STAGE: '%1 · %2/%3 người',
  FREE: 'Còn chỗ',
  LEVEL: 'Cấp %1',
  LEADER: 'Đội trưởng',
  /** Not ready, ready. */
  STATES: ['Chờ', 'Sẵn sàng'],
  INVITE: 'Mời',
  KICK: 'Mời ra',
  GO: 'Xuất phát',
  /** What a press says next: not ready, ready. */
  READY: ['Sẵn sàng', 'Chờ đã'],
  OVER: 'Bạn không còn trong đội phó bản',
  WAITING: 'Còn người chưa sẵn sàng',
} as const;
