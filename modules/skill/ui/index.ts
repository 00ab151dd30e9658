export { MainSpeSkillView } from './MainSpeSkillView';
export { SkillDialog } from './SkillDialog';
export { SkillView } from './SkillView';
export { SkillTips } from '#game/ui/tips/skill/SkillTips';
