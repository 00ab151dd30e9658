export { HelperBossRender, HelperView } from './HelperView';
