export { shanHaiDupTotalModule as module } from './ShanHaiDupTotalModule';
