/** What the hunts tell of their chances, where the prizes of their rows do not: a name and its share of a hundred draws. */
export type Odds = readonly (readonly [name: string, rate: string])[];

/**
 * Rates are display texts with differing decimals, such as '5%' beside '0.05%', so they must be
 * parsed before any reckoning. In beasts, three times 12.00, 62.90, 0.50 and 0.60 make 100, so
 * changing one share there means adjusting another. Using satisfies checks that each entry is a
 * list of pairs while keeping the four keys known to the compiler; a plain Record annotation would
 * let a misspelt key through.
 */
export const odds = {
  beasts: [
    ['Đá Công ngẫu nhiên cấp 1~3', '12.00%'],
    ['Đá Thủ ngẫu nhiên cấp 1~3', '12.00%'],
    ['Đá HP ngẫu nhiên cấp 1~3', '12.00%'],
    ['Mảnh Thánh Thú', '62.90%'],
    ['Thánh Thạch*1', '0.50%'],
    ['Trang Bị Thánh Thú ngẫu nhiên', '0.60%'],
  ],
  divinity: [
    ['Ngoại hình Đặc biệt', '0.05%'],
    ['Thần Trang 3 Sao', '0.20%'],
    ['Thủy Tinh Phụ Linh*1', '5%'],
    ['Thủy Tinh Phụ Linh*2', '15%'],
    ['Thủy Tinh Phụ Linh*5', '10%'],
    ['Thủy Tinh Phụ Linh*10', '2%'],
    ['Đá Bảo Vệ Ghép', '2%'],
    ['Đá Phụ Linh', '1%'],
    ['Thần 1-2 Sao', '5%'],
    ['Thần 1-1 Sao', '10%'],
    ['Thỏi Bạc*500K', '9%'],
    ['Thỏi Bạc*1 triệu', '10%'],
    ['Thỏi Bạc*2.000.000', '10%'], ['Trang Bị Chân Thân 1', '20%'], ['Trang Bị Thân Thật 2', '1%'],
  ],
  mountain: [
    ['Thần Trang Sơn Hải (vị trí thường)*1', '0.10%'],
    ['Tinh Nguyên Sơn Hải *1', '17.70%'],
    ['Sơn Hải Mặc Trần*3~7', '22.20%'],
    ['Vật Liệu Tăng Phẩm Trang Bị Sơn Hải*1', '20.00%'],
    ['Côn Linh *1', '20.00%'], ['Thỏi Bạc*200K~800K', '20.00%'],
  ],
  sea: [
    ['Đỏ Thẫm_Đồ Giám Sơn Hải đã mở*1', '0.10%'],
    ['Mạ Vàng_Đồ Giám Sơn Hải đã mở', '0.50%'],
    ['Cam Chói_Đồ Giám Sơn Hải đã mở', '20.00%'],
    ['Mảnh Đồ Giám Sơn Hải *2', '40.00%'],
    ['Mảnh Đồ Giám Sơn Hải *1', '39.40%'],
  ],
} satisfies Record<string, Odds>;
