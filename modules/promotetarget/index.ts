export { promoteTargetModule as module } from './PromoteTargetModule';
