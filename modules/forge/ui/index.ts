export { ForgeBlessDialog } from './ForgeBlessDialog';
export { ForgeBlessNeedDialog } from './ForgeBlessNeedDialog';
export { ForgeBlessView } from './ForgeBlessView';
export { ForgeDialog } from './ForgeDialog';
export { ForgeGemView } from './ForgeGemView';
export { GemPackDialog } from './GemPackDialog';
