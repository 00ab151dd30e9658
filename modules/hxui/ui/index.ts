export { HXActivateTipView } from './HXActivateTipView';
export { HXDialog } from './HXDialog';
export { HXGetItemTipView } from './HXGetItemTipView';
export { HXIsUralDialog } from './HXIsUralDialog';
export { HXSkillPreDialog } from './HXSkillPreDialog';
export { LingMaiAwardDialog } from './LingMaiAwardDialog';
export { LingMaiDialog } from './LingMaiDialog';
