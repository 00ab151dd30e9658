export { wildBossModule as module } from './WildBossModule';
