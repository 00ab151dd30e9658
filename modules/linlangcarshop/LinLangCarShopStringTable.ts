/**
 * Holds the shop's texts: why goods stay out of the cart, why it cannot be paid, and what putting
 * the last purchase in again has brought. In the limits %1 stands for the number of times, and a
 * kind other than 1 or 2 has no text.
 */
export const LinLangCarShopStringTable = {
  limitReached: 'Vượt quá số lần mua giới hạn của vật phẩm hiện tại',
  nothingBought: 'Chưa từng mua vật phẩm nào',
  tooLittleGold: 'Thiếu KNB',
  chooseItem: 'Vui lòng chọn vật phẩm muốn mua',
  cartFull: 'Giỏ hàng đã đạt giới hạn',
  inCart: 'Vật phẩm này đã có trong giỏ hàng',
  addedToCart: 'Đã thêm vào giỏ hàng (Vật phẩm đã bán hết sẽ không được thêm)',
  partlyAdded: 'Một số VP đã vượt quá lượt mua tối đa, các sản phẩm còn lại đã được thêm vào giỏ hàng',
  soldOut: 'Bán Hết',
  /** By the kind of limit: for the day, or for the event. */
  LIMITS: { 1: 'Hạn Mua Ngày: %1 lần', 2: 'Hạn mua sự kiện: %1 lần' } as Readonly<Record<number, string | undefined>>,
} as const;
