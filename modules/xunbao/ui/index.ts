export { CommonDivinationBuyDialog as XunBaoBuyDialog } from '#game/ui/buy/CommonDivinationBuyDialog';
export { HuntPackDialog as XunBaoPackDialog } from '#game/ui/draws/HuntPackDialog';
export { TrovePaperOverDialog } from './TrovePaperOverDialog';
export { XunBaoDialog } from './XunBaoDialog';
export { XunBaoMallDialog } from './XunBaoMallDialog';
export { XunBaoMallRender } from './XunBaoMallRender';
