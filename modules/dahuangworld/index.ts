export { daHuangWorldModule as module } from './DaHuangWorldModule';
