export { trailModule as module } from './PuTiTrailModule';
