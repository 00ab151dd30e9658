export const LinLangCarShopStringTable = {
  strs: [
    'Hoạt động đã kết thúc!',
    'Hạn Mua Ngày: %1 lần',
    'Hạn mua sự kiện: %1 lần',
    'Vượt quá số lần mua giới hạn của vật phẩm hiện tại',
    'Chưa từng mua vật phẩm nào',
    'Thiếu KNB',
    'Vui lòng chọn vật phẩm muốn mua',
    'Giỏ hàng đã đạt giới hạn',
    'Vật phẩm này đã có trong giỏ hàng',
    'Đã thêm vào giỏ hàng (Vật phẩm đã bán hết sẽ không được thêm)',
    'Một số VP đã vượt quá lượt mua tối đa, các sản phẩm còn lại đã được thêm vào giỏ hàng',
    'Bán Hết',
  ],
} as const;
