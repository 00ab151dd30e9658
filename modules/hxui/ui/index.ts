export { HXDialog } from './HXDialog';
export { HXIsUralDialog } from './HXIsUralDialog';
export { HXSkillPreDialog } from './HXSkillPreDialog';
export { LingMaiAwardDialog } from './LingMaiAwardDialog';
export { LingMaiDialog } from './LingMaiDialog';
