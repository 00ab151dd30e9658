export { shensdianModule as module } from './ShensdianModule';
