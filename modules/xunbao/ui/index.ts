export { CommonDivinationBuyDialog as XunBaoBuyDialog } from '#game/ui/buy/CommonDivinationBuyDialog';
export { HuntPackDialog as XunBaoPackDialog } from '#game/ui/draws/HuntPackDialog';
export { ShopRender as XunBaoMallRender } from '#game/ui/shop/ShopRender';
export { TrovePaperOverDialog } from './TrovePaperOverDialog';
export { XunBaoDialog } from './XunBaoDialog';
export { XunBaoMallDialog } from './XunBaoMallDialog';
