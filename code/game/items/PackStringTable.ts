/** Texts of the pack. */
export const PackStringTable = {
  /** Taking gear back from anywhere is a privilege. */
  huishoustar: 'VIP 5 có thể thu hồi trang bị ở bất cứ đâu. Đến gặp người thu hồi tại Côn Lôn Thành?',
  btnstr: ['Xem VIP', 'Đến ngay', 'Xem thẻ'],
};
