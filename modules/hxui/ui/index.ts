export { HXActivateTipView } from './HXActivateTipView';
export { HXDialog } from './HXDialog';
export { HXGetItemTipView } from './HXGetItemTipView';
export { HXIsUralDialog } from './HXIsUralDialog';
