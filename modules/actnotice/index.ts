export { actNoticeModule as module } from './ActNoticeModule';
