export { expTestModule as module } from './ExpTestModule';
