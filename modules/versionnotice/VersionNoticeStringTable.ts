export const VersionNoticeStringTable = {
  /** The letter, page by page: %1 the province and %2 its sentence, %3 the days that the player has played. A line that lacks what it tells is left out. */
  thanks: [
    [
      'Bạn thân mến,',
      'Chào người bạn đến từ @{[%1]-4||COLOR}.',
      '%2',
      'Bạn đã đồng hành cùng Tiên Lộ @{[%3]-4||COLOR} ngày. Cảm ơn bạn vì từng ngày ấy.',
    ],
    [
      'Chúng tôi làm trò chơi này vì nhớ những buổi tối ngồi quanh quán nước, nghe kể chuyện tiên nhân cưỡi mây qua núi.',
      'Bản mới mở thêm đường đi, thêm bạn đồng hành, và sửa những chỗ bạn đã nhắc chúng tôi.',
      'Xin gửi bạn chút quà nhỏ. Hẹn gặp trên đường!',
    ],
  ],
  String: ['Trang sau>', 'Nhận'],
} as const;
