export { ShopBuyDialog } from '#game/ui/buy/ShopBuyDialog';
export { GoodsView as ShopYuanBaoView } from '#game/ui/shop/GoodsView';
export { ShopDialog } from './ShopDialog';
