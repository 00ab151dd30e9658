export { ForgeBlessDialog } from './ForgeBlessDialog';
export { ForgeBlessNeedDialog } from './ForgeBlessNeedDialog';
export { ForgeBlessView } from './ForgeBlessView';
export { ForgeDialog } from './ForgeDialog';
