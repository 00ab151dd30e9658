export { rankModule as module } from './RankModule';
