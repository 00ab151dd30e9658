export { ladderModule as module } from './FaBaoDuplicateModule';
