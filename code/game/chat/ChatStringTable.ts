export const ChatStringTable = {
  STRING: [
    'Trò chuyện',
    'Chưa gửi được: người chơi không online',
    'Hãy chọn một người để trò chuyện',
  ],
  /** What can be done about a player whose name was pressed. */
  FUN_STRING: ['Xem thông tin', 'Trò chuyện', 'Thêm bạn', 'Chặn'],
  /** A place as a link (name, map, node), and its node behind the map's name. */
  FLY: ['[[fly,%1,%2,%3]]', '(%1.%2)'],
  XIANMENG_POST: ['Bang Chủ', 'Phó Bang Chủ', 'Trưởng Lão', 'Đường Chủ', 'Bang Chúng'],
  MEMBERS: 'Đang online: %1/%2',
  /** Names of links in the input. */
  inTag: { item: 'Vật phẩm' } as Readonly<Record<string, string>>,
  /** What links say that name no place, item or function. */
  LINKS: { team: 'Đến trợ giúp', teamup: 'Xin vào đội', jointeam: 'Gia nhập', legendarylord: 'Đến khiêu chiến' } as Readonly<Record<string, string>>,
  OFFLINE: 'Mất kết nối, hãy gửi lại sau',
};
