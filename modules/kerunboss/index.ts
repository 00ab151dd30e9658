export { krBossModule as module } from './KRBossModule';
