export { yuanShenBossModule as module } from './YuanShenBossModule';
