export { daHuangModule as module } from './DaHuangModule';
