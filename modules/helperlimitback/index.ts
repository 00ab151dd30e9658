export { helperLimitBackModule as module } from './HelperLimitBackModule';
