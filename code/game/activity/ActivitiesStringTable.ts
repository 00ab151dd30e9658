/** Texts that all activities share. */
export const ActivitiesStringTable = {
  timeLeft: 'Còn %1',
  CLAIM: {
    unsold: 'Hãy cùng chờ đón',
    gone: 'Đã nhận hết phần này',
    gate: 'Cần có %1 mới nhận được. Đến đó ngay?',
    twoPrices: 'Có %1 chỉ tốn %2 KNB. Đến lấy ngay, hay mua với giá thường?',
    price: '%1 Mua',
    lacking: 'Chưa có %1',
    having: 'Đã có %1',
    twoWays: 'Mua bằng %1 KNB, hay %2K Xu?',
    spend: 'Bạn có muốn tốn %1 KNB để mua không?',
    had: 'Trong gói có %1 mà bạn không cần thêm nữa. Vẫn mua?',
    surplus: 'Bạn chỉ còn cần %1 %2. Vẫn mua %3?',
    pills: 'Ngoài số Kinh Nghiệm Đan đang có, hôm nay bạn chỉ dùng thêm được %1 viên. Vẫn mua %2 viên?',
    dearer: 'Giá đã thay đổi, hãy xem lại',
  },
  ROW: { claim: 'Nhận', buy: '%1 KNB', money: '%1K Xu', notYet: 'Chưa đạt', noPass: 'Cần mua', notNow: 'Chưa thể nhận', go: 'Đến', limit: 'Đã mua %1/%2' },
  /** By the kind of limit: whether it begins anew with each day. */
  BOUGHT: { 1: 'Hôm nay đã mua %1/%2', 2: 'Cả sự kiện đã mua %1/%2' } as Readonly<Record<number, string | undefined>>,
  LEFT: { 1: 'Hạn Mua Ngày: %1', 2: 'Hạn mua sự kiện: %1' } as Readonly<Record<number, string | undefined>>,
  GATES: {
    cards: ['', 'Thẻ Bạc', 'Thẻ Vàng', 'Thẻ Chí Tôn'],
    recharge: 'mốc nạp %1K Xu hôm nay',
    counted: 'Nạp ngày %1/%2K Xu',
    today: 'Hôm nay Trợ Lực %1/%2K Xu có thể mua',
  },
  DAY: ' ngày',
  WBACTIVITY_STRING: 'Bảo vật đã đào được trên bảng này',
} as const;
