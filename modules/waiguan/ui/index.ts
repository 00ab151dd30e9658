export { WaiGuanDialog } from './WaiGuanDialog';
export { WaiGuanUpView } from './WaiGuanUpView';
