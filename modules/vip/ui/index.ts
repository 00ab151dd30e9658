export { VipDialog } from './VipDialog';
export { VipResultDialog } from './VipResultDialog';
export { VipTabRender } from './VipTabRender';
