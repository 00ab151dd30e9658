export { expVaseModule as module } from './ExpVaseModule';
