export { shenjieTowerModule as module } from './ShenjieTowerModule';
