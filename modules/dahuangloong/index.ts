export { daHuangLoongModule as module } from './DaHuangLoongModule';
