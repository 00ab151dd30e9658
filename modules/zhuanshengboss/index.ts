export { zhuanshengBossModule as module } from './ZhuanshengBossModule';
