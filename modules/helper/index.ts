export { helperModule as module } from './HelperModule';
