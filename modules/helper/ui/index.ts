export { HelperNiceTips } from './HelperNiceTips';
export { HelperBossRender, HelperView } from './HelperView';
