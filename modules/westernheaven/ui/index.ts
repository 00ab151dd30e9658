export { WesternHeavenDialog } from './WesternHeavenDialog';
export { WesternHeavenLootDialog, WesternHeavenLootRender } from './loot';
export { WesternDupoverFailPanel, WesternDupoverSuccessPanel } from './results';
export { WesternHeavenQualityDialog } from './WesternHeavenQualityDialog';
export { WesternHeavenTipsView } from './WesternHeavenTipsView';
export { WesternHeavenRender, WesternHeavenView } from './WesternHeavenView';
