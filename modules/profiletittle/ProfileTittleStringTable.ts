/** The kinds of titles, from 1: name, and the numbers of its two pictures. */
export const tittleTypes = [['DH Hệ Thống', 3], ['DH Hoạt Động', 2], ['DH Ngày Lễ', 5], ['DH Vinh Diệu', 1], ['DH Khác', 6], ['DH Độc Quyền', 4]] as const;

/**
 * The numbered places go by number and not by where they stand: `replacedBy` has its colour `%3`
 * ahead of its text `%1`. A changed wording may move them but must keep their numbers.
 */
export const ProfileTittleStringTable = {
  FALLVIEWTIMESTR: '%1s sau tự động hồi',
  FALLVIEWSTR: "<font color='#6bff1b'>DH nhân vật đã bị bắn hạ</font><br/><font color='#fc9010'>Thuộc tính hệ thống liên quan tạm thời mất hiệu lực</font>",
  totalStars: 'Tổng số sao: %1/%2',
  getTitle: 'Nhận DH',
  wearTitle: 'Đeo DH',
  takeOff: 'Gỡ DH',
  replaceWith: 'Dùng %1 thay thế',
  replacedBy: "Lần này dùng <font color='%3'>%1</font> %2",
  pointStr: 'Điểm Phụ Kiện: %1',
  typeTittleError: 'Loại này không có DH!',
} as const;
