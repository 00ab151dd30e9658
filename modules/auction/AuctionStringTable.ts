/*
 * Texts of the auction house and the entries of its tabs. In the pack tabs `id` is the place and
 * `sort` the client sort, which differ for the last one: 3 and 6. `KINDS` adds that sort to
 * `GoodsKind.ofSort`, so the same goods are asked for as 16. Several texts spell out the least
 * price, the highest total, the fee and the number of listings; they must change together with
 * `Listing`.
 */
import { GoodsKind } from './AuctionRecords';

export const AuctionStringTable = {
  TAB_NAMES: [{ id: 0, name: 'Mua hàng' }, { id: 1, name: 'Hàng của tôi' }],
  /** The pack by client sort; 0 all of it. */
  PACKTAB_NAMES: [
    { id: 0, name: 'Tất cả', sort: 0 },
    { id: 1, name: 'Trang bị', sort: 1 },
    { id: 2, name: 'Vật phẩm', sort: 2 },
    { id: 3, name: 'Đan dược', sort: 6 },
  ],
  KINDS: [
    { name: 'Tất cả', kind: GoodsKind.all }, { name: 'Mạnh hơn', kind: GoodsKind.better },
    { name: 'Trang bị', kind: GoodsKind.ofSort + 1 }, { name: 'Vật phẩm', kind: GoodsKind.ofSort + 2 }, { name: 'Đan dược', kind: GoodsKind.ofSort + 6 },
  ],
  noSalesLeft: 'Đã hết lượt đăng bán, hãy gỡ bớt hàng hoặc chờ bán xong',
  ownGoods: 'Đây là hàng của bạn',
  priceTooLow: 'Giá thấp nhất là 20 KNB một món',
  priceTooHigh: 'Tổng giá không được vượt quá 100.000.000 KNB',
  chooseItem: 'Hãy chọn vật phẩm muốn bán',
  onSale: 'Đã đăng bán, tiền bán sẽ gửi qua thư',
  fee: 'Phí bán: 5%',
  feeOf: 'Phí bán (5%): %1 KNB',
  salesLeft: 'Còn đăng được %1 món',
  rechargeMore: 'Bạn đã nạp <font color="#ffd76a">%1 KNB</font>.<br/>Cần nạp thêm <font color="#ff7a5c">%2 KNB</font> để mua món hàng này.',
  piecesLeft: 'Còn %1 món',
  rules:
    'Mỗi người đăng bán tối đa 10 món cùng lúc, mỗi món treo 1 ngày.<br/>Giá thấp nhất 20 KNB một món, tổng giá cao nhất 100.000.000 KNB.<br/>Bán được hàng thì trả phí 5%. Tiền bán và hàng hết hạn đều gửi qua thư.<br/>Đồ khóa, đồ đã gắn với nhân vật và đồ có hạn dùng không bán được.',
};
