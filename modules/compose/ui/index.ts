export { ComposeDialog } from './ComposeDialog';
export { ComposeSelectDialog } from './ComposeSelectDialog';
export { ComposeView } from './ComposeView';
export { DisplaceStepRender, DisplaceView } from './DisplaceView';
