/** Texts that all activities share. */
export const ActivitiesStringTable = {
  TIME_MODELS: ['Thời gian còn lại: %1', 'Còn %1', 'Kết thúc sau %1', '%1'],
  CLAIM: {
    gone: 'Đã nhận hết phần này',
    gate: 'Cần có %1 mới nhận được. Đến đó ngay?',
    twoPrices: 'Có %1 chỉ tốn %2 KNB. Đến lấy ngay, hay mua với giá thường?',
    goThere: 'Đến lấy',
    payFull: '%1 KNB',
    spend: 'Tiêu %1 KNB?',
  },
  ROW: { claim: 'Nhận', claimed: 'Đã nhận', buy: 'Mua', soldOut: 'Hết lượt', notYet: 'Chưa đạt' },
} as const;
