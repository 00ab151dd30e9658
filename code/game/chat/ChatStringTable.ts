export const ChatStringTable = {
  notOnline: 'Chưa gửi được: người chơi không online',
  choosePartner: 'Hãy chọn một người để trò chuyện',
  seeProfile: 'Xem thông tin',
  chat: 'Trò chuyện',
  addFriend: 'Thêm bạn',
  block: 'Chặn',
  /** A place as a link: its name, map and node. */
  flyTag: '[[fly,%1,%2,%3]]',
  flyPlace: '(%1.%2)',
  XIANMENG_POST: ['Bang Chủ', 'Phó Bang Chủ', 'Trưởng Lão', 'Đường Chủ', 'Bang Chúng'],
  MEMBERS: 'Đang online: %1/%2',
  /** Names of links in the input. */
  inTag: { item: 'Vật phẩm' } as Readonly<Record<string, string>>,
  /** What links say that name no place, item or function. */
  LINKS: { team: 'Đến trợ giúp', teamup: 'Xin vào đội', jointeam: 'Gia nhập', legendarylord: 'Đến khiêu chiến' } as Readonly<Record<string, string>>,
  OFFLINE: 'Mất kết nối, hãy gửi lại sau',
};
